/*
 * Builds the furniture of a market square from painted primitives, most of it standing on y = 0,
 * while Banner and Washing hang down from there. Line is the shared base for hanging things: it
 * lays a sagging cord and asks a function for the mesh at every place, as Bunting does with its
 * flags. Lamp returns a Piece because its light is kept apart in Lamps; the others return plain
 * meshes. Stall leaves its roof to AddAwning, whose fixed measures have to match the stall's
 * posts.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>What stands and hangs about in a market square.</summary>
static class Market
{
    static readonly Vector3 Plank = Hex("B5764A"), Darker = Hex("94603F");

    /// <summary>A street lamp; its light sits 2.75 m high.</summary>
    public static Piece Lamp()
    {
        var lamp = new Piece().Add(Lathe([(.26f, 0), (.24f, .14f), (.12f, .24f), (.07f, .5f), (.06f, 2.3f), (.1f, 2.42f), (0, 2.45f)], 8)
            .Add(Cylinder(.13f, .2f, .08f, 6).Move(0, 2.5f, 0)).Add(Cylinder(.32f, 0, .28f, 6).Move(0, 3.1f, 0)).Paint(House.Iron));
        // Each bar is tilted and moved out first, then turned about the axis of the lamp. The tilt
        // follows the glass, which widens from .14 to .21, and .175 is its radius halfway up.
        for (var i = 0; i < 6; i++)
            lamp.Add(Box(.03f, .46f, .03f).Turn(-8).Move(0, 2.75f, .175f).Turn(0, i * 60 + 30).Paint(House.Iron));
        lamp.Add(Ball(.06f, 6, 4).Move(0, 3.27f, 0).Paint(Gold, Look.Metal));
        // The light goes to Lamps without paint, separate from the ironwork.
        lamp.Lamps.Add(Cylinder(.14f, .21f, .44f, 6).Move(0, 2.75f, 0));
        return lamp;
    }

    /// <summary>A counter under a striped roof, open to the front.</summary>
    public static Mesh Stall(int seed, Vector3 stripe, params ReadOnlySpan<string> goods)
    {
        var dice = new Random(seed);
        var stall = new Mesh();
        foreach (var x in (ReadOnlySpan<int>)[-1, 1])
        {
            stall.Add(Cylinder(.055f, .055f, 2.1f, 6).Move(x * 1.25f, 1.05f, .7f).Paint(House.Timber));
            // The rear posts are .4 higher than the front ones, as the awning falls towards the
            // front.
            stall.Add(Cylinder(.055f, .055f, 2.5f, 6).Move(x * 1.25f, 1.25f, -.7f).Paint(House.Timber));
        }
        stall.Add(Box(2.7f, .85f, 1.3f, .05f).Move(0, .45f, 0).Paint(Plank)).Add(Box(2.85f, .09f, 1.5f, .03f).Move(0, .92f, 0).Paint("D99A62"));
        // The grooves lie at .655, a hair before the counter's front at .65, so that they are not
        // swallowed by it.
        for (var i = 0; i < 5; i++)
            stall.Add(Plate(.05f, .8f).Move(-1.1f + i * .55f, .45f, .655f).Paint("8A5A44"));
        AddAwning(stall, stripe);
        // Each of the goods is a hex colour that fills one crate; none leaves the counter empty.
        // The crates stand at -.98, -.33, .32 and .97, and a fifth at 1.62 would lie past the
        // counter's edge at 1.425.
        for (var crate = 0; crate < goods.Length; crate++)
        {
            var x = -.98f + crate * .65f;
            stall.Add(Box(.56f, .2f, .9f, .03f).Turn(9).Move(x, 1.03f, .1f).Paint(Leather));
            // Nine balls in three rows of three: i = 5 is column 2 of row 1, so x + .16 and z =
            // .08. Each row to the front lies .03 lower, as the crate is tilted.
            for (var i = 0; i < 9; i++)
                stall.Add(Ball(.11f, 7, 5).Move(x + (i % 3 - 1) * .16f, 1.17f - .03f * (i / 3) + .02f * dice.NextSingle(), -.16f + i / 3 * .24f)
                    .Paint(Hex(goods[crate]) * (.92f + .16f * dice.NextSingle())));
        }
        return stall;
    }

    static void AddAwning(Mesh stall, Vector3 stripe)
    {
        // An odd number, so that both outer edges get the stripe's colour rather than ivory. The
        // nine strips together span 3 m, from -1.5 to 1.5.
        const int Stripes = 9;
        const float Width = 3f / Stripes;
        for (var i = 0; i < Stripes; i++)
        {
            var color = i % 2 == 0 ? stripe : Ivory;
            var middle = -1.5f + (i + .5f) * Width;
            // v = 0 is the front edge at y = 2, z = 1.1 and v = 1 the back at y = 2.62, z = -.85.
            // The lobes below are placed at that front edge and have to move with it.
            stall.Add(Sheet((u, v) => new(middle + (u - .5f) * Width, 2.62f - .62f * MathF.Pow(1 - v, 1.2f) - .03f * MathF.Sin((1 - v) * 3.1f),
                -.85f + 1.95f * (1 - v)), 1, 5).Paint(color));
            (float, float)[] lobe = [(-Width / 2, 0), (-Width / 2, -.16f), .. Shape.Arc(Width / 2, MathF.PI, MathF.Tau, 6)
                .Select(p => (p.X, p.Y - .16f)), (Width / 2, 0)];
            // The second copy, turned by 180 degrees, shows the cloth from behind. It covers the
            // first because the lobe is symmetrical.
            stall.Add(Cut(lobe).Add(Cut(lobe).Turn(0, 180)).Move(middle, 2, 1.1f).Paint(color * .97f));
        }
    }

    /// <summary>
    /// Put together round its centre and lifted by .5 at the end, so it stands on y = 0.
    /// </summary>
    public static Mesh Crate() => Box(1, 1, 1, .04f).Paint("C08A56")
        .Add(Finish.Join(new[] { .1f, .9f }.Select(y => Box(1.08f, .16f, 1.08f).Move(0, y - .5f, 0)))
            .Add(Finish.Join(from x in new[] { -1, 1 } from z in new[] { -1, 1 } select Box(.16f, 1, .16f).Move(x * .47f, 0, z * .47f))).Paint(Darker))
        .Move(0, .5f, 0);

    /// <summary>
    /// At .16 and .74 the staves are about .338 wide from the axis, so hoops of .345 lie close on
    /// them. The lid lies .01 above the closed top.
    /// </summary>
    public static Mesh Barrel() => Lathe([(0, 0), (.3f, 0), (.36f, .25f), (.38f, .45f), (.36f, .65f), (.3f, .9f), (0, .9f)], 12).Paint(Plank)
        .Add(Ring(.345f, .03f, 12, 4).Move(0, .16f, 0).Add(Ring(.345f, .03f, 12, 4).Move(0, .74f, 0)).Paint("5A5470"))
        .Add(Disc(.26f, 12).Move(0, .91f, 0).Paint("8A5A44"));

    /// <summary>Notices under a little roof, 2.9 m high.</summary>
    public static Mesh Board(Vector3? frame = null, Vector3? panel = null, Vector3? roof = null)
    {
        // Colours left null fall back to the defaults, each on its own.
        var timber = frame ?? House.Timber;
        var board = Finish.Join(new[] { -1, 1 }.Select(x => Cylinder(.1f, .09f, 2.3f, 8).Move(x * 1.05f, 1.15f, 0))).Paint(timber);
        board.Add(Box(2, 1.25f, .12f, .03f).Move(0, 1.45f, 0).Paint(panel ?? Hex("A86F48")));
        foreach (var y in (ReadOnlySpan<float>)[2.08f, .82f])
            board.Add(Box(2.2f, .14f, .18f, .03f).Move(0, y, 0).Paint(timber));
        // Four boards on each side, each steeper and lower than the last: the first tilts by 16
        // degrees, the fourth by 25 and lies .49 lower.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var i = 0; i < 4; i++)
                board.Add(Box(.42f, .07f, 1, .02f).Turn(0, 0, -side * (16 + 3 * i))
                    .Move(side * (.16f + i * .34f), 2.62f - .11f * i - .018f * i * i, 0).Paint((roof ?? Hex("D8664C")) * (i % 2 == 0 ? 1 : .95f)));
        // Positions on the panel and tilt in degrees; the panel reaches from -1 to 1 and from
        // about .83 to 2.08, and the notes should stay within it.
        ReadOnlySpan<(float X, float Y, float Turn)> notes = [(-.62f, 1.65f, 6), (-.05f, 1.52f, -3), (.58f, 1.66f, 3), (-.45f, 1.15f, -3),
            (.22f, 1.08f, 5), (.7f, 1.16f, -6)];
        for (var i = 0; i < notes.Length; i++)
        {
            var note = Plate(.42f, .48f).Paint(i % 3 == 1 ? Hex("F4E0A8") : Ivory).Add(Ball(.035f, 5, 3).Move(0, .18f, .02f).Paint(i % 2 == 0 ? Blue : Red));
            for (var line = 0; line < 3; line++)
                note.Add(Plate(.28f - .06f * (line % 2), .025f).Move(0, .08f - line * .09f, .005f).Paint("B79A86"));
            board.Add(note.Turn(0, 0, notes[i].Turn).Move(notes[i].X, notes[i].Y, .075f));
        }
        return board;
    }

    /// <summary>A pointed cloth on a short pole, hanging down from the origin.</summary>
    public static Mesh Banner(Vector3 color)
    {
        // Outline with a point .38 below the sides. The gold cloth is larger than the coloured one
        // before it and so shows as a hem.
        static (float, float)[] Cloth(float half, float long_) => [(-half, 0), (-half, -long_), (0, -long_ - .38f), (half, -long_), (half, 0)];
        return Cylinder(.04f, .04f, 1.15f, 5).Turn(0, 0, 90).Paint(House.Timber)
            .Add(Cut(Cloth(.46f, 1.7f)).Paint(Gold)).Add(Cut(Cloth(.39f, 1.62f)).Move(0, 0, .01f).Paint(color))
            .Add(Cut([(0, .3f), (-.16f, .08f), (-.28f, .02f), (-.14f, -.08f), (0, -.34f), (.14f, -.08f), (.28f, .02f), (.16f, .08f)])
                .Move(0, -.85f, .02f).Paint(Gold));
    }

    /// <summary>A line that sags between two points, with small flags or whatever else hangs from it.</summary>
    public static Mesh Line(Vector3 from, Vector3 to, float sag, float step, Func<int, Mesh> hung)
    {
        // Number of pieces of cord and also of hung things: 5.5 m at a step of .55 gives 10. Ends
        // closer than half a step give 0 and an empty mesh; step has to be above 0.
        var count = (int)MathF.Round(Vector3.Distance(from, to) / step);
        // A parabola that is 0 at both ends and drops by the full sag at t = .5.
        Vector3 At(float t) => Vector3.Lerp(from, to, t) - new Vector3(0, sag * 4 * t * (1 - t), 0);
        var way = to - from;
        // Turns the x axis of what hangs into the direction of the line as seen from above; a
        // difference in height is left out, so things hang upright.
        var turn = MathF.Atan2(-way.Z, way.X) * 180 / MathF.PI;
        var line = new Mesh();
        for (var i = 0; i < count; i++)
        {
            Vector3 a = At(i / (float)count), b = At((i + 1f) / count);
            line.Add(Beam(a, b, .03f, .03f).Paint(DarkLeather));
            line.Add(hung(i).Turn(0, turn).Move((a + b) / 2));
        }
        return line;
    }

    /// <summary>Shirts, towels and one sock that hang down from y = 0.</summary>
    public static Mesh Washing(int piece)
    {
        (float, float)[] outline = (piece % 4) switch
        {
            0 =>
                [(-.14f, 0), (-.34f, -.2f), (-.24f, -.3f), (-.16f, -.22f), (-.17f, -.62f), (.17f, -.62f), (.16f, -.22f), (.24f, -.3f), (.34f, -.2f), (.14f, 0)],
            1 => [(-.22f, 0), (-.22f, -.5f), (.22f, -.5f), (.22f, 0)],
            2 => [(-.08f, 0), (-.08f, -.3f), (-.2f, -.36f), (-.2f, -.46f), (.08f, -.46f), (.08f, 0)],
            _ => [(-.2f, 0), (-.22f, -.6f), (-.04f, -.6f), (0, -.24f), (.04f, -.6f), (.22f, -.6f), (.2f, 0)],
        };
        // The back is mirrored before it is turned, so that it also covers the front for the
        // lopsided sock. Shapes repeat after 4 and colours after 5, so a pair returns after 20. A
        // negative number would index before the first colour.
        return Cut(outline).Add(Cut([.. outline.Select(p => (-p.Item1, p.Item2))]).Turn(0, 180))
            .Paint(new[] { Ivory, Rose, Hex("8FC4D8"), Hex("F6D27A"), Ivory * .97f }[piece % 5]);
    }

    /// <summary>
    /// Colours go round in fours along the line. The flag needs no mirroring for its back, being
    /// symmetrical.
    /// </summary>
    public static Mesh Bunting(Vector3 from, Vector3 to, float sag) => Line(from, to, sag, .55f, i =>
        Cut([(-.17f, 0), (0, -.36f), (.17f, 0)]).Add(Cut([(-.17f, 0), (0, -.36f), (.17f, 0)]).Turn(0, 180)).Paint(new[] { Red, Gold, Blue, Ivory }[i % 4]));
}
