using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What a knight takes into battle: the weapons of its pose, and those that its skills need beside them. Who lacks one is lent a plain one.</summary>
static class BattleWeapons
{
    const int WeaponSlots = 4;

    /// <returns>What it holds, and what it changes to for a skill.</returns>
    public static (List<LoadWeaponData> Held, List<LoadWeaponData> Spare) Of(KnightSheet knight)
    {
        var worn = Enumerable.Range(0, WeaponSlots).Select(slot => knight.Worn.ElementAtOrDefault(slot) is { } piece
            ? VelmoraTable.Item.Get(piece.item_id) : null).ToArray();
        var pose = (WeaponPoseType)(VelmoraTable.PoseDialog.Get(knight.Pose)?.weapon ?? 0);
        var set = PoseWeapons.Of(pose);

        var held = set.Select(grip => Load(Fits(worn, grip) ? worn[grip.Slot] : grip.Lent, !grip.InRightHand)).OfType<LoadWeaponData>().ToList();
        var used = set.Length == 0 ? Enumerable.Range(0, WeaponSlots) : set.Select(static grip => grip.Slot);
        var spare = worn.Where((_, slot) => !used.Contains(slot))
            .Select(item => Load(item, isLeft: item is not null && item == worn[1] && item.type == (int)ItemType.ONE_HANDED_WEAPONS))
            .OfType<LoadWeaponData>().ToList();

        var needed = knight.Battle.ToIndexList().Skip(1).Where(index => index >= 0).Select(index => knight.Skills.ElementAtOrDefault(index))
            .Select(skill => (WeaponPoseType)(skill is null ? 0 : VelmoraTable.Skill.Get(skill.id)?.weapon_type ?? 0)).Where(type => type != pose).ToHashSet();
        spare.AddRange(needed.SelectMany(PoseWeapons.Of).Where(grip => !Fits(worn, grip)).Select(static grip => Load(grip.Lent, !grip.InRightHand))
            .OfType<LoadWeaponData>());
        return (held, spare);
    }

    static bool Fits(Entity_Item.Param?[] worn, Grip grip) => worn[grip.Slot]?.type == (int)grip.Type;

    static LoadWeaponData? Load(Entity_Item.Param? item, bool isLeft) => item is null ? null : new() { itemData = item, assignToLeftHand = isLeft };
}
