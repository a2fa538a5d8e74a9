/*
 * Does the day's errands as requests to the server, skipping those whose gate is not open yet.
 * RunErrands handles the mail, then calls MeetFriends and SitDown and asks for the blessing, and
 * ends with a look at the new state. Recruit stands apart from that path and fills free places in
 * the order. Room limits both the invitations that are answered and those that are sent.
 */
using Velmora.Game;
using Velmora.Protocol;

namespace Velmora.Bench;

// What a day brings without a fight: mail, the bag's free draw, friends, the people at the table, a blessing.
sealed partial class Traveller
{
    const int Blesser = 1406, StoriesOfHero = 5;

    List<FriendRecord> Invitations { get; set; } = [];

    async Task RunErrands()
    {
        // Claimed before the messages are deleted, for afterwards there would be nothing left to
        // claim from.
        await Ask<DClaimAllReward>(new UClaimAllReward());
        await Ask<DDeleteAllMessage>(new UDeleteAllMessage());
        if (IsOpen(ProgressLockType.ChivalryGate))
            await MeetFriends();
        if (IsOpen(ProgressLockType.Hero))
            await SitDown();
        if (Has(TownsOpen["s014"]))
            await Ask<DGetNpcBuff>(new UGetNpcBuff { Npc_Id = Blesser });
        await Look();
    }

    /// <summary>
    /// Looks at the order first, because gifts and invitations are read from it, and again after
    /// the replies, so that new members count when presents are sent.
    /// </summary>
    async Task MeetFriends()
    {
        await LookAtOrder();
        foreach (var friend in Order.Where(static one => one.Member is { present_list.Length: > 2 }))
            await Ask<DReceiveGift>(new UReceiveGift { UID = friend.Sheet.Uid });
        foreach (var guest in Invitations.Take(Room))
            await Ask<DReplyInvitation>(new UReplyInvitation { UID = guest.user_id, Type = 0 });
        await LookAtOrder();
        // Times are in seconds: a friend gets a present once a full day has passed since
        // present_time.
        if (Level >= _gates.Gift)
            foreach (var friend in Order.Where(one => one is { IsFriend: true, Member: { } member } && member.present_time + 24 * 60 * 60 <= Now))
                if (Items.Where(static item => item.present_status).MaxBy(static item => item.amount) is { } present)
                {
                    await Ask<DSendGift>(new USendGift { UID = friend.Sheet.Uid, Item_Uid = present.uid });
                    await Look();
                }
    }

    /// <summary>
    /// The order contains the player too, who takes no place: with 10 places and an order of 8,
    /// there is room for 3. Never below zero, even if the order is larger than allowed.
    /// </summary>
    int Room => Math.Max(Knight.VipParams!.member - (Order.Count - 1), 0);

    /// <summary>Asks those in the bar whose class the order lacks most.</summary>
    async Task Recruit()
    {
        if (!IsOpen(ProgressLockType.LoungeBarGate) || Room == 0
            || await Ask<DRecommendPlayer>(new URecommendPlayer { AreaId = "s022", Refresh = false }) is not { } reply)
            return;
        // The classes are counted before anyone is asked, so two guests of the same rare class may
        // both be invited.
        foreach (var guest in reply.RecruitList["s022"].list.OrderBy(guest => Order.Count(one => one.Sheet.Job == guest.job)).Take(Room).ToList())
            await Ask<DSendInvitation>(new USendInvitation { UID = guest.user_id });
        await LookAtOrder();
    }

    async Task SitDown()
    {
        foreach (var (group, hero) in Record.HeroList)
        {
            for (var story = 0; story < StoriesOfHero; story++)
                await Ask<DUpdateNpcExp>(new UUpdateNpcExp { GroupID = group });
            if (VelmoraTableUtility.CanHeroRise(_tables.Hero, group, hero))
                await Ask<DUpgradeNpc>(new UUpgradeNpc { gift_id = VelmoraTableUtility.GetNextHero(_tables.Hero, group, hero.level)!.gift_id });
        }
        // A choice that exists already is left alone. Otherwise the first heroes join, as many as
        // the VIP level allows.
        if (Record.HeroList.Count > 0 && !Record.HeroList.Values.Any(static hero => hero.join_battle > 0))
            await Ask<DUpdateJoinBattle>(new UUpdateJoinBattle { JoinBattle = Json.Write(Record.HeroList.Keys.Take(Knight.VipParams!.npc)) });
    }
}
