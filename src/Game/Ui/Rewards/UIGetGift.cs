using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Shows what a friend's knight gave, or gave back.</summary>
public sealed class UIGetGift : UIRewardsBase
{
    public const string ASSET_NAME = "UIGetGift";

    const int MostRows = 3;                                       // that are seen at once
    const float RowHeight = 162, Frame = 334;                     // with the gap below it; all that isn't the list

    public enum GetGiftType { Get, Feedback }

    public Label FriendName = null!;
    public SceneObject GetGiftMsg = null!, FeedbackGiftMsg = null!;

    /// <summary>The row that is copied.</summary>
    public EquipmentToggle ItemModel = null!;

    /// <summary>As high as its rows need.</summary>
    public UIRect Panel = null!;

    Action? _onComplete;

    public void Open(GetGiftType type, string friendName, Item item, Action? onComplete) => Open(type, friendName, [item], onComplete);

    /// <param name="type">Which words stand above.</param>
    /// <param name="friendName">As typed by a player.</param>
    /// <param name="items">In the order in which they come.</param>
    /// <param name="onComplete">Runs when the player has closed it, and what follows.</param>
    public void Open(GetGiftType type, string friendName, List<Item> items, Action? onComplete)
    {
        _onComplete = onComplete;
        FriendName.Text = friendName;
        GetGiftMsg.SetActive(type == GetGiftType.Get);
        FeedbackGiftMsg.SetActive(type == GetGiftType.Feedback);
        Panel.Height = Frame + Math.Clamp(items.Count, 1, MostRows) * RowHeight;
        Open();
        ScrollView.AddReward(items.ConvertAll(Row));
    }

    UIRect Row(Item item)
    {
        var row = ItemModel.Copy(Object, active: false);
        row.Set(item);
        return row.Get<UIRect>()!;
    }

    public override IEnumerator StartClose()
    {
        uiCanvasGroup.Interactable = false;
        yield return FadeOut(CLOSE_TIME);
        var onComplete = _onComplete;
        _onComplete = null;
        yield return VipRise.StartAnnounce(onComplete);
    }
}
