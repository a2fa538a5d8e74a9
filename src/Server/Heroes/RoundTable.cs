using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>How often the player talked with the heroes in these hours.</summary>
public sealed class TableTalk
{
    public int Hours;
    public Dictionary<int, int> Talks = [];
}

/// <summary>Talks with a hero, who grows fond of the player. After a few stories it has to think of new ones.</summary>
sealed class TalkToHero : Handler<UUpdateNpcExp>
{
    const int Fondness = 10, Stories = 5, Pause = 4 * Seconds.Hour;

    protected override Reply Handle(UUpdateNpcExp request, Call call)
    {
        if (!call.Own<Progress>().Heroes.TryGetValue(request.GroupID, out var hero))
            return EReturnCode.DATA_NOTFIND;

        var talk = call.Own<TableTalk>();
        if (talk.Hours != call.Now / Pause)
            (talk.Hours, talk.Talks) = (call.Now / Pause, []);
        if (talk.Talks.GetValueOrDefault(request.GroupID) < Stories)
        {
            talk.Talks[request.GroupID] = talk.Talks.GetValueOrDefault(request.GroupID) + 1;
            call.Own<Progress>().Befriend(call.Tables, request.GroupID, Fondness);
        }
        return new Payload().Value("exp", hero.exp);
    }
}

/// <summary>A hero who is fond enough of the player gives it a present and is its friend of the next level.</summary>
sealed class RaiseHero : Handler<UUpgradeNpc>
{
    protected override Reply Handle(UUpgradeNpc request, Call call)
    {
        if (request.gift_id < 1 || call.Tables.Hero.param.Find(row => row.gift_id == request.gift_id) is not { } next
            || !call.Own<Progress>().Heroes.TryGetValue(next.group_id, out var hero) || next.level_0 != hero.level + 1)
            return EReturnCode.DATA_NOTFIND;

        if (!VelmoraTableUtility.CanHeroRise(call.Tables.Hero, next.group_id, hero))
            return EReturnCode.RETURN_FAIL;

        hero.level = next.level_0;
        var gains = new Gains(call);
        gains.Drop(next.gift_id);
        return new Payload().Value("group_id", next.group_id).Value("level", hero.level).Text("item", gains.Entries[0]);
    }
}

/// <summary>Which heroes stand by in battle, in their order.</summary>
sealed class ChooseHeroes : Handler<UUpdateJoinBattle>
{
    protected override Reply Handle(UUpdateJoinBattle request, Call call)
    {
        var (heroes, chosen) = (call.Own<Progress>().Heroes, Parse<List<int>>(request.JoinBattle));
        if (chosen.Count > Vip.Of(call).Advisers || chosen.Distinct().Count() != chosen.Count || !chosen.TrueForAll(heroes.ContainsKey))
            return EReturnCode.PARMETER_ERROR;

        foreach (var (group, hero) in heroes)
            hero.join_battle = chosen.IndexOf(group) + 1;
        return Reply.Done;
    }
}
