namespace Velmora.Engine;

/// <summary>Draws the finished frame: what the cameras see, then the interface.</summary>
public static unsafe class Renderer
{
    /// <summary>Draws the interface over the scene, into the picture's part of the window. The interface toolkit sets it.</summary>
    internal static Action? DrawInterface { get; set; }

    internal static void Draw()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        Gl.ClearColor(0, 0, 0, 1);
        Gl.Clear(Gl.ColorBit | Gl.DepthBit);
        Gl.Viewport(Screen.Left, Screen.Bottom, Screen.Width, Screen.Height);
        DrawInterface?.Invoke();
    }
}
