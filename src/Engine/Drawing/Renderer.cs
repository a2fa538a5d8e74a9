using System.Numerics;

namespace Velmora.Engine;

/// <summary>How much the graphics card is asked to do.</summary>
public enum Quality
{
    /// <summary>No shadows but a round one under figures, no outlines, fewer pixels, edges only softened.</summary>
    Low,
    High,
}

/// <summary>Draws the finished frame: what the cameras see, then the interface.</summary>
public static unsafe class Renderer
{
    const float FewerPixels = .7f;          // of the width and height
    const int Crowd = 20;                   // more figures cost the processor so much that it leaves pixels out

    static RenderTexture? _scene, _still;   // as it was drawn; smoothed, while it stands still
    static int _figures;                    // in the scene, seen or not
    static bool _isCrowded;
    static bool _isFinished;                // the scene needs no more smoothing
    static Camera? _lastMain;               // draws it once more in another size or quality, though it may be switched off by now
    static (int Width, int Height, Quality Quality) _drawn;
    static SmoothTarget? _smooth;
    static ShadowMap? _shadow;
    static EdgeSmoothing? _edges;
    static uint _frameBuffer;
    static FrameBlock _block;

    public static Quality Quality { get; set; } = Quality.High;

    /// <summary>Draws the interface over the scene, into the picture's part of the window. The interface toolkit sets it.</summary>
    internal static Action? DrawInterface { get; set; }

    /// <summary>Edges of the scene are drawn with four samples a pixel, not softened afterwards.</summary>
    static bool HasSamples => Quality == Quality.High && !Gpu.IsSoftware;

    /// <summary>The scene as it was last drawn.</summary>
    internal static RenderTexture Scene
    {
        get
        {
            var share = Quality == Quality.Low || Gpu.IsSoftware && _isCrowded ? FewerPixels : 1;
            var (width, height) = ((int)(Screen.Width * share), (int)(Screen.Height * share));
            return (_scene ??= new RenderTexture(width, height)).Resize(width, height);
        }
    }

    internal static void Draw()
    {
        for (var i = 0; i < Camera.Active.Count; i++)
            if (Camera.Active[i] is { Target: { } target } camera)
                Draw(camera, target);
        if (Camera.Main is not null)            // else the picture stays, and so does its size
            _isCrowded = _figures > Crowd;
        var scene = Scene;
        var wanted = (Screen.Width, Screen.Height, Quality);
        _isFinished &= wanted == _drawn;
        if ((Camera.Main ?? (wanted == _drawn ? null : _lastMain.Alive())) is { } main)
        {
            Draw(main, scene);
            _isFinished = HasSamples;
            _lastMain = main;
            _figures = ModelDrawing.FigureCount;
        }
        _drawn = wanted;

        ScreenBlur.Make(BlurSource.Scene);

        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        Gl.ClearColor(0, 0, 0, 1);
        Gl.Clear(Gl.ColorBit);
        Gl.Viewport(Screen.Left, Screen.Bottom, Screen.Width, Screen.Height);
        if (_isFinished)
            Show(HasSamples ? scene : _still!);
        else
            Smooth(scene);
        DrawInterface?.Invoke();
        ScreenBlur.Make(BlurSource.SceneAndInterface);
    }

