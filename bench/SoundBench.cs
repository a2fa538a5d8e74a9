/*
 * Plays through six places by itself and records the mixer's output in Heard. The stage's step
 * draws one frame of the host and then writes one frame of sound, so whatever waits on the stage
 * also moves the recording on. Play brings the player to a place, starts a new recording and
 * repeats an action until it is full. All places share one server, one player and one run of the
 * dice, so their order matters.
 */
using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Game;
using Velmora.Game.Tests;
using Velmora.Protocol;
using Stage = Velmora.Game.Tests.Stage;

namespace Velmora.Bench;

/// <summary>
/// What half an hour of play sounds like. A machine plays in six places while the mixer writes, without a loudspeaker and faster than the clock.
/// Prints for each place how loud it is, its loudest moment (both in LUFS), its highest peak, how many sounds a minute begin and which most often,
/// then the longest silence, the ten loudest sounds and the loudest voice.
/// </summary>
static class SoundBench
{
    const int Minutes = 5, Quest = 2291, NextQuest = 2026;
    const float Look = 3;                                       // seconds until the next touch

    static readonly string[] Voices = ["say", "hurt_", "death_", "gou", "sound018", "bubble"];

    static readonly Recording Heard = new();
    /// <summary>
    /// The fixed seed gives the same row of choices in each run, as long as the same things can be
    /// touched.
    /// </summary>
    static readonly Random Dice = new(1);

    public static int Run()
    {
        ContentCommand.Prepare();
        using var folder = new TemporaryFolder();
        using var server = WholeGame.StartServer(folder.Path);
        using var host = new HeadlessHost(WholeGame.Options(folder.Path));
        // Subscribed before signing in, so the loudest sounds of the whole run include those on
        // the way to the first place.
        Mixer.Began += Heard.Add;
        var stage = new Stage(() =>
        {
            host.Frame();
            Heard.Write();
        });
        stage.SignIn();
        Heard.LearnNames(stage);

        Play(stage, "town", () => stage.EnterTown("s012"), () => Visit(stage));
        Play(stage, "chart", () => OpenChart(stage), () => LookAtStage(stage));
        Play(stage, "castle", () => EnterHub(stage, SceneName.s003), () => Visit(stage));
        Play(stage, "bar", () => EnterHub(stage, SceneName.s022), () => Visit(stage));
        Play(stage, "fights", static () => { }, () => Fight(stage));
        // The match begins inside the action, so each round gets a new one. Fights and arena have
        // nothing to do on arrival, and their loading is part of the recording.
        Play(stage, "arena", static () => { }, () => Watch(stage, SampleMatch.Begin(stage)));

        Heard.PrintGap();
        Heard.PrintLoudest(Voices);
        return 0;
    }

    static void Play(Stage stage, string place, Action arrive, Action act)
    {
        arrive();
        // Comes after the arrival, which is thereby not recorded. The last action runs to its end
        // even when the recording fills up in the middle of it, and its surplus samples are
        // dropped.
        Heard.Begin(Minutes * 60);
        while (!Heard.IsFull)
            act();
        Heard.Print(place);
    }

    static void EnterHub(Stage stage, SceneName hub)
    {
        VelmoraSceneManager.instance.CurrentTownName = "s012";
        stage.Enter(hub, static () => VelmoraSceneManager.instance is { IsLoading: false });
    }

    static void OpenChart(Stage stage)
    {
        // Marks the quests before NextQuest as done, without that one itself, and does so before
        // the chart opens and reads them.
        foreach (var quest in VelmoraTable.MainStory.param.SelectMany(VelmoraTableUtility.GetQuestIds).TakeWhile(static quest => quest != NextQuest))
        {
            PlayerData.instance.RecordData.QuestList.Add(quest);
            PlayerData.instance.RecordData.MainStory.score[quest] = PlayerData.instance.RecordData.MainStory.complete[quest] = 1;
        }
        stage.Open<UIStory>(UIStory.ASSET_NAME);
    }

    static void LookAtStage(Stage stage)
    {
        // The button must lie below a stage's button, which leaves out the other buttons on the
        // screen.
        Touch<VelmoraButton>(stage, static button => button.CanBeUsed && button.Object.GetAbove<UIStoryStageButton>() is not null);
        if (World.First<UIStoryQuestInfoPanel>() is not null)
            stage.Player.Back();
        stage.Player.Wait(Look);
    }

    /// <summary>Touches somebody or something that doesn't lead away, turns a page of what opens, and goes back.</summary>
    static void Visit(Stage stage)
    {
        Touch<ModelButton>(stage, static thing => thing is not (ChangeSceneNpc or ChangeSceneUINpc) && thing.Name is not ("Exit" or "RoundTable" or "Bar"));
        Touch<VelmoraToggle>(stage, static toggle => toggle is { isOn: false, CanBeUsed: true });
        // The last loaded screen goes back first. The list is a copy, because going back can
        // change LoadedUIs, and the second check skips a screen that has gone or begun to close
        // along with an earlier one. With three waits of three seconds, a visit takes at least
        // nine.
        foreach (var screen in UICanvasBase.LoadedUIs.Reverse()
            .Where(static screen => screen is { IsActive: true, IsPartOfScene: false, IsHub: false, IsClosing: false }).ToList())
            if (!screen.IsGone() && !screen.IsClosing)
                screen.GoBack();
        EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);
        stage.Player.Wait(Look);
    }

    static void Touch<T>(Stage stage, Predicate<T>? suits = null) where T : Component
    {
        // When nothing suits, there is no click, but the wait below still passes time, so a place
        // with nothing to touch fills its recording too.
        if (World.All<T>().FindAll(thing => suits?.Invoke(thing) ?? true) is { Count: > 0 } things)
            PointerEvents.Click(things[Dice.Next(things.Count)].Object);
        stage.Player.Wait(Look);
    }

    static void Fight(Stage stage)
    {
        var battle = FightOnStage.Enter(stage, Quest);
        FitParty.Train(battle.Quest.lv);
        battle.StartMainBattle();
        // The plan needs a battle that is asking for a choice; from then on it plays itself and
        // Watch sees it through.
        stage.Player.WaitFor(() => battle.Turns.IsChoosing, "a choice", 120);
        FitParty.Plan(battle);
        battle.Turns.IsAutoBattle = true;
        Watch(stage, battle);
    }

    static void Watch(Stage stage, QuestBattle battle)
    {
        stage.Player.WaitFor(() => battle is { Battle.IsBattleEnd: true, Shown.IsShown: true }, "the end", 900);
        // Set before leaving, so that the battle leads back to the town that the last wait expects
        // and the next round can start there.
        battle.args.previousSceneName = "s012";
        battle.End.LeaveBattle();
        stage.Player.WaitFor(static () => VelmoraSceneManager.instance is { IsLoading: false, CurrentSceneName: "s012" }, "the town", 120);
    }
}
