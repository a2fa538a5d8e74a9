/*
 * Tests the plans that say which skill a fighter uses in which round, and the book in which the
 * player edits them. A plan is a list of five numbers, one per round, and a fresh one holds only
 * zeros. Begin starts a sample fight whose Plans read what was saved, Open shows the book on them,
 * and taps then change the lists. Starting another fight is how the tests see what was really
 * kept. CostLights is also tested alone, since it decides which skills still fit into a round.
 */
using System.Text;
using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class StrategyTests : StageTest
{
    const string File = "SGNORMAL";

    static SampleFight Begin(int friends = 3)
    {
        var fight = SampleFight.Begin(2016, friends);
        fight.Start();
        return fight;
    }

    static UIStrategyBook Open(Stage stage, QuestBattle fight) => stage.Open<UIStrategyBook>(UIStrategyBook.ASSET_NAME, book => book.Book = fight.Plans);

    [Picture]
    static void Strategy(Stage stage)
    {
        stage.Show("<Image style='backdrop'/>");
        var fight = Begin();
        // Scatters some skills over the plans: the first fighter gets 0 0 0 3 0, the second 0 0 3
        // 0 0 and the third 0 3 0 0 2.
        foreach (var (place, plan) in fight.Plans.StrategyList.Values.Index())
            for (var round = 0; round < plan.Count; round++)
                plan[round] = (place + round) % 3 == 0 ? (place + round) % 4 : 0;
        var book = Open(stage, fight);
        stage.Player.Tap(book.FightMemberObjs[1].SkillBtns[1]);
        stage.Player.Wait(0.5f);
    }

    [Fact]
    public void A_plan_is_made_followed_and_kept()
    {
        var fight = Begin();
        var own = fight.Plans.StrategyList[PlayerData.instance.Uid];
        Assert.All(fight.Plans.StrategyList.Values, static plan => Assert.Equal([0, 0, 0, 0, 0], plan));

        var book = Open(Stage, fight);
        var row = book.FightMemberObjs.First(row => row.Member?.Uid == PlayerData.instance.Uid);
        // Round and skill count from 0, so (3, 2) puts skill 2 into the fourth round, which the
        // book calls 序列4.
        foreach (var (round, skill) in new[] { (1, 1), (3, 2) })
        {
            Player.Tap(row.SkillBtns[round]);
            Player.Tap(book.SkillContent.AllBelow<StrategySkillObj>()[skill]);
            PointerEvents.Click(row.Object);                                        // it is chosen already
            Assert.Equal($"序列{round + 1}", book.SkillPanelRoundText.Text);      // until another one is chosen
        }
        Assert.Equal([0, 1, 0, 2, 0], own);
        Assert.Same(own, fight.Battle.Setup.Party[0].Strategy);                 // counts at once

        Player.Tap("確認");
        Player.WaitFor(() => book.IsDestroyed, "the way back");
        Assert.Equal([0, 1, 0, 2, 0], Begin().Plans.StrategyList[PlayerData.instance.Uid]);
    }

    [Fact]
    public void What_was_not_kept_is_taken_back_after_a_question()
    {
        var fight = Begin();
        var book = Open(Stage, fight);
        // No round was tapped before, so this goes to the one that the book has chosen on opening.
        Player.Tap(book.SkillContent.AllBelow<StrategySkillObj>()[1]);
        book.GoBack();
        Player.WaitToSee("要放棄修改嗎");
        Player.Tap(UICanvasBase.GetUI<MsgBox>()!.confirmButton);
        Player.WaitFor(() => book.IsDestroyed, "the way back");
        Assert.All(fight.Plans.StrategyList.Values, static plan => Assert.Equal([0, 0, 0, 0, 0], plan));
    }

    [Fact]
    public void The_file_has_the_form_that_it_always_had()
    {
        var text = """{"me":[0,2,0,0,3],"gone":[1,1,1,1,1]}""";
        // The length is counted in characters and cast to one byte, so the text must stay ASCII
        // and shorter than 256.
        PlayerFiles.Write(File, [0, 1, 0, 0, 0, 255, 255, 255, 255, 1, 0, 0, 0, 0, 0, 0, 0, 6, 1, 0, 0, 0, (byte)text.Length,
            .. Encoding.UTF8.GetBytes(text), 11]);
        var fight = Begin(friends: 1);
        Assert.Equal([0, 2, 0, 0, 3], fight.Plans.StrategyList["me"]);
        Assert.Equal(2, fight.Plans.StrategyList.Count);                              // who isn't here is forgotten, who is new has a plan

        // Unreadable content must give a fresh plan instead of stopping the fight.
        foreach (var damaged in new[] { "", "SGNORMAL", "\0\u0001\0\0\0" })
        {
            PlayerFiles.Write(File, damaged);
            Assert.Equal([0, 0, 0, 0, 0], Begin(friends: 1).Plans.StrategyList["me"]);
        }
    }

    [Fact]
    public void Skills_of_a_round_share_its_lights()
    {
        var lights = new CostLights([1, 2, 3], 2);
        Assert.True(lights.IsCostAvailable(0, 2));
        // The first skill takes the light for 2, and the second, finding it used, the one for 3.
        lights.UseCostLight(0, 2, isUse: true);
        lights.UseCostLight(0, 2, isUse: true);
        // Only the light for 1 is left in round 0, so cost 2 fails while 1 and 0 fit; round 1 has
        // its own lights.
        Assert.Equal((false, true, true, true),
            (lights.IsCostAvailable(0, 2), lights.IsCostAvailable(0, 1), lights.IsCostAvailable(0, 0), lights.IsCostAvailable(1, 3)));
        Assert.True(lights.IsCostAvailable(0, 3, given: 2));                    // a skill that goes gives its own light back, and the others move
        lights.UseCostLight(0, 2, isUse: false);
        Assert.True(lights.IsCostAvailable(0, 2));
    }

    [Fact]
    public void Who_changes_a_skill_may_use_the_light_of_the_old_one()
    {
        const int Dear = 3;
        var fight = Begin();
        foreach (var plan in fight.Plans.StrategyList.Values.Take(3))
            plan[0] = Dear;
        var book = Open(Stage, fight);
        // Three fighters hold skill 3 in this round; the chosen one's light counts as free while
        // he changes, so no card is barred.
        Player.Tap(book.FightMemberObjs[0].SkillBtns[0]);
        Assert.All(book.SkillContent.AllBelow<StrategySkillObj>(), static card => Assert.True(card.IsAvailable));
    }

    /// <summary>Of three skills of two points the last one has no light of its own: it takes the one for three points only where it must.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_skill_of_an_earlier_plan_takes_a_light_of_just_its_cost(bool mustFit)
    {
        const int Dear = 3;
        var fight = Begin();
        foreach (var plan in fight.Plans.StrategyList.Values.Skip(1))
            plan[0] = Dear;
        // Saved first, because the new Plans made below take their lists from what was kept.
        fight.Plans.SaveStrategy();
        var plans = new Plans(fight, mustFit);
        plans.InitStrategyData();
        var book = Stage.Open<UIStrategyBook>(UIStrategyBook.ASSET_NAME, book => book.Book = plans);
        // With the light for 3 taken by the third skill the last card has nothing left; otherwise
        // that light stays free.
        Assert.Equal([true, true, true, !mustFit], book.SkillContent.AllBelow<StrategySkillObj>().Select(static card => card.IsAvailable));
    }

    sealed class Plans(QuestBattle fight, bool mustFit) : BattlePlans(fight)
    {
        public override bool MustFitLights => mustFit;
    }
}
