using Velmora.Engine;

namespace Velmora.Game;

public static class LevelLooks
{
    const int SuitsLevel = 30014, StrongAsLevel = 30015;        // Message ids

    /// <summary>For which level something is made. It forbids nothing.</summary>
    /// <param name="warns">Red when the player hasn't got there yet.</param>
    public static void ShowSuitableLevel(this Label label, int level, bool warns = false)
    {
        label.Text = Messages.Text(SuitsLevel, level);
        label.Style = warns && level > PlayerData.instance.Level ? "bad" : "text";
    }

    /// <summary>How strong a piece of equipment is. Whoever has it can wear it, at any level.</summary>
    public static void ShowStrength(this Label label, int level) => label.Text = Messages.Text(StrongAsLevel, level);
}
