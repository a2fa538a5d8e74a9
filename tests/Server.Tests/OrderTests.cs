/*
 * Plays the life of an order of knights against a server whose clock the tests move: invitations,
 * presents, talk, guests in bars and the dressing of friends, with two checks of the cast's own
 * data at the end. Where a guest is to join, the course is the same: send an invitation, let the
 * clock pass, open the friend scene, and only then read the order. Requests go through Do where
 * the reply matters and through Try where the return code does, while Change sets or inspects the
 * kept state directly.
 */
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

public class OrderTests
{
    /// <summary>
    /// Not one of the two friends a player begins with, so a test that needs this knight has to
    /// invite it first or put its invitation into the state.
    /// </summary>
    const string Stranger = "k0501";

    /// <summary>Like everybody whom the player has read of somewhere.</summary>
    [Fact]
    public async Task Knights_of_the_rankings_come_when_they_are_asked_by_name()
    {
        using var player = await Adventure.Begin();
        var name = (await player.Do<DGetLeaderboard>(new UGetLeaderboard())).Attribute![0].data![50].name;
        // The ranking serves only for the name; the user_id that the later requests need comes
        // from the record found here.
        var found = (await player.Do<DSearchPlayer>(new USearchPlayer { Name = name })).Whole<FriendRecord>()!;
        Assert.Equal(name, found.name);
        await player.Do<DSendInvitation>(new USendInvitation { UID = found.user_id });
        player.Server.Clock.Pass(TimeSpan.FromHours(9));
        await player.Do<DSceneFriend>(new USceneFriend());
        await player.Do<DSendMessage>(new USendMessage { FriendId = found.user_id, Content = "在嗎？" });
        Assert.Equal(FriendStatus.TWO_WAY_FRIEND, (await player.Order()).Find(member => member.user_id == found.user_id)!.status);
    }

    [Fact]
    public async Task A_guest_joins_makes_up_its_mind_answers_and_leaves()
    {
        using var player = await Adventure.Begin();
        player.Change<Knight>(knight => knight.Exp = 50_000);
        Assert.Equal(EReturnCode.INVITE_YOUSELF_ERROR, await player.Try(new USendInvitation { UID = player.Uid }));
        await player.Do<DSendInvitation>(new USendInvitation { UID = Stranger });
        // Right after the invitation the knight is listed but hasn't answered. The wait and the
        // visit below have to come before the gift, which is refused for anybody who is not yet a
        // two-way friend.
        Assert.Equal(FriendStatus.ONE_WAY_FRIEND_INVITE, (await Member()).status);

        player.Server.Clock.Pass(TimeSpan.FromMinutes(6));
        await player.Do<DSceneFriend>(new USceneFriend());
        var flower = player.Find(17007, 3)[0];
        var gift = await player.Do<DSendGift>(new USendGift { UID = Stranger, Item_Uid = flower });
        Assert.Equal((flower, 5), (gift.MinusItem!.uid, gift.Coins!["zel"]));
        Assert.True(gift.Friendship >= 10 && gift.AddItem != null);
        // A second present on the same day is refused, while the test of the thirty days gives one
        // each day and is heard.
        Assert.Equal(EReturnCode.GIVE_PRESENT_ERROR, await player.Try(new USendGift { UID = Stranger, Item_Uid = flower }));
        // Nor can a knight be sent away so soon after a present; the same request goes through
        // below, once a day has passed.
        Assert.Equal(EReturnCode.PRESENT_CDTIME_ERROR, await player.Try(new UUnfriend { UID = Stranger }));

        await player.Do<DSendMessage>(new USendMessage { FriendId = Stranger, Content = "在嗎？" });
        player.Server.Clock.Pass(TimeSpan.FromMinutes(1));
        // Messages are handed over once: the first request takes the single answer, the second
        // finds nothing left.
        Assert.Equal(Stranger, Assert.Single((await Chat())!).user_id_from);
        Assert.Empty((await Chat())!);

        player.Server.Clock.Pass(TimeSpan.FromDays(1));
        Assert.NotEmpty((await player.Do<DSceneFriend>(new USceneFriend())).expTank!);
        await player.Do<DUnfriend>(new UUnfriend { UID = Stranger });
        // Nothing in the bag may stay bound to a knight who has left, and the order is back at the
        // two friends it began with.
        Assert.DoesNotContain(await player.Items(), item => item.info?.user_id == Stranger);
        Assert.Equal(2, (await player.Order()).Count);

        async Task<FriendRecord> Member() => (await player.Order()).Find(member => member.user_id == Stranger)!;
        async Task<List<MessageData>?> Chat() => (await player.Do<DReceiveMessage>(new UReceiveMessage { FriendId = Stranger })).NewMsgList;
    }