    /// <summary>Smooths it on its way to the window. One that stands still is kept like that.</summary>
    static void Smooth(RenderTexture scene)
    {
        (_edges ??= new EdgeSmoothing()).Draw(scene);
        if (Camera.Main is not null)
            return;
        var (width, height) = (Screen.Width, Screen.Height);
        _still = (_still ?? new RenderTexture(width, height)).Resize(width, height);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, _still.Frame);
        Gl.BlitFramebuffer(Screen.Left, Screen.Bottom, Screen.Left + width, Screen.Bottom + height, 0, 0, width, height, Gl.ColorBit, Gl.Nearest);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        _isFinished = true;
    }

    static void Show(RenderTexture scene)
    {
        Gl.BindFramebuffer(Gl.ReadFramebuffer, scene.Frame);
        Gl.BlitFramebuffer(0, 0, scene.Width, scene.Height, Screen.Left, Screen.Bottom, Screen.Left + scene.Width, Screen.Bottom + scene.Height,
            Gl.ColorBit, Gl.Nearest);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
    }

    /// <summary>Reads what is on the screen after a frame.</summary>
    internal static Texture Photograph()
    {
        var pixels = new byte[Screen.Width * Screen.Height * 4];
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        fixed (byte* data = pixels)
            Gl.ReadPixels(Screen.Left, Screen.Bottom, Screen.Width, Screen.Height, Gl.Rgba, Gl.UnsignedByte, data);
        for (var i = 3; i < pixels.Length; i += 4)
            pixels[i] = 255;
        return new Texture(Screen.Width, Screen.Height, pixels);
    }

    internal static void Draw(Camera camera, RenderTexture target)
    {
        ModelDrawing.SendBones(camera.Mask);
        var hasShadow = Light(camera, target);
        Shown.Choose(_block, target.Height);
        Send(_block);
        Begin();
        var also = (hasShadow ? ShaderKind.Shadow : 0) | (_block.LampColors[0] != default ? ShaderKind.Lamps : 0);
        var canvas = HasSamples || target != _scene ? _smooth ??= new SmoothTarget() : null;
        CastShadows(also);
        canvas?.Begin(target);
        if (canvas is null)
        {
            Gl.BindFramebuffer(Gl.Framebuffer, target.FrameWithDepth);
            Gl.Viewport(0, 0, target.Width, target.Height);
        }
        var back = camera.Background ?? (target == _scene ? new Color(_block.Fog.X, _block.Fog.Y, _block.Fog.Z) : new Color(0, 0, 0, 0));
        Gl.ClearColor(back.R * back.A, back.G * back.A, back.B * back.A, back.A);
        Gl.Clear(Gl.ColorBit | Gl.DepthBit);
        DrawSolid(also);
        Gl.Enable(Gl.Blend);
        Gl.DepthMask(0);
        ModelDrawing.Draw(Shown.All, ShaderKind.Glass, also, _block.ToClip);
        DrawParticles(camera);
        Gl.DepthMask(1);
        End();
        canvas?.End(target);
    }

    /// <summary>Draws one model between elements of the interface, in the light of a studio.</summary>
    internal static void DrawInPlace(ModelRenderer figure, in Matrix4x4 toClip)
    {
        const float depth = 10_000;             // canvas units before and behind the screen
        Shown.ChooseOnly(figure);
        ModelDrawing.SendBones(Shown.All);
        _block.Set(Engine.Light.Studio, 1);
        _block.ToClip = toClip with { M13 = 0, M23 = 0, M33 = -1 / depth, M43 = 0 };
        _block.Eye = new Vector4(0, 0, depth, MathF.Max(1.5f / 540, 2.2f / Screen.Height));
        _block.Sun.W = Screen.Shape;
        _block.FogRange.Z = 1 / toClip.M22;
        Send(_block);
        Begin();
        Gl.Clear(Gl.DepthBit);
        DrawSolid(0);
        End();
    }

    static void Begin()
    {
        Gl.BindBufferBase(Gl.UniformBuffer, Shader.FrameBlock, _frameBuffer);
        Gl.Enable(Gl.DepthTest);
        Gl.Enable(Gl.CullFaces);
        Gl.Disable(Gl.Blend);
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.DepthMask(1);
        Gl.BlendFunc(Gl.One, Gl.OneMinusSrcAlpha);
    }

    static void End()
    {
        Gl.DepthRange(0, 1);
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.CullFaces);
    }

    static void DrawSolid(ShaderKind also)
    {
        Gl.ActiveTexture(Gl.Texture1);
        Gl.BindTexture(Gl.Texture2D, _shadow?.Texture ?? 0);
        Gl.ActiveTexture(Gl.Texture0);
        Gl.DepthRange(0, ModelDrawing.Scene);
        ModelDrawing.Draw(Shown.All, 0, also, _block.ToClip);
        ModelDrawing.Draw(Shown.All, ShaderKind.Sky);
        if (Quality == Quality.Low)
            return;
        Gl.CullFace(Gl.Front);
        ModelDrawing.Draw(Shown.All, ShaderKind.Outline);
        Gl.CullFace(Gl.Back);
    }

    static void DrawParticles(Camera camera)
    {
        if (camera.Light.Length == 0)
            foreach (var lamp in SceneLamp.Shining)
                lamp.SendGlow();
        foreach (var figure in Shown.All)
            if (figure.IsInCrowd || Quality == Quality.Low)
                figure.SendBlob();
        foreach (var system in ParticleSystem.Active)
            if ((camera.Mask & 1u << system.Object.Layer) != 0 && system.Object.GetAbove<Canvas>() is null)
                system.Send();
        ParticleDrawing.Draw(_block.ToClip, new Vector2(camera.Projection.M11, camera.Projection.M22));
    }

    /// <summary>Fills what the shaders share; true when the sun casts shadows.</summary>
    static bool Light(Camera camera, RenderTexture target)
    {
        var scene = camera.Light.Length == 0 ? SceneLight.Current : null;
        _block.Set(scene?.Light ?? Engine.Light.Places.GetValueOrDefault(camera.Light) ?? Engine.Light.Studio, scene?.Brightness ?? 1);
        var projection = camera.Projection;
        _block.ToClip = camera.View * projection;
        _block.Eye = new Vector4(camera.Object.Position, MathF.Max(1.5f / 540, 2.2f / target.Height));
        _block.Sun.W = (float)target.Width / target.Height;
        _block.FogRange.Z = 1 / projection.M22;
        var ahead = camera.Object.Position + camera.Object.Forward * 8;
        if (scene is null)
        {
            ((Span<Vector4>)_block.LampColors).Clear();
            return false;
        }
        SceneLamp.Choose(ahead, _block.LampPlaces, _block.LampColors);
        _block.ToShadow = ShadowMap.Place(new(_block.Sun.X, _block.Sun.Y, _block.Sun.Z), scene.Object.Position, scene.ShadowReach);
        return Quality == Quality.High;
    }

    static void CastShadows(ShaderKind also)
    {
        if ((also & ShaderKind.Shadow) != 0)
            (_shadow ??= new ShadowMap()).Draw(_block);
    }

    static void Send(in FrameBlock block)
    {
        if (_frameBuffer == 0)
            fixed (uint* buffer = &_frameBuffer)
                Gl.GenBuffers(1, buffer);
        Gl.BindBuffer(Gl.UniformBuffer, _frameBuffer);
        fixed (void* data = &block)
            Gl.BufferData(Gl.UniformBuffer, sizeof(FrameBlock), data, Gl.StreamDraw);
    }

    /// <summary>The window is gone, and everything on the graphics card with it.</summary>
    internal static void Forget()
    {
        _scene = _still = null;
        _isFinished = false;
        _smooth = null;
        _shadow = null;
        _edges = null;
        _frameBuffer = 0;
        ModelDrawing.Forget();
        ParticleDrawing.Forget();
        ModelShader.Forget();
        Painter.Forget();
    }
}
