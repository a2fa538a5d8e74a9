/*
 * Builds the mail requests; only UUpdateMessage carries fields, the message's id as text under "0"
 * and a number under "1", while the others consist of their MessageMode alone.
 */
namespace Velmora.Protocol;

public sealed class UGetMessageList() : UMessageBase(MessageMode.U_GET_MESSAGE_LIST);

public sealed class UUpdateMessage() : UMessageBase(MessageMode.U_UPDATE_MESSAGE)
{
    public string Message_ID { get => Text("0"); set => this["0"] = value; }
    public int Type { get => Integer("1"); set => this["1"] = value; }
}

public sealed class UDeleteAllMessage() : UMessageBase(MessageMode.U_DELETE_ALL_MESSAGE);

public sealed class UClaimAllReward() : UMessageBase(MessageMode.U_CLAIM_ALL_REWARD);
