using System.Diagnostics;
using System.Runtime.InteropServices;
using Xunit;

namespace Velmora.Engine.Tests;

/// <summary>A test that needs such programs on this machine, for instance Xvfb, which is a display without a screen.</summary>
public sealed class DesktopFactAttribute : FactAttribute
{
    public DesktopFactAttribute(params string[] programs) => Skip = Desktop.WhatIsMissing(programs)!;
}

/// <inheritdoc cref="DesktopFactAttribute"/>
public sealed class DesktopTheoryAttribute : TheoryAttribute
{
    public DesktopTheoryAttribute(params string[] programs) => Skip = Desktop.WhatIsMissing(programs)!;
}

/// <summary>A display of its own with the programs that players have on theirs: a window manager, an input method. They end with it.</summary>
public sealed partial class Desktop : IDisposable
{
    readonly TemporaryFolder _home = new();
    readonly List<Process> _programs = [];

    public Desktop(int width, int height)
    {
        // It says which number it got once it is ready.
        var screen = Run("Xvfb", "-displayfd", "1", "-screen", "0", $"{width}x{height}x24", "-noreset", "-nolisten", "tcp");
        _programs.Add(screen);
        Set("DISPLAY", ":" + screen.StandardOutput.ReadLine());
    }

    public static string? WhatIsMissing(params string[] programs) =>
        Array.Find(programs, static program => !File.Exists(PathOf(program))) is { } missing ? $"There is no {missing} on this machine." : null;

    static string PathOf(string program) => Path.Combine("/usr/bin", program);

    /// <summary>For all programs from now on, and for this one: its window asks the system, not .NET.</summary>
    static void Set(string name, string value)
    {
        Environment.SetEnvironmentVariable(name, value);
        _ = setenv(name, value, 1);
    }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int overwrite);

    public void StartWindowManager()
    {
        Start("openbox");
        WaitFor("a window manager", () => Ask("xprop", "-root", "_NET_CLIENT_LIST").Contains('#'));
    }

    /// <summary>"fcitx" or "ibus". Chinese is typed by its sounds: "su3cl3" is 你好.</summary>
    public void StartInputMethod(string name)
    {
        Set("XMODIFIERS", "@im=" + name);
        if (name == "fcitx")
        {
            Keep("fcitx5/profile", "[Groups/0]\nName=0\nDefault Layout=us\nDefaultIM=chewing\n[Groups/0/Items/0]\nName=chewing\n[GroupOrder]\n0=0\n");
            Start("fcitx5");
        }
        else
        {
            Keep("glib-2.0/settings/keyfile", "[desktop/ibus/general]\npreload-engines=['chewing']\n");
            Start("ibus-daemon", "--xim");
            WaitFor(name, () => Ask("ibus", "engine") == "chewing\n");
        }
        WaitFor(name, () => Ask("xprop", "-root", "XIM_SERVERS").Contains(name));
    }

    void Keep(string settings, string text)
    {
        var file = Path.Combine(_home.Path, ".config", settings);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    static void WaitFor(string what, Func<bool> isThere)
    {
        for (var end = Environment.TickCount64 + 30_000; !isThere(); Thread.Sleep(50))
            Assert.True(Environment.TickCount64 < end, $"Waited 30 s for {what} in vain.");
    }

    /// <summary>Runs a program to its end and gives what it printed.</summary>
    public string Ask(string program, params string[] arguments)
    {
        using var process = Run(program, arguments);
        process.BeginErrorReadLine();
        return process.StandardOutput.ReadToEnd();
    }

    /// <summary>What it prints is lost.</summary>
    public Process Start(string program, params string[] arguments)
    {
        var process = Run(program, arguments);
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        _programs.Add(process);
        return process;
    }

    Process Run(string program, params string[] arguments) => Process.Start(new ProcessStartInfo(PathOf(program), arguments)
    {
        RedirectStandardOutput = true, RedirectStandardError = true,
        Environment = { ["HOME"] = _home.Path, ["XDG_CONFIG_HOME"] = null, ["XDG_RUNTIME_DIR"] = _home.Path, ["GSETTINGS_BACKEND"] = "keyfile" },
    })!;

    public void Dispose()
    {
        foreach (var program in Enumerable.Reverse(_programs))
        {
            program.Kill(entireProcessTree: true);
            program.WaitForExit();
            program.Dispose();
        }
        _home.Dispose();
    }
}
