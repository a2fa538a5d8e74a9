using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>
/// All that decides how a knight fights, as plain data: a fight is such sheets, a quest, a seed and the decisions, so a log that holds them can play it again.
/// The client writes down the player's knight and the members; opponents come as records.
/// </summary>
public sealed record KnightSheet
{
    public string Uid = "", Name = "";
    public EJob Job;
    public int Level;
    public AttributesStats Attributes = new();

    /// <summary>The eight slots.</summary>
    public List<SkillData?> Skills = [];
    public BattleData Battle = new();

    /// <summary>Row of the PoseDialog table; it says whether there is a shield.</summary>
    public int Pose;

    /// <summary>The nine slots.</summary>
    public List<DetailItemData?> Worn = [];
    public List<KnowledgeData?> Knowledge = [];

    /// <summary>Suits; the first one counts.</summary>
    public List<int> Fashion = [];

    /// <summary>Points with the player, for members.</summary>
    public int Friendship;

    /// <summary>Skill indexes, one a round.</summary>
    public List<int>? Strategy;

    /// <summary>An opponent in the arena, where suits don't count.</summary>
    /// <param name="level">All opponents of a match have the first one's.</param>
    public static KnightSheet Opponent(MatchRecord opponent, int level) => new()
    {
        Name = opponent.name, Job = opponent.job, Level = level, Attributes = Read<AttributesStats>(opponent.attributes), Pose = opponent.pose,
        Skills = Read<SkillParseData>(opponent.skill).ToList(), Battle = Read<BattleData>(opponent.battle), Strategy = Read<List<int>>(opponent.pvp_strategy),
        Worn = Read<DetailEquipmentData>(opponent.equipment).GetList(), Knowledge = Read<KnowledgeParseData>(opponent.knowledge).ToList(),
    };

    /// <summary>What the nine slots hold, up to the first piece that the bag doesn't know.</summary>
    public static List<DetailItemData?> Pieces(EquipmentData equipment, Func<string, ItemData?> itemByUid) =>
    [
        .. equipment.GetList().TakeWhile(uid => string.IsNullOrEmpty(uid) || itemByUid(uid) is not null)
            .Select(uid => string.IsNullOrEmpty(uid) || itemByUid(uid) is not { } item
            ? null
            : new DetailItemData { item_id = item.item_id, level = item.info?.level ?? 0, buff_id = item.info?.buff_id ?? [] }),
    ];

    static T Read<T>(string? text) where T : new() => (text == null ? default : Json.Read<T>(text)) ?? new();
}
