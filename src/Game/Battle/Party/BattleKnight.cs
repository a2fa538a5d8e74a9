using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>Knights as they go into battle.</summary>
public static class BattleKnight
{
    static readonly Vector3 OutOfSight = new(500);

    /// <summary>Makes the figure of the player's knight or a member's, armed and ready, far away. Nothing comes when there is no template.</summary>
    public static IEnumerator Make(SceneObject parent, string uid, Action<VelmoraAvatar> ready)
    {
        var (player, friend) = (PlayerData.instance, PlayerData.instance.GetFriendData(uid));
        return Make(parent, player.KnightOf(uid) ?? new(), uid, friend is null ? player.Sheet : player.SheetOf(friend), ready);
    }

    /// <inheritdoc cref="Make(SceneObject, string, Action{VelmoraAvatar})"/>
    /// <param name="look">With what it wears.</param>
    /// <param name="owner">User id; empty for somebody who is neither the player nor a member.</param>
    public static IEnumerator Make(SceneObject parent, KnightData look, string owner, KnightSheet sheet, Action<VelmoraAvatar> ready)
    {
        VelmoraAvatar? knight = null;
        yield return VelmoraAvatar.Make(parent, made => knight = made);
        if (knight is null)
            yield break;
        knight.Object.LocalPosition = OutOfSight;
        knight.SetupAvatar(look, owner);
        while (knight.IsAvatarLoading)
            yield return null;
        yield return Arm(knight, sheet);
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
