namespace Velmora.Engine;

/// <summary>Takes a picture of a screen's or scene's file, without the game around it: for whoever writes them.</summary>
public sealed class ScreenPhoto : Photo
{
    public required string Screen { get; init; }

    const int Frames = 20;                      // movements at the opening have gone on a little

    int _frames;

    private protected override bool IsReady() => ++_frames >= Frames;

    private protected override void Build()
    {
        var template = Read(File.ReadAllText(Screen), Screen);
        template.Copy(template.GetBelow<Camera>() is null ? Stage() : null, active: true);
    }

    /// <summary>What screens stand on.</summary>
    static SceneObject Stage()
    {
        var canvas = Canvas.Create("UIRoot").Object;
        var back = new SceneObject("Backdrop", canvas).Add<Image>();
        back.Style = "backdrop";
        back.Rect.Fill();
        return canvas;
    }
}
