/*
 * Plays the server from which the game downloads its bundles. Files are kept under "Android/" by
 * bundle name, and "Android/Android" is a manifest with the hash, size and dependencies of the
 * bundles added so far. The Add methods end in the one that packs, stores and lists a bundle, and
 * they return the server so that calls can be chained.
 */
using System.Security.Cryptography;
using System.Text;
using Velmora.Engine;
using Velmora.Engine.Tests;

namespace Velmora.Game.Tests;

/// <summary>Serves bundles of texts that a test makes up: files ending in ".text" become <see cref="Text"/>.</summary>
public sealed class BundleServer : IDisposable
{
    readonly FileServer _files = new();
    readonly Dictionary<string, BundleEntry> _entries = [];

    /// <summary>
    /// Runs once for the process, before the first server is made, so the kind is registered a
    /// single time.
    /// </summary>
    static BundleServer() => AssetKinds.Add(".text", static file => new Text(Encoding.UTF8.GetString(file.Bytes)), static text => text);

    /// <summary>
    /// An empty manifest is there from the start, so a client can ask before a bundle is added.
    /// </summary>
    public BundleServer() => WriteManifest();

    public sealed class Text(string words) : IDisposable
    {
        public string Words => words;
        public bool IsDisposed { get; private set; }
        public void Dispose() => IsDisposed = true;
    }

    /// <summary>The bundles that were asked for, without the manifest.</summary>
    public List<string> Asked => [.. _files.Asked.Where(name => name != "Android/Android").Select(name => name["Android/".Length..])];

    public string Address => _files.Address;

    public bool IsSilent { set => _files.IsSilent = value; }

    public BundleServer Add(string bundle, string words, params string[] dependencies) =>
        Add(bundle, [($"{Path.GetFileName(bundle)}.text", Encoding.UTF8.GetBytes(words))], dependencies);

    /// <summary>A bundle with a picture of one point.</summary>
    public BundleServer AddPicture(string bundle) =>
        Add(bundle, [($"{Path.GetFileName(bundle)}.png", new Texture(1, 1, [255, 0, 0, 255]).ToPng())]);

    public BundleServer AddTemplate(string bundle, string xml) => Add(bundle, [($"{Path.GetFileName(bundle)}.xml", Encoding.UTF8.GetBytes(xml))]);

    public BundleServer Add(string bundle, (string Name, byte[] Bytes)[] files, params string[] dependencies)
    {
        var file = BundleBytes.Of(files);
        _files.Files["Android/" + bundle] = file;
        // Hash and length are taken from the packed bytes that are served, so they fit the
        // download; adding a name again replaces its entry.
        _entries[bundle] = new(bundle, Convert.ToHexStringLower(SHA256.HashData(file)), file.Length, dependencies);
        WriteManifest();
        return this;
    }

    void WriteManifest() =>
        _files.Files["Android/Android"] = BundleBytes.Of(("AssetBundleManifest.manifest", new BundleManifest([.. _entries.Values]).ToBytes()));

    /// <summary>The manifest still names it, but it can't be downloaded.</summary>
    public void Lose(string bundle) => _files.Files.Remove("Android/" + bundle);

    public void Dispose() => _files.Dispose();
}
