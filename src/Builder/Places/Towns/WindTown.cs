/*
 * Builds the scene s012 by hand-placed coordinates. Build first gathers the standing props in one
 * Piece and passes it through Grounded, then adds ground and distance, and last registers on the
 * Scenery itself what needs a name: moving things, spots, views, people, walks and hours of the
 * day. Places are world coordinates with the square near the origin and the town stretching
 * towards negative Z. Nothing links a prop to the spot, smoke or glow that belongs to it except
 * equal numbers, so move them together.
 */
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>徐來鎮, s012: a square round the king's sword, kites and laundry in the wind.</summary>
static class WindTown
{
    static readonly Vector3 RedRoof = Hex("D8664C"), BlueRoof = Hex("4F7FAE"), TealRoof = Hex("4A9A96"), PlumRoof = Hex("8A5F93"), AmberRoof = Hex("DD9A4A");
    static readonly Vector3[] Plaster = [Hex("F6E7CB"), Hex("F3D9B8"), Hex("E9E2D0"), Hex("F2CFAE"), Hex("DFE3D6")];

    /// <summary>
    /// Read twice: AddSquare stands a lamp at each place and AddPeople puts the spots lamp1 to
    /// lamp6 there, so the order here decides the names.
    /// </summary>
    static readonly (float X, float Z)[] Lamps = [(-5.2f, -5.4f), (5.2f, -5.4f), (-9.6f, -2), (9.6f, -2), (-2.5f, -20.5f), (2.5f, -20.5f)];

    public static Scenery Build()
    {
        var town = new Scenery("s012");
        var things = new Piece();
        AddHouses(things);
        AddGreen(things);
        AddSquare(things);
        // Must come after the three Add calls, since it works on what the Piece holds by now;
        // ground, hills and moving things stay out of it.
        Grounded(things.Body);
        town.Add(things).Add(Ground()).Add(Distance());
        AddWind(town);
        AddPeople(town);
        AddSkies(town);
        return town;
    }

    static void AddHouses(Piece town)
    {
        // Houses on the left have positive turns and those on the right negative ones, growing
        // from 9 to 75 degrees along the sides, so that the fronts face the square.
        town.Add(new House(3) { Roof = RedRoof, Width = 4 }.Build().At(-4.9f, -13.2f, 9));
        town.Add(new House(8) { Roof = TealRoof, Wall = Plaster[3], Eaves = true, Shop = true, Width = 4.4f, Shutters = Hex("C9785A") }.Build()
            .At(5.1f, -13.4f, -8));
        town.Add(new House(5) { Roof = AmberRoof, Wall = Plaster[2], Eaves = true, Width = 4.4f, Shutters = Hex("C9625A") }.Build().At(-10.2f, -10.3f, 30));
        town.Add(new House(6) { Roof = BlueRoof, Shutters = Hex("D9A04A") }.Build().At(10.5f, -10.2f, -30));
        town.Add(new House(9) { Roof = TealRoof, Wall = Plaster[1], Width = 4.4f }.Build().At(-14.3f, -5.2f, 54));
        town.Add(new House(11) { Roof = RedRoof, Wall = Plaster[2], Eaves = true, Shop = true, Width = 4.4f }.Build().At(14.6f, -5, -54));
        town.Add(new House(13) { Roof = RedRoof, Wall = Plaster[4], Width = 4.4f }.Build().At(-17.6f, .9f, 75));
        town.Add(new House(14) { Roof = PlumRoof, Width = 4.4f }.Build().At(17.9f, 1.2f, -75));
        ReadOnlySpan<(float X, float Z, float Turn, Vector3 Roof, int Wall, bool Eaves)> behind =
        [
            (-7.5f, -18.5f, 6, PlumRoof, 1, true), (8.3f, -18.8f, -6, AmberRoof, 4, false), (-13.5f, -15.5f, 23, BlueRoof, 0, false),
            (14.3f, -15.5f, -23, RedRoof, 1, true), (-5.6f, -24, 6, AmberRoof, 3, false), (5.9f, -24.5f, -6, RedRoof, 2, false),
        ];
        // Wall is an index into Plaster and must stay within 0 to 4. The house numbers run from 15
        // to 20, clear of those used in the front row.
        for (var i = 0; i < behind.Length; i++)
        {
            var (x, z, turn, roof, wall, eaves) = behind[i];
            town.Add(new House(15 + i) { Roof = roof, Wall = Plaster[wall], Eaves = eaves, Behind = true }.Build().At(x, z, turn));
        }
        town.Add(Fortress.Tower(4, 1.6f, 9, PlumRoof).At(-19.5f, -13)).Add(Fortress.Tower(5, 1.7f, 10, TealRoof).At(20.5f, -12));
    }

