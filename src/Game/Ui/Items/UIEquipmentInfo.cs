using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Describes a piece of equipment in short; of other items it shows what they have.</summary>
public class UIEquipmentInfo : UIItemInfo
{
    public Label? RequireLevel, ImproveLevel;
    public StarIconUI? Rank;

    public override void Set(Item? data)
    {
        base.Set(data);
        var piece = data as Equipment;
        Amount?.SetActive(piece is null);                          // worn things come one by one
        RequireLevel?.SetActive(piece is not null);
        RequireLevel?.ShowRequiredLevel(piece?.RequireLevel ?? 0);
        ImproveLevel?.ShowImprovement(piece?.ImproveLevel ?? 0);
        Rank?.Setup(piece?.Rank ?? 0, piece?.Color ?? 0);
    }
}

/// <summary>
/// Describes a piece of equipment with all that it improves, what its set grants and what is special about it.
/// Beside another piece it says what would change: green for more, red for less.
/// </summary>
public class UIEquipmentDetailInfo : UIEquipmentInfo
{
    const int MostInColumn = 9;

    public EquipmentAttribute AttributeModel = null!;

    /// <summary>Holds the attributes where there may be more than fit.</summary>
    public ScrollView? AttributeScrollRect;

    /// <summary>The main buff, or else the set's, in words.</summary>
    public Label? Special;

    /// <summary>On the picture: says what kind of thing it is.</summary>
    public TipButtonAdvanced? TipItemIcon;

    AttributeRows? _attributes;

    /// <summary>There is so much to say that it takes two columns.</summary>
    public bool IsLong { get; private set; }

    public override void Set(Item? data)
    {
        base.Set(data);
        if (data is Equipment piece)
            Describe(piece, null, new WornSet(piece));
        else
        {
            IsLong = false;
            _attributes?.Show([]);
            Special?.SetActive(false);
        }
    }

    /// <param name="equipment">The piece that is described, with its set as its wearer has it.</param>
    /// <param name="compareEquipment">What it is compared with, if anything.</param>
    public void Set(Equipment equipment, Equipment? compareEquipment)
    {
        base.Set(equipment);
        Describe(equipment, compareEquipment, new WornSet(equipment));
    }

    /// <inheritdoc cref="Set(Equipment, Equipment?)"/>
    /// <param name="uid">The knight who would wear it: its set is shown as that one would have it.</param>
    public void Set(string uid, Equipment equipment, Equipment? compareEquipment)
    {
        base.Set(equipment);
        Describe(equipment, compareEquipment, new WornSet(equipment, uid));
    }

    void Describe(Equipment piece, Equipment? other, WornSet set)
    {
        AttributeLine[] lines = [.. AttributeLine.Abilities(piece, other), .. AttributeLine.ExtraBuffs(piece), .. set.Members()];
        IsLong = AttributeScrollRect is null && lines.Length > MostInColumn;
        (_attributes ??= new(AttributeModel)).Show(lines, columns: IsLong ? 2 : 1);
        var (buff, color) = piece.BuffId.FirstOrDefault() is > 0 and var main ? (main, null) : (set.Effect, set.EffectColor);
        var text = buff > 0 ? VelmoraTable.Buff.Get(buff)?.tip_content : null;
        Special?.Text = AttributeLine.Tint(text ?? "", color);
        Special?.SetActive(!string.IsNullOrEmpty(text));
        if (TipItemIcon is not null && VelmoraTable.Item.Get(piece.ItemId) is { } row)
            TipItemIcon.SetupTextBoard(ItemLooks.About(row), default, ETipButtonType.ClickDisplay);
        AttributeScrollRect?.VerticalPosition = 1;
    }
}
