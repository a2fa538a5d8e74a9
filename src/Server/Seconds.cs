namespace Velmora.Server;

/// <summary>All times of the server are whole seconds.</summary>
static class Seconds
{
    public const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;
}
