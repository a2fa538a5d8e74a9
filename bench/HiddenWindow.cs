using Velmora.Engine;
using Velmora.Engine.Tests;

namespace Velmora.Bench;

/// <summary>Runs a measurement in a window that nobody sees, which it fills and steps itself.</summary>
static class HiddenWindow
{
    /// <summary>With nothing but what it brings.</summary>
    public static int Play(Action<Action> measure)
    {
        using var folder = new TemporaryFolder();
        return Play(measure, new RuntimeOptions { PlayerFolder = folder.Path });
    }

    public static int Play(Action<Action> measure, RuntimeOptions options)
    {
        Log.Written += static (level, line) => Console.Error.WriteLine($"{level}: {line}");
        var host = new WindowHost { IsHidden = true, Width = 1280, Height = 720 };
        host.Run(options, () =>
        {
            measure(host.Frame);
            Runtime.Quit();
        });
        return 0;
    }
}
