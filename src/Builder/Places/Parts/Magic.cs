/*
 * Makes the shapes the city of magic shares, from single meshes such as Crystal, Hat and Isle to
 * Spire, a Piece that combines walls, windows and a hat. Curved forms are written as functions
 * over 0 to 1 or as profiles, which the mesh helpers turn into surfaces. Window differs from the
 * rest by changing the Piece it is given: the frame joins the painted mesh, the pane goes to
 * Panes, and both get the same turn and move so that they stay together. Turn takes degrees, sine
 * and cosine take radians, hence the factor 57 where one angle serves both.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>Floating stones, crystals, hats for roofs and what else the city of magic is made of.</summary>
static class Magic
{
    public static readonly Vector3 Stone = Hex("8F8BD6"), DarkStone = Hex("6A63B4"), PaleStone = Hex("B3AEE8"), Frame = Hex("6A4A98"),
        Cyan = Hex("8FF0FF"), Rosy = Hex("E6A2FF");

    /// <summary>A six-sided crystal round the origin, shining from within.</summary>
    public static Mesh Crystal(float radius, float height, Vector3 color) =>
        Lathe([(0, -height * .43f), (radius * .92f, -height * .17f), (radius, height * .17f), (0, height * .57f)], 6, 10)
            .Each(v => v with { Color = color * (.78f + .2f * v.Normal.Y + .1f * v.Normal.X), Look = Look.Glow });

    /// <summary>A pointed window, lit from behind.</summary>
    public static void Window(Piece piece, float x, float y, float z, float width, float height, float turn = 0)
    {
        // The frame is .26 wider and .2 higher than the pane and sits .07 lower, which leaves .13
        // at the sides and top and .07 below. The bars lie at .11, just before the pane at .1.
        var frame = Extrude(Pointed(width + .26f, height + .2f), .12f).Move(0, -.07f, .03f)
            .Add(Plate(.05f, height * .9f).Move(0, height * .45f, .11f)).Add(Plate(width, .05f).Move(0, height * .42f, .11f)).Paint(Frame);
        // Turned before it is moved, so it swings about the middle of its own sill; x, y and z
        // name that point, not the centre of the window.
        piece.Add(frame.Turn(0, turn).Move(x, y, z));
        piece.Panes.Add(Cut(Pointed(width, height)).Move(0, 0, .1f).Turn(0, turn).Move(x, y, z));
    }

    /// <summary>
    /// The outline runs from the bottom left round the right side to the tip and down the left.
    /// Side goes from the shoulder at .55 of the height (t = 0) to the tip (t = 1): for 1.4 by
    /// 1.62, t = .5 gives about (.53, 1.32).
    /// </summary>
    public static (float, float)[] Pointed(float width, float height)
    {
        (float X, float Y) Side(float t) => (width / 2 * (1 - t * t), height * (.55f + .62f * t - .17f * t * t));
        // Side is sampled at 0, .25, .5 and .75 only; the tip is written once by hand, so the
        // mirrored half does not repeat it.
        return [(-width / 2, 0), (width / 2, 0), .. Enumerable.Range(0, 4).Select(i => Side(i / 4f)), (0, height), .. Enumerable.Range(0, 4)
            .Select(i => Side((3 - i) / 4f)).Select(p => (-p.X, p.Y))];
    }

    /// <summary>A felt hat for a roof, its brim round y = 0.</summary>
    /// <param name="bend">How far the tip leans to the right.</param>
    public static Mesh Hat(float radius, float height, Vector3 color, float bend, bool stars = true)
    {
        // One point of the felt: u goes round, v from the edge of the brim to the tip. Band,
        // underside, ball and stars all use it, so they follow the hat when its form changes.
        Vector3 At(float u, float v)
        {
            // Falls from 1 at the edge to 0 at v = .12, so the brim's extra width and droop end
            // there. The edge lies 1.3 radii out.
            var brim = MathF.Max(0, 1 - v / .12f);
            var wide = radius * (MathF.Pow(1 - v, .95f) * .94f + .02f) + radius * .34f * MathF.Pow(brim, 1.6f);
            var (x, z) = MathF.SinCos(u * MathF.Tau);
            // The lean grows with v to the power 2.4, which keeps the lower part upright. At the
            // tip the height formula gives .88, so a hat of height 3.2 rises only to about 2.82.
            return new(x * wide + bend * radius * MathF.Pow(v, 2.4f), height * (v - .12f * v * v * v) - .1f * radius * brim, z * wide);
        }
        // Remapping v crowds the rows towards the brim, where the outline bends most.
        var hat = Grid((u, v) => At(u, v * v * .4f + v * .6f), 26, 14).Smooth(80).Paint(color);
        hat.Add(Grid((u, v) => At(u, .13f + .1f * v) * new Vector3(1.035f, 1, 1.035f), 26, 2).Smooth(80).Paint(Gold));
        hat.Add(Ball(radius * .09f, 10, 6).Move(At(0, 1) + new Vector3(0, radius * .04f, 0)).Paint(Gold, Look.Metal));
        // The underside of the brim, seen from below.
        hat.Add(Grid((u, v) => At(u, .1f * (1 - v)) - new Vector3(0, .02f, 0), 26, 1).Smooth(80).Paint(color * .8f));
        if (stars)
            foreach (var (turn, v, size) in (ReadOnlySpan<(float, float, float)>)[(.35f, .36f, .22f), (-.5f, .5f, .16f), (.15f, .64f, .13f),
                (-.15f, .3f, .13f), (.95f, .46f, .17f)])
            {
                // Adding 1 is a whole turn and only keeps u positive: -.5 becomes .92, the same
                // place on the hat.
                var p = At(turn / MathF.Tau + 1, v);
                hat.Add(Cut(Shape.Star(radius * size * .7f)).Turn(-26).Turn(0, turn * 57).Move(p.X * 1.04f, p.Y, p.Z * 1.04f + .05f).Paint(Gold, Look.Metal));
            }
        return hat;
    }

    /// <summary>A floating stone: a meadow on top at y = 0, a faceted keel below.</summary>
    public static Mesh Isle(int seed, float radius, float keel, Vector3? meadow = null)
    {
        var dice = new Random(seed);
        // Remembers the random factor by position, rounded to 1/500. Vertices that share a corner
        // must get the same factor, or the facets would tear apart.
        var odd = new Dictionary<(int, int, int), float>();
        var isle = Rock(1, 3).Each(v =>
        {
            var p = v.Position;
            var key = ((int)MathF.Round(p.X * 500), (int)MathF.Round(p.Y * 500), (int)MathF.Round(p.Z * 500));
            if (!odd.TryGetValue(key, out var k))
                odd[key] = k = .9f + .2f * dice.NextSingle();
            // 0 in the upper half, growing downwards. It narrows the stone by up to a quarter at a
            // depth of 1 and drives the keel, while the upper half is pressed flat.
            var down = MathF.Max(0, -p.Y);
            var narrow = radius * k * (1 - .25f * down);
            return v with { Position = new(p.X * narrow, p.Y > 0 ? p.Y * radius * .1f : -MathF.Pow(down, 1.2f) * keel * k, p.Z * narrow * .9f) };
        }).Smooth(5).Paint(DarkStone);
        isle.Add(Ball(radius * .97f, radius * .12f, radius * .88f, 24, 6).Move(0, .03f * radius, 0).Paint(meadow ?? Hex("5F9AB8"), Look.NoRim));
        foreach (var (turn, deep, size) in (ReadOnlySpan<(float, float, float)>)[(.3f, .45f, .17f), (-.6f, .35f, .13f), (.9f, .3f, .11f)])
            isle.Add(Crystal(radius * size * .6f, radius * size * 2.6f, turn > 0 ? Cyan : Rosy).Turn(0, 17, turn * 28 + 180)
                .Move(MathF.Sin(turn) * radius * .72f, -keel * deep, MathF.Cos(turn) * radius * .62f));
        return isle;
    }

    /// <summary>A slim round tower under a hat.</summary>
    public static Piece Spire(float radius, float height, Vector3 hat, float bend = .35f)
    {
        // The lowest window starts at .16 of the height less .3, so a spire has to be higher than
        // about 1.9 to keep it above its foot.
        var spire = new Piece().Add(SoftLathe([(radius * 1.25f, 0), (radius * 1.05f, .4f), (radius * .92f, height * .5f), (radius, height * .86f),
            (radius * 1.28f, height)], 14, 8).Paint("B9AEE8"));
        spire.Add(Ring(radius * 1.28f, radius * .09f, 16, 4).Move(0, height, 0).Paint(Gold, Look.Metal))
            .Add(Hat(radius * 1.32f, radius * 4.2f, hat, bend, false).Move(0, height, 0));
        foreach (var (turn, high) in (ReadOnlySpan<(float, float)>)[(0, .72f), (.9f, .55f), (-.8f, .5f), (.25f, .34f), (-.2f, .16f)])
            Window(spire, MathF.Sin(turn) * radius * .93f, height * high - .3f, MathF.Cos(turn) * radius * .93f, radius * .36f, radius * .8f, turn * 57);
        return spire;
    }

    /// <summary>A bent stem with a ring, in which a crystal hovers 2.6 m high.</summary>
    public static Mesh Lamp() =>
        Lathe([(.36f, 0), (.34f, .12f), (.2f, .22f), (.12f, .45f)], 8).Paint(PaleStone)
            .Add(Tube([new(0, .3f, 0), new(-.16f, 1.1f, 0), new(-.1f, 1.9f, 0), new(0, 2.14f, 0)], .062f, null, 10, 6).Paint(Hex("C3C0EE"), Look.Metal))
            .Add(Tube([.. Shape.Arc(.38f, -2.3f, 2.3f, 14).Select(p => new Vector3(p.Y, 2.56f + p.X, 0))], .045f, null, 18, 5).Paint(Gold, Look.Metal));

    /// <summary>A cover with a page, the right half of an open book lying flat; its hinge is the z axis.</summary>
    public static Mesh Wing(Vector3 cover)
    {
        // The wave depends on x itself, not on u, so leaves of different length share one curve
        // and stay parallel; only lift keeps cover, page and lines apart.
        Mesh Leaf(float from, float to, float lift, float deep) =>
            Sheet((u, v) => new(from + u * (to - from), .12f * MathF.Sin((from + u * (to - from)) * 3.4f) + lift, (.5f - v) * deep), 6, 1);
        var wing = Leaf(0, .7f, -.03f, .92f).Paint(cover).Add(Leaf(0, .62f, .02f, .8f).Paint(Hex("FFF0D8"), Look.Glow));
        foreach (var line in (ReadOnlySpan<float>)[-.2f, 0, .2f])
            wing.Add(Leaf(.12f, .52f, .035f, .035f).Move(0, 0, line).Paint(Hex("C9A8B8"), Look.Glow));
        return wing;
    }
}
