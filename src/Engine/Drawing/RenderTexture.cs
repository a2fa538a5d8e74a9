namespace Velmora.Engine;

/// <summary>A picture that cameras draw. Seen through with alpha where they drew nothing.</summary>
public sealed unsafe class RenderTexture(int width, int height) : Texture(width, height)
{
    uint _frame;

    /// <summary>Its framebuffer.</summary>
    internal uint Frame
    {
        get
        {
            if (_frame != 0)
                return _frame;
            fixed (uint* frame = &_frame)
                Gl.GenFramebuffers(1, frame);
            var texture = Id;
            Gl.BindFramebuffer(Gl.Framebuffer, _frame);
            Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment0, Gl.Texture2D, texture, 0);
            return _frame;
        }
    }

    /// <summary>Reads the picture back, rows from bottom to top; clear without a window.</summary>
    public Texture Read()
    {
        var pixels = new byte[Width * Height * 4];
        if (Gpu.IsReady)
        {
            Gl.BindFramebuffer(Gl.Framebuffer, Frame);
            fixed (byte* data = pixels)
                Gl.ReadPixels(0, 0, Width, Height, Gl.Rgba, Gl.UnsignedByte, data);
        }
        return new Texture(Width, Height, pixels);
    }

    public override void Dispose()
    {
        if (_frame != 0 && Gpu.IsReady)
            fixed (uint* frame = &_frame)
                Gl.DeleteFramebuffers(1, frame);
        _frame = 0;
        base.Dispose();
    }
}
