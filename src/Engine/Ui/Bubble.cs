using System.Numerics;

namespace Velmora.Engine;

/// <summary>A speech bubble. Its tail points down to whoever speaks. <c>&lt;Bubble tail="60"&gt;&lt;Label&gt;歡迎回來！&lt;/Label&gt;&lt;/Bubble&gt;</c></summary>
public sealed class Bubble : Image
{
    const float TailSize = 40, EdgeWidth = 4, Below = 30;

    /// <summary>Where the tail begins, from the left edge; below 0 from the right; 0 has none.</summary>
    public float Tail = 60;
    public Color Paper = new(1, 0.98f, 0.94f);
    public Color Edge = new(0.23f, 0.17f, 0.28f);

    public Bubble() => Style = "bubble";

    protected internal override void Paint(Painter painter)
    {
        var area = Rect.Area;
        var pen = new Vector2(Tail < 0 ? area.Max.X + Tail : area.Min.X + Tail, area.Min.Y - Below) - new Vector2(TailSize / 2, 0);
        var tail = Tail == 0 ? null : Theme.Current.Symbol("tail")?.Glyph;
        if (tail is not null)
            painter.Letter(tail, pen, TailSize, new(Edge * Color, Edge * Color), EdgeWidth);
        base.Paint(painter);
        if (tail is not null)                   // once more without its edge: it opens into the bubble
            painter.Letter(tail, pen, TailSize, new(Paper * Color, Paper * Color));
    }
}
