namespace Velmora.Engine;

/// <summary>Counts work that a quiet frame does not do; for measurements.</summary>
public static class InterfaceWork
{
    /// <summary>Texts laid out and groups arranged since the start.</summary>
    public static int Layouts => TextLayout.Count + LayoutGroup.Count;

    /// <summary>Letters and symbols drawn into the atlas since the start.</summary>
    public static int LettersDrawn => GlyphAtlas.Count;
}
