using System.Globalization;

namespace Velmora.Engine;

/// <summary>What the game gets from outside, so that a test can set it.</summary>
public sealed record RuntimeOptions
{
    /// <summary>Where preferences, caches and other files of the player are kept.</summary>
    public required string PlayerFolder { get; init; }
    public string Version { get; init; } = "1.0.0";

    /// <summary>The file of the bundle that comes with the program, open from the start as <see cref="Bundle.BuiltIn"/>.</summary>
    public string? BuiltIn { get; init; }
}

/// <summary>Runs the frames. A host (window or headless) starts it, feeds <see cref="Input"/> and calls <see cref="Frame"/>.</summary>
public static class Runtime
{
    public static RuntimeOptions Options { get; private set; } = new() { PlayerFolder = "." };

    /// <summary>Set by <see cref="Quit"/>; the host ends after the running frame.</summary>
    public static bool IsQuitting { get; private set; }

    /// <summary>How many games this process has begun; see <see cref="PerGame{T}"/>.</summary>
    internal static int Games { get; private set; }

    /// <summary>How numbers are written, whatever the machine's language: 1,200 and 5%.</summary>
    static readonly CultureInfo Writing = new("") { NumberFormat = { PercentPositivePattern = 1, PercentNegativePattern = 1 } };

    /// <summary>Begins anew: everything of an earlier run is gone.</summary>
    public static void Start(RuntimeOptions options)
    {
        Reset();
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = Writing;
        OutwardProxy.Use();
        Options = options;
        Interface.Start();
        Drawing.Start();
        Mixer.Start();
        if (options.BuiltIn is { } file)
            Bundle.Open(Bundle.BuiltIn, File.OpenRead(file));
        Interface.LoadLetters();
    }

    /// <summary>One frame without drawing: input, posted results, routines, frame steps, tweens, layout.</summary>
    public static void Frame(float seconds)
    {
        GameTime.Advance(seconds);
        Lifecycle.Settle();
        Interface.ReadInput();
        MainThread.Drain();
        ScreenBlur.Answer();
        Scheduler.Step();
        Lifecycle.Step();
        Tween.StepAll();
        Lifecycle.Settle();
        Preferences.Step();
        Interface.Arrange();
        ModelRenderer.PlaceAll();
        Input.EndFrame();
    }

    /// <summary>The player comes back to the game, whose window was put away.</summary>
    public static event Action? Resumed;

    /// <summary>Called by the host.</summary>
    public static void Resume() => Resumed?.Invoke();

    public static void Quit() => IsQuitting = true;

    /// <summary>Brings the game before other windows, for a player who comes back from the browser.</summary>
    public static Action ComeToFront { get; internal set; } = static () => { };

    public static void Reset()
    {
        Games++;
        Scheduler.Reset();
        World.Clear(keptToo: true);
        World.Clear(keptToo: true);         // whoever was called up by those on their way out
        Tween.Reset();
        Lifecycle.Reset();
        MainThread.Reset();
        Bundle.CloseAll();
        Preferences.Close();
        GameTime.Reset();
        Input.Reset();
        Interface.Reset();
        ScreenBlur.Reset();
        Mixer.Reset();
        IsQuitting = false;
        Resumed = null;
    }
}
