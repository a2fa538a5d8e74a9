/*
 * Types the replies about the backpack, locking, selling and the furnace. Properties read the
 * reply on access, but IsLevelUp and Amount are plain fields that nothing here fills: they stay
 * false and 0 until the code that applies the reply sets them. In the furnace replies the stacks
 * spent come as a list under "minus", and the piece gained or changed comes under "add" or "item".
 */
namespace Velmora.Protocol;

public sealed class DGetInventoryList() : DMessageBase(MessageMode.D_GET_INVENTORY_LIST)
{
    public List<ItemData>? InventoryList => FromText<List<ItemData>>("backpack");
    public List<DeadlineItemData>? ForgingList => FromText<List<DeadlineItemData>>("forging");
    public List<int>? Closet => FromText<List<int>>("closet");
}

public sealed class DLockItem() : DMessageBase(MessageMode.D_LOCK_ITEM)
{
    public ItemData? Item => FromText<ItemData>("item");
}

public sealed class DSellItem() : DMessageBase(MessageMode.D_SELL_ITEM)
{
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins", "can't get Coins");
    public List<ItemData>? Items => FromText<List<ItemData>>("items", "can't get item");
}

public sealed class DFurnaceReinforce() : DMessageBase(MessageMode.D_FURNACE_REINFORCE)
{
    /// <summary>The item's level rose; set by whoever applies the reply.</summary>
    public bool IsLevelUp;

    /// <summary>
    /// A flag here, while DFurnaceModifyVerify reads the same key as a number, so the two Status
    /// properties cannot stand in for each other.
    /// </summary>
    public bool Status => ToFlag("status");
    public ItemData? Item => FromText<ItemData>("item");
    public List<ItemData>? MinusItem => FromText<List<ItemData>>("minus");
    public int Money => ToInteger("money");
}

public sealed class DFurnaceAdvanced() : DMessageBase(MessageMode.D_FURNACE_ADVANCED)
{
    public List<ItemData>? MinusItem => FromText<List<ItemData>>("minus");
    public ItemData? AddItem => FromText<ItemData>("add");
}

public sealed class DFurnaceForging() : DMessageBase(MessageMode.D_FURNACE_FORGING)
{
    /// <summary>
    /// Read from "item", not from "add" as in DFurnaceAdvanced, and typed with a deadline like the
    /// entries of a ForgingList.
    /// </summary>
    public DeadlineItemData? AddItem => FromText<DeadlineItemData>("item");
    public List<ItemData>? MinusItem => FromText<List<ItemData>>("minus");
    public int Money => ToInteger("money");
}

public sealed class DFurnaceForgingDone() : DMessageBase(MessageMode.D_FURNACE_FORGING_DONE)
{
    public DeadlineItemData? Item => FromText<DeadlineItemData>("item");
    public int Diamond => ToInteger("diamond");
    public int DiamondFree => ToInteger("diamondFree");
    public int Zel => ToInteger("zel");
}

public sealed class DFurnaceGetForging() : DMessageBase(MessageMode.D_FURNACE_GET_FORGING)
{
    /// <summary>Pieces gained; set by whoever applies the reply.</summary>
    public int Amount;

    /// <summary>
    /// One stack only. A gain can be spread over this stack and those in Filled, so the amount
    /// gained cannot be taken from this item alone.
    /// </summary>
    public ItemData? AddItem => FromText<ItemData>("add");
    /// <summary>Stacks that became full before <see cref="AddItem"/> took the rest.</summary>
    public List<ItemData>? Filled => FromText<List<ItemData>>("filled");
    public List<DeadlineItemData>? ForgingList => FromText<List<DeadlineItemData>>("forging");
}

public sealed class DFurnaceModification() : DMessageBase(MessageMode.D_FURNACE_MODIFICATION)
{
    public ItemData? Item => FromText<ItemData>("item");
    public List<ItemData>? MinusItem => FromText<List<ItemData>>("minus");
    public List<int>? BuffModify => FromText<List<int>>("modify");
    public int Money => ToInteger("money");
}

/// <summary>
/// Status falls back to -1 when its key is missing, which keeps an absent answer apart from both 0
/// and 1.
/// </summary>
public sealed class DFurnaceModifyVerify() : DMessageBase(MessageMode.D_FURNACE_MODIFY_VERIFY)
{
    /// <summary>1: the new item replaces the old one.</summary>
    public int Status => ToInteger("status", missing: -1);
    public ItemData? Item => FromText<ItemData>("item");
}
