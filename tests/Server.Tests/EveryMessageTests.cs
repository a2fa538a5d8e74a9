/*
 * Sends the game's messages to a server, both as nonsense and as a sensible day of play. Nonsense
 * fills the request types it is given by reflection, so new message types are covered without
 * being listed. AGoodDay prepares a knight and yields requests in an order in which each can
 * succeed; one test sends each of them twice, the other reads every property of the replies.
 * Because it is an iterator, its preparations run between the requests, after the caller has dealt
 * with the one before.
 */
using System.Reflection;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

public class EveryMessageTests
{
    /// <summary>
    /// Requests of nonsense for each message type.
    /// </summary>
    const int Tries = 20;

    /// <summary>
    /// The limits of int, values around zero, and numbers that are also used as ids, such as 7011
    /// and 9001 in AGoodDay.
    /// </summary>
    static readonly int[] Numbers = [int.MinValue, -1, 0, 1, 2, 5, 99, 101, 202, 2011, 7000, 7011, 9001, int.MaxValue];
    /// <summary>
    /// Plain words, broken JSON, and sound JSON with the wrong shape or impossible values, such as
    /// a negative amount or the same item in two places.
    /// </summary>
    static readonly string[] Texts =
    [
        "", "abc", "-1", "1", "k0101", "s022", "skill_01", "null", "[]", "{}", "[", "[null]", "[[1]]", "[1,1]", """["a","a"]""", "[{}]",
        """{"a":null}""", """{"a":{}}""",
        """{"a":[1,2,3,4,5]}""", """[{"uid":"1","item_id":10165,"amount":-5}]""", """{"quest_id":4001,"monster_num":-9}""",
        """{"equipment_1":"1","equipment_2":"1"}""",
        """{"skill_00":0,"skill_01":99,"skill_02":-5,"skill_03":1}""", """{"open":{"id":1,"content":null},"chat":[null],"skill":null}""",
        """{"gender":2,"eyeScale":"NaN"}""",
    ];

