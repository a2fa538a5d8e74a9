using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A balloon as wide as its text, which leans away from the edge of the picture.</summary>
public sealed class DialogBubble : Component
{
    /// <summary>Round the text; only the sides count.</summary>
    public Vector2 Padding;
    public float MinBgWidth, MaxTextWidth;
    public Image Bg = null!;
    public Label Text = null!;

    public void Set(string text) => Text.Text = text;

    protected override void Enabled()
    {
        var text = Text.Rect;
        text.Width = MathF.Min(Text.PreferredWidth, MaxTextWidth);
        text.Height = Text.PreferredHeight;
        var width = MathF.Max(text.Width + 2 * Padding.X, MinBgWidth);
        Bg.Rect.Width = width;
        var share = Math.Clamp(Object.Position.X / Canvas.Size.X + 0.5f, 0, 1);
        var reach = width - 2 * Padding.X;
        var aside = reach * (0.5f - share);
        Bg.Rect.AnchoredPosition = Bg.Rect.AnchoredPosition with { X = aside };
        if (Bg is Bubble { Tail: not 0 } balloon)
            balloon.Tail = width / 2 - aside;                       // to whoever speaks
    }
}
