using System.Text.Json.Serialization;

namespace Velmora.Protocol;

/// <summary>The best result of a challenge quest.</summary>
public sealed class ChallengeData
{
    public int quest;
    public float score;
}

/// <summary>Progress in the main story, by quest id.</summary>
public sealed class MainstroyData
{
    public Dictionary<int, float> score = [];
    public Dictionary<int, int> complete = [];
    public int round;
    public int refresh_count;
}

/// <summary>A hero of the round table.</summary>
public sealed class HeroData
{
    public int level;
    public int exp;
    /// <summary>Not 0 when the hero joins battles.</summary>
    public int join_battle;
}

/// <summary>The player's places on the attribute boards.</summary>
public sealed class AttLeaaderboardData
{
    [JsonPropertyName("str")] public int Str { get; set; }
    [JsonPropertyName("int")] public int Int { get; set; }
    [JsonPropertyName("vit")] public int Vit { get; set; }
    [JsonPropertyName("men")] public int Men { get; set; }
    [JsonPropertyName("spd")] public int Spd { get; set; }
    [JsonPropertyName("dex")] public int Dex { get; set; }
}

/// <summary>All coins ever collected.</summary>
public sealed class CoinsCollectionData
{
    public int money, diamond, diamondFree, ululu;
}

/// <summary>All weapons ever collected, by star and colour.</summary>
public sealed class WeaposCollectionData
{
    public int star_4, star_5, star_6, legend, color_3, color_4, color_5;
}

/// <summary>A board of knights; the server sends the places as JSON text.</summary>
public sealed class LeaderboardData
{
    /// <summary>Quest id.</summary>
    public int id;
    public string? top;

    [JsonIgnore] public List<LeaderboardUserData>? data;

    public override string ToString() => $"quest_id: {id}\nquest_top: {top}";
}

public class LeaderboardUserData
{
    public int rank;
    public int job;
    public int level;
    public int quest;
    public int score;
    public string name = "";
    public AttributesStats? attributes;

    public override string ToString() => $"rank: {rank}\njob: {job}\nlevel: {level}\nquest: {quest}\nscore: {score}\nname: {name}";
}

public sealed class PvpLeaderboardUserData : LeaderboardUserData
{
    /// <summary>The classes of the player's arena team.</summary>
    public List<int> member = [];
}

/// <summary>A quest that several knights fight together.</summary>
public sealed class TeamQuestData
{
    public int team_id;
    public int quest_id;
    /// <summary>The owner.</summary>
    public string user_id = "";
    /// <summary>List of TeamMember</summary>
    public string? member_list;
    public int status;
    /// <summary>Unix seconds.</summary>
    public int deadline;
    public int count;
    public int totalHp;

    [JsonIgnore] public List<TeamMember> memberList = [];

    /// <summary>What all of them have left of the monster.</summary>
    [JsonIgnore] public int HpLeft => Math.Max(totalHp - memberList.Sum(static member => member.damage), 0);

    /// <summary>Reads the members out of their text.</summary>
    public TeamQuestData Complete()
    {
        memberList = member_list == null ? [] : Json.Read<List<TeamMember>>(member_list) ?? [];
        return this;
    }

    public override bool Equals(object? other) => other is TeamQuestData quest && quest.team_id == team_id;

    public override int GetHashCode() => team_id;
}

public sealed class TeamMember
{
    public string member_id = "";
    public string member_name = "";
    public int member_job;
    public List<BaseMember> member_team = [];
    public int damage;
    /// <summary>The part of it that is no older than a day.</summary>
    public int since_yesterday;
    /// <summary>What the member says about it.</summary>
    public string words = "";
}

public sealed class BaseMember
{
    public string user_id = "";
    public string user_name = "";
    public int job;
}
