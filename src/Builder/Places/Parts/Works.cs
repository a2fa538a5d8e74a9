/*
 * Builds a town's machine-age buildings from simple solids: a vaulted workshop, a domed hall, a
 * chimney and a clock tower. The larger ones collect painted meshes in a Piece and put glass into
 * its Panes, apart from the body. Workshop passes one Piece through AddVault, AddDoor and Window,
 * which add to it in place; Dome shares Window. Fronts face +z, and parts on a wall are layered by
 * small steps in z so that they do not share a plane.
 */
using static Velmora.Builder.Places.Parts.Gears;

namespace Velmora.Builder.Places.Parts;

/// <summary>Buildings of the city of machines: round roofs, no gables.</summary>
static class Works
{
    /// <summary>
    /// One array shared by all callers: Chimney, Dome and Clock paint with entry 1, so a change
    /// there recolours all three.
    /// </summary>
    public static readonly Vector3[] Brick = [Hex("D08566"), Hex("C2745A"), Hex("D99A78")];

    /// <summary>A brick workshop under a half-round copper vault, its gear window towards +z.</summary>
    public static Piece Workshop(int seed, float width, float depth, float height, Vector3 wall, Vector3 roof, Vector3 gable, Vector3? door = null)
    {
        var dice = new Random(seed);
        var front = depth / 2;
        var shop = new Piece();
        // Boxes centred on the axis of the building; y is the middle of the box, not its foot.
        void Solid(Vector3 color, float y, float wide, float high, float deep) => shop.Add(Box(wide, high, deep, .04f).Move(0, y, 0).Paint(color));
        Solid(Hex("B9B6C0"), .27f, width + .4f, .55f, depth + .4f);
        // The wall begins at .5, just inside the top of the base, and the heights below count from
        // there. The height must exceed about 1.7 m, or the lower window's height, height * .58 -
        // .98, is no longer positive.
        Solid(wall, .5f + height / 2, width, height, depth);
        // Single bricks, a little darker or lighter than the wall, stand out 3.7 cm from the
        // front. They keep 27 cm or more from the corners.
        for (var i = 0; i < 24; i++)
            shop.Add(Box(.36f, .15f, .05f).Move((dice.NextSingle() - .5f) * (width - .9f), .8f + dice.NextSingle() * (height - .7f), front + .012f)
                .Paint(wall * (dice.Next(2) == 0 ? .9f : 1.07f)));
        // This band marks the upper floor at .58 of the height; the upper windows start .3 above
        // its middle.
        Solid(Cream, .5f + height * .58f, width + .22f, .22f, depth + .22f);
        Solid(Cream, .5f + height, width + .4f, .3f, depth + .4f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            shop.Add(Cylinder(.19f, .17f, height, 10).Move(side * width / 2, .5f + height / 2, front).Paint(Iron));
            shop.Add(Lathe([(.19f, 0), (.28f, .08f), (.28f, .2f), (.18f, .28f)], 10).Move(side * width / 2, .16f + height, front)
                .Add(Lathe([(.28f, 0), (.28f, .14f), (.2f, .26f)], 10).Move(side * width / 2, .52f, front)).Paint(Brass, Look.Metal));
        }
        // The vault starts 3 cm below the top of the band under the eaves, which hides the joint.
        AddVault(shop, width, depth, .62f + height, roof, gable);
        AddDoor(shop, -width * .22f, front, door ?? DarkVerdigris);
        Window(shop, width * .25f, 1.2f, front, 1.1f, height * .58f - .98f);
        for (var i = -1; i <= 1; i++)
            Window(shop, i * width * .3f, .8f + height * .58f, front, .92f, height * .42f - .62f);
        // Turning by 90 degrees to either side makes the windows face outwards from the side
        // walls.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            Window(shop, side * width / 2, .8f + height * .58f, 0, 1, height * .42f - .62f, side * 90);
        return shop;
    }

