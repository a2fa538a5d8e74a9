using Velmora.Engine;

namespace Velmora.Game;

/// <summary>How items are shown everywhere.</summary>
public static class ItemLooks
{
    static readonly string[] Cells = ["cell0", "cell1", "cell2", "cell3", "cell4", "cell5"];
    static readonly string[] Names = ["quality0", "quality1", "quality2", "quality3", "quality4", "quality5"];

    /// <summary>Makes a picture the cell of a quality, 0 to 5.</summary>
    public static void ShowQuality(this Image cell, int color) => cell.Style = Cells[Math.Clamp(color, 0, Cells.Length - 1)];

    /// <summary>Colours a name on parchment by quality.</summary>
    public static void ShowQuality(this Label name, int color) => name.Style = Names[Math.Clamp(color, 0, Names.Length - 1)];

    /// <summary>Red when the player hasn't got there yet.</summary>
    public static void ShowNeededLevel(this Label label, int level)
    {
        label.Text = $"Lv. {level}";
        label.Style = level > PlayerData.instance.Level ? "bad" : "text";
    }
}
