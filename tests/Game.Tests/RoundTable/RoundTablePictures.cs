using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;

namespace Velmora.Game.Tests;

/// <summary>The king's table, from the first guest to the last but one.</summary>
static class RoundTablePictures
{
    [Picture(NeedsWholeGame = true)] static void RoundTable(Stage stage) => Enter(stage, 101, 102, 103, 104, 105, 106, 107, 108, 109, 110);
    [Picture(NeedsWholeGame = true)] static void RoundTable_firstGuest(Stage stage) => Enter(stage, 101);

    [Picture(NeedsWholeGame = true)]
    static void RoundTable_hero(Stage stage)
    {
        RoundTable(stage);
        stage.Player.Tap("Card107");
        stage.Player.Wait(2);
    }

    [Picture(NeedsWholeGame = true)]
    static void RoundTable_talk(Stage stage)
    {
        RoundTable(stage);
        stage.Player.Tap("Hero108");
        stage.Player.WaitFor(static () => UICanvasBase.GetUI<DialogUI>() is { uiCanvasGroup.Alpha: 1 }, "a story");
    }

    [Picture(NeedsWholeGame = true)]
    static void RoundTable_rise(Stage stage)
    {
        RoundTable(stage);
        stage.Player.Tap("Hero102");
        stage.Player.WaitToSee("和安靜更熟了");
        stage.Player.Wait(1.5f);
    }

    /// <summary>A player who has eaten with them for a while; one of them is ready to become a closer friend.</summary>
    internal static void Enter(Stage stage, params int[] heroes)
    {
        stage.SignIn();
        KeptByServer.Change<Progress>(Runtime.Options.PlayerFolder, progress => progress.Heroes = heroes.ToDictionary(static hero => hero, Befriend));
        stage.Ask(VelmoraLoginManager.instance.GetAllKnightData);
        Preferences.Set(VelmoraPPKey.ROUNDTABLE_DIALOG_UPDATE_TIME, VelmoraFormula.UnixTimeNow() + 3600);
        S005.SaveDialogHero([101, 106, 108]);
        stage.Enter(SceneName.s005, static () => UICanvasBase.GetUI<UIRoundTable>() is { IsActive: true });
    }

    static HeroData Befriend(int group) => new()
    {
        level = group % 3 + 1, exp = group == 102 ? 100 : (group * 37 % 90 + 5) + (group % 3) switch { 0 => 0, 1 => 100, _ => 300 },
        join_battle = group == 105 ? 1 : 0,
    };
}
