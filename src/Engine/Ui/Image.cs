using System.Numerics;

namespace Velmora.Engine;

/// <summary>From where an image fills up.</summary>
public enum FillFrom { Left, Right, Bottom, Top, /** clockwise from the top */ Clock }

/// <summary>States of a control that change how its frame looks; the theme says how.</summary>
[Flags]
public enum FrameLook { Plain = 0, On = 1, Disabled = 2, Focused = 4, Wrong = 8 }

/// <summary>A picture, a frame of the theme with a picture on it, or an area of a colour. Without any of them it is unseen and only catches touches.</summary>
public class Image : Graphic
{
    public Sprite? Sprite;

    /// <summary>Wins over <see cref="Sprite"/> while it is set.</summary>
    public Sprite? OverrideSprite;

    /// <summary>The theme's frame ("panel", "gold") that it is drawn as.</summary>
    public string Style = "";

    /// <summary>Which of the frame's other looks it shows; controls set it, and whatever else behaves like one.</summary>
    public FrameLook Look;

    /// <summary>How much of it is seen, 0 to 1.</summary>
    public float FillAmount = 1;
    public FillFrom FillFrom;

    /// <summary>Fits the picture into the rect without distorting it.</summary>
    public bool KeepsAspect;

    /// <summary>Fills the rect with as much of the picture's middle as fits without distorting it.</summary>
    public bool Covers;

    FrameStyle? _frame;
    string? _styleSeen;
    int _themeSeen;

    public Sprite? Shown => OverrideSprite ?? Sprite;

    /// <summary>Takes the size of its picture.</summary>
    public void SetNativeSize()
    {
        if (Shown is { } sprite)
            Rect.Size = sprite.Size;
    }

    /// <summary>Switches one of its looks on or off.</summary>
    public void Show(FrameLook look, bool isOn) => Look = isOn ? Look | look : Look & ~look;

    /// <summary>Whether it has one of its looks. It is asked while painting: HasFlag would leave garbage until the runtime has optimized it.</summary>
    bool Is(FrameLook look) => (Look & look) != 0;

    /// <summary>The frame in its present state.</summary>
    internal FrameStyle? Frame
    {
        get
        {
            if (!ReferenceEquals(_styleSeen, Style) || _themeSeen != Theme.Version)
                (_frame, _styleSeen, _themeSeen) = (Theme.Current.Frame(Style), Style, Theme.Version);
            if (Look == FrameLook.Plain || _frame is null)
                return _frame;
            var frame = (Is(FrameLook.On) ? _frame.OnFrame : null)
                ?? (Is(FrameLook.Wrong) ? _frame.WrongFrame : null)
                ?? (Is(FrameLook.Focused) ? _frame.FocusedFrame : null)
                ?? _frame;
            return Is(FrameLook.Disabled) ? frame.DisabledFrame ?? frame : frame;
        }
    }

    protected internal override void Paint(Painter painter)
    {
        var area = Rect.Area;
        if (Frame is { } frame)
            PaintFrame(painter, frame, area);
        if (Shown is { } sprite)
            PaintPicture(painter, sprite, KeepsAspect ? Fitted(area, sprite.Size) : area);
        else if (Style.Length == 0 && HasColor)
            painter.Plain(area, Color);
    }

    void PaintFrame(Painter painter, FrameStyle frame, Area area)
    {
        if (FillAmount <= 0)
            return;
        if (FillAmount < 1)                             // a bar stays round at its end
            area = Part(area, Math.Max(FillAmount, FillFrom is FillFrom.Left or FillFrom.Right ? area.Size.Y / area.Size.X : area.Size.X / area.Size.Y));
        painter.Frame(frame, area, Color, Control?.Press ?? 0, Control?.Hover ?? 0);
    }

    void PaintPicture(Painter painter, Sprite sprite, Area area)
    {
        if (FillAmount >= 1)
            painter.Picture(sprite, area, Color, Covers ? sprite.MiddleFor(area.Size.X / area.Size.Y) : null);
        else if (FillFrom == FillFrom.Clock)
            painter.Sector(sprite, area, Color, FillAmount);
        else if (FillAmount > 0)
            painter.Picture(sprite, Part(area, FillAmount), Color, Part(new(Vector2.Zero, Vector2.One), FillAmount));
    }

    Area Part(Area area, float share)
    {
        var shown = area.Size * Math.Min(share, 1);
        return FillFrom switch
        {
            FillFrom.Right => area with { Min = new(area.Max.X - shown.X, area.Min.Y) },
            FillFrom.Bottom => area with { Max = new(area.Max.X, area.Min.Y + shown.Y) },
            FillFrom.Top => area with { Min = new(area.Min.X, area.Max.Y - shown.Y) },
            _ => area with { Max = new(area.Min.X + shown.X, area.Max.Y) },
        };
    }

    static Area Fitted(Area area, Vector2 size)
    {
        var half = size * Math.Min(area.Size.X / size.X, area.Size.Y / size.Y) / 2;
        return new(area.Center - half, area.Center + half);
    }
}

/// <summary>Shows a texture of its own: what a camera draws, a blurred scene, a film.</summary>
public class RawImage : Graphic
{
    public Texture? Texture;

    /// <summary>The part of the texture that is shown, in shares of it from its lower left corner.</summary>
    public Area Part = new(Vector2.Zero, Vector2.One);

    /// <summary>The same part of what is left of a picture of the screen, once the screen has another shape.</summary>
    internal Area ShownPart => Texture is RenderTexture { FillsScreen: true } ? Part.Within(Texture.MiddleFor(Screen.Shape)) : Part;

    protected internal override void Paint(Painter painter)
    {
        if (Texture is not null)
            painter.Picture(Texture, Rect.Area, Color, ShownPart);
        else if (HasColor)
            painter.Plain(Rect.Area, Color);
    }
}
