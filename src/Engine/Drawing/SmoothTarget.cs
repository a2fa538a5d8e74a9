namespace Velmora.Engine;

/// <summary>Where scenes are drawn with several samples a pixel before they become a plain picture. All sizes share one.</summary>
sealed unsafe class SmoothTarget
{
    const int Samples = 4;

    uint _frame;
    readonly uint[] _buffers = new uint[2];
    int _width, _height;

    /// <summary>Drawing goes here from now on.</summary>
    public void Begin(Texture target)
    {
        if (target.Width > _width || target.Height > _height)
            Create(Math.Max(_width, target.Width), Math.Max(_height, target.Height));
        Gl.BindFramebuffer(Gl.Framebuffer, _frame);
        Gl.Viewport(0, 0, target.Width, target.Height);
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(0, 0, target.Width, target.Height);
    }

    /// <summary>Copies the picture to where it belongs.</summary>
    public void End(RenderTexture target)
    {
        Gl.Disable(Gl.ScissorTest);
        var to = target.Frame;
        Gl.BindFramebuffer(Gl.ReadFramebuffer, _frame);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, to);
        Gl.BlitFramebuffer(0, 0, target.Width, target.Height, 0, 0, target.Width, target.Height, Gl.ColorBit, Gl.Nearest);
    }

    void Create(int width, int height)
    {
        (_width, _height) = (width, height);
        fixed (uint* frame = &_frame, buffers = _buffers)
        {
            if (_frame != 0)
            {
                Gl.DeleteFramebuffers(1, frame);
                Gl.DeleteRenderbuffers(2, buffers);
            }
            Gl.GenFramebuffers(1, frame);
            Gl.GenRenderbuffers(2, buffers);
        }
        Gl.BindFramebuffer(Gl.Framebuffer, _frame);
        Attach(0, Gl.Rgba8, Gl.ColorAttachment0);
        Attach(1, Gl.DepthComponent24, Gl.DepthAttachment);
        if (Gl.CheckFramebufferStatus(Gl.Framebuffer) != Gl.FramebufferComplete)
            throw new InvalidOperationException($"The graphics card refuses a picture of {width} x {height} with {Samples} samples.");
    }

    void Attach(int buffer, uint format, uint place)
    {
        Gl.BindRenderbuffer(Gl.Renderbuffer, _buffers[buffer]);
        Gl.RenderbufferStorageMultisample(Gl.Renderbuffer, Samples, format, _width, _height);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, place, Gl.Renderbuffer, _buffers[buffer]);
    }
}
