/*
 * Replaces the player's state with what replies carry, mostly through property setters, so
 * listeners are told while later fields still hold old values. Most absent parts become empty
 * objects or lists, so readers needn't check for null. Members need the player's level, so they
 * are taken over after the player's data.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Takes whole replies over. The inventory comes after the player's data: it completes the attributes by what the knight wears.
public sealed partial class PlayerData
{
    public void InitDataFromServer(DGetUserData userData)
    {
        Name = userData.Name ?? "";
        Knight = userData.KnightData ?? new();
        // The job comes apart from the knight's data, so it is written once the new knight is in
        // place.
        Knight.Job = (EJob)userData.Job;
        Level = userData.Level;
        AbyssLevel = userData.AbyssLevel;
        Exp = userData.Exp;
        ExpTank = userData.ExpTank ?? [];
        SetCoins(userData.Coins);
        Stats = userData.Attributes ?? new();
        // Setting Level worked on the previous Stats object; the new one needs level and job
        // applied again.
        Stats.UpdateStats(Level, Knight.Job);
        Skills = userData.Skill?.ToList() ?? [];
        BattleData = userData.Battle ?? new();
        Danmaku = userData.Danmaku ?? [];
        Knowledges = userData.Knowledge?.ToList() ?? [];
        EquipmentData = userData.Equipment ?? new();
        Fashion_Dressed = userData.Fashion ?? [];
        Display = userData.Display ?? new();
        // Needs Skills filled already, because the dialog is built from them.
        Speak(userData.PoseDialog ?? new());
        // Comes after SetCoins, which derives a level from zel; the reply's own level wins.
        VipLevel = userData.Vip;
        VipData = userData.VipParams ?? new();
        VipBuffs = userData.BuffListVip ?? [];
        ListContract = userData.Contract ?? [];
        PurchaseLimit = userData.PurchaseLimit ?? [];
        PurchaseHistory = userData.PurchaseHistory ?? [];
        // Stays null when absent, which HasDailyLuckyBag takes as not yet known.
        DailyLuckyBagCount = userData.LuckyBagCount;
        GuideRecord = userData.InitTeach ?? [];
        // Without a list the old blessings stay; otherwise expired ones are dropped.
        if (userData.BuffListNpc is { } blessings)
            ListNpcBuff = blessings.FindAll(blessing => blessing.deadline > VelmoraFormula.UnixTimeNow());
    }

    public void InitRecordFromServer(DGetRecord record) => RecordData.Take(record);

    public void InitInventoryFromServer(DGetInventoryList inventory)
    {
        ListItemData = inventory.InventoryList ?? [];
        ListForgingItemData = inventory.ForgingList ?? [];
        Fashion_Closet = inventory.Closet ?? [];
        Log.Detail($"<b>[InitInventoryFromServer]</b> 取得道具箱資料 Count={ListItemData.Count}");
        Log.Detail($"<b>[InitInventoryFromServer]</b> 取得鍛造資料 Count={ListForgingItemData.Count}");
        Log.Detail($"<b>[InitInventoryFromServer]</b> 取得時裝衣櫃 Count={Fashion_Closet.Count}");
        Stats.SetByEquipment(EquipmentData);
    }

    /// <summary>
    /// Takes the members over. They are as strong as a knight of the player's level. Screens hold on to a member, so it stays the same object.
    /// </summary>
    internal void SetMembers(DGetFriendList list)
    {
        // Lookups still search the old list, as it is replaced only after the conversion: with A
        // and B known, a reply of B and C renews B, adds C and drops A.
        FriendData = list.ParseMainData().ConvertAll(member => GetFriendData(member.user_id)?.Renew(member) ?? member);
        foreach (var member in FriendData)
        {
            member.Stats?.SetByEquipment(member.EquipmentData ?? new());
            member.Stats?.UpdateStats(Level, member.job);
        }
    }
}
