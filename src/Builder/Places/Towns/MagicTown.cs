/*
 * Builds the scene s014: Build gathers towers, lamps and board in one Piece, darkens it towards
 * the ground, and adds the paved square and the distant isle with the tree unshaded. AddFloating
 * and AddBooks register what moves, as functions of loop time from 0 to 1; they use whole numbers
 * of waves and turns so that the loop closes. AddPeople adds spots, cameras and walks, and AddSky
 * the night and a sea of clouds that drifts. The lamps, their crystals, their spots and the
 * colours that shine from them are set in four methods and must agree in place and order.
 */
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Places.Parts.Magic;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>有借城, s014: floating stones round a hollow tree that lends books, under a full moon.</summary>
static class MagicTown
{
    const float Radius = 7.9f, Middle = -1.3f;
    static readonly Vector3 Floor = Hex("7386CF"), Light = Hex("FFD584");

    public static Scenery Build()
    {
        var town = new Scenery("s014");
        var things = new Piece();
        things.Add(Isle(1, 3.9f, 4.2f).Move(-10.2f, -.25f, -10.2f)).Add(Isle(2, 3.9f, 4.4f).Move(11, -.25f, -10.2f));
        things.Add(Library.Tower(2, Hex("5A4AC0"), .6f, (1.95f, 0, false), (1, 1, true), (1.7f, 2, false), (.85f, 3, true)).At(-9.9f, -10.5f, 19.5f, .9f));
        things.Add(Library.Tower(5, Hex("A8407A"), -.55f, (1.95f, 3, false), (.85f, 2, true), (1.05f, 4, true), (1.6f, 5, false))
            .At(10.7f, -10.6f, -20.6f, .92f));
        things.Add(new Piece().Add(Lamp()).At(-5, -5.6f, 0, 1.12f)).Add(new Piece().Add(Lamp()).At(5, -5.6f, 180, 1.12f));
        things.Add(new Piece().Add(Market.Board(PaleStone, Frame, Hex("A8407A"))).At(-5.8f, -2.2f, 42));
        // Only what is in things by now is darkened, to nine tenths at height 0 and below, fading
        // out at 3. The result is dropped, so this relies on the vertices being changed in place.
        Grounded(things.Body, 3, .1f);
        // The isle and its tree form one Piece, so they are shrunk to .86 and lifted by 1.8
        // together.
        town.Add(things).Add(Square()).Add(new Piece().Add(Isle(3, 6.4f, 6)).Add(Library.Tree()).At(6.4f, -32, 0, .86f, 1.8f));
        AddFloating(town);
        AddPeople(town);
        AddSky(town);
        return town;
    }

    static Mesh Square()
    {
        // Radii below are in 1024ths of this edge, 7.55. Lines is given the same unit, so its
        // drawing grows and shrinks with the paving.
        const float Edge = Radius - .35f, Unit = Edge / 1024;
        var dice = new Random(4);
        var square = Disc(Edge, 72).Paint(Hex("5264B0"), Look.NoRim);
        ReadOnlySpan<(int From, int To, int Count)> rings = [(0, 150, 6), (150, 300, 12), (300, 360, 40), (360, 500, 16), (500, 640, 22),
            (640, 700, 60), (700, 860, 26), (860, 1024, 30)];
        // The first ring begins at 0, so its inner radius is raised to .12, plus .03 for the
        // joint; otherwise its six stones would run to a point. The .41 turns each ring against
        // the last so that joints do not line up.
        for (var ring = 0; ring < rings.Length; ring++)
            for (var i = 0; i < rings[ring].Count; i++)
                square.Add(Paving.RingStone(MathF.Max(.12f, rings[ring].From * Unit) + .03f, rings[ring].To * Unit - .03f,
                    (i + ring * .41f) * MathF.Tau / rings[ring].Count, MathF.Tau / rings[ring].Count,
                    Floor * (.93f + .1f * dice.NextSingle()), joint: .055f, blunt: .02f));
        // The move carries paving and lines together to Middle. What is added after it has to
        // bring its own shift, as the next three do.
        square.Add(Lines(Unit)).Move(0, .02f, Middle);
        square.Add(Lathe([(Radius - .8f, -1.5f), (Radius - .25f, -.9f), (Radius - .25f, -.42f), (Radius, -.34f), (Radius, -.02f),
            (Radius - .4f, -.02f)], 64).Move(0, .04f, Middle).Paint(PaleStone, Look.NoRim));
        square.Add(Ring(Radius - .36f, .07f, 72, 5).Move(0, .03f, Middle).Paint(Gold, Look.Metal));
        return square.Add(Isle(6, Radius * .9f, 5, DarkStone).Move(0, -1.9f, Middle));
    }

