using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// The knight order: all members as portraits on a line, the chosen one on its stage in the castle, and beside it a panel for what the player does with it.
/// Each part looks after itself; the screen opens and closes them, and says which knight they are about. It stays loaded as long as the castle.
/// </summary>
public sealed class ChivalryUI : UICanvasBase, IDrag
{
    public const string ASSET_NAME = "ui_chivalry";

    const float FADE_TIME = 0.3f;

    /// <summary>What the stage shows.</summary>
    public enum Layout { NONE, LoadingAvatar, Player, Friend }

    public enum SideLayout { Equip, Talk, CharacterInfo, Fasion, Pose }

    /// <summary>Tabs of the information panel.</summary>
    public enum CharacterTab { Stats, Skill, Knowledge }

    /// <summary>By what members are ordered, and after what the player lets a knight dress itself.</summary>
    public enum SortType { NONE = -1, DEFAULT = 0, Atk = 0, Matk, WillPower, Hp, MAX }

    readonly DisplaySettings _displays = new();
    ChivalryStage? _stage;
    Routine? _dressing;

    /// <summary>Friends in the castle have to be dressed anew when the screen closes.</summary>
    bool NeedUpdateAvatars;

    /// <summary>Receives the drags that turn the knight.</summary>
    public SceneObject goBg = null!;

    public ChivalryRosterUI roster = null!;
    public ChivalryDescriptionUI layoutDescription = null!;
    public ChivalrySidesUI sides = null!;
    public ChivalryGiftButton btnGift = null!;
    public ChivalryInvitationButton btnInvitation = null!;

    // Questions over everything else.
    public ChivalryAutoDressUI layoutChangeAllEqiup = null!;
    public ChivalryFriendshipUI layoutFriendship = null!;
    public ChivalryTipUI layoutTip = null!;

    public override bool IsPartOfScene => true;

    /// <summary>The member who is shown; none while it is the player's own knight.</summary>
    public FriendData? currentFriendData => _stage.Alive()?.Friend;

    public VelmoraAvatar? currentAvatar => _stage.Alive()?.Avatar;

    /// <summary>The chosen knight stands on its stage.</summary>
    public bool IsReady => _stage.Alive() is { IsReady: true };

    protected override void Created()
    {
        base.Created();
        SubscribeEvent(EventID.PlayerDataEquipmentData, OnPlayerDataEquipmentData);
        SubscribeEvent(EventID.InvitationUpdate, OnUpdateInvitation);
        roster.Chosen += friend => Choose(friend, anew: false);
        layoutFriendship.Parted += OnParted;
        _displays.Changed += () => NeedUpdateAvatars = true;
    }

    public override IEnumerator StartOpen()
    {
        EventManager.Send(EventID.SetCharacterAvatar, false);
        Open();
        btnInvitation.SetupMailHint();
        GoToStage();
        BuildRoster(null, isOpening: true);
        (uiCanvasGroup.Interactable, uiCanvasGroup.Alpha) = (true, 0);
        uiCanvasGroup.FadeTo(1, FADE_TIME);
        yield break;
    }

    void GoToStage()
    {
        _stage = _stage.Alive() ?? ChivalryStage.Create(_displays);
        _stage.SetActive(true);
        _stage.MoveCamera(sides.layoutMemory);
        roster.Set(_stage);
        sides.Set(_stage);
    }

    protected override void MakeRoom() => Run(StartClose());

    protected override void OpenFor(SceneUI way)
    {
        var layout = (SideLayout)way.Parameter;
        var isAsked = layout is SideLayout.Talk or SideLayout.CharacterInfo or SideLayout.Fasion;
        if (isAsked)
            sides.layoutMemory = layout;                            // the knight dresses for it
        Run(StartOpen());
        if (isAsked)
            sides.Show(layout, setAvatar: false);
        if (layout == SideLayout.CharacterInfo)
            sides.characterInfo.Choose((CharacterTab)way.Tab);
    }

    /// <summary>What the player has changed about its knights' looks is kept first.</summary>
    public override IEnumerator StartClose()
    {
        uiCanvasGroup.Interactable = false;
        yield return _displays.ProcessSaveDisplayData();
        if (NeedUpdateAvatars)
            EventManager.Send(EventID.KnightsDressed);
        NeedUpdateAvatars = false;
        yield return uiCanvasGroup.FadeTo(0, FADE_TIME);
        if (!uiCanvasGroup.Interactable)                            // else it has been opened again meanwhile
            Close(keepAvatar: false);
    }

