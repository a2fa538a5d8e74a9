using System.Numerics;

namespace Velmora.Engine;

/// <summary>A lamp: what stands within its radius is lit in its colour, and a soft disc shines round it.</summary>
public readonly record struct Lamp(Vector3 Position, Vector3 Color, float Radius)
{
    /// <summary>Metres across; 0 has none.</summary>
    public float Halo { get; init; }
    public float HaloStrength { get; init; } = .6f;
}

/// <summary>Sun, shade, rim and mist of a place, for the game's shader. Colours are display values, distances metres.</summary>
public sealed record Light
{
    /// <summary>The direction towards the sun.</summary>
    public Vector3 Sun { get; init; } = Vector3.Normalize(new(-.23f, .81f, .53f));
    public Vector3 SunColor { get; init; } = Hex("FFF4DC");
    public Vector3 Shade { get; init; } = Hex("A596C8");
    /// <summary>What the shade of undersides is multiplied with.</summary>
    public Vector3 Under { get; init; } = Hex("D9C6C0");
    public Vector3 Rim { get; init; } = Hex("FFF0C8");
    public Vector3 RimFrom { get; init; } = Vector3.Normalize(new(.7f, .4f, -.6f));
    public float RimStrength { get; init; } = .55f;
    public Vector3 Fog { get; init; } = Hex("C9E4EF");
    public float FogFrom { get; init; } = 22;
    public float FogTo { get; init; } = 105;
    public float FogStrength { get; init; }
    public IReadOnlyList<Lamp> Lamps { get; init; } = [];

    /// <summary>On the way from one light to another; lamps are the second's.</summary>
    public static Light Mix(Light from, Light to, float share)
    {
        float Number(float a, float b) => float.Lerp(a, b, share);
        return new()
        {
            Sun = Vector3.Normalize(Vector3.Lerp(from.Sun, to.Sun, share)), SunColor = Vector3.Lerp(from.SunColor, to.SunColor, share),
            Shade = Vector3.Lerp(from.Shade, to.Shade, share), Under = Vector3.Lerp(from.Under, to.Under, share),
            Rim = Vector3.Lerp(from.Rim, to.Rim, share), RimFrom = Vector3.Lerp(from.RimFrom, to.RimFrom, share),
            RimStrength = Number(from.RimStrength, to.RimStrength),
            Fog = Vector3.Lerp(from.Fog, to.Fog, share), FogFrom = Number(from.FogFrom, to.FogFrom), FogTo = Number(from.FogTo, to.FogTo),
            FogStrength = Number(from.FogStrength, to.FogStrength), Lamps = to.Lamps,
        };
    }

    /// <summary>Daylight without mist, for things and figures by themselves.</summary>
    public static Light Studio { get; } = new();

