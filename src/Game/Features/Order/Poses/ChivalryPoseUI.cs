using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The poses in which a knight can stand before a fight, by the weapons that belong to them. Members take those that the player owns, too.</summary>
public sealed class ChivalryPoseUI : Component
{
    const int Selectable = 0;                                       // PoseDialog.usage

    /// <summary>In the order in which they are shown.</summary>
    static readonly WeaponPoseType[] Order =
        [WeaponPoseType.Shield, WeaponPoseType.TwoWeapon, WeaponPoseType.Lance, WeaponPoseType.Wand, WeaponPoseType.Guitar, WeaponPoseType.Fist,
            WeaponPoseType.Bow];

    ObjectPool<UIPoseToggle>[] _poseTogglePools = [];
    VelmoraAvatar? _avatar;
    FriendData? _friendData;

    public UIPoseToggle PoseToggleModel = null!;

    /// <summary>One for each kind of weapon; the row that is copied.</summary>
    public Grid PoseGroupModel = null!;
    public SceneObject Content = null!;
    public ScrollView Scroll = null!;
    public Label PoseNameText = null!;

    protected override void Created() =>
        _poseTogglePools = Array.ConvertAll(Order, _ => new ObjectPool<UIPoseToggle>(PoseToggleModel, PoseGroupModel.Copy(Content, active: true).Object));

    public void Set(VelmoraAvatar? avatar, FriendData? friendData)
    {
        (_avatar, _friendData) = (avatar, friendData);
        var current = friendData?.PoseUse ?? PlayerData.instance.PoseUse;
        PoseNameText.Text = VelmoraTable.PoseDialog.Get(current)?.name ?? "";
        var owned = PlayerData.instance.PoseHave.ToHashSet();
        UIPoseToggle? taken = null;
        for (var i = 0; i < Order.Length; i++)
        {
            _poseTogglePools[i].ReleaseAll();
            foreach (var pose in VelmoraTable.PoseDialog.param.Where(pose => pose.usage == Selectable && pose.weapon == (int)Order[i])
                .OrderBy(static pose => pose.order))
            {
                var toggle = _poseTogglePools[i].Get();
                toggle.Set(pose, owned.Contains(pose.id));
                toggle.isOn = pose.id == current;
                if (toggle.isOn)
                    taken = toggle;
                toggle.OnClick.Clear();
                toggle.Clicked += () => Choose(pose);
            }
        }
        if (taken is null)
            return;
        LayoutGroup.Rebuild(Content);
        Scroll.Show(taken.Object);                                  // those of other classes may fill all that can be seen
    }

    void Choose(Entity_PoseDialog.Param pose)
    {
        PoseNameText.Text = pose.name;
        if (_friendData is { } friend)
            VelmoraMessageMgr.RequestChangePose(new UChangePose { User_ID = friend.user_id, Pose_ID = pose.id });
        else
            ChangeOwn(pose.id);
        if (_avatar.Alive() is { IsAvatarLoading: false } knight)
            PoseWeapons.Arm(knight, pose, _friendData is null ? PlayerData.instance.EquipmentData : _friendData.EquipmentData);
    }

    /// <summary>The player's pose belongs to the line that its knight opens a fight with.</summary>
    static void ChangeOwn(int pose)
    {
        var lines = PlayerData.instance.PoseDialog.Clone();
        if (lines.Dialogs.Open is not { } open)
            return;
        open.Id = pose;
        VelmoraMessageMgr.RequestChangePoseDialog(new UPoseDialogUpdate { Data = lines, DialogGroup = lines.Dialogs });
    }
}

/// <summary>A pose to choose. One that the player doesn't own is covered.</summary>
public sealed class UIPoseToggle : VelmoraToggle
{
    public LoadSprite Icon = null!;
    public Label Number = null!;
    public SceneObject Cover = null!;

    public void Set(Entity_PoseDialog.Param pose, bool isOwned)
    {
        Icon.ShowWeapon(pose.weapon);
        Number.Text = $"{pose.order}";
        Cover.SetActive(!isOwned);
        Interactable = isOwned;
    }

    public override void OnPointerClick(PointerEvent e)
    {
        if (!isOn)
            base.OnPointerClick(e);
    }
}
