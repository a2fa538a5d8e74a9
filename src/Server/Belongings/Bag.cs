using System.Globalization;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The player's items. Every change returns the entries as they are now, which is what replies carry; one with amount 0 is gone.</summary>
public sealed class Bag : ITimed
{
    public const int MostEntries = 200;

    public List<ItemData> Items = [];

    /// <summary>Uids are never used twice.</summary>
    public int LastUid;

    /// <summary>Refuses the request when the player has no such entry.</summary>
    public ItemData Find(string uid) => Items.Find(item => item.uid == uid) ?? throw new RefusedException(EReturnCode.INVENTORY_ITEM_NOTFOUND);

    public int Count(int itemId) => Items.Where(item => item.item_id == itemId).Sum(item => item.amount);

    /// <summary>Fills stacks up before it makes new entries. Refuses the request when there is no room.</summary>
    public List<ItemData> Add(Entity_Item.Param row, int amount, int now)
    {
        var changed = new List<ItemData>();
        foreach (var stack in Items.Where(item => item.item_id == row.id && item.amount < row.limit))
            if (amount > 0)
                changed.Add(Fill(stack));
        while (amount > 0)
        {
            if (Items.Count >= MostEntries)
                throw new RefusedException(EReturnCode.INVENTORY_SPACE_NOT_ENOUGH);

            var entry = new ItemData
            {
                uid = (++LastUid).ToString(CultureInfo.InvariantCulture),
                item_id = row.id,
                present_status = row.return_id > 0,
                info = row.type < (int)ItemType.GEM ? new ItemExtraInfo { buff_id = row.buff_id > 0 ? [row.buff_id] : [] } : null,
            };
            Items.Add(entry);
            changed.Add(Fill(entry));
        }

        return changed;

        ItemData Fill(ItemData entry)
        {
            var added = Math.Min(amount, Math.Max(row.limit, 1) - entry.amount);
            entry.amount += added;
            entry.obtainTime = now;
            amount -= added;
            return entry;
        }
    }

    /// <summary>Whether all of this fits, by item id.</summary>
    public bool HasRoom(Tables tables, Dictionary<string, int> amounts) => Items.Count + amounts.Sum(one =>
    {
        var row = tables.Item.dicParam?.GetValueOrDefault(int.Parse(one.Key, CultureInfo.InvariantCulture));
        var size = Math.Max(row?.limit ?? 0, 1);
        var free = Items.Where(item => item.item_id == row?.id && item.amount < size).Sum(item => size - item.amount);
        return row == null ? 0 : Math.Max(one.Value - free + size - 1, 0) / size;
    }) <= MostEntries;

    /// <summary>Takes from one entry. Refuses the request when that holds too little.</summary>
    public ItemData Take(string uid, int amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(amount);
        var entry = Find(uid);
        if (entry.amount < amount)
            throw new RefusedException(EReturnCode.NOT_ENOUGH_ITEM_ERROR);

        entry.amount -= amount;
        if (entry.amount == 0)
            Items.Remove(entry);
        return entry;
    }

    /// <summary>Takes pieces of a kind that nobody wears and that are not locked, the smallest stacks first.</summary>
    public List<ItemData> TakeKind(int itemId, int amount)
    {
        var changed = new List<ItemData>();
        foreach (var entry in Items.Where(item => item.item_id == itemId && IsFree(item)).OrderBy(item => item.amount).ToList())
            if (amount > 0)
            {
                var taken = Math.Min(amount, entry.amount);
                changed.Add(Take(entry.uid, taken));
                amount -= taken;
            }

        return amount == 0 ? changed : throw new RefusedException(EReturnCode.NOT_ENOUGH_ITEM_ERROR);
    }

    /// <summary>Neither worn nor locked.</summary>
    public static bool IsFree(ItemData item) => !item.protect_status && string.IsNullOrEmpty(item.info?.user_id);

    void ITimed.SetRight(Call call) => Items.ForEach(item => call.SetRight(ref item.obtainTime));
}
