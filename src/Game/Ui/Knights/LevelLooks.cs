using Velmora.Engine;

namespace Velmora.Game;

public static class LevelLooks
{
    /// <summary>For which level something is made. Red when the player hasn't got there yet, which forbids nothing.</summary>
    public static void ShowSuitableLevel(this Label label, int level)
    {
        label.Text = $"適合 Lv. {level}";
        label.Style = level > PlayerData.instance.Level ? "bad" : "text";
    }
}
