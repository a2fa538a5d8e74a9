using System.Security.Cryptography;

namespace Velmora.Engine;

/// <summary>Downloaded bundles, each in a file named by its own SHA-256: what a server calls them never becomes a path.</summary>
public static class BundleCache
{
    const string ManifestFile = "manifest", LastManifestFile = "manifest.last";

    static readonly Lock Moving = new();                  // between a part and the whole, nobody may take it for neither

    /// <summary>Something that arrived had no place on the disk. Whoever cares sets it back and looks again.</summary>
    public static bool HasNoRoom { get; set; }

    static string Folder => Path.Combine(Runtime.Options.PlayerFolder, "bundles");

    static string PathOf(string file) => Path.Combine(Folder, file);

    static string FileOf(string hash) => hash.Length == 64 && hash.All(char.IsAsciiHexDigitLower)
        ? PathOf(hash)
        : throw new InvalidDataException($"'{hash}' is no SHA-256.");

    /// <summary>A kept bundle, or null. One that was damaged on the disk is deleted.</summary>
    internal static Stream? Open(string hash)
    {
        var path = FileOf(hash);
        if (!File.Exists(path))
            return null;
        var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        if (IsIntact(file, hash))
            return file;
        file.Dispose();
        File.Delete(path);
        return null;
    }

    /// <summary>What has arrived so far of a bundle, to be written on; null while somebody else is loading it, or has just done so.</summary>
    internal static FileStream? OpenPart(string hash)
    {
        var path = FileOf(hash) + ".part";
        Directory.CreateDirectory(Folder);
        try
        {
            lock (Moving)
                return File.Exists(FileOf(hash)) ? null : new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
    }

    /// <summary>Keeps a part that has become whole; false when its bytes are not those of the hash, and then they are gone.</summary>
    internal static bool Keep(FileStream part, string hash)
    {
        var intact = IsIntact(part, hash);
        lock (Moving)
        {
            part.Dispose();
            if (intact)
                File.Move(part.Name, FileOf(hash), overwrite: true);
            else
                File.Delete(part.Name);
        }
        return intact;
    }

    internal static bool IsIntact(Stream file, string hash)
    {
        file.Position = 0;
        var intact = Convert.ToHexStringLower(SHA256.HashData(file)) == hash;
        file.Position = 0;
        return intact;
    }

    /// <summary>
    /// Remembers the manifest, and deletes the bundles that it no longer names.
    /// While some of its own are still to be fetched, what the game ran with before stays beside it.
    /// </summary>
    public static void Keep(BundleManifest manifest)
    {
        try
        {
            var last = IsComplete(manifest) ? null : CompleteManifest();
            if (last is not null)
                WholeFile.Write(PathOf(LastManifestFile), last.ToBytes());
            WholeFile.Write(PathOf(ManifestFile), manifest.ToBytes());
            var known = manifest.Bundles.Concat(last?.Bundles ?? []).Select(bundle => bundle.Hash).Append(ManifestFile).ToHashSet();
            foreach (var file in Directory.EnumerateFiles(Folder).ToList())
                if (!known.Contains(Path.GetFileNameWithoutExtension(file)))
                    File.Delete(file);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"The kept bundles can't be tidied: {fault.Message}");
        }
    }

    /// <summary>The latest manifest of which every bundle is here: with it the game runs without a server.</summary>
    public static BundleManifest? CompleteManifest() => Complete(ManifestFile) ?? Complete(LastManifestFile);

    static BundleManifest? Complete(string manifestFile)
    {
        try
        {
            var manifest = BundleManifest.Parse(File.ReadAllBytes(PathOf(manifestFile)));
            return IsComplete(manifest) ? manifest : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException or System.Text.Json.JsonException)
        {
            return null;
        }
    }

    static bool IsComplete(BundleManifest manifest) => manifest.Bundles.All(bundle => File.Exists(FileOf(bundle.Hash)));

    /// <summary>Deletes everything that was downloaded.</summary>
    public static void Clear()
    {
        if (Directory.Exists(Folder))
            Directory.Delete(Folder, recursive: true);
    }
}
