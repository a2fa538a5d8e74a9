/*
 * Builds the requests about a player's belongings: listing the inventory, locking, selling, and
 * working on weapons and items at the furnace. Each class hands its MessageMode to UMessageBase
 * and keeps its fields, where it has any, in the base's indexer under "0", then "1". The key, not
 * the property's name, ties a field to its place, so swapping two keys changes the message while
 * renaming a property does not. Setters store simple values directly and lists as JSON text;
 * getters read the same key back through a typed helper.
 */
namespace Velmora.Protocol;

public sealed class UGetInventoryList() : UMessageBase(MessageMode.U_GET_INVENTORY_LIST);

public sealed class ULockItem() : UMessageBase(MessageMode.U_LOCK_ITEM)
{
    public string ItemUid { get => Text("0"); set => this["0"] = value; }
    public bool LockType { get => Flag("1"); set => this["1"] = value; }
}

public sealed class USellItem() : UMessageBase(MessageMode.U_SELL_ITEM)
{
    /// <summary>
    /// The list becomes JSON text at the moment it is assigned, so finish it first: entries added
    /// to it later don't reach the message. SetSellList makes one entry per selected pair and
    /// neither merges equal uids nor checks counts.
    /// </summary>
    public List<SellData> SellList { get => Read<List<SellData>>("0"); set => this["0"] = Json.Write(value); }

    /// <summary>What the player has chosen, and how much of it.</summary>
    public void SetSellList(IEnumerable<(ItemData Item, int Count)> selection) =>
        SellList = [.. selection.Select(line => new SellData { uid = line.Item.uid, item_id = line.Item.item_id, amount = line.Count })];
}

public sealed class UFurnaceReinforce() : UMessageBase(MessageMode.U_FURNACE_REINFORCE)
{
    public string Weapons_Uid { get => Text("0"); set => this["0"] = value; }
    /// <summary>
    /// Several materials go as one JSON list under a single key, whereas UFurnaceAdvanced takes one
    /// uid as plain text.
    /// </summary>
    public List<string> MaterialList { get => Read<List<string>>("1"); set => this["1"] = Json.Write(value); }
}

public sealed class UFurnaceAdvanced() : UMessageBase(MessageMode.U_FURNACE_ADVANCED)
{
    public string Weapons_Uid { get => Text("0"); set => this["0"] = value; }
    public string Material_Uid { get => Text("1"); set => this["1"] = value; }
}

public sealed class UFurnaceForging() : UMessageBase(MessageMode.U_FURNACE_FORGING)
{
    public int Seat_Uid { get => Integer("0"); set => this["0"] = value; }
    public string Item_Uid { get => Text("1"); set => this["1"] = value; }
}

public sealed class UFurnaceForgingDone() : UMessageBase(MessageMode.U_FURNACE_FORGING_DONE)
{
    public int Seat_Uid { get => Integer("0"); set => this["0"] = value; }
}

public sealed class UFurnaceGetForging() : UMessageBase(MessageMode.U_FURNACE_GET_FORGING)
{
    public int Seat_Uid { get => Integer("0"); set => this["0"] = value; }
}

public sealed class UFurnaceModification() : UMessageBase(MessageMode.U_FURNACE_MODIFICATION)
{
    public string Weapons_Uid { get => Text("0"); set => this["0"] = value; }
    public int Modifcation_Id { get => Integer("1"); set => this["1"] = value; }
}

public sealed class UFurnaceModifyVerify() : UMessageBase(MessageMode.U_FURNACE_MODIFY_VERIFY)
{
    public string Weapons_Uid { get => Text("0"); set => this["0"] = value; }
    public int Status { get => Integer("1"); set => this["1"] = value; }
}
