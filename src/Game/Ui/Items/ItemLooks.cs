using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How items are shown everywhere.</summary>
public static class ItemLooks
{
    const int WornBy = 470;                                       // Message id
    const int MostImproved = 10;
    const string Faint = "8A7080";

    static readonly string[] Cells = ["cell0", "cell1", "cell2", "cell3", "cell4", "cell5"];
    static readonly string[] Names = ["quality0", "quality1", "quality2", "quality3", "quality4", "quality5"];

    /// <summary>Makes a picture the cell of a quality, 0 to 5.</summary>
    public static void ShowQuality(this Image cell, int color) => cell.Style = Cells[Math.Clamp(color, 0, Cells.Length - 1)];

    /// <summary>Colours a name on parchment by quality.</summary>
    public static void ShowQuality(this Label name, int color) => name.Style = Names[Math.Clamp(color, 0, Names.Length - 1)];

    /// <summary>Nothing before the first step, and a word of its own for the last.</summary>
    public static void ShowImprovement(this Label label, int level) =>
        label.Text = level >= MostImproved ? "<color=most>MAX</color>" : level > 0 ? $"+{level}" : "";

    /// <summary>Who wears it; empty for a piece that nobody wears.</summary>
    public static string Wearer(this Equipment piece) =>
        string.IsNullOrEmpty(piece.UserId) ? "" : Messages.Text(WornBy, piece.UserName, Faint);

    /// <summary>What a touch on its picture says: what kind of thing a worn one is, what any other is good for.</summary>
    public static string About(Entity_Item.Param row) =>
        VelmoraTableUtility.IsEquipment(row) ? Messages.Text(CommonFunc.GetIntegerValue(VelmoraTableUtility.GetItemType(row))) : row.tip;
}
