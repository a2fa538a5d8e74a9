using System.Runtime.InteropServices;

namespace Velmora.Engine;

/// <summary>macOS counts all clicks since somebody signed in.</summary>
sealed partial class MacClicks : ClickCounter
{
    const int OfThePlayer = 0, LeftButtonDown = 1;

    uint _counted = CGEventSourceCounterForEventType(OfThePlayer, LeftButtonDown);

    public override int Count()
    {
        var before = _counted;
        _counted = CGEventSourceCounterForEventType(OfThePlayer, LeftButtonDown);
        return (int)(_counted - before);
    }

    [LibraryImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    private static partial uint CGEventSourceCounterForEventType(int source, uint kind);
}
