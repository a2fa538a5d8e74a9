using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Keeps a mark or a name over a thing of the scene, wherever the camera looks from, while the thing is there and in front of it.</summary>
public sealed class OverThing : Component
{
    SceneObject? _thing;
    Vector3 _offset;

    public void Follow(SceneObject thing, Vector3 offset)
    {
        (_thing, _offset) = (thing, offset);
        Step();
    }

    protected override void Step()
    {
        if (_thing is { IsActive: true } thing && Camera.Main?.WorldToScreen(thing.Position + _offset).Z > 0)
            (Object.LocalScale, Object.Position) = (Vector3.One, VelmoraUIRoot.instance.Position3DTo2D(thing.Position + _offset));
        else
            Object.LocalScale = Vector3.Zero;
    }
}
