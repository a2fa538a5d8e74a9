/*
 * Reads sample replies with the client's reply types and checks what becomes of the JSON that the
 * records carry as strings. The constructor keeps small tables from which stats, poses and spoken
 * lines are looked up, so it must run before a reply is read. Fill gives each record the same
 * knight, and the tests wrap such records in different replies, which unpack them to different
 * depths.
 */
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>Other players' knights as the game gets them out of the replies.</summary>
public sealed class KnightReplyTests : GameTest
{
    public KnightReplyTests()
    {
        var tables = TableManager.instance;
        tables.Keep(DataTable.Read("Job", """[{"id":0},{"id":1,"posedialog_id":31},{"id":2,"atk":0.5,"posedialog_id":32}]"""u8));
        tables.Keep(DataTable.Read("Character", """[{"id":0},{"id":1,"atk":100}]"""u8));
        tables.Keep(DataTable.Read("Parameter",
            """[{"id":"13","value":1.5},{"id":"14","value":1.5},{"id":"102","value":-0.8},{"id":"103","value":-0.8}]"""u8));
        tables.Keep(DataTable.Read("Skill", """[{"id":5,"posedialog_id":40}]"""u8));
        // Lines are found in two steps, from a pose row to its dialog row. The paladin's job row
        // names pose 32, which leads to dialog 1, "出發！". Skill 5 names pose 40 and so dialog 2.
        // Pose 119, used in Fill, has no row.
        tables.Keep(DataTable.Read("PoseDialog", """[{"id":32,"dialog_id":1},{"id":40,"dialog_id":2},{"id":118,"dialog_id":3}]"""u8));
        tables.Keep(DataTable.Read("Dialog", """[{"id":1,"dialog_a":"出發！"},{"id":2,"dialog_a":"看劍！"},{"id":3,"dialog_a":"多謝。"}]"""u8));
    }

    static T Fill<T>(T knight) where T : KnightRecord
    {
        knight.job = EJob.paladin;
        // The appearance is a plain KnightData without the job, so a test can tell whether a job
        // was taken from here or from the record.
        knight.appearance = Json.Write(new KnightData());
        knight.attributes = """{"str":0.5,"int":0.1}""";
        knight.skill = """{"skill_01":{"id":1,"level":1},"skill_02":{"id":5,"level":1}}""";
        // Entry 118 has no text of its own and gets "多謝。" from the tables, while 119 brings its
        // text along.
        knight.dialog = """{"dialog":{"battle":[{"id":118,"content":""},{"id":119,"content":"我還行……"}]}}""";
        knight.fashion = "[7]";
        knight.battle = """{"skill_01":1}""";
        return knight;
    }

    [Fact]
    public void Members_are_complete_and_their_equipment_is_announced()
    {
        Expect("Entity_PoseDialog");
        var announced = new List<object?>();
        void Listen(object owner) => announced.Add(owner);
        // The events are raised while ParseMainData runs, so the listener has to be there before
        // it and is taken away right after.
        EventManager.RegisterEvent(EventID.PlayerDataEquipmentData, Listen);
        var members = SampleReply.Of<DGetFriendList>(new[]
        {
            Fill(new FriendRecord { user_id = "b", equipment = """{"equipment_5":"u5"}""", present_list = """[{"uid":"g"}]""" }),
            Fill(new FriendRecord { user_id = "a", member_pose = 40 }),
        }).ParseMainData();
        EventManager.UnRegisterEvent(EventID.PlayerDataEquipmentData, Listen);

        Assert.Equal(["b", "a"], members.Select(member => member.user_id));
        // Each member is announced once, as the owner of the equipment, in the order of the reply.
        Assert.Equal(members, announced);
        var member = members[0];
        Assert.Equal((EJob.paladin, "u5", "g", 7), (member.KnightData!.Job, member.EquipmentData!.equipment_5, member.PresentList![0].uid, member.Fashion[0]));
        Assert.Equal(("出發！", "看劍！", "多謝。", "我還行……"), (member.Dialog!.BattleOpening, member.Dialog.Skill_1, member.Dialog.Heal, member.Dialog.Dying));
        // A record without member_pose gets the pose of its job, 32. A pose that is given, 40,
        // wins over it.
        Assert.Equal((32, 40), (member.PoseUse, members[1].PoseUse));
        Assert.Equal(1, member.GetSkillById(5)!.level);

        // The stats need a level and a job before they have values: level 1 brings the attack of
        // 100 from the table, and the result is 200.
        member.Stats!.UpdateStats(1, member.job);
        Assert.Equal(100 * (1.5f + 0.5f), member.Stats!.Patk);
    }

    [Fact]
    public void Places_on_a_board_tell_what_the_knight_can_do()
    {
        // On a board the stats are worked out while reading, from level, job and attributes, with
        // no call to UpdateStats. A place without attributes gets no stats at all.
        var board = SampleReply.Of<DGetLeaderboard>(
            new { attribute = new[] { new { id = 1, top = """[{"rank":1,"job":2,"level":1,"attributes":{"str":0.5}},{"rank":2}]""" } } }).Attribute![0];
        Assert.Equal(100 * (1.5f + 0.5f), board.data![0].Stats!.Patk);
        Assert.Null(board.data[1].Stats);
    }

    [Fact]
    public void Others_are_read_as_far_as_they_are_needed()
    {
        Expect("Entity_PoseDialog", "can't get recruit_list");
        // Here the equipment holds whole items instead of their uids, which is the form
        // DetailEquipmentData is read from.
        var knight = Fill(new FriendRecord { equipment = """{"equipment_5":{"item_id":9}}""" });
        Assert.Null(SampleReply.Of<DGetInvitationList>(new[] { knight }).ParseMainData()[0].KnightData);
        // The search result has the job of the appearance, not the paladin of the record.
        Assert.Equal(EJob.warrior, SampleReply.Of<DSearchPlayer>(knight).GetSearchResult()!.KnightData!.Job);
        Assert.Equal(9, SampleReply.Of<DRecommendPlayer>(new { recruit_list = new { s022 = new { count = 1, list = new[] { knight } } } })
            .RecruitList["s022"].list[0].DetailEquipmentData!.equipment_5!.item_id);
        // A reply without the list gives an empty one, not null, so callers can go through it
        // unchecked.
        Assert.Empty(SampleReply.Of<DRecommendPlayer>(new { }).RecruitList);

        var match = new { match = new[] { Fill(new MatchRecord { pvp_strategy = "[1,0]" }) } };
        // One and the same match is read by two reply types: the first unpacks battle and fashion,
        // the second leaves both null and still reads the strategy.
        var (begun, left) = (SampleReply.Of<DStartPvp>(match).Match![0], SampleReply.Of<DChkPvp>(match).Match![0]);
        Assert.Equal((EJob.paladin, "出發！", 1, 7), (begun.KnightData!.Job, begun.Dialog!.BattleOpening, begun.Battle!.skill_01, begun.Fashion![0]));
        Assert.Equal((null, null, 1), (left.Battle, left.Fashion, left.PvpStrategy![0]));
    }
}
