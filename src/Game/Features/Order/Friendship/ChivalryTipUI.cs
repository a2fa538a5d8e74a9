using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Offers to ask a member once more who hasn't answered yet: until then it neither talks nor takes presents.</summary>
public sealed class ChivalryTipUI : Component
{
    const int NotMutual = 1084, Asked = 30306, HasNoPlace = 30307, Failed = 30261;       // Message ids

    FriendData _friend = new();

    public Label tipText = null!;

    /// <summary>The name stands in the text as it was typed.</summary>
    public void SetupLayoutTip(FriendData friend)
    {
        _friend = friend;
        tipText.HasTags = false;
        tipText.Text = Messages.Text(NotMutual, friend.name);
        SetActive(true);
    }

    public void OnClickTipCancel() => SetActive(false);

    public void OnClickTipConfirm()
    {
        var friend = _friend;
        if (friend.status == FriendStatus.TWO_WAY_FRIEND)
            return;
        VelmoraMessageMgr.RequestSendInvitation(new USendInvitation { UID = friend.user_id }, reply =>
        {
            this.Alive()?.SetActive(false);
            VelmoraUIRoot.instance.ShowMsgBox(false, reply.ReturnCode switch
            {
                EReturnCode.RETURN_SUCCESS => Messages.Text(Asked, VelmoraUtility.Literal(friend.name)),
                EReturnCode.NOTFIND_NOTFRIEND => Messages.Text(HasNoPlace),
                _ => Messages.Text(Failed),
            });
        });
    }
}
