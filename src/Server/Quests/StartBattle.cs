using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Begins a quest, with or without a fight, and lays out what there is to win.</summary>
sealed class StartBattle : Handler<UStartBattle>
{
    protected override Reply Handle(UStartBattle request, Call call)
    {
        var quest = Plays.Open(call, request.QuestId, QuestType.Person, QuestType.Board, QuestType.Story, QuestType.Island);
        Plays.RequireRoom(call);
        Plays.RequireLeft(call, quest);

        var battle = call.Own<OpenBattle>();
        battle.Begin(call, quest);
        if (request.MinusCount)
            battle.Count(call, quest);
        return new Payload().Text("droplist", battle.Spoils);
    }
}

/// <summary>The party is chosen: the play counts. A raid counts when it ends.</summary>
sealed class CountPlay : Handler<UMinusQuestCount>
{
    protected override Reply Handle(UMinusQuestCount request, Call call)
    {
        if (call.Tables.Quest.Get(request.QuestId) is not { } quest)
            return EReturnCode.UPDATE_QUEST_COUNT_ERROR;

        var (battle, climb) = (call.Own<OpenBattle>(), call.Own<OpenClimb>());
        if (battle.Quest == quest.id && !battle.IsCounted)
            battle.Count(call, quest);
        else if (climb.Quest == quest.id && !climb.IsCounted)
            climb.Count(call, quest);
        else if (battle.Quest != quest.id && climb.Quest != quest.id && quest.type != QuestType.Team)
            return EReturnCode.UPDATE_QUEST_COUNT_ERROR;
        return GetPlays.Counts(call);
    }
}
