using System.Text.Json.Serialization;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>An opponent in the arena, with what the client has made of the texts.</summary>
public sealed class MatchData : MatchRecord
{
    [JsonIgnore] public KnightData? KnightData;
    [JsonIgnore] public Stats? Stats;
    [JsonIgnore] public KnowledgeParseData? KnowledgeData;
    [JsonIgnore] public SkillParseData? SkillData;
    [JsonIgnore] public PoseDialogData? PoseDialogData;
    [JsonIgnore] public Dialog? Dialog;
    [JsonIgnore] public DetailEquipmentData? DetailEquipmentData;
    [JsonIgnore] public List<int>? Fashion;
    [JsonIgnore] public BattleData? Battle;
    [JsonIgnore] public DisplayData? Display;
    [JsonIgnore] public List<int>? PvpStrategy;

    /// <summary>Its look with all that it wears.</summary>
    [JsonIgnore] public KnightData? KnightWithEquipment => KnightData is null ? null : KnightData with
    {
        Fashion = Fashion ?? [], HairItemId = DetailEquipmentData?.equipment_5?.item_id ?? 0, BodyItemId = DetailEquipmentData?.equipment_6?.item_id ?? 0,
    };

    /// <summary>Its own pose, or the usual one of the class.</summary>
    [JsonIgnore] public int PoseUse => KnightTexts.Pose(pose, KnightData);
}
