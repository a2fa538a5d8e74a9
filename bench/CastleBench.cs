using System.Diagnostics;
using Velmora.Engine;
using Velmora.Game;

namespace Velmora.Bench;

/// <summary>The way from a town to the castle, and how long the knight's page and the slowest of its tabs keep a frame waiting. Steps are frames.</summary>
static class CastleBench
{
    static bool TakesTouch => VelmoraSceneManager.instance is { IsLoading: false, CurScene: S003 { Player.IsActive: true } } && PointerEvents.IsEnabled
        && VelmoraUIRoot.instance.uiLoading.Get<CanvasGroup>() is not { BlocksTouches: true };

    public static IEnumerable<bool> Measure()
    {
        var clock = Stopwatch.StartNew();
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.s003, playTransition: true);
        while (!TakesTouch)
            yield return true;
        Console.WriteLine($"start.castle_s: {clock.Elapsed.TotalSeconds:0.00}");

        clock.Restart();
        EventManager.Send(EventID.SetSceneUI, SceneUI.Character);
        yield return true;
        Console.WriteLine($"castle.character_ms: {clock.Elapsed.TotalMilliseconds:0.0}");
        var screen = UICanvasBase.GetUI<UICharacter>()!;
        var slowest = 0d;
        foreach (var tab in screen.velmoraToggleGroup.Toggles.Skip(1))
        {
            clock.Restart();
            screen.velmoraToggleGroup.NotifyToggleOn(tab);
            yield return true;
            slowest = Math.Max(slowest, clock.Elapsed.TotalMilliseconds);
        }
        Console.WriteLine($"castle.tab_ms: {slowest:0.0}");
        screen.OnClickReturn();
    }
}
