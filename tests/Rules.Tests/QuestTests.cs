/*
 * Holds fights to two promises: the same sheets and seed give the same course, and the result
 * tells who took part, who fell and what broke. The first test builds a battle from the tables,
 * plays it on planned decisions and compares all its records as text. The second steps through a
 * small field by hand and reads the report only at the end, since it sums up those steps.
 */
using Velmora.Builder.Bundles;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Rules.Tests;

public sealed class QuestTests
{
    static readonly Tables Tables = Tables.Load(Path.Combine(Repository.Root, "content", "tables"));

    [Fact]
    public void What_a_log_keeps_gives_the_same_fight_again()
    {
        var (rules, quest) = (new Rulebook(Tables), Tables.Quest.Get(2022)!);
        var sheets = Parties.Usual[0].Select(job => new Parties(rules).Sheet(job, 10, isOwn: false)).ToList();

        // The second party has been through JSON and back, so a sheet value that is lost in
        // writing and matters in the fight makes the two courses differ.
        var (first, second) = (Fight(sheets), Fight(Json.Read<List<KnightSheet>>(Json.Write(sheets))!));

        Assert.Equal(first, second);
        // Two courses that broke off early could be equal too, so the fight must also have been
        // won.
        Assert.Contains("BattleWon", first);

        string Fight(List<KnightSheet> party)
        {
            var (fighters, records) = (new Fighters(rules, fault => Assert.Fail(fault)), new BattleRecords());
            var battle = new Battle(new BattleSetup
            {
                Rules = rules, Mode = new BattleMode(quest), Party = party.ConvertAll(sheet => fighters.Knight(sheet)), Stages = fighters.Stages(quest),
                Random = new SeededRandom(5),
                Log = fault => Assert.Fail(fault),
            });
            battle.Open(records);
            while (battle.Act(Decision.Planned, records))
            {
            }
            return string.Join('\n', records.All.ToArray().Select(record => $"{record.What} {record.Who} {record.Id} {record.Value} {record.After}"));
        }
    }

    [Fact]
    public void The_server_hears_who_fought_who_fell_and_what_broke()
    {
        var field = new Field();
        field.Knight("own");
        var friend = field.Knight("friend", hp: 1);
        field.Monster("M", speed: 200);
        field.Thing(field.Rest, attribute: 2);
        field.Act(field.Skill(SkillType.lowestHP_Enemy));
        field.Act(field.Skill(SkillType.all_Enemy, attribute: 2));
        field.Act(field.Rest);
        field.Act(field.Skill(SkillType.all_Enemy, damage: 99));

        var report = field.Battle.BattleResult;

        Assert.True(friend.IsDead);
        Assert.Equal((7, "[6]", """["own","friend"]""", """["friend"]"""), (report.QuestId, report.DestroyField, report.MemberList, report.DeathList));
        Assert.Equal("{\n  \"quest_id\": 7,\n  \"monster_num\": 1\n}", field.Battle.ChallengeReport);
    }
}