    static void AddGreen(Piece town)
    {
        ReadOnlySpan<(float X, float Z, float Size, string Leaf)> trees =
        [
            (-8.3f, -8, .8f, "86B057"), (8.5f, -8.1f, .85f, "8FB85A"), (-2.9f, -16.8f, .85f, "7FAE55"), (2.95f, -17.2f, .9f, "86B057"),
            (-16.8f, -9, 1.3f, "7AA652"), (17, -9.4f, 1.35f, "7FAE55"), (-11, -22, 1.7f, "7AA652"), (11.5f, -23, 1.8f, "7FAE55"),
            (-3.4f, -30, 1.4f, "7AA652"), (3.6f, -31, 1.5f, "86B057"), (-9, -36, 2, "7AA652"), (10, -38, 2.1f, "7FAE55"),
            (-18, -44, 2.6f, "7AA652"), (19, -46, 2.7f, "7FAE55"),
        ];
        // The tree's number comes from its place, cut towards zero: -8.3 and -8 give -265.3, so
        // -265. Moving a tree can therefore change its number too. Trees nearer than Z -20 get 2
        // as the last argument, those behind it 1.
        foreach (var (x, z, size, leaf) in trees)
            town.Add(new Piece().Add(Greenery.Tree((int)(x * 31 + z), Hex(leaf), z > -20 ? 2 : 1)).At(x, z, 0, size));
        ReadOnlySpan<(float X, float Z, string Flower)> bushes =
            [(-2.9f, -10.9f, "F2A0AC"), (2.8f, -11.1f, "FFE08A"), (-7.6f, -10.6f, "FFF2D8"), (7.9f, -10.8f, "F2A0AC"), (-12.2f, -7.3f, "FFE08A"),
                (12.6f, -7.2f, "FFF2D8")];
        foreach (var (x, z, flower) in bushes)
            town.Add(new Piece().Add(Greenery.Bush((int)(x * 31 + z), Hex("86B057"), Hex(flower))).At(x, z, 0, .85f));
    }

    static void AddSquare(Piece town)
    {
        for (var i = 0; i < Lamps.Length; i++)
            town.Add(Market.Lamp().At(Lamps[i].X, Lamps[i].Z));
        void Put(Mesh thing, float x, float z, float turn = 0, float scale = 1) => town.Add(new Piece().Add(thing).At(x, z, turn, scale));
        // The sword is raised before the whole is scaled, so it ends at 3.05 * .92, about 2.8. The
        // glow at dusk repeats these steps.
        Put(Fountain.Build().Add(Fountain.Sword().Move(0, 3.05f, 0)), 0, -4.6f, 0, .92f);
        Put(Market.Stall(2, Red, "E8604F", "F0B64A", "8FBF56", "E8604F"), -8.9f, -4.6f, 31);
        Put(Market.Stall(5, Hex("4A9A96"), "F0B64A", "E8604F", "F2A0AC", "8FBF56"), 9.3f, -5.2f, -34);
        Put(Market.Barrel(), -6.9f, -5.9f);
        Put(Market.Crate(), -6.7f, -5, 17, .62f);
        Put(Market.Crate(), 7, -6, -11, .7f);
        Put(Market.Barrel(), 11.4f, -4);
        Put(Market.Barrel(), 11.9f, -4.7f, 0, .9f);
        Put(Market.Board(), 6.1f, -1.9f, -20);
        // Turned before they are moved, so that each turns about its own origin; the angles are
        // those of the houses behind them.
        town.Add(Market.Banner(Blue).Turn(0, 30).Move(-9, 4.35f, -7.95f)).Add(Market.Banner(Red).Turn(0, -30).Move(9.2f, 4.35f, -7.9f));
    }

    static Mesh Ground()
    {
        var ground = new Paving(Hex("DFC9A6"), Hex("C7AE90"), Hex("CF9C80")).Build().Move(0, 0, -2);
        // Disc and road are lowered by different amounts, because overlapping faces at one height
        // would flicker.
        ground.Add(Disc(120, 32).Move(0, -.04f, -40).Paint("B5BA72", Look.NoRim));
        return ground.Add(Box(5, .02f, 50).Move(0, -.02f, -38).Paint("D8C09C", Look.NoRim));
    }

