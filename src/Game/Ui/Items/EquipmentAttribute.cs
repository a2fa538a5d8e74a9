using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A row of a list of values: what it is called, how much it is, and how much more that is than something else has.</summary>
[Needs(typeof(Image))]
public sealed class EquipmentAttribute : Component
{
    public Label NameText = null!, Value = null!;
    public Label? Change;

    public void Set(AttributeLine line, bool isStriped)
    {
        (NameText.Text, Value.Text) = (line.Name, line.Value);
        Change?.Text = line.Change;
        Get<Image>()!.Style = isStriped ? "stripe" : "";
        SetActive(true);
    }
}

/// <summary>Copies a row as often as it is needed, and uses the copies again.</summary>
public sealed class AttributeRows(EquipmentAttribute model)
{
    readonly List<EquipmentAttribute> _rows = [];

    /// <param name="columns">How many rows lie beside each other.</param>
    public void Show(IReadOnlyList<AttributeLine> lines, int columns = 1)
    {
        while (_rows.Count < lines.Count)
            _rows.Add(model.Copy(model.Object.Parent, active: true));
        for (var i = 0; i < _rows.Count; i++)
            if (i < lines.Count)
                _rows[i].Set(lines[i], isStriped: i / columns % 2 == 0);
            else
                _rows[i].SetActive(false);
    }
}
