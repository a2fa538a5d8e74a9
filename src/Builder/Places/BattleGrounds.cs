/*
 * Builds four battle stages from code. Each public method fills two containers: ground, a Piece
 * for what stands near the floor, and field, the Scenery that takes floor, plain, distant hills,
 * moving parts and sky. Finished then runs Grounded over the ground, adds it to the field and sets
 * the anchors, so it has to come last. Chance comes from Random with fixed seeds, so a stage is
 * the same at each build; but one more or one fewer draw changes everything drawn after it from
 * the same dice.
 */
using System.Numerics;
using Velmora.Builder.Modelling;
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Modelling.Palette;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>The stages of the story: prairie s111, desert s121, forest s131, volcano s141.</summary>
static class BattleGrounds
{
    /// <summary>
    /// A shallow arc behind the floor, with turns that mirror each other from left to right.
    /// Prairie and Forest share it, so a change here shows in both.
    /// </summary>
    static readonly (float X, float Z, float Height, float Width, float Turn)[] Circle =
        [(-7.6f, -5, 3.3f, 1.15f, 20), (-4.9f, -6.2f, 3.7f, 1.25f, 11), (-1.9f, -6.9f, 3.9f, 1.3f, 5), (1.9f, -6.9f, 3.9f, 1.3f, -5), (4.9f, -6.2f, 3.6f, 1.25f, -11), (7.8f, -5, 3, 1.15f, -20)];

    /// <summary>The old stones, two of them under a lintel.</summary>
    static void AddCircle(Piece ground, Vector3 stone, Vector3 moss, Vector3 rune)
    {
        for (var i = 0; i < Circle.Length; i++)
            ground.Add(Wilds.Menhir(i, Circle[i].Height, Circle[i].Width, stone, moss, rune).At(Circle[i].X, Circle[i].Z, Circle[i].Turn));
        // The lintel's place is written by hand: its 3.86 fits the height of 3.9 of the two middle
        // stones at x -1.9 and 1.9. Whoever changes those in Circle has to move the lintel, and
        // the moss on it, as well.
        ground.Add(Wilds.Tapered(5.6f, .78f, 1, .03f).Move(0, 3.86f, -6.9f).Paint(stone * 1.04f));
        ground.Add(Shapes.Ball(1.5f, .16f, .45f, 14, 5).Move(-.9f, 4.55f, -6.9f).Paint(moss * .92f)).Add(Shapes.Ball(.9f, .14f, .42f, 12, 5).Move(1.6f, 4.56f, -6.8f).Paint(moss));
        // Five strands of moss along the front edge, from x -2.2 to 1.6. The odd ones hang down 1,
        // the even ones .65, so the fringe looks uneven without dice.
        for (var i = 0; i < 5; i++)
            ground.Add(Shapes.Lock([new(0, 0, 0), new(.05f, -.35f - .2f * (i % 2), .04f), new(0, -.65f - .35f * (i % 2), .02f)], .1f, .04f, up: Vector3.UnitZ).Move(-2.2f + i * .95f, 3.85f, -6.38f).Paint(moss * .85f));
    }

    /// <summary>Grass and flowers on the rim of the floor, but not before the camera.</summary>
    static void AddRim(Piece ground, Vector3 grass, Vector3[] flowers)
    {
        var dice = new Random(21);
        for (var i = 0; i < 90; i++)
        {
            // Between 9.2 and 12.6 from the middle; the factors 1.05 and .72 below flatten the
            // ring into an oval that is wider than deep.
            var far = 9.2f + dice.NextSingle() * 3.4f;
            var (x, z) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
            // Tufts that would land at 3.4 or further to the front are dropped, not placed again,
            // so fewer than 90 may grow. Every fifth i carries a flower and the colours take
            // turns: with three of them, 0, 5 and 10 get one each and 15 starts over.
            if (z * far * .72f < 3.4f)
                ground.Add(Greenery.Tuft(dice, grass * (.92f + .16f * dice.NextSingle()), i % 5 == 0 ? flowers[i / 5 % flowers.Length] : null).At(x * far * 1.05f, z * far * .72f - .2f));
        }
    }

