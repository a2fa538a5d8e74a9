/*
 * Leads the dialogue screen through its lines by taps, by automatic play and by skipping, and
 * checks which words can be seen at each point. Open takes the first line, for some talks also a
 * quest, and an action for the end, which the tests count to see that it runs once. Push is the
 * way of the tests: it taps and insists on the next words. Hear is the way of the pictures: it
 * calls OnPush a number of times and only waits.
 */
using Xunit;

namespace Velmora.Game.Tests;

public sealed class ScenarioTests : StageTest
{
    [Fact]
    public void A_dialogue_goes_line_by_line_waits_for_an_answer_and_ends_once()
    {
        Expect("dialogbg", "icon_character");
        var ends = 0;
        var scenario = Stage.Load<UIScenario>(UIScenario.ASSET_NAME);
        scenario.Open(9900, () => ends++);
        Player.WaitToSee("三百年沒有涼過");
        Push(scenario, "急件，開門");
        Assert.True(Player.Sees("馬尚到"));                         // whoever speaks is named
        Push(scenario, "他會晚一點到");
        Push(scenario, "晚多少？");
        Push(scenario, "湯還熱。");                                  // it waits
        Assert.False(Player.Sees("晚三百年"));

        Player.Tap("湯還熱。");
        Player.Wait(1);
        Assert.False(Player.Sees("晚三百年"));                     // the player's own words are read first
        Push(scenario, "晚三百年");
        // Skipping asks first, so the dialogue ends only after the confirmation has been tapped.
        scenario.OnSkip();
        Player.Tap("確認");
        Player.WaitFor(() => scenario.IsDestroyed, "the end");
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_dialogue_plays_by_itself_and_only_waits_for_answers()
    {
        Expect("dialogbg", "icon_character");
        var scenario = Stage.Load<UIScenario>(UIScenario.ASSET_NAME);
        scenario.Open(9900);
        Player.WaitToSee("自動");
        Player.Tap("自動");
        // Each pair is an answer and the line behind it. Ten seconds without a tap must not bring
        // that line, though automatic play is on; after the answer it has to come by itself.
        foreach (var (answer, next) in (ReadOnlySpan<(string, string)>)[("湯還熱。", "晚三百年"), ("請排隊。", "沒有人排隊")])
        {
            Player.WaitToSee(answer);
            Player.Wait(10);
            Assert.False(Player.Sees(next));
            Player.Tap(answer);
            Player.WaitToSee(next);
        }
        Player.WaitFor(() => scenario.IsDestroyed, "the end");
    }

    /// <summary>Neither touches nor playing by itself go on through what nobody can read.</summary>
    [Fact]
    public void A_dialogue_waits_while_only_its_picture_is_seen()
    {
        Expect("dialogbg", "icon_character");
        var scenario = Stage.Load<UIScenario>(UIScenario.ASSET_NAME);
        scenario.Open(9900);
        Player.WaitToSee("三百年沒有涼過");
        Player.Tap("自動");
        Player.Tap("showPicture");
        // Taps the same point as Push, once a second, while automatic play is on as well, so both
        // ways of moving on are tried against the hidden words.
        for (var second = 0; second < 10; second++)
        {
            Player.TapAt(new(-400, 0));
            Player.Wait(1);
        }
        Assert.False(Player.Sees("三百年沒有涼過"));
        // Switched off before the words come back; otherwise the dialogue could move on by itself
        // before the checks below.
        Player.Tap("自動");
        Player.Tap("showPicture");
        Player.Wait(1);
        Assert.True(Player.Sees("三百年沒有涼過"));
        Assert.False(Player.Sees("急件，開門"));
    }

    [Fact]
    public void A_dialogue_that_would_never_end_is_closed_before_its_first_line()
    {
        Expect("dialog loop error : 3");
        // The lines form a ring: 1 leads to 2, 2 to 3, and 3 % 3 + 1 leads back to 1.
        for (var id = 1; id <= 3; id++)
            VelmoraTable.Dialog.dicParam![id] = new() { id = id, type = 3, dialog_a = "……", next_a_id = id % 3 + 1 };
        var ends = 0;
        var scenario = Stage.Load<UIScenario>(UIScenario.ASSET_NAME);
        scenario.Open(1, () => ends++);
        Player.WaitFor(() => scenario.IsDestroyed, "the end");
        // The action for the end has to run even though the dialogue was refused, or whoever
        // opened it would wait forever.
        Assert.Equal(1, ends);
    }

    /// <summary>Nobody is asked, and nothing is paid: there is no server here.</summary>
    [Fact]
    public void A_talk_that_has_been_won_ends_well_again()
    {
        Expect("dialogbg", "img_scenario", "icon_character");
        // A score on record marks the talk as won before it is opened.
        PlayerData.instance.RecordData.MainStory.score[2017] = 1;
        var ends = 0;
        var scenario = Stage.Load<UIScenario>(UIScenario.ASSET_NAME);
        scenario.Open(201700, 2017, () => ends++);
        Player.WaitToSee("客人躲在草堆後面");
        Player.Tap("跳過");
        Player.Tap("確認");
        Player.WaitToSee("點擊任意處以繼續");
        // Gives a reward time to turn up, so that its absence below means something.
        Player.Wait(2);
        Assert.False(Player.Sees("一根蠟燭"));
        Player.Back();
        Player.WaitFor(() => scenario.IsDestroyed, "the end");
        Assert.Equal(1, ends);
    }

    /// <summary>
    /// Taps once, so a line that needs a second tap fails in WaitToSee. The second before it leaves
    /// the present line some time on the screen.
    /// </summary>
    void Push(UIScenario scenario, string next)
    {
        Player.Wait(1);
        Player.TapAt(new(-400, 0));                                 // on the words, where most people tap
        Player.WaitToSee(next);
    }

    [Picture(NeedsWholeGame = true)] static void Scenario(Stage stage) => Hear(stage, 9900);
    [Picture(NeedsWholeGame = true)] static void Scenario_moods(Stage stage) => Hear(stage, 9906);
    [Picture(NeedsWholeGame = true)] static void Scenario_home(Stage stage) => Hear(stage, 260801);

    /// <summary>A card unfolds in the second line.</summary>
    [Picture(NeedsWholeGame = true)] static void Scenario_card(Stage stage) => Hear(stage, 202703, lines: 2);

    /// <summary>
    /// The number of lines is the number of pushes. OnPush is called directly, so nothing lying
    /// over the words can catch a tap, and no text is checked.
    /// </summary>
    static void Hear(Stage stage, int line, int lines = 3)
    {
        var scenario = stage.Load<UIScenario>(UIScenario.ASSET_NAME);
        scenario.Open(line);
        stage.Player.Wait(3);
        for (var i = 0; i < lines; i++)
        {
            scenario.OnPush();
            stage.Player.Wait(2);
        }
    }

    [Picture(NeedsWholeGame = true)]
    static void Scenario_result(Stage stage)
    {
        stage.Settle();
        PlayerData.instance.Level = 4;
        var scenario = stage.Load<UIScenario>(UIScenario.ASSET_NAME);
        scenario.Open(201700, 2017, null);
        stage.Player.Wait(3);
        // Hides the talk and calls up its result directly, so the picture needs neither the right
        // answers nor a skip.
        scenario.Object.Child("scenarioPanel")!.SetActive(false);
        scenario.Object.GetBelow<UIScenarioResult>()!.Appear(hasNews: true, static () => { });
        stage.Player.Wait(3.5f);
    }
}
