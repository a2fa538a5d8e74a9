/*
 * Types the replies about quests, battles, challenges and team fights. DQuestCounts and
 * DChallengeReward hold what several replies share, and DGetQuestCount also travels nested inside
 * other replies. Many entries are optional and read with Quiet, so a caller should take null as
 * "not sent" and not as "empty". Team records pass through Complete before they are handed out.
 */
namespace Velmora.Protocol;

/// <summary>Today's plays by quest id. Missing lists have not changed.</summary>
public abstract class DQuestCounts(int mode) : DMessageBase(mode)
{
    /// <summary>
    /// JSON object keys are strings and become integers here: {"12":3} means that quest 12 was
    /// played three times today.
    /// </summary>
    public Dictionary<int, int>? Main => FromText<Dictionary<int, int>>("main", Quiet);
    public Dictionary<int, int>? Island => FromText<Dictionary<int, int>>("island", Quiet);
    public Dictionary<int, int>? Challenge => FromText<Dictionary<int, int>>("challenge", Quiet);
}

public sealed class DGetQuestCount() : DQuestCounts(MessageMode.D_GET_QUEST_COUNT)
{
    public Dictionary<int, int>? Pvp => FromText<Dictionary<int, int>>("pvp", Quiet);
    /// <summary>
    /// A missing list stays null and an empty one stays empty. Otherwise ConvertAll builds a new
    /// list, in the same order, from what Complete returns for each quest.
    /// </summary>
    public List<TeamQuestData>? TeamList => FromText<List<TeamQuestData>>("team_list", Quiet)?.ConvertAll(quest => quest.Complete());
}

public sealed class DStartBattle() : DMessageBase(MessageMode.D_START_BATTLE)
{
    /// <summary>
    /// The key is "droplist" here but "dropList" in DStartChallenge; each spelling belongs to its
    /// own message.
    /// </summary>
    public Dictionary<int, int>? DropDic => FromText<Dictionary<int, int>>("droplist");
}

/// <summary>
/// Each entry is read with Quiet, so a reply may bring only some of them. The lists and maps show
/// an absence by null, but the integers have no such mark.
/// </summary>
public sealed class DBattleResult() : DMessageBase(MessageMode.D_BATTLE_RESULT)
{
    public int DiffExp => Integer("diffExp", Quiet);
    public int Exp => Integer("exp", Quiet);
    public int Level => Integer("level", Quiet);
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins", Quiet);
    public PoseDialogData? PoseDialog => FromText<PoseDialogData>("dialog", Quiet);
    public List<ItemData>? Items => FromText<List<ItemData>>("items", Quiet);
    public Dictionary<string, int>? DiffItems => FromText<Dictionary<string, int>>("diffItems", Quiet);
    public MainstroyData? Mainstory => FromText<MainstroyData>("mainstory", Quiet);
    public int IslandAnchor => Integer("island_anchor", Quiet);
    public List<int>? QuestList => FromText<List<int>>("quest_list", Quiet);
    public Dictionary<int, HeroData>? HeroList => FromText<Dictionary<int, HeroData>>("hero_list", Quiet);
    public Dictionary<string, int>? KilledMonsters => FromText<Dictionary<string, int>>("killed_monsters", Quiet);
    public List<int>? ModificationList => FromText<List<int>>("modification_list", Quiet);
    /// <summary>
    /// Two levels of integer keys: {"7":{"1":20}} gives 20 at [7][1].
    /// </summary>
    public Dictionary<int, Dictionary<int, int>>? ModificationInfo => FromText<Dictionary<int, Dictionary<int, int>>>("modification_info", Quiet);
    public DGetQuestCount? userQuestCount => SubReply<DGetQuestCount>("userQuestCount", Quiet);
}

public sealed class DStartChallenge() : DMessageBase(MessageMode.D_START_CHALLENGE)
{
    /// <summary>
    /// When nothing is read, a new empty map is made on each access. Callers can loop without a
    /// null check, but an entry added to that map is lost.
    /// </summary>
    public Dictionary<int, int> DropList => FromText<Dictionary<int, int>>("dropList", Quiet) ?? [];
}

