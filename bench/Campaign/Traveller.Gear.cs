/*
 * Dresses the party from one common bag, then spends money and spare things on making the worn
 * pieces better, and sells the rest. Arm sets the order: Save fixes what has to stay in the purse,
 * Dress decides who wears what, Forge makes new pieces, Hammer and Remodel work on what Worn
 * lists, and SellJunk comes last. The steps share Items, Coins and Savings, and call Look after
 * their requests, before the next decision rests on them. What someone wears is kept out of Spare
 * and of the junk, so Dress has to run before anything is melted or sold.
 */
using Velmora.Game;
using Velmora.Protocol;

namespace Velmora.Bench;

// Who wears what, and the smithy.
sealed partial class Traveller
{
    const int Slots = 9, Accessory = 6, Trophy = 8, Steps = 10, StarOfMasters = 4, MostMaterials = 10, FullBag = 120,
        NearlyFullBag = 170, SeatOfForge = 0;

    /// <summary>Of each material. More than that is sold.</summary>
    const int KeptOfMaterials = 20;

    /// <summary>What stays in the purse when money goes into weapons.</summary>
    int Savings { get; set; }

    /// <summary>The price of the cheapest skill that can still rise, but never more than half of what there is.</summary>
    void Save() => Savings = Own.Sheet.Skills.Select(skill => NextLevel(skill!)?.gold ?? 0).Where(static price => price > 0)
        .Append(Coins(ItemCoinType.money) / 2).Min();

    async Task Arm()
    {
        // Hammer and Remodel hold back Savings from every payment, so it has to be set from the
        // current purse before they run.
        Save();
        await Dress();
        await Forge();
        await Hammer();
        await Remodel();
        // Forge, Hammer and Remodel can add pieces or change their worth, so the choice is made
        // again before SellJunk sells what is not worn.
        await Dress();
        await SellJunk();
    }

    /// <summary>The best piece for each place, the player's knight first.</summary>
    async Task Dress()
    {
        await LookAtOrder();
        // One pool for everybody: Best takes each chosen piece out of it, so those who come first
        // in Everybody choose first and no piece is given twice.
        var free = Items.Where(static item => item.info != null).ToList();
        foreach (var one in Everybody())
        {
            // Accessory and Trophy get null, which is written as an empty place. ToList matters
            // because Best changes the pool: a lazy query would run again when the list is written
            // and pick other pieces.
            var wanted = Enumerable.Range(0, Slots).Select(slot => slot is Accessory or Trophy ? null : Best(one, slot)).ToList();
            // Places are compared in slot order with null and "" counted as equal, so a request
            // goes out only when something really changes.
            if (!wanted.Select(static item => item?.uid ?? "").SequenceEqual(one.Equipment.GetList().Select(static uid => uid ?? "")))
            {
                var equipment = new EquipmentData();
                equipment.Save([.. wanted.Select(static item => item?.uid ?? "")]);
                await Ask<DChangeEquipment>(new UChangeEquipment { User_ID = one.Sheet.Uid, EquipmentList = Json.Write(equipment) });
            }
        }
        await LookAtOrder();

        ItemData? Best(Companion one, int slot)
        {
            var best = free.Where(item => _tables.Item.Get(item.item_id) is { } row && VelmoraTableUtility.FitsSlot(row, slot)
                && VelmoraTableUtility.CanWear(row, one.Gender, one.Sheet.Job))
                .MaxBy(item => Worth(item, one.Sheet.Job));
            // If nothing fits, MaxBy gives null, Remove finds nothing to take out, and the place
            // stays empty.
            free.Remove(best!);
            return best;
        }
    }