    /// <summary>A star of two squares between two rings, with the phases of the moon.</summary>
    static Mesh Lines(float unit)
    {
        // Angles count in eighths of a turn, with 0 along the second axis; going past 8 simply
        // comes round again.
        static Vector2 Turned(float eighths, float radius) => new Vector2(MathF.Sin(eighths * MathF.PI / 4), MathF.Cos(eighths * MathF.PI / 4)) * radius;
        // The star's points and the ring at 668 lie on the narrow paving ring 640 to 700, the
        // inner circle on 300 to 360, and the moons on 700 to 860. Changed rings in Square need
        // changed numbers here.
        var (star, moons) = (664 * unit, 770 * unit);
        var sigil = new Sigil(Hex("B9DCFF"), Floor).Circle(Vector2.Zero, 668 * unit).Circle(Vector2.Zero, 332 * unit, 48);
        // Joining each point to the next but one gives two separate squares, one of the even
        // points and one of the odd.
        for (var i = 0; i < 8; i++)
            sigil.Line(Turned(i, star), Turned(i + 2, star)).Spot(Shape.Star(.34f, 4, .22f), Turned(i, star));
        sigil.Shine = .07f;
        for (var i = 0; i < 8; i++)
        {
            // The half step puts each moon between two points of the star.
            var moon = Turned(i + .5f, moons);
            sigil.Circle(moon, .34f, 20);
            // From new to full and back: an arc of the rim closed by a flatter one.
            var phase = 1 - MathF.Abs(4 - i) / 4f;
            // A new moon, phase 0, keeps only its rim. The factor 2 * phase - 1 bends the second
            // arc: -.5 at a quarter gives a crescent, 0 at a half a straight edge, 1 a full disc.
            // Its end points are skipped because the first arc already has them.
            if (phase > 0)
                sigil.Spot([.. Shape.Arc(.27f, -MathF.PI / 2, MathF.PI / 2, 10), .. Shape.Arc(.27f, MathF.PI / 2, MathF.PI * 1.5f, 10)
                    .Select(p => (p.X * (2 * phase - 1), p.Y)).Skip(1).SkipLast(1)], moon);
        }
        return sigil.Mesh;
    }

