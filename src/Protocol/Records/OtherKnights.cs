namespace Velmora.Protocol;

/// <summary>
/// Another player's knight as it travels: the rich parts are JSON texts. What the client makes of them
/// (attributes with their derived values, spoken lines and so on) stands in the client's own FriendData and MatchData.
/// </summary>
public abstract class KnightRecord
{
    public string name = "";
    public EJob job;
    public int abyssLevel;
    public int level;
    /// <summary>KnightData</summary>
    public string? appearance;
    /// <summary>AttributesStats</summary>
    public string? attributes;
    /// <summary>KnowledgeParseData</summary>
    public string? knowledge;
    /// <summary>SkillParseData</summary>
    public string? skill;
    /// <summary>PoseDialogData</summary>
    public string? dialog;
    /// <summary>BattleData</summary>
    public string? battle;
    /// <summary>DisplayData</summary>
    public string? display;
    /// <summary>List of fashion ids</summary>
    public string? fashion;
    /// <summary>EquipmentData for members of the order, who wear the player's items; DetailEquipmentData for everybody else</summary>
    public string? equipment;
}

/// <summary>A member of the order, an inviter, a recruit or a search result.</summary>
public class FriendRecord : KnightRecord
{
    public FriendStatus status;
    public string user_id = "";
    /// <summary>Unix seconds in decimal.</summary>
    public string last_login = "";
    /// <summary>Skill id to list of BulletData</summary>
    public string? danmaku;
    /// <summary>List of the fashion ids that the player dressed this member in</summary>
    public string? member_fashion;
    /// <summary>The pose that the player chose for this member, or 0.</summary>
    public int member_pose;
    public int friendship;
    public bool friendship_levelup;
    /// <summary>List of DeadlineItemData: gifts from this member</summary>
    public string? present_list;
    /// <summary>Unix seconds of the player's last gift; the next may follow a day later.</summary>
    public int present_time;
    /// <summary>There is an unread chat message.</summary>
    public bool message;
    /// <summary>1 or 2 announces a change of membership once (message 6315 or 6316).</summary>
    public int change;
}

/// <summary>An opponent in the arena.</summary>
public class MatchRecord : KnightRecord
{
    /// <summary>List of skill indexes</summary>
    public string? pvp_strategy;
    /// <summary>0 for none.</summary>
    public int pose;
}

/// <summary>The experience that a friend has stored for the player.</summary>
public sealed class StoreExp
{
    public string user_id = "";
    public string name = "";
    public int exp;
}

/// <summary>A chat message.</summary>
public sealed class MessageData
{
    public string user_id_from = "";
    public string user_id_to = "";
    public string content = "";
    /// <summary>Unix seconds.</summary>
    public int create_time;
    public int type;

    public override string ToString() =>
        $"user_id_from: {user_id_from}\nuser_id_to: {user_id_to}\ncontent: {content}\ncreate_time: {create_time}\ntype: {type}";
}
