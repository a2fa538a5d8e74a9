using System.Numerics;

namespace Velmora.Engine;

/// <summary>What a slot of a model is coloured with. Several models may share one; a change shows on all of them.</summary>
public sealed class Material
{
    public string Name { get; init; } = "";

    /// <summary>Multiplied with the colours of the vertices. Below full alpha it fades out in fine dots, a sky smoothly.</summary>
    public Color Color { get; set; } = Color.White;

    public Texture? Picture { get; set; }

    /// <summary>Where the picture lies: scaled, turned round its middle (radians), then moved.</summary>
    public Vector2 PictureScale { get; set; } = Vector2.One;
    public float PictureTurn { get; set; }
    public Vector2 PictureOffset { get; set; }

    /// <summary>0 is whole, 1 is gone.</summary>
    public float Dissolve { get; set; }

    /// <summary>0 in colour, 1 in grey.</summary>
    public float Grey { get; set; }

    /// <summary>Light of its own, added.</summary>
    public Color Emission { get; set; } = new(0, 0, 0);

    /// <summary>Replaces the dark hue of each part by its share of alpha.</summary>
    public Color OutlineColor { get; set; } = Color.Clear;

    /// <summary>Drawn with an outline: figures, monsters and what they hold.</summary>
    public bool HasOutline { get; set; }

    /// <summary>Seen from both sides.</summary>
    public bool IsDouble { get; set; }

    /// <summary>Keeps its own colours whatever the light and the mist, and casts no shadow.</summary>
    public bool IsSky { get; set; }

    /// <summary>Glass: mixed with what lies behind, drawn after everything solid.</summary>
    public bool IsGlass { get; set; }

    /// <summary>Anything but colour and picture, which costs more.</summary>
    internal bool HasEffects => Dissolve > 0 || Grey > 0 || OutlineColor.A > 0 || Color.A < 1 && !IsGlass && !IsSky || Emission.R + Emission.G + Emission.B > 0;

    /// <summary>Which point of the picture lies at a place of the mesh.</summary>
    public Vector2 PictureAt(Vector2 place)
    {
        var (sin, cos) = MathF.SinCos(PictureTurn);
        var p = (place - new Vector2(.5f)) * PictureScale;
        return new Vector2(cos * p.X - sin * p.Y, sin * p.X + cos * p.Y) + new Vector2(.5f) + PictureOffset;
    }

    public Material Copy() => (Material)MemberwiseClone();

    /// <summary>Sets a number by the name that animations and effects know it by; false when there is none.</summary>
    public bool Set(string property, float value)
    {
        switch (property)
        {
            case "_DissolveAmount": Dissolve = value / GoneAt; return true;
            case "_DissolveValue" or "_FadeAmount": Dissolve = value; return true;
            case "_GreyScale": Grey = value; return true;
            case "_Rotation": PictureTurn = value; return true;
            case "_AlphaFactor": Color = Color.WithAlpha(value); return true;
            case "_Glow": Emission = new(Color.R * value, Color.G * value, Color.B * value); return true;
            default: return false;
        }
    }

    /// <summary>Null when there is no such number.</summary>
    public float? Get(string property) => property switch
    {
        "_DissolveAmount" => Dissolve * GoneAt,
        "_DissolveValue" or "_FadeAmount" => Dissolve,
        "_GreyScale" => Grey,
        "_Rotation" => PictureTurn,
        "_AlphaFactor" => Color.A,
        _ => null,
    };

    public bool Set(string property, Color value)
    {
        switch (property)
        {
            case "_Color": Color = value; return true;
            case "_OutlineColor": OutlineColor = value; return true;
            case "_EmissionColor": Emission = value; return true;
            default: return false;
        }
    }

    const float GoneAt = 0.3f;          // of "_DissolveAmount"
}