    /// <summary>A request with values of the right types that mean nothing.</summary>
    static UMessageBase Nonsense(Type type, Random random, string uid)
    {
        var request = (UMessageBase)Activator.CreateInstance(type)!;
        var place = 0;
        // Fills the parameters by position, "0", "1" and so on, from the properties the type
        // itself declares. Enums take any of the numbers, even undefined ones. Everything that is
        // neither bool, int nor enum takes a text, and one time in eight the player's own uid, so
        // that some requests name somebody who exists.
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(property => property.Name != "Data"))
            request[$"{place++}"] = property.PropertyType == typeof(bool) ? random.Next(2) == 0
                : property.PropertyType == typeof(int) || property.PropertyType.IsEnum ? Numbers[random.Next(Numbers.Length)]
                : random.Next(8) == 0 ? uid : Texts[random.Next(Texts.Length)];
        return request;
    }

    [Fact]
    public async Task Nonsense_is_refused_and_breaks_nothing()
    {
        using var player = await Adventure.Begin();
        player.Change<Progress>(progress => progress.Quests.AddRange([99, 2056, 2068, 2607]));
        // One seeded sequence runs through all the types, and sorting them by name makes it fall
        // on the same requests each run. Adding a message type therefore shifts the values of
        // those after it.
        var random = new Random(1);
        // UDelete and UExchangeKey are left out; one player with one session goes through all the
        // others.
        foreach (var type in typeof(UMessageBase).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(UMessageBase)) && type != typeof(UDelete) && type != typeof(UExchangeKey)).OrderBy(type => type.Name))
            for (var i = 0; i < Tries; i++)
            {
                var request = Nonsense(type, random, player.Uid);
                await player.Try(request);
                // Any return code will do here. Only an exception in the log counts as a failure,
                // and the message shows the request with the last line.
                Assert.True(!player.Server.Log.Any(line => line.Contains("Exception")), $"{request}: {player.Server.Log.LastOrDefault()}");
                // Emptied each time, so that a line found later belongs to the request just sent.
                player.Server.Log.Clear();
            }

        // After all the nonsense the player's saved state must still be good enough for an
        // ordinary scene login.
        await player.Do<DSceneLogin>(new USceneLogin());
    }

    [Fact]
    public async Task Before_there_is_a_knight_only_the_account_can_be_asked_about()
    {
        using var server = new TestServer(withTables: true);
        using var player = await server.SignIn();
        // The messages that may be answered without a knight; every other type must be refused
        // below.
        Type[] allowed = [typeof(UCheckVersion), typeof(ULogin), typeof(UCreate), typeof(UBind), typeof(UDelete), typeof(UCdkey), typeof(UCreateUser),
            typeof(UExchangeKey)];
        foreach (var type in typeof(UMessageBase).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(UMessageBase)) && !allowed.Contains(type)))
        {
            // A new Random for each type keeps its values independent of the other types. The
            // reply is read as DCheckVersion whatever was asked, since only the return code
            // matters.
            var reply = await player.Send<DCheckVersion>(Nonsense(type, new Random(1), "k0101"));
            Assert.True(reply.ReturnCode == EReturnCode.PARMETER_ERROR, $"{type.Name}: {reply.ReturnCode}");
        }
        // The serial number is accepted while there is no knight yet. Once the knight is created,
        // exactly two letters must be in the list, in the order given below.
        Assert.Equal(EReturnCode.RETURN_SUCCESS, (await player.Send<DCdkey>(new UCdkey { Serial_Number = "GOUGOU" })).ReturnCode);
        var knight = await player.Send<DCreateUser>(new UCreateUser { Name = "顧湯的", Job = EJob.mage, Appearance = new KnightData() });
        Assert.Equal(EReturnCode.RETURN_SUCCESS, knight.ReturnCode);
        Assert.Equal(["湯還熱", "勾！"], (await player.Send<DGetMessageList>(new UGetMessageList())).MessageList.Select(static letter => letter.subject));
    }

    /// <summary>A knight late in the game, and what it may do in this order.</summary>
    static IEnumerable<UMessageBase> AGoodDay(Adventure player)
    {
        // Two items of the same kind are needed, because the advance further down uses up one as
        // material for the other. The uids are kept for the later requests.
        string sword = player.Find(40104)[0], other = player.Find(40104)[0], stones = player.Find(27006, 50)[0], plan = player.Find(24001)[0],
            soup = player.Find(17006, 5)[0];
        // Stocks up on what the later requests consume, including the sword's own advance
        // material, which is looked up in the tables.
        foreach (var item in new[] { 18001, 18002, 19001, 19002, 27001, 20001, 21003, Adventure.Tables.Item.Get(40104)!.material_id })
            player.Find(item, 500);
        // The keys are copied first, so the loop does not walk through a collection it is writing
        // to.
        player.Change<Purse>(purse => { foreach (var coin in purse.Coins.Keys.ToList()) purse.Coins[coin] = 1_000_000; });
        player.Change<Knight>(knight => knight.Exp = 200_000);
        player.Change<Progress>(progress =>
        {
            // Opens every quest of type 2 and adds 99, which the next line leaves out when it
            // gives each quest a score of 1.
            progress.Quests = [.. Adventure.Tables.Quest.param.Where(quest => quest.type == 2).Select(quest => quest.id), 99];
            progress.Story.score = progress.Quests.Where(quest => quest != 99).ToDictionary(quest => quest, _ => 1f);
            progress.Heroes[101] = new HeroData { level = 1, exp = 100 };
            progress.Learn(Adventure.Tables.Modification.Get(1)!);
        });
        // This letter is claimed by its id "x" further down, before the requests that claim and
        // delete all letters.
        player.Change<Mailbox>(mails => mails.Mails["x"] = new MailData { deadline = int.MaxValue,
            reward_data = new() { ["items"] = new() { ["17001"] = 1 }, ["coins"] = new() { ["money"] = 1 } } });
        player.Change<Order>(order =>
        {
            // The invitation is answered by UReplyInvitation, and the present from k0101 below is
            // collected by UReceiveGift. Without them those two requests would have nothing to act
            // on.
            order.Invitations = ["k0601"];
            order.Members["k0101"].Presents = [new DeadlineItemData { item_id = 17001, amount = 1, deadline = int.MaxValue }];
        });

        yield return new UGetUserData();
        yield return new USceneLogin();
        yield return new USceneBar();
        yield return new USceneFriend();
        yield return new UGetRecord();
        yield return new UGetAdvertise();
        yield return new UGetLeaderboard { type = 1 };
        yield return new UCdkey { Serial_Number = "湯還熱" };
        yield return new USearchPlayer { Name = "袁方" };
        yield return new URecommendPlayer { AreaId = "s023", Refresh = true };
        yield return new UAttributesUpgrade { Attribute_ID = 2, Amount = 5 };
        yield return new UKnowledgeUpgrade { KnowledgeId = "knowledge_01" };
        yield return new USkillUpgrade { SkillId = "skill_03" };
        yield return new UPoseDialogUpdate { DialogGroup = new PoseDialogData.DialogGroup { Chat = [new() { Id = 116, Content = "湯好了。" }] } };
        yield return new UGetVip();
        yield return new UUpdateInitTeach { quest_id = 3 };
        yield return new UReceiveExp();
        yield return new UChangeAppearance { appearance = new KnightData { Gender = EGender.Female, HairStyle = EHairStyle.Girl_07 } };
        yield return new UGetInventoryList();
        yield return new ULockItem { ItemUid = other, LockType = true };
        yield return new ULockItem { ItemUid = other, LockType = false };
        yield return new UFurnaceReinforce { Weapons_Uid = sword, MaterialList = [stones] };
        // Sets the level directly instead of sending many reinforcements. It happens after the
        // reinforcement has been answered and before the modification and the advance are asked
        // for.
        player.Change<Bag>(bag => bag.Find(sword).info!.level = 10);
        yield return new UFurnaceModification { Weapons_Uid = sword, Modifcation_Id = 0 };
        yield return new UFurnaceModifyVerify { Weapons_Uid = sword, Status = 0 };
        yield return new UFurnaceAdvanced { Weapons_Uid = sword, Material_Uid = other };
        yield return new UFurnaceForging { Seat_Uid = 0, Item_Uid = plan };
        yield return new UFurnaceForgingDone { Seat_Uid = 0 };
        yield return new UFurnaceGetForging { Seat_Uid = 0 };
        // Sells from the stack that the reinforcement has already drawn on, which is why it began
        // with 50.
        yield return new USellItem { SellList = [new SellData { uid = stones, item_id = 27006, amount = 2 }] };
        yield return new UGetMessageList();
        yield return new UUpdateMessage { Message_ID = "x", Type = 1 };
        yield return new UClaimAllReward();
        yield return new UDeleteAllMessage();
        yield return new UGetFriendList();
        yield return new UGetInvitationList();
        yield return new UReplyInvitation { UID = "k0601", Type = 0 };
        yield return new USendInvitation { UID = "k0701" };
        yield return new USendGift { UID = "k0101", Item_Uid = soup };
        yield return new UReceiveGift { UID = "k0101" };
        yield return new USendMessage { FriendId = "k0101", Content = "吃飽沒？" };
        yield return new UReceiveMessage { FriendId = "k0101" };
        yield return new UChangeEquipment { User_ID = "k0101", EquipmentList = "{}" };
        yield return new UChangeBattle { User_ID = player.Uid, SkillList = """{"skill_00":0,"skill_01":2,"skill_02":1,"skill_03":-1}""" };
        yield return new UBuyFashion { MallID = 7011 };
        yield return new UChangeFashion { User_ID = player.Uid, Fashion_ID = 11 };
        yield return new UChangeDisplay { displayList = """{"k0101":{"equipment_head":0}}""" };
        yield return new USendBullet { BulletList = """[{"friend_user_id":"k0101","skill_id":1101,"content":"門在左邊","color":3}]""" };
        yield return new UChangePose { User_ID = player.Uid, Pose_ID = 14 };
        yield return new UGetQuestCount();
        yield return new UChkMainstory();
        yield return new UStartBattle { QuestId = 2018, MinusCount = false };
        yield return new UMinusQuestCount { QuestId = 2018 };
        // Runs once the battle has been started and counted, and before its result is sent; the
        // challenge, raid and duel below keep the same order.
        player.Fight();
        yield return new UBattleResult { QuestId = 2018, DestroyField = "[]", MemberList = $"[\"{player.Uid}\",\"k0101\"]", DeathList = "[]" };
        yield return new UStartChallenge { QuestId = 4001, Data = "{}" };
        yield return new UMinusQuestCount { QuestId = 4001 };
        yield return new UChkChallenge();
        player.Fight();
        // The start of 4002 carries the outcome of 4001, the quest before it, with three monsters.
        // The result that follows then reports 4002 itself.
        yield return new UStartChallenge { QuestId = 4002, Data = """{"quest_id":4001,"monster_num":3}""" };
        yield return new UChallengeResult { QuestId = 4002, Data = """{"quest_id":4002,"monster_num":0}""" };
        // Puts the group's challenge at quest 4006, so that it can be closed without playing the
        // quests before it.
        player.Change<Progress>(progress => progress.Challenges[101] = new ChallengeData { quest = 4006 });
        yield return new UChallengeClearResult { Group = 101, Number = 5 };
        var raid = 0;
        // The raid's id is made while the test runs, so it is read from the state here; Change
        // serves only for reading. This needs at least one running raid.
        player.Change<Raids>(raids => raid = raids.Running[0].Id);
        yield return new UStartTeam { TeamId = raid, QuestId = 8001 };
        player.Fight();
        yield return new UTeamResult { TeamId = raid, QuestId = 8001, MemberList = $$"""[{"user_id":"{{player.Uid}}"}]""", TotalDamage = int.MaxValue };
        yield return new UProcTeam { TeamId = raid, QuestId = 8001 };
        yield return new UGetMallList();
        yield return new UBuyProductWithIAP { Platform = 2, Mall_Id = 101, Product_Id = "com.prendalgames.velmora.tier1" };
        yield return new UBuyProductWithCoins { Mall_Id = 304 };
        // Gives the player a running contract with npc 1220, whom UGetNpcGift names further down.
        player.Change<Purchases>(purchases => purchases.Contracts =
            [new ContractData { mall_id = 201, npc_id = 1220, deadline = int.MaxValue, type = 4, daily_reward_group_id = 1, daily_reward_list = new int[30] }]);
        yield return new UUpgradeSellWithTopaz { Mall_Id = 401 };
        yield return new UBuyGacha { MallID = 9001, BuyCount = 10 };
        yield return new UBuyItem { ShopID = 0, ItemID = 27001 };
        yield return new UUpdateNpcExp { GroupID = 101 };
        yield return new UUpgradeNpc { gift_id = 5012 };
        yield return new UUpdateJoinBattle { JoinBattle = "[101]" };
        yield return new UGetNpcGift { Npc_Id = 1220 };
        yield return new UGetNpcBuff { Npc_Id = 1406 };
        yield return new UGetPvpData();
        yield return new UStartPvp { QuestId = 7000, MinusType = true };
        yield return new UChkPvp();
        player.Fight();
        yield return new UPvpResult { Status = 1 };
        yield return new UResetPvp();
        // Comes last and parts from k0701, who was invited earlier in the day.
        yield return new UUnfriend { UID = "k0701" };
    }

    [Fact]
    public async Task Whatever_is_sent_again_gets_its_reply_and_changes_nothing()
    {
        using var player = await Adventure.Begin();
        foreach (var request in AGoodDay(player))
        {
            // A new key for each request but the same for both sendings, which is how the server
            // can tell a repetition from a second wish.
            var key = Guid.NewGuid().ToString("N");
            // The first sending is finished before the second begins. Requests that spend or count
            // something, such as UMinusQuestCount, would show a different reply if they were
            // carried out twice.
            var (first, again) = (await player.Send(request, key), await player.Send(request, key));
            Assert.True(first == again, $"{request}: {first} and then {again}");
        }
    }

    [Fact]
    public async Task Every_reply_has_all_that_the_game_reads()
    {
        using var player = await Adventure.Begin();
        var complaints = new List<string>();
        var isOurs = new AsyncLocal<bool> { Value = true };             // other tests read replies at the same time
        // The handler is shared by the whole process, so the old one is kept and put back in the
        // finally block, even when an assertion fails.
        var log = ProtocolLog.Error;
        ProtocolLog.Error = line =>
        {
            // Only the lines about a value that could not be read are gathered; others are dropped
            // while this test runs.
            if (isOurs.Value && line.StartsWith("can't get", StringComparison.OrdinalIgnoreCase))
                complaints.Add(line);
        };
        try
        {
            foreach (var request in AGoodDay(player))
            {
                // The reply's type has the request's name with D for U: UGetVip is answered by
                // DGetVip. A request without such a partner makes the test fail.
                var type = typeof(DMessageBase).Assembly.GetType($"{typeof(DMessageBase).Namespace}.D{request.GetType().Name[1..]}")!;
                // The type is known only at run time, so Do is closed over it by reflection, and
                // dynamic lets the task it returns be awaited for its result.
                var reply = await (dynamic)typeof(Adventure).GetMethod(nameof(Adventure.Do))!.MakeGenericMethod(type).Invoke(player, [request])!;
                Read((DMessageBase)reply);
                // Checked after each request, so that the message names the one whose reply lacks
                // something.
                Assert.True(complaints.Count == 0, $"{request}: {string.Join(" ", complaints)}");
            }
        }
        finally
        {
            ProtocolLog.Error = log;
        }

        static void Read(DMessageBase reply)
        {
            // Reading a property is enough to make it complain about a missing value. Properties
            // of the base class are passed over, and parts that are messages themselves are read
            // in the same way.
            foreach (var property in reply.GetType().GetProperties().Where(property => property.DeclaringType != typeof(DMessageBase)))
                if (property.GetValue(reply) is DMessageBase part)
                    Read(part);
        }
    }
}
