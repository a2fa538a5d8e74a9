using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The player's own knight, in the middle of a square. It steps out of nothing when it is dressed; nobody waits for it.</summary>
public sealed class PlayerKnight : Component
{
    /// <summary>Where it stands, by the name of a place in the scene's model; left out, where this object is.</summary>
    public string spot = "";

    public void Appear()
    {
        if (PlayerData.instance.Uid.Length == 0)
            return;
        if (spot.Length > 0 && Object.FindSpot(spot) is { } place)
            (Object.Position, Object.Rotation) = (place.Position, place.Rotation);
        Run(VelmoraAvatar.Make(Object, static knight =>
        {
            knight.DefaultAnimatorStateNameHash = Animator.Hash("Stand01");
            knight.SetupAvatar(PlayerData.instance.KnightWithEquipment, PlayerData.instance.Uid, _dissolveEffect: true);
        }));
    }
}
