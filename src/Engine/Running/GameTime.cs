namespace Velmora.Engine;

/// <summary>The game's own time, which stands still while a frame runs.</summary>
public static class GameTime
{
    /// <summary>Counts frames from 1.</summary>
    public static int Frame { get; private set; } = 1;

    /// <summary>Seconds of the last frame, stretched by <see cref="Scale"/>.</summary>
    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }

    public static double SinceStart { get; private set; }
    public static double RealSinceStart { get; private set; }

    /// <summary>1 is normal, 0 stops routines' game seconds, tweens and animations.</summary>
    public static float Scale { get; set; } = 1;

    internal static void Advance(float seconds)
    {
        Frame++;
        RealDelta = seconds;
        Delta = seconds * Scale;
        RealSinceStart += RealDelta;
        SinceStart += Delta;
    }

    internal static void Reset() => (Frame, Delta, RealDelta, SinceStart, RealSinceStart, Scale) = (1, 0, 0, 0, 0, 1);
}
