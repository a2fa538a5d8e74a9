/*
 * Builds the battle ground s141: a floor of six-sided stones with lava round it, a glowing lake,
 * and a smoking mountain with houses on the hills. Build puts spikes, lions and boulders into one
 * piece, while AddBasalt, AddLava and AddLake add straight to the field. Moving sparks, smoke and
 * the sky follow, and BattleField.Finished receives field and piece at the end. Random sources
 * have fixed seeds, so adding or removing a draw changes what is drawn after it from the same
 * source.
 */
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Places;

/// <summary>s141. The ground under the town of the brave: dark, glowing, and quite cosy.</summary>
static class Volcano
{
    public static Scenery Build()
    {
        var field = BattleField.Ground("s141");
        var ground = new Piece();
        Vector3 basalt = Hex("6C5A86"), ember = Hex("FFB24A");
        // The number i does three jobs: it goes to Spike, makes even spikes lighter than odd ones,
        // and turns each by a further 40 degrees.
        foreach (var (i, x, z, height, width) in new[] { (1, -7.8f, -5.2f, 3.4f, 1.2f), (2, -5, -6.6f, 4.6f, 1.4f), (3, 5.3f, -6.6f, 4.4f, 1.4f),
            (4, 8, -5.1f, 3, 1.2f), (5, -11.5f, -5, 5.5f, 2), (6, 12, -5.4f, 5.8f, 2), (7, -13.4f, .5f, 4, 1.7f), (8, 13.8f, .8f, 4.2f, 1.7f) })
            ground.Add(Wilds.Spike(i, height, width, basalt * (i % 2 == 0 ? 1.05f : .95f)).At(x, z, i * 40));
        ground.Add(Wilds.Lion(Hex("B79AA8"), Hex("A5788C")).At(-2.6f, -7.2f, 10, 1.05f));
        ground.Add(Wilds.Lion(Hex("B79AA8"), Hex("A5788C")).At(2.6f, -7.2f, -10, 1.05f));
        // The boulders and, further down, the sparks draw from this one source, so another number
        // of boulders also shifts the sparks. The three Add methods below do not use it.
        var dice = new Random(9);
        for (var i = 0; i < 34; i++)
        {
            // The angle lies between .42 and 1.58 half turns, with z as its cosine. That covers
            // the back and both sides but leaves the front free: z stays below about 2.3.
            var (x, z) = MathF.SinCos(MathF.PI * (.42f + 1.16f * dice.NextSingle()));
            ground.Add(Greenery.Clump(dice, .2f + .4f * dice.NextSingle(), 0, 1.2f, .8f).Paint(basalt * (.8f + .3f * dice.NextSingle()))
                .At(x * (9.6f + 2.4f * dice.NextSingle()), z * (7 + 2.2f * dice.NextSingle())));
        }
        field.Add(BattleField.Plain(Hex("6E5078")));
        AddBasalt(field, basalt, ember);
        AddLava(field, ember);
        AddLake(field, ember);
        // The last point goes inwards and down from the rim at 23.4, which forms the crater.
        var mountain = SoftLathe([(34, -2), (22, 6), (12, 15), (6.4f, 23), (5.4f, 23.4f), (4, 22)], 22, 16).Paint("54346E");
        // At this height the straight line of the crater wall is about 4.6 from the middle, so a
        // disc of 4.9 reaches into the wall and leaves no gap.
        mountain.Add(Disc(4.9f, 20).Move(0, 22.6f, 0).Paint(ember, Look.Glow));
        // Each ribbon runs from y 6 to 23 and narrows on its way up. Its distance from the axis
        // falls from 23.2 to 6.6, a little more than the mountain's 22 and 6.4 there, which keeps
        // the lava on the outside.
        foreach (var (turn, wide) in (ReadOnlySpan<(float, float)>)[(-16, .9f), (9, 1.3f), (34, .7f)])
            mountain.Add(Grid((u, v) => new((u - .5f) * wide * (3.4f - 2 * v) + MathF.Sin(v * 9) * .8f, 6 + v * 17,
                MathF.Pow(1 - v, 1.25f) * 16.6f + 6.6f), 2, 9).Smooth(80).Turn(0, turn).Paint(Hex("FF9A42"), Look.Glow));
        // Scaling comes first, so the move is in final units. The rim ends at 23.4 * .52 - .6,
        // about 11.6, and the smoke below starts from there: change both together.
        field.Add(mountain.Scale(.52f).Move(-1, -.6f, -62));
        foreach (var (x, z, wide, high) in (ReadOnlySpan<(float, float, float, float)>)[(-34, -58, 20, 6.5f), (32, -62, 22, 7.5f),
            (-62, -50, 26, 12), (62, -52, 26, 11)])
            field.Add(Ball(wide, high, 12, 14, 7).Move(x, -2, z).Paint("5E3E74"));
        // The turn of -x * .8 depends on the side: a house at -37 turns by 29.6 degrees, one at 32
        // by -25.6. The walls reach a little below a house's own origin, which helps on a slope.
        foreach (var (x, y, z) in (ReadOnlySpan<(float, float, float)>)[(-37, 2.7f, -49), (-32.5f, 3.6f, -50), (-28, 2.4f, -48.5f), (-24, 2.2f, -50),
            (-34.6f, .8f, -47), (-29, .5f, -46.6f),
            (23, 2.6f, -53), (27.5f, 3.7f, -53.5f), (32, 4.4f, -54), (36.5f, 3.3f, -53), (29.6f, 1.3f, -51), (34.4f, 1.2f, -51)])
            field.Add(Home().At(x, z, -x * .8f, 1.1f, y - 1));
        Windy.AddSmoke(field, "smoke", new(-1, 11.6f, -62), Hex("E8A890"), 4, 2.6f);
        for (var i = 0; i < 10; i++)
        {
            // Drawn once for each spark, outside the motion, so that a spark keeps its place and
            // phase while it moves.
            var (x, z, phase) = ((dice.NextSingle() - .5f) * 20, -9 + dice.NextSingle() * 8, dice.NextSingle());
            field.Move($"spark{i + 1}", Rock(.05f, 0).Paint(ember, Look.Glow | Look.NoRim), new(x, .2f, z), loop =>
            {
                // Four whole rises for each unit of loop, so t is the same at loop 0 and 1 and the
                // motion closes without a jump. With phase .3, t is .3 again at loop .25.
                var t = (loop * 4 + phase) % 1;
                // The spark climbs 5 and shrinks as it goes, but not below .02, so its scale does
                // not reach zero.
                return new() { Move = new(MathF.Sin(t * 9 + i) * .3f, t * 5, 0), Scale = MathF.Max(.02f, 1 - t) };
            });
        }
        var glow = Heaven.Dome([(0, "FFCB84"), (2, "F79A68"), (5, "C8668A"), (10, "7A4C9A"), (18, "443478")], (-1, 6, 16, "FFDC98")).Add(Heaven.Stars(120));
        glow.Add(Heaven.Clouds(Hex("E88A84"), Hex("B4648C"), (-15, 3.6f, 6), (17, 4.2f, 7), (-40, 5, 9), (44, 5, 10)));
        field.Hours.Add(new("glow", "volcano", glow));
        return BattleField.Finished(field, ground, i => Rock(.09f + .02f * (i % 3), 0).Move(0, .05f, 0)
            .Paint(i % 4 == 0 ? ember : basalt * 1.1f, i % 4 == 0 ? Look.Glow : Look.Plain), 1.5f, .1f);
    }

