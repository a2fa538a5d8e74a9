using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The formulas that read the device's clock.</summary>
public static class Times
{
    extension(VelmoraFormula)
    {
        public static int UnixTimeNow() => VelmoraFormula.UnixTime(Clock.UtcNow);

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
