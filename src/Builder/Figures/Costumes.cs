using System.Numerics;
using Velmora.Builder.Modelling;

namespace Velmora.Builder.Figures;

/// <summary>What the classes wear, from one star to six.</summary>
public static class Costumes
{
    /// <summary>Without any armour: what one cooks soup in.</summary>
    public static readonly Costume Plain = new(Cut.Tunic, Palette.Hex("5C97D6"))
        { BareHands = true, Trim = Palette.Ivory, Second = Palette.Ivory, Scarf = Palette.Red, Charge = Charge.Bowl };

    /// <summary>Copper, silver and gold, then gold set with emerald, sapphire and ruby.</summary>
    static readonly Vector3[] Trims = [Palette.Hex("E8AC5E"), Palette.Hex("D5DCEB"), Palette.Gold, Palette.Gold, Palette.Gold, Palette.Hex("FFD36B")];
    static readonly Vector3[] Gems = [Palette.Bone, Palette.Sky, Palette.Red, Palette.Hex("3DBE84"), Palette.Hex("4B7FE8"), Palette.Hex("E0405A")];
    static readonly Vector3[] Metals = [Palette.Hex("BFC6D6"), Palette.Hex("A9B6CF"), Palette.Steel, Palette.Hex("A9D3C6"), Palette.Hex("8FA9E0"),
        Palette.Hex("F0CE7C")];

    /// <summary>A class at its best known, three stars.</summary>
    sealed record Look(Costume Costume, Hat Hat);

    static readonly Look[] Classes =
    [
        new(new(Cut.Tunic, Palette.Hex("B98A5E")) { Trim = Palette.Leather, Second = Palette.Hex("E9DCC0"), Scarf = Palette.Hex("7FA65A") },
            new(HatKind.Cap, Palette.Hex("7FA65A")) { Trim = Palette.Leather }),
        new(new(Cut.Plate, Palette.Red) { Cloak = Palette.Red, Charge = Charge.Star }, new(HatKind.Helm, Palette.Red)),
        new(new(Cut.Plate, Palette.Blue) { Cloak = Palette.Blue, Charge = Charge.Cross, Metal = Palette.Hex("DFE6F4") },
            new(HatKind.Wings, Palette.Blue) { Feather = Palette.Ivory, Metal = Palette.Hex("DFE6F4") }),
        new(new(Cut.Robe, Palette.Violet) { Second = Palette.Hex("F4E6CF"), Gem = Palette.Hex("7FE0F0") },
            new(HatKind.Wizard, Palette.Violet) { Gem = Palette.Hex("7FE0F0") }),
        new(new(Cut.Robe, Palette.Hex("4B3A63")) { Second = Palette.Hex("A7C76A"), Trim = Palette.Hex("8FD05A"), Mantle = Palette.Hex("3A2C50"),
            Gem = Palette.Hex("A6F06A") },
            new(HatKind.Horns, Palette.Hex("3A2C50"))),
        new(new(Cut.Leather, Palette.Green) { Second = Palette.Hex("F0DFB8"), Sleeves = Palette.Hex("F0DFB8"), Quiver = true },
            new(HatKind.Feather, Palette.Hex("4F8446"))),
        new(new(Cut.Leather, Palette.Hex("F0B64A")) { Vest = Palette.Hex("E88A3C"), Trim = Palette.Red, Trousers = Palette.Hex("C2503C") },
            new(HatKind.Beret, Palette.Hex("E5703C")) { Trim = Palette.Red, Feather = Palette.Ivory }),
        new(new(Cut.Tunic, Palette.Hex("E9DCC0")) { Second = Palette.Red, Trim = Palette.Red, Sleeves = null, Gloves = Palette.Red,
            Trousers = Palette.Hex("6A4A3C") },
            new(HatKind.Band, Palette.Red)),
        new(new(Cut.Leather, Palette.Hex("534C70"))
            {
                Vest = Palette.Hex("3F3A55"), Second = Palette.Hex("2F2B42"), Trim = Palette.Hex("E05A6A"), Sleeves = Palette.Hex("2F2B42"),
                Gloves = Palette.Hex("3F3A55"), Scarf = Palette.Hex("D24F5F"), Boots = Palette.Hex("3A3348"),
            },
            new(HatKind.Hood, Palette.Hex("46405F")) { Trim = Palette.Hex("D24F5F") }),
        new(new(Cut.Robe, Palette.Hex("FBF3E2")) { Second = Palette.Hex("57B0B8"), Mantle = Palette.Hex("FBF3E2"), Gem = Palette.Hex("FF8F8A") },
            new(HatKind.Veil, Palette.Hex("FFFAF0")) { Gem = Palette.Hex("FF8F8A") }),
        new(new(Cut.Leather, Palette.Hex("C8643F")) { Vest = Palette.Hex("2F8F8A"), Second = Palette.Bone, Trim = Palette.Bone, Sleeves = null },
            new(HatKind.Antlers, Palette.Red)),
    ];