    static Scenery Finished(Scenery field, Piece ground, float high = 1.8f, float dark = .2f)
    {
        // Done before the ground joins the field, so only the ground's own body is treated; plain,
        // hills and sky keep their colours.
        Grounded(ground.Body, high, dark);
        field.Add(ground);
        BattleField.AddAnchors(field);
        return field;
    }

    /// <summary>
    /// Lies .04 below zero so that sheets near zero, such as the lava from -.02 to 0, stay above it
    /// and do not flicker through.
    /// </summary>
    static Mesh Plain(Vector3 color) => Shapes.Disc(90, 40).Move(0, -.04f, -25).Paint(color, Look.NoRim);

    /// <summary>Wheat, trampled into a long table with thirty places; windmills that wait.</summary>
    public static Scenery Prairie()
    {
        var field = new Scenery("s111") { FieldOfView = 31 };
        var ground = new Piece();
        AddCircle(ground, Hex("B4ADB8"), Hex("8FBF5A"), Hex("FFE9A0"));
        AddRim(ground, Hex("9CC45E"), [Hex("FFE08A"), Hex("FFF6E2"), Hex("F28A7A")]);
        var dice = new Random(7);
        for (var row = 0; row < 7; row++)
            for (var i = 0; i < 15 + row * 2; i++)
            {
                // Centres each row although rows grow by two: row 0 runs from -11.55 to 11.55, row
                // 6 from -21.45 to 21.45.
                var x = (i - 7f - row) * 1.65f;
                // Keeps a lane free for the table. The limit grows from 2.2 to 3.1, which always
                // lies between 1.65 and 3.3, so each row loses exactly its three middle places.
                if (MathF.Abs(x) > 2.2f + row * .15f)
                    ground.Add(Wilds.Wheat(dice).At(x, -8.6f - row * 1.15f, 0, 1 + row * .08f));
            }
        ground.Add(Wilds.PartyTable(9).At(0, -14.4f));
        // The third bale is lifted by 1.25 and lies on the first two.
        ground.Add(Wilds.Bale().At(-9.8f, -3.4f, 25)).Add(Wilds.Bale().At(-11.3f, -2.6f, -12)).Add(Wilds.Bale().At(-10.5f, -3, 8, 1, 1.25f)).Add(Wilds.Bale().At(10.4f, -2.4f, -30));
        ground.Add(Wilds.Fence(5.6f).At(-13.2f, -6, 30)).Add(Wilds.Fence(5.6f).At(13.2f, -5.6f, -35)).Add(Wilds.Fence(7).At(-15.5f, -.6f, 78)).Add(Wilds.Fence(7).At(15.5f, 0, -78));
        // The first number given to Tree is made from x, so -11.6 gives -81; moving a tree
        // sideways therefore hands it another number. Trees beyond z -12 get 1 instead of 2.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-11.6f, -9, 1.5f), (12.2f, -9.6f, 1.7f), (-17, -4, 1.6f), (17.4f, -3.4f, 1.5f), (-7.5f, -20, 1.6f), (19, -20, 2.2f), (-22, -18, 2.4f)])
            ground.Add(Greenery.Tree((int)(x * 7), Hex(x > 0 ? "8FBC55" : "7FAE55"), z > -12 ? 2 : 1).At(x, z, 0, size));
        field.Add(Plain(Hex("A9C662"))).Add(BattleField.Floor(Hex("E2D2AC"), Hex("B9B884"), Hex("E0A868"), Hex("86B458")));
        // The hills are flattened balls with their middles 1.5 under the ground, so only the caps
        // show.
        foreach (var (x, z, wide, high, color) in (ReadOnlySpan<(float, float, float, float, string)>)[(-24, -48, 24, 4.4f, "A8C468"), (24, -54, 26, 5.6f, "C9B85E"), (0, -72, 40, 6, "9CBC6A"), (-60, -62, 34, 11, "8FB070"), (62, -66, 36, 12, "9CB870")])
            field.Add(Shapes.Ball(wide, high, 14, 26, 10).Move(x, -1.5f, z).Paint(color));
        foreach (var (i, x, y, z, size) in new[] { (1, -14.5f, 2.2f, -40f, .62f), (2, 17, 3.2f, -46, .6f) })
        {
            field.Add(Windy.Mill(Hex(i == 1 ? "D8664C" : "4F7FAE")).At(x, z, 0, size, y));
            // The sails are kept apart from the mill because they move. Their hub is derived from
            // the mill's size and place: mill 1 has it at y 2.2 + 7 * .62 = 6.54. When t rises by
            // one, the mills make two and three whole turns, so the motion closes without a jump.
            field.Move($"sails{i}", Windy.Sails().Scale(size), new(x, y + 7 * size, z + 2.3f * size), t => new() { Turn = new(0, 0, t * 360 * (i + 1)) });
        }
        var day = Heaven.Dome([(0, "FBF3D2"), (2, "D2ECE2"), (6, "7CC4E2"), (14, "4A9AD2")], (-24, 9, 18, "FFF8DC"));
        // Clouds go into the sky and not into the field, so they belong to this hour only.
        foreach (var (i, right, up, size) in new[] { (1, -9f, 3.4f, 6), (2, 9, 4.4f, 7), (3, -26, 4.4f, 9), (4, 26, 4, 8), (5, -56, 6, 13), (6, 62, 6, 14) })
            day.Add(Heaven.Cloud(i, right, up, size, Vector3.One, Hex("DCEDF2")));
        field.Hours.Add(new("day", "town", day));
        return Finished(field, ground);
    }

