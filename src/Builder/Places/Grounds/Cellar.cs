/*
 * Builds the cellar s161: seven arched bays in a curve round the back, a floor of boards and the
 * lights. Each bay is put together about its own origin, with bars or casks in its arch, and then
 * turned and placed as a whole. Bays, barrels and torch holders go into the cellar piece, which
 * BattleField.Finished shades and adds last; floor, fires and lanterns go into the field directly.
 * Planks throws its own seeded dice, so the boards are the same in each run.
 */
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Places;

/// <summary>s161. Below the restaurant: barrels, bars, and a table that waits for its guests.</summary>
static class Cellar
{
    public static Scenery Build()
    {
        var field = BattleField.Ground("s161");
        var cellar = new Piece();
        Vector3 stone = Hex("9A8CAE");
        const float High = 12;                                  // one never sees over it, however near and low one stands
        for (var i = -3; i <= 3; i++)
        {
            // The bays stand .42 radians apart, which is the 24 degrees they are turned by below,
            // so each faces the middle. The outermost, i = 3, comes to x = 10.9 and z = -2.5, the
            // middle one to z = -9.2. Change one of the two steps and the other has to follow.
            var (x, z) = (MathF.Sin(i * .42f) * 11.4f, -MathF.Cos(i * .42f) * 9.6f + .4f);
            // A slab closes the back, and the stone before it is one outline that runs up into the
            // opening and down again, so no hole has to be cut. The arch springs at 2.3 with a
            // radius of 1.75 and tops out at 4.05.
            var bay = Box(4.9f, High, .5f).Move(0, High / 2, -.5f).Paint(stone * .82f)
                .Add(Extrude([(-2.4f, 0), (-1.75f, 0), .. Shape.Arc(1.75f, MathF.PI, 0, 12).Select(p => (p.X, p.Y + 2.3f)), (1.75f, 0),
                (2.4f, 0), (2.4f, High), (-2.4f, High)], .7f).Paint(stone));
            // Set at the left edge alone: the bay to the right brings the stones for the joint
            // they share.
            bay.Add(Box(.9f, .3f, 1).Move(-2.4f, 2.25f, .05f).Add(Box(.9f, .4f, 1).Move(-2.4f, .2f, .05f)).Paint(stone * 1.08f));
            // Stands at z = -.22, just before the slab's face at -.25 and behind the bars at .05.
            if (i == 0)
                bay.Add(Lair());
            // Bars go to the middle and both ends, casks to the four bays between. The lower cask
            // reaches (1.04 + 1.02) * 1.15 = 2.37, so the upper one starts at 2.45. The colours go
            // by even and odd, which makes left and right mirror each other.
            if (i is -3 or 3 or 0)
                for (var bar = -3; bar <= 3; bar++)
                    bay.Add(Cylinder(.05f, .05f, 4, 5).Move(bar * .48f, 2, .05f).Paint(House.Iron));
            else
                bay.Add(Cask(i % 2 == 0 ? Red : Teal).Scale(1.15f).Move(0, 0, .55f)).Add(Cask(i % 2 == 0 ? Gold : Violet).Scale(.9f).Move(0, 2.45f, .3f));
            cellar.Add(bay.At(x, z, -i * 24));
        }
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-9.8f, -2.4f), (-9, -3.4f), (9.6f, -2.6f), (10.2f, -1.5f), (-10.4f, 1)])
            cellar.Add(Market.Barrel().At(x, z, 0, 1.15f));
        cellar.Add(Market.Crate().At(8.8f, -3.8f, 20, .9f)).Add(Market.Crate().At(9, -3.7f, 40, .6f, .9f)).Add(Market.Crate().At(-11, -.6f, 12));
        field.Add(Disc(40, 32).Move(0, -.04f, -6).Paint("7A6E94", Look.NoRim))
            .Add(Planks());
        // They stand before the joints between bays: half a step, i = 1.5, gives x = 6.7. All four
        // get a holder and a lamp spot, but the loop skips the fire for the outer two, so the
        // fires are named torch1_ and torch2_.
        Vector3[] torches = [new(-6.7f, 2.9f, -6.9f), new(-2.3f, 2.9f, -8.3f), new(2.3f, 2.9f, -8.3f), new(6.7f, 2.9f, -6.9f)];
        for (var i = 0; i < torches.Length; i++)
        {
            cellar.Add(Cylinder(.06f, .1f, .6f, 7).Turn(18).Move(torches[i] - new Vector3(0, .3f, .08f)).Paint(House.Timber));
            if (i is 0 or 3)
                continue;
            Furniture.AddFire(field, $"torch{i}_", torches[i], .55f);
        }
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-4.4f, -6.2f), (0, -7), (4.4f, -6.2f)])
            field.Add(Furniture.Lantern(3).At(x, z, 0, 1.3f, 4.5f));
        BattleField.AddLamps(field, torches);
        field.Hours.Add(new("deep", "inn", Heaven.Dome([(0, "33284E"), (30, "241C3C")])) { Shine = [Hex("FFA850")], Lamps = Hex("FFE09A") });
        // i % 3 * 8 is worked out before the sum, so the corks lie at 80, 88 or 96 degrees, none
        // quite like its neighbour.
        return BattleField.Finished(field, cellar, i => Cylinder(.06f, .05f, .15f, 8).Turn(0, 0, 80 + i % 3 * 8).Move(0, .06f, 0)
            .Paint(i % 2 == 0 ? "D9A878" : "C08A5C"), 5, .3f);
    }

    /// <summary>Boards with the rings of many mugs, and a hatch to a cellar below that nobody talks about.</summary>
    static Mesh Planks()
    {
        var dice = new Random(61);
        var floor = BattleField.Hoop(0, 9.4f, 0, Hex("6E5468"));
        const float Wide = .78f;
        for (var row = -8; row <= 8; row++)
        {
            // Half the length of the row, from an ellipse just inside the rim: 9.7 for row 0, 3.3
            // for row -8 at z = -6.44. Max would only matter with more rows, where the root would
            // have no value.
            var z = row * Wide - .2f;
            var half = 9.7f * MathF.Sqrt(MathF.Max(0, 1 - z * z / 47));
            // The step is taken at the end, by the length just drawn. The last board is cut to
            // what is left, and a rest of .3 or less stays bare, so there are no slivers and each
            // round moves on.
            for (var x = -half; x < half - .3f;)
            {
                var length = MathF.Min(2.2f + 2.4f * dice.NextSingle(), half - x);
                var board = Hex(dice.Next(3) switch { 0 => "C99A72", 1 => "BC8C68", _ => "D3A67E" }) * (.96f + .08f * dice.NextSingle());
                floor.Add(BattleField.Tile(length - .05f, Wide - .05f, .012f, board).Move(x + length / 2, 0, z));
                foreach (var end in (ReadOnlySpan<float>)[x + .16f, x + length - .16f])
                    floor.Add(BattleField.Tile(.07f, .07f, .016f, Hex("6A4A52")).Move(end, 0, z + .2f))
                        .Add(BattleField.Tile(.07f, .07f, .016f, Hex("6A4A52")).Move(end, 0, z - .2f));
                x += length;
            }
        }
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-5.4f, 3), (-4.9f, 3.3f), (5.8f, 2.6f), (2.6f, -3.6f), (-2.2f, -3.9f), (7, -1.2f)])
            floor.Add(Grid((u, v) => new(-MathF.Sin(u * MathF.Tau) * (.27f + .05f * v), 0, MathF.Cos(u * MathF.Tau) * (.27f + .05f * v)), 18, 1)
                .Move(x, .017f, z).Paint("9A6A58").Lying());
        // Built about its own origin in layers from .02 to .042, each above the one it covers, and
        // turned by 9 degrees only when complete, so that planks, bands and lock stay in line.
        var hatch = BattleField.Tile(3.5f, 2.7f, .02f, House.Iron).Add(BattleField.Tile(3.2f, 2.4f, .026f, Hex("A8744E")));
        foreach (var x in (ReadOnlySpan<float>)[-.8f, 0, .8f])
            hatch.Add(BattleField.Tile(.05f, 2.4f, .03f, Hex("7A4E44")).Move(x, 0, 0));
        foreach (var z in (ReadOnlySpan<float>)[-.8f, .8f])
            hatch.Add(BattleField.Tile(3.2f, .26f, .034f, House.Iron).Move(0, 0, z));
        return floor.Add(hatch.Add(Disc(.34f, 16).Move(0, .038f, 0).Paint(Gold * .95f).Lying())
            .Add(Disc(.11f, 10).Move(0, .042f, -.06f).Paint("3A2440").Lying())
            .Add(BattleField.Flat(.042f, Hex("3A2440"), (-.05f, -.04f), (.05f, -.04f), (.1f, .2f), (-.1f, .2f))).Turn(0, -9));
    }

    /// <summary>Behind the bars there is light, and a table is laid.</summary>
    static Mesh Lair() => Cut([(-1.75f, 0), (1.75f, 0), .. Shape.Arc(1.75f, 0, MathF.PI, 12).Select(p => (p.X, p.Y + 2.3f))]).Move(0, 0, -.22f).Paint("FFF6D4")
        .Each(v => v with { Color = v.Color.Mix(Hex("FF9A48"), MathF.Abs(v.Position.Y - 1.4f) / 3), Look = Look.Glow | Look.NoRim })
        .Add(Box(1.9f, .14f, .1f).Add(Box(.14f, 1, .1f).Move(-.7f, -.5f, 0)).Add(Box(.14f, 1, .1f).Move(.7f, -.5f, 0))  // the table, its pot, and two chairs
            .Add(Ball(.36f, .26f, .05f, 12, 8).Move(0, .3f, 0)).Add(Ball(.07f, 8, 6).Move(0, .6f, 0))
            .Add(Box(.12f, 1.9f, .1f).Move(-1.42f, -.06f, 0)).Add(Box(.5f, .12f, .1f).Move(-1.2f, -.42f, 0))
            .Add(Box(.12f, 1.9f, .1f).Move(1.42f, -.06f, 0)).Add(Box(.5f, .12f, .1f).Move(1.2f, -.42f, 0)).Move(0, 1.02f, -.14f).Paint("5A3450"));

    /// <summary>A cask lying on its side, its lid to the front, with the mark of what is in it.</summary>
    static Mesh Cask(Vector3 mark) => SoftLathe([(.86f, 0), (1.02f, .8f), (.86f, 1.6f)], 18, 8).Turn(90).Move(0, 1.04f, -.9f).Paint("A8704A")
        .Add(Disc(.84f, 18).Turn(90).Move(0, 1.04f, .62f).Paint("C08A56"))
        .Add(Cut(Shape.Diamond(.62f, .8f)).Move(0, 1.2f, .64f).Paint(Ivory)).Add(Cut(Shape.Diamond(.46f, .62f)).Move(0, 1.2f, .65f).Paint(mark))
        .Add(Ring(.9f, .06f, 18, 4).Turn(90).Move(0, 1.04f, .58f).Paint(House.Iron))
            .Add(Cylinder(.05f, .05f, .22f, 6).Turn(90).Move(0, .55f, .72f).Paint(Gold, Look.Metal));
}
