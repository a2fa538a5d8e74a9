using System.Numerics;
using Raylib_cs;

namespace Velmora.Engine;

/// <summary>Where the player has the window, and whether it fills the screen. The next game finds it again, if there still is such a screen.</summary>
static class WindowPlace
{
    const string Rect = "WindowRect", State = "WindowState";            // in the preferences
    const int Plain = 0, Maximized = 1, FillsScreen = 2;

    static int Now => Raylib.IsWindowMaximized() ? Maximized : Size == MonitorSize(Raylib.GetCurrentMonitor()) ? FillsScreen : Plain;

    static Vector2 Size => new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());

    static Vector2 MonitorSize(int monitor) => new(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));

    public static void Keep()
    {
        if (Raylib.IsWindowMinimized())
            return;
        Preferences.Set(State, Now);
        if (Now == Plain)
            Preferences.Set(Rect, string.Join(' ', Raylib.GetWindowPosition().X, Raylib.GetWindowPosition().Y, Size.X, Size.Y));
    }

    public static void Restore()
    {
        var rect = Array.ConvertAll(Preferences.GetText(Rect).Split(' '), static number => int.TryParse(number, out var whole) ? whole : 0);
        if (rect is [var x, var y, var width, var height] && IsOnScreen(new(x, y), new(width, height)))
        {
            Raylib.SetWindowSize(width, height);
            Raylib.SetWindowPosition(x, y);
        }
        var state = Preferences.GetInt(State);
        if (state == Maximized)
            Raylib.MaximizeWindow();
        else if (state == FillsScreen)
            SwitchFullScreen();
    }

    /// <summary>The window's title can be reached, and nothing of it is larger than the screen.</summary>
    static bool IsOnScreen(Vector2 place, Vector2 size)
    {
        for (var monitor = 0; monitor < Raylib.GetMonitorCount(); monitor++)
            if (new Area(default, MonitorSize(monitor)) is var screen && size is { X: > 0, Y: > 0 } && screen.Contains(size - Vector2.One)
                && screen.Contains(place + size with { Y = 0 } / 2 - Raylib.GetMonitorPosition(monitor)))
                return true;
        return false;
    }

    /// <summary>Other windows can still come before it.</summary>
    public static void SwitchFullScreen()
    {
        if (X11.SwitchFullScreen())
            return;
        Raylib.ToggleBorderlessWindowed();
        Raylib.SetWindowState(ConfigFlags.TopmostWindow);
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }
}
