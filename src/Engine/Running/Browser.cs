using System.ComponentModel;
using System.Diagnostics;

namespace Velmora.Engine;

/// <summary>Shows pages in the player's own browser.</summary>
public static class Browser
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    static Func<string, Task<bool>> _open = OpenInSystem;

    /// <summary>The page that was opened last, and when, as <see cref="Environment.TickCount64"/> counts.</summary>
    public static (string Address, long Time) Last { get; private set; } = ("", 0);

    /// <summary>Gives false when there is no page at the address or nothing to show it with. May be called from any thread.</summary>
    public static async Task<bool> Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme != Uri.UriSchemeHttp && page.Scheme != Uri.UriSchemeHttps)
        {
            Log.Error($"Not the address of a page: {address}");
            return false;
        }

        try
        {
            Last = (page.AbsoluteUri, Environment.TickCount64);
            if (await _open(page.AbsoluteUri))
                return true;
            Log.Warning("No browser opens.");
        }
        catch (Exception fault) when (fault is Win32Exception or InvalidOperationException or IOException)
        {
            var reason = fault is Win32Exception system ? new Win32Exception(system.NativeErrorCode) : fault;      // its own text holds the whole address
            Log.Warning($"No browser opens: {reason.Message}");
        }
        return false;
    }

    /// <summary>Tests look at pages themselves.</summary>
    public static void Use(Action<string>? open) => _open = open is null ? OpenInSystem : page =>
    {
        open(page);
        return Task.FromResult(true);
    };

    /// <summary>On Linux a helper looks for the browser, and fails a little later when there is none.</summary>
    static async Task<bool> OpenInSystem(string address)
    {
        using var helper = Process.Start(new ProcessStartInfo(address) { UseShellExecute = true });
        if (helper is null || !OperatingSystem.IsLinux())
            return true;
        using var patience = new CancellationTokenSource(Patience);
        try
        {
            await helper.WaitForExitAsync(patience.Token);
            return helper.ExitCode == 0;
        }
        catch (OperationCanceledException)
        {
            return true;                                // it is the browser itself
        }
    }
}
