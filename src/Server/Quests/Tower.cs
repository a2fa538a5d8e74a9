using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The quests of a tower, climbed one after another with one party.</summary>
static class Tower
{
    /// <summary>How many quests can be passed over at once, and any multiple of that.</summary>
    public const int SkipUnit = 5;

    public static List<Entity_Quest.Param> Quests(Tables tables, int group) =>
        tables.Quest.param.FindAll(quest => quest.type == QuestType.Challenge && quest.group == group);

    /// <summary>Refuses the request unless the player has been let into that tower.</summary>
    public static List<Entity_Quest.Param> Enter(Call call, int group) =>
        Quests(call.Tables, group) is { Count: > 0 } quests && call.Own<Progress>().Has(quests[0].quest_id)
            ? quests : throw new RefusedException(EReturnCode.QUEST_ID_ERROR);

    /// <summary>Pays for one quest of the tower.</summary>
    public static Gains Reward(Call call, Entity_Quest.Param quest)
    {
        var gains = new Gains(call, sendsRest: true);
        Victory.Reward(call, quest, gains);
        var level = call.Own<Knight>().Level(call.Tables);
        var finds = VelmoraTableUtility.GetDropFor(call.Tables.Drop, quest.reward_drop_id, level)?.id ?? 0;
        for (var piece = Spoils.Count(quest, level); piece > 0; piece--)
            gains.Drop(finds);
        return gains;
    }

    /// <summary>How many stand on the quest's last stage.</summary>
    public static int Enemies(Tables tables, Entity_Quest.Param quest)
    {
        var stages = VelmoraTableUtility.GetSceneIds(quest);
        return Stages.Occupied(tables, quest).Count(one => Stages.StageOf(one.Place) == stages.Length - 1 && !Stages.IsThing(one.Place))
            + (tables.Scene.Get(stages[^1])?.monster_id_boss > 0 ? 1 : 0);
    }
}

/// <summary>The climb that is under way, and what it has brought so far.</summary>
public sealed class OpenClimb
{
    internal const int ScoreOfQuest = 100;

    /// <summary>The quest that is being fought, or 0.</summary>
    public int Quest;

    /// <summary>Since when, in Unix seconds.</summary>
    public int Began;

    /// <summary>The party was chosen: the climb has begun, and its try is used up.</summary>
    public bool IsCounted;

    /// <summary>It has ended or was broken off, and the player may not have heard what it brought.</summary>
    public bool IsUntold;

    /// <summary>Quests passed over and paid for with this try, and their tower.</summary>
    public int Skipped, SkippedGroup;

    public int Exp;
    public Dictionary<int, int> Items = [], Coins = [];

    /// <summary>Entries of the bag that changed.</summary>
    public List<string> Uids = [];

    internal void Begin(Call call, int quest, int skipped) =>
        (Quest, Began, IsCounted, IsUntold, Skipped, Exp, Items, Coins, Uids) = (quest, call.Now, false, false, skipped, 0, [], [], []);

    /// <summary>Writes down how far the player came, if it was never farther.</summary>
    /// <param name="cleared">Quests of the tower.</param>
    /// <param name="fallen">Monsters of the next one.</param>
    internal void End(Call call, List<Entity_Quest.Param> tower, int cleared, int fallen)
    {
        (Quest, IsUntold) = (0, true);
        var best = call.Own<Progress>().Challenges;
        var score = cleared * ScoreOfQuest + Math.Clamp(fallen, 0, ScoreOfQuest - 1);
        if (cleared > 0 && score > (best.GetValueOrDefault(tower[0].group)?.score ?? 0))
            best[tower[0].group] = new ChallengeData { quest = tower[cleared - 1].id, score = score };
    }

    /// <summary>Whoever begins another climb has ended this one where it stood.</summary>
    internal void GiveUp(Call call)
    {
        if (!IsCounted || call.Tables.Quest.dicParam?.GetValueOrDefault(Quest) is not { } quest)
            return;
        var tower = Tower.Quests(call.Tables, quest.group);
        End(call, tower, tower.IndexOf(quest), fallen: 0);
    }

    /// <summary>The player passed quests over today. On a later day that is done with.</summary>
    internal bool IsAboveSkipped(Call call) => Skipped > 0 && call.DayOf(Began) == call.Day;

    /// <summary>Whoever passed quests over and does not go on from there has used up that day's try.</summary>
    internal void GiveUpSkipped(Call call)
    {
        if (IsAboveSkipped(call))
            Count(call, Tower.Quests(call.Tables, SkippedGroup)[0]);
        Skipped = 0;
    }

    internal void Count(Call call, Entity_Quest.Param quest)
    {
        Plays.Count(call, quest);
        (IsCounted, Skipped) = (true, 0);
    }

    internal void Add(Gains gains)
    {
        Exp += gains.Exp;
        foreach (var (item, amount) in gains.Items)
            Items[item] = Items.GetValueOrDefault(item) + amount;
        foreach (var (coin, amount) in gains.Coins)
            Coins[(int)coin] = Coins.GetValueOrDefault((int)coin) + amount;
        Uids = [.. Uids.Union(gains.Entries.Select(entry => entry.uid))];
    }

    /// <summary>All that the climb brought.</summary>
    internal Payload Describe(Call call)
    {
        var (knight, progress) = (call.Own<Knight>(), call.Own<Progress>());
        return new Payload()
            .Value("diffExp", Exp).Value("exp", knight.Exp).Value("level", knight.Level(call.Tables))
            .Text("coins", call.Own<Purse>().Coins)
            .Text("items", call.Own<Bag>().Items.FindAll(item => Uids.Contains(item.uid)))
            .Text("diffItems", Items).Text("diffCoins", Coins)
            .Text("hero_list", progress.Heroes).Text("killed_monsters", progress.Monsters)
            .Value("userQuestCount", GetPlays.Describe(call));
    }
}
