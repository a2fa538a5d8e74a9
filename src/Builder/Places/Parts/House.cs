/*
 * Assembles a house in one Piece, from the foot upwards, in the order Build calls its steps. The
 * steps share _house, which collects the parts, _top, the height on which roof and chimney rest,
 * and _dice, so Build must set the last two before any step runs. Window glass goes into Panes,
 * apart from the painted walls and timber. Sizes follow from Width and Depth, so most positions
 * are offsets from a wall's face, stacked a few millimetres or centimetres apart.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>A half-timbered house with its front towards +z: stone foot, two floors, the upper one wider, a swept roof.</summary>
sealed record House(int Seed)
{
    public static readonly Vector3 Timber = Hex("7A4F42"), Stone = Hex("B9B3BD"), DarkStone = Hex("968FA3"), Iron = Hex("4A4560");
    /// <summary>
    /// Heights of the stone foot and the two floors, and how far the upper floor stands out on each
    /// side. The ground floor starts at .28, half way up the foot.
    /// </summary>
    const float Foot = .56f, Ground = 2.3f, Upper = 2f, Overhang = .22f;

    public Vector3 Wall { get; init; } = Hex("F6E7CB");
    public Vector3 Roof { get; init; } = Hex("D8664C");
    public Vector3 Shutters { get; init; } = Hex("5F9A94");
    public Vector3 Beams { get; init; } = Timber;
    public Vector3 Door { get; init; } = Hex("8C5638");
    public float Width { get; init; } = 4.2f;
    public float Depth { get; init; } = 3.8f;
    /// <summary>The roof's slope instead of the gable looks to the front.</summary>
    public bool Eaves { get; init; }
    /// <summary>A wide window beside the door.</summary>
    public bool Shop { get; init; }
    /// <summary>Stands behind others: no door, no flowers.</summary>
    public bool Behind { get; init; }

    /// <summary>
    /// Build fills this Piece and hands out the same one, so it is meant to run once for each
    /// House.
    /// </summary>
    readonly Piece _house = new();
    float _top;
    /// <summary>
    /// Build replaces this with dice made from Seed before the first draw, so a seed repeats its
    /// stones and flowers.
    /// </summary>
    Random _dice = Random.Shared;

    public Piece Build()
    {
        _dice = new Random(Seed);
        // .28 + 2.3 + 2 = 4.58 m.
        _top = .28f + Ground + Upper;
        AddWalls();
        AddTimber();
        AddOpenings();
        AddRoof();
        AddChimney();
        return _house;
    }

    /// <summary>
    /// Adds a painted box by its middle and size. It hides the shape function of the same name
    /// inside this record, so the steps write Shapes.Box where they need the bare mesh or rounded
    /// edges.
    /// </summary>
    void Box(Vector3 color, float x, float y, float z, float width, float height, float depth) =>
        _house.Add(Shapes.Box(width, height, depth).Move(x, y, z).Paint(color));

    void AddWalls()
    {
        Box(Stone, 0, Foot / 2, 0, Width + .16f, Foot, Depth + .16f);
        // Rough stones stand .04 m out of the foot's front at random places; a house behind others
        // has none and takes no draws for them.
        for (var i = 0; i < 8 && !Behind; i++)
            _house.Add(Shapes.Box(.5f + .3f * _dice.NextSingle(), .2f, .1f, .04f)
                .Move((_dice.NextSingle() - .5f) * (Width - .5f), .12f + .34f * _dice.NextSingle(), Depth / 2 + .07f).Paint(DarkStone));
        Box(Wall, 0, .28f + Ground / 2, 0, Width, Ground, Depth);
        Box(Wall, 0, .28f + Ground + Upper / 2, 0, Width + 2 * Overhang, Upper, Depth + 2 * Overhang);
    }

    void AddTimber()
    {
        float floor = .28f + Ground, wide = Width + 2 * Overhang, deep = Depth + 2 * Overhang;
        // Both belts are slightly larger than the upper floor, so they show on all sides instead
        // of sharing its faces.
        Box(Beams, 0, floor + .06f, 0, wide + .08f, .2f, deep + .08f);
        Box(Beams, 0, _top - .06f, 0, wide + .07f, .16f, deep + .07f);
        // Seven joist ends under the overhang, from .3 m inside one corner to the same at the
        // other: every .6 m on a house 4.2 m wide.
        for (var i = 0; i < 7 && !Behind; i++)
            Box(Beams, -Width / 2 + .3f + i * (Width - .6f) / 6, floor - .1f, deep / 2 - .06f, .14f, .16f, .36f);
        foreach (var x in (ReadOnlySpan<int>)[-1, 1])
        {
            Box(Beams, x * (Width / 2 - .03f), (.5f + floor) / 2, Depth / 2 - .03f, .2f, floor - .5f, .2f);
            Box(Beams, x * (wide / 2 - .03f), (floor + _top) / 2, deep / 2 - .03f, .2f, Upper, .2f);
            // The brace leans inwards as it rises, .32 m from foot to head, mirrored on the other
            // side.
            _house.Add(Beam(new(x * (wide / 2 - .12f), floor + .24f, deep / 2), new(x * (wide / 2 - .44f), _top - .2f, deep / 2), .14f, .08f).Paint(Beams));
        }
        Box(Beams, 0, (floor + _top) / 2, deep / 2, .16f, Upper, .1f);
    }

    void AddOpenings()
    {
        // The middle of the upper windows, 3.62 m high. The front ones must be set on the
        // overhanging face, hence Depth / 2 + Overhang.
        var upper = .28f + Ground + Upper * .52f;
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            AddWindow(side * Width * .26f, upper, Depth / 2 + Overhang, .74f, .96f, !Behind);
            AddSideWindow(side, upper, Width / 2 + Overhang);
            if (!Behind)
                AddSideWindow(side, 1.5f, Width / 2);
        }
        if (Behind)
            return;
        // The ground floor's window is right of the middle and the door left, so a wider Shop
        // window grows towards the door as well.
        AddWindow(Width * .25f, 1.48f, Depth / 2, Shop ? 1.15f : .8f, 1, true);
        AddDoor(-Width * .22f);
    }

    /// <summary>
    /// Here z is the face of the wall. The frame ends at z + .08, the pane follows at .085 and the
    /// bars reach .115, so each layer shows before the last.
    /// </summary>
    void AddWindow(float x, float y, float z, float width, float height, bool flowers)
    {
        Box(Beams, x, y, z + .02f, width + .2f, height + .2f, .12f);
        _house.Panes.Add(Plate(width, height).Move(x, y, z + .085f));
        Box(Beams, x, y, z + .09f, .07f, height, .05f);
        Box(Beams, x, y + height * .12f, z + .09f, width, .07f, .05f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            Box(Shutters, x + side * (width * .73f + .11f), y, z + .06f, width * .46f, height + .1f, .07f);
        if (!flowers)
            return;
        _house.Add(Shapes.Box(width + .34f, .2f, .28f, .04f).Move(x, y - height / 2 - .14f, z + .2f).Paint(Leather));
        ReadOnlySpan<string> pairs = ["E8604F", "FFD36A", "F2A0AC", "FFF2D8", "F0B64A", "E8604F"];
        // Picks 0, 2 or 4, the start of a pair of colours; i % 2 then alternates within it and
        // stays inside the list of six.
        var pair = _dice.Next(3) * 2;
        for (var i = 0; i < 6; i++)
        {
            var at = x + (i - 2.5f) * width * .2f;
            _house.Add(Ball(.12f, .11f, .11f, 5, 3).Move(at, y - height / 2, z + .22f).Paint(Moss.Shade(.95f + .1f * _dice.NextSingle())));
            _house.Add(Ball(.08f, 6, 4).Move(at + .03f, y - height / 2 + .09f, z + .28f).Paint(pairs[pair + i % 2]));
        }
    }

    /// <summary>
    /// The window is built facing +z and then turned to its side; x is the wall's distance from the
    /// middle. Frame and pane need the same turn and move, as they go into different lists.
    /// </summary>
    void AddSideWindow(int side, float y, float x)
    {
        var window = Shapes.Box(.9f, 1.1f, .12f).Paint(Beams).Add(Plate(.07f, .9f).Move(0, 0, .09f).Paint(Beams))
            .Add(Plate(.7f, .07f).Move(0, .1f, .09f).Paint(Beams));
        _house.Add(window.Turn(0, side * 90).Move(side * (x + .01f), y, 0));
        _house.Panes.Add(Plate(.7f, .9f).Move(0, 0, .075f).Turn(0, side * 90).Move(side * (x + .01f), y, 0));
    }

    void AddDoor(float x)
    {
        var z = Depth / 2;
        // The stone surround is .32 m wider and .16 m higher than the leaf, which leaves an even
        // border of .16 m. Leaf, planks and hinges follow in small steps forward.
        _house.Add(Extrude(Shape.Arch(1.32f, 1.91f), .18f).Move(x, .28f, z + .06f).Paint(DarkStone));
        _house.Add(Cut(Shape.Arch(1, 1.75f)).Move(x, .28f, z + .16f).Paint(Door));
        foreach (var plank in (ReadOnlySpan<float>)[-.25f, 0, .25f])
            _house.Add(Plate(.03f, 1.5f).Move(x + plank, 1.06f, z + .165f).Paint(Beams));
        foreach (var hinge in (ReadOnlySpan<float>)[.65f, 1.35f])
            Box(Iron, x, hinge, z + .17f, .86f, .09f, .03f);
        _house.Add(Ball(.05f, 6, 4).Move(x + .33f, 1.05f, z + .21f).Paint(Gold, Look.Metal));
        _house.Add(Shapes.Box(1.5f, .18f, .7f, .05f).Move(x, .16f, z + .36f).Paint(Stone));
        _house.Add(Shapes.Box(1.9f, .12f, 1, .05f).Move(x, .04f, z + .5f).Paint(Stone));
    }

    void AddRoof()
    {
        float wide = Width + 2 * Overhang, deep = Depth + 2 * Overhang;
        // The span is half the roof's width plus an overhang of .42, the length runs along the
        // ridge. Eaves swaps the two house sides, because the finished roof is then turned by -90
        // degrees. A 4.2 by 3.8 m house with its gable in front gets 2.74 and 4.99.
        var (span, length) = Eaves ? (deep / 2 + .42f, wide + .75f) : (wide / 2 + .42f, deep + .75f);
        var roof = new TiledRoof(span, length, span * 1.18f, Roof, Beams, Seed) { IsHalf = Eaves };
        var top = new Piece().Add(roof.Build());

        var gable = new List<(float, float)> { (span - .35f, -.05f) };
        // Traces the roof's profile from right to left, mirrored by the sign of i, to fill the
        // gable under the tiles. It keeps every third point and drops those beyond the lower
        // corners, so the outline does not double back.
        for (var i = 18; i >= -18; i--)
        {
            var p = roof.Profile(MathF.Abs(i) / 18f);
            if (p.X <= span - .35f && (i % 3 == 0))
                gable.Add((MathF.Sign(i) * p.X, p.Y));
        }
        gable.Add((-span + .35f, -.05f));
        var front = (length - .85f) / 2;
        top.Add(Cut([.. gable]).Move(0, 0, front).Paint(Wall)).Add(Cut([.. gable]).Turn(0, 180).Move(0, 0, -front).Paint(Wall));
        // With Eaves the gables look sideways, so the front timber and round window are left out.
        if (!Eaves)
            AddGableTimber(top, roof.Height, span, front);
        _house.Add(top.At(0, 0, Eaves ? -90 : 0, 1, _top));
    }

    void AddGableTimber(Piece top, float height, float span, float z)
    {
        top.Add(Shapes.Box(.14f, height * .72f, .08f).Move(0, height * .36f, z + .02f).Paint(Beams));
        top.Add(Shapes.Box(span * 1.15f, .13f, .08f).Move(0, height * .22f, z + .02f).Paint(Beams));
        top.Add(Cylinder(.36f, .36f, .1f, 16).Turn(90).Move(0, height * .4f, z + .06f).Paint(Beams));
        // The arc stops a sixteenth of a turn early, so its first point is not repeated and the
        // closing edge makes the last side. The pane goes into top's Panes to be placed together
        // with the roof.
        top.Panes.Add(Cut([.. Shape.Arc(.27f, 0, MathF.Tau * 15 / 16, 15)]).Move(0, height * .4f, z + .115f));
        top.Add(Plate(.05f, .54f).Move(0, height * .4f, z + .12f).Paint(Beams)).Add(Plate(.54f, .05f).Move(0, height * .4f, z + .12f).Paint(Beams));
    }

    void AddChimney()
    {
        // The height follows the side the roof spans, Depth with Eaves and Width without: 4.58 +
        // 4.2 * .38 = 6.18 for the shaft's middle. Its foot, .95 m lower, is meant to be hidden in
        // the roof.
        var (x, y, z) = ((Width + 2 * Overhang) * (Eaves ? .28f : .24f), _top + (Eaves ? Depth : Width) * .38f, -Depth * .18f);
        Box(Stone, x, y, z, .62f, 1.9f, .62f);
        Box(DarkStone, x, y + 1, z, .78f, .18f, .78f);
        _house.Add(Cylinder(.19f, .16f, .34f, 8).Move(x, y + 1.22f, z).Paint("D8664C"));
    }
}
