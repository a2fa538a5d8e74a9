namespace Velmora.Builder.Bundles;

/// <summary>A file of a bundle, written by hand or made.</summary>
/// <param name="source">Who answers for it: a path below content/, or a maker's name.</param>
public sealed class Asset(Place place, string source, bool isWritten, Func<string> hash, Func<byte[]> read)
{
    readonly Lazy<string> _hash = new(hash);

    public Place Place => place;
    public string Source => source;
    public bool IsWritten => isWritten;

    /// <summary>Of its bytes, or of all that it is made from.</summary>
    public string Hash => _hash.Value;

    /// <summary>Its bytes; makes them if they have not been made before.</summary>
    public byte[] Read() => read();
}
