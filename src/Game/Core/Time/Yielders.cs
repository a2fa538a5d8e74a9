using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Waits that routines share, so that waiting makes no garbage.</summary>
public static class Yielders
{
    static readonly Dictionary<float, Wait> _timeInterval = new(100);

    /// <summary>Until everything of this frame has run.</summary>
    public static readonly Wait EndOfFrame = Wait.Seconds(0);

    public static readonly Wait FixedStep = Wait.Seconds(0);

    public static Wait GetTime(float _seconds)
    {
        if (!_timeInterval.TryGetValue(_seconds, out var wait))
            _timeInterval[_seconds] = wait = Wait.Seconds(_seconds);
        return wait;
    }
}
