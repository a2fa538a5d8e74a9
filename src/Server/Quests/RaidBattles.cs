/*
 * Carries a raid from a try to its payment: StartRaid opens a try, EndRaid adds its damage,
 * SettleRaid pays for the raid or removes it. Each finds the raid in Raids.Today(call).Running by
 * id and quest together, and takes its state from Raids.StateOf, which reckons with time and the
 * helpers' damage. IsFought links the first two: without it EndRaid refuses a result, so one start
 * yields at most one counted try.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Goes to a raid.</summary>
sealed class StartRaid : Handler<UStartTeam>
{
    protected override Reply Handle(UStartTeam request, Call call)
    {
        if (Raids.Today(call).Running.Find(raid => raid.Id == request.TeamId && raid.Quest == request.QuestId) is not { } raid
            || Raids.StateOf(call, raid) != Raids.State.Running)
            return EReturnCode.TEAM_QUEST_STATUS_ERROR;
        // Tries rises only in EndRaid, so a start that was cut off can be repeated. With a count
        // of 3, a start after three counted tries is refused.
        if (raid.Tries >= call.Tables.Quest.Get(raid.Quest)!.count)
            return EReturnCode.TEAM_QUEST_LIMIT;

        (raid.IsFought, raid.TryBegan) = (true, call.Now);
        return new Payload().Value("totalDamage", Raids.Damage(call, raid));
    }
}

/// <summary>Comes back from a raid. Whoever sent nobody into the fight has not used up the try.</summary>
sealed class EndRaid : Handler<UTeamResult>
{
    protected override Reply Handle(UTeamResult request, Call call)
    {
        if (Raids.Today(call).Running.Find(raid => raid.Id == request.TeamId && raid.Quest == request.QuestId) is not { IsFought: true } raid)
            return EReturnCode.TEAM_QUEST_STATUS_FAILURE;
        var party = Parse<List<BaseMember>>(request.MemberList);
        if (party.Count == 0)
        {
            raid.IsFought = false;
            return new Reply(Raids.Describe(call, raid));
        }
        // The state can have changed since the start, as the helpers' damage grows with time and
        // the deadline may have passed.
        switch (Raids.StateOf(call, raid))
        {
            case Raids.State.Lost: return EReturnCode.TEAM_QUEST_TIME_OUT;
            case Raids.State.Won: return EReturnCode.TEAM_QUEST_STATUS_FAILURE;
        }
        if (request.TotalDamage > 0 && !Plays.CanBeOver(call, call.Tables.Quest.Get(raid.Quest)!, raid.TryBegan))
            return EReturnCode.RETURN_FAIL;

        raid.Party = [.. party.Take(EndBattle.LargestParty).Select(member => Person.Get(call, member.user_id)).Select(person => new BaseMember
        {
            user_id = person.UserId, user_name = Cast.Find(person.UserId)?.name ?? call.Own<Knight>().Name, job = (int)person.Job,
        })];
        raid.IsFought = false;
        raid.Tries++;
        // Damage is -1 before the first try, hence the Max. The gain stops at what the monster has
        // left: with 1000 hp, 300 from helpers and 200 of the player's own, a reported 900 adds
        // 500 and makes 700. The raid is still running here, so the upper bound is above zero.
        raid.Damage = Math.Max(raid.Damage, 0) + Math.Clamp(request.TotalDamage, 0, Raids.Hp(call, raid) - Raids.Damage(call, raid));
        return new Reply(Raids.Describe(call, raid));
    }
}

/// <summary>Pays for a raid that was won, or puts one away that was lost. Asked again, it says once more what was paid, and puts that raid away, too.</summary>
sealed class SettleRaid : Handler<UProcTeam>
{
    protected override Reply Handle(UProcTeam request, Call call)
    {
        var running = Raids.Today(call).Running;
        if (running.Find(raid => raid.Id == request.TeamId && raid.Quest == request.QuestId) is not { } raid)
            return EReturnCode.TEAM_QUEST_UNEXECUTED;

        var (state, gains) = (Raids.StateOf(call, raid), new Gains(call));
        if (state == Raids.State.Running)
            return EReturnCode.TEAM_QUEST_UNEND;
        // Paid makes this happen once. A paid raid stays in the list so that a repeated request
        // can still report its items; that request takes the other branch and removes it.
        if (raid.Paid is null && state == Raids.State.Won && raid.Damage > 0 && call.Tables.Quest.Get(raid.Quest) is { } quest)
        {
            Victory.Reward(call, quest, gains);
            gains.Item(call.Find(quest.reward_drop_id), 1);
            raid.Paid = gains.Items;
        }
        else
            running.Remove(raid);

        var (knight, progress) = (call.Own<Knight>(), call.Own<Progress>());
        return new Payload()
            .Text("add", gains.Entries).Text("minus", new List<ItemData>()).Text("diffItems", raid.Paid ?? [])
            .Value("exp", knight.Exp).Value("level", knight.Level(call.Tables)).Text("coins", call.Own<Purse>().Coins)
            .Text("quest_list", progress.Quests).Text("hero_list", progress.Heroes).Text("killed_monsters", progress.Monsters);
    }
}
