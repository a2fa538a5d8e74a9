using System.Runtime.InteropServices;
using Raylib_cs;

namespace Velmora.Engine;

/// <summary>macOS counts all clicks since somebody signed in, but doesn't say where they were. They add those that the window missed.</summary>
sealed partial class MacClicks : ClickLog
{
    const int OfThePlayer = 0, LeftButtonDown = 1;

    uint _counted = CGEventSourceCounterForEventType(OfThePlayer, LeftButtonDown);
    int _missed;                                            // clicks that were counted, less those that the window told of

    public override ButtonChange? Next()
    {
        var isHeld = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (isHeld != Input.IsDown)
        {
            _missed -= isHeld ? 1 : 0;
            return new(isHeld, Raylib.GetMousePosition());
        }
        if (_missed > 0 && Raylib.IsCursorOnScreen())
        {
            _missed--;
            return new(true, Raylib.GetMousePosition());
        }
        var before = _counted;
        _counted = CGEventSourceCounterForEventType(OfThePlayer, LeftButtonDown);
        _missed = Math.Min(_missed, 0) + (int)(_counted - before);          // the window may tell of the newest in the next frame
        return null;
    }

    [LibraryImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    private static partial uint CGEventSourceCounterForEventType(int source, uint kind);
}
