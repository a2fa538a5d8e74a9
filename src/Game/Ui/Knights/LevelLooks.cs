using Velmora.Engine;

namespace Velmora.Game;

public static class LevelLooks
{
    const int SuitsLevel = 30014;                               // Message id

    /// <summary>For which level something is made. Red when the player hasn't got there yet, which forbids nothing.</summary>
    public static void ShowSuitableLevel(this Label label, int level)
    {
        label.Text = Messages.Text(SuitsLevel, level);
        label.Style = level > PlayerData.instance.Level ? "bad" : "text";
    }
}
