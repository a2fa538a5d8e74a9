/*
 * Starts this same program again under xvfb-run and passes on its exit code, for Linux sessions
 * where neither display variable is set.
 */
using System.Diagnostics;

namespace Velmora.Bench;

/// <summary>A screen for machines that have none: the measurement runs once more, under Xvfb.</summary>
static class VirtualScreen
{
    /// <summary>
    /// False in the second run, as xvfb-run sets DISPLAY for its child.
    /// </summary>
    public static bool IsMissing => OperatingSystem.IsLinux() && !IsSet("DISPLAY") && !IsSet("WAYLAND_DISPLAY");

    static bool IsSet(string variable) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(variable));

    /// <summary>The words that start this program.</summary>
    public static string[] Itself { get; } = Path.GetFileNameWithoutExtension(Environment.ProcessPath!) == "dotnet"
        ? [Environment.ProcessPath!, typeof(VirtualScreen).Assembly.Location] : [Environment.ProcessPath!];

    public static int Run(string name)
    {
        try
        {
            // With -a it picks a free display number, so runs side by side don't collide.
            using var run = Process.Start("xvfb-run", ["-a", "-s", "-screen 0 1280x720x24 -noreset", .. Itself, name]);
            run.WaitForExit();
            return run.ExitCode;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            // Thrown when xvfb-run can't be started; a measurement that fails returns its exit
            // code above.
            Console.Error.WriteLine("This measurement needs a screen, or the package xvfb in its place.");
            return 1;
        }
    }
}
