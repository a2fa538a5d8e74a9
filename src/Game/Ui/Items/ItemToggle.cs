using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A cell of a list that shows one item and can be chosen. It shows what it has a place for.</summary>
public class ItemToggle : VelmoraToggle
{
    public ItemIcon? Icon;
    /// <summary>A cell in the colour of the item's quality.</summary>
    public Image? IconBase;
    public Label? NameText, Amount;

    public Item? Data { get; private set; }

    public virtual void Set(Item data)
    {
        Data = data;
        Icon?.Set(data.ItemId);
        IconBase?.ShowQuality(data.Color);
        NameText?.Text = data.Name;
        NameText?.ShowQuality(data.Color);
        Amount?.Text = $"x{data.Amount}";
    }
}

/// <summary>A cell that shows a piece of equipment, or what another item has of it.</summary>
public sealed class EquipmentToggle : ItemToggle
{
    public Label? RequireLevel, ImproveLevel;
    public StarIconUI? Rank;
    public Graphic? Lock;

    public override void Set(Item data)
    {
        base.Set(data);
        var piece = data as Equipment;
        if (piece?.Wearer() is { Length: > 0 } wearer)
            NameText?.Text += $"\n{wearer}";
        Amount?.SetActive(data.Type >= ItemType.GEM);              // worn things come one by one
        RequireLevel?.SetActive(piece is { RequireLevel: > 0 });
        RequireLevel?.ShowRequiredLevel(piece?.RequireLevel ?? 0);
        Rank?.Setup(piece?.Rank ?? 0, data.Color);
        ImproveLevel?.ShowImprovement(piece?.ImproveLevel ?? 0);
        Lock?.SetActive(data.IsLock);
    }
}

/// <summary>A cell that shows an amount of one currency, or of experience.</summary>
public sealed class CoinToggle : VelmoraToggle
{
    public ItemIcon? Icon;
    public Label? NameText, Amount;

    public CoinData Data { get; private set; }

    public void Set(CoinData data)
    {
        Data = data;
        Icon?.Set(data.Type);
        NameText?.Text = data.Type.Words;
        Amount?.Text = $"x{data.Amount}";
    }

    public void Set(ExpData data)
    {
        Icon?.Set(QuestReward.ExperienceIcon);
        NameText?.Text = Messages.Text(QuestReward.Experience);
        Amount?.Text = $"x{data.Amount}";
    }
}
