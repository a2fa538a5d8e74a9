using System.Numerics;

namespace Velmora.Engine;

/// <summary>The left mouse button went down or came up.</summary>
/// <param name="Place">Where the mouse was then, as the window tells it.</param>
readonly record struct ButtonChange(bool IsDown, Vector2 Place);

/// <summary>
/// What the mouse button did, in its order. The window only tells how button and mouse are at the end of each frame: on a slow machine
/// quick clicks would be missed, or land where the mouse went afterwards.
/// </summary>
abstract class ClickLog : IDisposable
{
    /// <summary>None where the system doesn't tell of them.</summary>
    public static ClickLog? Begin() =>
        OperatingSystem.IsWindows() ? new WindowsClicks() : OperatingSystem.IsMacOS() ? new MacClicks() : XClicks.Begin();

    /// <summary>The oldest change that nobody has taken yet.</summary>
    public abstract ButtonChange? Next();

    public virtual void Dispose()
    {
    }
}
