/*
 * Sends the inventory and smithy requests and takes their replies into PlayerData. Each operation
 * hands Send the request, the callback and a step that applies a good reply; that step runs before
 * the callback, so a caller finds the new state already in Player. Two replies also get a field
 * filled in here, IsLevelUp and Amount, by comparing the reply with the inventory. That comparison
 * has to come before the inventory is changed.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Inventory and smithy. Replies hold only the entries that have changed.
public static partial class VelmoraMessageMgr
{
    const int Accepted = 1;

    public static Answer<DGetInventoryList> RequestGetInventoryList(UGetInventoryList request, Action<DGetInventoryList>? callback = null) =>
        Send(request, callback, Indicator.Last, Player.InitInventoryFromServer);

    public static Answer<DLockItem> RequestLockItem(ULockItem request, Action<DLockItem>? callback = null) =>
        Send(request, callback, Indicator.None, static reply =>
    {
        var changed = Need(reply.Item);
        // The held entry is changed in place, and only in protect_status. An unknown uid is logged
        // and sends no LockItem event, as nothing has changed to be shown.
        if (Player.GetItemByUid(changed.uid) is not { } item)
        {
            Log.Error($"找不到鎖定的item uid={changed.uid}");
            return;
        }

        item.protect_status = changed.protect_status;
        EventManager.Send(EventID.LockItem);
    });

    public static Answer<DSellItem> RequestInventorySellItem(USellItem request, Action<DSellItem>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
    {
        Player.SetListItemData(reply.Items);
        Player.SetCoins(reply.Coins);
    });

    public static Answer<DFurnaceReinforce> RequestWeaponLevelUp(UFurnaceReinforce request, Action<DFurnaceReinforce>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
        {
            var weapon = Need(reply.Item);
            Player.Money = reply.Money;
            Player.PatchItems(reply.MinusItem);
            // Has to run before the weapon is patched in, while GetItemByUid still gives the old
            // level. Held at level 4 and returned at 5 gives true, 5 and 5 gives false. If the
            // weapon isn't held, or an info is null, a null level is compared, which also gives
            // false.
            reply.IsLevelUp = Player.GetItemByUid(weapon.uid)?.info?.level < weapon.info?.level;
            Player.PatchItems(weapon);
            Player.CountWorn(weapon.info?.user_id);
        });

    /// <summary>Two pieces become one.</summary>
    public static Answer<DFurnaceAdvanced> RequestWeaponRankUp(UFurnaceAdvanced request, Action<DFurnaceAdvanced>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
        {
            var made = Need(reply.AddItem);
            // Used pieces go by uid, whatever amount they carry. Null removes nothing, and the new
            // piece is added all the same.
            foreach (var used in reply.MinusItem ?? [])
                Player.ListItemData.RemoveAll(item => item.uid == used.uid);
            Player.ListItemData.Add(made);
        });

    public static Answer<DFurnaceForging> RequestWeaponForging(UFurnaceForging request, Action<DFurnaceForging>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
        {
            Player.ListForgingItemData.Add(Need(reply.AddItem));
            Player.PatchItems(reply.MinusItem);
            Player.Money = reply.Money;
        });

    public static Answer<DFurnaceForgingDone> RequestWeaponForgingDone(UFurnaceForgingDone request, Action<DFurnaceForgingDone>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
        {
            var done = Need(reply.Item);
            // The finished entry takes the place of the old one, so the order of the list stays.
            // FindIndex gives -1 for an unknown uid: then nothing is replaced, but the values
            // below are still set.
            if (Player.ListForgingItemData.FindIndex(item => item.uid == done.uid) is >= 0 and var place)
                Player.ListForgingItemData[place] = done;
            Player.Diamond = reply.Diamond;
            Player.DiamondFree = reply.DiamondFree;
            Player.ZelPoint = reply.Zel;
        });

    public static Answer<DFurnaceGetForging> RequestWeaponGetForging(UFurnaceGetForging request, Action<DFurnaceGetForging>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
        {
            var made = Need(reply.AddItem);
            ItemData[] changed = [.. reply.Filled ?? [], made];
            // Amount becomes what the bag gains in all, so it is worked out before SetListItemData
            // overwrites the old amounts. A stack filled from 95 to 99 and a new one of 3 give 4 +
            // 3 = 7. An entry not yet held counts as 0 before. For types below GEM the reply keeps
            // the Amount it came with.
            if (made.Type >= ItemType.GEM)
                reply.Amount = Math.Max(0, changed.Sum(static entry => entry.amount - (Player.GetItemByUid(entry.uid)?.amount ?? 0)));
            Player.SetListItemData(changed);
            // The reply brings the whole forging list, so null means an empty one here, not an
            // unchanged one.
            Player.ListForgingItemData = reply.ForgingList ?? [];
        }, [Refusal.BagIsFull]);

    public static Answer<DFurnaceModification> RequestWeaponModification(UFurnaceModification request, Action<DFurnaceModification>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
        {
            Player.PatchItems(reply.Item);
            Player.PatchItems(reply.MinusItem);
            Player.Money = reply.Money;
        });

    public static Answer<DFurnaceModifyVerify> RequestWeaponModifyVerify(UFurnaceModifyVerify request, Action<DFurnaceModifyVerify>? callback = null) =>
        Send(request, callback, Indicator.None, static reply =>
        {
            // With another Status the reply changes nothing in Player and only goes on to the
            // callback.
            if (reply.Status == Accepted)
                Player.PatchItems(reply.Item);
        });
}
