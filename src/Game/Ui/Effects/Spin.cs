using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Turns its object all the time: rays, rings of light, the connecting indicator.</summary>
public sealed class Spin : Component
{
    /// <summary>Anticlockwise; below 0 clockwise.</summary>
    public float DegreesPerSecond = -90;

    /// <summary>Moves on by jerks of this many degrees; 0 turns smoothly.</summary>
    public float By;

    float _angle;

    protected override void Step()
    {
        _angle = (_angle + DegreesPerSecond * GameTime.Delta) % 360;
        Object.LocalAngles = new(0, 0, By > 0 ? MathF.Floor(_angle / By) * By : _angle);
    }
}
