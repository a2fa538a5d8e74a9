namespace Velmora.Engine;

/// <summary>A file inside a bundle, as a reader of its kind gets it.</summary>
/// <param name="Bundle">The bundle it lies in, for files that name others beside them.</param>
public sealed record AssetFile(Bundle Bundle, string Name, byte[] Bytes);

/// <summary>How files become assets, by their ending. Each part of the engine adds its own kinds.</summary>
public static class AssetKinds
{
    internal sealed record Kind(Type Type, Func<AssetFile, object> Decode, Func<object, object> Finish, Func<object, IEnumerable<string>>? Uses);

    static readonly Dictionary<string, Kind> ByEnding = new()
    {
        [BundleManifest.Ending] = new(typeof(BundleManifest), static file => BundleManifest.Parse(file.Bytes), static manifest => manifest, null),
    };

    /// <summary>
    /// Files with this ending become a <typeparamref name="T"/>. Decoding may run on any thread; finishing (textures, buffers) on the game's own.
    /// An asset that is <see cref="IDisposable"/> is disposed with its bundle, a decoded file that is never finished likewise.
    /// </summary>
    /// <param name="ending">With its point: ".png".</param>
    /// <param name="decode">From bytes to whatever finishing needs.</param>
    /// <param name="finish">From that to the asset.</param>
    /// <param name="uses">The "bundle#asset" references in a decoded file: they are decoded ahead, so that finishing does not have to wait for them.</param>
    public static void Add<TDecoded, T>(string ending, Func<AssetFile, TDecoded> decode, Func<TDecoded, T> finish,
        Func<TDecoded, IEnumerable<string>>? uses = null)
        where TDecoded : class where T : class =>
        ByEnding[ending] = new(typeof(T), file => decode(file), decoded => finish((TDecoded)decoded),
            uses is null ? null : decoded => uses((TDecoded)decoded));

    internal static Kind? Of(string fileName) => ByEnding.GetValueOrDefault(Path.GetExtension(fileName));
}
