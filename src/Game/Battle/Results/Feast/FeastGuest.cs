using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>One of the party at the end of a battle, with a bowl of its own.</summary>
sealed class FeastGuest : Component
{
    VelmoraAvatar? _knight;
    Routine? _act;

    public SceneObject Bowl { get; set; } = null!;

    /// <summary>The knight comes as soon as it is dressed; without a look only the bowl is there.</summary>
    public void Invite(string uid, KnightData? look)
    {
        if (look is not null)
            Run(VelmoraAvatar.Make(Object, knight =>
            {
                (_knight, knight.Layer) = (knight, Object.Layer);
                knight.SetupAvatar(look, uid);
            }));
    }

    /// <summary>Plays a state of a knight, once it is there; only the last one that was asked for.</summary>
    public void Do(string state, float delay = 0)
    {
        _act?.Kill();
        _act = Run(Act(state, delay));
    }

    IEnumerator Act(string state, float delay)
    {
        yield return Wait.Seconds(delay);
        yield return Wait.Until(() => _knight is { IsAvatarLoading: false });
        _knight!.PlayAnimation(state);
    }

    public void Put(Vector3 place, float turn, Vector3 bowl) => (Object.LocalPosition, Object.LocalAngles, Bowl.LocalPosition) = (place, new(0, turn, 0), bowl);

    public void MoveAside(float x, float bowl, float seconds)
    {
        Object.LocalMoveTo(Object.LocalPosition with { X = x }, seconds);
        Bowl.LocalMoveTo(Bowl.LocalPosition with { X = bowl }, seconds);
    }
}
