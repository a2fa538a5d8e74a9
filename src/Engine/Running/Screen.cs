using System.Numerics;

namespace Velmora.Engine;

/// <summary>The game's picture in pixels: always 16:9, with bars beside or above it where the window is not.</summary>
public static class Screen
{
    public const float Shape = 16f / 9;

    public static int Width { get; private set; } = 1920;
    public static int Height { get; private set; } = 1080;

    /// <summary>Its lower left corner in the window.</summary>
    public static int Left { get; private set; }
    public static int Bottom { get; private set; }

    public static Vector2 Size => new(Width, Height);

    /// <summary>The picture takes the largest 16:9 part of a window of this many pixels.</summary>
    public static void FitInto(int windowWidth, int windowHeight)
    {
        Width = Math.Max(16, Math.Min(windowWidth, (int)MathF.Round(windowHeight * Shape)));
        Height = Math.Max(9, Math.Min(windowHeight, (int)MathF.Round(windowWidth / Shape)));
        Left = (windowWidth - Width) / 2;
        Bottom = (windowHeight - Height) / 2;
    }
}
