using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A balloon as wide as its text, which leans away from the sides of the picture and stays below its upper edge.</summary>
public sealed class DialogBubble : Component
{
    /// <summary>Round the text; only the sides count.</summary>
    public Vector2 Padding;
    public float MinBgWidth, MaxTextWidth;
    public Image Bg = null!;
    public Label Text = null!;

    const float BelowEdge = 12;

    Routine? _speech;
    float? _height;                                                 // over whoever speaks

    public void Set(string text) => Text.Text = text;

    /// <summary>Pops up with a line and goes by itself. Every line can be read for the same time, also one that cuts another short.</summary>
    /// <param name="by">Whoever outlives the line.</param>
    public void Say(string text, float seconds, Component by)
    {
        const float small = 0.5f, growTime = 0.3f;
        _speech?.Kill();
        SetActive(false);
        Set(text);
        SetActive(true);                                            // which fits the balloon to its text
        Tween.Kill(Object);
        Object.LocalScale = new(small, small, 1);
        Object.ScaleTo(Vector3.One, growTime).WithEase(Ease.OutBack);
        _speech = by.Run(Hide());

        IEnumerator Hide()
        {
            yield return Wait.Seconds(seconds);
            SetActive(false);
        }
    }

    protected override void Enabled()
    {
        var text = Text.Rect;
        text.Width = MathF.Min(Text.PreferredWidth, MaxTextWidth);
        text.Height = Text.PreferredHeight;
        Bg.Rect.Width = MathF.Max(text.Width + 2 * Padding.X, MinBgWidth);
        Lean();
    }

    /// <summary>Whoever speaks may move, or the camera.</summary>
    protected override void Step() => Lean();

    void Lean()
    {
        var width = Bg.Rect.Width;
        var share = Math.Clamp(Object.Position.X / Canvas.Size.X + 0.5f, 0, 1);
        var reach = width - 2 * Padding.X;
        var aside = reach * (0.5f - share);
        _height ??= Bg.Rect.AnchoredPosition.Y;
        var highest = Canvas.Size.Y / 2 - BelowEdge - Bg.Rect.Height - Object.Position.Y;
        Bg.Rect.AnchoredPosition = new(aside, MathF.Min(_height.Value, highest));
        if (Bg is Bubble { Tail: not 0 } balloon)
            balloon.Tail = width / 2 - aside;                       // to whoever speaks
    }
}
