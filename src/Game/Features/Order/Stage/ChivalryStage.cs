using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The tray on which the chosen knight stands. There is one knight, which takes on the look of each.</summary>
public sealed class ChivalryStage : Component
{
    const string TrayBundle = "others", Tray = "tray";
    const float TrayHeight = 0.13f, DegreesPerUnit = -0.15f;

    /// <summary>None until it has first been shown.</summary>
    public VelmoraAvatar? Avatar { get; private set; }

    public static ChivalryStage Create()
    {
        var anchor = ChivalryUIAnchor.CurrentAnchor;
        var stage = new SceneObject(nameof(ChivalryStage)) { Position = anchor.Position, Rotation = anchor.Rotation }.Add<ChivalryStage>();
        stage.Run(stage.GetOrAdd<AssetKeeper>().Load<SceneObject>(TrayBundle, Tray, tray => tray.Copy(stage.Object, active: true)));
        return stage;
    }

    /// <summary>Dresses the knight, which stays hidden; it takes some frames.</summary>
    /// <param name="inArmour">Shows what it wears in fights, in place of the suit that its owner chose.</param>
    public IEnumerator Dress(KnightData look, string uid, bool inArmour)
    {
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

    public Wait Ready() => Wait.Until(() => Avatar is null or { IsAvatarLoading: false });

    /// <summary>Lets it be seen, from the front and in its pose.</summary>
    public void Show(int pose, EquipmentData? equipment)
    {
        if (Avatar is not { IsAvatarLoadSuccess: true } knight)
            return;
        Object.Rotation = ChivalryUIAnchor.CurrentAnchor.Rotation;
        knight.Object.LocalRotation = Quaternion.Identity;          // it has turned aside for a present
        knight.SetActive(true);
        Arm(pose, equipment);
    }

    /// <summary>Takes a pose, with the weapons that belong to it.</summary>
    public void Arm(int pose, EquipmentData? equipment)
    {
        if (Avatar is not null && VelmoraTable.PoseDialog.Get(pose) is { } row)
            PoseWeapons.Arm(Avatar, row, equipment);
    }

    public void Turn(float units) => Object.LocalRotation *= Angles.ToRotation(new Vector3(0, units * DegreesPerUnit, 0));
}
