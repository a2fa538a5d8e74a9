namespace Velmora.Protocol;

/// <summary>Times as whole seconds since 1970.</summary>
public static partial class VelmoraFormula
{
    /// <summary>Takes the clock's reading as it stands, whatever its zone.</summary>
    public static int UnixTime(DateTime time) => (int)((time.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond);

    public static DateTime UnixTimeToDateTime(int unixTime) => DateTime.UnixEpoch.AddSeconds(unixTime);
}