    /// <summary>Six-sided stones on a warm floor; towards the rim they rise like an audience.</summary>
    static void AddBasalt(Scenery field, Vector3 stone, Vector3 ember)
    {
        const float Size = .93f, Gap = .06f;
        var dice = new Random(66);
        var rim = new Mesh();
        // These two glowing hoops show through the gaps between the stones. Their look is set
        // before the slabs join the same mesh, so the slabs keep their own.
        var floor = BattleField.Hoop(0, 9.4f, -.012f, Hex("E8703A"), rough: .01f).Each(v => v with { Look = Look.Glow | Look.NoRim });
        floor.Add(BattleField.Hoop(0, 5, -.006f, ember, rough: .05f).Each(v => v with { Look = Look.Glow | Look.NoRim }));
        for (var row = -9; row <= 8; row++)
            for (var column = -8; column <= 8; column++)
            {
                // A honeycomb of stones with a corner towards z: columns lie Size times the root
                // of 3 apart, rows 1.5 times Size, and odd rows shift by half a column. The test
                // row & 1 also gives 1 for negative odd rows, where row % 2 would give -1.
                var (x, z) = (column * Size * 1.732f + (row & 1) * Size * .866f, row * Size * 1.5f);
                // A distance measured in an ellipse, so depth counts more than width: (10, 0)
                // gives about 9.5, but (0, -8) already 10.5.
                var far = MathF.Sqrt(x * x / 1.1f + (z + .2f) * (z + .2f) / .55f);
                // Left out before any draw, so a change of this limit shifts the random numbers of
                // the stones that follow. A stone that stays takes two.
                if (far > 11.6f || z > 7.2f)
                    continue;
                // Only stones with z below 2 can rise, which keeps the front flat. At far 10.9
                // behind is 2, and the stone becomes 1.3 to 2.7 high.
                var behind = z < 2 ? MathF.Max(0, far - 8.9f) : 0;
                var high = behind > 0 ? .3f + behind * (.5f + .7f * dice.NextSingle()) : .012f + .02f * dice.NextSingle();
                var color = stone.Mix(Hex("A58AB8"), behind > 0 ? .1f : .5f) * (.94f + .12f * dice.NextSingle());
                // Six steps around make the lathe a hexagon. The foot lies at -.05, under the
                // glowing hoops, so no lower edge shows.
                var slab = Lathe([(Size - Gap, -.05f), (Size - Gap, high - .03f), (Size - Gap - .06f, high), (0, high)], 6, 20).Move(x, 0, z)
                    .Paint(color, behind > 0 ? Look.Plain : Look.NoRim);
                // Raised stones are at least .3 high, so the colour goes to their bottom ring at
                // -.05 and fades upwards from there.
                if (behind > 0)
                    rim.Add(slab.Each(v => v.Position.Y < 0 ? v with { Color = v.Color.Mix(ember, .75f) } : v));        // warm feet
                else
                    floor.Add(slab);
            }
        field.Add(floor).Add(rim);
    }

