/*
 * Checks that a window with KeepsPlace comes back with its size, place and full-screen state when
 * the game starts again. Five runs share one player folder, whose preferences.json carries the
 * window's rectangle from one to the next, so each run relies on how the last one ended and their
 * order matters.
 */
using Xunit;

namespace Velmora.Engine.Tests;

/// <summary>A player moves the window, lets it fill the screen, and comes back another day.</summary>
[Collection("Game")]
public sealed class WindowPlaceTests : IDisposable
{
    const string Title = "Place";

    readonly TemporaryFolder _folder = new();
    readonly Desktop _desktop = new(1280, 800);

    [DesktopFact("Xvfb", "openbox", "xprop", "xdotool")]
    public void The_window_is_found_where_it_was_and_as_large()
    {
        _desktop.StartWindowManager();
        Play(host =>
        {
            Do(host, "windowsize", "900", "600");
            Do(host, "windowmove", "120", "90");
            WaitFor(host, 900, 600);
            // The run ends while the window fills the 1280 x 800 display, so the next one has to
            // begin like that.
            Do(host, "key", "F11");
            WaitFor(host, 1280, 800);
        });
        Play(host =>
        {
            WaitFor(host, 1280, 800);
            // Alt+Return leaves the full screen. The window then has to find the 900 x 600 of the
            // run before, not the host's own 1000 x 500.
            Do(host, "keydown", "alt");
            Do(host, "key", "Return");
            Do(host, "keyup", "alt");
            WaitFor(host, 900, 600);
        });
        Play(host => WaitFor(host, 900, 600));
        var place = Preference("WindowRect");

        Play(host => WaitFor(host, 900, 600));
        Assert.Equal(place, Preference("WindowRect"));              // it doesn't creep by the width of its frame

        // A left edge at 3000 lies far outside the 1280 wide display, so the stored size is
        // dropped too and the host's 1000 x 500 counts.
        File.WriteAllText(Path.Combine(_folder.Path, "preferences.json"), """{"Texts":{"WindowRect":"3000 200 900 600"}}""");
        Play(host => WaitFor(host, 1000, 500));                     // that screen is gone
    }

    string Preference(string key) => System.Text.Json.JsonDocument.Parse(File.ReadAllText(Path.Combine(_folder.Path, "preferences.json")))
        .RootElement.GetProperty("Texts").GetProperty(key).GetString()!;

    void Play(Action<WindowHost> act)
    {
        var host = new WindowHost { Title = Title, Width = 1000, Height = 500, KeepsPlace = true };
        host.Run(new RuntimeOptions { PlayerFolder = _folder.Path }, () =>
        {
            act(host);
            Runtime.Quit();
        });
    }

    void Do(WindowHost host, string what, params string[] how)
    {
        // The window commands need %1, the window that the search found. Key commands go without
        // it, to whichever window has the focus.
        string[] window = what.StartsWith("key", StringComparison.Ordinal) ? [] : ["%1"];
        var working = _desktop.Start("xdotool", ["search", "--name", $"^{Title}$", what, .. window, .. how]);
        while (!working.HasExited)
            host.Frame();
    }

    static void WaitFor(WindowHost host, int width, int height)
    {
        for (var end = Environment.TickCount64 + 20_000; (Screen.Width, Screen.Height) != (width, height); host.Frame())
            Assert.True(Environment.TickCount64 < end, $"The window should be {width} x {height}, not {Screen.Width} x {Screen.Height}.");
        for (var i = 0; i < 20; i++)
            host.Frame();
    }

    public void Dispose()
    {
        _desktop.Dispose();
        _folder.Dispose();
    }
}
