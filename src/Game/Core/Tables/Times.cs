using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The formulas that read the device's clock.</summary>
public static class Times
{
    /// <summary>Message ids.</summary>
    const int SecondsAgo = 30001, MinutesAgo = 30002, HoursAgo = 30003, DaysAgo = 30004, OneWeekAgo = 30005, TwoWeeksAgo = 30006, OneMonthAgo = 30007;

    extension(VelmoraFormula)
    {
        public static int UnixTimeNow() => VelmoraFormula.UnixTime(Clock.UtcNow);

        /// <summary>Whether a kept time has come. One that lies further ahead than it ever could was kept while the clock was wrong.</summary>
        /// <param name="unixTime">The time.</param>
        /// <param name="length">How far ahead it can lie, in seconds.</param>
        public static bool HasCome(int unixTime, int length) => VelmoraFormula.UnixTimeNow() is var now && (unixTime <= now || unixTime > now + length);

        public static DateTime UnixTimeToLocalDateTime(int unixTime) =>
            TimeZoneInfo.ConvertTimeFromUtc(VelmoraFormula.UnixTimeToDateTime(unixTime), Clock.Zone);

        /// <summary>How long ago a local time was.</summary>
        public static string DateStringFromNow(DateTime dt) => (Clock.LocalNow - dt) switch
        {
            { TotalDays: > 60 } => dt.ToString("yyyy/M/d"),
            { TotalDays: > 30 } => Messages.Text(OneMonthAgo),
            { TotalDays: > 14 } => Messages.Text(TwoWeeksAgo),
            { TotalDays: > 7 } => Messages.Text(OneWeekAgo),
            { TotalDays: > 1 } age => Messages.Text(DaysAgo, age.Days),
            { TotalHours: > 1 } age => Messages.Text(HoursAgo, (int)age.TotalHours),
            { TotalMinutes: > 1 } age => Messages.Text(MinutesAgo, (int)age.TotalMinutes),
            var age => Messages.Text(SecondsAgo, Math.Max((int)age.TotalSeconds, 1)),
        };
    }
}
