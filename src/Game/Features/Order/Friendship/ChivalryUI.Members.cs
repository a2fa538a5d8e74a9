/*
 * Handles presents, repeated and incoming invitations, and parting with a member. The gift and
 * invitation screens are loaded on first use and kept for later clicks. Requests bring their
 * result in a reply, and after a member joins or leaves, BuildRoster is called once the player's
 * data has changed.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Who belongs to the order: inviting, presents and parting.
public sealed partial class ChivalryUI
{
    const int EndFriendship = 1016, GiftedLately = 1206, FriendshipEnded = 10228;    // Message ids

    SendGiftUI? sendGiftUI;
    InvitationUI? invitationUI;

    public void OnClickBtnGift()
    {
        if (!IsReady || currentFriendData is not { } friend)
            return;
        // Friendship is tested before level, so a member who hasn't answered gets the question
        // even if the player's level is too low as well.
        if (friend.status != FriendStatus.TWO_WAY_FRIEND)
            SetupLayoutTip(NotMutual);
        else if (!MayGive)
            VelmoraUIRoot.instance.ShowMsgBox(false, $"角色等級未達{GiftLevel}級，無法贈禮");
        else if (sendGiftUI.Alive() is { } known)
            known.Open(this, friend, currentAvatar);
        else
            Run(Load<SendGiftUI>(SendGiftUI.ASSET_NAME, screen => (sendGiftUI = screen).Open(this, friend, currentAvatar)));
    }

    /// <summary>Asks a member once more who hasn't answered yet.</summary>
    public void OnClickTipConfirm()
    {
        // Reads the member at the time of the click; with none shown, or one that has become a
        // two-way friend meanwhile, nothing is sent.
        if (currentFriendData is not { status: not FriendStatus.TWO_WAY_FRIEND } friend)
            return;
        VelmoraMessageMgr.RequestSendInvitation(new USendInvitation { UID = friend.user_id }, reply =>
        {
            // The screen may be gone when the reply comes; the message is shown all the same.
            this.Alive()?.layoutTip.SetActive(false);
            VelmoraUIRoot.instance.ShowMsgBox(false, reply.ReturnCode switch
            {
                EReturnCode.RETURN_SUCCESS => $"邀請成功送出，等待<color=#F4AB4A>{VelmoraUtility.Literal(friend.name)}</color>接受邀請中",
                EReturnCode.NOTFIND_NOTFRIEND => "對方好友已額滿",
                _ => "邀請失敗",
            });
        });
    }

    public void OnClickBtnInvitation()
    {
        if (invitationUI.Alive() is { } known)
            Run(known.StartOpen());
        else
            Run(Load<InvitationUI>(InvitationUI.ASSET_NAME, screen => Run((invitationUI = screen).StartOpen())));
    }

    void OnUpdateInvitation(bool hasJoined)
    {
        if (!IsActive)
            return;
        // InvitationUI sends false as soon as an invitation is dropped and true once the friend
        // list has been fetched again, so only true asks for new rows.
        if (hasJoined)
            BuildRoster(-1);
        SetupMailHint();
        SetupFriendCountText();
    }

    public void OnClickBtnUnfriend()
    {
        if (IsReady && currentFriendData is { } friend)
            VelmoraUIRoot.instance.ShowMsgBox(true, () => Run(ProcessUnfriendStuff(friend)), null, EndFriendship, VelmoraUtility.Literal(friend.name));
    }

    /// <summary>Whoever fights for the player in the arena has to leave that team first.</summary>
    IEnumerator ProcessUnfriendStuff(FriendData friend)
    {
        var player = PlayerData.instance;
        yield return VelmoraMessageMgr.RefreshArena();
        // Arena data that is missing or still marked ReadyToUpdate ends the parting silently,
        // before the server is asked.
        if (player.PVPData is not { ReadyToUpdate: false } arena)
            yield break;
        if (arena.MemberList.Contains(friend.user_id))
        {
            VelmoraUIRoot.instance.ShowMsgBox(false, "此成員為PVP出戰成員，請先解除出戰編隊。");
            yield break;
        }
        var parting = VelmoraMessageMgr.RequestUnFriend(new UUnfriend { UID = friend.user_id });
        yield return parting;
        // No reply at all, or another code, changes nothing here: the member stays.
        if (parting.Reply is { ReturnCode: EReturnCode.PRESENT_CDTIME_ERROR })
            VelmoraUIRoot.instance.ShowMsgBox(false, GiftedLately);
        else if (parting.Reply is { ReturnCode: EReturnCode.RETURN_SUCCESS })
            SayGoodbye(friend);
    }

    /// <summary>What the member wore stays with the player.</summary>
    void SayGoodbye(FriendData friend)
    {
        var player = PlayerData.instance;
        foreach (var item in player.ListItemData)
            if (item.info is { } info && info.user_id == friend.user_id)
                info.user_id = "";
        MessageManager.instance.RemoveMessageList(friend.user_id);
        player.FriendData.RemoveAll(member => member.user_id == friend.user_id);
        VelmoraUIRoot.instance.ShowRewardTipUI(Messages.Text(FriendshipEnded, VelmoraUtility.Literal(friend.name)));
        layoutFriendship.SetActive(false);
        NeedUpdateAvatars = true;
        SetupFriendCountText();
        layoutMemory = SideLayout.CharacterInfo;
        // Relies on the old rows still holding the member, which has already left FriendData:
        // place 3 gives 2, and place 0 gives -1, the value also used when somebody joins.
        BuildRoster(listCurrentItemUI.FindIndex(row => row.friendData == friend) - 1);
    }
}
