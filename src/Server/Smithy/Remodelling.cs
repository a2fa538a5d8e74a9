/*
 * Changes a weapon's buffs in two requests. Remodel takes materials and money, draws new buffs and
 * stores them in the player's Offer; AnswerOffer then writes them to the weapon or drops them. The
 * price is due with the first request, whatever the answer.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What a master offers for a weapon, until the player has chosen.</summary>
public sealed class Offer
{
    /// <summary>
    /// The uid of the weapon that the offer was made for; an answer for another weapon is refused.
    /// </summary>
    public string Weapon = "";

    /// <summary>The weapon's own buff first, then two new ones.</summary>
    public List<int> Buffs = [];
}

/// <summary>Has a master change what a weapon is good for.</summary>
sealed class Remodel : Handler<UFurnaceModification>
{
    const int LowestStar = 4;

    protected override Reply Handle(UFurnaceModification request, Call call)
    {
        var weapon = Weapon.Get(call, request.Weapons_Uid);
        if (weapon.Row.star < LowestStar)
            return EReturnCode.WEAPON_STAR_LEVEL_ERROR;
        if (!call.Own<Progress>().Masters.TryGetValue(request.Modifcation_Id, out var known))
            return EReturnCode.RECORD_MODIFICATION_NOTFOUND;

        // Ways missing from the table and empty buff slots drop out, and Distinct gives each buff
        // the same chance.
        var buffs = known.Values.Select(call.Tables.Modification.Get).OfType<Entity_Modification.Param>()
            .SelectMany(way => new[] { way.buff_id_01, way.buff_id_02, way.buff_id_03 }).Where(buff => buff > 0).Distinct().ToArray();
        if (buffs.Length == 0)
            return EReturnCode.RECORD_MODIFICATION_ERROR;

        var steps = call.Tables.Character.param;
        // The rate is read from the row after the current count and stays at the last one: with 12
        // rows, a count of 0 reads index 1, and 10 or more read index 11.
        var rate = steps[Math.Min(weapon.Info.modify_count + 1, steps.Count - 1)].mod_rate;
        var used = call.Own<Bag>().TakeKind(weapon.Row.material_id, (int)MathF.Ceiling(weapon.Row.material_count * rate));
        call.Own<Purse>().Pay(ItemCoinType.money, (int)MathF.Ceiling(weapon.Row.material_gold * rate));
        weapon.Info.modify_count++;

        // After shuffling, the first and last entries differ whenever there are two or more; a
        // single buff is offered twice.
        Random.Shared.Shuffle(buffs);
        var offer = call.Own<Offer>();
        (offer.Weapon, offer.Buffs) = (weapon.Item.uid, [weapon.Info.buff_id.FirstOrDefault(weapon.Row.buff_id), buffs[0], buffs[^1]]);
        return new Payload().Text("item", weapon.Item).Text("minus", used).Text("modify", offer.Buffs).Value("money", call.Own<Purse>()[ItemCoinType.money]);
    }
}

/// <summary>Takes what the master offered, or leaves the weapon as it was.</summary>
sealed class AnswerOffer : Handler<UFurnaceModifyVerify>
{
    const int Take = 1;

    protected override Reply Handle(UFurnaceModifyVerify request, Call call)
    {
        var (offer, weapon) = (call.Own<Offer>(), Weapon.Get(call, request.Weapons_Uid));
        if (offer.Weapon != weapon.Item.uid)
            return EReturnCode.MODIFY_WEAPON_ERROR;

        // The weapon takes over the very list of the offer. The offer therefore gets a new list
        // afterwards; clearing the old one would empty the weapon's buffs, too.
        if (request.Status == Take)
            weapon.Info.buff_id = offer.Buffs;
        (offer.Weapon, offer.Buffs) = ("", []);
        return new Payload().Value("status", request.Status == Take ? Take : 0).Text("item", weapon.Item);
    }
}
