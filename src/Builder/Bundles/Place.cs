namespace Velmora.Builder.Bundles;

/// <summary>Where a file of content/ ends up: its bundle, and its name in there.</summary>
public readonly record struct Place(string Bundle, string File)
{
    /// <summary>No bundle: its files have addresses of their own on the content server, for pages and banners.</summary>
    public const string Pictures = "pictures";

    static readonly string[][] Families = [[".png", ".jpg"], [".wav", ".ogg", ".mp3", ".flac", ".qoa"]];

    /// <summary>The name by which the game asks for it.</summary>
    public string Asset => Path.GetFileNameWithoutExtension(File);

    /// <summary>Two files that would be the same asset have the same slot: a written "click.ogg" replaces a made "click.wav".</summary>
    public (string, string, string) Slot
    {
        get
        {
            var ending = Path.GetExtension(File);
            return (Bundle, Asset, Families.FirstOrDefault(family => family.Contains(ending))?[0] ?? ending);
        }
    }

    /// <summary>Null for what is no asset: the theme, what only the server knows, texts that only makers read (.txt) and notes (.md).</summary>
    public static Place? Of(string path)
    {
        if (Path.GetExtension(path) is ".txt" or ".md" or "")
            return null;
        var file = Path.GetFileName(path);
        return path.Split('/') switch
        {
            [_] or ["server", ..] => null,
            [Engine.Bundle.BuiltIn, _] => new(Engine.Bundle.BuiltIn, file),
            ["tables", _] => new("table/pack", file),
            [Pictures, _] => new(Pictures, file),
            [var folder, _] => new($"{folder}/{Path.GetFileNameWithoutExtension(file)}".ToLowerInvariant(), file),
            var parts => new(string.Join('/', parts[..^1]).ToLowerInvariant(), file),
        };
    }
}
