namespace Velmora.Protocol;

/// <summary>Where this project reports errors; the program points it at its own log.</summary>
public static class ProtocolLog
{
    public static Action<string> Error { get; set; } = Console.Error.WriteLine;
}
