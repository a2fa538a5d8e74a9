using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

// The knight turns under the finger, and a little further by itself.
public sealed partial class CreateCharacterUI
{
    const float DegreesPerUnit = 0.15f, Glide = 0.03f;      // of the speed is left after a second
    const float Facing = 0.4f;                              // seconds until it faces the camera again

    bool isDrag;
    float _turnSpeed;

    public void OnBeginDrag()
    {
        isDrag = true;
        Tween.Kill(currentAvatar);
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

    void Turn(float degrees) => currentAvatar.Object.LocalRotation *= Angles.ToRotation(new(0, degrees, 0));

    /// <summary>Who works on a face wants to see it: it turns to the camera, without a helmet.</summary>
    void ShowFace()
    {
        _turnSpeed = 0;
        Tween.Kill(currentAvatar);
        Tween.To(() => currentAvatar.Object.LocalRotation, turn => currentAvatar.Object.LocalRotation = turn, Quaternion.Identity, Facing).WithTarget(currentAvatar);
        if (enableHelmet)
            Run(TakeHelmetOff());
    }

    /// <summary>For good, or a new gender would put it on again. Whoever goes on to the classes gets theirs.</summary>
    IEnumerator TakeHelmetOff()
    {
        enableHelmet = false;
        while (!IsReady)
            yield return null;
        if (currentLayoutState >= LayoutState.Job)
            yield break;
        currentAvatar.KnightData.HairItemId = 0;
        currentAvatar.EnableHairItem(false);
    }
}
