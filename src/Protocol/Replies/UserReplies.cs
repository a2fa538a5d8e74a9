/*
 * Types the replies about the player: profile, search, recruits, upgrades, VIP state and looks.
 * The profile and similar replies look entries up by key. Knowledge and skill upgrades go through
 * DWholeRecord instead: SetResponseData keeps the payload as text in NewMainData, and Record later
 * parses that text into one object. SetResponseData therefore has to run before Record is read.
 */
using System.Text.Json.Serialization;

namespace Velmora.Protocol;

public sealed class DCreateUser() : DMessageBase(MessageMode.D_CREATE_USER);

/// <summary>The player's own knight; its AttributesStats stand under "attributes" as JSON text.</summary>
public sealed class DGetUserData() : DMessageBase(MessageMode.D_GET_USER_DATA)
{
    public string? Name => Text("name");
    public int Job => Integer("job");
    public int Level => Integer("level");
    public int AbyssLevel => Integer("abyssLevel");
    public int Exp => Integer("exp");
    public List<StoreExp>? ExpTank => FromText<List<StoreExp>>("exp_tank", Quiet);
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins", "can't get Coins");
    /// <summary>
    /// The key is "appearance", as in DChangeAppearance, and not the property's name.
    /// </summary>
    public KnightData? KnightData => FromText<KnightData>("appearance", Quiet);
    public KnowledgeParseData? Knowledge => FromText<KnowledgeParseData>("knowledge", Quiet);
    public EquipmentData? Equipment => FromText<EquipmentData>("equipment", Quiet);
    public List<int>? Fashion => FromText<List<int>>("fashion", Quiet);
    public DisplayData? Display => FromText<DisplayData>("display", Quiet);
    public SkillParseData? Skill => FromText<SkillParseData>("skill", Quiet);
    public BattleData? Battle => FromText<BattleData>("battle", Quiet);
    /// <summary>
    /// Each string key leads to a list of bullets; DSkillUpgradeData takes the same shape under the
    /// same key.
    /// </summary>
    public Dictionary<string, List<BulletData>>? Danmaku => FromText<Dictionary<string, List<BulletData>>>("danmaku", Quiet);
    public PoseDialogData? PoseDialog => FromText<PoseDialogData>("dialog", Quiet);
    public int Vip => Integer("vip");
    /// <summary>
    /// Complete runs only on a record that was read, and a missing one stays null. DGetVip repeats
    /// this line, so a change belongs in both.
    /// </summary>
    public VipData? VipParams => FromText<VipData>("vip_params")?.Complete();
    public List<ContractData>? Contract => FromText<List<ContractData>>("contract", Quiet);
    public List<NpcBuffData>? BuffListNpc => FromText<List<NpcBuffData>>("buff_list_npc");
    public List<int>? BuffListVip => FromText<List<int>>("buff_list_vip");
    public Dictionary<int, int>? PurchaseLimit => FromText<Dictionary<int, int>>("purchase_limit", Quiet);
    public Dictionary<int, int>? PurchaseHistory => FromText<Dictionary<int, int>>("purchase_history", Quiet);
    public List<int>? InitTeach => FromText<List<int>>("init_teach");
    public Dictionary<int, int>? LuckyBagCount => FromText<Dictionary<int, int>>("lucky_bag_count", Quiet);
}

/// <summary>The payload is one FriendRecord, or null.</summary>
public sealed class DSearchPlayer() : DMessageBase(MessageMode.D_SEARCH_PLAYER);

/// <summary>The recruits stand under "recruit_list": the scene name of a bar to its count and its list of FriendRecord.</summary>
public sealed class DRecommendPlayer() : DMessageBase(MessageMode.D_RECOMMEND_PLAYER)
{
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins", Quiet);
}

public sealed class DAttributesUpgrade() : DMessageBase(MessageMode.D_ATTRIBUTES_UPGRADE)
{
    /// <summary>
    /// The values are floats, so {"a":1.5} keeps its fraction, which the integer maps of the other
    /// replies could not hold.
    /// </summary>
    public Dictionary<string, float>? Attributes => FromText<Dictionary<string, float>>("attributes", "can't get Attributes");
    public List<ItemData>? Items => FromText<List<ItemData>>("items", "can't get item");
}