    /// <summary>A city under the sand, with its alarm clock still stuck in it.</summary>
    public static Scenery Desert()
    {
        var field = new Scenery("s121") { FieldOfView = 31 };
        var ground = new Piece();
        Vector3 sandstone = Hex("E2B98A"), sand = Hex("EFCF98");
        foreach (var (x, z, height, turn) in (ReadOnlySpan<(float, float, float, float)>)[(-7.4f, -5.4f, 3.4f, 12), (-4.6f, -6.4f, 4.4f, 4), (4.8f, -6.3f, 4.2f, -6), (7.7f, -5.2f, 2.3f, -14)])
        {
            // The profile runs from the foot up the shaft to the capital and closes on the axis.
            // It is measured from both ends, so a height below .9 would make the shaft run
            // downwards; the shortest here is 2.3.
            ground.Add(Shapes.Lathe([(.62f, 0), (.62f, .3f), (.44f, .4f), (.4f, height - .5f), (.5f, height - .4f), (.62f, height - .1f), (.62f, height), (0, height)], 8, 20).Paint(sandstone).At(x, z, turn));
            ground.Add(Shapes.Ring(.45f, .06f, 12, 5).Move(0, height * .62f, 0).Paint(Gears.Brass, Look.Metal).At(x, z));
        }
        ground.Add(Shapes.Box(3.9f, .6f, 1, .08f).Turn(0, 0, -8).Move(-5.9f, 4.25f, -6).Paint(sandstone * 1.03f));
        AddBuriedClock(ground);
        ground.Add(Gears.Wheel(2.6f, 14, .5f, spokes: 5).Turn(0, 0, 9).Paint(Gears.Copper, Look.Metal).At(9.8f, -7.6f, -22, 1, .4f)).Add(Gears.Wheel(1.5f, 10, .36f, spokes: 4).Turn(-24).Paint(Gears.Brass, Look.Metal).At(-10.2f, -4, 28, 1, .3f));
        foreach (var (x, z, height) in (ReadOnlySpan<(float, float, float)>)[(-9.6f, -6.6f, 2.3f), (10.6f, -3.6f, 1.9f), (-12.8f, -2.4f, 2.6f), (13.4f, -6.2f, 2.7f), (6.2f, -8.4f, 1.6f)])
            ground.Add(Wilds.Cactus(height).At(x, z, x * 9));
        foreach (var (x, z, height, bend) in (ReadOnlySpan<(float, float, float, float)>)[(-13, -8.4f, 4.4f, .7f), (-14.6f, -7.4f, 3.6f, -.6f), (15.2f, -9.6f, 4.6f, -.8f)])
            ground.Add(Railway.Palm(height, bend).At(x, z));
        var dice = new Random(3);
        for (var i = 0; i < 26; i++)
        {
            // The angle runs from .42 to 1.58 of a half turn, with x from the sine and z from the
            // cosine. That is an arc round the back and slightly past both sides: z never comes
            // further forward than about 2.3, so no stone stands before the camera.
            var (x, z) = MathF.SinCos(MathF.PI * (.42f + 1.16f * dice.NextSingle()));
            ground.Add(Greenery.Clump(dice, .2f + .35f * dice.NextSingle(), 0, 1.2f, .7f).Paint(sandstone * (.88f + .2f * dice.NextSingle())).At(x * (9.8f + 2 * dice.NextSingle()), z * (7.2f + 2 * dice.NextSingle())));
        }
        field.Add(Plain(sand)).Add(BattleField.Floor(Hex("F0DCB4"), Hex("D9B685"), Hex("5FB3A1"), Hex("E6C48E")));
        foreach (var (x, z, wide, high, color) in (ReadOnlySpan<(float, float, float, float, string)>)
            [(-14, -22, 13, 2.6f, "F2D29A"), (15, -26, 16, 3.4f, "EBC68C"), (-40, -44, 30, 9, "EFC98A"), (34, -52, 34, 11, "F0D09A"), (0, -70, 46, 10, "F4DCB0"), (-80, -60, 40, 15, "EFC98A"), (80, -62, 40, 16, "EFC98A")])
            field.Add(Shapes.Ball(wide, high, 9, 28, 10).Move(x, -.6f, z).Paint(color, Look.NoRim));
        field.Add(Works.Dome(3.4f, 3, Gears.Verdigris, Works.Brick[0]).At(-21, -40, 8, 1, 2)).Add(Works.Dome(2.6f, 3.4f, Gears.Copper, Hex("ECC9A0")).At(-14.5f, -43, 0, 1, 1)).Add(Works.Chimney(9, .7f).Move(-27, 3, -42));
        var day = Heaven.Dome([(0, "FFE0B0"), (2, "FBE8C8"), (6, "A9D9CD"), (12, "5FB9BD"), (40, "4AA0B4")], (14, 8, 20, "FFF4CE"));
        foreach (var (i, right, up, size) in new[] { (4, -7f, 4.8f, 4), (5, 14, 5.2f, 5), (6, -48, 6, 9), (7, 60, 6, 9) })
            day.Add(Heaven.Cloud(i, right, up, size, Hex("FFF6E4"), Hex("F3DFC6")));
        field.Hours.Add(new("day", "machines", day));
        return Finished(field, ground, 1.4f, .12f);
    }

