/*
 * Greys or frees the gift button for the shown member and, after a present, counts down until the
 * next one. Set starts this anew for each member and must run before a click. A click on a member
 * who hasn't answered opens the tip, a player below the gift level gets a message, and otherwise
 * the gift screen is loaded once and then reused while it lives.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The way to a present for the shown member, once a day. Meanwhile it counts the time.</summary>
public sealed class ChivalryGiftButton : VelmoraButton
{
    const int OneDay = 24 * 60 * 60;
    const int TooYoung = 30305;                                 // Message id

    ChivalryStage _stage = null!;
    Routine? _countdown;
    SendGiftUI? sendGiftUI;

    public Label textGift = null!, textGiftTime = null!;

    /// <summary>Lies over the whole screen.</summary>
    public ChivalryTipUI layoutTip = null!;

    static int GiftLevel => VelmoraTableUtility.GetGivePresentLevelLimit(VelmoraTable.Parameter);

    static bool MayGive => PlayerData.instance.Level >= GiftLevel;

    protected override void Created()
    {
        base.Created();
        Clicked += OnClickBtnGift;
    }

    protected override void Destroyed()
    {
        // The gift screen was loaded from here, so it goes with the button.
        sendGiftUI.Alive()?.Unload();
        base.Destroyed();
    }

    public void Set(ChivalryStage stage)
    {
        _stage = stage;
        _countdown?.Kill();
        SetActive(stage.Friend is not null);
        // Undoes the last member's countdown look. It also takes the grey away, so ShowGrey has to
        // follow and not precede it.
        ShowGiftWait(false);
        var canReceive = stage.Friend is { status: FriendStatus.TWO_WAY_FRIEND } && MayGive;
        ShowGrey(this, !canReceive);
        if (canReceive)
            _countdown = Run(StartCountdownGiftTime(stage.Friend!.present_time));
    }

    /// <summary>It still can be pressed, and then says why.</summary>
    internal static void ShowGrey(VelmoraButton button, bool isGrey)
    {
        foreach (var part in button.Object.AllBelow<Graphic>())
            part.Material = isGrey ? UIMaterial.GreyedOut : null;
    }

    /// <summary>A friend can be given something once a day.</summary>
    IEnumerator StartCountdownGiftTime(int lastGiftTime)
    {
        // A present given 3600 seconds ago leaves 86400 - 3600 = 82800, shown as 23:00; in the
        // last minute 00:00 stands there. One that is a day old leaves 0 and skips the loop.
        var remaining = lastGiftTime + OneDay - VelmoraFormula.UnixTimeNow();
        ShowGiftWait(remaining >= 1);
        for (; remaining >= 1; remaining--)
        {
            textGiftTime.Text = $"{remaining / 3600:00}:{remaining / 60 % 60:00}";
            yield return Wait.Seconds(1);
        }
        ShowGiftWait(false);
    }

    void ShowGiftWait(bool waits)
    {
        Interactable = !waits;
        ShowGrey(this, waits);
        textGiftTime.SetActive(waits);
        textGift.SetActive(!waits);
    }

    public void OnClickBtnGift()
    {
        if (!_stage.IsReady || _stage.Friend is not { } friend)
            return;
        if (friend.status != FriendStatus.TWO_WAY_FRIEND)
            layoutTip.SetupLayoutTip(friend);
        else if (!MayGive)
            VelmoraUIRoot.instance.ShowMsgBox(false, null, null, TooYoung, GiftLevel);
        else if (sendGiftUI.Alive() is { } known)
            Open(known);
        else
            Run(UICanvasBase.Load<SendGiftUI>(SendGiftUI.ASSET_NAME, screen => Open(sendGiftUI = screen)));

        // Needs a ChivalryUI above this button.
        void Open(SendGiftUI screen) => screen.Open(Object.GetAbove<ChivalryUI>()!, friend, _stage.Avatar);
    }
}
