/*
 * Opens the invitation screen, loading it when none is alive, and shows a blinking mark while
 * invitations are waiting.
 */
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Leads to those who want to join, and says whether there are any.</summary>
public sealed class ChivalryInvitationButton : VelmoraButton
{
    const float Blink = 0.5f;                                       // seconds

    InvitationUI? invitationUI;

    public Image mailHintImage = null!;

    protected override void Created()
    {
        base.Created();
        Clicked += OnClickBtnInvitation;
    }

    protected override void Destroyed()
    {
        invitationUI.Alive()?.Unload();
        base.Destroyed();
    }

    /// <summary>Blinks while somebody wants to join.</summary>
    public void SetupMailHint()
    {
        var mark = mailHintImage.Get<CanvasGroup>()!;
        // Each call starts an endless tween, so the old one is stopped first, found by the target
        // set below. Alpha goes back to 1 because the old one may have stopped halfway.
        Tween.Kill(mark);
        mailHintImage.SetActive(PlayerData.instance.InvitationData.Count > 0);
        mark.Alpha = 1;
        // Half a second out and half a second back.
        mark.FadeTo(0, Blink).WithEase(Ease.InOutQuart).WithLoops(-1, Loop.Yoyo).WithTarget(mark);
    }

    public void OnClickBtnInvitation()
    {
        if (invitationUI.Alive() is { } known)
            Run(known.StartOpen());
        else
            Run(UICanvasBase.Load<InvitationUI>(InvitationUI.ASSET_NAME, screen => Run((invitationUI = screen).StartOpen())));
    }
}
