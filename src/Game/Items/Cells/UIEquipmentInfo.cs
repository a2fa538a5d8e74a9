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
        Rank?.Setup(piece?.Rank ?? 0);
    }
}

/// <summary>Describes a piece of equipment with all that it improves, what its set grants and what is special about it.</summary>
public class UIEquipmentDetailInfo : UIEquipmentInfo
{
    public EquipmentAttribute AttributeModel = null!;

    /// <summary>The main buff, or else the set's, in words.</summary>
    public Label? Special;

    readonly List<EquipmentAttribute> _attributes = [];
    int _used;

    public override void Set(Item? data)
    {
        base.Set(data);
        if (data is not Equipment piece)
            return;
        _used = 0;
        foreach (var (ability, value) in piece.GetUsefulDict())
            Add(VelmoraTable.Message.Get((int)ability)?.message, ValueOf(piece, ability, value));
        foreach (var buff in piece.BuffId.Skip(1))
            if (buff > 0 && VelmoraTable.Buff.Get(buff) is { } row)
                Add(row.name, row.tip_content.TrimEnd('。'));
        var set = piece.FullSet > 0 ? VelmoraTable.FullSet.Get(piece.FullSet) : null;
        if (set is not null)
            foreach (var (place, member) in VelmoraTableUtility.GetAvailableItems(set).Index())
                Add($"{set.name}({place + 1})", VelmoraTable.Item.Get(member)?.name);
        for (var i = _used; i < _attributes.Count; i++)
            _attributes[i].SetActive(false);
        ShowSpecial(piece.BuffId.FirstOrDefault() is > 0 and var main ? main : set?.skill_id ?? 0);
    }

    static string ValueOf(Equipment piece, EquipmentAbility ability, float value) =>
        CommonFunc.GetIntegerValue(ability) != 0 ? $"{value:P0}"
        : ability == piece.MainAbilityType && piece.ImproveValue > 0 ? $"{value:N0}<color=good>+{piece.ImproveValue}</color>"
        : $"{value:N0}";

    void Add(string? name, string? value)
    {
        if (_used == _attributes.Count)
            _attributes.Add(AttributeModel.Copy(AttributeModel.Object.Parent, active: true));
        _attributes[_used].Set(name ?? "", value ?? "", isStriped: _used % 2 == 0);
        _used++;
    }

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