    /// <summary>Closes it at once.</summary>
    /// <param name="keepAvatar">The knight stays on its stage, where something goes on.</param>
    public void Close(bool keepAvatar)
    {
        Close();
        if (keepAvatar)
            return;
        _stage.Alive()?.SetActive(false);
        EventManager.Send(EventID.SetCharacterAvatar, true);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        _stage.Alive()?.Object.Destroy();
    }

    /// <param name="shown">Who is chosen then; nobody for the player's own knight.</param>
    void BuildRoster(FriendData? shown, bool isOpening = false)
    {
        Run(_displays.ProcessSaveDisplayData());
        _displays.Read();
        Choose(shown, anew: isOpening);
        roster.Build();
    }

    /// <param name="friend">None for the player's own knight.</param>
    /// <param name="anew">Also when it stands there already.</param>
    void Choose(FriendData? friend, bool anew)
    {
        if (_stage!.IsDressing)
            return;
        roster.Highlight(friend);
        if (_stage.Layout != Layout.LoadingAvatar && (anew || friend != _stage.Friend))
            ShowOnStage(friend);
    }

    void ShowOnStage(FriendData? friend)
    {
        _stage!.Expect(friend);
        _dressing?.Kill();
        _dressing = Run(StartSetupAvatarLayout(_stage, friend));
    }

    IEnumerator StartSetupAvatarLayout(ChivalryStage stage, FriendData? friend)
    {
        friend?.Stats?.UpdateStats(PlayerData.instance.Level, friend.job);
        EventManager.Send(EventID.PlayerDataStats, new(stage.Stats, stage.Uid));
        layoutDescription.ToggleLayoutDescription(friend);
        btnGift.Set(stage);
        layoutFriendship.Set(stage);
        sides.Show(friend is not null && WaitsToTalk(friend) ? SideLayout.Talk : sides.layoutMemory, setAvatar: false);
        yield return stage.Dress(sides.layoutMemory);
        sides.btnChangeHelmet.SetupBtnChangeHelmet(updateAvatar: true);
        yield return stage.Ready();
        stage.Arrive();
    }

    static bool WaitsToTalk(FriendData friend) =>
        friend.status == FriendStatus.TWO_WAY_FRIEND && (friend.friendship_levelup || friend.message || friend.HasPresents);

    void OnPlayerDataEquipmentData(object owner)
    {
        if (!IsActive || _stage!.Layout == Layout.LoadingAvatar || owner != (object?)_stage.Friend && owner != PlayerData.instance)
            return;
        var player = PlayerData.instance;
        var (stats, equipment, uid) = owner is FriendData friend
            ? (friend.Stats ??= new(), friend.EquipmentData ?? new(), friend.user_id) : (player.Stats, player.EquipmentData, player.Uid);
        stats.SetByEquipment(equipment);
        EventManager.Send(EventID.PlayerDataStats, new(stats, uid));
        roster.UpdateScrollViewSnapshot();
        if (sides.layoutMemory == SideLayout.Fasion)
            sides.layoutMemory = SideLayout.CharacterInfo;
        ShowOnStage(_stage.Friend);
        NeedUpdateAvatars = true;
    }

    void OnUpdateInvitation(bool hasJoined)
    {
        if (!IsActive)
            return;
        if (hasJoined)
            BuildRoster(null);
        btnInvitation.SetupMailHint();
    }

    void OnParted(FriendData friend)
    {
        NeedUpdateAvatars = true;
        sides.layoutMemory = SideLayout.CharacterInfo;
        BuildRoster(roster.Before(friend));
    }

    /// <summary>The back key leaves the question that is open.</summary>
    public override bool StepBack()
    {
        foreach (var question in (ReadOnlySpan<Component>)[layoutTip, layoutFriendship, layoutChangeAllEqiup])
            if (question.Object.ActiveSelf)
            {
                question.SetActive(false);
                return true;
            }
        return false;
    }

    public void OnDrag(PointerEvent e)
    {
        if (e.Hit.Object == goBg)
            _stage.Alive()?.Turn(e.Delta.X);
    }
}
