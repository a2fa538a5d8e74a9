/*
 * Switches between the five panels beside the knight and keeps the buttons and displays around
 * them in step. A button goes through Choose, which waits for a ready stage and finds out whether
 * the knight must change clothes; Show then fills the panel, and SlideIn hides the others and
 * moves it in. Talk alone waits for a reply from the server before it slides in. The panels read
 * the knight from the ChivalryStage, so Set has to be called before a panel is shown.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using static Velmora.Game.ChivalryUI;

namespace Velmora.Game;

/// <summary>The panels beside the knight, one at a time, and the buttons that open them.</summary>
public sealed class ChivalrySidesUI : Component
{
    const float SlideTime = 0.16f, Outside = 1400;                  // seconds; canvas units
    const int OrderGuide = 3;                                       // the lesson about the order: until it is done, no page explains itself

    ChivalryStage _stage = null!;

    /// <summary>What was open last; the next knight is shown with it.</summary>
    public SideLayout layoutMemory;

    public VelmoraButton btnEquipment = null!, btnInfo = null!, btnTalk = null!, btnFasion = null!, btnPose = null!;
    public ChivalryHelmetButton btnChangeHelmet = null!;

    /// <summary>Above the knight: what it can do, or what it wears.</summary>
    public SceneObject CombatPowerInfoObj = null!, FashionInfoObj = null!;

    public ChivalryEquipmentUI layoutEquip = null!;
    public ChivalryTalkUI layoutTalk = null!;
    public ChivalryCharacterInfoUI characterInfo = null!;
    public ChivalryFashionUI fashionUI = null!;
    public ChivalryPoseUI poseUI = null!;

    // Elsewhere on the screen: what changes with the panel.
    public ChivalryRosterUI roster = null!;
    public ChivalryTipUI layoutTip = null!;
    public SceneObject btnIntimate = null!, normalPanel = null!, coinPanel = null!;
    public UIHintButton HintBtn = null!;

    protected override void Created()
    {
        btnChangeHelmet.Changed += roster.UpdateCurrentSnapshot;
        // Both run side by side. RefreshMainAvatar dresses the knight, so the helmet button is
        // told to leave the avatar alone.
        fashionUI.Changed += () =>
        {
            Run(RefreshMainAvatar());
            Run(btnChangeHelmet.RefreshHelmetStuff(updateAvatar: false));
        };
    }

    IEnumerator RefreshMainAvatar()
    {
        // Waited for, so that the roster's picture is taken after the knight has changed.
        yield return _stage.RefreshMainAvatarBySideBtn(SideLayout.Fasion);
        roster.UpdateCurrentSnapshot();
    }

    public void Set(ChivalryStage stage) => _stage = stage;

    public void OnClickBtnEquipment() => Choose(SideLayout.Equip);
    public void OnClickBtnInfo() => Choose(SideLayout.CharacterInfo);
    public void OnClickBtnFasion() => Choose(SideLayout.Fasion);
    public void OnClickBtnPose() => Choose(SideLayout.Pose);

    public void OnClickBtnTalk()
    {
        // Somebody who isn't a mutual friend yet gets the tip in place of the talk. If the stage
        // isn't ready, Choose ignores the touch.
        if (_stage is { IsReady: true, Friend: { status: not FriendStatus.TWO_WAY_FRIEND } stranger })
            layoutTip.SetupLayoutTip(stranger);
        else
            Choose(SideLayout.Talk);
    }

    void Choose(SideLayout layout)
    {
        if (!_stage.IsReady)
            return;
        // Compares the suit the knight wears with the one this panel asks for, and dresses it only
        // if they differ. Poses are shown in whatever it wears.
        Show(layout, setAvatar: layout != SideLayout.Pose && _stage.Avatar?.FashionSuit?.id != _stage.SuitFor(layout));
        if (layout != SideLayout.Pose)
            Run(btnChangeHelmet.RefreshHelmetStuff(updateAvatar: true));
    }

    /// <param name="setAvatar">The knight has to dress for it.</param>
    public void Show(SideLayout layout, bool setAvatar)
    {
        // The remembered panel may be Talk while the next knight belongs to nobody, or to no
        // mutual friend; its information is shown instead. This also lets RequestTalk count on a
        // friend.
        if (layout == SideLayout.Talk && _stage.Friend is not { status: FriendStatus.TWO_WAY_FRIEND })
            layout = SideLayout.CharacterInfo;
        ToggleSideLayout(layout, setAvatar);
        ToggleBtnState(layout);
    }

    /// <summary>Fills a panel and lets it slide in.</summary>
    void ToggleSideLayout(SideLayout layout, bool setAvatar)
    {
        // Set before the request for Talk goes out, as the reply checks it to see whether the
        // player is still there.
        layoutMemory = layout;
        switch (layout)
        {
            case SideLayout.Equip:
                layoutEquip.Set(_stage);
                SlideIn(layoutEquip, HintId.Chivalry_Equipment);
                break;
            case SideLayout.Talk:
                // Doesn't slide in here: the panel before stays in sight until ShowTalk is called
                // with the reply.
                RequestTalk(_stage.Friend!);
                break;
            case SideLayout.CharacterInfo:
                characterInfo.Set(_stage.Info);
                SlideIn(characterInfo, HintId.Chivalry_Info);
                break;
            case SideLayout.Fasion:
                fashionUI.Set(_stage);
                SlideIn(fashionUI, HintId.Chivalry_Skin);
                break;
            case SideLayout.Pose:
                SlideIn(poseUI);
                poseUI.Set(_stage.Avatar, _stage.Friend);
                break;
        }
        if (setAvatar)
            Run(_stage.RefreshMainAvatarBySideBtn(layout));
        _stage.MoveCamera(layout);
    }

    void RequestTalk(FriendData friend) => VelmoraMessageMgr.RequestReceiveMessage(MessageManager.instance.QuestionTo(friend.user_id), reply =>
    {
        if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
            return;
        reply.SortNewMessage();                                     // also when the player has gone on
        // The answer may come late. If the player asked for friend A's talk and has since moved to
        // friend B or to another panel, opening it now would cover what is being looked at.
        if (IsDestroyed || _stage.Friend != friend || layoutMemory != SideLayout.Talk)
            return;
        roster.UpdateTags(friend);
        ShowTalk(friend);
    });

    public void ShowTalk(FriendData friend)
    {
        layoutTalk.Set(friend);
        SlideIn(layoutTalk, HintId.Chivalry_Chat);
    }

    void SlideIn(Component panel, HintId? hint = null)
    {
        foreach (var other in (ReadOnlySpan<Component>)[layoutEquip, layoutTalk, characterInfo, fashionUI, poseUI])
            if (other != panel)
                other.SetActive(false);
        // A panel that is open already has just been filled anew and needs no second slide.
        if (panel.Object.ActiveSelf)
            return;
        panel.SetActive(true);
        var rect = panel.Get<UIRect>()!;
        // Ends a slide that is still under way, so the position read next is the resting place. If
        // a panel that rests at 100 were reopened while passing 800, it would otherwise come to
        // rest at 800.
        Tween.Complete(rect);
        var place = rect.AnchoredPosition;
        rect.AnchoredPosition = place with { X = place.X + Outside };
        // The target ties the slide to the rect, by which Tween.Complete finds it next time.
        var slide = rect.MoveTo(place, SlideTime).WithTarget(rect);
        roster.MakeRoom(rect);
        if (hint is not { } page)
            return;
        // Set before the check, which is to concern this panel's page. The check waits for the
        // slide and then for the camera, and is left out until the lesson is done.
        HintBtn.Id = page;
        if (PlayerData.instance.GuideRecord.Contains(OrderGuide))
            slide.OnComplete(() => VelmoraCamera.WhenArrived(HintBtn.CheckFirstTime));
    }

    /// <summary>The button of the open panel can't be pressed again; what stands above the knight suits the panel.</summary>
    public void ToggleBtnState(SideLayout layout)
    {
        // Pairs each button with its panel, so a new panel needs an entry here as well as in
        // SlideIn.
        foreach (var (button, opens) in ((VelmoraButton, SideLayout)[])[(btnEquipment, SideLayout.Equip), (btnInfo, SideLayout.CharacterInfo),
            (btnTalk, SideLayout.Talk), (btnFasion, SideLayout.Fasion), (btnPose, SideLayout.Pose)])
            button.Interactable = opens != layout;
        var isMutual = _stage.Friend is { status: FriendStatus.TWO_WAY_FRIEND };
        btnTalk.SetActive(_stage.Friend is not null);
        // Only looks grey: it can still be pressed, and OnClickBtnTalk then shows the tip.
        ChivalryGiftButton.ShowGrey(btnTalk, !isMutual);
        btnIntimate.SetActive(isMutual && layout is not (SideLayout.Equip or SideLayout.Fasion));
        CombatPowerInfoObj.SetActive(layout is SideLayout.Equip or SideLayout.CharacterInfo);
        FashionInfoObj.SetActive(layout == SideLayout.Fasion);
        // The coin panel takes the place of the normal one for fashion, so just one of the two is
        // on.
        coinPanel.SetActive(layout == SideLayout.Fasion);
        normalPanel.SetActive(layout != SideLayout.Fasion);
        btnChangeHelmet.Set(_stage, layout);
    }
}
