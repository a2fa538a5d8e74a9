/*
 * Lists the waiting invitations, one row each, and sends the player's yes or no to the server.
 * StartOpen shows the screen and fills it, and the row buttons lead through Answer to the request.
 * Each reply goes to Forget, which drops the invitation, sends an event and redraws; after a yes
 * the friend list is fetched too, followed by a second event.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Who wants to join the order.</summary>
public sealed class InvitationUI : UIBlurCanvasBase
{
    public const string ASSET_NAME = "InvitationUI";

    const int OrderIsFull = 30262;                                  // Message id

    public Label friendCountText = null!;

    /// <summary>The row that is copied.</summary>
    public InvitationRow listContent = null!;
    public SceneObject listGridRef = null!;

    bool isOpened;
    Routine? _filling;

    static List<FriendData> Invitations => PlayerData.instance.InvitationData;
    static int MaxFriendCount => PlayerData.instance.VipData.member;

    public override IEnumerator StartOpen()
    {
        // StartOpen runs on each click of the button that leads here, so a screen that is already
        // open ignores it.
        if (isOpened)
            yield break;
        isOpened = true;
        Open();
        UpdateInfo();
        UpdateListItem();
    }

    protected override void OnUpdateBlurUITexture(Texture picture)
    {
        if (imageBg is not null)
            (imageBg.Texture, imageBg.IsEnabled) = (picture, true);
        uiCanvasGroup.Interactable = true;
        FadeIn(FADE_TIME);
    }

    public override IEnumerator StartClose()
    {
        if (!isOpened)
            yield break;
        isOpened = false;
        yield return base.StartClose();
    }

    public void OnClose() => Run(StartClose());

    public override void GoBack() => OnClose();

    /// <summary>The player counts, too.</summary>
    void UpdateInfo() => friendCountText.Text = $"{PlayerData.instance.FriendData.Count + 1}/{MaxFriendCount + 1}";

    void UpdateListItem()
    {
        // Two fillings at once would both add rows to the same grid, so the old one is stopped.
        _filling?.Kill();
        _filling = Run(StartUpdateListItem());
    }

    IEnumerator StartUpdateListItem()
    {
        listGridRef.DestroyChildren();
        // Works on a copy, because an answer can remove an invitation while this waits between two
        // rows, and changing a list during foreach throws.
        foreach (var invitation in Invitations.ToArray())
        {
            listContent.Copy(listGridRef, active: true).Set(invitation);
            yield return null;
        }
    }

    public void OnClickInviteBtn(VelmoraButton button)
    {
        // Neither side counts the player: with room for 9 members, 8 pass and 9 are refused.
        if (PlayerData.instance.FriendData.Count >= MaxFriendCount)
        {
            VelmoraUIRoot.instance.ShowMsgBox(false, OrderIsFull);
            return;
        }
        Answer(InviterOf(button), isWelcome: true);
    }

    public void OnClickDeclineBtn(VelmoraButton button) => Answer(InviterOf(button), isWelcome: false);

    static FriendData InviterOf(VelmoraButton button) => button.Object.GetAbove<InvitationRow>()!.Knight;

    void Answer(FriendData inviter, bool isWelcome)
    {
        const int accept = 0, decline = 1;
        // An invitation already answered and dropped is not sent again.
        if (!Invitations.Exists(other => other.user_id == inviter.user_id))
            return;
        var request = new UReplyInvitation { UID = inviter.user_id, Type = isWelcome ? accept : decline };
        if (isWelcome)
            VelmoraMessageMgr.RequestReplyInvitation(request, _ =>
            {
                // Dropped before the list is fetched, so listeners get false first and true only
                // once the friend list has come.
                Forget(inviter);
                VelmoraMessageMgr.RequestFriendList(new UGetFriendList(), _ =>
                {
                    this.Alive()?.UpdateInfo();
                    EventManager.Send(EventID.InvitationUpdate, true);
                });
            });
        else
            VelmoraMessageMgr.RequestDeclineInvitation(request, _ => Forget(inviter));
    }

    void Forget(FriendData inviter)
    {
        Invitations.RemoveAll(other => other.user_id == inviter.user_id);
        EventManager.Send(EventID.InvitationUpdate, false);
        // The data and the event above matter even when the screen is gone; only the label and the
        // rows need it.
        if (IsDestroyed)
            return;
        UpdateInfo();
        UpdateListItem();
    }
}

/// <summary>Somebody who wants to join, and what it says.</summary>
public sealed class InvitationRow : KnightCard
{
    const int UsualLine = 405;                                      // Message id

    public Label MsgText = null!;

    public override void Set(FriendData inviter)
    {
        base.Set(inviter);
        // A missing dialog and a null or empty text all give the usual line.
        MsgText.Text = inviter.Dialog?.Recruit is { Length: > 0 } own ? own : Messages.Text(UsualLine);
    }
}
