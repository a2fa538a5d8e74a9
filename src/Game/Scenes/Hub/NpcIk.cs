/*
 * Eases one weight between 0 and 1 and uses it in each step to turn the Animator found below this
 * object. SetLookAtTarget only stores the target and starts the tween; Step does the turning.
 */
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets somebody turn head and shoulders towards something, softly.</summary>
public sealed class NpcIk : Component
{
    const float FadeTime = 0.5f;                            // seconds

    public float lookAtWeight = 1, bodyWeight = 0.3f, headWeight = 0.8f, eyesWeight = 1, clampWeight = 0.5f;

    Animator? thisAnimator;
    SceneObject? lookAtObj;
    Vector3 _lookAt;                                        // stays when the target goes: the head turns back from there
    float ikTargetWeight;

    protected override void FirstActive()
    {
        thisAnimator = Object.GetBelow<Animator>(includeInactive: true);
        if (thisAnimator is not null)
            return;
        Log.Error("此NPC要有avatar才能用IK");
        Remove();
    }

    public void SetLookAtTarget(SceneObject? target)
    {
        lookAtObj = target;
        // Two tweens would both write ikTargetWeight. The new one starts from the weight reached,
        // so a change of mind at 0.5 goes on from 0.5 without a jump.
        Tween.Kill(this);
        Tween.To(() => ikTargetWeight, value => ikTargetWeight = value, target is null ? 0 : 1, FadeTime).WithTarget(this);
    }

    protected override void Step()
    {
        if (lookAtObj.Alive() is { } target)
            _lookAt = target.Position;
        thisAnimator?.LookAt(_lookAt, lookAtWeight * ikTargetWeight, bodyWeight, headWeight, clampWeight);
    }
}
