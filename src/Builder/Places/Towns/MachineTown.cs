/*
 * Builds the scene s013: Build is the entry point, and the Scenery it returns yields the files
 * through ToModels. AddWorks, AddTramway and AddSquare fill one shared Piece, which is darkened
 * towards the ground as a whole; floor, water and distance join later and keep their colours.
 * AddMachines then registers what moves, as functions of loop time from 0 to 1, and AddPeople and
 * AddSky add spots, cameras, walks and the hour. Several positions are repeated as plain numbers
 * in different methods, so a thing and what belongs to it must be moved together.
 */
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Places.Parts.Gears;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>差五分城, s013: a gear for a square, water round it, and a clock that has stood at five to seven since that evening.</summary>
static class MachineTown
{
    /// <summary>
    /// The floor plates end at Radius - Tooth, 6.85, and the turning rim reaches out to 7.9. Both
    /// are centred on z = Middle, whereas people, lamps and walks are given in scene coordinates.
    /// </summary>
    const float Radius = 7.9f, Middle = -1.3f, Tooth = 1.05f;

    public static Scenery Build()
    {
        var town = new Scenery("s013");
        var things = new Piece();
        AddWorks(things);
        AddTramway(things);
        AddSquare(things);
        // The result is dropped, so this relies on the vertices being changed in place. Colours
        // are multiplied by .86 at height 0 and below, by .93 at 1.5, and are untouched from 3
        // upwards.
        Grounded(things.Body, 3, .14f);
        // FloorHeight keeps its default, float.MinValue, so no corner lies below it and these
        // meshes join the set; no "floor" slot is written for this town.
        town.Add(things).Add(Floor()).Add(Distance());
        AddMachines(town);
        AddPeople(town);
        AddSky(town);
        return town;
    }

