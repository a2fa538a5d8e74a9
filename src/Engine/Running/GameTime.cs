namespace Velmora.Engine;

/// <summary>The game's own time, which stands still while a frame runs.</summary>
public static class GameTime
{
    /// <summary>Counts frames from 1.</summary>
    public static int Frame { get; private set; } = 1;

    const float LongestFrame = 0.1f;        // seconds; after a hitch the game goes on, it does not jump

    /// <summary>Seconds of the last frame, stretched by <see cref="Scale"/>; at most a tenth after a hitch.</summary>
    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }

    public static double SinceStart { get; private set; }
    public static double RealSinceStart { get; private set; }

    /// <summary>1 is normal, 0 stops routines' game seconds, tweens and animations.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Seconds between fixed steps, for those who keep them in proportion to <see cref="Scale"/>.</summary>
    public static float FixedStep { get; set; } = 0.02f;

    /// <summary>Real seconds of the last frame for what moves; at most a tenth after a hitch.</summary>
    internal static float SmoothDelta => Math.Min(RealDelta, LongestFrame);

    internal static void Advance(float seconds)
    {
        Frame++;
        RealDelta = seconds;
        Delta = SmoothDelta * Scale;
        RealSinceStart += RealDelta;
        SinceStart += Delta;
    }

    internal static void Reset() => (Frame, Delta, RealDelta, SinceStart, RealSinceStart, Scale, FixedStep) = (1, 0, 0, 0, 0, 1, 0.02f);
}
