/*
 * Runs the player's single forging seat from plan to finished piece. StartForging uses up plan,
 * materials and money and puts an entry with a deadline into Forge.Seats; FinishForging may pull
 * that deadline forward for diamonds; TakeForged hands the piece over once the deadline has come
 * and empties the seat. All three share the player's Forge.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What is being made for the player. There is one seat.</summary>
public sealed class Forge : ITimed
{
    public List<DeadlineItemData> Seats = [];
    /// <summary>
    /// Only counts up, so a new piece never gets the uid of an earlier one: forge1, then forge2,
    /// even though the seat was emptied between them.
    /// </summary>
    public int LastUid;

    internal DeadlineItemData Seat(int place) => place == 0 && Seats.Count > 0 ? Seats[0] : throw new RefusedException(EReturnCode.UPDATE_FORGING_ERROR);

    /// <summary>None for what is no plan.</summary>
    internal static Entity_Crafting.Param? RecipeOf(Tables tables, int plan) =>
        tables.Item.Get(plan) is { type: (int)ItemType.RECIPE } row ? tables.Crafting.Get(row.info_01) : null;

    /// <summary>
    /// The recipe is looked up again through the plan's id in source, because the seat itself
    /// doesn't store how long the work takes; 0 stands in when no recipe is found.
    /// </summary>
    void ITimed.SetRight(Call call)
    {
        foreach (var seat in Seats)
        {
            call.SetRight(ref seat.obtainTime);
            call.SetRight(ref seat.deadline, RecipeOf(call.Tables, seat.source)?.time ?? 0);
        }
    }
}

/// <summary>Begins to make what a plan says.</summary>
sealed class StartForging : Handler<UFurnaceForging>
{
    protected override Reply Handle(UFurnaceForging request, Call call)
    {
        var (forge, bag) = (call.Own<Forge>(), call.Own<Bag>());
        if (request.Seat_Uid != 0 || forge.Seats.Count > 0)
            return EReturnCode.CRAFTING_USEED;

        var plan = bag.Find(request.Item_Uid);
        if (!Bag.IsFree(plan) || Forge.RecipeOf(call.Tables, plan.item_id) is not { } recipe)
            return EReturnCode.INVENTORY_ITEM_TYPE_ERROR;

        // The plan is used up as well and leads the list of what the client has to subtract.
        var used = new List<ItemData> { bag.Take(plan.uid, 1) };
        foreach (var (item, count) in new[] { (recipe.item_id_01, recipe.item_count_01), (recipe.item_id_02, recipe.item_count_02),
            (recipe.item_id_03, recipe.item_count_03) })
            if (item > 0 && count > 0)
                used.AddRange(bag.TakeKind(item, count));
        call.Own<Purse>().Pay(ItemCoinType.money, recipe.gold);

        // A recipe without a fixed reward draws from its drop here, so the result is settled when
        // the work begins, not when it is taken.
        var made = recipe.reward_id > 0 ? recipe.reward_id : call.Make(recipe.drop_id);
        var seat = new DeadlineItemData
        {
            uid = $"forge{++forge.LastUid}", item_id = made, amount = Math.Max(recipe.reward_count, 1), source = plan.item_id,
            obtainTime = call.Now, deadline = call.Now + recipe.time,
        };
        forge.Seats.Add(seat);
        return new Payload().Text("item", seat).Text("minus", used).Value("money", call.Own<Purse>()[ItemCoinType.money]);
    }
}

/// <summary>Has it finished now, for diamonds.</summary>
sealed class FinishForging : Handler<UFurnaceForgingDone>
{
    protected override Reply Handle(UFurnaceForgingDone request, Call call)
    {
        var (seat, purse) = (call.Own<Forge>().Seat(request.Seat_Uid), call.Own<Purse>());
        // The price follows from the seconds left, so it must be paid before the deadline moves.
        // With deadline 1000 at time 400, 600 seconds are charged; the deadline then becomes 400,
        // which TakeForged accepts at once.
        purse.Pay(ItemCoinType.diamond, VelmoraFormula.FastCraftDiamondAmount(seat.deadline - call.Now));
        // Min keeps a deadline that has already passed where it is.
        seat.deadline = Math.Min(seat.deadline, call.Now);
        return new Payload().Text("item", seat)
            .Value("diamond", purse[ItemCoinType.diamond]).Value("diamondFree", purse[ItemCoinType.diamondFree]).Value("zel", purse[ItemCoinType.zel]);
    }
}

/// <summary>Takes the finished piece.</summary>
sealed class TakeForged : Handler<UFurnaceGetForging>
{
    protected override Reply Handle(UFurnaceGetForging request, Call call)
    {
        var (forge, gains) = (call.Own<Forge>(), new Gains(call));
        var seat = forge.Seat(request.Seat_Uid);
        if (seat.deadline > call.Now)
            return EReturnCode.TIME_ERROR;

        gains.Item(seat.item_id, seat.amount);
        forge.Seats.Remove(seat);
        // The last entry is reported as the piece itself, the ones before it as filled.
        return new Payload().Text("add", gains.Entries[^1]).Text("filled", gains.Entries.SkipLast(1)).Text("forging", forge.Seats);
    }
}