    static void AddVault(Piece shop, float width, float depth, float y, Vector3 roof, Vector3 gable)
    {
        // Squashes the half circle to 86 percent of its height. Roof, ribs, gable and round window
        // all use it, and must, to stay aligned.
        const float Flat = .86f;
        // The roof reaches 20 cm past the wall on each side: a width of 6 gives a radius of 3.2
        // and a crown 2.75 m above y.
        var radius = width / 2 + .2f;
        // The grid runs from -x over the crown to +x and from front to back.
        Mesh Half(float r, float length) =>
            Grid((u, v) => new(-MathF.Cos(u * MathF.PI) * r, MathF.Sin(u * MathF.PI) * r * Flat, (.5f - v) * length), 20, 1).Smooth(60);
        // The outer arc goes one way and the inner one returns, so together they close the outline
        // of a flat arch.
        Mesh Front(float outer, float inner) =>
            Cut([.. Shape.Arc(outer, 0, MathF.PI, 20).Concat(Shape.Arc(inner, MathF.PI, 0, 20)).Select(p => (p.X, p.Y * Flat))]);
        shop.Add(Half(radius, depth + .34f).Move(0, y, 0).Paint(roof, Look.Metal));
        for (var i = 0; i < 5; i++)
        {
            // Five ribs share the depth evenly: a depth of 6 puts them at -3.12, -1.56, 0, 1.56
            // and 3.12. The first and last are wider and of brass.
            var (z, ends) = (-(depth + .24f) / 2 + i * (depth + .24f) / 4, i is 0 or 4);
            // The flat arch sits at half the rib's width, .17 or .1, and closes its edge towards
            // +z.
            shop.Add(Half(radius + .09f, ends ? .34f : .2f).Add(Front(radius + .09f, radius - .1f).Move(0, 0, ends ? .17f : .1f)).Move(0, y, z)
                .Paint(ends ? Brass : roof * .86f, Look.Metal));
        }
        // The gable lies 9 cm behind the face of the front rib, which frames it, and 2 cm inside
        // the vault.
        shop.Add(Cut([.. Shape.Arc(radius - .02f, 0, MathF.PI, 20).Select(p => (p.X, p.Y * Flat))]).Move(0, y, depth / 2 + .2f).Paint(gable));
        RoundWindow(shop, y + radius * Flat * .4f, depth / 2 + .24f, radius * .36f);
    }

    /// <summary>A round window framed by a gear.</summary>
    static void RoundWindow(Piece piece, float y, float z, float radius)
    {
        piece.Add(Wheel(radius * 1.34f, 16, .14f, radius * .16f, radius * .96f).Move(0, y, z + .04f).Paint(Brass, Look.Metal));
        piece.Panes.Add(Disc(radius, 24).Turn(90).Move(0, y, z + .03f));
        // Each bar crosses the whole window, so four of them at 45 degrees make eight spokes; the
        // hub added next covers the crossing.
        for (var i = 0; i < 4; i++)
            piece.Add(Plate(.055f, radius * 1.94f).Turn(0, 0, i * 45 + 11).Move(0, y, z + .08f).Paint(DarkIron));
        piece.Add(Cylinder(radius * .22f, radius * .22f, .08f, 12).Turn(90).Move(0, y, z + .1f).Paint(DarkBrass, Look.Metal));
    }

    static void AddDoor(Piece shop, float x, float front, Vector3 color)
    {
        // The door stands on .5, where the wall begins. From the frame outwards come leaf, strips
        // and knobs, at .05, .14, .15 and .19 before the wall.
        shop.Add(Extrude(Shape.Arch(1.75f, 2.35f), .16f).Move(x, .5f, front + .05f).Paint(Cream))
            .Add(Cut(Shape.Arch(1.36f, 2.1f)).Move(x, .5f, front + .14f).Paint(color));
        // A strip down the middle makes one leaf look like two, and the knobs sit to both sides of
        // it.
        shop.Add(Plate(.05f, 1.95f).Move(x, 1.45f, front + .15f).Paint(DarkIron));
        foreach (var y in (ReadOnlySpan<float>)[.95f, 1.95f])
            shop.Add(Box(1.3f, .09f, .03f).Move(x, y, front + .15f).Paint(Brass, Look.Metal));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            shop.Add(Ball(.06f, 6, 4).Move(x + side * .16f, 1.45f, front + .19f).Paint(Brass, Look.Metal));
        shop.Add(Box(2.1f, .2f, .8f, .05f).Move(x, .36f, front + .45f).Add(Box(2.5f, .14f, 1.2f, .05f).Move(x, .1f, front + .65f)).Paint("C9C6CF"));
    }

