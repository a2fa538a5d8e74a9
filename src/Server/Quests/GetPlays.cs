using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>How often each quest was played today, and the quests that are fought together.</summary>
sealed class GetPlays : Handler<UGetQuestCount>
{
    protected override Reply Handle(UGetQuestCount request, Call call) => Describe(call);

    public static Payload Describe(Call call) => Counts(call).Text("pvp", call.Today().Arena).Text("team_list", Raids.Describe(call));

    /// <summary>Without arena and teams. Every open tower has an entry: without one the client thinks it shut.</summary>
    public static Payload Counts(Call call)
    {
        var (today, progress) = (call.Today(), call.Own<Progress>());
        foreach (var first in call.Tables.Quest.param.Where(quest => quest.type == QuestType.Challenge).DistinctBy(quest => quest.group))
            if (progress.Has(first.quest_id))
                today.Challenges.TryAdd(first.group, 0);
        return new Payload().Text("main", today.Story).Text("island", today.Islands).Text("challenge", today.Challenges);
    }
}