    [Fact]
    public async Task Saying_no_twice_is_no_fault()
    {
        using var player = await Adventure.Begin();
        // Puts the invitation straight into the state, so that the test needn't wait for a knight
        // to send one.
        player.Change<Order>(order => order.Invitations.Add(Stranger));
        for (var time = 0; time < 2; time++)                                            // the player didn't hear that it worked
            await player.Do<DReplyInvitation>(new UReplyInvitation { UID = Stranger, Type = 1 });
        player.Change<Order>(static order => Assert.Empty(order.Invitations));
    }

    [Fact]
    public async Task Presents_that_ran_out_make_room_for_others()
    {
        using var player = await Adventure.Begin();
        var friend = (await player.Order())[0].user_id;
        var old = new DeadlineItemData { item_id = 27001, amount = 1, deadline = 1 };
        // The same expired present six times over, so the list is already six long before the
        // friend brings anything.
        player.Change<Order>(order => order.Members[friend].Presents = [.. Enumerable.Repeat(old, 6)]);
        var waiting = "[]";
        // A hundred visits eight hours apart cover 800 hours, about 33 days, and the loop ends
        // with the first one that shows a present. The list is compared as text, so "[]" means
        // that there is none.
        for (var visit = 0; visit < 100 && waiting == "[]"; visit++)                    // it comes with one every second day
        {
            player.Server.Clock.Pass(TimeSpan.FromHours(8));
            await player.Do<DSceneFriend>(new USceneFriend());
            waiting = (await player.Order()).Find(member => member.user_id == friend)!.present_list;
        }
        // It would be seven if none of the expired ones had made way for the new one. Of these six
        // only the new one is then handed over.
        player.Change<Order>(order => Assert.Equal(6, order.Members[friend].Presents.Count));
        Assert.Single((await player.Do<DReceiveGift>(new UReceiveGift { UID = friend })).ParseMainData());
    }

    [Fact]
    public async Task The_strongest_want_to_be_asked_twice()
    {
        using var player = await Adventure.Begin();
        var proud = Cast.All.Where(knight => knight.ahead == 3).Select(knight => knight.id).ToList();
        // Invites, waits and visits, and gives the status after the answer. A knight who isn't
        // listed at all would end the test with an exception here.
        async Task<FriendStatus> Ask(string knight)
        {
            await player.Do<DSendInvitation>(new USendInvitation { UID = knight });
            player.Server.Clock.Pass(TimeSpan.FromMinutes(6));
            await player.Do<DSceneFriend>(new USceneFriend());
            return (await player.Order()).Find(member => member.user_id == knight)!.status;
        }
        // The sequence is what is tested: one of the proud says yes as the first guest, another
        // says no when two guests have joined already.
        Assert.Equal(FriendStatus.TWO_WAY_FRIEND, await Ask(proud[0]));                  // who is needed
        Assert.Equal(FriendStatus.TWO_WAY_FRIEND, await Ask(Stranger));
        Assert.Equal(FriendStatus.ONE_WAY_FRIEND_REJECT, await Ask(proud[1]));
        // The knight who refused stays in the list with a status of its own, so being found there
        // is not enough for a present.
        Assert.Equal(EReturnCode.NOT_TWO_WAY_FRIEND, await player.Try(new USendGift { UID = proud[1], Item_Uid = player.Find(17007)[0] }));
        player.Server.Clock.Pass(TimeSpan.FromDays(1));
        Assert.Equal(FriendStatus.TWO_WAY_FRIEND, await Ask(proud[1]));
    }

    [Fact]
    public async Task Bars_offer_a_mixed_company_and_another_one_on_request()
    {
        using var player = await Adventure.Begin();
        // Shared by the three rounds, so that Add fails for a guest from an earlier round as well
        // as for one named twice in the same: 3 × 5 = 15 different knights.
        var before = new HashSet<string>();
        for (var round = 0; round < 3; round++)
        {
            var reply = await player.Do<DRecommendPlayer>(new URecommendPlayer { AreaId = "s023", Refresh = round > 0 });
            var guests = reply.FromValue<Dictionary<string, Bar>>("recruit_list")!["s023"].list;
            Assert.Equal(5, guests.Count);
            // Four classes among five guests leave room for just one pair of the same class.
            Assert.True(guests.DistinctBy(static guest => guest.job).Count() >= 4);
            Assert.All(guests, guest => Assert.True(before.Add(guest.user_id)));
        }
    }

