using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What the smithy wants for a piece of work; red is what the player lacks.</summary>
static class Needs
{
    /// <returns>Whether there is enough. What is worn doesn't count.</returns>
    public static bool Show(UIItemInfo row, int itemId, int count)
    {
        var isNeeded = itemId > 0 && count > 0;
        row.SetActive(isNeeded);
        if (!isNeeded)
            return true;
        var held = PlayerData.instance.ListItemData.Where(item => item.item_id == itemId && string.IsNullOrEmpty(item.info?.user_id))
            .Sum(static item => item.amount);
        row.Set(new Item(new ItemData { item_id = itemId }));
        row.Get<TipButtonAdvanced>()?.SetupItemBoard(itemId, inputType: ETipButtonType.ClickDisplay);
        row.Amount!.Text = $"{AttributeLine.Tint($"{held}", held < count ? "bad" : null)}/{count}";
        return held >= count;
    }

    public static bool ShowMoney(UIItemInfo row, int gold)
    {
        row.SetActive(gold > 0);
        row.Icon!.Set(ItemCoinType.money);
        row.Amount!.Text = AttributeLine.Tint($"{gold}", PlayerData.instance.Money < gold ? "bad" : null);
        return PlayerData.instance.Money >= gold;
    }
}
