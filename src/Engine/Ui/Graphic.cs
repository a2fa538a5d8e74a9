using System.Numerics;

namespace Velmora.Engine;

/// <summary>Something that can be seen in the interface, and touched.</summary>
[Needs(typeof(UIRect))]
public abstract class Graphic : Component
{
    UIRect? _rect;

    [Authored] Color? _color;

    /// <summary>Its picture is multiplied with it; a text has it.</summary>
    public Color Color { get => _color ?? OwnColor; set => _color = value; }

    /// <summary>Its colour as long as nobody has set one.</summary>
    protected virtual Color OwnColor => Color.White;

    internal bool HasColor => _color is not null;

    /// <summary>Whether it catches touches. Pictures do by default, texts don't.</summary>
    public bool CatchesTouches = true;

    /// <summary>Draws it otherwise than usual: grey, shining. Null is usual.</summary>
    public UIMaterial? Material;

    public float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    public UIRect Rect => _rect ??= Get<UIRect>()!;

    /// <summary>The control whose states it shows.</summary>
    internal Control? Control { get; set; }

    /// <summary>Draws itself where its object lies. Called in every frame in which it can be seen: must not allocate.</summary>
    protected internal abstract void Paint(Painter painter);

    /// <summary>Whether a touch at this point, seen from its pivot, meets it.</summary>
    protected internal virtual bool IsHit(Vector2 local) => Rect.Area.Contains(local);
}

/// <summary>A way of drawing graphics, named in authored files: "grey", "shine".</summary>
public sealed record UIMaterial(string Name, float Grey = 0, bool Shines = false)
{
    public static readonly UIMaterial GreyedOut = new("grey", Grey: 1);
    /// <summary>Adds its light to what lies behind.</summary>
    public static readonly UIMaterial Shine = new("shine", Shines: true);

    public static UIMaterial? Find(string name) => name switch
    {
        "grey" => GreyedOut,
        "shine" => Shine,
        _ => null,
    };
}