    /// <summary>By the share that a piece adds to what a knight of this level has.</summary>
    float Worth(ItemData item, EJob job)
    {
        // Every candidate is measured against the knight's own Level, also when a companion is to
        // wear it, so pieces are compared on one scale.
        var (row, body) = (_tables.Item.Get(item.item_id)!, _tables.Character.Get(Level)!);
        // Decides whether atk or matk counts for this job. A tie counts as atk, a job without a
        // row as matk.
        var isStrong = _tables.Job.Get((int)job) is { } born && born.atk >= born.matk;
        // The table runs on through the stars, ten rows for each: a piece with 3 stars at level 4
        // reads row (3 - 1) * 10 + 4 = 24. At level 0 there is no bonus, and the lookup is skipped
        // because it would land on the last row of the star below.
        var improved = item.info!.level == 0 ? 0 : VelmoraTableUtility.GetImproveValue(_tables.Character, (row.star - 1) * Steps + item.info.level,
            VelmoraTableUtility.GetItemType(row));
        // The bonus goes to one value only: hp if the piece has any, else atk, else matk. A piece
        // with both atk and matk therefore gives a matk job its plain matk, without the bonus.
        var (hp, attack) = (row.hp + (row.hp > 0 ? improved : 0), isStrong
            ? row.atk + (row is { hp: 0, atk: > 0 } ? improved : 0) : row.matk + (row is { hp: 0, atk: 0, matk: > 0 } ? improved : 0));
        // Dividing by the body's values turns points into shares that can be added: 50 attack on a
        // body with 200 counts 0.25. Willpower weighs five times as much for Healers, and cri and
        // the two res values are added as they are.
        return attack / (float)body.atk + hp / (float)body.hp + row.willpower / (float)body.willpower * (Healers.Contains(job) ? 0.5f : 0.1f) + row.cri
            + row.res_hit + row.res_fire;
    }

    /// <summary>Those who fight first, then who may come along another time.</summary>
    List<Companion> Everybody() => [.. Party().Concat(Order).Distinct()];

    /// <summary>
    /// Keeps the order of Everybody, so Hammer spends materials and money on the fighting party
    /// first. Empty places are dropped.
    /// </summary>
    List<string> Worn() => [.. Everybody().SelectMany(static one => one.Equipment.GetList()).OfType<string>().Where(static uid => uid.Length > 0)];

    /// <summary>Improves what is worn with what nobody needs, and makes the next star of what can't be improved further.</summary>
    async Task Hammer()
    {
        // Worn is read once, so pieces put on by the Dress below are not visited in this pass. The
        // weapon itself is looked up again in each round, because its level and exp change.
        foreach (var uid in Worn())
            while (Items.Find(item => item.uid == uid) is { } weapon && _tables.Item.Get(weapon.item_id) is { } row && VelmoraTableUtility.IsWeapon(row))
            {
                // At the last level only the next star is left. With or without a twin the loop
                // ends for this piece.
                if (weapon.info!.level >= Steps)
                {
                    if (row.star < VelmoraTableUtility.HighestStar && row.info_01 > 0 && Spare().Find(item => IsTwin(item, row)) is { } twin)
                    {
                        await Ask<DFurnaceAdvanced>(new UFurnaceAdvanced { Weapons_Uid = uid!, Material_Uid = twin.uid });
                        await Look();
                        await Dress();                              // nobody wears the new one yet, and it must not be melted
                    }
                    await Look();
                    break;
                }
                var price = VelmoraTableUtility.GetIntValue(_tables.Parameter, $"REINFORCE_{row.star}");
                // Exp still missing up to the last level of this star: the sum of its ten rows,
                // for 2 stars rows 11 to 20, less what the weapon already has.
                var needed = Enumerable.Range(1, Steps).Sum(step => _tables.Character.Get((row.star - 1) * Steps + step)!.reinforce_exp) - weapon.info.exp;
                var spare = Spare();
                // One twin is held back from melting, since the step to the next star uses it up.
                if (spare.Find(item => IsTwin(item, row)) is { } kept)
                    spare.Remove(kept);
                var used = new List<string>();
                // each costs the same
                foreach (var (item, gain) in spare.Select(item => (item, _tables.Item.Get(item.item_id)!.info_02)).OrderByDescending(static one => one.info_02))
                    if (needed > 0 && used.Count < MostMaterials && Coins(ItemCoinType.money) - Savings >= price * (used.Count + 1))
                    {
                        used.Add(item.uid);
                        needed -= gain;
                    }
                // Stones are bought only if nothing but the held back twin was left. A purse that
                // shrank shows that a purchase worked and the round is worth repeating; otherwise
                // the loop has to end, or it would turn forever.
                if (used.Count == 0)
                {
                    var before = Coins(ItemCoinType.money);
                    if (spare.Count == 0)
                        await Buy(static item => VelmoraTableUtility.GetItemType(item) == ItemType.IMPROVE_STONE, most: 3, Savings);
                    if (Coins(ItemCoinType.money) < before)
                        continue;
                    Page.Miss("money");
                    break;
                }
                // After a refusal nothing has changed, so another round would send the same
                // request again.
                if (await Ask<DFurnaceReinforce>(new UFurnaceReinforce { Weapons_Uid = uid!, MaterialList = used }) == null)
                    break;
                await Look();
            }
    }

