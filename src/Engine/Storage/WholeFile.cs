namespace Velmora.Engine;

/// <summary>Files that are replaced whole: whoever reads meanwhile, or after a crash, finds the old one or the new one, never a part.</summary>
public static class WholeFile
{
    const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <param name="path">Its folder is made when it is missing.</param>
    /// <param name="bytes">All of the file.</param>
    /// <param name="ownerOnly">A player's own: nobody else on this machine may read it, and a power cut can't empty it. Others can be made again.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool ownerOnly = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var half = $"{path}.{Guid.NewGuid():N}";
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows())
            options.UnixCreateMode = Owner;
        try
        {
            using (var file = new FileStream(half, options))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: ownerOnly);
            }
            File.Move(half, path, overwrite: true);
        }
        finally
        {
            File.Delete(half);
        }
    }
}
