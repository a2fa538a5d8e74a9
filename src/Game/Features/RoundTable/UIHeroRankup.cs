using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A hero has become a closer friend, and gives the player something.</summary>
public sealed class UIHeroRankup : UIRewardsBase
{
    public const string ASSET_NAME = "UIHeroRankUp";

    const int Closer = 420;                                         // Message id

    public Label TargetText = null!, OldLevel = null!, NewLevel = null!;
    public ItemToggle ItemModel = null!;
    public CharacterIconBig HeroIcon = null!;

    /// <param name="reached">The level that the friendship has now.</param>
    public void Open(Entity_Hero.Param reached, ItemData gift)
    {
        Open();
        TargetText.Text = string.Format(VelmoraTable.Message.Get(Closer)?.message ?? "{0}", reached.name);
        (OldLevel.Text, NewLevel.Text) = ($"Lv.{reached.level_0 - 1}", $"Lv.{reached.level_0}");
        HeroIcon.Set(reached.group_id);
        var cell = ItemModel.Copy(Object, active: true);
        cell.Set(Item.Of(gift));
        ScrollView.AddReward(cell.Get<UIRect>()!, immediately: false);
        PlayUiSound("sound009");
    }
}
