using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A knight's portrait on the line. The chosen one is larger and swings until it hangs still.</summary>
public abstract class ChivalryItemUI : Component
{
    const float SwingTime = 0.4f, Swing = 4, ChosenScale = 1.13f;   // seconds, degrees

    public RawImage imageIcon = null!;
    public Image imageFrame = null!;

    /// <summary>The wall behind it, in the colour of the class.</summary>
    public Image Back = null!;
    public StarController starController = null!;

    Action? itemCallback;
    int currentBodyItemId, currentHairItemId;
    IReadOnlyList<int>? _fashion;
    bool _isChosen;

    /// <summary>The look with all that is worn.</summary>
    protected abstract KnightData Knight { get; }
    protected abstract string Uid { get; }

    /// <summary>The suit that is seen, if suits are.</summary>
    protected abstract List<int> Suit { get; }

    protected abstract void AskForPortrait(Action<Texture?> show);

    protected void Setup(AttributesStats? stats, Action callback)
    {
        itemCallback = callback;
        starController.SetSmallStar(stats ?? new());
        Back.Style = $"photoBack{(int)Knight.Job}";
        Remember();
        AskForPortrait(picture =>
        {
            if (picture is null && !IsDestroyed)
                UpdateSnapshot(forceUpdate: true, null);
            else
                ShowPortrait(picture);
        });
        SetActive(true);
    }

    void Remember() => (currentBodyItemId, currentHairItemId, _fashion) = (Knight.BodyItemId, Knight.HairItemId, Suit.ToArray());

    /// <summary>Takes a new portrait when the knight looks different now.</summary>
    /// <param name="display">What its owner wants seen, when that isn't kept yet.</param>
    public void UpdateSnapshot(bool forceUpdate, DisplayData? display)
    {
        var knight = Knight;
        if (!forceUpdate && imageIcon.Texture is not null && knight.BodyItemId == currentBodyItemId && knight.HairItemId == currentHairItemId
            && Suit.SequenceEqual(_fashion ?? []))
            return;
        Remember();
        knight.Fashion = Suit;
        AvatarSnapshot.instance.TempDisplaySetting = display;
        AvatarSnapshot.instance.CreateSnapshot(Uid, knight, ShowPortrait);
    }

    void ShowPortrait(Texture? picture)
    {
        if (picture is not null)                                    // else the old one stays
            OwnPicture.Show(imageIcon, picture);
    }

    public void SetHighlight(bool enable)
    {
        imageFrame.Style = enable ? "photoOn" : "photo";
        if (_isChosen == enable)
            return;
        _isChosen = enable;
        Tween.Kill(imageFrame);
        imageFrame.Object.LocalScale = new(enable ? ChosenScale : 1);
        var still = imageFrame.Object.LocalRotation;
        if (enable)
            Tween.Run(SwingTime, share => imageFrame.Object.LocalRotation =
                still * Angles.ToRotation(new Vector3(0, 0, Swing * (1 - share) * MathF.Sin(share * MathF.Tau * 1.5f))))
                .WithTarget(imageFrame).OnEnd(() => imageFrame.Object.LocalRotation = still);
    }

    public void OnClickItem() => itemCallback?.Invoke();
}

/// <summary>The player's own knight, first on the line.</summary>
public sealed class ChivalryPlayerItemUI : ChivalryItemUI
{
    protected override KnightData Knight => PlayerData.instance.KnightWithEquipment;
    protected override string Uid => PlayerData.instance.Uid;
    protected override List<int> Suit => PlayerData.instance.Fashion_Dressed;

    protected override void AskForPortrait(Action<Texture?> show) => AvatarSnapshot.instance.GetOrCreateSnapshot(PlayerData.instance, show);

    public void Setup(Action callback) => Setup(PlayerData.instance.Stats, callback);
}

/// <summary>A member, and what waits from it: a present, a message, its answer to the invitation.</summary>
public sealed class ChivalryFriendItemUI : ChivalryItemUI
{
    static readonly float[] Tilts = [-1.2f, 0.9f, 1.5f, -0.6f];     // degrees: nobody pegs them straight

    public JobIcon imageTagJob = null!;

    /// <summary>Hangs on the upper corner.</summary>
    public SceneObject Present = null!, Message = null!;

    /// <summary>On the lower corner: both are friends, or the player alone.</summary>
    public SceneObject Mutual = null!, OneWay = null!;

    public FriendData friendData { get; private set; } = new();

    protected override KnightData Knight => friendData.KnightWithEquipment ?? new();
    protected override string Uid => friendData.user_id;
    protected override List<int> Suit => friendData.FashionUse;

    protected override void AskForPortrait(Action<Texture?> show) => AvatarSnapshot.instance.GetOrCreateSnapshot(friendData, show);

    public void Setup(FriendData data, int place, Action<ChivalryFriendItemUI> callback)
    {
        friendData = data;
        imageTagJob.Set((int)data.job);
        UpdateTags();
        imageFrame.Object.LocalRotation = Angles.ToRotation(new Vector3(0, 0, Tilts[place % Tilts.Length]));
        Setup(data.Stats, () => callback(this));
    }

    public void UpdateTags()
    {
        var hasPresent = friendData.PresentList is { Count: > 0 };
        Present.SetActive(hasPresent);
        Message.SetActive(!hasPresent && friendData.message);
        Mutual.SetActive(friendData.status == FriendStatus.TWO_WAY_FRIEND);
        OneWay.SetActive(friendData.status is FriendStatus.ONE_WAY_FRIEND_INVITE or FriendStatus.ONE_WAY_FRIEND_REJECT);
    }
}
