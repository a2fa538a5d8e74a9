namespace Velmora.Builder.Figures;

/// <summary>What the classes wear, from one star to six.</summary>
public static class Costumes
{
    /// <summary>Without any armour: what one cooks soup in.</summary>
    public static readonly Costume Plain = new(Cut.Tunic, Hex("5C97D6"))
        { BareHands = true, Trim = Ivory, Second = Ivory, Scarf = Red, Charge = Charge.Bowl };

    /// <summary>Copper, silver and gold, then gold set with emerald, sapphire and ruby.</summary>
    static readonly Vector3[] Trims = [Hex("E8AC5E"), Hex("D5DCEB"), Gold, Gold, Gold, Hex("FFD36B")];
    static readonly Vector3[] Gems = [Palette.Bone, Sky, Red, Hex("3DBE84"), Hex("4B7FE8"), Hex("E0405A")];
    static readonly Vector3[] Metals = [Hex("BFC6D6"), Hex("A9B6CF"), Steel, Hex("A9D3C6"), Hex("8FA9E0"),
        Hex("F0CE7C")];

    /// <summary>A class at its best known, three stars.</summary>
    sealed record Look(Costume Costume, Hat Hat);

    static readonly Look[] Classes =
    [
        new(new(Cut.Tunic, Hex("B98A5E")) { Trim = Leather, Second = Hex("E9DCC0"), Scarf = Hex("7FA65A") },
            new(HatKind.Cap, Hex("7FA65A")) { Trim = Leather }),
        new(new(Cut.Plate, Red) { Cloak = Red, Charge = Charge.Star }, new(HatKind.Helm, Red)),
        new(new(Cut.Plate, Blue) { Cloak = Blue, Charge = Charge.Cross, Metal = Hex("DFE6F4") },
            new(HatKind.Wings, Blue) { Feather = Ivory, Metal = Hex("DFE6F4") }),
        new(new(Cut.Robe, Violet) { Second = Hex("F4E6CF"), Gem = Hex("7FE0F0") },
            new(HatKind.Wizard, Violet) { Gem = Hex("7FE0F0") }),
        new(new(Cut.Robe, Hex("4B3A63")) { Second = Hex("A7C76A"), Trim = Hex("8FD05A"), Mantle = Hex("3A2C50"),
            Gem = Hex("A6F06A") },
            new(HatKind.Horns, Hex("3A2C50"))),
        new(new(Cut.Leather, Green) { Second = Hex("F0DFB8"), Sleeves = Hex("F0DFB8"), Quiver = true },
            new(HatKind.Feather, Hex("4F8446"))),
        new(new(Cut.Leather, Hex("F0B64A")) { Vest = Hex("E88A3C"), Trim = Red, Trousers = Hex("C2503C") },
            new(HatKind.Beret, Hex("E5703C")) { Trim = Red, Feather = Ivory }),
        new(new(Cut.Tunic, Hex("E9DCC0")) { Second = Red, Trim = Red, Sleeves = null, Gloves = Red,
            Trousers = Hex("6A4A3C") },
            new(HatKind.Band, Red)),
        new(new(Cut.Leather, Hex("534C70"))
            {
                Vest = Hex("3F3A55"), Second = Hex("2F2B42"), Trim = Hex("E05A6A"), Sleeves = Hex("2F2B42"),
                Gloves = Hex("3F3A55"), Scarf = Hex("D24F5F"), Boots = Hex("3A3348"),
            },
            new(HatKind.Hood, Hex("46405F")) { Trim = Hex("D24F5F") }),
        new(new(Cut.Robe, Hex("FBF3E2")) { Second = Hex("57B0B8"), Mantle = Hex("FBF3E2"), Gem = Hex("FF8F8A") },
            new(HatKind.Veil, Hex("FFFAF0")) { Gem = Hex("FF8F8A") }),
        new(new(Cut.Leather, Hex("C8643F")) { Vest = Hex("2F8F8A"), Second = Palette.Bone, Trim = Palette.Bone, Sleeves = null },
            new(HatKind.Antlers, Red)),
    ];

    public static int ClassCount => Classes.Length;

    /// <summary>Classes and stars of those that are an item.</summary>
    public static IEnumerable<(int Type, int Star)> Worn(Content content) =>
        from type in Enumerable.Range(0, ClassCount) from star in Enumerable.Range(1, 6) where content.Looks.Contains($"a{type:00}{star}") select (type, star);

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
        Ivory) { Cloak = Aged(((Vector3[])[Red, Green, Violet])[kind - 1], star), Trim = Trims[star - 1] };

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
    static Vector3 TrimOf(Vector3 own, int star) => star == 3 || star == 1 && own != Gold ? own : Trims[star - 1];

    /// <summary>One star looks worn a little, two are plain, from four on the dye gets deeper.</summary>
    static Vector3 Aged(Vector3 color, int star) => star switch
    {
        1 => color.Mix(Hex("C9B08C"), .07f),
        2 => color.Mix(Hex("C9C2B4"), .18f),
        4 => color.Mix(Hex("1F6B52"), .16f),
        5 => color.Mix(Hex("26408F"), .22f),
        6 => color.Mix(Hex("8E1F3C"), .16f),
        _ => color,
    };
}
