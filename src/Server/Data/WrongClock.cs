namespace Velmora.Server;

/// <summary>A part of a player's state that holds times. Whenever it is read it has all of them set right, by <see cref="Call.SetRight"/>.</summary>
interface ITimed
{
    void SetRight(Call call);
}

/// <summary>
/// The machine's clock is wrong now and then, mostly for one start of the game. What began later than now began while the clock was ahead: it begins now.
/// If the clock was behind instead, it shows a later time again on another day: then all that began on the wrong day, or the next one, moves along.
/// </summary>
public sealed class WrongClock
{
    /// <summary>What a clock may be ahead of the right time without being called wrong.</summary>
    const int LittleFast = Seconds.Hour;

    /// <summary>The day to which the clock was set back, and the latest time at which something had begun before.</summary>
    public int Day, Before;

    internal int SetRight(Call call, int begun)
    {
        if (Before - LittleFast > call.Now && !IsWrong(call.Day))
            Before = 0;                                             // it has gone on from there, so it is right
        var isSetBack = Before - LittleFast > call.Now;
        if (begun > call.Now)
        {
            if (begun - call.Now > Seconds.Day)
                (Day, Before) = (isSetBack ? Day : call.Day, Math.Max(Before, begun));
            return call.Now;
        }
        return !isSetBack && begun < Before && IsWrong(call.DayOf(begun)) ? Math.Min(Before, call.Now) : begun;
    }

    /// <summary>Whoever plays at night is still there on the next day.</summary>
    bool IsWrong(int day) => day == Day || day == Day + 1;
}
