/*
 * Settles a won quest against the OpenBattle that was stored when it began. The handler checks the
 * report first, then pays the rewards and spoils, closes the battle, records story or island
 * progress and describes the result. The refusals come before any reward, so a refused report
 * leaves the battle open.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>A quest is won. Only the one that was begun counts, and only once.</summary>
sealed class EndBattle : Handler<UBattleResult>
{
    public const int LargestParty = 5;

    protected override Reply Handle(UBattleResult request, Call call)
    {
        var battle = call.Own<OpenBattle>();
        var (broken, party, fallen) = (Parse<List<int>>(request.DestroyField), Parse<List<string>>(request.MemberList), Parse<List<string>>(request.DeathList));
        if (battle.Quest == 0 || battle.Quest != request.QuestId || call.Tables.Quest.Get(battle.Quest) is not { } quest
            || !Plays.CanBeOver(call, quest, battle.Began))
            return EReturnCode.RETURN_FAIL;

        var isTalk = quest.scene_id_01 < 1;
        // A quest without a scene may name no party; names that are given must still be distinct,
        // known and include all the fallen.
        if (!isTalk && party.Count is 0 or > LargestParty || party.Distinct().Count() != party.Count || party.Exists(id => Person.Find(call, id) == null)
            || fallen.Except(party).Any())
            return EReturnCode.PARMETER_ERROR;

        var gains = new Gains(call, sendsRest: true);
        Victory.Reward(call, quest, gains);
        if (!battle.IsCounted)
            battle.Count(call, quest);
        // The items come from the stored battle; the request only tells which things were broken.
        // Spoils at other places are paid regardless.
        foreach (var (place, item) in battle.Spoils)
            if (!Stages.IsThing(place) || broken.Contains(place))
                gains.Item(item, 1);
        // With 0 here, a repeated report fails the first check and pays nothing.
        battle.Quest = 0;

        var progress = call.Own<Progress>();
        if (quest.type == QuestType.Story)
        {
            progress.Story.score[quest.id] = 1;
            // 1 stands for a win without losses, and Math.Max keeps it when a later win has fallen
            // members.
            progress.Story.complete[quest.id] = Math.Max(progress.Story.complete.GetValueOrDefault(quest.id), isTalk || fallen.Count == 0 ? 1 : 0);
        }
        else if (quest.type == QuestType.Island)
            progress.Island = Math.Max(progress.Island, quest.id);

        return Describe(call, gains)
            .Text("dialog", call.Own<Knight>().Lines)
            .Text("mainstory", progress.Story)
            .Value("island_anchor", progress.Island)
            .Text("killed_monsters", progress.Monsters)
            .Text("modification_list", progress.Remodelling)
            .Text("modification_info", progress.Masters)
            .Text("quest_list", progress.Quests);
    }

    /// <summary>What the replies to all won quests have in common.</summary>
    internal static Payload Describe(Call call, Gains gains)
    {
        // Experience, level and coins are read as they stand now, so call this after the rewards
        // are given.
        var knight = call.Own<Knight>();
        return new Payload()
            .Value("diffExp", gains.Exp).Value("exp", knight.Exp).Value("level", knight.Level(call.Tables))
            .Text("coins", call.Own<Purse>().Coins)
            .Text("items", gains.Entries)
            .Text("diffItems", gains.Items)
            .Text("hero_list", call.Own<Progress>().Heroes)
            .Value("userQuestCount", GetPlays.Describe(call));
    }
}
