using System.ComponentModel;
using System.Diagnostics;

namespace Velmora.Engine;

/// <summary>Shows pages in the player's own browser.</summary>
public static class Browser
{
    static Action<string> _open = OpenInSystem;

    /// <summary>The page that was opened last, and when, as <see cref="Environment.TickCount64"/> counts.</summary>
    public static (string Address, long Time) Last { get; private set; } = ("", 0);

    /// <summary>False when there is no page at the address or nothing to show it with. May be called from any thread.</summary>
    public static bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme != Uri.UriSchemeHttp && page.Scheme != Uri.UriSchemeHttps)
        {
            Log.Error($"Not the address of a page: {address}");
            return false;
        }

        try
        {
            Last = (page.AbsoluteUri, Environment.TickCount64);
            _open(page.AbsoluteUri);
            return true;
        }
        catch (Exception fault) when (fault is Win32Exception or InvalidOperationException or IOException)
        {
            Log.Error($"No browser opens: {fault.Message}");
            return false;
        }
    }

    /// <summary>Tests look at pages themselves.</summary>
    public static void Use(Action<string>? open) => _open = open ?? OpenInSystem;

    static void OpenInSystem(string address) => Process.Start(new ProcessStartInfo(address) { UseShellExecute = true })?.Dispose();
}