    /// <summary>
    /// Holds only as much of an area's entry in recruit_list as the test reads; the field has the
    /// name of the key it is found under.
    /// </summary>
    sealed class Bar
    {
        public List<FriendRecord> list = [];
    }

    [Fact]
    public async Task Thirty_days_make_a_friend_who_never_says_a_thing_twice_a_day()
    {
        using var player = await Adventure.Begin();
        player.Change<Knight>(knight => knight.Exp = 50_000);
        await player.Do<DSendInvitation>(new USendInvitation { UID = Stranger });
        player.Server.Clock.Pass(TimeSpan.FromMinutes(6));
        await player.Do<DSceneFriend>(new USceneFriend());

        var (said, friendship) = (new List<MessageData>(), 0);
        for (var day = 0; day < 30; day++)
        {
            var gift = await player.Do<DSendGift>(new USendGift { UID = Stranger, Item_Uid = player.Find(17007)[0] });
            Assert.True(gift.Friendship > friendship);
            friendship = gift.Friendship;
            // Each question moves the clock by ten seconds, four of them by 40, and thirty days of
            // that by 20 minutes. The talk so stays at about the same hour and out of the night,
            // when answers would wait.
            foreach (var question in new[] { "早安！", "湯還熱嗎？", "下午打野豬，來嗎？", "……" })
                said.AddRange(await Talk(question));
            player.Server.Clock.Pass(TimeSpan.FromDays(1));
        }
        Assert.True(said.Count >= 30 * 4);
        // Compares each message with those before it. 80,000 seconds are about 22 hours and 13
        // minutes, a little less than a day, so a line may come back on the next day but not
        // within the same one.
        Assert.All(said.Index(), one =>
            Assert.DoesNotContain(said.Take(one.Index), earlier => earlier.content == one.Item.content && one.Item.create_time - earlier.create_time < 80_000));
        Assert.True(said.DistinctBy(message => message.content).Count() > 30);

        // 60 + 120 and so on up to 540 make 2700, so this sets 2690, and the next present has to
        // bring the ten points that are missing for level 9.
        player.Change<Order>(order => order.Members[Stranger].Friendship = Enumerable.Range(1, 9).Sum(level => level * 60) - 10);       // the months after that
        Assert.True((await player.Do<DSendGift>(new USendGift { UID = Stranger, Item_Uid = player.Find(17007)[0] })).FriendshipLevelUp);
        Assert.Equal(9,
            VelmoraTableUtility.GetFriendshipLevel(Adventure.Tables.Parameter, (await player.Order()).Find(member => member.user_id == Stranger)!.friendship));

        async Task<List<MessageData>> Talk(string text)
        {
            await player.Do<DSendMessage>(new USendMessage { FriendId = Stranger, Content = text });
            player.Server.Clock.Pass(TimeSpan.FromSeconds(10));
            return (await player.Do<DReceiveMessage>(new UReceiveMessage { FriendId = Stranger })).NewMsgList!;
        }
    }

    [Fact]
    public async Task At_night_an_answer_waits_for_the_morning()
    {
        using var player = await Adventure.Begin();
        var friend = (await player.Order())[0].user_id;
        player.Server.Clock.Pass(TimeSpan.FromHours(15));                               // three at night
        await player.Do<DSendMessage>(new USendMessage { FriendId = friend, Content = "睡了嗎？" });
        player.Server.Clock.Pass(TimeSpan.FromHours(1));
        Assert.Empty((await player.Do<DReceiveMessage>(new UReceiveMessage { FriendId = friend })).NewMsgList!);

        // The hour above led from three to four at night, when no answer was there yet; these four
        // and a half lead to half past eight.
        player.Server.Clock.Pass(TimeSpan.FromHours(4.5));
        Assert.NotEmpty((await player.Do<DReceiveMessage>(new UReceiveMessage { FriendId = friend })).NewMsgList!);
    }