    public static IReadOnlyDictionary<string, Light> Places { get; } = new Dictionary<string, Light>
    {
        ["town"] = new() { FogStrength = .7f },
        ["dusk"] = new()
        {
            Sun = Vector3.Normalize(new(.35f, .42f, -.84f)), SunColor = Hex("FFB98A"), Shade = Hex("8672B4"), Under = Hex("C7B2D6"),
            Rim = Hex("FFCF8F"), RimFrom = Vector3.Normalize(new(.15f, .35f, -.9f)), RimStrength = 1.2f,
            Fog = Hex("E58F8A"), FogFrom = 16, FogTo = 95, FogStrength = .8f,
        },
        ["forest"] = new()
        {
            Sun = Vector3.Normalize(new(-.44f, .76f, .48f)), SunColor = Hex("FFF0CC"), Shade = Hex("8F8FC0"), Under = Hex("CFD9CF"),
            Rim = Hex("FFF3C4"), RimFrom = Vector3.Normalize(new(.55f, .45f, -.7f)), RimStrength = .75f,
            Fog = Hex("CDEBD0"), FogFrom = 16, FogTo = 44, FogStrength = 1,
        },
        ["hall"] = new()
        {
            Sun = Vector3.Normalize(new(-.43f, .6f, .67f)), SunColor = Hex("FFF3DA"), Shade = Hex("A48FC4"),
            Rim = Hex("FFE6B0"), RimFrom = Vector3.Normalize(new(.65f, .35f, -.65f)), RimStrength = .9f,
            Fog = Hex("5A6CAE"), FogFrom = 9, FogTo = 22, FogStrength = .55f,
        },
        ["night"] = new()
        {
            Sun = Vector3.Normalize(new(.3f, .7f, .5f)), SunColor = Hex("C8CCF8"), Shade = Hex("5C5CA8"), Under = Hex("B8B0E0"),
            Rim = Hex("FFD890"), RimFrom = Vector3.Normalize(new(.1f, .35f, -.9f)), RimStrength = .6f,
            Fog = Hex("6A68BC"), FogFrom = 16, FogTo = 80, FogStrength = .7f,
        },
        ["cave"] = new()
        {
            Sun = Vector3.Normalize(new(-.3f, .8f, .5f)), SunColor = Hex("D4E8F8"), Shade = Hex("5A70B0"), Under = Hex("A8D0E0"),
            Rim = Hex("A8F0FF"), RimFrom = Vector3.Normalize(new(.4f, .4f, -.8f)), RimStrength = .7f,
            Fog = Hex("3F5CA0"), FogFrom = 15, FogTo = 36, FogStrength = .66f,
        },
        ["castle"] = new()
        {
            Sun = Vector3.Normalize(new(-.34f, .76f, .66f)), SunColor = Hex("FFEED2"), Shade = Hex("8A74B8"),
            Rim = Hex("FFC880"), RimFrom = Vector3.Normalize(new(.05f, .25f, -.95f)), RimStrength = 1.05f,
            Fog = Hex("6A4A94"), FogFrom = 15, FogTo = 30, FogStrength = .34f,
        },
        ["inn"] = new()
        {
            Sun = Vector3.Normalize(new(-.22f, .72f, .66f)), SunColor = Hex("FFE8C4"), Shade = Hex("8F74AC"),
            Rim = Hex("FFD9A0"), RimFrom = Vector3.Normalize(new(.5f, .4f, -.75f)), RimStrength = .6f,
            Fog = Hex("5E477E"), FogFrom = 13, FogTo = 30, FogStrength = .5f,
        },
        ["soupHouse"] = new()
        {
            Sun = Vector3.Normalize(new(-.34f, .76f, .66f)), SunColor = Hex("FFF0D0"), Shade = Hex("A07FAE"),
            Rim = Hex("FFCF8A"), RimFrom = Vector3.Normalize(new(.6f, .35f, -.7f)), RimStrength = .9f,
            Fog = Hex("6A4A94"), FogFrom = 12, FogTo = 26, FogStrength = .34f,
        },
        ["lastHour"] = new()
        {
            Sun = Vector3.Normalize(new(-.42f, .78f, .6f)), SunColor = Hex("FFE6B0"), Shade = Hex("8C86B0"),
            Rim = Hex("FFC860"), RimFrom = Vector3.Normalize(new(-.7f, .3f, -.65f)), RimStrength = 1,
            Fog = Hex("C08A5A"), FogFrom = 12, FogTo = 26, FogStrength = .36f,
        },
        ["teaHouse"] = new()
        {
            Sun = Vector3.Normalize(new(.36f, .72f, .6f)), SunColor = Hex("F6EAFF"), Shade = Hex("8478BE"), Under = Hex("C4C0F0"),
            Rim = Hex("A8F0FF"), RimFrom = Vector3.Normalize(new(.6f, .4f, -.7f)), RimStrength = 1,
            Fog = Hex("4C3F9C"), FogFrom = 11, FogTo = 24, FogStrength = .42f,
        },
        ["machines"] = new()
        {
            Sun = Vector3.Normalize(new(.43f, .7f, .57f)), SunColor = Hex("FFF0CF"), Shade = Hex("9A92C0"),
            Rim = Hex("FFE9B0"), RimFrom = Vector3.Normalize(new(-.7f, .4f, -.6f)),
            Fog = Hex("FBE3BE"), FogFrom = 20, FogTo = 84, FogStrength = .8f,
        },
        ["volcano"] = new()
        {
            Sun = Vector3.Normalize(new(-.34f, .62f, .7f)), SunColor = Hex("FFD6A8"), Shade = Hex("8464A0"), Under = Hex("F0A890"),
            Rim = Hex("FFB870"), RimFrom = Vector3.Normalize(new(.1f, .1f, -1)), RimStrength = .9f,
            Fog = Hex("E08A86"), FogFrom = 18, FogTo = 100, FogStrength = .66f,
        },
        ["magic"] = new()
        {
            Sun = Vector3.Normalize(new(-.36f, .66f, .66f)), SunColor = Hex("E2D4FF"), Shade = Hex("6A5FB4"), Under = Hex("C4C0F0"),
            Rim = Hex("A8F0FF"), RimFrom = Vector3.Normalize(new(.6f, .45f, -.65f)), RimStrength = .9f,
            Fog = Hex("6F55B8"), FogFrom = 20, FogTo = 88, FogStrength = .78f,
        },
    };
    static Vector3 Hex(string text) => Color.Parse(text).Rgb;
}
