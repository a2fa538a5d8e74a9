using System.Text;

namespace Velmora.Engine;

/// <summary>
/// Files of the player, by names like "portraits/1234.png". Any text makes a safe name, also one that a server sent:
/// nothing outside the player's folder can be reached.
/// </summary>
public static class PlayerFiles
{
    /// <summary>Where this system keeps the data of a program: ~/.local/share, AppData\Local or ~/Library/Application Support.</summary>
    public static string UsualFolder(string program) => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), program);

    public static bool Exists(string name) => File.Exists(PathOf(name));

    /// <summary>The whole file, or null when there is none that can be read.</summary>
    public static byte[]? Read(string name)
    {
        try
        {
            return Exists(name) ? File.ReadAllBytes(PathOf(name)) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The file '{name}' can't be read: {fault.Message}");
            return null;
        }
    }

    public static string? ReadText(string name) => Read(name) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    /// <summary>Replaces the whole file; false, with a log line, when the disk refuses.</summary>
    public static bool Write(string name, ReadOnlySpan<byte> bytes)
    {
        try
        {
            WholeFile.Write(PathOf(name), bytes, ownerOnly: true);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The file '{name}' can't be written: {fault.Message}");
            return false;
        }
    }

    public static bool Write(string name, string text) => Write(name, Encoding.UTF8.GetBytes(text));

    public static void Delete(string name)
    {
        if (Exists(name))
            File.Delete(PathOf(name));
    }

    public static string PathOf(string name) =>
        Path.Combine([Runtime.Options.PlayerFolder, .. name.Split('/').Select(Safe)]);

    static string Safe(string part)
    {
        var safe = new StringBuilder();
        foreach (var character in part)
            if (char.IsAsciiLetterOrDigit(character) || character is '_' or '-'
                || character == '.' && (safe.Length > 0 || part.Length > 1 && char.IsAsciiLetter(part[1])))
                safe.Append(character);
            else
                safe.Append('%').Append(((int)character).ToString("X2"));
        return safe.Length > 0 ? safe.ToString() : "%";
    }
}
