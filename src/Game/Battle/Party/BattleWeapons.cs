using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What a knight takes into battle: the weapons of its pose, and those that its skills need beside them. Who lacks one is lent a plain one.</summary>
static class BattleWeapons
{
    /// <param name="Slot">Of the worn pieces, from 0.</param>
    /// <param name="Usual">Row of the Parameter table that says what is lent.</param>
    sealed record Need(int Slot, ItemType Type, string Usual, bool IsLeft = false);

    static readonly Dictionary<WeaponPoseType, Need[]> Sets = new()
    {
        [WeaponPoseType.Shield] = [new(0, ItemType.ONE_HANDED_WEAPONS, "DEFAULT_SHIELD_MAIN"), new(1, ItemType.SHIELD, "DEFAULT_SHIELD_SUB")],
        [WeaponPoseType.TwoWeapon] = [new(0, ItemType.ONE_HANDED_WEAPONS, "DEFAULT_MAIN_HAND"), new(1, ItemType.ONE_HANDED_WEAPONS, "DEFAULT_SUB_HAND", IsLeft: true)],
        [WeaponPoseType.Lance] = [new(2, ItemType.TWO_HANDED_PHYSICAL, "DEFAULT_LANCE")],
        [WeaponPoseType.Guitar] = [new(3, ItemType.GUITAR, "DEFAULT_GUITAR")],
        [WeaponPoseType.Fist] = [new(3, ItemType.FIST_CLAWS, "DEFAULT_FIST")],
        [WeaponPoseType.Bow] = [new(2, ItemType.TWO_HANDED_LONGRANGE, "DEFAULT_BOW")],
        [WeaponPoseType.Wand] = [new(2, ItemType.TWO_HANDED_MAGIC, "DEFAULT_WAND")],
    };

    const int WeaponSlots = 4;

    /// <returns>What it holds, and what it changes to for a skill.</returns>
    public static (List<LoadWeaponData> Held, List<LoadWeaponData> Spare) Of(KnightSheet knight)
    {
        var worn = Enumerable.Range(0, WeaponSlots).Select(slot => knight.Worn.ElementAtOrDefault(slot) is { } piece ? VelmoraTable.Item.Get(piece.item_id) : null).ToArray();
        var pose = (WeaponPoseType)(VelmoraTable.PoseDialog.Get(knight.Pose)?.weapon ?? 0);
        var set = Sets.GetValueOrDefault(pose, []);

        var held = set.Select(need => Load(Fits(worn, need) ? worn[need.Slot] : Usual(need), need.IsLeft)).OfType<LoadWeaponData>().ToList();
        var used = set.Length == 0 ? Enumerable.Range(0, WeaponSlots) : set.Select(need => need.Slot);
        var spare = worn.Where((_, slot) => !used.Contains(slot)).Select(item => Load(item, isLeft: item is not null && item == worn[1] && item.type == (int)ItemType.ONE_HANDED_WEAPONS)).OfType<LoadWeaponData>().ToList();

        var needed = knight.Battle.ToIndexList().Skip(1).Where(index => index >= 0).Select(index => knight.Skills.ElementAtOrDefault(index))
            .Select(skill => (WeaponPoseType)(skill is null ? 0 : VelmoraTable.Skill.Get(skill.id)?.weapon_type ?? 0)).Where(type => type != pose).ToHashSet();
        spare.AddRange(Sets.Where(other => needed.Contains(other.Key)).SelectMany(other => other.Value)
            .Where(need => !Fits(worn, need)).Select(need => Load(Usual(need), need.IsLeft)).OfType<LoadWeaponData>());
        return (held, spare);
    }

    static bool Fits(Entity_Item.Param?[] worn, Need need) => worn[need.Slot]?.type == (int)need.Type;

    static Entity_Item.Param? Usual(Need need) => VelmoraTable.Parameter.Get(need.Usual) is { } row ? VelmoraTable.Item.Get((int)row.value) : null;

    static LoadWeaponData? Load(Entity_Item.Param? item, bool isLeft) => item is null ? null : new() { itemData = item, assignToLeftHand = isLeft };
}
