/*
 * Times the opening of a generated screen and then counts the work of frames in which nothing
 * changes. Pack writes the screen as XML into a bundle in memory, Open loads, copies and draws it,
 * and Run repeats that: three times unmeasured, five times for the middle value, and once more for
 * a screen that stays open through the quiet frames.
 */
using System.Diagnostics;
using System.Text;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Game;

namespace Velmora.Bench;

/// <summary>A screen like an inventory: how long it takes to open, and what it costs while nobody touches it.</summary>
static class ScreenBench
{
    const int Cells = 74;                               // with frame, stars, number and mark: 300 elements with the panel
    const int QuietFrames = 60;

    public static int Run() => HiddenWindow.Play(frame =>
    {
        UICanvasBase.SetupSafeArea();                   // brings the game's controls
        var canvas = Canvas.Create("UIRoot").Object;
        for (var i = 0; i < 3; i++)                     // until the code runs at full speed
            Open(canvas, frame).Screen.Destroy();

        var times = new double[5];
        for (var i = 0; i < times.Length; i++)
        {
            (var screen, times[i]) = Open(canvas, frame);
            // The screen goes away in a frame of its own, outside the watch, so the next opening
            // doesn't pay for it.
            screen.Destroy();
            frame();
        }
        Console.WriteLine($"screen.open_ms: {times.Order().ElementAt(times.Length / 2):F1}");

        Open(canvas, frame);
        // Lets the work that follows the opening die down before the counters are read.
        for (var i = 0; i < QuietFrames; i++)
            frame();
        var (layouts, bytes) = (InterfaceWork.Layouts, GC.GetAllocatedBytesForCurrentThread());
        for (var i = 0; i < QuietFrames; i++)
            frame();
        (layouts, bytes) = (InterfaceWork.Layouts - layouts, GC.GetAllocatedBytesForCurrentThread() - bytes);
        Console.WriteLine($"screen.layouts: {layouts}");
        // An average for one frame, rounded down, whereas the layouts above are the sum of all 60.
        Console.WriteLine($"screen.bytes: {bytes / QuietFrames}");
    });

    static (SceneObject Screen, double Milliseconds) Open(SceneObject canvas, Action frame)
    {
        // The bundle is built before the watch starts, so the time covers loading, copying and the
        // first frame.
        using var bundle = Bundle.Open("ui/bench", Pack())!;
        var watch = Stopwatch.StartNew();
        var screen = bundle.Load<SceneObject>("Bench")!.Copy(canvas, active: true);
        frame();
        return (screen, watch.Elapsed.TotalMilliseconds);
    }

    static byte[] Pack()
    {
        var xml =
            new StringBuilder(
                "<Image style='panel' anchor='fill' margin='40'><Label style='title' anchor='top' size='600 80'>背包</Label><Grid name='Cells' cellSize='120 "
                + "100' spacing='8' margin='40 100 40 40'>");
        // The remainders vary the cells without chance: cell 13 has style "cell1", four stars and
        // the number +3.
        for (var i = 0; i < Cells; i++)
            xml.Append(
                $"<VelmoraButton style='cell{i % 6}'><StarIconUI count='{i % 5 + 1}' anchor='bottom' pos='0 7' size='110 20'/>"
                    + $"<Label anchor='top right' size='80 30'>+{i % 10}</Label><Image style='mark' anchor='top left' size='26 26'/></VelmoraButton>");
        xml.Append("</Grid></Image>");
        return BundleBytes.Of(("Bench.xml", Encoding.UTF8.GetBytes(xml.ToString())));
    }
}
