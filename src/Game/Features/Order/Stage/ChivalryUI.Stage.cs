using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The chosen knight on its stage, which turns under the finger.
public sealed partial class ChivalryUI
{
    const float Flight = 0.9f, Aside = 0.48f;                       // seconds; metres by which the knight stands left of the middle
    const float Far = 4.9f, Near = 3.9f, EyeHeight = 1.35f;         // metres

    ChivalryStage? _stage;
    Routine? _dressing;

    /// <summary>Receives the drags that turn the knight.</summary>
    public SceneObject goBg = null!;

    public VelmoraAvatar? currentAvatar => _stage.Alive()?.Avatar;

    EquipmentData? CurrentEquipment => currentFriendData is { } friend ? friend.EquipmentData : PlayerData.instance.EquipmentData;
    int CurrentPose => currentFriendData?.PoseUse ?? PlayerData.instance.PoseUse;

    void GoToStage()
    {
        (_stage = _stage.Alive() ?? ChivalryStage.Create()).SetActive(true);
        MoveCamera();
    }

    void LeaveStage() => _stage.Alive()?.SetActive(false);

    /// <summary>It comes closer to somebody who talks.</summary>
    void MoveCamera()
    {
        if (_stage.IsGone() || VelmoraCamera.instance is not { } camera)
            return;
        var distance = layoutMemory == SideLayout.Talk ? Near : Far;
        var front = ChivalryUIAnchor.CurrentAnchor;
        Vector3 At(float ahead, float up) => front.Position + Vector3.Transform(new Vector3(Aside * distance / Far, up, ahead), front.Rotation);
        camera.ZoomIn(At(distance, EyeHeight), At(0, EyeHeight - distance * 0.06f), Flight);
    }

    /// <param name="friend">None for the player's own knight.</param>
    void ShowOnStage(FriendData? friend)
    {
        (currentFriendData, currentLayout) = (friend, Layout.LoadingAvatar);
        _dressing?.Kill();
        _dressing = Run(StartSetupAvatarLayout(friend));
    }

    IEnumerator StartSetupAvatarLayout(FriendData? friend)
    {
        friend?.Stats?.UpdateStats(PlayerData.instance.Level, friend.job);
        EventManager.Send(EventID.PlayerDataStats, new(friend is null ? PlayerData.instance.Stats : friend.Stats ?? new(), CurrentUid));
        ToggleLayoutDescription(friend);
        Show(friend is not null && WaitsToTalk(friend) ? SideLayout.Talk : layoutMemory, setAvatar: false);
        ReadHeadWear();

        var look = friend is null ? PlayerData.instance.KnightWithEquipment : friend.KnightWithEquipment ?? (friend.KnightData = new());
        yield return _stage!.Dress(look, CurrentUid, inArmour: layoutMemory == SideLayout.Equip);
        SetupBtnChangeHelmet(layoutMemory == SideLayout.Fasion ? enableHeadWear : enableHelmet, updateAvatar: true);
        yield return _stage.Ready();
        _stage.Show(CurrentPose, CurrentEquipment);
        currentLayout = friend is null ? Layout.Player : Layout.Friend;
    }

    static bool WaitsToTalk(FriendData friend) => friend.status == FriendStatus.TWO_WAY_FRIEND
        && (friend.friendship_levelup || friend.message || friend.PresentList?.Exists(static present => present.deadline > VelmoraFormula.UnixTimeNow()) == true);

    /// <summary>Dresses the knight for another panel.</summary>
    IEnumerator RefreshMainAvatarBySideBtn(SideLayout layout)
    {
        if ((currentFriendData is { } friend ? friend.KnightWithEquipment : PlayerData.instance.KnightWithEquipment) is not { } look)
            yield break;
        yield return _stage!.Dress(look, CurrentUid, inArmour: layout == SideLayout.Equip);
        _stage.Show(CurrentPose, CurrentEquipment);
    }

    /// <summary>The same for the wardrobe, with a new portrait.</summary>
    public IEnumerator RefreshMainAvatar()
    {
        yield return RefreshMainAvatarBySideBtn(SideLayout.Fasion);
        UpdateCurrentSnapshot();
    }

    public void ReAssignCurAvatarWeapon() => _stage.Alive()?.Arm(CurrentPose, CurrentEquipment);

    /// <summary>Armour is only seen beside the armour; everywhere else a knight wears its suit, if it has one and wants it seen.</summary>
    int? SuitFor(SideLayout layout) => layout != SideLayout.Equip && DisplayOf(CurrentUid).fashion_all == 1 && CurrentSuit is [var suit, ..] ? suit : null;

    public void OnDrag(PointerEvent e)
    {
        if (e.Hit.Object == goBg)
            _stage.Alive()?.Turn(e.Delta.X);
    }
}