    /// <summary>An alarm clock as high as a house, fallen asleep; its bells are of verdigris.</summary>
    static void AddBuriedClock(Piece ground)
    {
        // Built upright round the origin with its face towards +Z. Each layer lies a little before
        // the last: body .55, rim .56, dial .6, marks .62, hands .68 and .7. Without these gaps
        // they would cut into each other.
        var clock = Shapes.Cylinder(2.7f, 2.7f, 1.1f, 32).Turn(90).Paint(Red).Add(Shapes.Ring(2.62f, .2f, 32, 6).Turn(90).Move(0, 0, .56f).Paint(Gears.Brass, Look.Metal));
        clock.Add(Shapes.Disc(2.35f, 32).Turn(90).Move(0, 0, .6f).Paint("FFF6E0"));
        for (var i = 0; i < 12; i++)
            clock.Add(Shapes.Plate(i % 3 == 0 ? .2f : .12f, i % 3 == 0 ? .5f : .3f).Move(0, 1.92f, .62f).Turn(0, 0, i * 30).Paint(Gears.DarkIron));
        // The hands agree on five to seven: 30 degrees back from the top is minute 55, and 6 hours
        // 55 minutes times 30 degrees an hour is 207.5.
        clock.Add(Works.Hand(1.7f, .08f).Turn(0, 0, 30).Move(0, 0, .68f)).Add(Works.Hand(1.1f, .11f).Turn(0, 0, -207.5f).Move(0, 0, .7f)).Add(Shapes.Cylinder(.2f, .2f, .2f, 12).Turn(90).Move(0, 0, .7f).Paint(Gears.Brass, Look.Metal));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            clock.Add(Shapes.SoftLathe([(1.05f, 0), (1, .35f), (.62f, .72f), (0, .85f)], 18, 8).Add(Shapes.Ball(.14f, 8, 5).Move(0, .9f, 0)).Turn(0, 0, -side * 34).Move(side * 1.62f, 2.42f, 0).Paint(Gears.Verdigris, Look.Metal));
        // Tilted as a whole only when all parts are on it. With the middle at 1.5 and a radius of
        // 2.7 * 1.05, about 1.3 of the clock is under the sand.
        ground.Add(clock.Turn(-8, 0, 13).At(.4f, -9.4f, 0, 1.05f, 1.5f));
    }

