/*
 * Brings a whole game into a bar for the tests that derive from it. Begin changes progress and
 * knights first, asks for the knights' data next and loads the scene last.
 */
using Velmora.Engine;
using Velmora.Server;

namespace Velmora.Game.Tests;

/// <summary>Goes to the bars, with everything that is there.</summary>
public abstract class BarTest : WholeGameTest
{
    /// <summary>Somebody strong enough for the board, who has won these quests.</summary>
    protected void Begin(SceneName scene, params int[] cleared)
    {
        var stage = StartOnStage();
        stage.SignIn();
        Change<Progress>(progress => progress.Quests.AddRange(cleared));
        Change<Knight>(static knight => knight.Exp = 30_000);
        stage.Ask(VelmoraLoginManager.instance.GetAllKnightData);
        VelmoraLoginManager.instance.SetupAutoUpdateUserData();
        VelmoraSceneManager.instance.LoadScene(scene);
        WaitForScene($"{scene}");
    }

    /// <summary>
    /// Gives null when nobody has this place, in spite of the return type.
    /// </summary>
    protected static SceneNpc Keeper(int place) => Array.Find(World.First<LoungeBarScene>()!.listSceneNpc, npc => npc.npcPos == place)!;

    /// <summary>
    /// A camera without a tween counts as being at rest, just like one whose tween is done.
    /// </summary>
    protected void WaitForHub() =>
        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true, uiCanvasGroup.Alpha: 1 }
            && VelmoraCamera.instance!.MoveTween is not { IsDone: false }, "the bar");
}
