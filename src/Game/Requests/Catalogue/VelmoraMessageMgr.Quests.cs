/*
 * Sends the requests around quests, challenges and team quests. A start request changes nothing in
 * Player; its refusals tell why it can't begin. The result requests bring the rewards, which pass
 * through the Reward overloads into Player and Player.RecordData, and then set the records of
 * their own kind. Team quests are kept in Player.TeamQuest: RequestTeamResult puts them there and
 * RequestProcTeam takes them out as it brings in the reward.
 */
using Velmora.Protocol;

namespace Velmora.Game;

// Quests and battles. A battle is fought here; the server is told of its start and its end, and rewards it.
public static partial class VelmoraMessageMgr
{
    static readonly Refusal[] NoStart = [Refusal.BagIsFull, new(EReturnCode.QUEST_COUNT_LIMIT, 30331)];
    /// <summary>
    /// Built from NoStart, so a refusal added there counts for challenges too. Static fields are
    /// set in the order they are written within a file: if this one stood first, NoStart would
    /// still be null and the class would fail to initialize.
    /// </summary>
    static readonly Refusal[] NoClimb = [.. NoStart, new(EReturnCode.CHALLENGE_NOTFOUND, 6023)];

    public static Answer<DGetQuestCount> RequestQuestCount(UGetQuestCount request, Action<DGetQuestCount>? callback = null) =>
        Send(request, callback, Indicator.None, static reply => reply.ParseMainData());

    public static Answer<DStartBattle> RequestStartBattle(UStartBattle request, Action<DStartBattle>? callback = null) =>
        Send(request, callback, Indicator.First, refusals: NoStart);

    public static Answer<DBattleResult> RequestBattleResult(UBattleResult request, Action<DBattleResult>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
    {
        var record = Player.RecordData;
        Reward(reply.Exp, reply.Level, reply.Coins, reply.Items, reply.HeroList, reply.KilledMonsters);
        if (reply.PoseDialog is { } lines)
            Player.PoseDialog = lines;
        record.MainStory = reply.Mainstory ?? record.MainStory;
        // The anchor only moves up. With 5 held, a reply of 3 or a missing value of 0 leaves 5,
        // and 6 makes it 6.
        record.IslandAnchor = Math.Max(record.IslandAnchor, reply.IslandAnchor);
        record.QuestList = reply.QuestList ?? record.QuestList;
        record.ModificationList = reply.ModificationList ?? record.ModificationList;
        record.ModificationInfo = reply.ModificationInfo ?? record.ModificationInfo;
        reply.userQuestCount?.ParseMainData();
    }, [new(EReturnCode.RETURN_FAIL)]);

    public static Answer<DStartChallenge> RequestStartChallenge(UStartChallenge request, Action<DStartChallenge>? callback = null) =>
        Send(request, callback, Indicator.Last, refusals: NoClimb);

    public static Answer<DChallengeResult> RequestChallengeResult(UChallengeResult request, Action<DChallengeResult>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
        {
            // Without MainData the reply brings no reward and no records. The return ends only
            // this step, and the callback still gets the reply.
            if (reply.MainData is null)
                return;
            Reward(reply);
            var record = Player.RecordData;
            record.QuestList = reply.QuestList ?? record.QuestList;
            record.Challenge = reply.Challenge ?? record.Challenge;
        });

    public static Answer<DChallengeClearResult> RequestChallengeClearResult(UChallengeClearResult request, Action<DChallengeClearResult>? callback = null) =>
        Send(request, callback, Indicator.Last, Reward);

    static void Reward(DChallengeReward reply)
    {
        // Takes what a challenge result and a cleared challenge have in common.
        // RequestChallengeResult sets QuestList and Challenge itself afterwards;
        // RequestChallengeClearResult leaves both as they are.
        Reward(reply.Exp, reply.Level, reply.Coins, reply.Items, reply.HeroList, reply.KilledMonsters);
        reply.userQuestCount?.ParseMainData();
    }

