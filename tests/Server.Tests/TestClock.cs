/*
 * Serves as a time source that moves only through Pass, backwards too when the span is negative.
 */
namespace Velmora.Server.Tests;

/// <summary>Stands until it is moved.</summary>
public sealed class TestClock : TimeProvider
{
    DateTimeOffset _now = new(2026, 1, 5, 12, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => _now;

    public void Pass(TimeSpan time) => _now += time;
}
