using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The panels beside the knight, one at a time, and the buttons that open them.
public sealed partial class ChivalryUI
{
    const float SlideTime = 0.16f, Outside = 1400;                  // seconds; canvas units
    const float NarrowPanel = 600, LongLine = 911, ShortLine = 728; // canvas units: a wide panel covers the end of the line
    const int OrderGuide = 3;                                       // the lesson about the order: until it is done, no page explains itself
    const int NotMutual = 1084;                                     // Message id

    /// <summary>What was open last; the next knight is shown with it.</summary>
    SideLayout layoutMemory;

    public VelmoraButton btnEquipment = null!, btnInfo = null!, btnTalk = null!, btnGift = null!, btnFasion = null!, btnPose = null!, btnIntimate = null!;

    /// <summary>Above the knight: what it can do, or what it wears.</summary>
    public SceneObject CombatPowerInfoObj = null!, FashionInfoObj = null!;

    /// <summary>How many members there are, or what suits are paid with.</summary>
    public SceneObject normalPanel = null!, coinPanel = null!;

    public UIRect rosterView = null!;
    public SceneObject layoutEquip = null!;
    public ChivalryTalkUI layoutTalk = null!;
    public ChivalryCharacterInfoUI characterInfo = null!;
    public ChivalryFashionUI fashionUI = null!;
    public ChivalryPoseUI poseUI = null!;

    /// <summary>The chosen knight stands on its stage. Until then nothing else can be asked of it.</summary>
    public bool IsReady => currentLayout is Layout.Player or Layout.Friend && currentAvatar is not { IsAvatarLoading: true };

    public void OnClickBtnEquipment() => Choose(SideLayout.Equip);
    public void OnClickBtnInfo() => Choose(SideLayout.CharacterInfo);
    public void OnClickBtnFasion() => Choose(SideLayout.Fasion);
    public void OnClickBtnPose() => Choose(SideLayout.Pose);

    public void OnClickBtnTalk()
    {
        if (currentFriendData is { status: not FriendStatus.TWO_WAY_FRIEND } && IsReady)
            SetupLayoutTip(NotMutual);
        else
            Choose(SideLayout.Talk);
    }

    void Choose(SideLayout layout)
    {
        if (!IsReady)
            return;
        Show(layout, setAvatar: layout != SideLayout.Pose && currentAvatar?.FashionSuit?.id != SuitFor(layout));
        if (layout != SideLayout.Pose)
            Run(RefreshHelmetStuff(updateAvatar: true));
    }

    void Show(SideLayout layout, bool setAvatar)
    {
        if (layout == SideLayout.Talk && currentFriendData is not { status: FriendStatus.TWO_WAY_FRIEND })
            layout = SideLayout.CharacterInfo;
        ToggleSideLayout(layout, setAvatar);
        ToggleBtnState(layout);
    }

    /// <summary>Fills a panel and lets it slide in.</summary>
    public void ToggleSideLayout(SideLayout layout, bool setAvatar)
    {
        layoutMemory = layout;
        switch (layout)
        {
            case SideLayout.Equip:
                SetupEquipItems();
                SlideIn(layoutEquip, HintId.Chivalry_Equipment);
                break;
            case SideLayout.Talk:
                RequestTalk(currentFriendData!);
                break;
            case SideLayout.CharacterInfo:
                characterInfo.Set(Info());
                SlideIn(characterInfo.Object, HintId.Chivalry_Info);
                break;
            case SideLayout.Fasion:
                fashionUI.Set(this);
                SlideIn(fashionUI.Object, HintId.Chivalry_Skin);
                break;
            case SideLayout.Pose:
                SlideIn(poseUI.Object);
                poseUI.Set(currentAvatar, currentFriendData);
                break;
        }
        if (setAvatar)
            Run(RefreshMainAvatarBySideBtn(layout));
        MoveCamera();
    }

    void RequestTalk(FriendData friend) => VelmoraMessageMgr.RequestReceiveMessage(MessageManager.instance.QuestionTo(friend.user_id), reply =>
    {
        if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
            return;
        reply.SortNewMessage();                                     // also when the player has gone on
        if (IsDestroyed || currentFriendData != friend || layoutMemory != SideLayout.Talk)
            return;
        CurrentRow?.UpdateTags();
        layoutTalk.Set(friend);
        ShowTalk();
    });

    public void ShowTalk() => SlideIn(layoutTalk.Object, HintId.Chivalry_Chat);

    CharacterInfoData Info() => currentFriendData is { } friend
        ? new(friend.user_id, friend.Stats ?? new(), friend.KnowledgeData?.ToList() ?? [], friend.SkillData?.ToList() ?? [], friend.BattleData ?? new(), friend.EquipmentData ?? new())
        : new(PlayerData.instance.Uid, PlayerData.instance.Stats, PlayerData.instance.Knowledges, PlayerData.instance.Skills, PlayerData.instance.BattleData, PlayerData.instance.EquipmentData);

    void SlideIn(SceneObject panel, HintId? hint = null)
    {
        foreach (var other in (ReadOnlySpan<SceneObject>)[layoutEquip, layoutTalk.Object, characterInfo.Object, fashionUI.Object, poseUI.Object])
            if (other != panel)
                other.SetActive(false);
        if (panel.ActiveSelf)
            return;
        panel.SetActive(true);
        var rect = panel.Get<UIRect>()!;
        Tween.Complete(rect);
        var place = rect.AnchoredPosition;
        rect.AnchoredPosition = place with { X = place.X + Outside };
        var slide = rect.MoveTo(place, SlideTime).WithTarget(rect);
        rosterView.Width = rect.Width > NarrowPanel ? ShortLine : LongLine;
        if (CurrentRow is { } chosen)
            rosterView.Get<ScrollView>()!.Show(chosen.Object);
        if (hint is not { } page)
            return;
        HintBtn.Id = page;
        if (PlayerData.instance.GuideRecord.Contains(OrderGuide))
            (VelmoraCamera.instance?.MoveTween is { IsDone: false } flight ? flight : slide).OnComplete(HintBtn.CheckFirstTime);
    }

    /// <summary>The button of the open panel can't be pressed again; what stands above the knight suits the panel.</summary>
    public void ToggleBtnState(SideLayout layout)
    {
        foreach (var (button, opens) in ((VelmoraButton, SideLayout)[])[(btnEquipment, SideLayout.Equip), (btnInfo, SideLayout.CharacterInfo), (btnTalk, SideLayout.Talk), (btnFasion, SideLayout.Fasion), (btnPose, SideLayout.Pose)])
            button.Interactable = opens != layout;
        btnIntimate.SetActive(currentFriendData is { status: FriendStatus.TWO_WAY_FRIEND } && layout is not (SideLayout.Equip or SideLayout.Fasion));
        CombatPowerInfoObj.SetActive(layout is SideLayout.Equip or SideLayout.CharacterInfo);
        FashionInfoObj.SetActive(layout == SideLayout.Fasion);
        coinPanel.SetActive(layout == SideLayout.Fasion);
        normalPanel.SetActive(layout != SideLayout.Fasion);
        if (layout != SideLayout.Fasion)                            // there it depends on the suit
            btnChangeHelmet.SetActive(layout == SideLayout.Equip);
        curSideLayout = layout;
    }
}