    /// <summary>Has a master change what is worn, the least changed first, for as long as there is money to spare.</summary>
    async Task Remodel()
    {
        // Keys.First() below would throw on an empty collection.
        if (Record.ModificationInfo.Count == 0)
            return;
        foreach (var uid in Worn().OrderBy(uid => Items.Find(item => item.uid == uid)?.info!.modify_count))
        {
            if (Items.Find(item => item.uid == uid) is not { info: { } info } weapon || _tables.Item.Get(weapon.item_id) is not { star: >= StarOfMasters } row
                || !VelmoraTableUtility.IsWeapon(row))
                continue;
            // The row is picked by the number of the coming change, not by level or star: a piece
            // changed twice reads row 3.
            var rate = _tables.Character.Get(info.modify_count + 1)!.mod_rate;
            // Both are rounded up: 5 pieces at a rate of 1.5 make 7.5, so 8 are needed.
            var (pieces, gold) = ((int)MathF.Ceiling(row.material_count * rate), (int)MathF.Ceiling(row.material_gold * rate));
            // Buys only if the purse above Savings covers the fee and all pieces, even those
            // already in the bag. Passing Savings + gold keeps the fee from being spent on
            // material. If there is enough already, most is zero or less and Buy does nothing.
            if (Coins(ItemCoinType.money) - Savings >= gold + _tables.Item.Get(row.material_id)!.price_count * pieces)
                await Buy(item => item.id == row.material_id, most: pieces - Count(row.material_id), Savings + gold);
            // Checked again after the purchase, because Buy may stop before it has all pieces.
            if (Count(row.material_id) < pieces || Coins(ItemCoinType.money) - Savings < gold
                || await Ask<DFurnaceModification>(new UFurnaceModification { Weapons_Uid = weapon.uid,
                    Modifcation_Id = Record.ModificationInfo.Keys.First() }) is not { } offer)
                continue;
            // An equal sum doesn't count as better. The offer is answered in both cases, with 1 or
            // 0.
            var isBetter = offer.BuffModify!.Sum() > info.buff_id.Sum();                     // what a master learns later is worth more
            await Ask<DFurnaceModifyVerify>(new UFurnaceModifyVerify { Weapons_Uid = weapon.uid, Status = isBetter ? 1 : 0 });
            await Look();
        }
    }

    /// <summary>
    /// Only the candidate's flag_1 is tested. It doesn't rule out the piece itself; the callers do
    /// so by searching in Spare, which leaves out worn pieces.
    /// </summary>
    bool IsTwin(ItemData item, Entity_Item.Param row) =>
        _tables.Item.Get(item.item_id) is { flag_1: 2 or 3 } other && other.star == row.star && other.color == row.color;

    /// <summary>Weapons that nobody wears, and stones.</summary>
    List<ItemData> Spare() =>
        Items.FindAll(item => !item.protect_status && string.IsNullOrEmpty(item.info?.user_id) && _tables.Item.Get(item.item_id) is { } row
        && (VelmoraTableUtility.GetItemType(row) == ItemType.IMPROVE_STONE || VelmoraTableUtility.IsWeapon(row) && item.info is { level: < Steps }));

