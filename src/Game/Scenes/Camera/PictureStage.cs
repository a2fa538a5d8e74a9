using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A stage that stands out of everybody's sight. Only a camera of its own sees it, and draws the picture that a screen shows.</summary>
public abstract class PictureStage : Component
{
    public Camera Cam = null!;

    RenderTexture _picture = null!;

    /// <summary>What the camera draws; as fine as the window, where there is a graphics card.</summary>
    public Texture Picture => _picture;

    /// <summary>How fine it is without one, for each direction.</summary>
    protected virtual float CoarseShare => .6f;

    protected override void Created()
    {
        Cam.Mask = Layers.Mask(Layers.ModelToRenderTexture);
        Cam.Target = _picture = new RenderTexture(Screen.Width, Screen.Height) { FillsScreen = true };
        Step();
    }

    protected override void Step()
    {
        var share = Gpu.IsSoftware || Renderer.Quality == Quality.Low ? CoarseShare : 1;
        _picture.Resize((int)(Screen.Width * share), (int)(Screen.Height * share));
    }

    protected override void Destroyed()
    {
        Cam.Target = null;
        _picture.Dispose();
    }
}
