using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The lens that belongs to a place for the camera, in degrees.</summary>
public sealed class CameraAnchorInfo : Component
{
    public int fov = 34;
}
