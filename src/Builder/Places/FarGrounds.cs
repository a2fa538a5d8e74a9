/*
 * Builds six battle stages as scenery, one public method for each. A method starts a field through
 * Ground, collects the solid set in a Piece, and puts floor, far ground and moving things straight
 * on the field. It then adds one entry to Hours with the sky and its colours, and ends in
 * Finished, which joins the Piece to the field and sets the anchors. Cave, Island and Tower
 * scatter their details with seeded dice, so a stage comes out the same on each build as long as
 * the number and order of draws stay as they are.
 */
using System.Numerics;
using Velmora.Builder.Modelling;
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Modelling.Palette;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>The stages of later chapters: capital s151, cellar s161, cave s171, temple s181, islands s201, towers s203.</summary>
static class FarGrounds
{
    static Scenery Ground(string name) => new(name) { FieldOfView = 31 };

    /// <summary>
    /// The last step of a stage: it joins the set to the field, so the Piece must be complete
    /// before the call. High and dark go straight to Grounded; stages with taller walls pass their
    /// own, such as 5 and .3 for the cellar.
    /// </summary>
    static Scenery Finished(Scenery field, Piece things, float high = 2.2f, float dark = .16f)
    {
        // Only the body of the Piece passes through here, and before it is merged. Floors, far
        // ground and moving things were added to the field directly and so stay out of this step.
        Grounded(things.Body, high, dark);
        field.Add(things);
        BattleField.AddAnchors(field);
        return field;
    }

    /// <summary>
    /// Names the spots lamp1, lamp2 and so on in the order given. The count starts again at each
    /// call, so a second call on one field would repeat the names; a stage hands over its lamps in
    /// a single call.
    /// </summary>
    static void AddLamps(Scenery field, params ReadOnlySpan<Vector3> lamps)
    {
        for (var i = 0; i < lamps.Length; i++)
            field.Spot($"lamp{i + 1}", lamps[i].X, lamps[i].Y, lamps[i].Z);
    }

