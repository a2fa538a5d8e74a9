namespace Velmora.Engine;

/// <summary>A photograph for makers: a hidden window, one picture, the end.</summary>
public abstract class Photo
{
    /// <summary>The file that is written.</summary>
    public required string Picture { get; init; }
    public int Width { get; init; } = 1920;
    public int Height { get; init; } = 1080;

    /// <summary>The folder of the bundles that are seen, and the file of the one that comes with the program.</summary>
    public string Bundles { get; init; } = "";
    public string? BuiltIn { get; init; }

    /// <exception cref="MarkupException">Names every fault of a file.</exception>
    public void Take() => new WindowHost
    {
        IsHidden = true, Width = Width, Height = Height,
        Drawn = () =>
        {
            if (!IsReady())
                return;
            File.WriteAllBytes(Picture, Renderer.Photograph().ToPng());
            Runtime.Quit();
        },
    }.Run(new RuntimeOptions { PlayerFolder = Path.GetTempPath(), BuiltIn = BuiltIn }, Build);

    /// <summary>Makes what is seen.</summary>
    private protected abstract void Build();

    /// <summary>Asked after each frame.</summary>
    private protected abstract bool IsReady();

    /// <summary>Reads a template, with the bundles open that it names.</summary>
    private protected SceneObject Read(string xml, string name)
    {
        foreach (var bundle in Markup.ReferencesIn(xml).Select(reference => reference[..reference.IndexOf('#')]).Distinct())
            if (Bundle.Find(bundle) is null && File.Exists(Path.Combine(Bundles, bundle)))
                Bundle.Open(bundle, File.OpenRead(Path.Combine(Bundles, bundle)));
        return Markup.Read(xml, name);
    }
}
