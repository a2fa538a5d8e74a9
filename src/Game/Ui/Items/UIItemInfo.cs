using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Describes one item; it shows what it has a place for.</summary>
public class UIItemInfo : Component
{
    /// <summary>A cell in the colour of the item's quality.</summary>
    public Image? Base;
    public ItemIcon? Icon;
    public Label? NameText, Tip, Amount;

    /// <summary>Hides itself for nothing.</summary>
    public virtual void Set(Item? data)
    {
        SetActive(data is not null);
        if (data is null)
            return;
        Base?.ShowQuality(data.Color);
        Icon?.Set(data.ItemId);
        NameText?.Text = data.Name;
        Tip?.Text = data.Tip;
        Amount?.Text = $"x{data.Amount}";
    }

    public void Set(ItemToggle toggle) => Set(toggle.Data);
}
