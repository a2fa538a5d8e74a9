using Velmora.Engine;

namespace Velmora.Bench;

/// <summary>Runs a measurement in a hidden window, which it fills and steps itself.</summary>
static class InterfaceBench
{
    public static int Play(Action<Action> measure, RuntimeOptions? options = null)
    {
        Log.Written += static (level, line) => Console.Error.WriteLine($"{level}: {line}");
        var host = new WindowHost { IsHidden = true, Width = 1280, Height = 720 };
        host.Run(options ?? new RuntimeOptions { PlayerFolder = Path.GetTempPath() }, () =>
        {
            measure(host.Frame);
            Runtime.Quit();
        });
        return 0;
    }
}
