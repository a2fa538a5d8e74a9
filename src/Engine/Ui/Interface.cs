namespace Velmora.Engine;

/// <summary>Ties the interface into the frame: input first, layout after everything has moved, then drawing.</summary>
static class Interface
{
    public static void Start()
    {
        AssetKinds.Add(".png", static file => new Sprite(file.Name, Texture.Decode(file.Bytes, ".png")), static sprite => sprite);
        AssetKinds.Add(".xml", static file => new MarkupFile(file), static file => file.Build(), static file => file.References);
        Renderer.DrawInterface = static () => Painter.Draw();
    }

    public static void ReadInput() => PointerEvents.Step();

    public static void Arrange() => LayoutGroup.ArrangeWaiting();

    public static void Reset()
    {
        PointerEvents.Reset();
        InputField.Reset();
        LayoutGroup.Reset();
    }
}
