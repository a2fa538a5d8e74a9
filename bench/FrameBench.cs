using System.Diagnostics;
using Velmora.Engine;
using Velmora.Game.Tests;

namespace Velmora.Bench;

/// <summary>The town with its people, 20 dressed knights and the whole interface: what a quiet frame costs, and how much of it is more than drawing.</summary>
static class FrameBench
{
    const int Frames = 40;

    public static int Run() => WholeGame.Play(Measure);

    static void Measure(Action frame)
    {
        var stage = new Stage(WholeGame.FrameUnseen);
        stage.EnterTown("s012");
        Knights.Add(stage);
        stage.Player.Wait(3);                       // the hub's buttons have come in
        for (var i = 0; i < Frames; i++)            // until the code runs at full speed
            frame();
        Memory.Free();
        frame();

        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
            frame();
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        var update = Median(Update);
        var memory = Environment.WorkingSet / 1e6;

        GlTape.Record(frame);
        var (whole, direct) = Compare(frame, GlTape.Play);
        Console.WriteLine($"frame.bytes: {bytes / Frames}");
        Console.WriteLine($"frame.update_ms: {update:0.00}");
        Console.WriteLine($"frame.ms: {whole:0.0}");
        Console.WriteLine($"frame.ratio: {whole / direct:0.00}");
        Console.WriteLine($"frame.memory_mb: {memory:0}");
    }

    /// <summary>Everything but the drawing, with the poses that drawing asks for.</summary>
    static void Update()
    {
        Runtime.Frame(HeadlessHost.FrameTime);
        foreach (var figure in ModelRenderer.Active)
            _ = figure.Places;
    }

    /// <summary>Turn by turn, so that other programs disturb both alike.</summary>
    static (double Whole, double Direct) Compare(Action frame, Action direct)
    {
        var (whole, alone) = (new double[Frames], new double[Frames]);
        for (var i = 0; i < Frames; i++)
        {
            whole[i] = Time(() => { frame(); Gpu.Finish(); });
            alone[i] = Time(() => { direct(); Gpu.Finish(); });
        }
        return (whole.Order().ElementAt(Frames / 4), alone.Order().ElementAt(Frames / 4));
    }

    static double Median(Action action) => Enumerable.Range(0, Frames).Select(_ => Time(action)).Order().ElementAt(Frames / 2);

    static double Time(Action action)
    {
        var clock = Stopwatch.StartNew();
        action();
        return clock.Elapsed.TotalMilliseconds;
    }
}
