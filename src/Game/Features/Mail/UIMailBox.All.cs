/*
 * Claims the rewards of all mails or deletes the read ones, each after a confirmation and a
 * request to the server. The rows change only when the reply comes, and nothing is done if the
 * mailbox was destroyed meanwhile.
 */
using Velmora.Protocol;

namespace Velmora.Game;

// What is done with all mails at once.
public sealed partial class UIMailBox
{
    const int DeleteAll = 163, ClaimAll = 164, BagIsFull = 1196;    // Message ids

    void OnGetAllReward() => VelmoraUIRoot.instance.ShowMsgBox(true, ClaimAll, () => VelmoraMessageMgr.RequestClaimAllReward(new UClaimAllReward(), OnClaimed));

    /// <summary>When the bag had room for a part only, that part has come.</summary>
    void OnClaimed(DClaimAllReward reply)
    {
        var isPart = reply.ReturnCode == EReturnCode.MAILBOX_INVENTORY_SPACE_FULL;
        if (IsDestroyed || reply.ReturnCode != EReturnCode.RETURN_SUCCESS && !isPart)
            return;
        // Taken once, as the property searches _mails anew at each read. An id without a waiting
        // row gives null, which OfType drops.
        var waiting = _rewardMails;
        List<UIMail> claimed = [.. (reply.GetMailList ?? []).Select(id => waiting.Find(row => row.Mail.messageId == id)).OfType<UIMail>()];
        if (claimed.Count > 0)
            claimed[0].Choose();
        foreach (var row in claimed)
            row.ShowRead(MailStatus.Read);
        CheckMailBox();

        RewardTipUI.Show(tip => tip.Setup([.. Gains.Coins(reply.DiffCoins), .. Gains.Items(reply.DiffItems)]));
        if (isPart)
            VelmoraUIRoot.instance.ShowMsgBox(false, BagIsFull);
    }

    void OnDeleteAllMail() =>
        VelmoraUIRoot.instance.ShowMsgBox(true, DeleteAll, () => VelmoraMessageMgr.RequestDeleteAllMessage(new UDeleteAllMessage(), OnDeleted));

    void OnDeleted(DDeleteAllMessage reply)
    {
        if (IsDestroyed)
            return;
        // FindAll made a new list, so a row may leave _mails during the loop.
        foreach (var row in _normalMails)
            row.ThrowAway();
    }
}
