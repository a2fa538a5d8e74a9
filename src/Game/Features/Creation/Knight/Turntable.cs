using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Turns the knight under the finger, and a little further by itself.</summary>
[Needs(typeof(CreationKnight))]
public sealed class Turntable : Component
{
    const float DegreesPerUnit = 0.15f, Glide = 0.03f;      // of the speed is left after a second
    const float Facing = 0.4f;                              // seconds until it faces the camera again

    float _turnSpeed;

    public bool isDrag { get; private set; }

    VelmoraAvatar Knight => Get<CreationKnight>()!.currentAvatar;

    public void OnBeginDrag()
    {
        isDrag = true;
        Tween.Kill(Knight);
    }

    public void OnDragAvatar(PointerEvent eventData)
    {
        Turn(eventData.Delta.X * DegreesPerUnit);
        if (GameTime.RealDelta > 0)
            _turnSpeed = float.Lerp(_turnSpeed, eventData.Delta.X * DegreesPerUnit / GameTime.RealDelta, 0.4f);
    }

    public void OnEndDrag() => isDrag = false;

    protected override void Step()
    {
        if (isDrag || MathF.Abs(_turnSpeed) < 1)
            return;
        Turn(_turnSpeed * GameTime.Delta);
        _turnSpeed *= MathF.Pow(Glide, GameTime.Delta);
    }

    void Turn(float degrees) => Knight.Object.LocalRotation *= Angles.ToRotation(new(0, degrees, 0));

    /// <summary>Back to the camera.</summary>
    public void Face()
    {
        _turnSpeed = 0;
        var knight = Knight;
        Tween.Kill(knight);
        Tween.To(() => knight.Object.LocalRotation, turn => knight.Object.LocalRotation = turn, Quaternion.Identity, Facing).WithTarget(knight);
    }
}
