using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Knights as they go into battle.</summary>
public static class BattleKnight
{
    static readonly Vector3 OutOfSight = new(500);

    /// <summary>Makes the figure of the player's knight or a member's, armed and ready, far away. Nothing comes when there is no template.</summary>
    public static IEnumerator Make(SceneObject parent, string uid, Action<VelmoraAvatar> ready)
    {
        var (player, friend) = (PlayerData.instance, PlayerData.instance.GetFriendData(uid));
        VelmoraAvatar? knight = null;
        yield return VelmoraAvatar.Make(parent, made => knight = made);
        if (knight is null)
            yield break;
        knight.Object.LocalPosition = OutOfSight;
        knight.SetupAvatar((friend is null ? player.KnightWithEquipment : friend.KnightWithEquipment) ?? new(), uid);
        while (knight.IsAvatarLoading)
            yield return null;
        yield return Arm(knight, friend is null ? player.Sheet : player.SheetOf(friend));
        ready(knight);
    }

    public static IEnumerator Arm(VelmoraAvatar knight, KnightSheet sheet)
    {
        var (held, spare) = BattleWeapons.Of(sheet);
        var isArmed = false;
        knight.SetupMultiWeapon(held, spare, _ => isArmed = true);
        while (!isArmed)
            yield return null;
        knight.AnimatorBody.SetInteger("job", (int)sheet.Job);
        knight.AnimatorBody.SetInteger("battleState", sheet.Pose);
        knight.AnimatorBody.SetTrigger("goBattle");
    }
}
