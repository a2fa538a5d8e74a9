using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// A knight, put together from its appearance record: body or armour, face, hair or helmet. All of its parts are one figure, so a crowd of
/// knights stays cheap; weapons hang in its hands, so that a fight can change them at any time.
/// <code>
/// yield return VelmoraAvatar.Make(seat, avatar => avatar.SetupAvatar(friend.KnightWithEquipment, friend.user_id));
/// </code>
/// A build takes some frames: <see cref="IsAvatarLoading"/> tells its end, <see cref="IsAvatarLoadSuccess"/> whether everything came.
/// Until then most other changes are refused.
/// </summary>
public sealed partial class VelmoraAvatar : Component
{
    public const int GENDER_ENUM_FEMALE_INDEX = 0, GENDER_ENUM_MALE_INDEX = 10000;
    public const int LAYER_CHARACTER = Layers.Character;
    public const string AB_NAME = "avatar", ASSET_NAME = "velmora_avatar";
    public const string AB_NAME_BODY = "character_body", AB_NAME_FACE = "character_face", AB_NAME_HAIR = "character_hair";
    public const string AB_NAME_MATERIAL = "character_material", AB_NAME_WEAPON = "weapon";

    public AnimatorController? AnimctrlRigGirl, AnimctrlRigBoy;

    /// <summary>Played when a build ends; 0 for none.</summary>
    public int DefaultAnimatorStateNameHash, DefaultAnimatorTriggerHash;

    AvatarParts _parts = null!;
    AvatarFigure _figure = null!;
    AvatarHands _hands = null!;
    int thisLayer = LAYER_CHARACTER;
    bool enableAnimamtor = true;

    /// <summary>The caller's own record: changes of the look are written into it.</summary>
    public KnightData KnightData { get; private set; } = new();

    /// <summary>Whose knight it is; empty for one that belongs to no player.</summary>
    public string UID { get; private set; } = "";

    /// <summary>The suit it wears.</summary>
    public Entity_Fashion.Param? FashionSuit { get; private set; }

    public bool IsAvatarLoading { get; private set; }

    /// <summary>Body, face and hair are all there.</summary>
    public bool IsAvatarLoadSuccess => _parts.AreWhole;

    /// <summary>Something in its look could not be loaded, and it shows what it has instead.</summary>
    public bool IsMakeshift => _parts.IsMakeshift;

    public int CurrentGenderEnumIndex => KnightData.Gender == EGender.Female ? GENDER_ENUM_FEMALE_INDEX : GENDER_ENUM_MALE_INDEX;

    public Animator AnimatorBody => Object.GetBelow<Animator>()!;

    /// <summary>Ends the names of the sounds that it makes with its voice.</summary>
    public string Voice => KnightData.Gender == EGender.Female ? "G" : "B";

    AnimatorController? AnimctrlRig => KnightData.Gender == EGender.Female ? AnimctrlRigGirl : AnimctrlRigBoy;

    /// <summary>Switched off, it keeps its pose.</summary>
    public bool EnableAnimator
    {
        get => enableAnimamtor;
        set => AnimatorBody.IsEnabled = enableAnimamtor = value;
    }

    /// <summary>That of everything below it, too.</summary>
    public int Layer
    {
        get => thisLayer;
        set => Object.SetLayerBelow(thisLayer = value);
    }

    /// <summary>
    /// Loads the template and gives a copy of it, still without a knight; nothing when it can't be loaded. Destroying the copy gives the template back.
    /// </summary>
    public static IEnumerator Make(SceneObject? parent, Action<VelmoraAvatar> made) =>
        ResourceManager.StartLoad<SceneObject>(AB_NAME, ASSET_NAME, (_, _, template) =>
        {
            if (template is null)
                return;
            if (parent is { IsDestroyed: true })
                ResourceManager.Unload(AB_NAME, ASSET_NAME);
            else
                made(template.Copy(parent).Get<VelmoraAvatar>()!);
        });

    protected override void Created()
    {
        _parts = new(this);
        _figure = new(this, _parts);
        _hands = new(this, _figure);
        Layer = thisLayer;
    }