    static void AddWorks(Piece town)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            town.Add(Box(11, 2.6f, 34, .1f).Move(side * 15.6f, -1.36f, -5).Paint("D3CAC6"))
                .Add(Box(11.3f, .3f, 34.3f, .08f).Move(side * 15.6f, -.08f, -5).Paint(Cream));
        // The chimney's position counts from the workshop's own origin: it is added before At,
        // which then turns, shrinks and places both together.
        var chimney = new Piece().Add(Works.Chimney(3.4f, .38f).Move(1.9f, 5, -1.4f));
        town.Add(Works.Workshop(3, 5.2f, 4.4f, 4.5f, Works.Brick[0], Verdigris, Cream).Add(chimney).At(-11.8f, -11, 19.5f, .9f));
        chimney = new Piece().Add(Works.Chimney(3.2f, .38f).Move(.9f, 5.4f, -1.7f));
        town.Add(Works.Workshop(8, 5, 4.4f, 4.3f, Cream, Copper, Works.Brick[0], Iron).Add(chimney).At(12, -10.8f, -19.5f, .9f));
        town.Add(Works.Workshop(5, 4.6f, 4.4f, 4.2f, Cream, Copper, Works.Brick[0]).At(-15, -4.6f, 54));
        town.Add(Works.Workshop(6, 4.6f, 4.4f, 4.2f, Works.Brick[1], Verdigris, Cream).At(15.2f, -4.2f, -54));
        town.Add(new Piece().Add(Boiler(Copper)).At(-10.5f, -6.6f, 28, .85f)).Add(new Piece().Add(Boiler(Verdigris)).At(10.9f, -5.8f, -28, .85f));
    }

    static void AddTramway(Piece town)
    {
        // The train in AddMachines runs along the same z, -17.5, so the two have to be moved
        // together.
        town.Add(Railway.Viaduct(13, 4.2f).Move(0, 0, -17.5f)).Add(Railway.Footbridge(4.8f, 2.8f).Move(0, 0, -11.4f));
        town.Add(Box(8, 2.4f, 13, .1f).Move(0, -1.25f, -20).Paint("D3CAC6"));
        ReadOnlySpan<(float X, float Z, float Height, float Bend, float Size)> palms = [(-8.7f, -10.6f, 2.9f, .45f, 1),
            (9.5f, -11.4f, 3.4f, -.5f, 1), (-10.2f, -13.4f, 3.6f, .3f, .9f)];
        foreach (var (x, z, height, bend, size) in palms)
            town.Add(new Piece().Add(Railway.Palm(height, bend)).At(x, z, 0, size));
    }

    static void AddSquare(Piece town)
    {
        town.Add(Ring(Radius - Tooth - .02f, .09f, 72, 6).Move(0, 0, Middle).Paint(DarkBrass, Look.Metal))
            .Add(Cylinder(5.2f, 6.2f, 2.4f, 32).Move(0, -1.75f, Middle).Paint(Iron));
        // The two lamps share x and z with the spots "lamp1" and "lamp2" in AddPeople, and the
        // board with "LeaderboardTrans".
        town.Add(new Piece().Add(Market.Board(Iron, Copper * .8f, Verdigris)).At(-5.6f, -2.3f, 42)).Add(Lamp().At(-4.9f, -5.3f)).Add(Lamp().At(4.9f, -5.3f));
    }

    /// <summary>Riveted plates in rings round a gear that is let into the floor.</summary>
    static Mesh Floor()
    {
        Vector3 plate = Hex("ABCFDB"), gap = Hex("86AABB"), brass = Hex("E8B75E");
        // Ring radii are written in 1024ths of the floor's edge: 898 to 1024 becomes about 6.01 to
        // 6.85.
        const float Edge = Radius - Tooth, Unit = Edge / 1024;
        var dice = new Random(9);
        var floor = Disc(Edge, 72).Paint(gap, Look.NoRim);
        ReadOnlySpan<(int From, int To, int Count)> rings = [(214, 330, 14), (330, 452, 18), (452, 486, 60), (486, 622, 22), (622, 760, 26),
            (760, 898, 30), (898, 1024, 34)];
        for (var ring = 0; ring < rings.Length; ring++)
        {
            var (from, to, count) = (rings[ring].From * Unit, rings[ring].To * Unit, rings[ring].Count);
            for (var i = 0; i < count; i++)
            {
                // Each ring starts .37 of a stone further on than its number alone would give, so
                // joints do not line up outwards. Ring 1 has 18 stones of 20 degrees and starts at
                // 7.4.
                float start = (i + ring * .37f) * MathF.Tau / count, angle = MathF.Tau / count;
                // The brass ring is known only by its count of 60; another count there, or a
                // second ring of 60, changes which stones are brass and go without rivets.
                var accent = count == 60;
                floor.Add(Paving.RingStone(from + .025f, to - .025f, start, angle, accent ? brass : plate * (.955f + .075f * dice.NextSingle()),
                    joint: .05f, blunt: .02f));
                // Four rivets to a plate, .13 in from the curved edges. Dividing .15 by r turns a
                // length into an angle, so the distance from the straight edges stays the same in
                // narrow and wide rings.
                if (!accent)
                    foreach (var r in (ReadOnlySpan<float>)[from + .13f, to - .13f])
                        foreach (var a in (ReadOnlySpan<float>)[start + .15f / r, start + angle - .15f / r])
                            floor.Add(Disc(.034f, 6).Move(MathF.Sin(a) * r, .016f, MathF.Cos(a) * r).Paint(gap * .93f, Look.NoRim));
            }
        }
        floor.Add(Disc(210 * Unit, 32).Move(0, .01f, 0).Paint(plate, Look.NoRim));
        floor.Add(Wheel(200 * Unit, 16, .01f, 26 * Unit, spokes: 6).Turn(-90).Move(0, .02f, 0).Paint(brass, Look.NoRim));
        // The floor is moved before the water joins it, so the water keeps its own coordinates and
        // is not shifted by Middle.
        return floor.Move(0, .02f, Middle).Add(Water());
    }

    static Mesh Water()
    {
        var dice = new Random(17);
        var water = Box(150, .02f, 70).Move(0, -1.51f, -14).Paint("4FB0B4", Look.NoRim);
        for (var i = 0; i < 130; i++)
        {
            var (wide, deep) = (.5f + 1.3f * dice.NextSingle(), .05f + .05f * dice.NextSingle());
            water.Add(Disc(1, 8).Scale(wide, 1, deep).Move((dice.NextSingle() - .5f) * 44, -1.49f, 8 - dice.NextSingle() * 36)
                .Paint(Hex(i % 3 == 0 ? "3F9CA6" : "6CC4C2"), Look.NoRim));
        }
        return water;
    }

    static Piece Distance()
    {
        var far = new Piece().Add(Box(110, 3, 40, .1f).Move(0, -1.95f, -47.5f).Paint("D8B99A"))
            .Add(Box(110.3f, .35f, 40.4f, .08f).Move(0, -.5f, -47.5f).Paint(Cream));
        // The hands in AddMachines repeat this clock's x of 6.7 and its scale of .88; change them
        // along with it.
        far.Add(Works.Clock(8).At(6.7f, -38, 0, .88f, -1.8f));
        ReadOnlySpan<(float X, float Z, float Radius, float Height, Vector3 Roof, Vector3 Wall)> domes =
        [
            (-7.6f, -31, 2.8f, 4.2f, Copper, Hex("ECC9A0")), (-17, -33, 3.4f, 4.8f, Verdigris, Works.Brick[0]),
            (14.5f, -32, 3.2f, 4.6f, Verdigris, Works.Brick[0]), (.4f, -38, 2.6f, 5, Verdigris, Works.Brick[1]),
        ];
        foreach (var (x, z, radius, height, roof, wall) in domes)
            far.Add(Works.Dome(radius, height, roof, wall).At(x, z, 0, 1, -.5f));
        foreach (var (x, z, height) in (ReadOnlySpan<(float, float, float)>)[(10.9f, -36, 9.4f), (21, -33, 9.6f), (-22, -34, 11)])
            far.Add(Works.Chimney(height, .7f).Move(x, 0, z));
        foreach (var (x, z, wide, high, color) in (ReadOnlySpan<(float, float, float, float, string)>)[(-52, -92, 46, 13, "EFC98A"),
            (40, -98, 56, 16, "F0D09A"), (-6, -110, 60, 11, "F4DCB0")])
            far.Add(Ball(wide, high, 14, 32, 10).Move(x, -2, z).Paint(color));
        return far;
    }

    static void AddMachines(Scenery town)
    {
        var rim = Wheel(Radius, 22, .5f, Tooth * .9f, Radius - Tooth - .1f).Turn(-90).Paint(Brass, Look.Metal);
        // Three of 22 teeth pass in a loop, about 49 degrees. A whole number of teeth makes the
        // end look like the start, so the jump back to 0 does not show.
        town.Move("rim", rim, new(0, -.31f, Middle), t => new() { Turn = new(0, t * 360 * 3 / 22, 0) });
        // Two sevenths of a turn bring a spoke to where another was, and also move the 28 teeth on
        // by exactly 8, so this loop closes unseen too.
        town.Move("sungear", Wheel(10.5f, 28, 1.2f, 1.3f, spokes: 7).Paint("C8702C", Look.Metal), new(-13.4f, 3.2f, -54), t =>
            new() { Turn = new(0, 0, t * 360 * 2 / 7) }, new(0, 4, 0));
        // Five to seven: the hour hand stands at 6 11/12 * 30 = 207.5 degrees, negative because
        // clockwise is a negative turn here. The minute hand rests at 30, which is the same as
        // -330, and lies .05 nearer so that the two do not meet.
        town.Add(Works.Hand(.86f, .07f).Scale(.88f).Turn(0, 0, -207.5f).Move(6.7f, 6.82f, -35.95f));
        // Every two seconds it tries to go on, and falls back: dinner is at seven, and nothing is ready.
        town.Move("minutehand", Works.Hand(1.28f, .05f).Scale(.88f), new(6.7f, 6.82f, -35.9f), t =>
            new() { Turn = new(0, 0, -4 * MathF.Max(0, 1 - t * 12 % 1 * 5)) }, new(0, 0, 30));
        town.Move("train", Railway.Train(), new(-2.9f, 4.35f, -17.5f), t => new() { Move = new(Journey(t), 0, 0) });
        // The waves run 1, 3 and 2 times in a loop; whole numbers bring the airship back to its
        // start without a jerk.
        town.Move("airship", Railway.Airship().Scale(1.25f), new(1.2f, 12.4f, -50), t =>
            new() { Move = new(Wave(t, 1, 3.4f), Wave(t, 3, .3f), 0), Turn = new(0, 0, Wave(t, 2, 2)) }, new(0, 20, 0));
        // The last two stand .4 above the chimneys of 9.4 and 11 that Distance puts at the same x
        // and z.
        foreach (var (i, position, size) in new[] { (1, new Vector3(-9.6f, 8, -12.9f), 1.2f), (2, new(12.2f, 7.8f, -12.4f), 1.1f),
            (3, new(10.9f, 9.8f, -36), 2.4f), (4, new(-22, 11.4f, -34), 2.4f) })
            Windy.AddSmoke(town, $"steam{i}", position, Hex("FFF3DF"), 4, size);
    }

    /// <summary>In from the left, a stop in the middle, out to the right.</summary>
    static float Journey(float t)
    {
        // half falls from 1 to 0 until the middle of the loop and then climbs back to 1; side
        // tells which half it is.
        var (half, side) = t < .5f ? (1 - t * 2, -1) : (t * 2 - 1, 1);
        // Below .35 the clamp gives 0, so the train stands from t = .325 to .675, some 8.4
        // seconds. The power makes it slow down gently: at t = .25 it is only about 3 short of the
        // stop. It jumps from 42 back to -42 when the loop restarts, far out to the side.
        return side * 42 * MathF.Pow(Math.Clamp((half - .35f) / .65f, 0, 1), 1.8f);
    }

    static void AddPeople(Scenery town)
    {
        foreach (var (i, x) in new[] { (1, -4.9f), (2, 4.9f) })
            town.Spot($"lamp{i}", x, 2.74f, -5.3f);
        town.View("DefaultAnchor", new(-.5f, 4.3f, 14.2f), new(.05f, 2.52f, 0));
        town.View("LoginAnchor", new(0, 7.4f, 19), new(0, 4.1f, 0));
        ReadOnlySpan<(float X, float Z, float Turn, float Aside)> people =
            [(-4.5f, .7f, 31, 0), (5.75f, -.9f, -34, 0), (-1.95f, -1.1f, 29, 0), (1.75f, -5, -14, 0),
            (3.85f, -.45f, -26, 0), (-.35f, 2.5f, 9, 0), (-3.75f, -4.3f, 20, 0), (2.35f, -1.5f, -6, -20)];
        // The place in the list makes the name: the first entry becomes "npc1" with "npc1_view",
        // so inserting one renames all after it.
        for (var i = 0; i < people.Length; i++)
            town.Person($"npc{i + 1}", people[i].X, people[i].Z, people[i].Turn, aside: people[i].Aside);
        town.Person("board", -5.25f, -1.95f, 42);
        town.Spot("LeaderboardTrans", -5.6f, -1.7f, -2.3f);
        town.Person("bar", 9.6f, -7.9f, -19.5f, aside: -22);
        town.Person("castle", 0, -8.2f, 0);
        town.Travel(4.1f, -3.2f, -25);
        // Each of the three walks ends on the point where it began, so it can be repeated without
        // a leap.
        town.Walk(1, new(0, -8.4f), new(.2f, -4.6f), new(.6f, -.3f), new(2.4f, .9f), new(5, 1.2f), new(2.2f, .6f), new(.5f, -.3f), new(.1f, -4.6f),
            new(0, -8.4f));
        town.Walk(2, new(-.95f, -8.4f), new(-1.8f, -6), new(-2.9f, -2.8f), new(-2.8f, .4f), new(-1.6f, .3f), new(-2.9f, -.3f), new(-2.9f, -2.8f),
            new(-1.8f, -6), new(-.95f, -8.4f));
        town.Walk(3, new(.95f, -8.4f), new(2.8f, -6.2f), new(2.9f, -4.8f), new(2.3f, -3.2f), new(2.9f, -4.8f), new(2.8f, -6.2f), new(.95f, -8.4f));
    }

    static void AddSky(Scenery town)
    {
        var day = Heaven.Dome([(0, "FFE0B0"), (3, "F6E6C4"), (7, "A9D9CD"), (13, "5FB9BD"), (40, "4AA0B4")], (13, 12, 26, "FFF4CE"));
        day.Add(Heaven.Clouds(Hex("FFF6E4"), Hex("F3DFC6"), (3, 4.5f, 7), (-10, 9, 6), (-38, 8, 12), (36, 7, 13), (-75, 9, 12), (80, 6, 14)));
        // The only hour, written as "s013_day". Shine stays empty, so the lamp spots give no
        // light; Windows and Lamps colour the panes and lamp glass gathered in the set.
        town.Hours.Add(new("day", "machines", day) { Windows = Glass, Lamps = Hex("FFF0C0") });
    }
}
