using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// All that decides how a knight fights, as plain data: a fight is such sheets, a quest, a seed and the decisions, so a log that holds them can play it again.
/// The player's own knight is written down by the client; others come as records.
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

    /// <summary>A member of the order, who is as strong as a knight of the player's level and wears the player's items.</summary>
    public static KnightSheet Member(FriendRecord friend, int playerLevel, Func<string, ItemData?> itemByUid) => Other(friend, playerLevel) with
    {
        Uid = friend.user_id, Pose = friend.member_pose, Friendship = friend.friendship, Worn = Pieces(Read<EquipmentData>(friend.equipment), itemByUid),
        Fashion = Read<List<int>>(Read<DisplayData>(friend.display).fashion_status == 0 ? friend.fashion : friend.member_fashion),
    };

    /// <summary>An opponent in the arena, where suits don't count.</summary>
    /// <param name="level">All opponents of a match have the first one's.</param>
    public static KnightSheet Opponent(MatchRecord opponent, int level) => Other(opponent, level) with
    {
        Pose = opponent.pose, Worn = Read<DetailEquipmentData>(opponent.equipment).GetList(), Strategy = Read<List<int>>(opponent.pvp_strategy),
    };

    /// <summary>What the nine slots hold. Items that aren't in the bag count for nothing.</summary>
    public static List<DetailItemData?> Pieces(EquipmentData equipment, Func<string, ItemData?> itemByUid) =>
    [
        .. equipment.GetList().Select(uid => string.IsNullOrEmpty(uid) || itemByUid(uid) is not { } item
            ? null
            : new DetailItemData { item_id = item.item_id, level = item.info?.level ?? 0, buff_id = item.info?.buff_id ?? [] }),
    ];

    static KnightSheet Other(KnightRecord knight, int level) => new()
    {
        Name = knight.name, Job = knight.job, Level = level, Attributes = Read<AttributesStats>(knight.attributes),
        Skills = Read<SkillParseData>(knight.skill).ToList(), Battle = Read<BattleData>(knight.battle), Knowledge = Read<KnowledgeParseData>(knight.knowledge).ToList(),
    };

    static T Read<T>(string? text) where T : new() => (text == null ? default : Json.Read<T>(text)) ?? new();
}
