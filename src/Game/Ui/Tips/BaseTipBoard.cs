using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A board of <see cref="TipUI"/>: filled and placed anew for each tip of its kind, as large as what it says.</summary>
[Needs(typeof(Image))]
public abstract class BaseTipBoard : Component
{
    const float Margin = 28;                                      // to the edges of the screen

    /// <summary>Puts its middle there, or as near as the screen has room for it.</summary>
    public void Place(Vector2 middle)
    {
        SetActive(true);
        LayoutGroup.Rebuild(Object);
        var rect = Get<UIRect>()!;
        var free = Vector2.Max(Canvas.Size / 2 - rect.Size / 2 - new Vector2(Margin), Vector2.Zero);
        rect.AnchoredPosition = Vector2.Clamp(middle, -free, free);
    }
}

public sealed class TipTextBoard : BaseTipBoard
{
    public Label ContentText = null!;

    public bool Set(string content)
    {
        ContentText.Text = content;
        return content.Length > 0;
    }
}

public sealed class TipTitleTextBoard : BaseTipBoard
{
    public Label TitleText = null!, ContentText = null!;

    public bool Set(string title, string content)
    {
        (TitleText.Text, ContentText.Text) = (title, content);
        return true;
    }
}

/// <summary>A text beside the picture of the button that it explains.</summary>
public sealed class TipIconBoard : BaseTipBoard
{
    public Image Icon = null!;
    public Label ContentText = null!;

    public bool Set(TipButton button, string content)
    {
        Icon.Sprite = button.Object.AllBelow<Image>(includeInactive: false).Select(static picture => picture.Shown)
            .FirstOrDefault(static picture => picture is not null);
        ContentText.Text = content;
        return true;
    }
}
