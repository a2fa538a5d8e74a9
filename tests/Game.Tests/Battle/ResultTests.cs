/*
 * Puts the battle result screen through its pages, partly as pictures of chosen moments and partly
 * as tests that tap through it like a player. Fight sets up a seeded battle, lets the screen watch
 * it and plays it to the end; the caller then calls Appear with the outcome, the reply and what to
 * do on leaving. Some pictures start where another one stops, so a change to Result_deeds or
 * Result_treasure moves those built on it too. Player data and tables are static, and changes to
 * them have to be made before Appear.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class ResultTests : StageTest
{
    const int Quest = 2016;

    /// <summary>One of each case: wood, gold and rainbow things, single and counted.</summary>
    static readonly Dictionary<string, int> Found = new() { ["15142"] = 1, ["10001"] = 2, ["19006"] = 3, ["31052"] = 1, ["24006"] = 2 };

    /// <summary>
    /// The advisers after the battle, held against the list that Fight sets: 101 goes from level 1
    /// with exp 90 to level 2 with 130, 103 stays as it was, and 105 was not there before. One
    /// reply so covers a rise, no change and a newcomer.
    /// </summary>
    static readonly Dictionary<int, HeroData> Advisers = new()
    {
        [101] = new() { level = 2, exp = 130, join_battle = 2 }, [103] = new() { level = 1, exp = 40, join_battle = 1 }, [105] = new() { level = 1, exp = 10 },
    };

    /// <summary>
    /// Items and advisers travel as JSON text inside the reply, so both are written out first. Left
    /// out, they become empty dictionaries, written as "{}": a win that brought nothing.
    /// </summary>
    static DBattleResult Won(Dictionary<string, int>? found = null, Dictionary<int, HeroData>? advisers = null) =>
        SampleReply.Of<DBattleResult>(new { diffItems = Json.Write(found ?? []), hero_list = Json.Write(advisers ?? []) });

    /// <summary>A battle that has been fought to its end, and the screen that waits for it.</summary>
    static BattleResultUI Fight(Stage stage, int quest = Quest, int friends = 4)
    {
        var fight = SampleFight.Begin(quest, friends);
        Stage.KnowLessons();
        // The state before the reply, which the screen needs to show what has changed. Tests that
        // want other advisers replace this list between Fight and Appear.
        PlayerData.instance.RecordData.HeroList = new() { [101] = new() { level = 1, exp = 90, join_battle = 2 },
            [103] = new() { level = 1, exp = 40, join_battle = 1 } };
        var screen = stage.Load<BattleResultUI>(BattleResultUI.ASSET_NAME, screen =>
        {
            screen.Watch(fight);
            screen.Init();
        });
        // Runs through all turns in one loop without letting time pass. Watch has to come before
        // it, or the screen would have missed the whole battle.
        fight.PlayToEnd();
        stage.Player.Wait(1.5f);
        return screen;
    }

    /// <summary>
    /// Called before Fight, so that the backdrop is there first and the screen is laid over it.
    /// </summary>
    static void Behind(Stage stage) => stage.Show("<Image style='backdrop'/>");

    [Picture(NeedsWholeGame = true)]
    static void Result_won(Stage stage)
    {
        Behind(stage);
        // The first argument is the outcome: 0 for a loss, 1 for a win, 2 for the win that shows
        // UltraText. The wait after it picks the moment that is pictured.
        Fight(stage).Appear(1, Won(Found, Advisers), () => { });
        stage.Player.Wait(1.3f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Result_on_stage(Stage stage)
    {
        var battle = FightOnStage.Begin(stage, 99);
        var party = battle.Battle.Setup.Party;
        // Each knight keeps the first skill alone, with an eighth of its damage, so that the
        // enemies last until everybody has struck. At full strength the battle could be over
        // sooner, and the wait below would run out.
        foreach (var knight in party)
            knight.Skills = [knight.Skills[0]!.Changed(static blow => blow.damage /= 8)];
        battle.Turns.IsAutoBattle = true;
        stage.Player.WaitFor(() => party.All(static knight => knight.Dealt > 0), "everybody's blow", 300);
        // With automatic play on, the fight would not stop for a choice. Switched off, it comes to
        // rest at the next one.
        battle.Turns.IsAutoBattle = false;
        stage.Player.WaitFor(() => battle.Turns.IsChoosing, "a choice", 60);
        stage.Player.Wait(4);                                       // what was said is over
        battle.Screens.battleUIRef!.Close();
        // The fight is not over here: the win that is shown is the one given to Appear, not one
        // the battle has reached.
        battle.Screens.resultUIRef!.Appear(1, Won(Found, Advisers), () => { });
        stage.Player.Wait(3.4f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Result_ultra(Stage stage)
    {
        Behind(stage);
        Fight(stage).Appear(2, Won(Found, Advisers), () => { });
        stage.Player.Wait(1.3f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Result_lost(Stage stage)
    {
        Behind(stage);
        // A lost quest comes with null for its reply, so the screen has to manage outcome 0
        // without one.
        Fight(stage).Appear(0, null, () => { });
        stage.Player.Wait(2);
    }

    [Picture(NeedsWholeGame = true)]
    static void Result_deeds(Stage stage) => ShowDeeds(stage, Quest);

    static void ShowDeeds(Stage stage, int quest)
    {
        Behind(stage);
        Fight(stage, quest).Appear(1, Won(Found, Advisers), () => { });
        stage.Player.Wait(4);
    }

    /// <summary>Veterans deal six-digit damage.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Result_of_veterans(Stage stage) => ShowDeeds(stage, quest: 3024);

    /// <summary>No quest opens more at once.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Result_with_news(Stage stage) => ShowDeeds(stage, quest: 2158);

    [Picture(NeedsWholeGame = true)]
    static void Result_level_up(Stage stage)
    {
        Behind(stage);
        var screen = Fight(stage);
        // Has to happen after Fight has set up the screen and before Appear. Raised any earlier,
        // the screen would only ever have met the new level.
        PlayerData.instance.Level++;
        screen.Appear(1, Won(), () => { });
        stage.Player.Wait(4);
    }

    [Picture(NeedsWholeGame = true)]
    static void Result_treasure(Stage stage)
    {
        Result_deeds(stage);
        UICanvasBase.GetUI<BattleResultUI>()!.NextStep();
        stage.Player.Wait(2);
    }

    [Picture(NeedsWholeGame = true)]
    static void Result_opening(Stage stage)
    {
        Result_treasure(stage);
        // One OnSkip opens the cases that are still closed. Result_comet takes the same steps but
        // stops after 1.25 seconds instead of 4.35, so the two differ only in the moment they
        // catch.
        UICanvasBase.GetUI<BattleResultUI>()!.OnSkip();
        stage.Player.Wait(4.35f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Result_comet(Stage stage)
    {
        Result_treasure(stage);
        UICanvasBase.GetUI<BattleResultUI>()!.OnSkip();
        stage.Player.Wait(1.25f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Result_advisers(Stage stage)
    {
        Result_treasure(stage);
        // The first skip opens the cases and the second cuts their opening short. NextStep then
        // leads from the treasure to the advisers.
        UICanvasBase.GetUI<BattleResultUI>()!.OnSkip();
        UICanvasBase.GetUI<BattleResultUI>()!.OnSkip();
        stage.Player.Wait(4);
        UICanvasBase.GetUI<BattleResultUI>()!.NextStep();
        stage.Player.Wait(2.4f);
    }

    /// <summary>
    /// For battles whose result is not the usual one of a quest. Kind is put in place before
    /// Appear, because SampleEnd.ResultOf looks at it when the result is asked for and falls back
    /// on the base class while it is null.
    /// </summary>
    static void Show(Stage stage, DMessageBase reply, Func<DMessageBase, ResultOfBattle> kind)
    {
        Behind(stage);
        var screen = Fight(stage);
        ((SampleEnd)screen.battleMainRef.End).Kind = kind;
        screen.Appear(1, reply, () => { });
        stage.Player.Wait(4.6f);
    }

    /// <summary>
    /// A score of 1284 against the 1260 handed to ResultOfArena is a gain of 24; the lost battle
    /// below, with 1252, is 8 down.
    /// </summary>
    [Picture(NeedsWholeGame = true)]
    static void Result_arena(Stage stage) =>
        Show(stage, SampleReply.Of<DPvpResult>(new { score = 1284 }), reply => new ResultOfArena((DPvpResult)reply, 1260) { PlayAgain = () => { } });

    [Picture(NeedsWholeGame = true)]
    static void Result_arena_lost(Stage stage)
    {
        Behind(stage);
        var screen = Fight(stage);
        ((SampleEnd)screen.battleMainRef.End).Kind = static reply => new ResultOfArena((DPvpResult)reply, 1260)
        {
            PlayAgain = static () => { }, Lessons = ["倪先在第 3 回合就先坐下了。換個耐打的，或多帶治療。", "戴路有 4 次點數不夠，用不了「加辣」。排晚一點試試。"],
        };
        screen.Appear(0, SampleReply.Of<DPvpResult>(new { score = 1252 }), static () => { });
        // FullScreenInput becomes active once the page is ready to be left. Only then does
        // NextStep lead past the word, which is one step further than Show goes.
        stage.Player.WaitFor(() => screen.FullScreenInput.ActiveSelf, "the word");
        screen.NextStep();
        stage.Player.Wait(3);
    }

    /// <summary>
    /// The reply can be empty because Kind ignores it. Attempt puts 45,200 on top of the 1,000,000
    /// done before, so 1,045,200 of the monster's 12,250,000 are gone.
    /// </summary>
    [Picture(NeedsWholeGame = true)]
    static void Result_team(Stage stage) => Show(stage, SampleReply.Of<DTeamResult>(new { }), static _ => Attempt(damage: 45_200));

    /// <summary>At the largest of these monsters, after others had done a million.</summary>
    static ResultOfTeam Attempt(int damage) => new(new() { totalHp = 12_250_000, memberList = [new() { damage = 1_000_000 + damage }] }, 1_000_000);

    /// <summary>
    /// Index 1 and 2 fallen: the first quest of the chain is behind the player, and two monsters of
    /// the second are down.
    /// </summary>
    [Picture(NeedsWholeGame = true)]
    static void Result_challenge(Stage stage) => Show(stage, Tower(), reply => new ResultOfChallenge((DChallengeResult)reply, Chain, 1, 2));

    [Picture(NeedsWholeGame = true)]
    static void Result_story_again(Stage stage)
    {
        // Put on record before the battle begins, so that this win is a repeated one.
        PlayerData.instance.RecordData.QuestList = [Quest];
        Show(stage, Won(), reply => new ResultOfQuest((DBattleResult)reply) { PlayAgain = () => { } });
    }

    /// <summary>
    /// The whole group that the first quest of type 5 belongs to. It is looked up again at each
    /// use, and First throws if the table has no such quest.
    /// </summary>
    static List<Entity_Quest.Param> Chain =>
        VelmoraTableUtility.GetQuestByGroup(VelmoraTable.Quest, VelmoraTable.Quest.param.First(static quest => quest.type == 5).group);

    /// <summary>
    /// Coins are keyed by kind inside a JSON text. The 240 under "7" and the 1250 of diffExp are
    /// what ResultOfChallenge must give back as Coins and Exp.
    /// </summary>
    static DChallengeResult Tower() =>
        SampleReply.Of<DChallengeResult>(new { diffExp = 1250, diffCoins = """{"7": 240}""", diffItems = "{}", hero_list = "{}" });

    static readonly string[] Unseen = ["avatar/", "character_"];            // knights, in tests without a window

    /// <param name="planned">How many knights have a plan for automatic battle.</param>
    [Theory]
    [InlineData(true, 4, "替每人排招")]
    [InlineData(true, 5, "自己選技能和對手")]
    [InlineData(false, 5, "鐵匠鋪")]
    [InlineData(false, 5, "參謀席還空著", false)]
    public void Whoever_has_lost_hears_what_would_help(bool isAuto, int planned, string advice, bool hasAdviser = true)
    {
        Expect(Unseen);
        var screen = Fight(Stage);
        // Set after the battle has been played, since the advice goes by this flag and not by how
        // the turns were really taken.
        screen.battleMainRef.Turns.IsAutoBattle = isAuto;
        // Four friends and the player make five knights. With planned at 4 the last one gets [0,
        // 0], and the advice is to plan for everybody; with 5 nobody is left out, and the advice
        // moves on to choosing by hand.
        foreach (var (place, knight) in screen.battleMainRef.Battle.Setup.Party.Index())
            knight.Strategy = [0, place < planned ? 2 : 0];
        // Adviser 101 is still owned, but without join_battle no seat is taken.
        if (!hasAdviser)
            PlayerData.instance.RecordData.HeroList = new() { [101] = new() { level = 1 } };

        screen.Appear(0, null, static () => { });

        Player.WaitToSee(advice);
    }

    [Fact]
    public void Taps_lead_through_every_page_and_lose_nothing()
    {
        Expect(Unseen);
        var left = 0;
        var screen = Fight(Stage);
        screen.Appear(1, Won(Found, Advisers), () => left++);

        Player.WaitToSee("這場收穫");
        Player.WaitFor(() => screen.FullScreenInput.ActiveSelf, "the deeds");
        // A smaller X is further left, so the second half of the motto has to stand to the left of
        // the first.
        Assert.True(PlaceOf("說到做到") < PlaceOf("回家吃飯"), "the motto is read from its end");
        Player.Tap(screen.SecondCut.TypeBtn_Cure);
        Assert.True(Player.Sees("治療量"));
        TapOn(screen.SecondCut.Object.GetBelow<BattleResultStatisticsObj>()!._bar);         // anywhere
        Player.WaitToSee("點一下打開寶箱");
        Player.WaitFor(() => screen.FullScreenSkip.ActiveSelf, "the cases");
        Player.Tap("Trigger_0");                                            // one by hand, the others by one tap, and in a hurry
        Player.Tap(screen.FullScreenSkip);
        Assert.False(Player.Sees("點一下打開寶箱"));
        Player.Tap(screen.FullScreenSkip);
        Player.WaitFor(() => screen.FullScreenInput.ActiveSelf, "all treasure");
        var rewards = screen.ThirdCut.TCRewardList.Object.AllBelow<TreasureCaseRewardItem>(includeInactive: false);
        // Five ids give six cards: one thing found twice gets a card for each piece, while another
        // shows its three as "x3" on a single card. Sorting keeps the order of the cards out of
        // the comparison.
        Assert.Equal(["切麵刀", "切麵刀", "掉過漆的頭盔", "武器圖紙六", "沒寄的請帖", "涼掉的馬蹄鐵"], rewards.Select(static reward => reward.ItemName.Text).Order(StringComparer.Ordinal));
        Assert.Contains(rewards, static reward => reward.ItemCountText?.Text == "x3");

        Player.Tap(screen.FullScreenInput);
        Player.WaitToSee("Lv.2");                                           // risen before the player's eyes
        Player.WaitFor(() => screen.FullScreenInput.ActiveSelf, "the advisers");
        Assert.Equal(0, left);
        TapOn(screen.Object.GetBelow<BattleResultHeroObj>()!._bar);
        // Only the tap on the last page leaves, and it does so once. A count of 2 would mean that
        // the way back was taken twice.
        Assert.Equal((1, true), (left, screen.AllDone));
    }

    [Fact]
    public void What_is_shown_adds_up_and_advisers_come_although_nothing_has_changed()
    {
        Expect(Unseen);
        // One friend makes a party of two, whose sums are overwritten below before Appear reads
        // them.
        var screen = Fight(Stage, friends: 1);
        (screen.Party[0].Dealt, screen.Party[1].Dealt, screen.Party[0].Healed) = (999.6f, 1.6f, 671_089);
        // A copy of the present list, so no adviser differs, and their page has to come all the
        // same. Nothing was found either, so it follows the deeds directly.
        screen.Appear(1, Won(advisers: new(PlayerData.instance.RecordData.HeroList)), static () => { });
        Player.WaitToSee("99%");
        Player.WaitFor(() => screen.FullScreenInput.ActiveSelf, "the deeds");
        // 999.6 of 1001.2 is 99.84%, cut down to 99%, while the amount itself is rounded to 1000.
        // The other share, 0.16%, is 0% and must not be filled up to 1%.
        Assert.True(Player.Sees("1000") && Player.Sees("0%") && !Player.Sees("1%"));
        Player.Tap(screen.SecondCut.TypeBtn_Cure);
        // A trap for floats: 671,089 times 100 is kept as 67,108,896, and dividing that by 671,089
        // again gives a little less than 100, which would be cut down to 99%.
        Player.WaitToSee("100%");                                   // all of it
        Player.Tap(screen.FullScreenInput);
        Player.WaitToSee("這次沒有變化");
    }

    [Fact]
    public void A_tap_on_the_word_leads_to_the_deeds()
    {
        Expect(Unseen);
        var screen = Fight(Stage);
        screen.Appear(2, Won(), static () => { });
        Player.Wait(.2f);
        Player.Tap(screen.FullScreenSkip);
        Player.Wait(.1f);
        // Step 2 is the page of deeds. The tap comes while the word is still moving, so its scale
        // has to jump to the final 1 rather than stay halfway.
        Assert.Equal((2, 1), (screen.CurStep, screen.word.UltraText.Object.LocalScale.X));
    }

    /// <summary>
    /// Taps the point where the bar stands, not the bar itself, so whatever takes touches there
    /// gets the tap.
    /// </summary>
    void TapOn(UIBar bar) => Player.TapAt(new(bar.Object.Position.X, bar.Object.Position.Y));

    static float PlaceOf(string text) => World.All<Label>().First(label => label.PlainText == text).Object.Position.X;

    [Fact]
    public void After_a_loss_one_tap_leads_back()
    {
        Expect(Unseen);
        var left = 0;
        var screen = Fight(Stage);
        // Even with this on, a loss must lead back and not into the next battle.
        VelmoraSettingsBase.AutoStartBattleOn = true;
        screen.Appear(0, null, () => left++);
        Player.WaitFor(() => screen.FullScreenInput.ActiveSelf, "the word");
        Player.Tap(screen.FullScreenInput);
        Assert.Equal((1, true), (left, screen.AllDone));
    }

    [Fact]
    public void Battles_follow_each_other_by_themselves_until_the_player_stops_them()
    {
        Expect(Unseen);
        var (left, again) = (0, 0);
        VelmoraSettingsBase.AutoStartBattleOn = true;
        PlayerData.instance.RecordData.QuestList = [Quest];
        var screen = Fight(Stage);
        ((SampleEnd)screen.battleMainRef.End).Kind = reply => new ResultOfQuest((DBattleResult)reply) { PlayAgain = () => again++ };
        screen.Appear(1, Won(Found), () => left++);
        Player.WaitToSee("下一場戰鬥準備中");
        // Switches the automatic start off during the countdown. Six seconds later no battle may
        // have begun, and the screen has to wait for a tap instead.
        Player.Tap(screen.Next.NormalAutoStartBtn);
        Player.Wait(6);
        Assert.True(Player.Sees("點擊任意處以繼續") && screen.FullScreenInput.ActiveSelf);

        Player.Tap(screen.Next.NormalAutoStartBtn);
        Player.WaitFor(() => screen.AllDone, "the next battle", atMost: 60);
        // The next battle begins through PlayAgain, so the way back must not be taken as well.
        Assert.Equal((0, 1), (left, again));
    }

    [Fact]
    public void A_new_vip_level_and_the_last_word_come_before_the_way_back()
    {
        Expect([.. Unseen, "910309", "RequestGetVip"]);                           // what the VIP level opens is asked of a server
        var left = 0;
        var quest = VelmoraTable.Quest.Get(Quest)!;
        // Gives the quest a last word, taken from the first dialogue that has any text.
        quest.reward_dialog_id = VelmoraTable.Dialog.param.First(static dialog => dialog.dialog_a.Length > 0).id;
        try
        {
            var screen = Fight(Stage, friends: 1);
            PlayerData.instance.GuideRecord = [];
            (PlayerData.instance.OldVipLevel, PlayerData.instance.VipLevel) = (1, 2);
            screen.Appear(2, Won(), () => left++);
            Player.WaitFor(() => screen.CurStep == 2 && screen.FullScreenInput.ActiveSelf, "the deeds");
            screen.NextStep();
            Player.WaitFor(() => UICanvasBase.LoadedUIs.Any(static popup => popup is { uiName: "UIVipUpgrade", IsActive: true }), "the new VIP level");
            screen.NextStep();                                              // as that one does at its end
            Player.WaitFor(() => UICanvasBase.GetUI<FullScreenInfoUI>() is { IsLocking: false }, "the last word");
            Assert.Equal(0, left);
            UICanvasBase.GetUI<FullScreenInfoUI>()!.GoBack();
            Player.WaitFor(() => left == 1, "the way back");
        }
        finally
        {
            // The row belongs to the static table, so it is put back even when an assertion fails.
            // Otherwise later wins of this quest could end with a dialogue too.
            quest.reward_dialog_id = 0;
        }
    }

    [Fact]
    public void A_teams_boss_that_still_stands_gets_no_last_word()
    {
        Expect(Unseen);
        var left = 0;
        var screen = Fight(Stage, quest: 8001, friends: 1);
        ((SampleEnd)screen.battleMainRef.End).Kind = static _ => Attempt(damage: 45_200);
        // Makes sure of the premise: the battle itself was lost, although Appear is given 1 below.
        Assert.Equal(BattleState.Lost, screen.battleMainRef.Battle.State);
        screen.Appear(1, SampleReply.Of<DTeamResult>(new { }), () => left++);
        Player.WaitFor(() => screen.FullScreenInput.ActiveSelf, "the deeds");
        Player.Tap(screen.FullScreenInput);
        Player.Wait(1);
        Assert.Equal((1, true), (left, UICanvasBase.GetUI<FullScreenInfoUI>() is null));
    }

    /// <summary>
    /// The index says how many quests of the chain are done, and fallen how many monsters of the
    /// next one are down. With 1 and 1 only the first quest counts as cleared; once all monsters of
    /// the second have fallen, it counts too, which makes 2.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 1, 1)]
    [InlineData(1, int.MaxValue, 2)]                                        // all that waited there fell
    [InlineData(6, int.MaxValue, 7)]                                        // with a boss among them
    [InlineData(7, 0, 7)]
    public void A_challenge_counts_each_quest_and_monster_once(int index, int fallen, int cleared)
    {
        static int Monsters(Entity_Quest.Param quest) => new Fighters(new(VelmoraTable), Log.Error).Stages(quest).Sum(static stage => stage.Enemies.Count);
        var chain = Chain.ToList();
        // Turns int.MaxValue into the number of monsters the quest really has. An index at the end
        // of the chain has no quest left, so nothing can have fallen there.
        fallen = Math.Min(fallen, index < chain.Count ? Monsters(chain[index]) : 0);
        var result = new ResultOfChallenge(Tower(), chain, index, fallen);
        // Kills are all monsters of the quests before the index plus those fallen in the present
        // one. A quest whose monsters have all fallen must not be added a second time.
        Assert.Equal((cleared, chain.Take(index).Sum(Monsters) + fallen, 240, 1250), (result.Cleared, result.Kills, result.Coins, result.Exp));
    }
}
