using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Knights go to bed, each at its own hour. Who wakes spirits sleeps till noon.</summary>
static class Sleep
{
    const int Earliest = 23, Length = 7, NoonSleepersLater = 6, Hour = 60 * 60, Day = 24 * Hour;

    /// <summary>Unix seconds from which the knight can answer: now, or when it gets up.</summary>
    public static int AwakeFrom(CastKnight knight, Call call) => call.Now + (Asleep(knight, call) is var since and >= 0 ? Length * Hour - since : 0);

    /// <summary>Unix seconds at which it was about at the latest.</summary>
    public static int SeenAtLatest(CastKnight knight, Call call) => call.Now - Math.Max(Asleep(knight, call), 0);

    /// <summary>How long it has slept, in seconds; below 0 while it is up.</summary>
    static int Asleep(CastKnight knight, Call call)
    {
        var bedtime = Earliest * Hour + knight.id.Sum(static letter => letter) * 977 % (2 * Hour) + (knight.job == EJob.necromancer ? NoonSleepersLater * Hour : 0);
        var since = ((int)call.Local(call.Now).TimeOfDay.TotalSeconds - bedtime % Day + Day) % Day;
        return since < Length * Hour ? since : -1;
    }
}