    static void AddFloating(Scenery town)
    {
        var path = new Curve(new(.2f, -.1f, -9.7f), new(-1.3f, .35f, -13), new(.2f, 1, -17), new(3.2f, 1.75f, -21), new(5, 2.2f, -25.5f));
        // Even and odd steps are separate moving things, so that neighbours can bob differently.
        foreach (var half in (ReadOnlySpan<int>)[0, 1])
        {
            var steps = new Mesh();
            for (var i = half; i < 9; i += 2)
            {
                // Steps shrink from 1.25 at the near end to 1.01 at the ninth, which i / 8 puts
                // exactly at the end of the path.
                var size = 1.25f - .03f * i;
                steps.Add(Box(2.1f * size, .24f, 1.05f, .06f).Paint(PaleStone)
                    .Add(Plate(1.5f * size, .05f).Move(0, -.02f, .53f).Paint(Cyan, Look.Glow))
                    .Add(Rock(.62f, 1).Scale(1.45f * size, .62f, .7f).Move(0, -.28f, 0).Paint(DarkStone)).Turn(0, 7 * MathF.Sin(i * 2))
                        .Move(path.At(i / 8f)));
            }
            // The steps already lie along the path, hence no position. They bob four times a loop;
            // a shift of .13 is .52 of one wave, so one half rises while the other sinks.
            town.Move($"steps{half + 1}", steps, default, t => new() { Move = new(0, Wave(t + half * .13f, 4, .05f), 0) });
        }
        foreach (var (i, x, y, z, radius, keel, hat) in new[] { (1, -8.4f, 5f, -28f, 2.2f, 2.8f, "5A4AC0"),
            (2, -13.8f, 2.4f, -34f, 3.1f, 3.7f, "A8407A"), (3, 17f, 6.6f, -34f, 2.4f, 2.9f, "5A4AC0") })
        {
            var isle = new Piece().Add(Isle(i + 10, radius, keel)).Add(Spire(radius * .26f, radius * .95f, Hex(hat), .4f).At(-.3f, 0, 0, 1, .1f));
            foreach (var side in (ReadOnlySpan<float>)[.55f, -.6f])
                isle.Add(Rock(radius * .3f, 2).Move(side * radius, radius * .34f, .4f).Paint(side > 0 ? "6F8AE8" : "8A78E0"))
                    .Add(Cylinder(radius * .07f, radius * .05f, radius * .3f, 5).Move(side * radius, radius * .1f, .4f).Paint("6A4A78"));
            // Move takes a single mesh, so the panes are joined to the body with a fixed glow. The
            // hour's window colour does not reach them, as it is applied only to panes in the set.
            isle.Body.Add(isle.Panes.Paint(Light, Look.Glow));
            town.Move($"isle{i}", isle.Body, new(x, y, z), t => new() { Move = new(0, Wave(t + i * .3f, 2, .3f), 0) });
        }
        // Each crystal hovers at its lamp spot, and the colours follow the order of Shine in
        // AddSky. Four whole turns end where they began.
        foreach (var (i, x, color) in new[] { (1, -5f, Cyan), (2, 5f, Rosy) })
            town.Move($"crystal{i}", Crystal(.18f, .74f, color), new(x, 2.91f, -5.6f),
                t => new() { Move = new(0, Wave(t, 6, .05f), 0), Turn = new(0, t * 360 * 4, 0) });
        AddBooks(town);
    }

    /// <summary>Books that have not been returned fly about.</summary>
    static void AddBooks(Scenery town)
    {
        foreach (var (i, position, size, turn) in new[] { (1, new Vector3(-3.5f, 5.5f, -15), 1.05f, 20), (2, new(-2.9f, 7.15f, -17), .9f, 11),
            (3, new(-5.4f, 7, -18), .85f, 29) })
        {
            // The book itself is an empty mesh that only carries its wings: drift and size are set
            // here once. It must come before them, since they name it as their parent.
            town.Move($"book{i}", new(), position, t => new() { Move = new(Wave(t + i * .2f, 1, 1.2f), Wave(t + i * .4f, 3, .25f), 0), Scale = size },
                new(0, turn, 0));
            // The left wing is turned by 180 degrees, so its angle is negated to make both beat
            // upwards together. They swing between -4 and 40 degrees, 16 times a loop, or once
            // every 1.5 seconds.
            foreach (var (side, left) in new[] { ("right", 0), ("left", 1) })
                town.Move($"book{i}_{side}", Wing(Library.Covers[i * 2 % 5]).Turn(0, left * 180), default,
                    t => new() { Turn = new(0, 0, (18 + Wave(t + i * .02f, 16, 22)) * (1 - 2 * left)) }, new(43, 0, 0), $"book{i}");
        }
    }

