using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A row of what a battle has brought: a thing with its stars, or a number of them. A tap explains it.</summary>
[Needs(typeof(UIRect))]
public sealed class TreasureCaseRewardItem : Component
{
    static readonly Vector2 BesideRow = new(200, 0);

    public Image BG = null!;
    public ItemIcon Icon = null!;
    public Label ItemName = null!;
    public Label? ItemCountText;
    public StarIconUI? ItemStars;

    /// <summary>Only seen on weapons.</summary>
    public Graphic? ItemAtk;

    public TipButtonAdvanced Tip = null!;

    public void Set(Entity_Item.Param _item, int _count, Vector2 _tipPosAdjust = default)
    {
        BG.ShowQuality(_item.color);
        Icon.Set(_item.id);
        ItemName.Text = _item.name;
        ItemStars?.Setup(_item);
        ItemAtk?.SetActive(VelmoraTableUtility.IsWeapon(_item));
        ItemCountText?.Text = $"x{_count}";
        Tip.SetupItemBoard(_item.id, _tipPosAdjust == default ? BesideRow : _tipPosAdjust, ETipButtonType.ClickDisplay);
    }

    public void Appear()
    {
        Object.LocalScale = new(0, 1, 1);
        Object.ScaleTo(Vector3.One, 0.3f).WithEase(Ease.OutBack);
    }
}
