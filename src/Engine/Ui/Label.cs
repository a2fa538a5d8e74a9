using System.Numerics;

namespace Velmora.Engine;

public enum TextAlign { Left, Center, Right }

public enum TextPlace { Top, Middle, Bottom }

/// <summary>The colours of a text's letters at their four corners.</summary>
public readonly record struct TextGradient(Color TopLeft, Color TopRight, Color BottomLeft, Color BottomRight)
{
    public TextGradient(Color top, Color bottom) : this(top, top, bottom, bottom) { }
}

/// <summary>
/// A text. Tags: <c>&lt;color=#RRGGBB&gt;</c>, <c>&lt;size=28&gt;</c>, <c>&lt;b&gt;</c>, <c>&lt;br&gt;</c>.
/// What isn't set here comes from its style in the theme; without a style it suits the frame that it stands on.
/// </summary>
public partial class Label : Graphic, IPreferSize
{
    [Authored] string _text = "", _style = "";
    [Authored] float _size, _letterSpacing, _lineSpacing;
    [Authored] bool _hasTags = true, _wraps = true, _shrinks;
    [Authored] TextAlign? _align;
    [Authored] TextPlace _place = TextPlace.Middle;

    readonly TextLayout _layout = new();
    TextStyle? _look;
    bool _isLaidOut;
    int _themeSeen, _sizeSeen;

    public Label() => CatchesTouches = false;

    public string Text { get => _text; set => Change(ref _text, value ?? ""); }

    /// <summary>The theme's text style: "title", "note".</summary>
    public string Style { get => _style; set => Change(ref _style, value ?? ""); }

    /// <summary>Whether tags are read. Off for everything that players have typed.</summary>
    public bool HasTags { get => _hasTags; set => Change(ref _hasTags, value); }

    /// <summary>In canvas units; 0 takes the style's.</summary>
    public float FontSize { get => _size; set => Change(ref _size, value); }

    /// <summary>Room between letters, in canvas units, added to the style's.</summary>
    public float LetterSpacing { get => _letterSpacing; set => Change(ref _letterSpacing, value); }

    /// <summary>Room between lines, in canvas units, added to the usual.</summary>
    public float LineSpacing { get => _lineSpacing; set => Change(ref _lineSpacing, value); }

    /// <summary>Whether long lines are broken at the edge of the rect.</summary>
    public bool Wraps { get => _wraps; set => Change(ref _wraps, value); }

    /// <summary>Makes the letters smaller, down to half, when the text doesn't fit its rect.</summary>
    public bool Shrinks { get => _shrinks; set => Change(ref _shrinks, value); }

    public TextAlign Align { get => _align ?? Look.Align; set => Change(ref _align, value); }
    public TextPlace Place { get => _place; set => Change(ref _place, value); }

    /// <summary>Colours the letters from corner to corner, times <see cref="Graphic.Color"/>; null takes the style's.</summary>
    public TextGradient? Gradient;

    /// <summary>Round the letters; null takes the style's.</summary>
    public Color? OutlineColor;
    public float? OutlineWidth;

    /// <summary>How many letters are shown; for texts that write themselves.</summary>
    public int VisibleLetters = int.MaxValue;

    public float PreferredWidth => PreferredSize().X;
    public float PreferredHeight => PreferredSize(Rect.Width).Y;

    /// <summary>The text as it is read, without tags.</summary>
    public string PlainText => Layout().Plain;

    protected override void Enabled() => Changed();

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed();
    }

    void Changed()
    {
        (_isLaidOut, _themeSeen) = (false, -1);
        if (WasCreated)
            LayoutGroup.Changed(Object);
    }

    /// <summary>Its own style, or the one that suits the frame it stands on; that one follows the states of a control.</summary>
    TextStyle Look
    {
        get
        {
            if (_themeSeen != Theme.Version)
                (_look, _themeSeen, _isLaidOut) = (Theme.Current.Text(_style), Theme.Version, false);
            return _look ?? TextStyle.OfGround(Object, out _) ?? Plain;
        }
    }

    static readonly TextStyle Plain = new() { Name = "" };

    internal float FontSizeShown
    {
        get
        {
            if (_size > 0)
                return _size;
            if (Look == _look)
                return _look.Size;
            var ground = TextStyle.OfGround(Object, out var height) ?? Plain;
            return ground.Grow > 0 ? MathF.Round(ground.Size + ground.Grow * height) : ground.Size;
        }
    }

    /// <summary>Lays the text out if anything that counts has changed.</summary>
    internal TextLayout Layout()
    {
        if (_isLaidOut && _themeSeen == Theme.Version && _sizeSeen == Rect.SizeCount)
            return _layout;
        var size = Rect.Size;
        var form = FormFor(_wraps ? size.X : float.MaxValue);
        (_isLaidOut, _sizeSeen) = (true, Rect.SizeCount);
        _layout.Set(_text, form);
        if (_shrinks)
            Shrink(form, size);
        return _layout;
    }

    void Shrink(TextForm form, Vector2 room)
    {
        var full = form.Size;
        while ((_layout.Size.X > room.X + 0.5f || _layout.Size.Y > room.Y + 0.5f) && form.Size > full / 2)
            _layout.Set(_text, form = form with { Size = form.Size - Math.Max(full / 20, 0.5f) });
    }

    TextForm FormFor(float width) => new(FontSizeShown, _letterSpacing + Look.Spacing, _lineSpacing + Look.LineSpacing, width, Align, _hasTags);

    public Vector2 PreferredSize(float? width = null)
    {
        if (_isLaidOut && (width is null ? !_wraps : width == Rect.Width) && !_shrinks)
            return Layout().Size;
        Measuring.Set(_text, FormFor(_wraps ? width ?? float.MaxValue : float.MaxValue));
        return Measuring.Size;
    }

    static readonly TextLayout Measuring = new();

    /// <summary>The ground decides: the same label is dark on parchment and pale on night.</summary>
    protected override Color OwnColor => Look.Color;

    protected internal override void Paint(Painter painter) => painter.Text(this, Look, Color);
}