    static void AddPeople(Scenery town)
    {
        // These numbers pick the colours in Shine: "lamp1" gets the first, "lamp2" the second.
        town.Spot("lamp1", -5, 2.91f, -5.6f);
        town.Spot("lamp2", 5, 2.91f, -5.6f);
        town.View("DefaultAnchor", new(-.5f, 4, 14.2f), new(.05f, 2.9f, 0));
        town.View("LoginAnchor", new(0, 6.5f, 19.5f), new(0, 4.6f, 0));
        ReadOnlySpan<(float X, float Z, float Turn, float Aside, float Taller)> people =
            [(-4.3f, .3f, 31, 0, 0), (3.9f, -.45f, -26, 0, 0), (2.3f, -1.4f, -30, -6, 0), (5.9f, -1, -34, 0, .45f),      // the fourth is 畢還
            (-1.9f, -1.3f, 23, 0, 0), (-.35f, 2.5f, 9, 0, 0), (-3.5f, -4.2f, 26, 20, 0), (.9f, -4.9f, -8, 0, 0)];
        // Taller lifts only the camera and its target; the spot itself stays at height 0. The
        // names follow the order of the list.
        for (var i = 0; i < people.Length; i++)
            town.Person($"npc{i + 1}", people[i].X, people[i].Z, people[i].Turn, people[i].Aside, people[i].Taller);
        town.Person("board", -5.45f, -1.85f, 42);
        town.Spot("LeaderboardTrans", -5.8f, -1.7f, -2.2f);
        town.Person("bar", 10, -7.4f, -20.6f, aside: 8);
        town.Person("castle", .1f, -7.9f, 0);
        town.Travel(4.3f, -3.1f, -25);
        town.Walk(1, new(0, -8), new(-.4f, -4), new(.5f, -.3f), new(2.4f, .9f), new(5.1f, 1.2f), new(2.2f, .6f), new(.4f, -.3f), new(-.4f, -4), new(0, -8));
        town.Walk(2, new(-.95f, -8), new(-1.8f, -6), new(-3.2f, -2.5f), new(-2.7f, .4f), new(-1.6f, .2f), new(-2.9f, -.3f), new(-3.2f, -2.5f),
            new(-1.8f, -6), new(-.95f, -8));
        town.Walk(3, new(.95f, -8), new(2.5f, -6.2f), new(2.5f, -4.6f), new(2.2f, -3.1f), new(2.5f, -4.6f), new(2.5f, -6.2f), new(.95f, -8));
    }

    static void AddSky(Scenery town)
    {
        // Shared by the glow in the dome and the moon, so that the glow stays behind the moon.
        const float Right = 11.5f, Up = 7.1f;
        var night = Heaven.Dome([(-90, "6F55B8"), (-12, "A866BC"), (0, "D692C8"), (2, "A866BC"), (5, "6A46A8"), (10, "342C80"), (16, "17194A")],
            (Right, Up, 17, "B89AE8")).Add(Heaven.Stars(420));
        // The paler disc is smaller and shifted up and to the left, which leaves a darker rim,
        // widest at the lower right. Steps of .2 in depth keep the discs and spots from lying in
        // one plane.
        var moon = Disc(17.6f, 48).Turn(90).Paint("F3E4FF").Add(Disc(16.4f, 48).Turn(90).Move(-1.1f, 1.1f, .2f).Paint("FFF6EA"));
        foreach (var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)[(-7.3f, 4.9f, 2.8f), (-1.4f, 10.5f, 1.5f), (-10, -2.8f, 1.8f),
            (2.1f, -4.9f, 4.2f), (-4.2f, -10, 2.1f)])
            moon.Add(Disc(radius, 24).Turn(90).Move(x, y, .4f).Paint("E6D2EA"));
        town.Hours.Add(new("night", "magic", night.Add(Heaven.Hang(moon, Right, Up, 160))) { Windows = Light, Shine = [Cyan, Rosy] });

        var dice = new Random(31);
        var sea = new Mesh();
        string[] colors = ["A58CF0", "B89CF4", "9480E4"];
        for (var i = 0; i < 70; i++)
        {
            var z = -13 - dice.NextSingle() * 54;
            // Farther clouds spread wider and grow larger: the band is 59.5 wide at z = -13 and
            // 140.5 at -67, to fill a view that widens with distance.
            var (x, size) = ((dice.NextSingle() - .5f) * (40 - z * 1.5f), 1.5f + dice.NextSingle() * 2 - z * .03f);
            sea.Add(Ball(size * 1.6f, size * .66f, size, 14, 7).Move(x, -4.9f - dice.NextSingle() * .8f - z * .018f, z).Paint(Hex(colors[i % 3])));
        }
        // Shade is painted into the corners by their normals: full colour on top, .8 at the sides,
        // .6 underneath.
        town.Move("clouds", sea.Each(v => v with { Color = v.Color * (.8f + .2f * v.Normal.Y), Look = Look.NoRim }), default, t =>
            new() { Move = new(Wave(t, 1, 1.2f), 0, 0) });
    }
}
