using System.Text.RegularExpressions;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class SampleFightTests : StageTest
{
    [Fact]
    public void What_is_shown_at_the_end_is_what_the_rules_say()
    {
        var fight = SampleFight.Begin(99);
        fight.IsAutoBattle = true;
        fight.Start();

        Player.WaitFor(() => fight.IsBattleEnd && fight.IsShown, "the end", atMost: 600);
        Assert.Equal(fight.Battle.deadList, fight.deadList.Select(unit => unit.Fighter));
        Assert.All(fight.characList, unit => Assert.Equal(unit.Fighter.HP, unit.HP));
        Assert.Equal(fight.Battle.dropInfo, fight.dropInfo);
    }

    [Fact]
    public void The_log_of_a_fight_can_be_played_again()
    {
        var fight = SampleFight.Begin(2023);
        fight.IsAutoBattle = true;
        fight.Start();
        Player.WaitFor(() => fight.IsBattleEnd && fight.IsShown, "the end", atMost: 600);

        var begun = Regex.Match(string.Join('\n', Lines), @"Battle 2023, seed (-?\d+): (\[.*\])");
        var (rules, records) = (new Rulebook(VelmoraTable), new BattleRecords());
        var fighters = new Fighters(rules, fault => Assert.Fail(fault));
        var again = new Battle(new BattleSetup
        {
            Rules = rules, Mode = new BattleMode(fight.Quest), Stages = fighters.Stages(fight.Quest), Random = new SeededRandom(long.Parse(begun.Groups[1].Value)),
            Party = Json.Read<List<KnightSheet>>(begun.Groups[2].Value)!.ConvertAll(sheet => fighters.Knight(sheet)), Log = fault => Assert.Fail(fault),
        });
        again.Open(records);
        foreach (var line in Lines.Select(line => Regex.Match(line, @"Decision { Skill = (-?\d+)")).Where(line => line.Success))
            Assert.True(again.Act(new Decision(int.Parse(line.Groups[1].Value)), records));

        Assert.Equal((fight.Battle.State, fight.Battle.TurnCount), (again.State, again.TurnCount));
        Assert.Equal(fight.Battle.Setup.Party.Select(knight => knight.HP), again.Setup.Party.Select(knight => knight.HP));
    }
}