    [Fact]
    public async Task Things_are_worn_by_one_knight_in_their_own_place()
    {
        using var player = await Adventure.Begin(EJob.priest);                          // whose friends are a warrior and a ranger
        var (own, warrior) = (Json.Read<EquipmentData>((await player.Knight()).Text("equipment")!)!, (await player.Order())[0].user_id);
        UChangeEquipment Dress(string knight, EquipmentData equipment) => new() { User_ID = knight, EquipmentList = Json.Write(equipment) };

        var (sword, stone) = (player.Find(10001)[0], player.Find(27001)[0]);
        // Putting on again what is worn already is accepted, so a refusal below is due to the
        // piece or the knight that was changed.
        await player.Do<DChangeEquipment>(Dress(player.Uid, own));
        // Each of these six tries breaks another rule: a stone is no weapon, a priest can't use
        // this sword, a sword has its own place, one thing can't fill two places, k0502 is no
        // friend, and the bag holds no such uid.
        Assert.Equal(EReturnCode.EQUIPMENT_FLAG_ERROR, await player.Try(Dress(player.Uid, new() { equipment_1 = stone })));
        Assert.Equal(EReturnCode.EQUIPMENT_FLAG_ERROR, await player.Try(Dress(player.Uid, new() { equipment_1 = sword })));
        Assert.Equal(EReturnCode.EQUIPMENT_FLAG_ERROR, await player.Try(Dress(warrior, new() { equipment_3 = sword })));
        Assert.Equal(EReturnCode.UPDATE_EQUIPMENT_ERROR, await player.Try(Dress(warrior, new() { equipment_1 = sword, equipment_2 = sword })));
        Assert.Equal(EReturnCode.NOT_FRIENDSHIP, await player.Try(Dress("k0502", new() { equipment_1 = sword })));
        Assert.Equal(EReturnCode.INVENTORY_ITEM_NOTFOUND, await player.Try(Dress(warrior, new() { equipment_1 = "9999" })));

        var guitar = own.equipment_4!;                                                  // anybody may play it
        // The player still wears the guitar, so this moves it: the bag names the warrior as its
        // wearer, and the player's own place is left as an empty text, not null.
        await player.Do<DChangeEquipment>(Dress(warrior, new() { equipment_1 = sword, equipment_4 = guitar }));
        var items = (await player.Items()).ToDictionary(item => item.uid);
        Assert.Equal((warrior, warrior), (items[sword].info!.user_id, items[guitar].info!.user_id));
        Assert.Equal("", Json.Read<EquipmentData>((await player.Knight()).Text("equipment")!)!.equipment_4);
        // The sword is worn by now, and what is worn can't be sold.
        Assert.Equal(EReturnCode.INVENTORY_ITEM_TYPE_ERROR,
            await player.Try(new USellItem { SellList = [new SellData { uid = sword, item_id = 10001, amount = 1 }] }));
    }

    [Fact]
    public void Everybody_in_the_cast_is_somebody()
    {
        var (tables, names) = (Adventure.Tables, Cast.All.Concat(Cast.Crowd).Select(knight => knight.name).ToList());
        // Names and ids have to be unique across both lists together, since a search finds a
        // knight by name and the other requests go by id.
        Assert.Equal(names.Count, names.Distinct().Count());
        Assert.Equal(names.Count, Cast.All.Concat(Cast.Crowd).Select(knight => knight.id).Distinct().Count());
        Assert.All(names, name => Assert.True(name.Length is >= 2 and <= 7 && WordFilter.Allows(tables.ForbiddenWord, name, isName: true), name));
        Assert.Equal(10, Cast.All.Select(knight => knight.job).Distinct().Count());
        Assert.All(Cast.All, knight =>
        {
            // No result is looked at here, so a look that doesn't fit can only show as an
            // exception.
            Looks.Check(knight.Look(), knight.job);
            // Lines for idle and recruit may have 20 characters, the others 12.
            Assert.All(knight.lines, line => Assert.True(line.Value.Length <= (line.Key is "idle" or "recruit" ? 20 : 12)
                && WordFilter.Allows(tables.ForbiddenWord, line.Value, isName: false), line.Value));
            Assert.All(knight.answers, answer => Assert.True(answer.Length <= 45 && WordFilter.Allows(tables.ForbiddenWord, answer, isName: false), answer));
            // Levels 1, 8, 15 and so on up to 57, nine for each knight; 60 itself is not reached.
            for (var level = 1; level <= 60; level += 7)
                Assert.NotNull(new Sheet(tables, knight, level).Fill(new FriendRecord()).equipment);
        });
    }

    [Fact]
    public void Clothes_show_their_wearers_class_at_every_level()
    {
        foreach (var job in Adventure.Tables.Job.param.Where(static job => job.equipment_5 > 0))
            for (var level = 1; level <= 60; level += 5)
            {
                var pieces = new Gear(Adventure.Tables, new CastKnight { job = (EJob)job.id, quality = 3 }, job, level).Pieces;
                // Leaves out the last character of the texture's name, which may differ between
                // pieces. For job 3 the rest has to be h03 for equipment_5 and a03 for
                // equipment_6; a missing piece ends in an exception.
                string Look(DetailItemData? piece) => Adventure.Tables.Item.Get(piece!.item_id)!.tex_id[..^1];
                Assert.Equal(($"h{job.id:00}", $"a{job.id:00}"), (Look(pieces.equipment_5), Look(pieces.equipment_6)));
            }
    }
}
