using System.Diagnostics;

namespace Velmora.Bench;

/// <summary>A screen for machines that have none: the measurement runs once more, under Xvfb.</summary>
static class VirtualScreen
{
    public static bool IsMissing => OperatingSystem.IsLinux() && !IsSet("DISPLAY") && !IsSet("WAYLAND_DISPLAY");

    static bool IsSet(string variable) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(variable));

    public static int Run(string name)
    {
        var program = Environment.ProcessPath!;
        string[] itself = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [program, typeof(VirtualScreen).Assembly.Location] : [program];
        try
        {
            using var run = Process.Start("xvfb-run", ["-a", "-s", "-screen 0 1280x720x24 -noreset", .. itself, name]);
            run.WaitForExit();
            return run.ExitCode;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            Console.Error.WriteLine("This measurement needs a screen, or the package xvfb in its place.");
            return 1;
        }
    }
}
