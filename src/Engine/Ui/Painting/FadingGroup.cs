using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// What a group holds while it fades: drawn on a picture of its own, which then lies over the rest as one, so that nothing in it shows
/// what it covers. Groups on the same level share a picture.
/// </summary>
sealed unsafe class FadingGroup(int level) : IDrawnInPlace
{
    static readonly List<RenderTexture> Pictures = [];          // one for each level

    /// <summary>The part of the canvas that is drawn on.</summary>
    public Area Area { get; set; }

    public int Level => level;

    public static RenderTexture PictureOf(int level)
    {
        while (Pictures.Count <= level)
            Pictures.Add(new RenderTexture(Screen.Width, Screen.Height));
        return Pictures[level].Resize(Screen.Width, Screen.Height);
    }

    /// <summary>From now on everything is drawn on its picture, which is clear.</summary>
    void IDrawnInPlace.DrawInPlace(in Matrix4x4 toClip, float alpha)
    {
        DrawOn(level);
        var scale = Screen.Width / Canvas.Size.X;
        var (min, size) = ((Area.Min + Canvas.Size / 2) * scale, Area.Size * scale);
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor((int)min.X - 1, (int)min.Y - 1, (int)size.X + 3, (int)size.Y + 3);
        Gl.ClearColor(0, 0, 0, 0);
        Gl.Clear(Gl.ColorBit);
        Gl.Disable(Gl.ScissorTest);
    }

    /// <summary>Below the first level lies the window.</summary>
    static void DrawOn(int level)
    {
        Gl.BindFramebuffer(Gl.Framebuffer, level < 0 ? 0 : PictureOf(level).FrameWithDepth);
        Gl.Viewport(level < 0 ? Screen.Left : 0, level < 0 ? Screen.Bottom : 0, Screen.Width, Screen.Height);
    }

    /// <summary>Everything in the group has been drawn.</summary>
    public sealed class End(int level) : IDrawnInPlace
    {
        void IDrawnInPlace.DrawInPlace(in Matrix4x4 toClip, float alpha) => DrawOn(level - 1);
    }

    /// <summary>The window is gone, and the pictures with it.</summary>
    public static void Forget() => Pictures.Clear();
}
