/*
 * Feeds up to ten materials to a weapon. The request is checked and the experience added up before
 * anything is paid, improved or taken; Serves decides which material fits, and Weapon.Improve
 * turns the sum into levels.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Improves a weapon with stones and other weapons. A uid may stand there several times: so many pieces of its stack are used.</summary>
sealed class Reinforce : Handler<UFurnaceReinforce>
{
    const int MostMaterials = 10, LuckIn = 10;
    const float LuckyFactor = 1.5f;

    protected override Reply Handle(UFurnaceReinforce request, Call call)
    {
        var (weapon, bag, bonuses) = (Weapon.Get(call, request.Weapons_Uid), call.Own<Bag>(), Bonuses.Of(call));
        var uids = request.MaterialList;
        if (weapon.Info.level >= Weapon.Steps)
            return EReturnCode.WEAPON_MAX_LEVEL;
        // The weapon can't be its own material, since it would be used up while it improves.
        if (uids.Count is 0 or > MostMaterials || uids.Contains(weapon.Item.uid))
            return EReturnCode.WEAPON_MATERIAL_ERROR;

        var gain = 0;
        foreach (var material in uids.Select(bag.Find))
        {
            if (!Bag.IsFree(material) || call.Tables.Item.Get(material.item_id) is not { } row || !Serves(row, material, weapon))
                return EReturnCode.WEAPON_MATERIAL_ERROR;
            // Each piece is rounded down by itself: two stones of 15 at a factor of 1.1 give 16 +
            // 16 = 32, not 33.
            gain += (int)(row.info_02 * bonuses.SmithyExpFactor);
        }

        // The price grows with the number of pieces and is rounded up: 25 for the star, 3 pieces
        // and a factor of 0.5 make 37.5, so 38.
        var price = VelmoraTableUtility.GetValue(call.Tables.Parameter, $"REINFORCE_{weapon.Row.star}") * uids.Count * bonuses.SmithyPriceFactor;
        call.Own<Purse>().Pay(ItemCoinType.money, (int)MathF.Ceiling(price));
        // One try in ten is lucky and turns a gain of 150 into 225.
        var isLucky = Random.Shared.Next(LuckIn) == 0;
        weapon.Improve(isLucky ? (int)(gain * LuckyFactor) : gain);
        return new Payload()
            .Value("status", isLucky).Text("item", weapon.Item).Text("minus", uids.ConvertAll(uid => bag.Take(uid, 1)).Distinct())
            .Value("money", call.Own<Purse>()[ItemCoinType.money]);
    }

    /// <summary>Stones serve weapons up to a quality, weapons that are not finished serve all.</summary>
    static bool Serves(Entity_Item.Param row, ItemData material, Weapon weapon) => VelmoraTableUtility.GetItemType(row) == ItemType.IMPROVE_STONE
        ? row.info_01 >= weapon.Row.color
        : VelmoraTableUtility.IsWeapon(row) && row.flag_1 is 1 or 3 && material.info is { level: < Weapon.Steps };
}
