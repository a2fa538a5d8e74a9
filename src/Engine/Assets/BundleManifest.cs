using System.Text.Json;

namespace Velmora.Engine;

/// <param name="Hash">SHA-256 of the bundle's file.</param>
/// <param name="Size">Of the file, in bytes.</param>
/// <param name="Dependencies">All bundles that have to be open before this one is read, directly and indirectly needed ones.</param>
public sealed record BundleEntry(string Name, string Hash, long Size, string[] Dependencies);

/// <summary>All bundles there are to download.</summary>
public sealed class BundleManifest(BundleEntry[] bundles)
{
    public const string AssetName = "AssetBundleManifest";
    public const string Ending = ".manifest";

    readonly Dictionary<string, BundleEntry> _byName = bundles.ToDictionary(bundle => bundle.Name);

    public IReadOnlyList<BundleEntry> Bundles => bundles;

    public BundleEntry? Find(string name) => _byName.GetValueOrDefault(name);

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(bundles);

    /// <summary>Throws <see cref="JsonException"/> when the bytes are no manifest.</summary>
    public static BundleManifest Parse(byte[] bytes) =>
        new(JsonSerializer.Deserialize<BundleEntry[]>(bytes) ?? throw new JsonException("The manifest is empty."));
}
