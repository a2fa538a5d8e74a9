namespace Velmora.Engine;

/// <summary>
/// Counts how often the mouse button went down. The window only tells how the button is at the end of each frame, so a slow machine would miss quick clicks.
/// </summary>
abstract class ClickCounter : IDisposable
{
    /// <summary>None where the system doesn't tell of them.</summary>
    public static ClickCounter? Begin() =>
        OperatingSystem.IsWindows() ? new WindowsClicks() : OperatingSystem.IsMacOS() ? new MacClicks() : XClicks.Begin();

    /// <summary>Since the last time.</summary>
    public abstract int Count();

    public virtual void Dispose()
    {
    }
}
