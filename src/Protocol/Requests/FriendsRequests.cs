namespace Velmora.Protocol;

public sealed class UGetFriendList() : UMessageBase(MessageMode.U_GET_FRIEND_LIST);

public sealed class USendInvitation() : UMessageBase(MessageMode.U_SEND_INVITATION)
{
    public string UID { get => Text("0"); set => this["0"] = value; }
}

public sealed class UGetInvitationList() : UMessageBase(MessageMode.U_GET_INVITATION_LIST);

public sealed class UReplyInvitation() : UMessageBase(MessageMode.U_REPLY_INVITATION)
{
    public string UID { get => Text("0"); set => this["0"] = value; }
    public int Type { get => Integer("1"); set => this["1"] = value; }
}

public sealed class UUnfriend() : UMessageBase(MessageMode.U_UNFRIEND)
{
    public string UID { get => Text("0"); set => this["0"] = value; }
}

public sealed class USendGift() : UMessageBase(MessageMode.U_SEND_GIFT)
{
    public string UID { get => Text("0"); set => this["0"] = value; }
    public string Item_Uid { get => Text("1"); set => this["1"] = value; }
}

public sealed class UReceiveGift() : UMessageBase(MessageMode.U_RECEIVE_GIFT)
{
    public string UID { get => Text("0"); set => this["0"] = value; }
}

public sealed class USendMessage() : UMessageBase(MessageMode.U_SEND_MESSAGE)
{
    public string FriendId { get => Text("0"); set => this["0"] = value; }
    public string Content { get => Text("1"); set => this["1"] = value; }
}

public sealed class UReceiveMessage() : UMessageBase(MessageMode.U_RECEIVE_MESSAGE)
{
    public string FriendId { get => Text("0"); set => this["0"] = value; }
}

public sealed class UChangeEquipment() : UMessageBase(MessageMode.U_CHANGE_EQUIPMENT)
{
    public string User_ID { get => Text("0"); set => this["0"] = value; }
    /// <summary>JSON text: the knight's EquipmentData (nine slots "equipment_1" to "equipment_9", each an item uid or empty)</summary>
    public string EquipmentList { get => Text("1"); set => this["1"] = value; }
}

public sealed class UChangeBattle() : UMessageBase(MessageMode.U_CHANGE_BATTLE)
{
    public string User_ID { get => Text("0"); set => this["0"] = value; }
    /// <summary>
    /// JSON text: an object with "skill_00" = 0 and "skill_01", "skill_02", "skill_03" = the knight's first three battle skills (-1 for an empty place)
    /// </summary>
    public string SkillList { get => Text("1"); set => this["1"] = value; }
}

public sealed class UBuyFashion() : UMessageBase(MessageMode.U_BUY_FASHION)
{
    public int MallID { get => Integer("0"); set => this["0"] = value; }
}

public sealed class UChangeFashion() : UMessageBase(MessageMode.U_CHANGE_FASHION)
{
    public string User_ID { get => Text("0"); set => this["0"] = value; }
    public int Fashion_ID { get => Integer("1"); set => this["1"] = value; }
}

public sealed class UChangeDisplay() : UMessageBase(MessageMode.U_CHANGE_DISPLAY)
{
    /// <summary>JSON text: an object from user id to DisplayData ("equipment_head", "fashion_head", "fashion_all", "fashion_status")</summary>
    public string displayList { get => Text("0"); set => this["0"] = value; }
}

public sealed class USendBullet() : UMessageBase(MessageMode.U_SEND_BULLET)
{
    /// <summary>JSON text: list of BulletMsg written in one battle, each an object with "friend_user_id", "skill_id", "content", "color"</summary>
    public string BulletList { get => Text("0"); set => this["0"] = value; }
}

public sealed class UChangePose() : UMessageBase(MessageMode.U_CHANGE_POSE)
{
    public string User_ID { get => Text("0"); set => this["0"] = value; }
    public int Pose_ID { get => Integer("1"); set => this["1"] = value; }
}
