namespace Velmora.Engine;

/// <summary>
/// Where the processor draws, the driver works out all corners on the thread that asks for them. There a second thread draws the figures
/// while the first draws shadows and the place, into the same picture: what is solid may come in any order.
/// </summary>
sealed unsafe class SecondHand
{
    /// <summary>Set on the second thread.</summary>
    [ThreadStatic] static SecondHand? _own;

    static SecondHand? _ofWindow;
    static bool _wasAsked;

    readonly SemaphoreSlim _isAsked = new(0), _hasShadows = new(0), _isDone = new(0);
    readonly List<ModelRenderer> _figures = [];
    readonly SharedContext _context;
    readonly Thread _thread;
    RenderTexture? _target;                 // none: the window closes
    ShaderKind _also;
    uint _frame, _array;
    Exception? _failure;

    SecondHand(SharedContext context)
    {
        _context = context;
        _thread = new Thread(Work) { IsBackground = true, Name = "figures" };
        _thread.Start();
    }

    /// <summary>Null where a graphics card draws, or the driver lets only one thread draw.</summary>
    public static SecondHand? OfWindow
    {
        get
        {
            if (IsResting)
                return null;
            if (!_wasAsked)
                (_wasAsked, _ofWindow) = (true, Begin());
            return _ofWindow;
        }
    }

    /// <summary>One thread draws everything, for whoever records or compares what it does.</summary>
    public static bool IsResting { get; set; }

    static SecondHand? Begin()
    {
        if (!Gpu.IsLlvmpipe || SharedContext.Create() is not { } context)
            return null;
        var hand = new SecondHand(context);
        hand._isDone.Wait();
        return hand.IsFine ? hand : null;
    }

    bool IsFine
    {
        get
        {
            if (_failure is not null)
                Log.Warning($"One thread draws alone from now on: {_failure.Message}");
            return _failure is null;
        }
    }

    /// <summary>It begins with the outlines of these figures. The target has been cleared, and everything that is sent once a frame has been sent.</summary>
    public void Draw(List<ModelRenderer> figures, RenderTexture target, ShaderKind also)
    {
        _figures.Clear();
        _figures.AddRange(figures);
        foreach (var figure in figures)
        {
            figure.Model!.Mesh.Send();
            foreach (var material in figure.Materials)
                _ = material.Picture?.Id;
        }
        (_target, _also) = (target, also);
        Gl.Finish();
        _isAsked.Release();
    }

    /// <summary>All shadows are cast: it goes on with the surfaces of the figures.</summary>
    public void GoOn()
    {
        Gl.Finish();
        _hasShadows.Release();
    }

    /// <summary>Waits until all of it is in the picture.</summary>
    public void Wait()
    {
        Gl.Finish();
        _isDone.Wait();
        _figures.Clear();
        if (!IsFine)
            _ofWindow = null;
    }

    /// <summary>
    /// Makes ready what a thread may not share with another: the order of a mesh's corners. False on the first thread, which keeps one for each mesh.
    /// </summary>
    public static bool Bind(uint corners, uint triangles)
    {
        if (_own is null)
            return false;
        Gl.BindBuffer(Gl.ArrayBuffer, corners);
        Gl.BindBuffer(Gl.ElementArrayBuffer, triangles);
        Mesh.DescribeCorners();
        return true;
    }

    void Work()
    {
        _own = this;
        try
        {
            Prepare();
            while (Answer())
                DrawFigures();
        }
        catch (Exception exception)
        {
            _failure = exception;
            _isDone.Release();
        }
        _context.Dispose();
    }

    /// <summary>Tells that all is done so far, and waits for more. False when there is none.</summary>
    bool Answer()
    {
        _isDone.Release();
        _isAsked.Wait();
        return _target is not null;
    }

    void Prepare()
    {
        if (!_context.Use())
            throw new InvalidOperationException("the driver refuses a second one");
        fixed (uint* frame = &_frame, array = &_array)
        {
            Gl.GenFramebuffers(1, frame);
            Gl.GenVertexArrays(1, array);
        }
        Gl.BindVertexArray(_array);
    }

    void DrawFigures()
    {
        _target!.JoinTo(_frame);
        Renderer.Begin();
        Renderer.DrawOutlines(_figures);
        _hasShadows.Wait();
        Renderer.DrawSurfaces(_figures, _also);
        Gl.Finish();
    }

    /// <summary>The window closes.</summary>
    public static void Forget()
    {
        _ofWindow?.Stop();
        (_ofWindow, _wasAsked) = (null, false);
    }

    void Stop()
    {
        _target = null;
        _hasShadows.Release();              // a failure elsewhere may have left it waiting
        _isAsked.Release();
        _thread.Join();
    }
}
