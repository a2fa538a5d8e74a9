/*
 * Builds the requests about the player's own knight and account, and about finding other players.
 * Fields lie in UMessageBase's indexer under keys counted from "0" in each class. Simple values go
 * in directly, an enum as its number, and whole objects such as KnightData as JSON text inside a
 * single field.
 */
namespace Velmora.Protocol;

public sealed class UCreateUser() : UMessageBase(MessageMode.U_CREATE_USER)
{
    public string Name { get => Text("0"); set => this["0"] = value; }
    /// <summary>
    /// Travels as the enum's number, so mage is sent as 3. The cast back isn't checked: a number
    /// that EJob lacks comes out as an undefined value, not as an exception.
    /// </summary>
    public EJob Job { get => (EJob)Integer("1"); set => this["1"] = (int)value; }
    /// <summary>
    /// Written to JSON on assignment; set it after the KnightData is complete, since later changes
    /// to that object are not carried over.
    /// </summary>
    public KnightData Appearance { get => Read<KnightData>("2"); set => this["2"] = Json.Write(value); }
}

public sealed class UGetUserData() : UMessageBase(MessageMode.U_GET_USER_DATA);

public sealed class USearchPlayer() : UMessageBase(MessageMode.U_SEARCH_PLAYER)
{
    public string Name { get => Text("0"); set => this["0"] = value; }
}

public sealed class URecommendPlayer() : UMessageBase(MessageMode.U_RECOMMEND_PLAYER)
{
    public string AreaId { get => Text("0"); set => this["0"] = value; }
    public bool Refresh { get => Flag("1"); set => this["1"] = value; }
}

public sealed class UAttributesUpgrade() : UMessageBase(MessageMode.U_ATTRIBUTES_UPGRADE)
{
    public int Attribute_ID { get => Integer("0"); set => this["0"] = value; }
    public int Amount { get => Integer("1"); set => this["1"] = value; }
}

public sealed class UKnowledgeUpgrade() : UMessageBase(MessageMode.U_KNOWLEDGE_UPGRADE)
{
    public string KnowledgeId { get => Text("0"); set => this["0"] = value; }
}

public sealed class USkillUpgrade() : UMessageBase(MessageMode.U_SKILL_UPGRADE)
{
    public string SkillId { get => Text("0"); set => this["0"] = value; }
}

public sealed class UPoseDialogUpdate() : UMessageBase(MessageMode.U_POSE_DIALOG_UPDATE)
{
    /// <summary>All that the lines come from; not sent.</summary>
    public PoseDialogData Data { get; set; } = new();

    /// <summary>
    /// Only this group gets a key. Setting Data doesn't fill it, so the sender must assign the
    /// group as well.
    /// </summary>
    public PoseDialogData.DialogGroup DialogGroup { get => Read<PoseDialogData.DialogGroup>("0"); set => this["0"] = Json.Write(value); }
}

public sealed class UGetVip() : UMessageBase(MessageMode.U_GET_VIP);

public sealed class UUpdateInitTeach() : UMessageBase(MessageMode.U_UPDATE_INIT_TEACH)
{
    public int quest_id { get => Integer("0"); set => this["0"] = value; }
}

public sealed class UReceiveExp() : UMessageBase(MessageMode.U_RECEIVE_EXP);

public sealed class UChangeAppearance() : UMessageBase(MessageMode.U_CHANGE_APPEARANCE)
{
    public KnightData appearance { get => Read<KnightData>("0"); set => this["0"] = Json.Write(value); }
}
