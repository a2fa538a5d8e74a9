using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A label whose words stand in the Message table, and whose colour is one of the game's. <c>&lt;VelmoraTextMesh messageId="137" textColor="Gold"/&gt;</c></summary>
public sealed class VelmoraTextMesh : Label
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
