namespace Velmora.Engine;

/// <summary>A file inside a bundle, as a reader of its kind gets it.</summary>
/// <param name="Bundle">The bundle it lies in, for files that name others beside them.</param>
public sealed record AssetFile(Bundle Bundle, string Name, byte[] Bytes);

/// <summary>How files become assets, by their ending. Each part of the engine adds its own kinds.</summary>
public static class AssetKinds
{
    internal sealed record Kind(Type Type, Func<AssetFile, object> Decode, Func<object, object> Finish);

    static readonly Dictionary<string, Kind> ByEnding = [];

    /// <summary>
    /// Files with this ending become a <typeparamref name="T"/>. Decoding may run on any thread; finishing (textures, buffers) on the game's own.
    /// An asset that is <see cref="IDisposable"/> is disposed with its bundle.
    /// </summary>
    public static void Add<TDecoded, T>(string ending, Func<AssetFile, TDecoded> decode, Func<TDecoded, T> finish)
        where TDecoded : class where T : class =>
        ByEnding[ending] = new(typeof(T), file => decode(file), decoded => finish((TDecoded)decoded));

    internal static Kind? Of(string fileName) => ByEnding.GetValueOrDefault(Path.GetExtension(fileName));
}
