using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A knight in the bar, on a stool or on its feet, as it wants to be seen.</summary>
[Needs(typeof(ModelButton))]
public sealed class BarGuest : Component
{
    const string Things = "others";
    const float TalkTime = 6.4f, HopTime = 0.25f;                   // seconds

    /// <summary>What guests have in their hands, by the number of the pose that goes with it.</summary>
    static readonly (int Pose, string Thing, string Hand)[] Treats = [(4, "o013", "L5"), (5, "o014", "L4")];

    /// <summary>Off the stool, to where there is room to jump for joy.</summary>
    static readonly System.Numerics.Vector3 BeforeStool = new(0, -0.2f, 0.62f);

    VelmoraAvatar? _avatar;
    bool _isSeated;
    Routine? _talk;

    public FriendData Knight { get; private set; } = new();

    public ModelButton Button => Get<ModelButton>()!;

    /// <summary>It has joined the order, and is on its way out or gone.</summary>
    public bool HasJoined { get; private set; }

    /// <summary>Stands there and looks about; for routines.</summary>
    public IEnumerator StartArrive(FriendData knight)
    {
        yield return StartDress(knight);
        _avatar?.SetActive(true);
        _avatar?.PlayAnimation("Stand02");
    }

    /// <summary>Has a drink or a chicken leg, as if it had been here for years; for routines.</summary>
    public IEnumerator StartFeast(FriendData knight, bool isSeated)
    {
        _isSeated = isSeated;
        yield return StartDress(knight);
        if (_avatar is not { } avatar)
            yield break;
        var (pose, thing, hand) = Chance.Of(Treats);
        avatar.AnimatorBody.SetInteger("standState", pose);
        avatar.AnimatorBody.SetInteger("isSeated", isSeated ? 1 : 0);
        avatar.SetActive(true);
        avatar.AnimatorBody.Play($"{(isSeated ? "Sit" : "Stand")}{pose:00}", Chance.Range(0f, 1f));
        yield return GetOrAdd<AssetKeeper>().Load<SceneObject>(Things, thing, template =>
        {
            if (avatar.Bone(hand) is { } bone)
                template.Copy(bone).SetLayerBelow(Layers.ShadowCaster);
        });
    }

    IEnumerator StartDress(FriendData knight)
    {
        Knight = knight;
        yield return VelmoraAvatar.Make(Object, made => _avatar = made);
        _avatar?.SetupAvatar(Look(knight), "", _defaultEnable: false);
        yield return Wait.Until(() => _avatar is not { IsAvatarLoading: true });
    }

    /// <summary>With its own armour, and its helmet if that shall be seen.</summary>
    static KnightData Look(FriendData knight) => (knight.KnightData ?? new()) with
    {
        Job = knight.job, Fashion = knight.Fashion, BodyItemId = knight.DetailEquipmentData?.equipment_6?.item_id ?? 0,
        HairItemId = knight.Display is { equipment_head: 1 } ? knight.DetailEquipmentData?.equipment_5?.item_id ?? 0 : 0,
    };

    /// <summary>Says something, and goes on drinking.</summary>
    public void Talk()
    {
        _talk?.Kill();
        _talk = Run(StartTalk());
    }

    IEnumerator StartTalk()
    {
        _avatar?.AnimatorBody.SetTrigger("goTalk");
        yield return Wait.Seconds(TalkTime);
        _avatar?.AnimatorBody.SetTrigger("goStand");
    }

    /// <summary>Cheers, for it has been asked to join.</summary>
    public void Cheer()
    {
        HasJoined = true;
        _talk?.Kill();
        if (_isSeated)
            _avatar?.Object.LocalMoveTo(BeforeStool, HopTime);
        _avatar?.PlayAnimation("Win1h01");
    }
}
