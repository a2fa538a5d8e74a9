/*
 * Times two waits one after the other and prints the results as named lines. Measure is an
 * iterator, so scenes and screens advance only while the caller steps between its yields. The way
 * to the castle is taken in wall time and in processor time of the whole process; the page and its
 * tabs in time of the calling thread only.
 */
using System.Diagnostics;
using Velmora.Engine;
using Velmora.Game;

namespace Velmora.Bench;

/// <summary>
/// The way from a town to the castle, and how long the knight's page and the slowest of its tabs take to open, without the drawing. Steps are frames.
/// </summary>
static class CastleBench
{
    /// <summary>
    /// A loading screen without a CanvasGroup counts as not blocking, since the pattern also
    /// accepts null.
    /// </summary>
    static bool TakesTouch => VelmoraSceneManager.instance is { IsLoading: false, CurScene: S003 { Player.IsActive: true } } && PointerEvents.IsEnabled
        && VelmoraUIRoot.instance.uiLoading.Get<CanvasGroup>() is not { BlocksTouches: true };

    public static IEnumerable<bool> Measure()
    {
        var process = Process.GetCurrentProcess();
        var (clock, work) = (Stopwatch.StartNew(), process.TotalProcessorTime);
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.s003, playTransition: true);
        while (!TakesTouch)
            yield return true;
        // Drops what the Process object has cached, so that the second processor time is a new
        // reading.
        process.Refresh();
        Console.WriteLine($"start.castle_s: {clock.Elapsed.TotalSeconds:0.00}");
        Console.WriteLine($"start.castle_cpu_s: {(process.TotalProcessorTime - work).TotalSeconds:0.00}");

        var before = ThreadClock.Milliseconds;
        EventManager.Send(EventID.SetSceneUI, new(UICharacter.ASSET_NAME));
        Console.WriteLine($"castle.character_ms: {ThreadClock.Milliseconds - before:0.0}");
        yield return true;
        var screen = UICanvasBase.GetUI<UICharacter>()!;
        var slowest = 0d;
        // The first tab is passed over and has no part in the slowest time.
        foreach (var tab in screen.velmoraToggleGroup.Toggles.Skip(1))
        {
            before = ThreadClock.Milliseconds;
            screen.velmoraToggleGroup.NotifyToggleOn(tab);
            slowest = Math.Max(slowest, ThreadClock.Milliseconds - before);
            Console.Error.WriteLine($"{tab.Name} {ThreadClock.Milliseconds - before:0}");
            yield return true;
        }
        Console.WriteLine($"castle.tab_ms: {slowest:0.0}");
        screen.OnClickReturn();
    }
}