    /// <summary>Great trees that keep what was lent to them.</summary>
    public static Scenery Forest()
    {
        var field = new Scenery("s131") { FieldOfView = 31 };
        var ground = new Piece();
        AddCircle(ground, Hex("A7A3B4"), Hex("8FBF5A"), Hex("A6F5E8"));
        AddRim(ground, Hex("8FC060"), [Hex("FFE08A"), Hex("FFF6E2")]);
        foreach (var (i, x, z, radius) in new[] { (1, -10.8f, -6.5f, .95f), (2, 10.9f, -7, 1), (3, -14.5f, -1.5f, 1.1f), (4, 14.8f, -1.8f, 1.1f) })
            ground.Add(Wilds.Giant(i, radius, Hex("7D5A4C"), Hex("5F9A5A")).At(x, z, i * 70));
        foreach (var (x, z, size, flower) in (ReadOnlySpan<(float, float, float, string?)>)
            [(-8.9f, -3.6f, 1.2f, null), (9.1f, -3.4f, 1.2f, "F2A0AC"), (-6.2f, -7.6f, 1.2f, "FFF2D8"), (6.4f, -7.6f, 1.2f, null), (-3.4f, -8.2f, 1.1f, null), (3.4f, -8.2f, 1.1f, "FFF2D8"), (-11.5f, -2.2f, 1.5f, "F2A0AC"), (11.7f, -2, 1.5f, null)])
            ground.Add(Greenery.Bush((int)(x * 13), Hex("6FA558"), flower is null ? null : Hex(flower)).At(x, z, 0, size));
        foreach (var (x, z, size, cap) in (ReadOnlySpan<(float, float, float, string)>)[(-8.6f, -1, .9f, "E8A04A"), (-8.2f, -.6f, .6f, "E8A04A"), (8.9f, -.8f, .8f, "D2463F"), (9.3f, -.4f, .55f, "D2463F")])
            ground.Add(Wilds.Mushroom(Hex(cap)).At(x, z, 0, size));
        AddLostBooks(ground);
        var far = new Piece();
        foreach (var (i, x, z, radius) in new[] { (5, -6.7f, -13f, .85f), (6, 6.9f, -13.5f, .9f), (7, -14.5f, -12, 1), (8, 14.8f, -13, 1), (9, -1.9f, -16, .7f), (10, 2.6f, -17, .7f), (11, -19, -6, 1.1f), (12, 19, -6.5f, 1.1f) })
            far.Add(Wilds.Giant(i, radius, Hex("77606A"), Hex("5A9468")).At(x, z, i * 50));
        // One set of dice for the last row of trees and then the motes, so another number of trees
        // moves the motes too.
        var dice = new Random(21);
        for (var i = 0; i < 12; i++)
            far.Add(Wilds.Giant(20 + i, .8f + .3f * dice.NextSingle(), Hex("77707E"), Hex("5A9074")).At(-26 + i * 4.8f + dice.NextSingle() * 2, -23 - dice.NextSingle() * 8));
        // The far trees get their own, higher values here, as they never pass through Finished
        // with the ground.
        Grounded(far.Body, 4, .25f);
        field.Add(far).Add(Plain(Hex("93C062"))).Add(BattleField.Floor(Hex("D0CAA6"), Hex("93A67E"), Hex("DBA66A"), Hex("74A052")));
        for (var i = 0; i < 12; i++)
        {
            // Each mote draws its own phase once, and its movement keeps it, so they do not all
            // sway in step.
            var (x, y, z, phase) = ((dice.NextSingle() - .5f) * 18, 1 + dice.NextSingle() * 3.6f, -6 + dice.NextSingle() * 7, dice.NextSingle());
            field.Move($"mote{i + 1}", Shapes.Rock(.05f, 1).Paint(Hex(i % 3 == 0 ? "A8FFE8" : "FFE9A0"), Look.Glow | Look.NoRim), new(x, y, z),
                t => new() { Move = new(Wave(t + phase, 2, .5f), Wave(t + phase, 3, .4f), Wave(t + phase, 1, .4f)), Scale = .6f + Wave(t + phase, 5, .4f) });
        }
        foreach (var (x, z, width, strength) in (ReadOnlySpan<(float, float, float, float)>)[(-7, -5.4f, 3, .5f), (-3.4f, -7.6f, 2, .4f), (1.2f, -5.2f, 3.3f, .42f), (5.8f, -8.4f, 2.4f, .36f)])
            field.Haze.Add(Heaven.Shaft(width, 13.5f, 24, Hex("FFF3C8"), strength).Move(x, 5.4f, z));
        field.Hours.Add(new("day", "forest", Heaven.Dome([(0, "CDEBD0"), (6, "BFE6D2"), (14, "8FD0C0"), (40, "7AC0B4")], (-14, 11, 26, "FFF8D2"))));
        return Finished(field, ground, 1.6f, .22f);
    }

