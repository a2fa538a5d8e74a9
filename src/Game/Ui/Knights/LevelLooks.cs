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

    /// <summary>The level of a piece of equipment, red while the player's is lower. Whoever has it can wear it all the same.</summary>
    public static void ShowRequiredLevel(this Label label, int level) =>
        label.Text = level > PlayerData.instance.Level ? $"<color=bad>Lv. {level}</color>" : $"Lv. {level}";
}