    /// <summary>Takes what is done, and begins the best plan for which there is everything.</summary>
    async Task Forge()
    {
        if (!IsOpen(ProgressLockType.Craft))
            return;
        // A seat still at work ends the visit. A finished one is emptied first, so that a new plan
        // can be put on it.
        if (Forging is { } seat)
        {
            if (seat.deadline > Now)
                return;
            await Ask<DFurnaceGetForging>(new UFurnaceGetForging { Seat_Uid = SeatOfForge });
            await Look();
        }
        // Plans that could be paid now, each in its own coin. Savings are not held back for the
        // forge.
        var sold = OnSale().Select(static one => one.Item).Where(item => Coins((ItemCoinType)item.price_type) >= item.price_count).ToList();
        // Plans in the bag and plans for sale compete, most stars first. The first one that can be
        // made ends the search, as there is one seat.
        foreach (var plan in VelmoraTableUtility.GetByType(_tables.Item, (int)ItemType.RECIPE).Where(plan => Count(plan.id) > 0 || sold.Contains(plan))
            .OrderByDescending(static plan => plan.star))
            if (_tables.Crafting.Get(plan.info_01) is { } recipe
                && CanMake(recipe, Count(plan.id) == 0 && plan.price_type == (int)ItemCoinType.money ? plan.price_count : 0))
            {
                if (Count(plan.id) == 0)
                    await Buy(item => item.id == plan.id, most: 1);
                // Looked up after the purchase, which may have failed; then nothing is forged.
                if (Items.Find(item => item.item_id == plan.id) is { } paper)
                    await Ask<DFurnaceForging>(new UFurnaceForging { Seat_Uid = SeatOfForge, Item_Uid = paper.uid });
                break;
            }
        await Look();
    }

    /// <summary>
    /// Gold and plan are paid from one purse: 500 for the recipe and 200 for the plan need 700
    /// together. A recipe with fewer than three materials passes too, since a count of 0 is met.
    /// </summary>
    bool CanMake(Entity_Crafting.Param recipe, int priceOfPlan) => Coins(ItemCoinType.money) >= recipe.gold + priceOfPlan
        && new[] { (recipe.item_id_01, recipe.item_count_01), (recipe.item_id_02, recipe.item_count_02),
            (recipe.item_id_03, recipe.item_count_03) }.All(need => Count(need.Item1) >= need.Item2);

    /// <summary>What nobody needs any more, materials that the forge will never get through, and, when the bag gets full, the plainest weapons.</summary>
    async Task SellJunk()
    {
        var junk = Items.Where(item => !item.protect_status && string.IsNullOrEmpty(item.info?.user_id)
            && _tables.Item.Get(item.item_id) is { des_count: > 0 } row
            && (VelmoraTableUtility.GetItemType(row) == ItemType.GEM
                || VelmoraTableUtility.GetItemType(row) == ItemType.SKILL_BOOK && row.id != OwnBook || IsLearnt(row)
                || VelmoraTableUtility.IsEquipment(row) && !VelmoraTableUtility.IsWeapon(row))).ToList();
        // Fills up the sale with the weapons that give the least when melted, just as many as
        // exceed FullBag: 150 items with 12 already junk give 150 - 12 - 120 = 18. Below that Take
        // gets 0.
        junk.AddRange(Spare().Where(static item => item.info != null).OrderBy(item => _tables.Item.Get(item.item_id)!.info_02)
            .Take(Math.Max(Items.Count - junk.Count - FullBag, 0)));
        if (junk.Count == 0)
            return;
        // Of a stack of 27, 7 are sold and 20 stay.
        var surplus = Items.Where(item => item.amount > KeptOfMaterials && KindOf(item) == ItemType.MATERIAL);
        var sale = new USellItem();
        sale.SetSellList([.. junk.Select(static item => (item, item.amount)), .. surplus.Select(static item => (item, item.amount - KeptOfMaterials))]);
        // Has to come before the sale and Look, while the sold items can still be found in Items.
        foreach (var line in sale.SellList)
            Prizes.Sell(Items.Find(item => item.uid == line.uid)!, line.amount);
        await Ask<DSellItem>(sale);
        await Look();
    }

    /// <summary>A bookmark of a field in which there is nothing more to learn.</summary>
    bool IsLearnt(Entity_Item.Param row) =>
        VelmoraTableUtility.GetByType(_tables.Item, (int)ItemType.KNOWLEDGE_FRAGMENT).IndexOf(row) is >= 0 and var place
            && Own.Sheet.Knowledge[place] is { Level: >= HighestKnowledge };
}
