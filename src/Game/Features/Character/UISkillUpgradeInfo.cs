using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The chosen skill, and what its next level costs.</summary>
public sealed class UISkillUpgradeInfo : UISkillInfo
{
    public SceneObject Item1 = null!, Item2 = null!, Money = null!;
    public ItemIcon Item1Icon = null!, Item2Icon = null!, MoneyIcon = null!;
    public Label Item1Name = null!, Item2Name = null!, Item1Amount = null!, Item2Amount = null!, MoneyAmount = null!;
    public VelmoraButton Button = null!;

    public override void Set(SkillData data)
    {
        base.Set(data);
        var next = SkillLevels.Next(data);
        Button.Interactable = next is not null || data.level >= SkillLevels.Count(data);    // else the table is wrong
        var needs = next is null ? [] : SkillLevels.Materials(next).ToArray();
        Show(Item1, Item1Icon, Item1Name, Item1Amount, needs.ElementAtOrDefault(0));
        Show(Item2, Item2Icon, Item2Name, Item2Amount, needs.ElementAtOrDefault(1));
        Money.SetActive(next is { gold: > 0 });
        if (next is not { gold: > 0 })
            return;
        MoneyIcon.Set(ItemCoinType.money);
        MoneyAmount.Text = SkillLevels.Amount(PlayerData.instance.Money, next.gold);
    }

    static void Show(SceneObject row, ItemIcon icon, Label name, Label amount, (int Item, int Count) need)
    {
        row.SetActive(need.Item > 0);
        if (need.Item == 0)
            return;
        icon.Set(need.Item);
        name.Text = VelmoraTable.Item.Get(need.Item)?.name ?? "";
        amount.Text = SkillLevels.Amount(PlayerData.instance.GetItemCount(need.Item), need.Count);
    }
}