    /// <summary>Hills and the king's castle, pale in the mist.</summary>
    static Piece Distance()
    {
        var far = new Piece();
        ReadOnlySpan<(float X, float Z, float Wide, float High, float Deep)> hills = [(-17, -52, 13, 6, 9), (0, -70, 34, 5.2f, 16),
            (-46, -80, 40, 13, 18), (48, -82, 42, 15, 18), (-90, -100, 50, 22, 20), (92, -104, 52, 24, 20)];
        foreach (var (x, z, wide, high, deep) in hills)
            far.Add(Ball(wide, high, deep, 28, 12).Move(x, -1, z).Paint("9DB07A"));
        // The castle stands on the second hill. It is 8 in front of the hill's centre, half of its
        // depth of 16, where the surface is at 5.2 * sqrt(1 - .25) - 1, about 3.5. If that hill
        // changes, this height must follow.
        return far.Add(Fortress.Castle(BlueRoof).At(0, -62, 0, .34f, 3.5f));
    }

    static void AddWind(Scenery town)
    {
        // Three strings meet near x -3.1 and 3.3 and are joined into one mesh, so they swing
        // together.
        var bunting = Market.Bunting(new(-3.1f, 0, 0), new(3.3f, -.1f, -.2f), .55f).Add(Market.Bunting(new(-8.2f, -.7f, 2.2f), new(-3.2f, 0, 0), .45f))
            .Add(Market.Bunting(new(3.3f, -.1f, -.2f), new(8.6f, -.7f, 2.2f), .45f));
        town.Move("bunting", bunting, new(0, 6.3f, -11), t => new() { Turn = new(Wave(t, 8, 7), 0, 0) });

        // Washing hangs from bamboo poles under the upper windows, as everywhere in this country.
        foreach (var (i, position, turn) in new[] { (0, new Vector3(-4.55f, 4.58f, -10.55f), 9), (1, new Vector3(4.8f, 4.5f, -10.6f), -8) })
        {
            var washing = Market.Line(new(-.75f, 0, 0), new(.75f, 0, 0), .02f, .5f, n => Market.Washing(i * 3 + n).Scale(.9f));
            // The second line runs .06 ahead of the first, or both would swing in step.
            town.Move($"washing{i + 1}", washing, position, t => new() { Turn = new(Wave(t + i * .06f, 6, 9), 0, 0) }, new(9, turn, 0));
        }

        // Each kite is shifted by another .31 in time, and its tilt runs .1 ahead of its sideways
        // drift.
        foreach (var (i, position, left, right) in new[] { (1, new Vector3(-4, 9.7f, -27), Red, Gold), (2, new(4.7f, 9.1f, -25), Blue, Ivory),
            (3, new(-13, 14, -30), Teal, Orange) })
            town.Move($"kite{i}", Windy.Kite(left, right), position,
                t => new() { Move = new(Wave(t + i * .31f, 2, 1.1f), Wave(t + i * .31f, 4, .35f), 0), Turn = new(0, 0, Wave(t + i * .31f + .1f, 2, 14)) },
                new(-18, 0, 12));

        town.Add(Windy.Mill(RedRoof).At(-15.5f, -47, 14, 1.15f, 4.6f));
        // The hub must fit the mill above: .65 and 2.6 from its centre is the direction of its
        // turn of 14 degrees, and 12.65 is 4.6 + 7 * 1.15. Two whole turns per unit of t bring the
        // sails back to their first pose.
        town.Move("sails", Windy.Sails().Scale(1.15f), new(-14.85f, 12.65f, -44.4f), t => new() { Turn = new(0, 0, t * 360 * 2) }, new(0, 14, 0));
        // Placed by hand over the first house and the blue-roofed one at the right; the smoke does
        // not follow if they move.
        AddSmoke(town, 1, new(-3.8f, 9.3f, -13.9f));
        AddSmoke(town, 2, new(12, 9, -11.8f));
    }

    static void AddSmoke(Scenery town, int chimney, Vector3 from) => Windy.AddSmoke(town, $"smoke{chimney}", from, Hex("FFF8EC"), 3, 1);

