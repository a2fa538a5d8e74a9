using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;
using static Velmora.Game.ChivalryUI;

namespace Velmora.Game;

/// <summary>
/// The knight that the order shows, on its tray in the castle: the player's own or a member's. There is one figure, which takes on the look of each.
/// All panels ask here whom they are about.
/// </summary>
public sealed class ChivalryStage : Component
{
    const string TrayBundle = "others", Tray = "tray";
    const float TrayHeight = 0.13f, DegreesPerUnit = -0.15f;
    const float Flight = 0.9f, Aside = 0.48f;                       // seconds; metres by which the knight stands left of the middle
    const float Far = 4.9f, Near = 3.9f, EyeHeight = 1.35f;         // metres

    static PlayerData Player => PlayerData.instance;

    /// <summary>Whose knight it is; nobody for the player's own.</summary>
    public FriendData? Friend { get; private set; }

    public Layout Layout { get; private set; }

    /// <summary>None until it has first been shown.</summary>
    public VelmoraAvatar? Avatar { get; private set; }

    /// <summary>What all knights show of their clothes.</summary>
    public DisplaySettings Displays { get; private set; } = null!;

    /// <summary>Some part of the figure is on its way.</summary>
    public bool IsDressing => Avatar is { IsAvatarLoading: true };

    /// <summary>The chosen knight stands there. Until then nothing else can be asked of it.</summary>
    public bool IsReady => Layout is Layout.Player or Layout.Friend && !IsDressing;

    public string Uid => Friend?.user_id ?? Player.Uid;
    public Stats Stats => Friend is null ? Player.Stats : Friend.Stats ??= new();
    public EquipmentData? Equipment => Friend is null ? Player.EquipmentData : Friend.EquipmentData;
    public DisplayData Display => Displays.DisplayOf(Uid);

    /// <summary>What it wears as a suit, seen or not.</summary>
    public List<int> Suit => Friend?.FashionUse ?? Player.Fashion_Dressed;

    /// <summary>What it can do.</summary>
    public CharacterInfoData Info => Friend is { } friend
        ? new(Uid, Stats, friend.KnowledgeData?.ToList() ?? [], friend.SkillData?.ToList() ?? [], friend.BattleData ?? new(), Equipment ?? new())
        : new(Uid, Stats, Player.Knowledges, Player.Skills, Player.BattleData, Player.EquipmentData);

    int Pose => Friend?.PoseUse ?? Player.PoseUse;
    KnightData Look => Friend is null ? Player.KnightWithEquipment : Friend.KnightWithEquipment ?? (Friend.KnightData = new());

    public static ChivalryStage Create(DisplaySettings displays)
    {
        var anchor = ChivalryUIAnchor.CurrentAnchor;
        var stage = new SceneObject(nameof(ChivalryStage)) { Position = anchor.Position, Rotation = anchor.Rotation }.Add<ChivalryStage>();
        stage.Displays = displays;
        stage.Run(stage.GetOrAdd<AssetKeeper>().Load<SceneObject>(TrayBundle, Tray, tray => tray.Copy(stage.Object, active: true)));
        return stage;
    }

    /// <summary>Armour is only seen beside the armour; everywhere else a knight wears its suit, if it has one and wants it seen.</summary>
    public int? SuitFor(SideLayout layout) =>
        layout != SideLayout.Equip && Display.fashion_all == 1 && Suit is [var suit, ..] ? suit : null;

    /// <summary>Somebody else's knight is coming, or the same one anew.</summary>
    public void Expect(FriendData? friend) => (Friend, Layout) = (friend, Layout.LoadingAvatar);

    public void Arrive()
    {
        Show();
        Layout = Friend is null ? Layout.Player : Layout.Friend;
    }

    /// <summary>Dresses the knight, which stays hidden; it takes some frames.</summary>
    public IEnumerator Dress(SideLayout layout)
    {
        var (look, uid, inArmour) = (Look, Uid, layout == SideLayout.Equip);
        if (Avatar is null)
            yield return VelmoraAvatar.Make(Object, made =>
            {
                Avatar = made;
                made.Object.LocalPosition = new(0, TrayHeight, 0);
                made.DefaultAnimatorTriggerHash = Animator.Hash("goBattle");
            });
        if (Avatar is not { } knight)
            yield break;
        if (inArmour)
            look.Fashion = null;
        knight.SetupAvatar(look, inArmour ? "" : uid, _defaultEnable: false);
        yield return Ready();
    }

    public Wait Ready() => Wait.Until(() => !IsDressing);

    /// <summary>Dresses the same knight for another panel.</summary>
    public IEnumerator RefreshMainAvatarBySideBtn(SideLayout layout)
    {
        yield return Dress(layout);
        Show();
    }

    /// <summary>Lets it be seen, from the front and in its pose.</summary>
    void Show()
    {
        if (Avatar is not { IsAvatarLoadSuccess: true } knight)
            return;
        Object.Rotation = ChivalryUIAnchor.CurrentAnchor.Rotation;
        knight.Object.LocalRotation = Quaternion.Identity;          // it has turned aside for a present
        knight.SetActive(true);
        ReAssignCurAvatarWeapon();
    }

    /// <summary>It takes its pose, with the weapons that belong to it.</summary>
    public void ReAssignCurAvatarWeapon()
    {
        if (Avatar is not null && VelmoraTable.PoseDialog.Get(Pose) is { } row)
            PoseWeapons.Arm(Avatar, row, Equipment);
    }

    public void Turn(float units) => Object.LocalRotation *= Angles.ToRotation(new Vector3(0, units * DegreesPerUnit, 0));

    /// <summary>The camera comes closer to somebody who talks.</summary>
    public void MoveCamera(SideLayout layout)
    {
        if (VelmoraCamera.instance is not { } camera)
            return;
        var distance = layout == SideLayout.Talk ? Near : Far;
        var front = ChivalryUIAnchor.CurrentAnchor;
        Vector3 At(float ahead, float up) => front.Position + Vector3.Transform(new Vector3(Aside * distance / Far, up, ahead), front.Rotation);
        camera.ZoomIn(At(distance, EyeHeight), At(0, EyeHeight - distance * 0.06f), Flight);
    }
}
