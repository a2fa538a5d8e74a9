using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The formulas that read the device's clock.</summary>
public static class Times
{
    extension(VelmoraFormula)
    {
        public static int UnixTimeNow() => VelmoraFormula.UnixTime(Clock.UtcNow);

        /// <summary>Whether a time has come that was kept until then. One that lies further ahead than it ever could was kept while the clock was wrong.</summary>
        /// <param name="unixTime">The time.</param>
        /// <param name="length">How far ahead it can lie, in seconds.</param>
        public static bool HasCome(int unixTime, int length) => VelmoraFormula.UnixTimeNow() is var now && (unixTime <= now || unixTime > now + length);

        public static DateTime UnixTimeToLocalDateTime(int unixTime) =>
            TimeZoneInfo.ConvertTimeFromUtc(VelmoraFormula.UnixTimeToDateTime(unixTime), Clock.Zone);

        /// <summary>How long ago a local time was.</summary>
        public static string DateStringFromNow(DateTime dt) => (Clock.LocalNow - dt) switch
        {
            { TotalDays: > 60 } => dt.ToString("yyyy/M/d"),
            { TotalDays: > 30 } => "1個月前",
            { TotalDays: > 14 } => "2周前",
            { TotalDays: > 7 } => "1周前",
            { TotalDays: > 1 } age => $"{age.Days}天前",
            { TotalHours: > 1 } age => $"{(int)age.TotalHours}小時前",
            { TotalMinutes: > 1 } age => $"{(int)age.TotalMinutes}分鐘前",
            { TotalSeconds: >= 1 } age => $"{(int)age.TotalSeconds}秒前",
            _ => "1秒前",
        };
    }
}
