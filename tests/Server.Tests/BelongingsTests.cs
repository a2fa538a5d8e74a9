/*
 * Checks the arithmetic of Purse and Bag in memory, without a server or database, by following one
 * purse and one bag through a chain of changes in which each step builds on the last.
 */
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

public class BelongingsTests
{
    static readonly Entity_Item.Param Ore = new() { id = 7, type = (int)ItemType.MATERIAL, limit = 10 };
    static readonly Entity_Item.Param Sword = new() { id = 8, return_id = 1 };

    static EReturnCode Refused(Action action) => Assert.Throws<RefusedException>(action).Code;

    /// <summary>
    /// Lists the stacks a call reports in their order, so the order is checked too.
    /// </summary>
    static string Show(IEnumerable<ItemData> items) => string.Join(" ", items.Select(item => $"{item.uid}:{item.amount}"));

    [Fact]
    public void Free_diamonds_go_first_and_nothing_is_paid_that_is_not_there()
    {
        var purse = new Purse();
        Assert.Equal(14, purse.Coins.Count);
        purse.Add(ItemCoinType.diamond, 30);
        purse.Add(ItemCoinType.diamondFree, 50);
        // The 50 free ones go first, then 10 of the 30 others, leaving 20 and 0.
        purse.Pay(ItemCoinType.diamond, 60);
        Assert.Equal((20, 0), (purse[ItemCoinType.diamond], purse[ItemCoinType.diamondFree]));
        Assert.Equal(EReturnCode.NOT_ENOUGH_COIN, Refused(() => purse.Pay(ItemCoinType.diamond, 21)));
        Assert.Throws<ArgumentOutOfRangeException>(() => purse.Pay(ItemCoinType.money, -1));
        purse.Add(ItemCoinType.money, int.MaxValue);
        // A full purse stays at the maximum instead of overflowing.
        purse.Add(ItemCoinType.money, 1);
        Assert.Equal(int.MaxValue, purse[ItemCoinType.money]);
    }

    [Fact]
    public void Stacks_are_filled_and_emptied()
    {
        var bag = new Bag();
        Assert.Equal("1:10 2:3", Show(bag.Add(Ore, 13, now: 1)));
        // Stack 2 takes 7 to reach its limit of 10 and the last one opens stack 3.
        Assert.Equal("2:10 3:1", Show(bag.Add(Ore, 8, now: 2)));
        // Stack 3 gives its only piece and is reported with 0, then stack 1 gives 3.
        Assert.Equal("3:0 1:7", Show(bag.TakeKind(7, 4)));
        Assert.Equal("4:1 5:1", Show(bag.Add(Sword, 2, now: 3)));
        Assert.Equal((17, true, true), (bag.Count(7), bag.Find("4").present_status, bag.Find("4").info != null));

        bag.Find("4").info!.user_id = "knight";
        // Sword 4 now has a user and no longer counts, so only one can be taken.
        Assert.Equal(EReturnCode.NOT_ENOUGH_ITEM_ERROR, Refused(() => bag.TakeKind(8, 2)));
        Assert.Equal(EReturnCode.NOT_ENOUGH_ITEM_ERROR, Refused(() => bag.Take("1", 8)));
        Assert.Equal(EReturnCode.INVENTORY_ITEM_NOTFOUND, Refused(() => bag.Take("3", 1)));
        Assert.Equal(EReturnCode.INVENTORY_SPACE_NOT_ENOUGH, Refused(() => bag.Add(Sword, 200, now: 4)));
    }
}
