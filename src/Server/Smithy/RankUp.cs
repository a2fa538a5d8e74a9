/*
 * Merges two finished-enough weapons into the item that the first one's info_01 names. All checks
 * on both come first, then both are taken from the bag and the new weapon is gained.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Makes one weapon of the next star out of two of a kind. Nobody carries it yet.</summary>
sealed class RankUp : Handler<UFurnaceAdvanced>
{
    protected override Reply Handle(UFurnaceAdvanced request, Call call)
    {
        var (weapon, material, bag) = (Weapon.Get(call, request.Weapons_Uid), Weapon.Get(call, request.Material_Uid), call.Own<Bag>());
        if (weapon.Row.star >= VelmoraTableUtility.HighestStar || weapon.Row.info_01 < 1)
            return EReturnCode.WEAPON_MAX_STAR_LEVEL;
        if (weapon.Info.level < Weapon.Steps)
            return EReturnCode.WEAPON_LEVEL_ERROR;
        // The material needn't be the same item: another piece of equal star and color will do, if
        // its flag_1 is 2 or 3.
        if (weapon.Item == material.Item || !Bag.IsFree(material.Item)
            || material.Row.flag_1 is not (2 or 3) || material.Row.star != weapon.Row.star || material.Row.color != weapon.Row.color)
            return EReturnCode.WEAPON_MATERIAL_ERROR;

        ItemData[] used = [bag.Take(weapon.Item.uid, 1), bag.Take(material.Item.uid, 1)];
        var gains = new Gains(call);
        gains.Item(weapon.Row.info_01, 1);
        if (gains.Entries is not [var made])
            return EReturnCode.WEAPON_STAR_ERROR;

        // Only the material had to be free, so the improved weapon may still be worn by somebody.
        Wardrobe.TakeOff(call, weapon.Item);
        return new Payload().Text("minus", used).Text("add", made);
    }
}
