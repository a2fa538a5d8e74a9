/*
 * Plays SampleFight battles at the pace of the game and compares what is shown with what the rules
 * have worked out. Tests switch automatic play on or wait for a choice, and Player.WaitFor lets
 * time pass until the wanted state is reached. Battle holds the outcome and Shown what the player
 * has seen of it so far, so a test of the end waits for both. The last test builds a second battle
 * from the log alone and expects the same outcome.
 */
using System.Text.RegularExpressions;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class SampleFightTests : StageTest
{
    [Fact]
    public void What_is_shown_at_the_end_is_what_the_rules_say()
    {
        var fight = SampleFight.Begin(99);
        fight.Turns.IsAutoBattle = true;
        fight.Start();

        // The rules can be done before the last blow has been shown. Without IsShown the
        // comparisons below could meet a display that lags behind.
        Player.WaitFor(() => fight.Battle.IsBattleEnd && fight.Shown.IsShown, "the end", atMost: 600);
        // Compares the order too: units have to fall on the screen in the order in which they fell
        // by the rules.
        Assert.Equal(fight.Battle.deadList, fight.Shown.deadList.Select(unit => unit.Fighter));
        Assert.All(fight.Shown.characList, unit => Assert.Equal(unit.Fighter.HP, unit.HP));
        Assert.Equal(fight.Battle.dropInfo, fight.Shown.dropInfo);
    }

    [Fact]
    public void A_fight_is_shown_faster_only_while_it_plays_by_itself()
    {
        var fight = SampleFight.Begin(99);
        fight.Start();
        Player.WaitFor(() => fight.Turns.IsChoosing, "a choice");
        Assert.Equal(1, GameTime.Scale);
        // Checks both directions. The last value has to be true, because the battle then plays
        // itself to its end without anybody to choose.
        foreach (var isAuto in new[] { true, false, true })
        {
            fight.Turns.IsAutoBattle = isAuto;
            Player.Wait(.1f);
            Assert.Equal(isAuto, GameTime.Scale > 1);
        }
        Player.WaitFor(() => fight.Battle.IsBattleEnd && fight.Shown.IsShown, "the end", atMost: 600);
        Player.Wait(.1f);
        // Automatic play is still on here, so it must be the end of the battle that brings the
        // speed back to 1.
        Assert.Equal(1, GameTime.Scale);
    }

    [Fact]
    public void Whoever_leaves_an_automatic_fight_finds_the_world_at_its_own_speed()
    {
        var fight = SampleFight.Begin(99);
        fight.Turns.IsAutoBattle = true;
        fight.Start();
        Player.WaitFor(() => GameTime.Scale > 1, "the first turn");
        // The scale is global and would outlive the battle. It has to be back at 1 at once, so no
        // time passes before the check.
        fight.Object.Destroy();
        Assert.Equal(1, GameTime.Scale);
    }

    /// <summary>
    /// An undecided battle stops at the first choice and can be left, which the loading screen
    /// shows. A decided one has to stay, so no loading screen may appear.
    /// </summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]                                   // its result is on the way
    public void A_fight_can_be_left_until_it_is_decided(bool isDecided, bool isLeft)
    {
        var fight = SampleFight.Begin(99);
        // Only automatic play gets to the end without help; played by hand, the battle halts at
        // the first choice.
        fight.Turns.IsAutoBattle = isDecided;
        fight.Start();
        Player.WaitFor(() => isDecided ? fight.Battle.IsBattleEnd : fight.Turns.IsChoosing, "the moment", atMost: 600);
        fight.End.ProcessBeforeLeave();
        Assert.Equal(isLeft, VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf);
    }

    [Fact]
    public void The_story_of_a_quest_is_told_until_it_has_been_won()
    {
        var (fight, won) = (SampleFight.Begin(99), PlayerData.instance.RecordData.MainStory.complete);
        Assert.True(fight.IsTold(isStart: true));
        // The key alone counts as won, even with a value of 0. The entry is made after the battle
        // was set up, so IsTold has to look it up at each call.
        won[99] = 0;                                            // somebody had to sit down on the way
        Assert.False(fight.IsTold(isStart: true));
    }

    [Fact]
    public void The_log_of_a_fight_can_be_played_again()
    {
        // An adviser with a buff has a say in the battle, so the replay would go astray if the log
        // left advisers out.
        var adviser = VelmoraTable.Hero.param.First(row => row.level_0 == 1 && row.buff_id > 0);
        PlayerData.instance.RecordData.HeroList = new() { [adviser.group_id] = new HeroData { level = 1, join_battle = 1 } };
        var fight = SampleFight.Begin(2023);
        fight.Start();
        Player.WaitFor(() => fight.Turns.IsChoosing, "a choice");
        fight.Aim.MonsterClicker(fight.Shown.characList.Last(unit => unit.ObjType == ObjectType.Enemy));
        fight.Turns.IsAutoBattle = true;
        Player.WaitFor(() => fight.Battle.IsBattleEnd && fight.Shown.IsShown, "the end", atMost: 600);

        // The seed may be negative. The advisers' list is matched up to its first closing bracket,
        // but the party up to the last one in the line, because its JSON can hold brackets of its
        // own.
        var begun = Regex.Match(string.Join('\n', Lines), @"Battle 2023, seed (-?\d+), advisers (\[.*?\]): (\[.*\])");
        var (rules, records) = (new Rulebook(VelmoraTable), new BattleRecords());
        var fighters = new Fighters(rules, fault => Assert.Fail(fault));
        var advisers = Json.Read<List<int>>(begun.Groups[2].Value)!.ConvertAll(id => VelmoraTable.Hero.Get(id)!);
        var again = new Battle(new BattleSetup
        {
            Rules = rules, Mode = new BattleMode(fight.Quest), Stages = fighters.Stages(fight.Quest),
            Random = new SeededRandom(long.Parse(begun.Groups[1].Value)),
            Party = Json.Read<List<KnightSheet>>(begun.Groups[3].Value)!.ConvertAll(sheet => fighters.Knight(sheet, advisers)),
            Advisers = advisers.ConvertAll(fighters.Adviser), Log = fault => Assert.Fail(fault),
        });
        again.Open(records);
        var marks = 0;
        foreach (var line in Lines.Select(line => Regex.Match(line, @"Decision { Skill = (-?\d+), Mark = (.*) }")).Where(line => line.Success))
        {
            // Marks are logged as text, so the unit is found again by its own text. A decision
            // without a mark finds nobody and is replayed with null.
            var mark = again.characList.Find(unit => $"{unit}" == line.Groups[2].Value);
            marks += mark is null ? 0 : 1;
            // False would mean that this battle stops taking turns while the logged one still went
            // on.
            Assert.True(again.Act(new Decision(int.Parse(line.Groups[1].Value), mark), records));
        }
        Assert.Equal(1, marks);                                 // it is used up by the next skill

        Assert.Equal((fight.Battle.State, fight.Battle.TurnCount), (again.State, again.TurnCount));
        Assert.Equal(fight.Battle.Setup.Party.Select(knight => knight.HP), again.Setup.Party.Select(knight => knight.HP));
    }
}
