using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>An item as screens show it: an inventory entry with its row of the table, or a row alone. It doesn't follow later changes.</summary>
public class Item
{
    public int ItemId;
    /// <summary>Of the inventory entry; null for a row alone.</summary>
    public string? Uid;
    public string Name = "", Icon = "", Tip = "";
    public ItemType Type;
    /// <summary>Quality, 0 to 5.</summary>
    public int Color;
    public int Amount;
    public int ObtainTime;
    public bool IsLock;

    const int FirstRareColor = 3;

    /// <summary>Nobody should part with it by a slip: whatever uses it up or sells it asks first.</summary>
    public virtual bool IsPrecious => Color >= FirstRareColor;

    public Item() { }

    public Item(ItemData item)
    {
        if (VelmoraTable.Item.Get(item.item_id) is { } row)
            NewItem(row);
        (Uid, Amount, ObtainTime, IsLock) = (item.uid, item.amount, item.obtainTime, item.protect_status);
    }

    public void NewItem(Entity_Item.Param param) =>
        (ItemId, Name, Icon, Type, Color, Tip) = (param.id, param.name, param.icon, (ItemType)param.type, param.color, param.tip);

    /// <summary>An inventory entry as what it is: <see cref="Equipment"/> if a knight can wear it.</summary>
    public static Item Of(ItemData item) => item.Param is { } row && VelmoraTableUtility.IsEquipment(row) ? new Equipment(item) : new Item(item);

    public override string ToString() =>
        $"ItemId: {ItemId}\nUID: {Uid}\nName: {Name}\nIcon: {Icon}\nType: {Type}\nColor: {Color}\nTip: {Tip}\nAmount: {Amount}\nObtainTime: {ObtainTime}\n";
}

/// <summary>A blueprint that is being forged.</summary>
public sealed class DeadlineItem(DeadlineItemData item) : Item(item)
{
    /// <summary>Unix seconds.</summary>
    public int Deadline = item.deadline;
    /// <summary>Item id of the blueprint.</summary>
    public int Source = item.source;

    public override string ToString() => $"{base.ToString()}Deadline: {Deadline}\nSource: {Source}\n";
}
