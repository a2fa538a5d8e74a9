using Raylib_cs;

namespace Velmora.Engine;

/// <summary>Runs the same frames without window, sound or waiting; for tests. Needs no display.</summary>
public sealed class HeadlessHost : IDisposable
{
    public const float FrameTime = 1f / 60;

    public HeadlessHost(RuntimeOptions options)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Screen.FitInto(1920, 1080);
        Runtime.Start(options);
    }

    public void Frame()
    {
        MainThread.KeepPace(FrameTime);
        Runtime.Frame(FrameTime);
    }

    /// <summary>Frames worth this much game time.</summary>
    public void Run(float seconds)
    {
        for (var left = (int)MathF.Ceiling(seconds / FrameTime - 0.001f); left > 0; left--)
            Frame();
    }

    /// <summary>Frames until something holds; false when it does not within this much game time.</summary>
    public bool RunUntil(Func<bool> holds, float atMost = 60)
    {
        for (var left = atMost; left > 0; left -= FrameTime)
        {
            if (holds())
                return true;
            Frame();
        }
        return holds();
    }

    public void Dispose() => Runtime.Reset();
}
