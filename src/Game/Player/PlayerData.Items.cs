using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The inventory.
public sealed partial class PlayerData
{
    const int ArenaTicket = 13034;

    /// <summary>An entry was added, changed or used up.</summary>
    public event Action<ItemData>? ItemMerged;

    public List<ItemData> ListItemData { get; set; } = [];

    /// <summary>What the smithy is making.</summary>
    public List<DeadlineItemData> ListForgingItemData { get; set; } = [];

    public bool IsItemFull => ListItemData.Count >= MAX_LISTITEMDATA_COUNT;

    public List<ItemData> ListWeaponItemData => OfType(ItemType.ONE_HANDED_WEAPONS, ItemType.FIST_CLAWS);
    public List<ItemData> ListEquipItemData => OfType(ItemType.HEAD_ARMOR, ItemType.TROPHY);
    public List<ItemData> ListGroceryItemData => OfType(ItemType.GEM, ItemType.IMPROVE_STONE);
    public List<ItemData> ListPureGroceryItemData => ListGroceryItemData.FindAll(item => item.Type is not (ItemType.KNOWLEDGE_FRAGMENT or ItemType.SKILL_BOOK));
    public List<ItemData> ListKnowledgeItemData => OfType(ItemType.KNOWLEDGE_FRAGMENT, ItemType.KNOWLEDGE_FRAGMENT);
    public List<ItemData> ListSkillbookItemData => OfType(ItemType.SKILL_BOOK, ItemType.SKILL_BOOK);
    public List<ItemData> ListArenaTickets => ListItemData.FindAll(item => item.item_id == ArenaTicket);

    List<ItemData> OfType(ItemType first, ItemType last) => ListItemData.FindAll(item => item.Type >= first && item.Type <= last);

    public ItemData? GetItemByUid(string uid) => ListItemData.Find(item => item.uid == uid);
    public ItemData? GetItemById(int id) => ListItemData.Find(item => item.item_id == id);
    public int GetItemCount(int id) => VelmoraTableUtility.ItemCount(ListItemData, id);
    /// <summary>
    /// Amounts by the uids of the entries. Replies tell whole stacks; against these, counted before the request, <see cref="Gained"/> says what has come.
    /// </summary>
    public Dictionary<string, int> CountEntries() => ListItemData.ToDictionary(static item => item.uid, static item => item.amount);

    public static ItemData Gained(ItemData entry, Dictionary<string, int> before) =>
        new() { uid = entry.uid, item_id = entry.item_id, amount = entry.amount - before.GetValueOrDefault(entry.uid), info = entry.info };

    public ItemData? GetLatestItemData(int id) => ListItemData.Where(item => item.item_id == id).MaxBy(item => item.obtainTime);

    /// <summary>Takes an entry over in its new state: it moves to the end of the list, or leaves it when nothing is left.</summary>
    public void SetListItemData(ItemData? entry)
    {
        if (entry is null)
            return;
        if (ListItemData.RemoveAll(item => item.uid == entry.uid) == 0)
        {
            entry.isNew = true;
            EventManager.Send(EventID.ItemGained, entry.uid);
        }

        if (entry.amount > 0)
            ListItemData.Add(entry);
        else
            Log.Detail($"remove item_id={entry.item_id}");
        ItemMerged?.Invoke(entry);
    }

    public void SetListItemData(IEnumerable<ItemData>? entries)
    {
        foreach (var entry in entries ?? [])
            SetListItemData(entry);
    }

    /// <summary>Puts each entry in its old one's place, or takes that out when nothing is left. Entries that the player lacks are skipped.</summary>
    internal void PatchItems(params IEnumerable<ItemData?>? entries)
    {
        foreach (var entry in entries ?? [])
            if (entry != null && ListItemData.FindIndex(item => item.uid == entry.uid) is >= 0 and var place)
                if (entry.amount > 0)
                    ListItemData[place] = entry;
                else
                    ListItemData.RemoveAt(place);
    }

    /// <summary>What is left of an entry that keeps its place, or goes when nothing is.</summary>
    internal void SetItemAmount(string uid, int amount)
    {
        if (amount < 1)
            ListItemData.RemoveAll(item => item.uid == uid);
        else if (GetItemByUid(uid) is { } item)
            item.amount = amount;
    }

    /// <summary>A piece leaves whoever wears it: the player's knight or a member.</summary>
    public void TakeOff(string uid, string? wearer)
    {
        var worn = EquipmentOf(wearer);
        worn?.Save(worn.GetList().ConvertAll(other => other == uid ? "" : other));
        CountWorn(wearer);
    }

    /// <summary>Makes a knight as strong as its things are now, after one has become better or has gone.</summary>
    public void CountWorn(string? wearer)
    {
        if (wearer == Uid)
            Stats.SetByEquipment(EquipmentData);
        else if (GetFriendData(wearer ?? "") is { Stats: { } stats, EquipmentData: { } equipment })
            stats.SetByEquipment(equipment);
    }

    /// <summary>Equipment that nobody wears and that such a knight could wear.</summary>
    /// <param name="itemType">NONE for any.</param>
    /// <param name="job">referee for any.</param>
    public List<ItemData> GetListUnusedItemData(ItemType itemType, EGender gender, EJob job) => ListItemData.FindAll(item =>
        item.info is { user_id.Length: 0 } && item.Param is { } row
        && (itemType == ItemType.NONE || row.type == (int)itemType) && VelmoraTableUtility.CanWear(row, gender, job));
}

public static class ItemRows
{
    extension(ItemData item)
    {
        /// <summary>The row of the item.</summary>
        public Entity_Item.Param? Param => VelmoraTable.Item.Get(item.item_id);

        public ItemType Type => (ItemType)(item.Param?.type ?? (int)ItemType.NONE);
    }
}