    /// <summary>The lake behind the stones, with light on its waves.</summary>
    static void AddLake(Scenery field, Vector3 ember)
    {
        var lake = Disc(1, 40).Scale(60, 1, 17).Move(0, -.035f, -29).Paint("EC6434");
        var dice = new Random(41);
        for (var i = 0; i < 70; i++)
        {
            var (x, z, length) = ((dice.NextSingle() - .5f) * 84, -13.5f - 26 * dice.NextSingle(), 2 + 4 * dice.NextSingle());
            lake.Add(BattleField.Tile(length, .4f + .7f * dice.NextSingle(), -.02f, i % 3 == 0
                ? Hex("FFD07A") : ember.Mix(Hex("FF7A38"), dice.NextSingle())).Move(x, 0, z));
        }
        // Done last, so that the water and the streaks on it both glow.
        field.Add(lake.Each(v => v with { Look = Look.Glow | Look.NoRim }));
    }

    /// <summary>A small house of the brave, whose lamp is always on.</summary>
    static Mesh Home() =>
        Box(2, 1.7f, 1.8f).Move(0, .5f, 0).Paint("8A5C7C").Add(Extrude([(-1.35f, 0), (0, 1.5f), (1.35f, 0)], 2.1f).Move(0, 1.3f, 0).Paint("9C3F58"))
        .Add(Plate(.62f, .75f).Move(-.4f, .75f, .93f).Add(Plate(.4f, .5f).Move(.5f, .8f, .93f)).Paint("FFE08A", Look.Glow | Look.NoRim));

    /// <summary>Streams of lava behind the floor and beside it.</summary>
    static void AddLava(Scenery field, Vector3 ember)
    {
        // The second number of a point is its z, as the curve below shows. The first stream passes
        // behind the floor, the others left and right of it.
        ReadOnlySpan<Vector2[]> streams = [[new(-26, -14), new(-12, -9.2f), new(-3, -9.8f), new(5, -8.8f), new(14, -10), new(28, -13)],
            [new(-16, 8), new(-11.8f, 3), new(-12.4f, -4), new(-10, -9.4f)], [new(17, 8), new(12.4f, 2.6f), new(12.8f, -4), new(11, -9.6f)]];
        // Three ribbons for each stream, from wide and dark to narrow and bright, each .01 above
        // the one before so that the bright core stays on top.
        foreach (var stream in streams)
            foreach (var (width, high, color) in (ReadOnlySpan<(float, float, Vector3)>)[(1.5f, -.02f, Hex("C4483A")), (1.15f, -.01f, Hex("FF8A3A")),
                (.5f, 0, ember * 1.05f)])
            {
                var line = new Curve([.. stream.Select(p => new Vector3(p.X, high, p.Y))]);
                field.Add(Grid((u, v) =>
                {
                    // Swapping x and z and negating one gives the direction across the stream. As
                    // u goes from 0 to 1 the point crosses from +width to -width, so width is half
                    // the ribbon. The sine varies it by up to a quarter, differently on the two
                    // banks.
                    var way = line.Direction(v);
                    return line.At(v) + new Vector3(way.Z, 0, -way.X) * ((.5f - u) * 2 * width * (1 + .25f * MathF.Sin(v * 31 + u * 4)));
                }, 1, 40).Smooth(80).Paint(Vector3.Min(color, Vector3.One), Look.Glow | Look.NoRim).Each(v => v with { Normal = Vector3.UnitY }));
            }
    }
}
