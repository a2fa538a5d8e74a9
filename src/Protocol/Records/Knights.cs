using System.Numerics;
using System.Text.Json.Serialization;

namespace Velmora.Protocol;

/// <summary>A knight's looks and class.</summary>
public sealed record KnightData
{
    public EGender Gender;
    public ESkinColor SkinColor;
    public EHairStyle HairStyle;
    public EHairColor HairColor;
    public EEyeBrow EyeBrow;
    public EHairColor EyeBrowColor;
    public Vector2 EyeBrowUV;
    public float EyeBrowRotation;
    public EEye Eye;
    public EEyeColor EyeColor;
    public Vector2 EyeUV;
    public float EyeScale = 1;
    public EMouth Mouth;
    public Vector2 MouthUV;
    public float MouthScale = 1;
    public EJob Job = EJob.warrior;
    public EBody Body;
    public EFace Face;
    /// <summary>Item ids of the worn pieces, filled by the client.</summary>
    public int BodyItemId, HairItemId;
    public List<int>? Fashion;
}

/// <summary>Which worn pieces a knight shows: 1 shows them.</summary>
public sealed record DisplayData
{
    public int equipment_head;
    public int fashion_head;
    public int fashion_all;
    /// <summary>0: a member wears its own fashion, otherwise what the player dressed it in.</summary>
    public int fashion_status;
}

/// <summary>A knight's own attributes.</summary>
public class AttributesStats
{
    public float Str, Int, Vit, Men, Spd, Dex;
}

/// <summary>The battle skills, as indexes into the eight skill slots; -1 is an empty place. The first is always the common attack.</summary>
public sealed class BattleData
{
    public int skill_00, skill_01, skill_02, skill_03;

    public List<int> ToIndexList() => [skill_00, skill_01, skill_02, skill_03];
}

/// <summary>One skill slot of a knight; the id names the row of the current level.</summary>
public sealed class SkillData
{
    public int id;
    public int level;

    public override string ToString() => $"id: {id}, level: {level}";
}

/// <summary>The eight skill slots of a knight.</summary>
public sealed class SkillParseData
{
    [JsonPropertyName("skill_01")] public SkillData? Skill01 { get; set; }
    [JsonPropertyName("skill_02")] public SkillData? Skill02 { get; set; }
    [JsonPropertyName("skill_03")] public SkillData? Skill03 { get; set; }
    [JsonPropertyName("skill_04")] public SkillData? Skill04 { get; set; }
    [JsonPropertyName("skill_05")] public SkillData? Skill05 { get; set; }
    [JsonPropertyName("skill_06")] public SkillData? Skill06 { get; set; }
    [JsonPropertyName("skill_07")] public SkillData? Skill07 { get; set; }
    [JsonPropertyName("skill_08")] public SkillData? Skill08 { get; set; }

    public List<SkillData?> ToList() => [Skill01, Skill02, Skill03, Skill04, Skill05, Skill06, Skill07, Skill08];

    public override string ToString() => string.Concat(ToList().Select(skill => $"{skill}\n"));
}

public sealed class KnowledgeData
{
    [JsonPropertyName("id")] public int Id { get; set; }
    [JsonPropertyName("level")] public int Level { get; set; }

    public override string ToString() => $"id: {Id}, level: {Level}";
}

/// <summary>The twelve fields of knowledge of a knight.</summary>
public sealed class KnowledgeParseData
{
    [JsonPropertyName("knowledge_01")] public KnowledgeData? Knowledge01 { get; set; }
    [JsonPropertyName("knowledge_02")] public KnowledgeData? Knowledge02 { get; set; }
    [JsonPropertyName("knowledge_03")] public KnowledgeData? Knowledge03 { get; set; }
    [JsonPropertyName("knowledge_04")] public KnowledgeData? Knowledge04 { get; set; }
    [JsonPropertyName("knowledge_05")] public KnowledgeData? Knowledge05 { get; set; }
    [JsonPropertyName("knowledge_06")] public KnowledgeData? Knowledge06 { get; set; }
    [JsonPropertyName("knowledge_07")] public KnowledgeData? Knowledge07 { get; set; }
    [JsonPropertyName("knowledge_08")] public KnowledgeData? Knowledge08 { get; set; }
    [JsonPropertyName("knowledge_09")] public KnowledgeData? Knowledge09 { get; set; }
    [JsonPropertyName("knowledge_10")] public KnowledgeData? Knowledge10 { get; set; }
    [JsonPropertyName("knowledge_11")] public KnowledgeData? Knowledge11 { get; set; }
    [JsonPropertyName("knowledge_12")] public KnowledgeData? Knowledge12 { get; set; }

    public List<KnowledgeData?> ToList() =>
        [Knowledge01, Knowledge02, Knowledge03, Knowledge04, Knowledge05, Knowledge06, Knowledge07, Knowledge08, Knowledge09, Knowledge10,
            Knowledge11, Knowledge12];

    public override string ToString() => string.Concat(ToList().Select(knowledge => $"{knowledge}\n"));
}

/// <summary>The poses that a knight owns and the lines that it speaks.</summary>
public sealed class PoseDialogData
{
    [JsonPropertyName("pose_have")] public int[] PoseHave { get; set; } = [];
    [JsonPropertyName("dialog")] public DialogGroup Dialogs { get; set; } = new();

    public PoseDialogData Clone() => Json.Read<PoseDialogData>(Json.Write(this))!;

    public override string ToString() => $"PoseHave: {string.Join(", ", PoseHave)}\n{Dialogs}";

    public sealed class DialogGroup
    {
        /// <summary>The opening line; its id is the pose in use.</summary>
        [JsonPropertyName("open")] public Dialog? Open { get; set; }
        [JsonPropertyName("chat")] public List<Dialog> Chat { get; set; } = [];
        [JsonPropertyName("skill")] public List<Dialog> Skill { get; set; } = [];
        [JsonPropertyName("battle")] public List<Dialog> Battle { get; set; } = [];

        public override string ToString() =>
            $"[Skill]\n{string.Join('\n', Skill)}\n[Chat]\n{string.Join('\n', Chat)}\n[Open]\n{Open}\n[Battle]\n{string.Join('\n', Battle)}";
    }

    public sealed class Dialog
    {
        [JsonPropertyName("id")] public int Id { get; set; }
        [JsonPropertyName("content")] public string Content { get; set; } = "";
        [JsonPropertyName("value")] public string Value { get; set; } = "";

        public override string ToString() => $"Id: {Id}, Content: {Content}, Value: {Value}";
    }
}

/// <summary>A comment on a skill; the friend is its author.</summary>
public sealed class BulletData
{
    public string friend_user_id = "";
    public string friend_user_name = "";
    public string content = "";
    public int color;
    public int time;
}

/// <summary>A comment written in battle; the friend is the owner of the knight that it is about.</summary>
public sealed class BulletMsg
{
    public string friend_user_id = "";
    public int skill_id;
    public string content = "";
    public int color;
}
