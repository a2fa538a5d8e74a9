using System.Numerics;

namespace Velmora.Engine;

/// <summary>What the sun sees. The place is drawn once and kept; what moves is drawn over a copy of it in every frame.</summary>
sealed unsafe class ShadowMap
{
    static readonly int Size = Gpu.IsSoftware ? 1536 : 2048;        // as in model.frag, where a graphics card draws
    const float Depth = 60;                 // metres before and behind the middle
    const int FramesUntilStill = 20;

    readonly uint[] _textures = new uint[2];
    readonly uint[] _frames = new uint[2];  // the place alone; with what moves
    readonly List<ModelRenderer> _still = [], _moving = [];
    int _kept;

    public ShadowMap()
    {
        var farthest = stackalloc float[] { 1, 1, 1, 1 };
        fixed (uint* textures = _textures, frames = _frames)
        {
            Gl.GenTextures(2, textures);
            Gl.GenFramebuffers(2, frames);
        }
        for (var i = 0; i < 2; i++)
        {
            Gl.BindTexture(Gl.Texture2D, _textures[i]);
            Gl.TexImage2D(Gl.Texture2D, 0, (int)Gl.DepthComponent16, Size, Size, 0, Gl.DepthComponent, Gl.UnsignedShort, null);
            Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, Gl.Linear);
            Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, Gl.Linear);
            Gl.TexParameteri(Gl.Texture2D, Gl.WrapS, Gl.ClampToBorder);
            Gl.TexParameteri(Gl.Texture2D, Gl.WrapT, Gl.ClampToBorder);
            Gl.TexParameterfv(Gl.Texture2D, Gl.BorderColor, farthest);      // the sun shines beyond the map
            Gl.TexParameteri(Gl.Texture2D, Gl.CompareMode, Gl.CompareToTexture);
            Gl.TexParameteri(Gl.Texture2D, Gl.CompareFunc, (int)Gl.LessOrEqual);
            Gl.BindFramebuffer(Gl.Framebuffer, _frames[i]);
            Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.DepthAttachment, Gl.Texture2D, _textures[i], 0);
            Gl.DrawBuffer(Gl.None);
            Gl.ReadBuffer(Gl.None);
        }
    }

    public uint Texture => _textures[1];

    /// <summary>From the world to 0 to 1 across and into the map.</summary>
    public static Matrix4x4 Place(Vector3 sun, Vector3 middle, float reach)
    {
        // Its rows run as the fronts of houses do, so that the shadows of eaves and beams have no steps.
        var up = MathF.Abs(sun.X) > .99f ? Vector3.UnitY : Vector3.Cross(sun, Vector3.UnitX);
        return Matrix4x4.CreateLookAt(middle + sun * Depth, middle, up)
            * Matrix4x4.CreateOrthographic(reach * 2, reach * 2, 0, Depth * 2)      // depth from 0 to 1
            * new Matrix4x4(.5f, 0, 0, 0, 0, .5f, 0, 0, 0, 0, 1, 0, .5f, .5f, 0, 1);
    }

    public void Draw(in FrameBlock block)
    {
        var place = Sort(block);
        Gl.Viewport(0, 0, Size, Size);
        Gl.Enable(Gl.PolygonOffsetFill);
        Gl.PolygonOffset(1.5f, 2);
        if (place != _kept)
        {
            _kept = place;
            Gl.BindFramebuffer(Gl.Framebuffer, _frames[0]);
            Gl.Clear(Gl.DepthBit);
            ModelDrawing.Draw(_still, ShaderKind.ShadowMap);
        }
        Gl.BindFramebuffer(Gl.ReadFramebuffer, _frames[0]);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, _frames[1]);
        Gl.BlitFramebuffer(0, 0, Size, Size, 0, 0, Size, Size, Gl.DepthBit, Gl.Nearest);
        Gl.BindFramebuffer(Gl.Framebuffer, _frames[1]);
        ModelDrawing.Draw(_moving, ShaderKind.ShadowMap);
        Gl.Disable(Gl.PolygonOffsetFill);
    }

    /// <summary>Parts the models into still ones and those moving ones whose shadows can be seen; returns a number that changes with the still ones.</summary>
    int Sort(in FrameBlock block)
    {
        _still.Clear();
        _moving.Clear();
        var hash = new HashCode();
        hash.Add(block.ToShadow);
        foreach (var figure in ModelRenderer.Active)
        {
            if (figure.FirstRow < 0)
                continue;
            if (!figure.IsStill(FramesUntilStill))
            {
                var (middle, radius) = figure.Sphere;
                if (!figure.IsInCrowd && Shown.IsShadowIn(middle, radius, block.Sun.AsVector3(), block.ToClip))
                    _moving.Add(figure);
                continue;
            }
            _still.Add(figure);
            hash.Add(figure.Object.Id);
            hash.Add(figure.Stamp);
        }
        return hash.ToHashCode();
    }
}
