namespace Velmora.Engine;

/// <summary>Takes a picture of a screen's or scene's file, without the game around it: for whoever writes them.</summary>
public sealed class ScreenPhoto
{
    public required string Screen { get; init; }
    public required string Picture { get; init; }
    public int Width { get; init; } = 1920;
    public int Height { get; init; } = 1080;
    /// <summary>The theme's frame behind the screen.</summary>
    public string Backdrop { get; init; } = "backdrop";
    /// <summary>The folder of the bundles whose pictures the screen shows.</summary>
    public string Bundles { get; init; } = "";
    /// <summary>Puts it into the state that is wanted.</summary>
    public Action<SceneObject>? Prepare { get; init; }

    const int Frames = 20;                      // movements at the opening have gone on a little

    /// <exception cref="MarkupException">Names every fault of the file.</exception>
    public void Take()
    {
        var frame = 0;
        new WindowHost
        {
            IsHidden = true, Width = Width, Height = Height,
            Drawn = () =>
            {
                if (++frame < Frames)
                    return;
                File.WriteAllBytes(Picture, Renderer.Photograph().ToPng());
                Runtime.Quit();
            },
        }.Run(new RuntimeOptions { PlayerFolder = Path.GetTempPath() }, Show);
    }

    void Show()
    {
        var xml = File.ReadAllText(Screen);
        foreach (var bundle in Markup.ReferencesIn(xml).Select(reference => reference[..reference.IndexOf('#')]).Distinct())
            if (File.Exists(Path.Combine(Bundles, bundle)))
                Bundle.Open(bundle, File.OpenRead(Path.Combine(Bundles, bundle)));
        var template = Markup.Read(xml, Screen);
        var isScene = template.GetBelow<Camera>() is not null;
        var shown = template.Copy(isScene ? null : Stage(), active: true);
        Prepare?.Invoke(shown);
    }

    /// <summary>What screens stand on.</summary>
    SceneObject Stage()
    {
        var canvas = Canvas.Create("UIRoot").Object;
        var back = new SceneObject("Backdrop", canvas).Add<Image>();
        back.Style = Backdrop;
        back.Rect.Fill();
        return canvas;
    }
}
