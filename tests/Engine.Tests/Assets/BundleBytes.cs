using System.IO.Compression;

namespace Velmora.Engine.Tests;

/// <summary>Makes the file of a bundle.</summary>
public static class BundleBytes
{
    /// <summary>The same files make the same bytes, whenever that is.</summary>
    static readonly DateTimeOffset Made = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static byte[] Of(params (string Name, byte[] Bytes)[] files)
    {
        var memory = new MemoryStream();
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create))
            foreach (var (name, bytes) in files)
            {
                var entry = zip.CreateEntry(name);
                entry.LastWriteTime = Made;
                using var file = entry.Open();
                file.Write(bytes);
            }
        return memory.ToArray();
    }
}