    /// <summary>Overdue ones, overgrown already.</summary>
    static void AddLostBooks(Piece ground)
    {
        foreach (var (i, x, z, turn) in new[] { (0, -9.9f, .3f, 24), (1, -10.1f, .4f, 50), (2, -9.8f, .25f, 10), (3, 10.2f, 1, -30), (4, 10.3f, 1.1f, -64) })
        {
            // Needs at least five covers in Library.
            var cover = Library.Covers[i];
            // The pages are a smaller box pushed aside by .04 and .03, so they look out by .02 on
            // two sides and stay inside the cover on the others. Books are .24 thick and lie at
            // .12, .36 and .6; the right pile starts again at i = 3.
            ground.Add(Shapes.Box(.9f, .24f, .66f, .03f).Paint(cover).Add(Shapes.Box(.86f, .16f, .64f).Move(.04f, 0, .03f).Paint("F6E6CC")).At(x, z, turn, 1, .12f + .24f * (i < 3 ? i : i - 3)));
        }
    }

    /// <summary>The ground under the town of the brave: dark, glowing, and quite cosy.</summary>
    public static Scenery Volcano()
    {
        var field = new Scenery("s141") { FieldOfView = 31 };
        var ground = new Piece();
        Vector3 basalt = Hex("6C5A86"), ember = Hex("FFB24A");
        foreach (var (i, x, z, height, width) in new[] { (1, -7.8f, -5.2f, 3.4f, 1.2f), (2, -5, -6.6f, 4.6f, 1.4f), (3, 5.3f, -6.6f, 4.4f, 1.4f), (4, 8, -5.1f, 3, 1.2f), (5, -11.5f, -5, 5.5f, 2), (6, 12, -5.4f, 5.8f, 2), (7, -13.4f, .5f, 4, 1.7f), (8, 13.8f, .8f, 4.2f, 1.7f) })
            ground.Add(Wilds.Spike(i, height, width, basalt * (i % 2 == 0 ? 1.05f : .95f)).At(x, z, i * 40));
        // The lions mirror each other in x and turn, both a little towards the middle.
        AddLion(ground, -2.6f, 10, Hex("B79AA8"), Hex("A5788C"));
        AddLion(ground, 2.6f, -10, Hex("B79AA8"), Hex("A5788C"));
        var dice = new Random(9);
        for (var i = 0; i < 34; i++)
        {
            // The same open arc as the stones of the desert: round the back and the sides, free
            // towards the camera.
            var (x, z) = MathF.SinCos(MathF.PI * (.42f + 1.16f * dice.NextSingle()));
            ground.Add(Greenery.Clump(dice, .2f + .4f * dice.NextSingle(), 0, 1.2f, .8f).Paint(basalt * (.8f + .3f * dice.NextSingle())).At(x * (9.6f + 2.4f * dice.NextSingle()), z * (7 + 2.2f * dice.NextSingle())));
        }
        field.Add(Plain(Hex("6E5078"))).Add(BattleField.Floor(Hex("A08EAC"), Hex("6A5078"), Hex("F09448"), Hex("5E466C")));
        AddLava(field, ember);
        // The last points lead over the rim at 23.4 and down inside, which makes the crater.
        var mountain = Shapes.SoftLathe([(34, -2), (22, 6), (12, 15), (6.4f, 23), (5.4f, 23.4f), (4, 22)], 22, 16).Paint("6A4A7C");
        // At 22.6 the crater's wall is 4.6 from the axis, so a disc of 4.9 reaches into it and
        // leaves no gap.
        mountain.Add(Shapes.Disc(4.9f, 20).Move(0, 22.6f, 0).Paint(ember, Look.Glow));
        foreach (var (turn, wide) in (ReadOnlySpan<(float, float)>)[(-16, .9f), (9, 1.3f), (34, .7f)])
            mountain.Add(Shapes.Grid((u, v) => new((u - .5f) * wide * (3.4f - 2 * v) + MathF.Sin(v * 9) * .8f, 6 + v * 17, MathF.Pow(1 - v, 1.25f) * 16.6f + 6.6f), 2, 9).Smooth(80).Turn(0, turn).Paint(Hex("FF9A42"), Look.Glow));
        field.Add(mountain.Scale(.52f).Move(-1, -.6f, -62));
        foreach (var (x, z, wide, high) in (ReadOnlySpan<(float, float, float, float)>)[(-34, -58, 20, 6.5f), (32, -62, 22, 7.5f), (-62, -50, 26, 12), (62, -52, 26, 11)])
            field.Add(Shapes.Ball(wide, high, 12, 14, 7).Move(x, -2, z).Paint("74527E"));
        // The smoke starts at the rim after scaling and moving: 23.4 * .52 - .6 is about 11.6. It
        // does not follow the mountain by itself.
        Windy.AddSmoke(field, "smoke", new(-1, 11.6f, -62), Hex("E8A890"), 4, 2.6f);
        for (var i = 0; i < 10; i++)
        {
            var (x, z, phase) = ((dice.NextSingle() - .5f) * 20, -9 + dice.NextSingle() * 8, dice.NextSingle());
            field.Move($"spark{i + 1}", Shapes.Rock(.05f, 0).Paint(ember, Look.Glow | Look.NoRim), new(x, .2f, z), loop =>
            {
                // Four rises for each loop, shifted by the phase. Four is whole, so the end of the
                // loop meets its start: with phase .25, both 0 and 1 give .25.
                var t = (loop * 4 + phase) % 1;
                // A spark climbs 5 while it shrinks, so its jump back down happens when it is
                // smallest. The size stops at .02 and never reaches zero.
                return new() { Move = new(MathF.Sin(t * 9 + i) * .3f, t * 5, 0), Scale = MathF.Max(.02f, 1 - t) };
            });
        }
        var glow = Heaven.Dome([(0, "FFCB84"), (2, "F79A68"), (5, "C8668A"), (10, "7A4C9A"), (18, "443478")], (-1, 6, 16, "FFDC98")).Add(Heaven.Stars(120));
        foreach (var (i, right, up, size) in new[] { (2, -15f, 3.6f, 6), (3, 17, 4.2f, 7), (4, -40, 5, 9), (5, 44, 5, 10) })
            glow.Add(Heaven.Cloud(i, right, up, size, Hex("E88A84"), Hex("B4648C")));
        field.Hours.Add(new("glow", "volcano", glow));
        return Finished(field, ground, 1.5f, .1f);
    }

