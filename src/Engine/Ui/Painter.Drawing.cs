namespace Velmora.Engine;

public sealed unsafe partial class Painter
{
    static readonly Painter Screen = new();

    /// <summary>Draws the whole interface over what is there.</summary>
    internal static void Draw()
    {
        do
        {
            Screen.Begin();
            UITree.Paint(Screen);
            Screen.EndBatch();
        }
        while (GlyphAtlas.Fill());          // letters seen for the first time have been made: paint again with them
    }
}
