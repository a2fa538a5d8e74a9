using System.Text.RegularExpressions;

namespace Velmora.Engine;

public enum LogLevel { Detail, Info, Warning, Error }

/// <summary>Lines for whoever looks after the game. Markup ("&lt;b&gt;…&lt;/b&gt;") is taken out. Never log a secret.</summary>
public static partial class Log
{
    /// <summary>Gets every line; the hosts write them to the console and a file, tests collect them.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Of use while one works on the game; the player's own log leaves it out.</summary>
    public static void Detail(string line) => Write(LogLevel.Detail, line);

    public static void Info(string line) => Write(LogLevel.Info, line);
    public static void Warning(string line) => Write(LogLevel.Warning, line);
    public static void Error(string line) => Write(LogLevel.Error, line);

    /// <summary>Something failed inside the part of the game that <paramref name="where"/> names.</summary>
    public static void Fault(string where, Exception fault) => Write(LogLevel.Error, $"{where}: {fault}");

    static void Write(LogLevel level, string line) => Written?.Invoke(level, Markup().Replace(line, ""));

    [GeneratedRegex("</?(b|i|color|size)(=[^>]*)?>")]
    private static partial Regex Markup();
}
