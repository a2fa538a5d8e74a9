using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Knights go to bed, each at its own hour. Who wakes spirits sleeps till noon.</summary>
static class Sleep
{
    public const int Length = 7 * Seconds.Hour;

    const int Earliest = 23 * Seconds.Hour, NoonSleepersLater = 6 * Seconds.Hour;

    /// <summary>Unix seconds from which the knight can answer: now, or when it gets up.</summary>
    public static int AwakeFrom(CastKnight knight, Call call) => call.Now + (Asleep(knight, call) is var since and >= 0 ? Length - since : 0);

    /// <summary>Unix seconds at which it was about at the latest.</summary>
    public static int SeenAtLatest(CastKnight knight, Call call) => call.Now - Math.Max(Asleep(knight, call), 0);

    /// <summary>How long it has slept, in seconds; below 0 while it is up.</summary>
    static int Asleep(CastKnight knight, Call call)
    {
        var bedtime = Earliest + knight.id.Sum(static letter => letter) * 977 % (2 * Seconds.Hour) + (knight.job == EJob.necromancer ? NoonSleepersLater : 0);
        var since = ((int)call.Local(call.Now).TimeOfDay.TotalSeconds - bedtime % Seconds.Day + Seconds.Day) % Seconds.Day;
        return since < Length ? since : -1;
    }
}
