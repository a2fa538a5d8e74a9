namespace Velmora.Server;

/// <summary>A part of a player's state that holds times. Whenever it is read it has all of them set right, by <see cref="Call.SetRight"/>.</summary>
interface ITimed
{
    void SetRight(Call call);
}

/// <summary>
/// The machine's clock is wrong now and then, mostly for one start of the game. What began later than now began while the clock was ahead: it begins now.
/// If the clock was behind instead, it shows a later time again on another day: then all that began on the wrong day moves along.
/// </summary>
public sealed class WrongClock
{
    /// <summary>The day to which the clock was set back, and the latest time at which something had begun before.</summary>
    public int Day, Before;

    internal int SetRight(Call call, int begun)
    {
        if (Before > call.Now && Day != call.Day)
            Before = 0;                                             // it has gone on from there for a day, so it is right
        if (begun > call.Now)
        {
            if (begun - call.Now > Seconds.Day)
                (Day, Before) = (call.Day, Math.Max(Before, begun));
            return call.Now;
        }
        return Before > 0 && Before <= call.Now && Day == call.DayOf(begun) ? Before : begun;
    }
}