    static void AddPeople(Scenery town)
    {
        for (var i = 0; i < Lamps.Length; i++)
            town.Spot($"lamp{i + 1}", Lamps[i].X, 2.75f, Lamps[i].Z);
        town.View("DefaultAnchor", new(0, 3.5f, 13.4f), new(0, 1.95f, 0));
        // WebPictures asks for this view by name.
        town.View("LoginAnchor", new(0, 1.9f, 10.5f), new(0, 2.3f, 0));

        // In the order of the people's table: 關心 by the fountain, 包修, 金不換, 田言, 花開, 簡約 and four more.
        town.Person("npc1", 2.95f, -2.7f, -15);
        town.Person("npc2", 4.75f, 1.3f, -27);
        town.Person("npc3", 7.45f, -.9f, -35, aside: 30);
        ReadOnlySpan<(float X, float Z, float Turn, float Aside)> people =
            [(-4.75f, .3f, 34, 0), (-6.9f, -.9f, 40, -32), (1.25f, 2.1f, -9, 0), (-2.25f, 1.4f, 26, -50),
            (-4.35f, -3, 29, 0), (4.45f, -1.9f, -29, 0), (-.8f, 2.8f, 8, 0)];
        // Goes on after the three above, from npc4 to npc10; an entry put in between renames those
        // after it.
        for (var i = 0; i < people.Length; i++)
            town.Person($"npc{i + 4}", people[i].X, people[i].Z, people[i].Turn, aside: people[i].Aside);
        // About .35 in front of the notice board from AddSquare, with the same turn of -20.
        town.Person("board", 5.98f, -1.57f, -20);
        // So the mark hangs at -1.7 + 5.2 = 3.5, above the board.
        town.Spot("LeaderboardTrans", 6.1f, -1.7f, -1.9f);       // its mark floats 5.2 m higher
        town.Person("bar", 4, -10.3f, -8);
        town.Person("castle", 0, -11.5f, 0);
        town.Travel(-3.2f, -7.4f, 100);
        // Points are X and Z. This walk crosses in front of the fountain; the second passes it on
        // the right and the third on the left.
        town.Walk(1, new(-11, 1.2f), new(-5.8f, 2), new(-3.6f, 1.1f), new(-2.9f, 0), new(0, 0), new(3.2f, -.4f), new(6.1f, .2f), new(11, .8f));
        town.Walk(2, new(.7f, -24), new(.8f, -12), new(3.8f, -8.4f), new(6.8f, -4.4f), new(7.1f, -2.9f), new(11, -.8f));
        town.Walk(3, new(-10.4f, 0), new(-5.8f, -4.5f), new(-4.5f, -5.2f), new(-4.9f, -7.6f), new(-4.2f, -8.9f), new(-1.2f, -9.8f), new(-.7f, -24));
    }

    static void AddSkies(Scenery town)
    {
        var day = Heaven.Dome([(0, "F6F3DA"), (5, "A6DCEC"), (11, "57AEDE"), (40, "4A9AD2")]);
        day.Add(Heaven.Clouds(Vector3.One, Hex("D9ECF5"), (-19, 5, 10), (18, 4.5f, 12), (-6.5f, 4, 6), (7, 5, 7), (-44, 9, 14), (47, 10, 15),
            (-80, 6, 13), (85, 7, 14)));
        town.Hours.Add(new("day", "town", day));

        var dusk = Heaven.Dome([(0, "FFD08A"), (3, "EE8D72"), (7, "B0608F"), (13, "5B4590"), (22, "2C2A63")], (0, 1, 26, "FFDCA0")).Add(Heaven.Stars(220));
        // The clouds keep their places from the day, split here into two colourings; the two
        // farthest are left out.
        dusk.Add(Heaven.Clouds(Hex("C56F98"), Hex("94558F"), (-19, 5, 10), (7, 5, 7), (-44, 9, 14), (47, 10, 15)));
        dusk.Add(Heaven.Clouds(Hex("F2A07C"), Hex("CF7484"), (18, 4.5f, 12), (-6.5f, 4, 6)));
        // WebPictures looks for the hour named dusk with First, which throws if there is none. The
        // glow is raised, scaled and only then moved back, to match the sword on the fountain.
        town.Hours.Add(new("dusk", "dusk", dusk) { Windows = Hex("FFCF78"), Lamps = Hex("FFDF8F"), Shine = [Hex("FFB45A")],
            Aglow = Fountain.Glow().Move(0, 3.05f, 0).Scale(.92f).Move(0, 0, -4.6f) });
    }
}
