using Velmora.Engine;
using Velmora.Protocol;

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
        RequireLevel?.SetActive(piece is not null);
        RequireLevel?.ShowNeededLevel(piece?.RequireLevel ?? 0);
        ImproveLevel?.Text = piece?.ImproveLevel > 0 ? $"+{piece.ImproveLevel}" : "";
        Rank?.Setup(piece?.Rank ?? 0, piece?.Color ?? 0);
    }
}

/// <summary>Describes a piece of equipment with all that it improves, what its set grants and what is special about it.</summary>
public class UIEquipmentDetailInfo : UIEquipmentInfo
{
    const int MostInColumn = 9;

    public EquipmentAttribute AttributeModel = null!;

    /// <summary>The main buff, or else the set's, in words.</summary>
    public Label? Special;

    readonly List<EquipmentAttribute> _attributes = [];

    /// <summary>There is so much to say that it takes two columns.</summary>
    public bool IsLong { get; private set; }

    public override void Set(Item? data)
    {
        base.Set(data);
        if (data is not Equipment piece)
            return;
        var set = piece.FullSet > 0 ? VelmoraTable.FullSet.Get(piece.FullSet) : null;
        ShowAttributes([.. Attributes(piece, set)]);
        ShowSpecial(piece.BuffId.FirstOrDefault() is > 0 and var main ? main : set?.skill_id ?? 0);
    }

    static IEnumerable<(string? Name, string? Value)> Attributes(Equipment piece, Entity_FullSet.Param? set)
    {
        foreach (var (ability, value) in piece.GetUsefulDict())
            yield return (VelmoraTable.Message.Get((int)ability)?.message, ValueOf(piece, ability, value));
        foreach (var buff in piece.BuffId.Skip(1))
            if (buff > 0 && VelmoraTable.Buff.Get(buff) is { } row)
                yield return (row.name, row.tip_content.TrimEnd('。'));
        if (set is not null)
            foreach (var (place, member) in VelmoraTableUtility.GetAvailableItems(set).Index())
                yield return ($"{set.name}({place + 1})", VelmoraTable.Item.Get(member)?.name);
    }

    void ShowAttributes(List<(string? Name, string? Value)> rows)
    {
        IsLong = rows.Count > MostInColumn;
        while (_attributes.Count < rows.Count)
            _attributes.Add(AttributeModel.Copy(AttributeModel.Object.Parent, active: true));
        for (var i = 0; i < _attributes.Count; i++)
            if (i < rows.Count)
                _attributes[i].Set(rows[i].Name ?? "", rows[i].Value ?? "", isStriped: i / (IsLong ? 2 : 1) % 2 == 0);
            else
                _attributes[i].SetActive(false);
    }

    static string ValueOf(Equipment piece, EquipmentAbility ability, float value) =>
        CommonFunc.GetIntegerValue(ability) != 0 ? $"{value:P0}"
        : ability == piece.MainAbilityType && piece.ImproveValue > 0 ? $"{value:N0}<color=good>+{piece.ImproveValue}</color>"
        : $"{value:N0}";

    void ShowSpecial(int buff)
    {
        var text = buff > 0 ? VelmoraTable.Buff.Get(buff)?.tip_content : null;
        Special?.Text = text ?? "";
        Special?.SetActive(!string.IsNullOrEmpty(text));
    }
}

/// <summary>A row of a list of values: what it is called, and how much it is.</summary>
[Needs(typeof(Image))]
public sealed class EquipmentAttribute : Component
{
    public Label NameText = null!, Value = null!;

    public void Set(string name, string value, bool isStriped)
    {
        (NameText.Text, Value.Text) = (name, value);
        Get<Image>()!.Style = isStriped ? "stripe" : "";
        SetActive(true);
    }
}