/// <summary>A reply whose payload is read as one record.</summary>
public abstract class DWholeRecord<T>(int mode) : DMessageBase(mode) where T : class
{
    public override void SetResponseData(ResponseData? data)
    {
        // Replaces the base version without calling it. For an object, ToString gives its JSON;
        // for a JSON string it gives the content without quotes, so a record sent as text is
        // parsed as well. A null or absent payload gives an empty string, which Record takes as no
        // data. When ReadCode returns false, NewMainData is left as it was.
        if (ReadCode(data))
            NewMainData = Payload.ToString();
    }

    /// <summary>
    /// Parses the kept text on every read, so a caller that needs several fields should hold on to
    /// the result.
    /// </summary>
    protected T? Record
    {
        get
        {
            if (!string.IsNullOrEmpty(NewMainData))
                return Json.Read<T>(NewMainData);

            // Reached when the payload was null, when ReadCode turned the reply down, or when
            // Record is read too early. The log names the record type, not the reply class.
            ProtocolLog.Error($"<b>{typeof(T).Name}</b>  Data is empty.");
            return null;
        }
    }
}

public sealed class DKnowledgeUpgrade() : DWholeRecord<DKnowledgeUpgradeData>(MessageMode.D_KNOWLEDGE_UPGRADE)
{
    public DKnowledgeUpgradeData? KnowledgeUpgradeData => Record;
}

/// <summary>
/// Filled from the whole payload by Json.Read, so the names in the attributes have to match the
/// reply: Knowledges comes from "knowledge".
/// </summary>
public sealed class DKnowledgeUpgradeData
{
    [JsonPropertyName("knowledge")] public KnowledgeParseData? Knowledges { get; set; }
    [JsonPropertyName("items")] public List<ItemData>? Items { get; set; }
}

public sealed class DSkillUpgrade() : DWholeRecord<DSkillUpgradeData>(MessageMode.D_SKILL_UPGRADE)
{
    public DSkillUpgradeData? SkillUpgradeData => Record;
}

public sealed class DSkillUpgradeData
{
    [JsonPropertyName("skill")] public SkillParseData? Skills { get; set; }
    [JsonPropertyName("items")] public List<ItemData>? Items { get; set; }
    /// <summary>
    /// A payload without "money" leaves this at 0, so 0 can mean an amount of zero or an entry that
    /// was not sent.
    /// </summary>
    [JsonPropertyName("money")] public int Money { get; set; }
    [JsonPropertyName("danmaku")] public Dictionary<string, List<BulletData>>? Danmaku { get; set; }
    [JsonPropertyName("dialog")] public PoseDialogData? PoseDialog { get; set; }
}

public sealed class DPoseDialogUpdate() : DMessageBase(MessageMode.D_POSE_DIALOG_UPDATE);

public sealed class DGetVip() : DMessageBase(MessageMode.D_GET_VIP)
{
    public int Vip => Integer("vip");
    public VipData? VipParams => FromText<VipData>("vip_params")?.Complete();
    public List<int>? BuffListVip => FromText<List<int>>("buff_list_vip");
}

public sealed class DUpdateInitTeach() : DMessageBase(MessageMode.D_UPDATE_INIT_TEACH);

/// <summary>
/// The level and experience are read without Quiet and so are expected, while the tank may be left
/// out.
/// </summary>
public sealed class DReceiveExp() : DMessageBase(MessageMode.D_RECEIVE_EXP)
{
    public int Level => Integer("level");
    public int Exp => Integer("exp");
    public List<StoreExp>? ExpTank => FromText<List<StoreExp>>("exp_tank", Quiet);
}

public sealed class DChangeAppearance() : DMessageBase(MessageMode.D_CHANGE_APPEARANCE)
{
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins");
    /// <summary>
    /// Passes Quiet and can be null, so check it before replacing the knight's look; the coins are
    /// read without Quiet.
    /// </summary>
    public KnightData? Appearance => FromText<KnightData>("appearance", Quiet);
}
