/*
 * Reads and writes the flags behind the marks, which live in Cache. SetPrompt changes a flag and
 * stores the whole set at once; IsShowPrompt answers from the same flags and joins several where
 * one mark stands for more than one reason. Neither touches a mark on the screen: UpdatePromptMark
 * has to be called after a change. The inventory marks also look at the player's items, not at the
 * flags alone.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

public sealed partial class PromptCacheMgr
{
    /// <summary>Remembers whether something waits.</summary>
    /// <param name="_key">What it is.</param>
    /// <param name="_active">Whether it waits.</param>
    /// <param name="_param">What this kind needs besides; entries count from 1.</param>
    public void SetPrompt(PromptSet _key, bool _active, object? _param = null)
    {
        switch (_key)
        {
            case PromptSet.Mall_FirstOpen: Cache.Mall_FirstOpen = _active; break;
            // The four kinds with numbered entries change one place of their array through Set;
            // the others in the same array keep their value.
            case PromptSet.Mall_NewProducts: Set(Cache.Mall_NewProducts, _param, _active); break;
            case PromptSet.Mall_BuyCount: Cache.Mall_BuyCount = _active; break;
            case PromptSet.Challenge_CountRemain: Cache.Challenge_CountRemain = _active; break;
            case PromptSet.Mission_RewardGot: Cache.Mission_RewardGot = _active; break;
            case PromptSet.Leaderboard_Updated: Cache.Leaderboard_Updated = _active; break;
            case PromptSet.UIBoard_QuestAvalible: Cache.UIBoard_QuestAvalible = _active; break;
            case PromptSet.Mailbox_NewMail: Cache.Mailbox_NewMail = _active; break;
            case PromptSet.VIP_RewardRemain: Cache.VIP_RewardRemain = _active; break;
            case PromptSet.Chivalry_HasEvent: Set(Cache.Chivalry_HasEvent, _param, _active); break;
            case PromptSet.Character_Learning: Set(Cache.Character_Learning, _param, _active); break;
            case PromptSet.Smithy_HasCompleted: Set(Cache.Smithy_HasCompleted, _param, _active); break;
            case PromptSet.Hero_MissionExist: Cache.Hero_MissionExist = _active; break;
            case PromptSet.Hero_NewHero: Cache.Hero_NewHero = _active; break;
            case PromptSet.Hero_HasDialog: Cache.Hero_HasDialog = _active; break;
            case PromptSet.Gacha_NewPool: Cache.Gacha_NewPool = _active; break;
            case PromptSet.Gacha_Free: Cache.Gacha_Free = _active; break;
            // Without a text as the parameter this case doesn't match, and no flag changes. A flag
            // that is turned off stays in the dictionary as false.
            case PromptSet.Inventory_NewItems when _param is string uid: Cache.Inventory_NewItems[uid] = _active; break;
            case PromptSet.NPC_Unit when _param is string npc: Cache.NPC_Exist[npc] = _active; break;
        }
        // Runs for each key, even when no case matched, and writes all flags, not just the changed
        // one.
        SaveCache();
    }

    /// <summary>The player has looked at an item, or put it on: it isn't new any more.</summary>
    public void SetSeen(ItemData item)
    {
        // An item counts as new on its page by this field or by its flag, so both have to be
        // cleared.
        item.isNew = false;
        // Spares the write to the preferences when the flag is off already.
        if (IsShowPrompt(PromptGet.Inventory_Item, item.uid))
            SetPrompt(PromptSet.Inventory_NewItems, false, item.uid);
    }

    /// <summary>
    /// Entries count from 1: for an array of 4, place 4 sets index 3, while 0, 5, null or a text is
    /// logged and changes nothing.
    /// </summary>
    static void Set(bool[] flags, object? place, bool value)
    {
        if (place is int number && number >= 1 && number <= flags.Length)
            flags[number - 1] = value;
        else
            Log.Error($"There is no entry '{place}' to mark.");
    }

    /// <summary>Whether a mark is on.</summary>
    public bool IsShowPrompt(PromptGet _key, object? _param = null) => _key switch
    {
        PromptGet.Mall_Out => Cache.Mall_FirstOpen || Cache.Mall_BuyCount || Cache.Mall_NewProducts.Contains(true),
        PromptGet.Mall_Page => Is(Cache.Mall_NewProducts, _param),
        PromptGet.Mall_FirstOpen => Cache.Mall_FirstOpen,
        PromptGet.Challenge => Cache.Challenge_CountRemain,
        PromptGet.Mission => Cache.Mission_RewardGot,
        PromptGet.Leaderboard => Cache.Leaderboard_Updated,
        PromptGet.UIBoard => Cache.UIBoard_QuestAvalible,
        PromptGet.Mailbox => Cache.Mailbox_NewMail,
        PromptGet.VIP => Cache.VIP_RewardRemain,
        PromptGet.Chivalry => Cache.Chivalry_HasEvent.Contains(true),
        PromptGet.Character_Out => Cache.Character_Learning.Contains(true),
        PromptGet.Character_Page => Is(Cache.Character_Learning, _param),
        PromptGet.Smithy_Out => Cache.Smithy_HasCompleted.Contains(true),
        PromptGet.Smithy_Page => Is(Cache.Smithy_HasCompleted, _param),
        PromptGet.Hero => Cache.Hero_MissionExist || Cache.Hero_NewHero || Cache.Hero_HasDialog,
        PromptGet.Gacha => Cache.Gacha_NewPool || Cache.Gacha_Free,
        PromptGet.Inventory_Out => HasNewItem(),
        PromptGet.Inventory_Page => ItemsOf(_param).Exists(item => item.isNew || Cache.Inventory_NewItems.GetValueOrDefault(item.uid)),
        PromptGet.Inventory_Item => _param is string uid && Cache.Inventory_NewItems.GetValueOrDefault(uid),
        PromptGet.NPC_Unit => _param is string npc && Cache.NPC_Exist.GetValueOrDefault(npc),
        _ => false,
    };

    /// <summary>
    /// Place 3 reads index 2. A place outside the array, or one that is no int, reads as false
    /// without a log entry, unlike in Set.
    /// </summary>
    static bool Is(bool[] flags, object? place) => place is int number && flags.ElementAtOrDefault(number - 1);

    /// <summary>
    /// The numbers are the inventory's tabs. An unknown tab or null gives an empty list, so its
    /// page has no mark.
    /// </summary>
    static List<ItemData> ItemsOf(object? tab) => tab switch
    {
        1 => PlayerData.instance.ListWeaponItemData,
        2 => PlayerData.instance.ListEquipItemData,
        3 => PlayerData.instance.ListGroceryItemData,
        _ => [],
    };

    /// <summary>Forgets new items that the player no longer has.</summary>
    bool HasNewItem()
    {
        // Sold or used items would otherwise keep the mark lit with nothing left to look at.
        // Dictionary allows Remove during its own enumeration. The stored text follows only with
        // the next save.
        foreach (var (uid, isNew) in Cache.Inventory_NewItems)
            if (isNew && PlayerData.instance.GetItemByUid(uid) is null)
                Cache.Inventory_NewItems.Remove(uid);
        return Cache.Inventory_NewItems.ContainsValue(true);
    }
}