    public static int ClassCount => Classes.Length;

    /// <param name="type">A class as in EJob, or 0 for travellers.</param>
    /// <param name="star">1 to 6.</param>
    public static Costume Of(int type, int star)
    {
        var costume = Classes[type].Costume;
        return costume with
        {
            Star = star,
            Main = Aged(costume.Main, star),
            Vest = Aged(costume.Vest, star),
            Mantle = costume.Mantle is { } mantle ? Aged(mantle, star) : null,
            Cloak = costume.Cloak is { } cloak ? Aged(cloak, star) : null,
            Trim = TrimOf(costume.Trim, star),
            Metal = star == 3 ? costume.Metal : Metals[star - 1],
            Gem = star is 1 or 3 ? costume.Gem : Gems[star - 1],
            Scarf = costume.Scarf is { } scarf ? Aged(scarf, star) : star == 6 && costume.Cut == Cut.Leather ? Gems[5] : null,
        };
    }

    /// <summary>Cloaks that are worn for their worth, by kind from 1 to 3; only their pictures are seen.</summary>
    public static Costume Cape(int kind, int star) => new(Cut.Tunic,
        Palette.Ivory) { Cloak = Aged(((Vector3[])[Palette.Red, Palette.Green, Palette.Violet])[kind - 1], star), Trim = Trims[star - 1] };

    public static Hat HatOf(int type, int star)
    {
        var hat = Classes[type].Hat;
        return hat with
        {
            Main = Aged(hat.Main, star),
            Trim = TrimOf(hat.Trim, star),
            Metal = star == 3 ? hat.Metal : Metals[star - 1],
            Gem = star is 1 or 3 ? hat.Gem : Gems[star - 1],
            Feather = star is 3 or 1 ? hat.Feather : hat.Feather.Mix(Gems[star - 1], .75f),
        };
    }

    /// <summary>A helmet alone: the game lays the knight's own hair under it.</summary>
    public static Model Helmet(string name, int type, int star) => new Model(name) { Bones = Hair.Bones }.With("hat", HatOf(type, star).Make());

    /// <summary>Beginners wear the colours of their class; later, all edges are of metal.</summary>
    static Vector3 TrimOf(Vector3 own, int star) => star == 3 || star == 1 && own != Palette.Gold ? own : Trims[star - 1];

    /// <summary>One star looks worn a little, two are plain, from four on the dye gets deeper.</summary>
    static Vector3 Aged(Vector3 color, int star) => star switch
    {
        1 => color.Mix(Palette.Hex("C9B08C"), .07f),
        2 => color.Mix(Palette.Hex("C9C2B4"), .18f),
        4 => color.Mix(Palette.Hex("1F6B52"), .16f),
        5 => color.Mix(Palette.Hex("26408F"), .22f),
        6 => color.Mix(Palette.Hex("8E1F3C"), .16f),
        _ => color,
    };
}
