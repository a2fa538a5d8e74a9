namespace Velmora.Engine;

/// <summary>Ties the interface into the frame: input first, layout after everything has moved, then drawing.</summary>
static class Interface
{
    public static void Start()
    {
        foreach (var ending in (string[])[".png", ".jpg"])
            AssetKinds.Add(ending, file => new Sprite(file.Name, Texture.Decode(file.Bytes, ending)), static sprite => sprite);
        AssetKinds.Add(".xml", static file => new MarkupFile(file), static file => file.Build(), static file => file.References);
        AssetKinds.Add(".glyphs", static file => GlyphFile.Read(file.Bytes), static letters =>
        {
            letters.Use();
            return letters;
        });
        Renderer.DrawInterface = static () => Painter.Draw();
    }

    /// <summary>Brings the letters that come with the program, beside the running game.</summary>
    public static void LoadLetters() => Bundle.Find(Bundle.BuiltIn)?.LoadAsync("letters", typeof(GlyphFile));

    public static void ReadInput() => PointerEvents.Step();

    public static void Arrange() => LayoutGroup.ArrangeWaiting();

    public static void Reset()
    {
        PointerEvents.Reset();
        InputField.Reset();
        LayoutGroup.Reset();
    }
}
