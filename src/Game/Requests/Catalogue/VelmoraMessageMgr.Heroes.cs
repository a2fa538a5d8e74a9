/*
 * Sends the requests about heroes: experience, level, joining battle, gifts and buffs. Good
 * replies update the hero in RecordData, the bag and the counters before the callback runs; a hero
 * missing from HeroList is skipped.
 */
using Velmora.Protocol;

namespace Velmora.Game;

// Heroes of the round table, and the counters for contracts and blessings.
public static partial class VelmoraMessageMgr
{
    /// <summary>A failure changes nothing and is not told.</summary>
    public static Answer<DUpdateNpcExp> RequestUpdateNpcExp(UUpdateNpcExp request, Action<DUpdateNpcExp>? callback = null) =>
        Send(request, callback, Indicator.Last, reply =>
    {
        if (Player.RecordData.HeroList.TryGetValue(request.GroupID, out var hero))
            hero.exp = reply.NpcExp;
    }, Refusal.AnyIsIgnored);

    public static Answer<DUpgradeNpc> RequestUpgradeNpc(UUpgradeNpc request, Action<DUpgradeNpc>? callback = null) =>
        Send(request, callback, Indicator.First, static reply =>
    {
        // Checked before anything changes: without the item, Need throws, the hero keeps the old
        // level and the player is asked to start over.
        var gift = Need(reply.ItemInfo);
        if (Player.RecordData.HeroList.TryGetValue(reply.NpcGroupId, out var hero))
            hero.level = reply.NpcLevel;
        // A uid that is new to the bag is added; a known one is patched, so that it isn't listed
        // twice.
        if (Player.GetItemByUid(gift.uid) is null)
            Player.ListItemData.Add(gift);
        else
            Player.PatchItems(gift);
    }, [Refusal.BagIsFull]);

    public static Answer<DUpdateJoinBattle> RequestUpdateJoinBattle(UUpdateJoinBattle request, Action<DUpdateJoinBattle>? callback = null) =>
        Send(request, callback, Indicator.Last);

    /// <summary>REPEAT_OPERATION: today's reward has been taken.</summary>
    public static Answer<DGetNpcGift> RequestGetNpcGift(UGetNpcGift request, Action<DGetNpcGift>? callback = null) =>
        Send(request, callback, Indicator.First, static reply =>
    {
        // Skipped for both refusals, though they call back: the caller has to check ReturnCode.
        Player.SetCoins(reply.Coins);
        Player.SetListItemData(reply.Items);
        if (reply.Contract is { } contracts)
            Player.ListContract = contracts;
    }, [Refusal.BagIsFull, new(EReturnCode.REPEAT_OPERATION)]);

    /// <summary>
    /// Without a BuffList, the known one stays.
    /// </summary>
    public static Answer<DGetNpcBuff> RequestGetNpcBuff(UGetNpcBuff request, Action<DGetNpcBuff>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply => Player.ListNpcBuff = reply.BuffList ?? Player.ListNpcBuff);
}
