using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A weapon that belongs to a pose.</summary>
/// <param name="Slot">Of the equipment, from 0.</param>
/// <param name="Plain">A row of the table Parameter with the id of what is lent to who has none.</param>
public sealed record Grip(int Slot, ItemType Type, string Plain, bool InRightHand)
{
    public Entity_Item.Param? Lent => VelmoraTable.Item.Get(VelmoraTableUtility.GetIntValue(VelmoraTable.Parameter, Plain));
}

/// <summary>What a knight holds in a pose: its own weapon if it has one of that kind, or else a plain one.</summary>
public static class PoseWeapons
{
    static readonly Dictionary<WeaponPoseType, Grip[]> Grips = new()
    {
        [WeaponPoseType.Shield] = [new(0, ItemType.ONE_HANDED_WEAPONS, "DEFAULT_SHIELD_MAIN", true), new(1, ItemType.SHIELD, "DEFAULT_SHIELD_SUB", false)],
        [WeaponPoseType.TwoWeapon] = [new(0, ItemType.ONE_HANDED_WEAPONS, "DEFAULT_MAIN_HAND", true),
            new(1, ItemType.ONE_HANDED_WEAPONS, "DEFAULT_SUB_HAND", false)],
        [WeaponPoseType.Lance] = [new(2, ItemType.TWO_HANDED_PHYSICAL, "DEFAULT_LANCE", false)],
        [WeaponPoseType.Guitar] = [new(3, ItemType.GUITAR, "DEFAULT_GUITAR", false)],
        [WeaponPoseType.Fist] = [new(3, ItemType.FIST_CLAWS, "DEFAULT_FIST", true)],
        [WeaponPoseType.Bow] = [new(2, ItemType.TWO_HANDED_LONGRANGE, "DEFAULT_BOW", false)],
        [WeaponPoseType.Wand] = [new(2, ItemType.TWO_HANDED_MAGIC, "DEFAULT_WAND", false)],
    };

    public static Grip[] Of(WeaponPoseType pose) => Grips.GetValueOrDefault(pose, []);

    public static void Arm(VelmoraAvatar knight, Entity_PoseDialog.Param pose, EquipmentData? equipment)
    {
        foreach (var grip in Of((WeaponPoseType)pose.weapon))
            if (WeaponFor(grip, equipment) is { } weapon)
                knight.SetupWeapon(weapon, grip.InRightHand);
        knight.AnimatorBody.SetInteger("battleState", pose.id);
        knight.AnimatorBody.SetTrigger("goBattle");
    }

    static Entity_Item.Param? WeaponFor(Grip grip, EquipmentData? equipment) =>
        equipment?.GetList()[grip.Slot] is { Length: > 0 } uid && PlayerData.instance.GetItemByUid(uid)?.Param is { } own && own.type == (int)grip.Type
            ? own : grip.Lent;
}
