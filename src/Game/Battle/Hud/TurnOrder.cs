/*
 * Keeps one TurnMark per unit and rearranges these marks instead of building the row anew.
 * OnHappened sends changes of order, turn or survivors to Show, which hides, places and sizes the
 * marks; another record that concerns a unit with a mark only refreshes its HP bar. A mark is made
 * when its unit first appears in the order, and stays in the dictionary when hidden.
 */
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>Everybody who stands, in the order of their turns. The first and largest is the one whose turn it is.</summary>
public sealed class TurnOrder : BattlePanel
{
    const int Most = 8;

    public SceneObject marks = null!;
    public TurnMark markRef = null!;

    readonly Dictionary<CharacterMain, TurnMark> _marks = [];

    public override void OnHappened(in BattleRecord record)
    {
        if (record.What is BattleEvent.OrderChanged or BattleEvent.TurnBegan or BattleEvent.Down)
            Show(Shown.characList);
        else if (Shown.UnitOf(record.Who) is { } unit && _marks.TryGetValue(unit, out var mark))
            mark.ShowHp();
    }

    void Show(List<CharacterMain> order)
    {
        foreach (var (unit, mark) in _marks)
            if (!order.Contains(unit))
                mark.SetActive(false);
        for (var i = 0; i < order.Count; i++)
        {
            var mark = MarkOf(order[i]);
            // Units past the eighth still get a mark in its proper place, so it only needs
            // switching on when they move up.
            mark.SetActive(i < Most);
            mark.SetFirst(i == 0);
            // Going upwards from 0, each move shifts only marks behind it, so places already given
            // hold.
            if (mark.Object.SiblingIndex != i)
                mark.Object.SiblingIndex = i;
        }
    }

    TurnMark MarkOf(CharacterMain unit)
    {
        if (_marks.TryGetValue(unit, out var known))
            return known;
        var mark = _marks[unit] = markRef.Copy(marks, active: true);
        mark.Set(unit, Screen.Portraits);
        return mark;
    }
}

/// <summary>One of them, with a small bar that shows who is about to fall.</summary>
public sealed class TurnMark : Component
{
    const float Small = 68, Large = 92;

    public Image frame = null!;
    public FighterFace face = null!;
    public Image Bar = null!;

    CharacterMain _unit = null!;

    public void Set(CharacterMain unit, KnightPortraits portraits)
    {
        _unit = unit;
        frame.Style = unit.ObjType == ObjectType.Knight ? "face" : "foe";
        Bar.Style = unit.ObjType == ObjectType.Knight ? "barGreen" : "barRed";
        face.Show(unit, portraits);
        ShowHp();
    }

    public void SetFirst(bool isFirst)
    {
        frame.Show(FrameLook.On, isFirst);
        Get<UIRect>()!.SizeDelta = new(isFirst ? Large : Small);
    }

    /// <summary>Somebody has lost or won HP.</summary>
    public void ShowHp()
    {
        // Records that leave HP as it was start no new run of the bar.
        if (Bar.FillAmount != _unit.HpPercent)
            Bar.FillTo(_unit.HpPercent);
    }
}
