namespace Velmora.Game;

// How much of a stack of stones is taken: one with the first touch, a handful with the second, nothing with the third.
public sealed partial class UIImproveEquipment
{
    /// <summary>Of stacks from which it is more than one.</summary>
    readonly Dictionary<EquipmentToggle, int> _taken = [];

    int Taken(EquipmentToggle cell) => _taken.GetValueOrDefault(cell, 1);

    /// <summary>Experience that the target can still use beyond what is chosen.</summary>
    int Missing => UIImproveEquipmentInfo.ExpOfRank(PieceOf(Target!).Rank) - PieceOf(Target!).Exp - Selected.Skip(1).Sum(static piece => piece.GainExp);

    /// <summary>Adds as many as there are, as fit and as are of use. False when that is none.</summary>
    bool TakeHandful(EquipmentToggle cell)
    {
        var piece = PieceOf(cell);
        var more = !IsStone(cell) || Missing <= 0 ? 0
            : new[] { piece.Amount - Taken(cell), MAX_NUM_IMPROVE_MATERIAL + 1 - Selected.Count, (Missing + piece.GainExp - 1) / piece.GainExp }.Min();
        if (more > 0)
            _taken[cell] = Taken(cell) + more;
        else
            _taken.Remove(cell);
        return cell.isOn = more > 0;
    }

    void ShowTaken(EquipmentToggle cell)
    {
        if (IsStone(cell))
            cell.Amount?.Text = _selectList.Contains(cell) ? $"{Taken(cell)}/{cell.Data!.Amount}" : $"x{cell.Data!.Amount}";
    }
}
