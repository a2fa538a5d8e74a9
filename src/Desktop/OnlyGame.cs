using Velmora.Engine;

namespace Velmora.Desktop;

/// <summary>Holds a player's folder for one game at a time: two would overwrite each other's settings, and with them who is signed in.</summary>
static class OnlyGame
{
    const int Linux = 11, MacOS = 35, Windows = unchecked((int)0x80070020);             // how they say that a file is in use

    /// <summary>Free again once the result is disposed; null while another game holds the folder, which <see cref="Raise"/> finds.</summary>
    /// <exception cref="IOException">Nothing can be kept there.</exception>
    /// <exception cref="UnauthorizedAccessException">Nothing can be kept there.</exception>
    public static IDisposable? Hold(string folder)
    {
        Directory.CreateDirectory(folder);
        try
        {
            var hold = new FileStream(Path.Combine(folder, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            File.WriteAllText(ProcessIn(folder), $"{Environment.ProcessId}");          // nobody can read a file that is held
            return hold;
        }
        catch (IOException fault) when (fault.HResult is Linux or MacOS or Windows)
        {
            return null;
        }
    }

    /// <summary>Shows the player the game that holds the folder; false where that can't be done.</summary>
    public static bool Raise(string folder) => int.TryParse(File.ReadAllText(ProcessIn(folder)), out var process) && WindowHost.Raise(process);

    static string ProcessIn(string folder) => Path.Combine(folder, "process");
}
