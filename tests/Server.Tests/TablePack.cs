using System.IO.Compression;

namespace Velmora.Server.Tests;

/// <summary>The game's tables, as the server finds them among the bundles.</summary>
public static class TablePack
{
    public static void Make(string content, string bundles)
    {
        Directory.CreateDirectory(Path.Combine(bundles, "Android", "table"));
        ZipFile.CreateFromDirectory(Path.Combine(content, "tables"), Path.Combine(bundles, "Android", "table", "pack"));
    }
}
