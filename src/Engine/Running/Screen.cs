using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// The game's picture in pixels. It takes the window's shape, as long as that is neither upright nor a strip; beyond, bars lie beside or above it.
/// </summary>
public static class Screen
{
    /// <summary>The shape for which screens and places are composed: width divided by height.</summary>
    public const float UsualShape = 16f / 9;

    /// <summary>From old monitors to the widest of those that are sold as 21:9.</summary>
    public const float NarrowestShape = 4f / 3, WidestShape = 12f / 5;

    public static int Width { get; private set; } = 1920;
    public static int Height { get; private set; } = 1080;

    /// <summary>Its lower left corner in the window.</summary>
    public static int Left { get; private set; }
    public static int Bottom { get; private set; }

    public static Vector2 Size => new(Width, Height);
    public static float Shape => (float)Width / Height;

    /// <summary>By how much lenses see more above and below, so that nothing is missing at the sides of a narrow picture; 1 on all others.</summary>
    public static float Tallness => MathF.Max(1, UsualShape / Shape);

    /// <summary>The picture takes the largest part of a window of this many pixels that it can fill.</summary>
    public static void FitInto(int windowWidth, int windowHeight)
    {
        Width = Math.Max(16, Math.Min(windowWidth, (int)MathF.Round(windowHeight * WidestShape)));
        Height = Math.Max(9, Math.Min(windowHeight, (int)MathF.Round(windowWidth / NarrowestShape)));
        Left = (windowWidth - Width) / 2;
        Bottom = (windowHeight - Height) / 2;
        Canvas.Fit();
    }
}
