using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// A label whose words stand in the Message table, and whose colour is one of the game's. <c>&lt;VelmoraTextMesh messageId="137" textColor="Gold"/&gt;</c>
/// </summary>
public class VelmoraTextMesh : Label
{
    /// <summary>A row of the table; 0 leaves the text as it is.</summary>
    public int MessageId;

    /// <summary>Left out, the colour of its style.</summary>
    public DefaultTextColor TextColor;

    protected override void Created()
    {
        base.Created();
        if (MessageId != 0 && VelmoraTable.Message?.Get(MessageId) is { } row)
            Text = row.message;
        if (TextColor != DefaultTextColor.none)
            VelmoraUtility.SetColor(this, TextColor);
    }

    public void SetText(string text) => Text = text;

    public void SetColor(DefaultTextColor color) => VelmoraUtility.SetColor(this, TextColor = color);
}

/// <summary>
/// A label as wide as its words, with something that hangs on its left and on its right edge.
/// <code>&lt;VelmoraTextMeshDecorated messageId="137" leftMargin="16" rightMargin="16"&gt;&lt;Image
/// name="Left" style="gem" anchor="left" pivot="1 0.5" size="20 20"/&gt; …</code>
/// </summary>
public sealed class VelmoraTextMeshDecorated : VelmoraTextMesh
{
    public Graphic? Left, Right;
    public float LeftMargin, RightMargin;

    string? _fitted;

    protected override void Created()
    {
        Wraps = false;
        base.Created();
    }

    protected override void Step()
    {
        if (Text == _fitted)
            return;
        _fitted = Text;
        Rect.Width = PreferredWidth;
        Left?.Rect.AnchoredPosition = new(-LeftMargin, 0);
        Right?.Rect.AnchoredPosition = new(RightMargin, 0);
    }
}
