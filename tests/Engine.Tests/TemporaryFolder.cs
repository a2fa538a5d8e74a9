namespace Velmora.Engine.Tests;

/// <summary>A new folder, gone with all that lies in it when this is disposed of.</summary>
public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("velmora").FullName;

    /// <summary>A download may still be writing its last bytes there.</summary>
    public void Dispose()
    {
        for (var tries = 1; Directory.Exists(Path); tries++)
            try
            {
                Directory.Delete(Path, recursive: true);
            }
            catch (IOException) when (tries < 20)
            {
                Thread.Sleep(50);
            }
    }
}
