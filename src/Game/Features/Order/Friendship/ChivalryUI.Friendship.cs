/*
 * Describes the shown knight and, for a member, its last login, closeness and the wait until the
 * next present. ToggleLayoutDescription is the way in: it resets the buttons, fills the texts and
 * starts the countdown, a routine that holds the gift button until a day has passed. The panels
 * for friendship and questions are opened by clicks and closed by their own buttons or by
 * StepBack.
 */
using System.Collections;
using System.Globalization;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Who the shown knight is, and what binds it to the player.
public sealed partial class ChivalryUI
{
    const int AwaitsAnswer = 1087, NoBonusYet = 12000;              // Message ids
    const int OneDay = 24 * 60 * 60;

    Routine? _countdown;

    public JobIcon imageJob = null!;
    public Label textJob = null!, textName = null!, textFriendLastLoginTime = null!, textGift = null!, textGiftTime = null!, textIntimate = null!;
    public UIBar barIntimate = null!;
    public SceneObject layoutFriendship = null!, layoutTip = null!;
    public Label tipText = null!, textFriendshipLv = null!, textFriendshipName = null!, textFriendshipValue = null!, textFriendshipEffect = null!;
    public UIBar uibarFriendship = null!;

    /// <summary>None shows the player's own knight.</summary>
    void ToggleLayoutDescription(FriendData? friend)
    {
        // The running countdown belongs to the knight shown before and would go on writing into
        // the same labels.
        _countdown?.Kill();
        var job = friend?.job ?? PlayerData.instance.Knight.Job;
        imageJob.Set((int)job);
        (textJob.Text, textName.Text) = (VelmoraTable.Job.Get((int)job)?.name ?? "", friend?.name ?? PlayerData.instance.Name);
        var isMutual = friend is { status: FriendStatus.TWO_WAY_FRIEND };
        foreach (var onlyFriends in (ReadOnlySpan<Component>)[btnTalk, btnGift, textFriendLastLoginTime])
            onlyFriends.SetActive(friend is not null);
        // ShowGiftWait clears the grey of the gift button, so it stands before the ShowGrey calls
        // that may set it.
        ShowGiftWait(false);
        ShowGrey(btnTalk, !isMutual);
        ShowGrey(btnGift, !isMutual || !MayGive);
        if (friend is null)
            return;
        textFriendLastLoginTime.Text = isMutual && int.TryParse(friend.last_login, CultureInfo.InvariantCulture, out var seen)
            ? $"{VelmoraFormula.DateStringFromNow(VelmoraFormula.UnixTimeToLocalDateTime(seen))} 登入" : Messages.Text(AwaitsAnswer);
        ShowCloseness(friend);
        // Started only where a present may be given, because the countdown frees the button at its
        // end without asking again for level or friendship.
        if (isMutual && MayGive)
            _countdown = Run(StartCountdownGiftTime(friend.present_time));
    }

    /// <summary>It still can be pressed, and then says why.</summary>
    static void ShowGrey(VelmoraButton button, bool isGrey)
    {
        foreach (var part in button.Object.AllBelow<Graphic>())
            part.Material = isGrey ? UIMaterial.GreyedOut : null;
    }

    static int GiftLevel => VelmoraTableUtility.GetGivePresentLevelLimit(VelmoraTable.Parameter);

    static bool MayGive => PlayerData.instance.Level >= GiftLevel;

    static (int Level, int Points, int Next) Closeness(FriendData friend)
    {
        var level = VelmoraTableUtility.GetFriendshipLevel(VelmoraTable.Parameter, friend.friendship);
        return (level, VelmoraTableUtility.GetFriendshipExp(VelmoraTable.Parameter, friend.friendship), VelmoraTableUtility.GetFriendshipNextExp(VelmoraTable.Parameter, level));
    }

    /// <summary>
    /// With 30 of 120 points the bar is a quarter full; with a Next of 0 it is full.
    /// </summary>
    static float Share((int Level, int Points, int Next) closeness) => closeness.Next > 0 ? Math.Min((float)closeness.Points / closeness.Next, 1) : 1;

    void ShowCloseness(FriendData friend)
    {
        var closeness = Closeness(friend);
        textIntimate.Text = $"{closeness.Level}";
        barIntimate.SetValue(Share(closeness), isTween: false);
    }

    /// <summary>A friend can be given something once a day.</summary>
    IEnumerator StartCountdownGiftTime(int lastGiftTime)
    {
        // Reckoned in seconds: a present from 82800 seconds ago leaves 3600, which reads 01:00.
        // After a day or longer the result is below 1 and the button is free at once.
        var remaining = lastGiftTime + OneDay - VelmoraFormula.UnixTimeNow();
        ShowGiftWait(remaining >= 1);
        // Counts its own seconds and doesn't read the clock again.
        for (; remaining >= 1; remaining--)
        {
            textGiftTime.Text = $"{remaining / 3600:00}:{remaining / 60 % 60:00}";
            yield return Wait.Seconds(1);
        }
        ShowGiftWait(false);
    }

    void ShowGiftWait(bool waits)
    {
        // While waiting the button can't be pressed at all, unlike one that is only grey.
        btnGift.Interactable = !waits;
        ShowGrey(btnGift, waits);
        textGiftTime.SetActive(waits);
        textGift.SetActive(!waits);
    }

    public void OnClickBtnIntimate()
    {
        if (currentFriendData is not { } friend)
            return;
        var closeness = Closeness(friend);
        // Three cases end in null and so in the text for no bonus: a job without entry, a buff id
        // of 0 or less, and an id without entry in the buff table.
        var buff = VelmoraTable.Job.Get((int)friend.job) is { } job && VelmoraTableUtility.GetBuffId(job, closeness.Level) is > 0 and var bonus ? VelmoraTable.Buff.Get(bonus) : null;
        textFriendshipName.SetActive(buff is not null);
        textFriendshipName.Text = buff?.name ?? "";
        textFriendshipEffect.Text = buff?.tip_content ?? Messages.Text(NoBonusYet);
        (textFriendshipLv.Text, textFriendshipValue.Text) = ($"Lv.{closeness.Level}", $"{closeness.Points:N0}/{closeness.Next:N0}");
        layoutFriendship.SetActive(true);
        uibarFriendship.SetValue(Share(closeness), isTween: true);
    }

    public void OnClickBtnFriendship() => layoutFriendship.SetActive(false);

    /// <summary>Asks something about the shown member, whose name stands in the text as it was typed.</summary>
    void SetupLayoutTip(int messageId)
    {
        // Without this a tag typed into a name would be read as markup.
        tipText.HasTags = false;
        tipText.Text = Messages.Text(messageId, currentFriendData?.name);
        layoutTip.SetActive(true);
    }

    public void OnClickTipCancel() => layoutTip.SetActive(false);

    /// <summary>The back key leaves the question that is open.</summary>
    public override bool StepBack()
    {
        // Closes one panel per press, the tip before the others, and returns true; false means
        // none of them was open.
        foreach (var question in (ReadOnlySpan<SceneObject>)[layoutTip, layoutFriendship, layoutChangeAllEqiup])
            if (question.ActiveSelf)
            {
                question.SetActive(false);
                return true;
            }
        return false;
    }
}
