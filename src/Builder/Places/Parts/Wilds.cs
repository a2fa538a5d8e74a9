/*
 * Makes single props for outdoor scenes, each returned as a new mesh with its colours painted on.
 * The methods are independent, except that Menhir builds on Tapered and Frame. Parts are shaped
 * round the origin, turned, and only then moved, because a turn after a move swings the part round
 * the origin; some rings and ribs use just that. Variation comes from a seed or from a Random
 * passed in, so the order of the draws is part of the result.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>What stands round the grounds where knights fight.</summary>
static class Wilds
{
    /// <summary>An old stone with runes that shine, moss on its top.</summary>
    public static Mesh Menhir(int seed, float height, float width, Vector3? stone = null, Vector3? moss = null, Vector3? rune = null)
    {
        // The seed decides nothing but the lean, at most 6 cm to either side; seed 1 gives about
        // 4.5 cm. Moss and runes use the same value to stay on the stone.
        var lean = MathF.Sin(seed * 2.3f) * .06f;
        var grass = moss ?? Hex("8FBF5A");
        var menhir = Tapered(width, height, width * .62f, .2f, lean).Paint(stone ?? Hex("A7A3B4"));
        // The cap sits at height - .1 because Tapered sinks the whole block by 10 cm.
        menhir.Add(Ball(width * .43f, .17f, width * .27f, 12, 6).Move(lean, height - .1f, 0)
            .Add(Ball(width * .14f, .2f, width * .1f, 8, 5).Move(lean + width * .2f, height - .2f, width * .2f)).Paint(grass));
        menhir.Add(Ball(width * .22f, .3f, width * .12f, 8, 5).Move(lean - width * .18f, height - .28f, width * .2f).Paint(grass * .94f))
            .Add(Ball(width * .75f, .18f, width * .6f, 12, 5).Paint(grass * .96f));
        foreach (var (y, size) in (ReadOnlySpan<(float, float)>)[(.36f, .1f), (.02f, .17f), (-.34f, .1f)])
        {
            // Follows the front face as it recedes: half the depth is width * .31, narrowed by .2
            // over the full height, plus 12 mm to stand clear. For width 1, height 2 and y = .36
            // the share of the height is .74 and z about .276. Change it together with the depth
            // and narrowing given to Tapered.
            var z = width * .31f * (1 - .2f * (.56f + y / height)) + .012f;
            menhir.Add(Frame(size).Move(lean * .55f, height * .56f + y, z).Paint(rune ?? Hex("A6F5E8"), Look.Glow | Look.NoRim));
        }
        return menhir;
    }

    /// <summary>A diamond with a diamond cut out.</summary>
    static Mesh Frame(float size)
    {
        var frame = new Mesh();
        // Corners run top, left, bottom, right. The remainder brings corner 4 back to the top,
        // which closes the ring; share 1 is the outer edge and .5 the hole.
        Vector3 At(int corner, float share) =>
            (corner % 4) switch { 0 => new(0, size * 1.35f * share, 0), 1 => new(-size * share, 0, 0), 2 => new(0, -size * 1.35f * share, 0), _ =>
            new(size * share, 0, 0) };
        for (var i = 0; i < 4; i++)
            frame.Facet(Vector3.One, At(i, 1), At(i + 1, 1), At(i + 1, .5f), At(i, .5f));
        return frame;
    }

    /// <summary>A rough block that narrows upwards, standing on y = 0.</summary>
    public static Mesh Tapered(float width, float height, float depth, float narrow, float lean = 0) =>
        Box(width, height, depth, .09f).Each(v =>
        {
            // Runs from 0 at the foot to 1 at the top, since the box is centred on the origin.
            // With narrow = .2 the top keeps 80 percent of the width.
            var t = v.Position.Y / height + .5f;
            // The bump depends on position alone, so corners that meet at one point move together
            // and no gap opens between faces.
            var rough = MathF.Sin(v.Position.X * 9 + v.Position.Y * 5) * .04f;
            // Lifting by half the height less 10 cm leaves the foot slightly below y = 0, buried
            // in the ground.
            return v with { Position = new(v.Position.X * (1 - narrow * t) + rough + lean * t, v.Position.Y + height / 2 - .1f + rough * .6f,
                v.Position.Z * (1 - narrow * t) + rough) };
        }).Smooth(20);

    /// <summary>A tree so great that its crown begins above the picture.</summary>
    public static Mesh Giant(int seed, float radius, Vector3 bark, Vector3 leaf)
    {
        var dice = new Random(seed);
        var giant = SoftLathe([(radius * 1.9f, -.1f), (radius * 1.25f, .5f), (radius, 1.7f), (radius * .9f, 5), (radius, 9), (radius * 1.3f, 12)],
            12, 10).Paint(bark);
        for (var i = 0; i < 5; i++)
        {
            // Steps of 1.257 are a fifth of a full turn. The random part stays below 1, so
            // neighbouring roots keep at least .257 radians between them.
            var (x, z) = MathF.SinCos(i * 1.257f + dice.NextSingle());
            Vector3 At(float far, float y) => new(x * radius * far, y, z * radius * far);
            // The root starts inside the trunk at .8 of its radius and ends 10 cm underground,
            // thinning to 40 percent, so neither end shows.
            giant.Add(Tube([At(.8f, .9f), At(1.5f, .35f), At(2.4f, -.1f)], radius * .32f, t => 1 - .6f * t, 4, 6).Paint(bark));
        }
        for (var i = 0; i < 7; i++)
        {
            var (x, z) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
            // The clumps hang 1.2 to 3 m from the axis whatever the radius, at heights from 8.2 to
            // 11.4 m.
            var far = 1.2f + dice.NextSingle() * 1.8f;
            giant.Add(Greenery.Clump(dice, 1.4f + dice.NextSingle() * 1.2f, 1, 1.15f, .8f).Move(x * far, 8.2f + dice.NextSingle() * 3.2f, z * far)
                .Paint(leaf * (.93f + .14f * dice.NextSingle())));
        }
        return giant;
    }

    public static Mesh Mushroom(Vector3 cap) =>
        SoftLathe([(.12f, 0), (.1f, .3f), (.13f, .55f)], 10, 5).Paint("F6E6C8")
            .Add(SoftLathe([(.05f, .46f), (.42f, .46f), (.38f, .66f), (.2f, .84f), (0, .88f)], 14, 9).Paint(cap))
            .Add(Finish.Join(new[] { (0, .3f), (110, .24f), (230, .28f) }.Select(p => Ball(.07f, .04f, .07f, 6, 4).Move(0, .74f, p.Item2)
                .Turn(0, p.Item1))).Paint(Ivory));

    /// <summary>Ears of wheat in a bed, a metre and a half wide.</summary>
    public static Mesh Wheat(Random dice)
    {
        var wheat = new Mesh();
        for (var i = 0; i < 12; i++)
        {
            // Two rows of six: i / 6 is a whole-number division, giving z = 0 or .3, while i % 6
            // spreads x from -.675 to .675 before the random shift.
            float x = (i % 6 - 2.5f) * .27f + dice.NextSingle() * .08f, z = i / 6 * .3f, high = .75f + .25f * dice.NextSingle(),
                lean = .1f + .08f * dice.NextSingle();
            var color = Hex("E8BC58") * (.92f + .14f * dice.NextSingle());
            wheat.Facet(color * .86f, new(x - .03f, 0, z), new(x + .03f, 0, z), new(x + lean * .7f, high, z));
            // The ear sits at .6 of the lean and .86 of the height, close to the line of the
            // stalk, which leans by .7 at its tip.
            wheat.Add(Lathe([(0, -.02f), (.07f, .12f), (0, .36f)], 4, 10).Turn(0, 0, -14).Move(x + lean * .6f, high * .86f, z).Paint(color));
        }
        return wheat;
    }

    /// <summary>A long table along z, laid for a party that never was: cloth, bowls, one candle a guest.</summary>
    public static Mesh PartyTable(float length)
    {
        var table = Box(1.3f, .12f, length, .03f).Move(0, .78f, 0).Paint(Ivory).Add(Box(1.36f, .3f, length + .06f).Move(0, .62f, 0).Paint(Rose));
        // Seats on one side, rounded down: a length of 4 gives 4 places, centred at z = -1.35 to
        // 1.35. Below .9 there are none, and the table stays bare.
        var seats = (int)(length / .9f);
        for (var i = 0; i < seats; i++)
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                var z = (i + .5f - seats / 2f) * .9f;
                // The cloth's top lies at .84, and bowls and candles stand on that height. Guests
                // who face each other share a colour.
                table.Add(Lathe([(.05f, 0), (.16f, .1f), (.13f, .09f)], 8).Move(side * .42f, .84f, z).Paint(new[] { Red, Blue, Gold }[i % 3]));
                table.Add(Cylinder(.03f, .03f, .22f, 5).Move(side * .2f, .95f, z).Paint(Ivory))
                    .Add(Ball(.03f, .05f, .03f, 5, 4).Move(side * .2f, 1.1f, z).Paint(Gold, Look.Glow));
                table.Add(Cylinder(.2f, .24f, .46f, 8).Move(side * 1.05f, .23f, z).Paint("A87850"));
            }
        foreach (var end in (ReadOnlySpan<float>)[-.45f, .45f])
            table.Add(Box(1, .7f, .12f).Move(0, .35f, end * length).Paint("A87850"));
        return table;
    }

    /// <summary>A rolled bale of hay lying on its side.</summary>
    public static Mesh Bale() => Cylinder(.7f, .7f, 1.1f, 16).Turn(0, 0, 90).Paint("E2B85A")
        .Add(Finish.Join(from x in new[] { -.3f, .3f } select Ring(.705f, .03f, 16, 4).Turn(0, 0, 90).Move(x, 0, 0)).Paint("B5823F"))
        .Add(Finish.Join(from r in new[] { .45f, .22f } from x in new[] { -.55f, .55f } select Ring(r, .025f, 12, 4).Turn(0, 0, 90).Move(x, 0, 0))
            .Paint("CFA047")).Move(0, .68f, 0);

    /// <summary>A length of rail fence along x.</summary>
    public static Mesh Fence(float length)
    {
        // At least two posts, so the division by posts - 1 below holds. A length of 7 gives 6
        // posts, 1.4 m apart.
        var posts = Math.Max(2, (int)MathF.Round(length / 1.4f) + 1);
        var fence = new Mesh();
        // Posts tilt by -3, 0 and 3 degrees in turn.
        for (var i = 0; i < posts; i++)
            fence.Add(Box(.14f, 1, .14f, .03f).Turn(0, 0, i % 3 * 3 - 3).Move((i / (posts - 1f) - .5f) * length, .48f, 0).Paint("A87850"));
        foreach (var y in (ReadOnlySpan<float>)[.42f, .76f])
            fence.Add(Box(length + .2f, .1f, .07f).Turn(0, 0, y * 2 - 1).Move(0, y, .08f).Paint("BC8A5E"));
        return fence;
    }

    public static Mesh Cactus(float height)
    {
        var green = Hex("5F9F6A");
        Vector3[] Arm(float side, float at) =>
            [new(side * .1f, height * at, 0), new(side * .55f, height * at, 0), new(side * .62f, height * (at + .12f), 0),
                new(side * .62f, height * (at + .3f), 0)];
        // The tubes keep their thickness and shrink to .7 at the very end, which blunts the tips.
        var cactus = Limb(.26f, .24f, height, 10).Move(0, height, 0).Add(Tube(Arm(1, .42f), .15f, t => t > .95f ? .7f : 1, 9, 8))
            .Add(Tube(Arm(-1, .55f), .13f, t => t > .95f ? .7f : 1, 9, 8)).Paint(green);
        // The flowers rest on the tips: the arms end .3 above their start, at .72 and .85 of the
        // height, and the flowers sit .02 higher. Move both together.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0, height + .27f), (.62f, height * .74f), (-.62f, height * .87f)])
            cactus.Add(Ball(.1f, 7, 5).Move(x, y, 0).Paint("F28A9A"));
        // Each rib is moved out to .25 first and then turned, which sets eight of them round the
        // trunk at 45 degrees.
        for (var i = 0; i < 8; i++)
            cactus.Add(Box(.03f, height * .9f, .03f).Move(0, height * .5f, .25f).Turn(0, i * 45).Paint(green * .84f));
        return cactus;
    }

    /// <summary>A pointed rock of dark facets with a warm edge, as volcanoes leave them.</summary>
    public static Mesh Spike(int seed, float height, float width, Vector3 color)
    {
        var dice = new Random(seed);
        var spike = new Mesh();
        // A main rock and two smaller ones at its foot. Size scales the shape before the move, so
        // the offsets depend on width alone.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(0, 0, 1), (.6f, .2f, .55f), (-.55f, .3f, .42f)])
            spike.Add(Lathe([(width * .62f, -.2f), (width * .5f, height * .3f), (width * .3f, height * .7f), (0, height)], 6, 10)
                .Turn(dice.Next(-8, 8), dice.Next(60), dice.Next(-8, 8))
                .Scale(size).Move(x * width, 0, z * width).Paint(color * (.92f + .16f * dice.NextSingle())));
        return spike;
    }

    /// <summary>A stone lion that has stopped roaring.</summary>
    public static Mesh Lion(Vector3 stone, Vector3 mane)
    {
        var lion = Box(1.9f, 1.1f, 1.7f, .1f).Move(0, .55f, 0).Paint(stone * .8f).Add(Box(2.1f, .2f, 1.9f, .05f).Move(0, 1.1f, 0).Paint(Gold * .92f));
        lion.Add(Ball(.62f, .85f, .6f, 12, 8).Move(0, 1.9f, -.15f).Paint(stone));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            lion.Add(Limb(.2f, .17f, .75f, 8).Move(side * .3f, 2.1f, .4f).Add(Ball(.22f, .14f, .3f, 8, 5).Move(side * .3f, 1.3f, .52f))
                .Add(Ball(.15f, 8, 5).Move(side * .42f, 3.3f, .1f)).Paint(stone))
                .Add(Ball(.06f, 6, 4).Move(side * .19f, 2.92f, .58f).Paint("4A3550"));
        // Each rock is pushed out by .58, swung round the origin and only then lifted to the head,
        // which makes a ring of 11 behind the face.
        for (var i = 0; i < 11; i++)
            lion.Add(Rock(.32f, 1).Move(0, .58f, 0).Turn(0, 0, i * 360f / 11).Move(0, 2.78f, .02f).Paint(mane * (i % 2 == 0 ? 1 : .93f)));
        lion.Add(Ball(.5f, .48f, .46f, 14, 9).Move(0, 2.8f, .16f).Add(Ball(.26f, .2f, .2f, 10, 6).Move(0, 2.66f, .55f)).Paint(stone))
            .Add(Ball(.09f, .06f, .06f, 8, 5).Move(0, 2.76f, .74f).Paint("6A4560"));
        return lion;
    }
}
