namespace Velmora.Desktop;

/// <summary>Holds a player's folder for one game at a time: two would overwrite each other's settings, and with them who is signed in.</summary>
static class OnlyGame
{
    /// <summary>Free again once the result is disposed; null while another game holds the folder.</summary>
    public static IDisposable? Hold(string folder)
    {
        Directory.CreateDirectory(folder);
        try
        {
            return new FileStream(Path.Combine(folder, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return null;
        }
    }
}