    /// <summary>留燈 at night: a light in every window, and the best seats kept free.</summary>
    public static Scenery Capital()
    {
        var field = Ground("s151");
        var street = new Piece();
        Vector3[] roofs = [Hex("5A6AB0"), Hex("7A5AA0"), Hex("4F8A9A")];
        ReadOnlySpan<(float X, float Z, float Turn, bool Eaves)> houses =
            [(-6.9f, -10.4f, 12, false), (6.9f, -10.4f, -12, true), (-11.6f, -7.6f, 38, true), (11.8f, -7.4f, -38, false), (-14.8f, -2.2f, 66, false), (15, -2, -66, true), (-3.9f, -17.5f, 4, true), (4.2f, -18, -4, false)];
        // Roofs repeat after three houses and walls after two, so a pairing returns only after
        // six. The test i > 5 marks the last two entries, which stand at z -17.5 and -18 behind
        // the others; new houses of the front row must go before them in the list.
        for (var i = 0; i < houses.Length; i++)
            street.Add(new House(30 + i) { Roof = roofs[i % 3], Wall = Hex(i % 2 == 0 ? "E9DDE6" : "DCD3EA"), Beams = Hex("5A4668"), Shutters = Hex("C9A050"), Eaves = houses[i].Eaves, Behind = i > 5, Width = 4.3f }.Build().At(houses[i].X, houses[i].Z, houses[i].Turn));
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-4.3f, -6.8f), (4.3f, -6.8f), (-9.2f, -3.6f), (9.2f, -3.6f)])
            street.Add(Market.Lamp().At(x, z));
        // The first four stand at the x and z of the lamp posts above, at height 2.75, so a moved
        // post needs its light moved too. The fifth has no post and lights the middle of the
        // street.
        AddLamps(field, new(-4.3f, 2.75f, -6.8f), new(4.3f, 2.75f, -6.8f), new(-9.2f, 2.75f, -3.6f), new(9.2f, 2.75f, -3.6f), new(0, 2.4f, -9));
        // Reserved since that evening.
        foreach (var x in (ReadOnlySpan<float>)[-1.7f, 0, 1.7f])
            street.Add(Furniture.Chair(Red, 1.5f, x == 0).Add(Shapes.Plate(.4f, .22f).Move(0, .78f, .02f).Paint(Ivory)).At(x, -6.7f, x * -5));
        field.Add(Fortress.Castle(Hex("5A6AB0")).At(0, -48, 0, .42f, -1)).Add(Shapes.Disc(90, 40).Move(0, -.04f, -25).Paint("8A86B4", Look.NoRim)).Add(BattleField.Floor(Hex("B6B0D4"), Hex("8884B4"), Hex("E0B868"), Hex("9C98C4")));
        // The line runs from x -4.3 to 4.3, the places of the two front posts, and is built round
        // its own origin. The move below lifts it to 4.6 at z -6.8, so the swing turns about the
        // line itself and not about the ground.
        var lanterns = Market.Line(new(-4.3f, 0, 0), new(4.3f, 0, 0), .5f, .86f, i => Shapes.Ball(.13f, .16f, .13f, 8, 6).Move(0, -.2f, 0).Paint(Hex(i % 2 == 0 ? "FFD27A" : "FFB070"), Look.Glow));
        field.Move("lanterns", lanterns, new(0, 4.6f, -6.8f), t => new() { Turn = new(Wave(t, 6, 6), 0, 0) });
        field.Hours.Add(new("night", "night", Night(9, 4.6f)) { Windows = Hex("FFD27A"), Lamps = Hex("FFE29A"), Shine = [Hex("FFB45A")] });
        return Finished(field, street);
    }

    /// <summary>
    /// Right and up go both to the dome's own light and to the hung moon, so that the glow stays
    /// behind the moon when either number changes.
    /// </summary>
    static Mesh Night(float right, float up)
    {
        // The discs are turned upright to face the viewer. The two spots stand .2 in front of the
        // moon's face, since in the same plane they would flicker with it.
        var moon = Shapes.Disc(7, 36).Turn(90).Paint("FFF6E0").Add(Shapes.Disc(1.3f, 14).Turn(90).Move(-2.4f, 1.6f, .2f).Paint("EADFE6")).Add(Shapes.Disc(1.9f, 14).Turn(90).Move(1.6f, -1.8f, .2f).Paint("EADFE6"));
        return Heaven.Dome([(0, "8A7CC8"), (2, "5F62B4"), (6, "3A4492"), (14, "222C68")], (right, up, 11, "C8C0F4")).Add(Heaven.Stars(320)).Add(Heaven.Hang(moon, right, up, 160));
    }

    /// <summary>Below the restaurant: barrels, bars, and a table that waits for its guests.</summary>
    public static Scenery Cellar()
    {
        var field = Ground("s161");
        var cellar = new Piece();
        Vector3 stone = Hex("9A8CAE");
        for (var i = -3; i <= 3; i++)
        {
            // Seven bays stand on a flattened arc. A step of .42 radians is about 24 degrees,
            // which is why the bay is turned by -i * 24 further down: i = 3 gives x 10.9, z -2.5
            // and a turn of -72. Change one of the two numbers and the other must follow, or the
            // bays no longer face the middle.
            var (x, z) = (MathF.Sin(i * .42f) * 11.4f, -MathF.Cos(i * .42f) * 9.6f + .4f);
            // A darker wall closes the back. The slab before it is one outline that runs up the
            // left jamb, over a half circle of radius 1.75 raised by 2.3, down the right jamb and
            // round the outside. This leaves an opening 3.5 wide and 4.05 high that reaches the
            // floor.
            var bay = Shapes.Box(4.9f, 7, .5f).Move(0, 3.5f, -.5f).Paint(stone * .82f).Add(Shapes.Extrude([(-2.4f, 0), (-1.75f, 0), .. Shape.Arc(1.75f, MathF.PI, 0, 12).Select(p => (p.X, p.Y + 2.3f)), (1.75f, 0), (2.4f, 0), (2.4f, 7), (-2.4f, 7)], .7f).Paint(stone));
            // The blocks sit on the left edge only. Bays stand about as far apart as they are
            // wide, so each pair hides the joint with the neighbour on that side; a pair on both
            // edges would double up.
            bay.Add(Shapes.Box(.9f, .3f, 1).Move(-2.4f, 2.25f, .05f).Add(Shapes.Box(.9f, .4f, 1).Move(-2.4f, .2f, .05f)).Paint(stone * 1.08f));
            // Both ends and the middle get bars, the other four bays two casks. A cask is 2.06
            // high as it lies, so the lower one at scale 1.15 reaches 2.37 and the upper one, set
            // at 2.45, rests just above it.
            if (i is -3 or 3 or 0)
                for (var bar = -3; bar <= 3; bar++)
                    bay.Add(Shapes.Cylinder(.05f, .05f, 4, 5).Move(bar * .48f, 2, .05f).Paint(House.Iron));
            else
                bay.Add(Cask().Scale(1.15f).Move(0, 0, .55f)).Add(Cask().Scale(.9f).Move(0, 2.45f, .3f));
            cellar.Add(bay.At(x, z, -i * 24));
        }
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-9.8f, -2.4f), (-9, -3.4f), (9.6f, -2.6f), (10.2f, -1.5f), (-10.4f, 1)])
            cellar.Add(Market.Barrel().At(x, z, 0, 1.15f));
        cellar.Add(Market.Crate().At(8.8f, -3.8f, 20, .9f)).Add(Market.Crate().At(9, -3.7f, 40, .6f, .9f)).Add(Market.Crate().At(-11, -.6f, 12));
        field.Add(Shapes.Disc(40, 32).Move(0, -.04f, -6).Paint("7A6E94", Look.NoRim)).Add(BattleField.Floor(Hex("C8B8C4"), Hex("94869E"), Hex("D99A62"), Hex("A093AC")));
        // One list serves the handles, the flames and the lamps, so that they stay together when a
        // torch is moved.
        Vector3[] torches = [new(-6.7f, 2.9f, -6.9f), new(-2.3f, 2.9f, -8.3f), new(2.3f, 2.9f, -8.3f), new(6.7f, 2.9f, -6.9f)];
        for (var i = 0; i < torches.Length; i++)
        {
            cellar.Add(Shapes.Cylinder(.06f, .1f, .6f, 7).Turn(18).Move(torches[i] - new Vector3(0, .3f, .08f)).Paint(House.Timber));
            // The two outer torches get a handle but no flame. They still shine, because AddLamps
            // takes the whole list.
            if (i is 0 or 3)
                continue;
            Furniture.AddFire(field, $"torch{i}_", torches[i], .55f);
        }
        AddLamps(field, torches);
        field.Hours.Add(new("deep", "inn", Heaven.Dome([(0, "33284E"), (30, "241C3C")])) { Shine = [Hex("FFA850")] });
        return Finished(field, cellar, 5, .3f);
    }

    /// <summary>A cask lying on its side, its lid to the front.</summary>
    static Mesh Cask() => Shapes.SoftLathe([(.86f, 0), (1.02f, .8f), (.86f, 1.6f)], 18, 8).Turn(90).Move(0, 1.04f, -.9f).Paint("A8704A").Add(Shapes.Disc(.84f, 18).Turn(90).Move(0, 1.04f, .62f).Paint("C08A56"))
        .Add(Shapes.Ring(.9f, .06f, 18, 4).Turn(90).Move(0, 1.04f, .58f).Paint(House.Iron)).Add(Shapes.Cylinder(.05f, .05f, .22f, 6).Turn(90).Move(0, .55f, .72f).Paint(Gold, Look.Metal));

    /// <summary>A cave that drips; the buckets are a promise.</summary>
    public static Scenery Cave()
    {
        var field = Ground("s171");
        var cave = new Piece();
        // Walls, dripstone and tints all draw from these dice, and Clump takes them as well. One
        // draw more or less changes everything placed after it.
        var dice = new Random(17);
        Vector3 rock = Hex("8A98CC");
        for (var i = 0; i < 26; i++)
        {
            // Dividing by 25 lets the 26 rocks reach both ends, from -2 to 2 radians. That is more
            // than a half circle, so the last rocks on each side come forward past z 0 and close
            // the picture's edges.
            var angle = (i / 25f - .5f) * 4;
            var (far, high) = (12 + 3.5f * dice.NextSingle(), 4 + 5 * dice.NextSingle());
            cave.Add(Greenery.Clump(dice, 2.4f + dice.NextSingle(), 1, 1, high / 3).Paint(rock * (.8f + .25f * dice.NextSingle())).At(MathF.Sin(angle) * far, -MathF.Cos(angle) * far * .85f));
        }
        for (var i = 0; i < 30; i++)
        {
            var (x, z, length) = ((dice.NextSingle() - .5f) * 26, -6 - dice.NextSingle() * 9, 1 + 2.4f * dice.NextSingle());
            // The tip hangs at 5.6 - .7 * length: 4.9 for the shortest, about 3.2 for the longest.
            // The root is raised with the length so that long ones don't reach down into the
            // fight.
            cave.Add(Shapes.Lathe([(0, -length), (.14f, -length * .55f), (.42f, 0), (.5f, 1)], 7, 20).Paint(rock * (.85f + .2f * dice.NextSingle())).At(x, z, 0, 1, 5.6f + length * .3f));
            // One in three gets a counterpart on the floor, of the same length but drawn in
            // towards the middle by the factors .8 and .9. Those within 3 of the centre line get
            // none, which keeps the view behind the fighters open.
            if (i % 3 == 0 && MathF.Abs(x) > 3)
                cave.Add(Shapes.Lathe([(.6f, 0), (.32f, length * .5f), (0, length)], 7, 20).Paint(rock).At(x * .8f, z * .9f));
        }
        foreach (var (x, z, size, color) in (ReadOnlySpan<(float, float, float, Vector3)>)[(-7.4f, -5.2f, 1.6f, Magic.Cyan), (-6.7f, -5.6f, 1, Magic.Rosy), (7.2f, -5.6f, 1.8f, Magic.Cyan), (8.1f, -4.9f, 1.1f, Magic.Cyan), (-2.8f, -8, 1.2f, Magic.Rosy), (3.4f, -8.4f, 1.4f, Magic.Cyan)])
            cave.Add(Magic.Crystal(.36f, 1.7f, color).Turn(0, x * 20, x > 0 ? -12 : 12).At(x, z, 0, size, .5f * size));
        // The glow is chosen by height before the mushroom is placed and scaled, so .45 counts in
        // its own measure and the border between stalk and cap is the same for small and large
        // ones.
        foreach (var (x, z, size, cap) in (ReadOnlySpan<(float, float, float, string)>)[(-9.9f, -3.4f, 1.6f, "8FE8D8"), (-9.2f, -3.9f, 1, "C8A0F0"), (9.9f, -3.6f, 1.7f, "8FE8D8"), (5.9f, -7, 1.2f, "C8A0F0"), (-5.4f, -7.2f, 1.3f, "8FE8D8")])
            cave.Add(Wilds.Mushroom(Hex(cap)).Each(v => v with { Look = v.Position.Y > .45f ? Look.Glow : Look.Plain }).At(x, z, 0, size));
        // Bucket and drop share x and z, so each drop lands in its bucket. The number names the
        // drop and also shifts its time.
        foreach (var (i, x, z) in new[] { (1, -9.3f, -1.8f), (2, 9.4f, -1.6f), (3, -4.4f, -6.4f), (4, 4.9f, -6.6f) })
        {
            cave.Add(Shapes.Lathe([(.28f, 0), (.38f, .5f), (.34f, .5f), (.3f, .4f)], 12).Paint(Steel, Look.Metal).Add(Shapes.Disc(.32f, 12).Move(0, .4f, 0).Paint("8FD8EE")).At(x, z));
            field.Move($"drop{i}", Shapes.SoftLathe([(0, -.1f), (.08f, 0), (.03f, .12f), (0, .2f)], 8, 6).Paint(Hex("BFF0FF"), Look.Glow), new(x, 6.2f, z), loop =>
            {
                // Twelve drops fall in one loop. The shift of .27 for each bucket spreads them, so
                // that no two fall together; the remainder brings the time back into 0 to 1.
                var t = (loop * 12 + i * .27f) % 1;
                // Up to t = .3 the drop hangs and swells from .1 to full size. Then it falls with
                // the square of the time, as a real one does: at t = .65 it is 1.45 down, at the
                // end 5.8, which takes it from 6.2 to .4, the height of the water in the bucket.
                return new() { Move = new(0, -5.8f * MathF.Pow(MathF.Max(0, t - .3f) / .7f, 2), 0), Scale = MathF.Min(1, .1f + t * 3) };
            });
        }
        // Each pool is two flat ovals, the paler one .01 higher, and both lie above the ground
        // disc at -.04. The small steps keep the surfaces from flickering through each other.
        foreach (var (x, z, wide) in (ReadOnlySpan<(float, float, float)>)[(-12, 1, 3.4f), (12.6f, .6f, 3), (0, -8, 3.4f)])
            field.Add(Shapes.Disc(wide, 24).Scale(1, 1, .5f).Move(x, -.01f, z).Paint("6CC4DC", Look.NoRim)).Add(Shapes.Disc(wide * .8f, 24).Scale(1, 1, .5f).Move(x, 0, z).Paint("8FDCEA", Look.NoRim));
        field.Add(Shapes.Disc(60, 32).Move(0, -.04f, -10).Paint("6A7AB0", Look.NoRim)).Add(BattleField.Floor(Hex("A4B0D4"), Hex("7484B8"), Hex("7FD0DC"), Hex("7C8CC0")));
        field.Haze.Add(Heaven.Shaft(3.4f, 12, 14, Hex("BFE8FF"), .4f).Move(-1.6f, 5, -6.4f)).Add(Heaven.Shaft(2, 12, 14, Hex("BFE8FF"), .3f).Move(2.4f, 5, -7.4f));
        AddLamps(field, new(-7.2f, 1.4f, -4.8f), new(7.4f, 1.5f, -5), new(3.4f, 1.2f, -7.8f));
        field.Hours.Add(new("deep", "cave", Heaven.Dome([(0, "3C5490"), (12, "2A3A70"), (40, "1F2A58")])) { Shine = [Magic.Cyan * .7f] });
        return Finished(field, cave, 5, .25f);
    }

    /// <summary>White columns round a contract that nobody has read to its end.</summary>
    public static Scenery Temple()
    {
        var field = Ground("s181");
        var temple = new Piece();
        Vector3 marble = Hex("F0E8EC");
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-8.6f, -4.6f), (-6, -6.6f), (-3, -7.8f), (3, -7.8f), (6, -6.6f), (8.6f, -4.6f), (-11.4f, -1.6f), (11.4f, -1.6f)])
        {
            var column = Shapes.Box(1.3f, .3f, 1.3f, .05f).Move(0, .15f, 0).Add(Shapes.Lathe([(.52f, .3f), (.46f, .5f), (.4f, 5), (.5f, 5.2f), (.62f, 5.4f)], 12)).Add(Shapes.Box(1.4f, .3f, 1.4f, .05f).Move(0, 5.55f, 0)).Paint(marble);
            // Each strip is moved out to the shaft first and turned about the column's axis
            // afterwards, so twelve turns of 30 degrees spread them all round. Turned first, they
            // would all stand on one spot.
            for (var i = 0; i < 12; i++)
                column.Add(Shapes.Box(.05f, 4.3f, .05f).Move(0, 2.75f, .43f).Turn(0, i * 30).Paint(marble * .9f));
            temple.Add(column.At(x, z));
        }
        // The four slanted beams lie midway between two neighbouring columns and follow the line
        // between them: (-6, -6.6) and (-3, -7.8) give (-4.5, -7.2) and 22 degrees. They are
        // longer than the gap so that the corners overlap. At height 6 their undersides are at
        // 5.65, just inside the capitals, which end at 5.7. The two outermost columns carry
        // nothing.
        foreach (var (x, z, turn, wide) in (ReadOnlySpan<(float, float, float, float)>)[(-4.5f, -7.2f, 22, 4), (4.5f, -7.2f, -22, 4), (0, -7.8f, 0, 7.2f), (-7.3f, -5.6f, 38, 4), (7.3f, -5.6f, -38, 4)])
            temple.Add(Shapes.Box(wide, .7f, 1.2f, .05f).Paint(marble * 1.02f).Add(Shapes.Box(wide, .12f, 1.36f).Move(0, .4f, 0).Paint(Gold, Look.Metal)).At(x, z, turn, 1, 6));
        // The contract rolls down from the lintel, out of the picture's reach, in lines that grow ever smaller.
        var scroll = Shapes.Grid((u, v) => new((u - .5f) * 4.2f, 5.4f - v * 5.2f, -.3f * MathF.Sin(v * 3)), 1, 10).Smooth().TwoSided().Paint(Ivory);
        for (var line = 0; line < 34; line++)
        {
            // Falls from 1 to .25 over the 34 lines. Used squared below, it thins the strokes from
            // .085 to about .005.
            var size = 1 - line / 44f;
            // The power 1.5 brings the lines closer together on the way down: the first step is
            // about .2, and the last line stands near .32. The remainder varies the width between
            // 3 and 3.6 in a pattern of five. All lines stay at .04, in front of the sheet, which
            // only bends backwards.
            scroll.Add(Shapes.Plate(3.6f - .5f * (line * 7 % 5) * .3f, .085f * size * size).Move(0, 5 - 4.7f * (1 - MathF.Pow(1 - line / 34f, 1.5f)), .04f).Paint("7A6A9A"));
        }
        temple.Add(scroll.Add(Shapes.Cylinder(.16f, .16f, 4.8f, 10).Turn(0, 0, 90).Move(0, 5.4f, 0).Paint(Gold, Look.Metal)).Add(Shapes.Disc(.42f, 20).Turn(90).Move(1.4f, .75f, .1f).Paint(Red)).At(0, -8.7f));
        BattleGrounds.AddLion(temple, -2.9f, 10, marble * .94f, Hex("D8CBE0"));
        BattleGrounds.AddLion(temple, 2.9f, -10, marble * .94f, Hex("D8CBE0"));
        field.Add(Shapes.Disc(60, 40).Move(0, -.04f, -10).Paint("D9D0E0", Look.NoRim)).Add(BattleField.Floor(Hex("E2D8DC"), Hex("BFB2CA"), Hex("DDB264"), Hex("CFC4D6")));
        // The hills are flattened balls with their middles sunk to -1, so only the upper part
        // shows and no lower edge can be seen.
        foreach (var (x, z, wide, high) in (ReadOnlySpan<(float, float, float, float)>)[(-26, -44, 20, 5), (24, -50, 24, 6), (-64, -60, 34, 11), (66, -60, 34, 12)])
            field.Add(Shapes.Ball(wide, high, 12, 20, 8).Move(x, -1, z).Paint("C8C0DC"));
        var noon = Heaven.Dome([(0, "FFF4E0"), (2, "EFE0EE"), (6, "BFC4EC"), (14, "8FA0DC")], (-12, 9, 18, "FFFBEA"));
        foreach (var (i, right, up, size) in new[] { (2, -13f, 3.6f, 7), (5, 14, 4.2f, 7), (7, -34, 5, 10), (3, 36, 5, 10) })
            noon.Add(Heaven.Cloud(i, right, up, size, Vector3.One, Hex("E4DCF0")));
        field.Hours.Add(new("noon", "town", noon));
        return Finished(field, temple, 3, .1f);
    }

    /// <summary>Where letters that were never sent wash ashore.</summary>
    public static Scenery Island()
    {
        var field = Ground("s201");
        var beach = new Piece();
        Vector3 sand = Hex("F4DDA8");
        foreach (var (x, z, height, bend) in (ReadOnlySpan<(float, float, float, float)>)[(-8.6f, -5.4f, 4.8f, 1.1f), (-9.8f, -4.4f, 3.8f, -.7f), (9.4f, -5, 5, -1.2f), (12.4f, -2, 4.2f, .7f), (-13, -.6f, 4.4f, .8f)])
            beach.Add(Railway.Palm(height, bend).At(x, z));
        // Used for the things on the beach and again for the waves further down, so a change to
        // the first loop also moves the waves.
        var dice = new Random(5);
        for (var i = 0; i < 26; i++)
        {
            // The sine becomes x and the cosine z. Angles from .45 to 1.55 pi cover the back half
            // and a little more, which leaves the front of the beach free for the fight.
            var (x, z) = MathF.SinCos(MathF.PI * (.45f + 1.1f * dice.NextSingle()));
            var at = new Vector2(x * (9.8f + 2 * dice.NextSingle()), z * (7.2f + 1.6f * dice.NextSingle()));
            // Every third thing is a rock, the others are letters. Letter looks only at whether
            // its number is even, so passing i mixes flat letters and bottles.
            if (i % 3 == 0)
                beach.Add(Greenery.Clump(dice, .3f + .4f * dice.NextSingle(), 0, 1.2f, .7f).Paint(Hex("B8ACC0") * (.9f + .2f * dice.NextSingle())).At(at.X, at.Y));
            else
                beach.Add(Letter(i).At(at.X, at.Y, dice.Next(360)));
        }
        beach.Add(Boat().At(-5.4f, -7.6f, 28)).Add(Lighthouse().At(15, -31, 0, 1, .6f)).Add(Market.Crate().At(7, -6.6f, 20, .7f)).Add(Market.Barrel().At(7.8f, -6.2f));
        // Heights make the shore. The sea lies at -.34, the shallows rise to -.14 and the sand to
        // -.05; where the flattened balls dip below the sea, it covers them, and that line is the
        // water's edge. The sand also has to stay below the fighting floor.
        field.Add(Shapes.Disc(120, 48).Move(0, -.34f, -40).Paint("3FB4CC", Look.NoRim)).Add(Shapes.Ball(19, .6f, 13, 48, 5).Move(0, -.74f, -1.2f).Paint("7FDCDC", Look.NoRim)).Add(Shapes.Ball(17.4f, .75f, 11.6f, 48, 6).Move(0, -.8f, -1).Paint(sand, Look.NoRim));
        field.Add(BattleField.Floor(Hex("EFDCB8"), Hex("D6BC8E"), Hex("5FB8C0"), Hex("EACF98")));
        foreach (var (x, z, wide, high, color) in (ReadOnlySpan<(float, float, float, float, string)>)[(-18, -40, 8, 3.4f, "8FBF6A"), (15, -32, 4, 1, "D9C49A"), (-46, -54, 14, 5, "8FBF7A"), (44, -60, 18, 6, "86B880")])
            field.Add(Shapes.Ball(wide, high, wide * .5f, 18, 7).Move(x, -.6f, z).Paint(color));
        for (var i = 0; i < 3; i++)
        {
            var (x, z) = (new[] { -2f, 7, -10 }[i], new[] { -14f, -17, -19 }[i]);
            // The shifts by i keep the three from drifting, bobbing and rolling in step. They
            // float at z -14 to -19, beyond the sand, which ends near -12.6.
            field.Move($"bottle{i + 1}", Letter(i * 3 + 1).Scale(1.6f), new(x, -.2f, z), t => new() { Move = new(Wave(t + i * .2f, 1, .8f), Wave(t + i * .3f, 9, .09f), 0), Turn = new(0, Wave(t, 2, 25), Wave(t + i * .1f, 9, 10)) });
        }
        var waves = new Mesh();
        // The flecks start at z -13, behind the sand, and reach back to -47. They are one mesh, so
        // a single move carries them all, and they lie at -.3, just over the sea.
        for (var i = 0; i < 60; i++)
            waves.Add(Shapes.Disc(1, 8).Scale(.6f + 1.6f * dice.NextSingle(), 1, .05f + .05f * dice.NextSingle()).Move((dice.NextSingle() - .5f) * 60, 0, -13 - dice.NextSingle() * 34).Paint(Hex("8FE0E4"), Look.NoRim));
        field.Move("waves", waves, new(0, -.3f, 0), t => new() { Move = new(Wave(t, 4, .5f), 0, 0) });
        var day = Heaven.Dome([(0, "F2F8E4"), (2, "B8E8EC"), (6, "6CC4E4"), (14, "3F9CD4")], (18, 9, 18, "FFFBE4"));
        foreach (var (i, right, up, size) in new[] { (1, -11f, 3.4f, 7), (4, 9, 4.4f, 6), (2, -30, 4.6f, 9), (6, 30, 4.4f, 10) })
            day.Add(Heaven.Cloud(i, right, up, size, Vector3.One, Hex("D4ECF4")));
        field.Hours.Add(new("day", "town", day));
        return Finished(field, beach, 1.6f, .1f);
    }

    /// <summary>A letter, every other one in its bottle.</summary>
    static Mesh Letter(int number) => number % 2 == 0
        ? Shapes.Box(.46f, .05f, .32f, .01f).Turn(0, 0, 9).Move(0, .05f, 0).Paint(Ivory).Add(Shapes.Disc(.05f, 8).Turn(0, 0, 9).Move(0, .08f, 0).Paint(Red))
        : Shapes.SoftLathe([(.1f, 0), (.13f, .04f), (.13f, .3f), (.05f, .42f), (.05f, .54f)], 10, 9).Turn(0, 0, 74).Move(.2f, .14f, 0).Paint(Hex("8FD0B8"), Look.Metal).Add(Shapes.Cylinder(.05f, .05f, .08f, 6).Turn(0, 0, 74).Move(-.34f, .3f, 0).Paint("B5764A"));

    /// <summary>
    /// A hull made from one bent sheet: u runs along its length, v from one edge under the keel to
    /// the other.
    /// </summary>
    static Mesh Boat()
    {
        var boat = Shapes.Grid((u, v) =>
        {
            var x = (u - .5f) * 3.8f;
            // Half the width: .78 in the middle, nothing at both ends. Max holds the base at zero
            // or more, since a rounding error below zero would give no number under a broken
            // power.
            var wide = .78f * MathF.Pow(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(u - .5f) * 2, 2.4f)), .7f);
            var (down, out_) = MathF.SinCos(v * MathF.PI);
            // The edge rises from .85 in the middle to 1.15 at the ends, and the keel from .1 to
            // .4, so the boat curves up at both tips.
            return new(x, .85f + .3f * MathF.Pow(MathF.Abs(u - .5f) * 2, 2) - .75f * down, out_ * wide);
        }, 12, 8).Smooth(80).TwoSided().Paint("C4604F");
        foreach (var x in (ReadOnlySpan<float>)[-.8f, .6f])
            boat.Add(Shapes.Box(.3f, .06f, 1.3f).Move(x, .62f, 0).Paint("D99A62"));
        // Leaned to one side only now, so that the benches tilt with the hull.
        return boat.Turn(14);
    }

    static Piece Lighthouse()
    {
        var tower = new Piece();
        // Each ring is 1.3 high and loses .12 of its radius, so its top fits the foot of the next:
        // ring 0 ends at 1.08, where ring 1 begins.
        for (var i = 0; i < 5; i++)
            tower.Add(Shapes.Lathe([(1.2f - i * .12f, i * 1.3f), (1.08f - i * .12f, i * 1.3f + 1.3f)], 14).Paint(i % 2 == 0 ? Ivory : Red));
        // The light goes into the Piece's lamps and not into its body. It fills the space from 6.6
        // to 7.4 between the gallery and the roof.
        tower.Lamps.Add(Shapes.Cylinder(.42f, .42f, .8f, 10).Move(0, 7, 0));
        return tower.Add(Shapes.Cylinder(.85f, .85f, .16f, 14).Move(0, 6.55f, 0).Add(Shapes.Cylinder(.7f, 0, .8f, 12).Move(0, 7.8f, 0)).Paint(Blue));
    }

    /// <summary>The top of a tower that is full of echo: horns listen to all sides.</summary>
    public static Scenery Tower()
    {
        var field = Ground("s203");
        var top = new Piece();
        Vector3 stone = Hex("C9C0D2");
        for (var i = 0; i < 30; i++)
        {
            // Thirty blocks from -2.05 to 2.05 radians, open towards the viewer. The factor 57.3
            // below turns radians into degrees, so that each block faces the middle.
            var angle = (i / 29f - .5f) * 4.1f;
            top.Add(Shapes.Box(1.15f, 1.5f, .7f, .06f).Move(0, .5f, 0).Paint(stone * (.95f + .08f * (i * 7 % 3) / 2)).Add(Shapes.Box(.62f, .6f, .7f, .06f).Move(0, 1.5f, 0).Paint(stone * 1.03f)).At(MathF.Sin(angle) * 11.2f, -MathF.Cos(angle) * 8 - .2f, -angle * 57.3f));
        }
        foreach (var (x, z, turn, size) in (ReadOnlySpan<(float, float, float, float)>)[(-8.4f, -5, 30, 1.15f), (-3.6f, -7, 12, 1), (3.6f, -7, -12, 1), (8.4f, -5, -30, 1.15f)])
        {
            // The outline goes out to the rim at 2.4 and then back inside to 1.5, which gives the
            // horn an inner wall; without it one would look through an empty shell.
            var horn = Shapes.SoftLathe([(.12f, 0), (.18f, .9f), (.4f, 1.7f), (1.15f, 2.4f), (1.05f, 2.38f), (.3f, 1.5f)], 18, 18).Turn(38).Move(0, 1.7f, -.5f).Paint(Gold, Look.Metal);
            top.Add(horn.Add(Shapes.Cylinder(.2f, .14f, 1.9f, 9).Move(0, .95f, -.5f).Paint(House.Iron)).Add(Shapes.Box(1, .3f, 1, .05f).Move(0, .15f, -.5f).Paint(stone)).At(x, z, turn, size));
        }
        // Words that were too many have turned to stone, balloons and all.
        foreach (var (x, y, z, turn, lines) in (ReadOnlySpan<(float, float, float, float, int)>)[(-6, 3.3f, -8.8f, 14, 3), (0, 4.1f, -9.6f, 0, 4), (6.2f, 3.5f, -8.8f, -14, 2)])
        {
            // The arc stops one twenty-eighth short of a full turn, so the last point doesn't fall
            // on the first and the closing edge is as long as the others.
            var balloon = Shapes.Extrude([.. Shape.Arc(1, 0, MathF.Tau * 27 / 28, 27).Select(p => (p.X * 1.75f, p.Y * .95f))], .3f, .06f).Add(Shapes.Extrude([(-.5f, -.7f), (.1f, -.8f), (-.5f, -1.6f)], .28f)).Paint(Ivory);
            // Centres the lines for any count: three lie at .34, 0 and -.34. They sit at .16, just
            // before the balloon's face at .15.
            for (var i = 0; i < lines; i++)
                balloon.Add(Shapes.Box(2 - .5f * (i % 2), .1f, .04f).Move(0, (lines - 1) * .17f - i * .34f, .16f).Paint("A79ABA"));
            // The name comes from the whole part of x, here words4, words10 and words16, so two
            // balloons must not share it. X also shifts the sway, and the fixed turn is passed
            // apart from the motion.
            field.Move($"words{(int)x + 10}", balloon, new(x, y, z), t => new() { Move = new(0, Wave(t + x * .07f, 4, .14f), 0), Turn = new(0, 0, Wave(t + x * .03f, 3, 3)) }, new(0, turn, 0));
        }
        field.Add(Shapes.Lathe([(10.5f, -9), (11.4f, -.6f), (11.8f, -.3f), (11.8f, -.03f), (0, -.03f)], 48).Scale(1, 1, .74f).Paint(stone * .9f)).Add(BattleField.Floor(Hex("D2C8DA"), Hex("A79DBC"), Hex("6F9ACC"), Hex("BDB2CA")));
        var clouds = new Mesh();
        var dice = new Random(11);
        for (var i = 0; i < 60; i++)
        {
            var (z, size) = (-12 - dice.NextSingle() * 50, 2 + dice.NextSingle() * 2.4f);
            // Farther clouds spread wider and lie higher: at z -12 they cover 59 across at about
            // -5.2, at -62 they cover 139 at about -3.4. That fills the widening view and lets the
            // layer rise towards the horizon.
            clouds.Add(Shapes.Ball(size * 1.7f, size * .7f, size, 12, 6).Move((dice.NextSingle() - .5f) * (40 - z * 1.6f), -5.6f - z * .035f, z).Paint(Hex(i % 3 == 0 ? "F4F2FA" : "FFFFFF")));
        }
        field.Move("clouds", clouds.Each(v => v with { Look = Look.NoRim }), default, t => new() { Move = new(Wave(t, 1, 1.5f), 0, 0) });
        // Set down by 7, so that their feet disappear under the clouds.
        foreach (var (x, z, height) in (ReadOnlySpan<(float, float, float)>)[(-15, -34, 11), (17, -38, 12.5f), (30, -46, 10)])
            field.Add(Fortress.Tower((int)height, 1.9f, height, Hex(x > 0 ? "4F7FAE" : "8A5F93"), stone, distant: true).At(x, z, 0, 1, -7));
        // The sky's colours begin at -12 and not at 0 as on the other stages, because there is no
        // wide ground disc here and one can look down past the edge.
        field.Hours.Add(new("day", "town", Heaven.Dome([(-12, "E8F2F8"), (0, "FBF4E4"), (2, "C4E4F0"), (6, "74BCE4"), (14, "4A94D0")], (-16, 8, 18, "FFFBE4"))));
        return Finished(field, top, 2, .12f);
    }
}
