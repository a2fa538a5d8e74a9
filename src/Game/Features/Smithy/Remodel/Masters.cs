using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The three who remodel weapons.</summary>
static class Masters
{
    const string Portraits = "icon_character/pack";
    const int Lines = 5, LinesApart = 10;

    static readonly string[] Pictures = ["baoxiu", "baohuan", "baotui"];

    public static void ShowMaster(this LoadSprite portrait, int master) =>
        portrait.LoadResource(Portraits, Pictures[Math.Clamp(master, 0, Pictures.Length - 1)]);

    /// <summary>One of the lines that a master has for a moment.</summary>
    /// <param name="firstLine">Message id of the first master's first line.</param>
    public static string Line(int firstLine, int master) =>
        Messages.Text(firstLine + master * LinesApart + Chance.Range(0, Lines));
}