    /// <summary>New totals; 0 and nothing leave them as they were.</summary>
    static void Reward(int exp, int level, Dictionary<string, int>? coins, List<ItemData>? items, Dictionary<int, HeroData>? heroes,
        Dictionary<string, int>? kills)
    {
        // Values are set, not added: with 300 held, a reply of 350 makes Exp 350, not 650. Exp and
        // level are checked one by one, so a reply may bring either without the other.
        if (exp != 0)
            Player.Exp = exp;
        if (level != 0)
            Player.Level = level;
        Player.SetCoins(coins);
        Player.SetListItemData(items);
        // The hero and kill tables are replaced as a whole, so a reply that has one must bring all
        // its entries, not only the changed ones.
        Player.RecordData.HeroList = heroes ?? Player.RecordData.HeroList;
        Player.RecordData.KilledMonsters = kills ?? Player.RecordData.KilledMonsters;
    }

    /// <summary>The caller gets the reply whatever its code, and runs its ParseMainData.</summary>
    public static Answer<DMinusQuestCount> RequestMinusQuestCount(UMinusQuestCount request, Action<DMinusQuestCount>? callback = null) =>
        Send(request, callback, Indicator.None, refusals: Refusal.AnyIsForTheCaller);

    public static Answer<DChkMainstory> RequestChkMainstory(UChkMainstory request, Action<DChkMainstory>? callback = null) =>
        Send(request, callback, Indicator.Last, refusals: [new(EReturnCode.MAINSOTRY_NOT_FINISH, 30078)]);

    /// <summary>CHALLENGE_NOTFOUND: none is unfinished.</summary>
    public static Answer<DChkChallenge> RequestChkChallenge(UChkChallenge request, Action<DChkChallenge>? callback = null) =>
        Send(request, callback, Indicator.None, refusals: [new(EReturnCode.CHALLENGE_NOTFOUND) { IsUsual = true }]);

    public static Answer<DStartTeam> RequestStartTeam(UStartTeam request, Action<DStartTeam>? callback = null) =>
        Send(request, callback, Indicator.First, refusals: [new(EReturnCode.TEAM_QUEST_STATUS_ERROR, 1214)]);

    /// <summary>A known quest keeps its place, a new one comes first.</summary>
    public static Answer<DTeamResult> RequestTeamResult(UTeamResult request, Action<DTeamResult>? callback = null) =>
        Send(request, callback, Indicator.First, static reply =>
    {
        var quest = reply.ParseMainData();
        // IndexOf finds a known quest by the Equals of its type, so that decides which quests
        // count as the same. Found at 2, the new data goes to 2; not found gives -1, which fails
        // the pattern, and the quest goes to the front.
        if (Player.TeamQuest.IndexOf(quest) is >= 0 and var place)
            Player.TeamQuest[place] = quest;
        else
            Player.TeamQuest.Insert(0, quest);
    }, [new(EReturnCode.RETURN_FAIL), new(EReturnCode.TEAM_QUEST_TIME_OUT), new(EReturnCode.TEAM_QUEST_STATUS_FAILURE, 1214)]);

    public static Answer<DProcTeam> RequestProcTeam(UProcTeam request, Action<DProcTeam>? callback = null) => Send(request, callback, Indicator.First, reply =>
    {
        // The team is named by the request, not by the reply, which is why this lambda captures
        // request and isn't static like the others. It runs only for a good reply, so a refused
        // request leaves the quest in the list.
        Player.TeamQuest.RemoveAll(quest => quest.team_id == request.TeamId);
        Reward(reply.Exp, reply.Level, reply.Coins, reply.AddItems, reply.HeroList, reply.KilledMonsters);
        Player.SetListItemData(reply.MinusItems);
        Player.RecordData.QuestList = reply.QuestList ?? Player.RecordData.QuestList;
    }, [Refusal.BagIsFull, new(EReturnCode.TEAM_QUEST_UNEXECUTED, 1215), new(EReturnCode.TEAM_QUEST_UNEND, 1216)]);
}