    /// <summary>Shows a player's knight with the suit and the head that its owner wants seen.</summary>
    /// <param name="_uid">The player's own id or a friend's; empty for a knight of nobody, which wears the suit in its record.</param>
    /// <param name="_defaultEnable">Whether it is seen when it is ready.</param>
    /// <param name="_dissolveEffect">The old look dissolves, and the new one appears out of nothing.</param>
    public void SetupAvatar(KnightData _knightData, string _uid, bool _defaultEnable = true, bool _dissolveEffect = false)
    {
        if (RefusesChange())
            return;
        UID = _uid;
        FashionSuit = _uid.Length == 0 ? Suit(_knightData.Fashion?.FirstOrDefault()) : OwnersSuit();
        SetupAvatar(_knightData, _defaultEnable, _dissolveEffect);
    }

    /// <summary>Builds the figure anew, with the owner and the suit it has.</summary>
    public void SetupAvatar(KnightData knightData, bool defaultEnable = true, bool dissolveEffect = false)
    {
        if (RefusesChange())
            return;
        IsAvatarLoading = true;
        KnightData = knightData;
        Run(Build(defaultEnable, dissolveEffect));
    }

    bool RefusesChange()
    {
        if (IsAvatarLoading)
            Log.Error("avatar正在載入中, 需要等完成後才能再設定");
        return IsAvatarLoading;
    }

    IEnumerator Build(bool defaultEnable, bool dissolveEffect)
    {
        try
        {
            if (dissolveEffect)
                yield return StartDissolveEffect(false);
            SetActive(false);
            _figure.Restore();
            _hands.EmptyHands();
            yield return _parts.LoadAll(BodyName(FashionSuit), HatName(ShowsHeadWear ? FashionSuit : null, ShowsHeadWear));
            _figure.Refresh();
            AnimatorBody.Controller = AnimctrlRig;
            AnimatorBody.SetInteger("job", (int)KnightData.Job);
            AnimatorBody.IsEnabled = enableAnimamtor;
            yield return _figure.WaitForFigure();
            SetActive(defaultEnable);
            PlayDefault();
            if (defaultEnable && dissolveEffect)
                yield return StartDissolveEffect(true);
        }
        finally
        {
            IsAvatarLoading = false;                        // whoever waits goes on, whatever happened
        }
    }

    void PlayDefault()
    {
        if (DefaultAnimatorStateNameHash != 0)
            PlayAnimation(DefaultAnimatorStateNameHash);
        if (DefaultAnimatorTriggerHash != 0)
            AnimatorBody.SetTrigger(DefaultAnimatorTriggerHash);
    }

    public void PlayAnimation(int stateNameHash) => AnimatorBody.Play(stateNameHash);
    public void PlayAnimation(string stateName) => AnimatorBody.Play(stateName);

    /// <summary>A bone of the body as an object: "L11" the head, "L4" and "L5" the right and left hand. None before the body is there.</summary>
    public SceneObject? Bone(string name) => _figure.Bone(name);

    /// <summary>Lets the figure appear out of nothing, or dissolve.</summary>
    public IEnumerator StartDissolveEffect(bool fadeIn) => _figure.StartDissolveEffect(fadeIn);

    /// <summary>Hair and cloak hang still, as if it had stood here for long.</summary>
    public void ResetDynamicBone()
    {
        var springs = Object.GetBelow<SpringBones>()!;
        springs.IsEnabled = false;
        springs.IsEnabled = true;
    }

    /// <summary>Gives back every part of the figure.</summary>
    public void UnloadAvatar()
    {
        _parts.Unload();
        _hands.EmptyHands();
        _figure.Refresh();
    }

    protected override void Destroyed()
    {
        UnloadAvatar();
        _figure.Dispose();
        ResourceManager.Unload(AB_NAME, ASSET_NAME);
    }

    static Entity_Fashion.Param? Suit(int? id) => id is > 0 ? VelmoraTable.Fashion.Get(id.Value) : null;

    bool IsPlayers => UID == PlayerData.instance.Uid;

    DisplayData? OwnersDisplay => IsPlayers ? PlayerData.instance.Display : PlayerData.instance.GetFriendData(UID)?.Display;

    Entity_Fashion.Param? OwnersSuit()
    {
        if (OwnersDisplay is not { fashion_all: 1 })
            return null;
        if (IsPlayers)
            return Suit(PlayerData.instance.Fashion_Dressed.FirstOrDefault());
        return Suit(PlayerData.instance.GetFriendData(UID)!.FashionUse.FirstOrDefault());
    }

    /// <summary>Whether the owner wants the helmet, or the head of the suit, to be seen.</summary>
    bool ShowsHeadWear => UID.Length == 0 || (FashionSuit is null ? OwnersDisplay?.equipment_head : OwnersDisplay?.fashion_head) == 1;
}
