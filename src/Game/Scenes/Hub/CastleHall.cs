using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The castle's hall, as the screens know it that open there: the player's own knight, and viewers for what they show.</summary>
public abstract class CastleHall : VelmoraNpcSceneBase
{
    public VelmoraModelCamera FlowerpotCam = null!, SwordCam = null!, WeaponCam = null!;

    /// <summary>The hall while the player is there.</summary>
    public static CastleHall? Instance => World.First<CastleHall>();

    /// <summary>The player's knight; none until it has come.</summary>
    public VelmoraAvatar? Player { get; protected set; }

    /// <summary>Shows the knight in its place, at ease.</summary>
    public void ShowPlayer()
    {
        if (Player is not { IsAvatarLoading: false } knight)
            return;                                                 // it appears by itself when it is dressed
        knight.Object.LocalPosition = Vector3.Zero;
        knight.SetActive(true);
        if (knight.AnimatorBody.State?.Name != "Stand01")
            StandAtEase(knight);
    }

    protected static void StandAtEase(VelmoraAvatar knight)
    {
        knight.AnimatorBody.SetInteger("standState", 1);
        knight.AnimatorBody.SetTrigger("goStand");
    }
}
