using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What the client tells of a quest in a tower.</summary>
sealed record ClimbReport(int quest_id, int monster_num);

/// <summary>Enters a tower, goes on to its next quest, or comes back to where the player stopped.</summary>
sealed class StartClimb : Handler<UStartChallenge>
{
    protected override Reply Handle(UStartChallenge request, Call call)
    {
        var (climb, report) = (call.Own<OpenClimb>(), Parse<ClimbReport>(request.Data));
        if (call.Tables.Quest.Get(request.QuestId) is not { type: QuestType.Challenge } quest)
            return EReturnCode.QUEST_ID_ERROR;

        var tower = Tower.Enter(call, quest.group);
        var place = tower.IndexOf(quest);
        if (report.quest_id != 0)
            return GoOn(call, climb, report, tower, place);
        if (climb.Quest == quest.id)
            return new Payload().Text("dropList", climb.Items);

        var isAfterSkip = climb.Skipped > 0 && climb.Skipped == place && climb.SkippedGroup == quest.group;
        if (!isAfterSkip)                                           // whoever passed quests over is on the way, however full the bag is by now
        {
            Plays.RequireRoom(call);
            if (place != 0)
                return EReturnCode.CHALLENGE_NOTFOUND;
            climb.GiveUpSkipped(call);
        }
        Plays.RequireLeft(call, quest);

        climb.GiveUp(call);
        if (isAfterSkip)
            (climb.Quest, climb.Began) = (quest.id, call.Now);              // its end tells what was passed over, too
        else
            climb.Begin(call, quest.id, skipped: 0);
        return new Payload().Text("dropList", climb.Items);
    }

    /// <summary>Pays for the quest that was cleared.</summary>
    static Reply GoOn(Call call, OpenClimb climb, ClimbReport report, List<Entity_Quest.Param> tower, int place)
    {
        if (place == 0 || climb.Quest != report.quest_id || tower[place - 1].id != report.quest_id)
            return EReturnCode.CHALLENGE_NOTFOUND;
        if (!Plays.CanBeOver(call, tower[place - 1], climb.Began))
            return EReturnCode.RETURN_FAIL;
        if (!climb.IsCounted)
            climb.Count(call, tower[place]);

        var gains = Tower.Reward(call, tower[place - 1]);
        climb.Add(gains);
        (climb.Quest, climb.Began) = (tower[place].id, call.Now);
        return new Payload().Text("dropList", gains.Items);
    }
}

/// <summary>The climb is over: at the top, beaten, or enough for today.</summary>
sealed class EndClimb : Handler<UChallengeResult>
{
    protected override Reply Handle(UChallengeResult request, Call call)
    {
        var (climb, report) = (call.Own<OpenClimb>(), Parse<ClimbReport>(request.Data));
        if (call.Tables.Quest.Get(request.QuestId) is not { type: QuestType.Challenge } quest
            || climb.Quest != quest.id && (climb.Skipped == 0 || climb.SkippedGroup != quest.group))
            return EReturnCode.CHALLENGE_NOTFOUND;

        var tower = Tower.Enter(call, quest.group);
        if (climb.Quest != quest.id)                                                // the player passed some over and goes home
        {
            var next = tower[climb.Skipped].id;
            climb.GiveUpSkipped(call);
            climb.Begin(call, next, skipped: 0);
            climb.IsCounted = true;
        }
        var cleared = tower.FindIndex(one => one.id == climb.Quest);
        var isWon = report.monster_num >= Tower.Enemies(call.Tables, tower[cleared]);
        if (isWon && !Plays.CanBeOver(call, tower[cleared], climb.Began))
            return EReturnCode.RETURN_FAIL;

        if (!climb.IsCounted)
            climb.Count(call, quest);
        if (isWon)
            climb.Add(Tower.Reward(call, tower[cleared]));
        climb.End(call, tower, isWon ? cleared + 1 : cleared, isWon ? 0 : report.monster_num);
        var progress = call.Own<Progress>();
        return climb.Describe(call).Text("quest_list", progress.Quests).Text("challenge", progress.Challenges);
    }
}

/// <summary>Passes over quests that the player has cleared before, once with each try.</summary>
sealed class SkipClimb : Handler<UChallengeClearResult>
{
    protected override Reply Handle(UChallengeClearResult request, Call call)
    {
        var (climb, tower) = (call.Own<OpenClimb>(), Tower.Enter(call, request.Group));
        climb.GiveUpSkipped(call);
        var best = tower.FindIndex(quest => quest.id == call.Own<Progress>().Challenges.GetValueOrDefault(request.Group)?.quest) + 1;
        if (request.Number < Tower.SkipUnit || request.Number % Tower.SkipUnit != 0 || request.Number > best || request.Number >= tower.Count)
            return EReturnCode.CHALLENGE_CLEAR_ERROR;
        Plays.RequireLeft(call, tower[0]);

        climb.GiveUp(call);
        climb.Begin(call, 0, request.Number);
        climb.SkippedGroup = request.Group;
        foreach (var quest in tower.Take(request.Number))
            climb.Add(Tower.Reward(call, quest));
        return climb.Describe(call);
    }
}

/// <summary>
/// Whether the player stopped in the middle of a tower: the last quest that was cleared or passed over there, or -1.
/// Of a climb that has ended it tells once what came of it.
/// </summary>
sealed class FindClimb : Handler<UChkChallenge>
{
    protected override Reply Handle(UChkChallenge request, Call call)
    {
        var climb = call.Own<OpenClimb>();
        if (climb.IsAboveSkipped(call))
        {
            climb.IsUntold = true;
            return LastCleared(climb.SkippedGroup, Tower.Quests(call.Tables, climb.SkippedGroup)[climb.Skipped - 1].id);
        }
        if (climb.IsCounted && call.Tables.Quest.dicParam?.GetValueOrDefault(climb.Quest) is { } quest)
        {
            var tower = Tower.Quests(call.Tables, quest.group);
            var place = tower.IndexOf(quest);
            return LastCleared(quest.group, place == 0 ? -1 : tower[place - 1].id);
        }
        if (!climb.IsUntold)
            return EReturnCode.CHALLENGE_NOTFOUND;

        climb.IsUntold = false;
        return new Payload().Value("settled", climb.Describe(call));
    }

    static Payload LastCleared(int group, int quest) => new Payload().Value("challenge", new Dictionary<int, int> { [group] = quest });
}
