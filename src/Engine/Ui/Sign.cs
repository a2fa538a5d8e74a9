namespace Velmora.Engine;

/// <summary>A one-colour symbol of the theme ("lock", "check"), as large as fits. <c>&lt;Sign symbol="lock"/&gt;</c></summary>
public sealed class Sign : Graphic
{
    public string Symbol = "";
    /// <summary>Round the symbol, in canvas units.</summary>
    public float OutlineWidth;
    public Color OutlineColor = Color.Clear;

    public Sign() => CatchesTouches = false;

    /// <summary>Like the texts that stand on the same ground.</summary>
    protected override Color OwnColor => TextStyle.OfGround(Object, out _)?.Color ?? Color.White;

    protected internal override void Paint(Painter painter)
    {
        if (Theme.Current.Symbol(Symbol) is not { } symbol)
            return;
        var area = Rect.Area;
        var size = Math.Min(area.Size.X, area.Size.Y);
        var pen = area.Center - new System.Numerics.Vector2(size / 2);
        if (OutlineWidth > 0 && OutlineColor.A > 0)
            painter.Letter(symbol.Glyph, pen, size, new(OutlineColor, OutlineColor), OutlineWidth);
        painter.Letter(symbol.Glyph, pen, size, new(Color, Color));
    }
}
