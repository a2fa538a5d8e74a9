using Velmora.Engine;

namespace Velmora.Game;

public static class LevelLooks
{
    const int SuitsLevel = 30014;                               // Message id

    /// <summary>For which level something is made. It forbids nothing.</summary>
    /// <param name="warns">Red when the player hasn't got there yet.</param>
    public static void ShowSuitableLevel(this Label label, int level, bool warns = false)
    {
        label.Text = Messages.Text(SuitsLevel, level);
        label.Style = warns && level > PlayerData.instance.Level ? "bad" : "text";
    }
}