    /// <summary>Streams of lava behind the floor and beside it.</summary>
    static void AddLava(Scenery field, Vector3 ember)
    {
        // Points are x and z on the ground: one stream crosses behind the floor, the other two run
        // down its left and right.
        ReadOnlySpan<Vector2[]> streams = [[new(-26, -14), new(-12, -9.2f), new(-3, -9.8f), new(5, -8.8f), new(14, -10), new(28, -13)], [new(-16, 8), new(-11.8f, 3), new(-12.4f, -4), new(-10, -9.4f)], [new(17, 8), new(12.4f, 2.6f), new(12.8f, -4), new(11, -9.6f)]];
        foreach (var stream in streams)
            foreach (var (width, high, color) in (ReadOnlySpan<(float, float, Vector3)>)[(1.5f, -.02f, Hex("C4483A")), (1.15f, -.01f, Hex("FF8A3A")), (.5f, 0, ember * 1.05f)])
            {
                var line = new Curve([.. stream.Select(p => new Vector3(p.X, high, p.Y))]);
                field.Add(Shapes.Grid((u, v) =>
                {
                    var way = line.Direction(v);
                    // The direction turned by a quarter on the ground gives the side. u from 0 to
                    // 1 goes from +width to -width, so width is half the stream, and the sine lets
                    // the banks swell and shrink by up to a quarter.
                    return line.At(v) + new Vector3(way.Z, 0, -way.X) * ((.5f - u) * 2 * width * (1 + .25f * MathF.Sin(v * 31 + u * 4)));
                }, 1, 40).Smooth(80).Paint(Vector3.Min(color, Vector3.One), Look.Glow | Look.NoRim).Each(v => v with { Normal = Vector3.UnitY }));
            }
    }

