using System.Reflection;
using System.Text.Json.Serialization;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>A member of the order, an inviter, a recruit or a search result, with what the client has made of the texts.</summary>
public sealed class FriendData : FriendRecord
{
    [JsonIgnore] public Stats? Stats;
    [JsonIgnore] public KnightData? KnightData;
    [JsonIgnore] public DetailEquipmentData? DetailEquipmentData;
    [JsonIgnore] public KnowledgeParseData? KnowledgeData;
    [JsonIgnore] public SkillParseData? SkillData;
    [JsonIgnore] public Dictionary<string, List<BulletData>>? Danmaku;
    [JsonIgnore] public DisplayData? Display;
    [JsonIgnore] public BattleData? BattleData;
    [JsonIgnore] public PoseDialogData? PoseDialogData;
    [JsonIgnore] public Dialog? Dialog;
    [JsonIgnore] public List<DeadlineItemData>? PresentList;

    static readonly FieldInfo[] Fields = typeof(FriendData).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);

    List<SkillData?>? _skills;
    EquipmentData? _equipmentData;
    List<int>? _fashion, _memberFashion;

    /// <summary>What the member wears, all of it the player's. Setting it tells everybody.</summary>
    [JsonIgnore]
    public EquipmentData? EquipmentData
    {
        get => _equipmentData;
        set
        {
            _equipmentData = value;
            EventManager.Send(EventID.PlayerDataEquipmentData, this);
        }
    }

    /// <summary>The member's look with the pieces that it wears.</summary>
    [JsonIgnore] public KnightData? KnightWithEquipment => KnightData is null ? null : PlayerData.instance.Dress(KnightData, EquipmentData);

    [JsonIgnore] public List<int> Fashion { get => _fashion ?? []; set => _fashion = value; }
    [JsonIgnore] public List<int> MemberFashion { get => _memberFashion ?? []; set => _memberFashion = value; }

    /// <summary>The suit that the player dressed the member in, or its own.</summary>
    [JsonIgnore] public List<int> FashionUse => Display is null or { fashion_status: 0 } ? Fashion : MemberFashion;

    /// <summary>The pose that the player chose, or the usual one of the class.</summary>
    [JsonIgnore] public int PoseUse => KnightTexts.Pose(member_pose, KnightData);

    /// <summary>Something that the member gave waits for the player.</summary>
    [JsonIgnore] public bool HasPresents => PresentList?.Exists(static present => present.deadline > VelmoraFormula.UnixTimeNow()) == true;

    [JsonIgnore] public int[] PoseHave => PoseDialogData?.PoseHave ?? [];

    /// <summary>Becomes what the server says now. That the member has joined or left stays until the player has heard it.</summary>
    internal FriendData Renew(FriendData latest)
    {
        latest.change = latest.change == 0 ? change : latest.change;
        foreach (var field in Fields)
            field.SetValue(this, field.GetValue(latest));
        return this;
    }

    public SkillData? GetSkillById(int id) => (_skills ??= SkillData?.ToList() ?? []).Find(skill => skill?.id == id);
}
