/*
 * Types the mailbox replies: the mail list, one updated mail and the rewards of a claim. The list
 * arrives keyed by mail id, and the id is copied into each mail while the list is built. Claiming
 * extends the base's reading step, because one return code other than plain success still carries
 * rewards.
 */
namespace Velmora.Protocol;

public sealed class DGetMessageList() : DMessageBase(MessageMode.D_GET_MESSAGE_LIST)
{
    public List<MailData> MessageList
    {
        get
        {
            var mails = Members<MailData>();
            // Index i pairs the two sequences, so Members must give one mail per entry of
            // MainData, in the same order: with keys "a" and "b" the second mail gets "b".
            // MainData is touched only inside the loop, so an empty list needs no check.
            for (var i = 0; i < mails.Count; i++)
                mails[i].messageId = MainData!.GetAt(i).Key;
            return mails;
        }
    }
}

public sealed class DUpdateMessage() : DMessageBase(MessageMode.D_UPDATE_MESSAGE)
{
    public MailData? Message => FromText<MailData>("msg");
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins");
    public List<ItemData>? Items => FromText<List<ItemData>>("items", "can't get item");
}

public sealed class DDeleteAllMessage() : DMessageBase(MessageMode.D_DELETE_ALL_MESSAGE);

public sealed class DClaimAllReward() : DMessageBase(MessageMode.D_CLAIM_ALL_REWARD)
{
    /// <summary>A full inventory lets some rewards through: that code comes with a payload too.</summary>
    public override void SetResponseData(ResponseData? data)
    {
        // The base must run first, since ReturnCode and Payload are read right after it.
        base.SetResponseData(data);
        if (ReturnCode == EReturnCode.MAILBOX_INVENTORY_SPACE_FULL)
            MainData = Map(Payload);
    }

    public List<ItemData>? InventoryList => FromText<List<ItemData>>("backpack");
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins");
    public List<string>? GetMailList => FromText<List<string>>("list");
    public Dictionary<string, int>? DiffItems => FromText<Dictionary<string, int>>("diffItems");
    public Dictionary<string, int>? DiffCoins => FromText<Dictionary<string, int>>("diffCoins");
}