/// <summary>
/// Shared by the two replies that pay out a challenge. Unlike in DBattleResult, only KilledMonsters
/// is read with Quiet, so the other entries are expected to be present.
/// </summary>
public abstract class DChallengeReward(int mode) : DMessageBase(mode)
{
    public int DiffExp => Integer("diffExp");
    /// <summary>
    /// Keyed by integer, while Coins and DiffItems below are keyed by string, so changes and totals
    /// cannot be matched by key without a conversion.
    /// </summary>
    public Dictionary<int, int>? DiffCoins => FromText<Dictionary<int, int>>("diffCoins");
    public int Exp => Integer("exp");
    public int Level => Integer("level");
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins");
    public List<ItemData>? Items => FromText<List<ItemData>>("items");
    public Dictionary<string, int>? DiffItems => FromText<Dictionary<string, int>>("diffItems");
    public Dictionary<int, HeroData>? HeroList => FromText<Dictionary<int, HeroData>>("hero_list");
    public Dictionary<string, int>? KilledMonsters => FromText<Dictionary<string, int>>("killed_monsters", Quiet);
    public DGetQuestCount? userQuestCount => SubReply<DGetQuestCount>("userQuestCount");
}

/// <summary>
/// Also arrives nested, as Settled in DChkChallenge, so a change here affects that reply too.
/// </summary>
public sealed class DChallengeResult() : DChallengeReward(MessageMode.D_CHALLENGE_RESULT)
{
    public List<int>? QuestList => FromText<List<int>>("quest_list");
    public Dictionary<int, ChallengeData>? Challenge => FromText<Dictionary<int, ChallengeData>>("challenge");
}

public sealed class DChallengeClearResult() : DChallengeReward(MessageMode.D_CHALLENGE_CLEAR_RESULT);

/// <summary>
/// Brings the three shared lists only; arena and team counts are not part of this reply.
/// </summary>
public sealed class DMinusQuestCount() : DQuestCounts(MessageMode.D_MINUS_QUEST_COUNT);

public sealed class DChkMainstory() : DMessageBase(MessageMode.D_CHK_MAINSTORY);

public sealed class DChkChallenge() : DMessageBase(MessageMode.D_CHK_CHALLENGE)
{
    /// <summary>
    /// The same key holds one number per id here and a whole ChallengeData per id in
    /// DChallengeResult, and it is read as a value, not from text.
    /// </summary>
    public Dictionary<int, int>? ChallengeList => FromValue<Dictionary<int, int>>("challenge");

    /// <summary>The last climb has ended, and the player may not have heard of it.</summary>
    public DChallengeResult? Settled => SubReply<DChallengeResult>("settled", Quiet);
}

public sealed class DStartTeam() : DMessageBase(MessageMode.D_START_TEAM)
{
    public int TotalDamage => ToInteger("totalDamage");
}

public sealed class DTeamResult() : DMessageBase(MessageMode.D_TEAM_RESULT)
{
    /// <summary>
    /// The payload as a whole is one record. The empty fallback is put in before Complete is
    /// called, so that call has a record to work on even when nothing was read.
    /// </summary>
    public TeamQuestData ParseMainData() => (Whole<TeamQuestData>() ?? new TeamQuestData()).Complete();
}

public sealed class DProcTeam() : DMessageBase(MessageMode.D_PROC_TEAM)
{
    public List<ItemData>? AddItems => FromText<List<ItemData>>("add");
    public List<ItemData>? MinusItems => FromText<List<ItemData>>("minus");
    public Dictionary<string, int>? DiffItems => FromText<Dictionary<string, int>>("diffItems");
    /// <summary>
    /// This entry and those below pass Quiet, so a reply may leave them out; the item entries above
    /// are read without it.
    /// </summary>
    public int Exp => Integer("exp", Quiet);
    public int Level => Integer("level", Quiet);
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins", Quiet);
    public List<int>? QuestList => FromText<List<int>>("quest_list", Quiet);
    public Dictionary<int, HeroData>? HeroList => FromText<Dictionary<int, HeroData>>("hero_list", Quiet);
    public Dictionary<string, int>? KilledMonsters => FromText<Dictionary<string, int>>("killed_monsters", Quiet);
}
