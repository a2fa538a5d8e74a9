/*
 * Start registers by file ending how pictures, markup and glyph files become assets, and hands the
 * renderer its drawing callback. The other methods only forward to the static classes that hold
 * the state, which Reset clears.
 */
namespace Velmora.Engine;

/// <summary>Ties the interface into the frame: input first, layout after everything has moved, then drawing.</summary>
static class Interface
{
    public static void Start()
    {
        // Each pass has its own ending variable, so the stored reader for ".jpg" still decodes as
        // ".jpg" later.
        foreach (var ending in (string[])[".png", ".jpg"])
            AssetKinds.Add(ending, file => ReadSprite(file, ending), static sprite => sprite);
        AssetKinds.Add(".xml", static file => new MarkupFile(file), static file => file.Build(), static file => file.References);
        AssetKinds.Add(".glyphs", static file => GlyphFile.Read(file.Bytes), static letters =>
        {
            letters.Use();
            return letters;
        });
        Renderer.DrawInterface = static () => Painter.Draw();
    }

    static Sprite ReadSprite(AssetFile file, string ending)
    {
        var (bundle, name) = (file.Bundle, file.Name + ending);
        // Keeps the bundle and full name instead of the bytes; gives null when the bundle returns
        // none.
        Func<byte[]?> readAgain = () => bundle.Read(name) is { } bytes ? Texture.Decode(bytes, ending).Pixels : null;
        // Without a ready Gpu the size alone is enough, so decoding is skipped; if no size can be
        // read, the picture is decoded after all.
        return !Gpu.IsReady && PictureSize.Of(file.Bytes) is var (width, height)
            ? new(file.Name, width, height) { ReadAgain = readAgain }           // nobody sees it
            : new(file.Name, Texture.Decode(file.Bytes, ending)) { ReadAgain = readAgain };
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
