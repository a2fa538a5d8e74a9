using System.Numerics;

namespace Velmora.Engine;

/// <summary>Something of the scene (particles, a model) that can also stand between elements of the interface.</summary>
interface IDrawnInPlace
{
    /// <summary>
    /// Draws over what is there now. The interface sends its own quads first and sets its own state anew afterwards.
    /// </summary>
    /// <param name="toClip">From the world to OpenGL's clip space, for row vectors.</param>
    /// <param name="alpha">What the groups above leave of it, 0 to 1.</param>
    void DrawInPlace(in Matrix4x4 toClip, float alpha);
}