    /// <summary>A stone lion that has stopped roaring.</summary>
    internal static void AddLion(Piece ground, float x, float turn, Vector3 stone, Vector3 mane)
    {
        // The lion is built round x = 0 on its plinth, whose middle at .55 puts the foot at zero,
        // and is placed only at the end.
        var lion = Shapes.Box(1.9f, 1.1f, 1.7f, .1f).Move(0, .55f, 0).Paint(stone * .8f).Add(Shapes.Box(2.1f, .2f, 1.9f, .05f).Move(0, 1.1f, 0).Paint(Gold * .92f));
        lion.Add(Shapes.Ball(.62f, .85f, .6f, 12, 8).Move(0, 1.9f, -.15f).Paint(stone));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            lion.Add(Shapes.Limb(.2f, .17f, .75f, 8).Move(side * .3f, 2.1f, .4f).Add(Shapes.Ball(.22f, .14f, .3f, 8, 5).Move(side * .3f, 1.3f, .52f)).Add(Shapes.Ball(.15f, 8, 5).Move(side * .42f, 3.3f, .1f)).Paint(stone))
                .Add(Shapes.Ball(.06f, 6, 4).Move(side * .19f, 2.92f, .58f).Paint("4A3550"));
        for (var i = 0; i < 11; i++)
            lion.Add(Shapes.Rock(.32f, 1).Move(0, .58f, 0).Turn(0, 0, i * 360f / 11).Move(0, 2.78f, .02f).Paint(mane * (i % 2 == 0 ? 1 : .93f)));
        lion.Add(Shapes.Ball(.5f, .48f, .46f, 14, 9).Move(0, 2.8f, .16f).Add(Shapes.Ball(.26f, .2f, .2f, 10, 6).Move(0, 2.66f, .55f)).Paint(stone)).Add(Shapes.Ball(.09f, .06f, .06f, 8, 5).Move(0, 2.76f, .74f).Paint("6A4560"));
        ground.Add(lion.At(x, -7.2f, turn, 1.05f));
    }
}
