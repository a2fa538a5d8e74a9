using System.Numerics;

namespace Velmora.Engine;

/// <summary>How a text looks where a label says nothing else.</summary>
public sealed record TextStyle
{
    public required string Name { get; init; }
    public float Size { get; init; } = 28;
    /// <summary>Added to the size: this share of the height of the frame that the text stands on.</summary>
    public float Grow { get; init; }
    public Color Color { get; init; } = Color.White;
    public TextGradient? Gradient { get; init; }
    public float Spacing { get; init; }
    public float LineSpacing { get; init; }
    public TextAlign Align { get; init; }
    public Color OutlineColor { get; init; } = Color.Clear;
    public float OutlineWidth { get; init; }
    public Color ShadowColor { get; init; } = Color.Clear;
    public Vector2 ShadowOffset { get; init; }

    /// <summary>The style of texts on the nearest frame here or above that has one, and how high that frame is.</summary>
    internal static TextStyle? OfGround(SceneObject at, out float height)
    {
        for (SceneObject? above = at; above is not null; above = above.Parent)
            if (above.Get<Image>() is { Frame.TextStyle: { } text } ground)
            {
                height = ground.Rect.Height;
                return text;
            }
        height = 0;
        return null;
    }
}

/// <summary>A frame: layers of colour over each other, with what it becomes in other states.</summary>
public sealed record FrameStyle
{
    public required string Name { get; init; }
    /// <summary>The style of texts that stand on it and name none.</summary>
    public string Text { get; init; } = "";
    /// <summary>The frame that takes its place when its control can't be used, is on, is being typed into, or holds a wrong entry.</summary>
    public string Disabled { get; init; } = "";
    public string On { get; init; } = "";
    public string Focused { get; init; } = "";
    public string Wrong { get; init; } = "";
    /// <summary>How far the face of a button, and what stands on it, drops when it is pressed.</summary>
    public float Drop { get; init; }
    /// <summary>How far what stands on it is lifted above its middle.</summary>
    public float Rise { get; init; }
    /// <summary>The height for which its lengths are meant; lower frames are drawn finer. 0 never changes them.</summary>
    public float Unit { get; init; }
    /// <summary>How far it reaches beyond its rect: shadows, rings.</summary>
    public float Reach { get; init; }
    internal int FirstLayer { get; init; }
    internal int LayerCount { get; init; }
    internal FrameCore? Core { get; init; }

    internal TextStyle? TextStyle;
    internal FrameStyle? DisabledFrame, OnFrame, FocusedFrame, WrongFrame;

    internal float ScaleAt(float height) => Unit > 0 ? Math.Clamp(height / Unit, 0.7f, 1.2f) : 1;
}

/// <summary>One layer of a frame, as the shader reads it: four times four numbers.</summary>
struct FrameLayer
{
    /// <summary>Left, top, right, bottom: how far inside the frame it begins.</summary>
    public Vector4 Inset;
    /// <summary>Radius of the corners; width of a line, 0 fills; how soft the edge is; how far it drops when pressed.</summary>
    public Vector4 Form;
    /// <summary>Added to the inset, in shares of the height. For a thing in its own place: share and offset from the middle, x and y.</summary>
    public Vector4 Place;
    /// <summary>
    /// Colours at the top and bottom, as bytes red to alpha; shape, paint and whether it is only there when pressed; size of a thing in its own place, as bits.
    /// </summary>
    public uint Top, Bottom, Kinds, Size;
}

enum FrameShape { Ticket, Round, Diamond, Tab }

enum FramePaint { Down, Across, Round, Stripes, Dashes, Sides }

/// <summary>A one-colour sign drawn like a letter, in any size and colour.</summary>
public sealed record Symbol(string Name, string Path)
{
    Glyph? _glyph;

    internal Glyph Glyph => _glyph ??= Glyph.Of(this);
}
