namespace Velmora.Engine;

/// <summary>A picture that cameras draw. Seen through with alpha where they drew nothing.</summary>
public sealed unsafe class RenderTexture(int width, int height) : Texture(width, height)
{
    uint _frame, _depth;

    /// <summary>It is as large as the screen, or a share of that, and is seen all over it.</summary>
    public bool FillsScreen { get; init; }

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

    /// <summary>The same, for models among what is drawn.</summary>
    internal uint FrameWithDepth
    {
        get
        {
            var frame = Frame;
            if (_depth != 0)
                return frame;
            fixed (uint* depth = &_depth)
                Gl.GenRenderbuffers(1, depth);
            Gl.BindRenderbuffer(Gl.Renderbuffer, _depth);
            Gl.RenderbufferStorageMultisample(Gl.Renderbuffer, 0, Gl.DepthComponent24, Width, Height);
            Gl.BindFramebuffer(Gl.Framebuffer, frame);
            Gl.FramebufferRenderbuffer(Gl.Framebuffer, Gl.DepthAttachment, Gl.Renderbuffer, _depth);
            return frame;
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

    /// <summary>Takes another size, and is clear then.</summary>
    public RenderTexture Resize(int width, int height)
    {
        if ((width, height) != (Width, Height))
            Clear(width, height);
        return this;
    }

    private protected override void Forget()
    {
        if (_frame != 0 && Gpu.IsReady)
            fixed (uint* frame = &_frame)
                Gl.DeleteFramebuffers(1, frame);
        if (_depth != 0 && Gpu.IsReady)
            fixed (uint* depth = &_depth)
                Gl.DeleteRenderbuffers(1, depth);
        _frame = _depth = 0;
        base.Forget();
    }
}
