/*
 * Gives the time through a replaceable UTC source, from which local time is derived by the chosen
 * zone.
 */
namespace Velmora.Engine;

/// <summary>The calendar's time. Tests set their own.</summary>
public static class Clock
{
    static Func<DateTime> _utc = static () => DateTime.UtcNow;

    public static TimeZoneInfo Zone { get; private set; } = TimeZoneInfo.Local;

    public static DateTime UtcNow => _utc();

    public static DateTime LocalNow => TimeZoneInfo.ConvertTimeFromUtc(UtcNow, Zone);

    public static void Use(Func<DateTime>? utc = null, TimeZoneInfo? zone = null)
    {
        // An argument left out goes back to the system's, even if set by an earlier call.
        _utc = utc ?? (static () => DateTime.UtcNow);
        Zone = zone ?? TimeZoneInfo.Local;
    }
}
