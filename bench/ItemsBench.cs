/*
 * Opens the filled bag repeatedly for the opening time, then leaves it open and turns the wheel
 * step by step. All times are those of the calling thread, and the printed figures are middle
 * values, so single outliers hardly count.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Game.Tests;

namespace Velmora.Bench;

/// <summary>The bag with 200 things in it: how long it takes to open, and what a step of scrolling costs.</summary>
static class ItemsBench
{
    const int Things = 200, Openings = 9, Steps = 200;

    public static int Run() => WholeGame.Play(frame =>
    {
        var stage = new Stage(frame);
        SampleBag.Fill(Things);
        // Twelve openings, of which the last nine count.
        var openings = Enumerable.Range(0, Openings + 3).Select(_ => Open(stage, frame)).Skip(3).ToList();      // until the code runs at full speed
        Console.WriteLine($"items.open_ms: {Middle(openings):0.0}");

        SampleBag.Open(stage);
        for (var i = 0; i < Steps; i++)
            frame();
        Input.Move(PointerEvents.ToPixel(new Vector2(-400, 0)));
        var (times, bytes) = (new List<double>(), new List<double>());
        for (var i = 0; i < Steps * 2; i++)
        {
            // Changes direction every 20 steps: -1 for steps 0 to 19, 1 for 20 to 39, and so on,
            // so the list goes back and forth.
            Input.Turn(i / 20 % 2 == 0 ? -1 : 1);
            var (start, allocated) = (ThreadClock.Milliseconds, GC.GetAllocatedBytesForCurrentThread());
            // Only this call is timed, while the bytes also include the frame after it.
            Runtime.Frame(HeadlessHost.FrameTime);
            times.Add(ThreadClock.Milliseconds - start);
            frame();
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
        }
        // The first 200 of the 400 steps are left out.
        Console.WriteLine($"items.scroll_ms: {Middle(times[Steps..]):0.00}");
        Console.WriteLine($"items.scroll_bytes: {Middle(bytes[Steps..]):0}");
    });

    /// <summary>Until all of it is there and has been drawn.</summary>
    static double Open(Stage stage, Action frame)
    {
        var start = ThreadClock.Milliseconds;
        var screen = SampleBag.Open(stage);
        frame();
        var time = ThreadClock.Milliseconds - start;
        // Fewer children than things would make the time too good, so the run stops instead.
        if (screen.transContent.Object.Children.Count < Things)
            throw new InvalidOperationException("Not everything is there.");
        screen.Unload();
        frame();
        return time;
    }

    /// <summary>
    /// With an even count this is the upper of the two middle values: index 100 of 200.
    /// </summary>
    static double Middle(List<double> values) => values.Order().ElementAt(values.Count / 2);
}
