/*
 * Asks the chosen knight to join. OnInviteClick checks the choice and the room in the order, a yes
 * in the box sends the request, and a success leads to Welcome, which reads bag and friend list
 * before it tells the scene, so that UpdateInfo counts the new member.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Asking somebody to join.
public sealed partial class RecruitUI
{
    const int ReallyInvite = 1082, TooWeak = 1205, NobodyChosen = 30261, OrderIsFull = 30262, Failed = 30263;       // Message ids

    static VelmoraUIRoot Root => VelmoraUIRoot.instance;

    public void OnInviteClick()
    {
        // A search has its own result; otherwise the selected id is looked up, and no match gives
        // a default pair whose Knight is null.
        var knight = isSearchMode ? _found : Recruits.Here.FirstOrDefault(guest => guest.Knight.user_id == selectedUID).Knight;
        if (knight is null)
            Root.ShowMsgBox(false, NobodyChosen);
        else if (PlayerData.instance.FriendData.Count >= MaxFriendCount)
            Root.ShowMsgBox(false, OrderIsFull);
        else
            Root.ShowMsgBox(true, () => SendInviteRequest(knight.user_id), null, ReallyInvite, VelmoraUtility.Literal(knight.name));
    }

    void SendInviteRequest(string userId) => VelmoraMessageMgr.RequestSendInvitation(new USendInvitation { UID = userId }, reply =>
    {
        if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS && !PlayerData.instance.IsFriendExist(userId))
            Welcome(userId);
        else if (reply.ReturnCode == EReturnCode.ATTRIBUTE_COUNT_ERROR)
            Root.ShowMsgBox(false, TooWeak);
        else
            Root.ShowMsgBox(false, Failed);
    });

    /// <summary>It brings its things along, so the bag is read anew.</summary>
    void Welcome(string userId)
    {
        // Hidden while both lists are read; the scene shows it again after the cheer.
        this.Alive()?.SetInviteArea(false);
        VelmoraMessageMgr.RequestGetInventoryList(new UGetInventoryList(), _ => VelmoraMessageMgr.RequestFriendList(new UGetFriendList(), _ =>
        {
            if (IsDestroyed)
                return;
            EventManager.Send(BarEvents.RecruitSuccess, userId);
            // This also ends search mode, which the scene checks after the cheer before it turns
            // to the next guest.
            UpdateGuestList(isUpdateMode: true, "");
            UpdateInfo();
        }));
    }
}
