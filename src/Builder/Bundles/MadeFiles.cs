using System.Collections.Concurrent;
using Velmora.Engine;

namespace Velmora.Builder.Bundles;

/// <summary>Made files, each kept under a hash of what it was made from: nothing is made twice.</summary>
sealed class MadeFiles(string folder)
{
    static readonly TimeSpan KeptUnused = TimeSpan.FromDays(7);

    readonly ConcurrentDictionary<string, Lazy<byte[]>> _running = [];

    public byte[] Get(string hash, Func<byte[]> make)
    {
        var path = Path.Combine(folder, hash);
        if (File.Exists(path))
            return File.ReadAllBytes(path);
        try
        {
            return _running.GetOrAdd(hash, _ => new(() => Make(path, make))).Value;
        }
        finally
        {
            _running.TryRemove(hash, out _);
        }
    }

    /// <summary>Deletes what is no longer used, but not at once: who goes back to an earlier version finds it again.</summary>
    public void Tidy(IReadOnlySet<string> used)
    {
        foreach (var file in Directory.CreateDirectory(folder).EnumerateFiles().ToList())
            if (!used.Contains(file.Name) && DateTime.UtcNow - file.LastWriteTimeUtc > KeptUnused)
                file.Delete();
    }

    static byte[] Make(string path, Func<byte[]> make)
    {
        var bytes = make();
        WholeFile.Write(path, bytes);
        return bytes;
    }
}