    /// <summary>A window with a round top, turned to the left by degrees.</summary>
    static void Window(Piece piece, float x, float y, float z, float width, float height, float turn = 0, Vector3? frame = null)
    {
        // Frame and bars are built at the origin facing +z, then turned and moved.
        var body = Extrude(Shape.Arch(width + .34f, height + .17f, 6), .14f).Move(0, -.06f, .03f).Paint(frame ?? Cream);
        body.Add(Box(width + .5f, .12f, .26f).Move(0, -.08f, .1f).Paint(frame ?? Cream));
        body.Add(Plate(.06f, height * .92f).Move(0, height * .46f, .12f).Add(Plate(width, .055f).Move(0, height * .3f, .12f))
            .Add(Plate(width, .055f).Move(0, height * .62f, .12f)).Paint(DarkIron));
        piece.Add(body.Turn(0, turn).Move(x, y, z));
        // The pane takes the same turn and move as the frame, in the same order, and so stays in
        // it. It lies 1 cm behind the bars.
        piece.Panes.Add(Cut(Shape.Arch(width, height, 6)).Move(0, 0, .11f).Turn(0, turn).Move(x, y, z));
    }

    /// <summary>
    /// The shaft narrows upwards, and both bands are about .04 of the radius wider than it is at
    /// their height. The profile of the cap folds back down inside, which gives the chimney a
    /// mouth.
    /// </summary>
    public static Mesh Chimney(float height, float radius) =>
        Lathe([(radius * 1.35f, 0), (radius * 1.3f, .3f), (radius * 1.05f, .45f), (radius * .82f, height)], 12).Paint(Brick[1])
            .Add(Ring(radius * 1.02f, radius * .1f, 12, 4).Move(0, height * .3f + .3f, 0)
                .Add(Ring(radius * .94f, radius * .1f, 12, 4).Move(0, height * .64f + .3f, 0)).Paint(DarkBrass, Look.Metal))
            .Add(Lathe([(radius * .82f, 0), (radius * 1.16f, .1f), (radius * 1.16f, .3f), (radius * .92f, .38f), (radius * .6f, .38f),
                (radius * .6f, .1f)], 12).Move(0, height - .05f, 0).Paint(Brass, Look.Metal));

    /// <summary>A round hall under a ribbed copper dome.</summary>
    public static Piece Dome(float radius, float height, Vector3 roof, Vector3 wall)
    {
        var hall = new Piece().Add(Lathe([(radius + .3f, 0), (radius + .3f, .4f), (radius, .5f), (radius, height)], 20).Paint(wall));
        hall.Add(Lathe([(radius, height - .16f), (radius + .26f, height), (radius + .26f, height + .22f), (radius, height + .3f)], 20).Paint(Brick[1]));
        hall.Add(SoftLathe([(radius * 1.02f, height + .25f), (radius * .97f, height + radius * .42f), (radius * .78f, height + radius * .8f),
            (radius * .45f, height + radius * 1.06f), (radius * .2f, height + radius * 1.15f)], 20, 8).Paint(roof, Look.Metal));
        // Each rib is drawn once at x = 0 and turned in steps of 36 degrees. Its points repeat the
        // profile of the dome with radii up to .025 larger, so change both together.
        for (var i = 0; i < 10; i++)
            hall.Add(Tube([new(0, height + .24f, radius * 1.03f), new(0, height + radius * .42f, radius * .995f),
                new(0, height + radius * .81f, radius * .805f), new(0, height + radius * 1.08f, radius * .47f), new(0, height + radius * 1.17f, radius * .2f)],
                radius * .035f, null, 7, 4).Turn(0, i * 36).Paint(Brass, Look.Metal));
        // The finial is modelled for a radius of 1 and scaled before the move. Its foot at 1.12
        // sinks into the dome, which ends at 1.15.
        hall.Add(Lathe([(.22f, 0), (.22f, .22f), (.28f, .26f), (.14f, .44f), (.05f, .52f), (.03f, .86f), (0, .9f)], 10).Scale(radius)
            .Move(0, height + radius * 1.12f, 0).Paint(Brass, Look.Metal));
        // Seven windows, .7 radians or about 40 degrees apart, reach 120 degrees to each side of
        // the front; the back has none.
        for (var i = -3; i <= 3; i++)
        {
            var (x, z) = MathF.SinCos(i * .7f);
            // The angle that places the window also turns it, in degrees, so it looks straight out
            // from the wall.
            Window(hall, x * radius, height * .4f, z * radius, radius * .34f, height * .42f, i * .7f * 180 / MathF.PI, Hex("FBEED4"));
        }
        return hall;
    }

    /// <summary>The great clock without its hands; their axle is 1.8 m above the given height, 2.35 m before the middle.</summary>
    public static Piece Clock(float height)
    {
        const float Width = 3.4f;
        var clock = new Piece();
        void Solid(Vector3 color, float y, float wide, float high) => clock.Add(Box(wide, high, wide, .06f).Move(0, y, 0).Paint(color));
        Solid(Hex("C4BDC4"), .45f, Width + .8f, .9f);
        Solid(Cream, height / 2, Width, height);
        // The storey of the clock fills height to height + 3.7, and the corner pillars end at the
        // same level.
        Solid(Cream, height + 1.85f, Width + .3f, 3.7f);
        foreach (var y in (ReadOnlySpan<float>)[height * .36f, height - .1f, height + 3.8f])
            Solid(Brick[1], y, Width + 1, .36f);
        foreach (var x in (ReadOnlySpan<int>)[-1, 1])
            foreach (var z in (ReadOnlySpan<int>)[-1, 1])
            {
                clock.Add(Box(.62f, height + 3.7f, .62f).Move(x * Width * .54f, height / 2 + 1.85f, z * Width * .54f).Paint(Brick[1]));
                clock.Add(Lathe([(.34f, 0), (.4f, .1f), (.3f, .5f), (.05f, 1), (0, 1.4f)], 8).Move(x * Width * .5f, height + 3.9f, z * Width * .5f)
                    .Paint(Verdigris, Look.Metal));
            }
        // The face lies at z = 2.2, just clear of the corner pillars, which reach 2.146.
        // StoppedClock repeats this centre and sets its hands .15 further out, at 2.35; move them
        // together.
        var (middle, front) = (height + 1.8f, Width / 2 + .5f);
        clock.Add(Wheel(2.3f, 20, .28f, .34f, 1.62f).Move(0, middle, front).Paint(Brass, Look.Metal))
            .Add(Disc(1.66f, 32).Turn(90).Move(0, middle, front + .04f).Paint("FFF6E0"));
        // Each mark is raised to 1.32, turned round the origin and then moved to the face. The
        // marks at 12, 3, 6 and 9 are larger.
        for (var i = 0; i < 12; i++)
            clock.Add(Plate(i % 3 == 0 ? .16f : .09f, i % 3 == 0 ? .36f : .22f).Move(0, 1.32f, 0).Turn(0, 0, i * 30).Move(0, middle, front + .06f)
                .Paint(DarkIron));
        clock.Add(SoftLathe([(Width * .66f, 0), (Width * .62f, .5f), (Width * .46f, 1.5f), (Width * .22f, 2.1f), (Width * .14f, 2.2f)], 16, 10)
            .Move(0, height + 4, 0).Paint(Verdigris, Look.Metal));
        // The foot of the lantern, at height + 6.1, sinks 10 cm into the roof, which ends at
        // height + 6.2.
        clock.Add(Lathe([(.46f, 0), (.46f, .7f), (.62f, .78f), (.3f, 1.3f), (.06f, 1.6f), (.04f, 2.9f), (0, 3)], 10).Move(0, height + 6.1f, 0)
            .Add(Wheel(.55f, 8, .08f, spokes: 4).Move(0, height + 8.6f, 0)).Paint(Brass, Look.Metal));
        // Hands turn clockwise by negative angles. StoppedClock shows 55 minutes as 55 * 6 = 330
        // degrees, and the short hand at 6.917 hours * 30 = 207.5.
        return clock;
    }

    /// <summary>The same with its hands at five to seven, where they stay.</summary>
    public static Piece StoppedClock(float height) =>
        Clock(height).Add(Hand(.86f, .07f).Turn(0, 0, -207.5f).Add(Hand(1.28f, .05f).Turn(0, 0, -330).Move(0, 0, .06f)).Move(0, height + 1.8f, 2.35f));

    /// <summary>A hand of the clock, pointing up from its axle.</summary>
    public static Mesh Hand(float length, float width) =>
        Extrude([(-width, -.22f), (width, -.22f), (width * 1.5f, length * .62f), (0, length), (-width * 1.5f, length * .62f)], .05f).Paint(Iron);
}
