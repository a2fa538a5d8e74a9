/*
 * Builds weapon meshes in code and lists files for those that the content uses. Names counts
 * through Kinds by type, shape and star; Held keeps the names found in content.Looks; List gives
 * each a file, or a right and a left one for types 0 and 6. Make calls the shape's method on a
 * fresh Weapons carrying the star, turns fist pieces, and wraps the mesh in a model with one bone.
 * The shape methods share small helpers such as Edge, Guard and Grip, and the only state they read
 * from the object is _star.
 */
namespace Velmora.Builder.Figures;

/// <summary>
/// Everything that is held, by item type and shape. The grip is the origin, blades and staffs point to +y, the faces of
/// shields to +z. A star from 1 to 6 chooses metal, stone and wood.
/// </summary>
public sealed partial class Weapons : IMaker
{
    /// <summary>
    /// Read at _star - 1, like the other colour tables and Arms, so each needs six entries.
    /// </summary>
    static readonly Vector3[] Blades = Hexes("C2C7D4 C3CBDA ADBFE4 A2DCC9 93B4F2 FFE09A");
    static readonly Vector3[] Fittings = Hexes("B07C50 C98A58 F0B64A F0B64A F0B64A FFF0C4");
    static readonly Vector3[] Stones = Hexes("9A8F86 7FC0E0 D2463F 3DE08C 5C8FFF FF5474");
    static readonly Vector3[] Woods = Hexes("B08A62 9A5F3C 8A4F32 5F6B45 4A4F7A 7A2F3C");

    static readonly Vector3[] Fields = Hexes("8C7A66 5F93C0 3F6FB5 2F8F6A 3B4FA8 B0364C");

    /// <summary>What shields bear: the first was a pot lid.</summary>
    static readonly Charge[] Arms = [Charge.Bowl, Charge.Leaf, Charge.Crown, Charge.Star, Charge.Moon, Charge.Sword];

    /// <summary>Shapes of each item type, in the order of their numbers.</summary>
    static readonly Func<Weapons, Mesh>[][] Kinds =
    [
        [w => w.Sword(), w => w.Dagger(), w => w.Mace(), w => w.Axe(), w => w.NoodleKnife(), w => w.FruitKnife(), w => w.RollingPin(), w => w.FireTongs()],
        [w => w.PointedShield(), w => w.RoundShield(), w => w.Book(), w => w.PotLid(), w => w.BigLid()],
        [w => w.GreatSword(), w => w.Lance(), w => w.GreatAxe(), w => w.BoardKnife(), w => w.DryingPole(), w => w.LongPin()],
        [w => w.GemStaff(), w => w.GnarledStaff(), w => w.HolyStaff(), w => w.Ladle(), w => w.WashingFork(), w => w.Dipper()],
        [w => w.Bow(), w => w.Crossbow(), w => w.RubberBow()],
        [w => w.Lute(), w => w.Harp(), w => w.PanLute()],
        [w => w.Glove(), w => w.Claws(), w => w.OvenMitt()],
    ];

    /// <summary>
    /// Rows of Kinds, to be changed along with its order. A name holds the type, the shape counted
    /// from 1, and the star: w234 is Kinds[2][2] at star 4, the great axe. A shape put in the
    /// middle of a row would rename those after it, so new ones go last.
    /// </summary>
    const int OneHanded = 0, Fists = 6;

    /// <summary>
    /// Has to be 1 to 6; other values throw when a colour is first read.
    /// </summary>
    readonly int _star;

    /// <summary>
    /// Enough for listing: List doesn't read this star, since Make creates an object for each
    /// weapon.
    /// </summary>
    public Weapons() : this(1) { }

    Weapons(int star) => _star = star;

    Vector3 Blade => Blades[_star - 1];
    Vector3 Fitting => Fittings[_star - 1];
    Vector3 Stone => Stones[_star - 1];
    Vector3 Wood => Woods[_star - 1];

    /// <summary>Every weapon as Item.tex_id names it.</summary>
    public static IEnumerable<(string Name, int Type, int Shape, int Star)> Names =>
        from type in Enumerable.Range(0, Kinds.Length) from shape in Enumerable.Range(1, Kinds[type].Length) from star in Enumerable.Range(1,
            6) select ($"w{type}{shape}{star}", type, shape, star);

    /// <summary>Those that are an item.</summary>
    public static IEnumerable<(string Name, int Type, int Shape, int Star)> Held(Content content) => Names.Where(weapon => content.Looks.Contains(weapon.Name));

    /// <summary>
    /// w011 yields weapon/w011r and weapon/w011l, w111 just weapon/w111. The side reaches the mesh
    /// only through isRight, which matters for fist pieces alone, so a sword has the same mesh in
    /// both files.
    /// </summary>
    public IEnumerable<MadeFile> List(Content content) =>
        from weapon in Held(content) from side in weapon.Type is OneHanded or Fists ? (string[])["r", "l"] : [""]
        select Knights.Glb($"weapon/{weapon.Name}{side}", name => Make(name, weapon.Type, weapon.Shape, weapon.Star, side == "r"));

    /// <summary>The thing alone.</summary>
    public static Mesh Of(int type, int shape, int star) => Make("", type, shape, star).Slots[0].Mesh;

    /// <summary>
    /// Type counts from 0 but shape and star from 1, as in the names; a value outside the tables
    /// throws.
    /// </summary>
    public static Model Make(string name, int type, int shape, int star, bool isRight = false)
    {
        var mesh = Kinds[type][shape - 1](new Weapons(star));
        // The result isn't assigned, because Turn and Scale change the mesh itself. That is also
        // why parts used several times below are copied first. Fist pieces are modelled for the
        // left, and -1 in x mirrors them for the right.
        if (type == Fists)
            mesh.Turn(90).Scale(isRight ? -1 : 1, 1, 1);             // they go on where the arm ends, other things stand across the fist
        // The corners start at the far extremes so that the first vertex replaces them. This has
        // to come after the turn above, because the bone is set in the middle of the finished
        // mesh's box.
        var low = mesh.Vertices.Aggregate(new Vector3(float.MaxValue), (corner, v) => Vector3.Min(corner, v.Position));
        var high = mesh.Vertices.Aggregate(new Vector3(float.MinValue), (corner, v) => Vector3.Max(corner, v.Position));
        return new Model(name) { Bones = [new("L16", null, (low + high) / 2) { IsJoint = false }] }.With("weapon", mesh);
    }


    /// <summary>
    /// Takes parts one by one or as a whole sequence, the way rays and strings are given below.
    /// </summary>
    static Mesh Join(params IEnumerable<Mesh> parts) => Finish.Join(parts);

    /// <summary>A blade with a ridge, ending in a point.</summary>
    Mesh Edge(float half, float from, float length, float thickness, float tip) =>
        Lathe([(half * .92f, 0), (half, length - tip), (0, length)], 4, 20).Scale(1, 1, thickness / half).Move(0, from, 0).Paint(Blade, Look.Metal);

    /// <summary>
    /// The colour goes by the star: B07C50 at 1, the same F0B64A from 3 to 5, FFF0C4 at 6.
    /// </summary>
    Mesh Gold(Mesh part) => part.Paint(Fitting, Look.Metal);

    /// <summary>
    /// Two five-sided cones base to base at y = 0, together 2.4 times size high: .07 gives .168.
    /// Stones glow from star 4.
    /// </summary>
    Mesh Gem(float size) => Cylinder(size * .8f, 0, size * 1.2f, 5).Move(0, size * .6f, 0).Add(Cylinder(0, size * .8f, size * 1.2f, 5).Move(0, -size * .6f, 0))
        .Paint(Stone, _star >= 4 ? Look.Glow : Look.Metal);

    /// <summary>
    /// Centred between from and to, and 8% wider at its lower end. Shapes that want a wooden shaft
    /// paint it again.
    /// </summary>
    Mesh Grip(float radius, float from, float to) => Cylinder(radius * 1.08f, radius, to - from, 8).Move(0, (from + to) / 2, 0).Paint(DarkLeather);

    /// <summary>The finer the piece, the more its guard opens.</summary>
    Mesh Guard(float half, float height) => Gold(Extrude(
        [(-half, height + .06f), (-half * .8f, height - .02f), (0, height - .05f), (half * .8f, height - .02f), (half, height + .06f),
            (half * .5f, height + (_star >= 4 ? .10f : .04f)), (0, height + .06f), (-half * .5f, height + (_star >= 4 ? .10f : .04f))], .09f, .02f));

    /// <summary>
    /// The blade starts at .20, narrows to its point from 1.07 and ends at 1.25. In the middle the
    /// guard covers .11 to .22, which hides the gap between the grip's end at .14 and the blade.
    /// </summary>
    Mesh Sword() => Join(Edge(.085f, .20f, 1.05f, .028f, .18f), Guard(.24f, .16f), Grip(.04f, -.10f, .14f), Gem(.07f)
        .Move(0, -.15f, 0), Gold(Ball(.05f, 8, 5).Move(0, -.10f, 0)));

    Mesh Dagger() => Join(Edge(.06f, .10f, .50f, .022f, .15f), Guard(.12f, .08f), Grip(.034f, -.10f, .07f), Gold(Ball(.045f, 8, 5).Move(0, -.12f, 0)));

    Mesh Mace()
    {
        // One flange serves for six, each turned 60 further about the shaft. Without Copy the
        // turns would pile up on a single mesh.
        var flange = Extrude([(.08f, -.15f), (.25f, 0), (.08f, .15f)], .035f, .012f).Paint(Blade, Look.Metal);
        return Join(Grip(.042f, -.20f, .62f), Gold(Ball(.15f, 8, 5).Move(0, .70f, 0)), Gem(.06f).Move(0, .90f, 0),
            Join(Enumerable.Range(0, 6).Select(i => flange.Copy().Turn(0, i * 60).Move(0, .70f, 0))));
    }

    /// <summary>
    /// Cuts towards +x and starts at x = 0, so that the great axe can mirror it for its second
    /// head.
    /// </summary>
    Mesh AxeHead(float size) => Extrude([(0, .11f), (.14f, .14f), (.30f, .32f), (.39f, .16f), (.42f, 0), (.39f, -.16f), (.30f, -.32f), (.14f, -.12f),
        (0, -.09f)], .07f, .028f).Scale(size).Paint(Blade, Look.Metal);

    Mesh Axe() => Join(Grip(.042f, -.24f, .98f).Paint(Wood), AxeHead(1).Move(.02f, .78f, 0),
        Extrude([(0, .10f), (-.16f, .16f), (-.20f, 0), (-.16f, -.14f), (0, -.08f)], .07f, .02f).Move(-.02f, .78f, 0).Paint(Blade, Look.Metal),
        Gold(Ball(.06f, 8, 5).Move(0, 1, 0)), Gold(Ball(.06f, 8, 5).Move(0, -.26f, 0)));

    Mesh GreatSword() => Join(Edge(.15f, .28f, 1.5f, .042f, .28f), Guard(.38f, .22f), Gem(.09f).Scale(1, 1, .8f)
        .Move(0, .26f, .03f), Grip(.045f, -.28f, .20f), Gold(Ball(.08f, 8, 6).Move(0, -.32f, 0)));

    /// <summary>
    /// Shaft and head overlap from 1.20 to 1.22, where the ring sits over the joint.
    /// </summary>
    Mesh Lance() => Join(Grip(.036f, -.85f, 1.22f).Paint(Wood), Edge(.10f, 1.2f, .48f, .03f, .32f), Gold(Ring(.06f, .03f, 8, 4).Move(0, 1.20f, 0)),
        Gold(Ball(.055f, 8, 5).Move(0, -.87f, 0)),
        Lock([new(.03f, 1.14f, 0), new(.20f, 1.08f, 0), new(.40f, .92f, -.02f), new(.62f, .90f, 0)], .13f, .015f, up: Vector3.UnitZ).Paint(Stone));

    Mesh GreatAxe() => Join(Grip(.045f, -.60f, 1.22f).Paint(Wood), AxeHead(1.35f).Move(.02f, .95f, 0), AxeHead(1.35f).Scale(-1, 1, 1)
        .Move(-.02f, .95f, 0), Gem(.09f).Move(0, 1.30f, 0), Gold(Ball(.06f, 8, 5).Move(0, -.62f, 0)));

    /// <summary>
    /// Like Grip, but in the star's wood and narrowing upwards. From -.75 to 1.0 it is 1.75 long,
    /// and the hand at the origin is a little below its middle.
    /// </summary>
    Mesh Pole(float from, float to) => Cylinder(.048f, .038f, to - from, 8).Move(0, (from + to) / 2, 0).Paint(Wood);

    /// <summary>
    /// The gem spans about 1.03 to 1.37. Both prongs grow out of the pole's end at 1.0 and close
    /// round it, one up to 1.40, the other to 1.36.
    /// </summary>
    Mesh GemStaff() => Join(Pole(-.75f, 1.0f), Gold(Ball(.06f, 8, 5).Move(0, .97f, 0)), Gem(.14f).Move(0, 1.20f, 0),
        Gold(Tube([new(0, 1.0f, 0), new(-.17f, 1.08f, 0), new(-.19f, 1.26f, 0), new(-.06f, 1.40f, 0)], .035f, t => 1 - .4f * t, 7, 6)),
        Gold(Tube([new(0, 1.0f, 0), new(.17f, 1.08f, 0), new(.19f, 1.26f, 0), new(.10f, 1.36f, 0)], .035f, t => 1 - .4f * t, 7, 6)));

    Mesh GnarledStaff() => Join(
        Tube([new(0, -.75f, 0), new(.02f, -.1f, 0), new(-.02f, .5f, 0), new(.06f, .95f, 0), new(.26f, 1.12f, 0), new(.36f, .95f, 0), new(.26f, .84f, 0)],
            .062f, t => 1 - .35f * t, 18, 6).Paint(Wood),
        Gem(.10f).Move(.20f, .97f, 0));

    Mesh HolyStaff()
    {
        // Moved out by .27 first, so that each turn swings it round the ring's centre before it is
        // lifted there. The angles go from 135 down to -135 in steps of 45; 180 is left out, since
        // the pole comes in from below.
        var ray = Cylinder(.03f, 0, .16f, 5).Move(0, .27f, 0);
        return Join(Pole(-.75f, .95f), Gold(Ring(.16f, .032f, 14, 5).Turn(90).Move(0, 1.14f, 0)), Gem(.10f)
            .Move(0, 1.14f, 0), Gold(Ball(.055f, 8, 5).Move(0, .95f, 0)),
            Join(Enumerable.Range(0, 7).Select(i => Gold(ray.Copy().Turn(0, 0, 135 - i * 45).Move(0, 1.14f, 0)))));
    }

    Mesh PointedShield()
    {
        (float X, float Y)[] line = [(0, -.52f), (.20f, -.36f), (.34f, -.08f), (.37f, .20f), (.36f, .42f), (.18f, .39f), (0, .45f), (-.18f, .39f),
            (-.36f, .42f), (-.37f, .20f), (-.34f, -.08f), (-.20f, -.36f)];
        // The outline drawn in towards the origin: .37 becomes .307, which leaves a rim of about
        // .06. Being derived, it follows when the outline is changed.
        var field = line.Select(p => (p.X * .83f, p.Y * .84f)).ToArray();
        // Field and charge are stacked in z, at .045 and .07, so that each shows in front of what
        // it lies on. The last shift carries the whole shield forward from the grip.
        return Join(Gold(Extrude(line, .07f, .03f)), Extrude(field, .04f, .015f).Move(0, 0, .045f).Paint(Fields[_star - 1]),
            Charges.Shape(Arms[_star - 1], .03f).Scale(.46f, .46f, 1).Move(0, .04f, .07f).Paint(Fitting)).Move(0, 0, .17f);
    }

    /// <summary>Bulges towards +z; its flat back faces the arm.</summary>
    static Mesh Dome(float radius, float height) =>
        Lathe([(0, 0), (radius, 0), (radius * .82f, height * .6f), (radius * .45f, height * .92f), (0, height)], 18).Turn(90);

    Mesh RoundShield() => Join(Dome(.42f, .12f).Paint(Blade, Look.Metal), Gold(Ring(.41f, .035f, 16, 4).Turn(90)),
        Cylinder(.31f, .29f, .04f, 16).Turn(90).Move(0, 0, .09f).Paint(Stone.Mix(Red, .4f)), Gold(Ball(.09f, .09f, .06f, 8, 5).Move(0, 0, .12f)))
            .Move(0, 0, .15f);

    /// <summary>
    /// The covers fill z = .045 to .075 on both sides, and the pages, .09 thick, just fit between
    /// them. The star at .08 shows on the front cover. Change one depth and the others have to
    /// follow.
    /// </summary>
    Mesh Book() => Join(Box(.40f, .50f, .03f, .012f).Move(0, 0, -.06f).Paint(Stone.Mix(Plum, .5f)), Box(.40f, .50f, .03f, .012f).Move(0, 0, .06f)
        .Paint(Stone.Mix(Plum, .5f)),
        Box(.35f, .45f, .09f).Move(.015f, 0, 0).Paint(Ivory), Cylinder(.07f, .07f, .5f, 8).Move(-.185f, 0, 0).Paint(Stone.Mix(Plum, .5f)),
        Charges.Shape(Charge.Star, .02f).Scale(.24f, .24f, 1).Move(.02f, 0, .08f).Paint(Fitting)).Move(0, .05f, .18f);

    /// <summary>
    /// The tube swells from .55 of its radius at the tips to 1.1 at the grip. The last shift brings
    /// the grip from x = .14 to the origin and leaves the string at -.24.
    /// </summary>
    Mesh Bow() => Join(Tube([new(-.02f, -.84f, 0), new(-.12f, -.70f, 0), new(.10f, -.40f, 0), new(.14f, 0, 0), new(.10f, .40f, 0), new(-.12f, .70f, 0),
        new(-.02f, .84f, 0)],
            .05f, t => .55f + .55f * MathF.Sin(MathF.PI * t), 18, 6).Paint(Wood), Gold(Cylinder(.062f, .062f, .2f, 8).Move(.14f, 0, 0)),
        Gold(Ball(.045f, 6, 5).Move(-.02f, .84f, 0)), Gold(Ball(.045f, 6, 5).Move(-.02f, -.84f, 0)), Cylinder(.009f, .009f, 1.5f, 3).Move(-.10f, 0, 0)
            .Paint(Ivory)).Move(-.14f, 0, 0);

    /// <summary>
    /// The string is an upright cylinder turned by 90 to lie across: 1.08 long, it reaches .54 to
    /// each side, just short of the bow's ends at .55.
    /// </summary>
    Mesh Crossbow() => Join(Box(.11f, .95f, .12f, .03f).Move(0, .25f, 0).Paint(Wood),
        Tube([new(-.55f, .42f, 0), new(-.30f, .60f, 0), new(0, .66f, 0), new(.30f, .60f, 0), new(.55f, .42f, 0)], .045f, along: 12).Paint(Blade, Look.Metal),
        Cylinder(.008f, .008f, 1.08f, 3).Turn(0, 0, 90).Move(0, .42f, .03f).Paint(Ivory), Gem(.06f).Move(0, .78f, 0),
        Cylinder(.016f, .016f, .6f, 4).Move(0, .45f, .08f).Paint(Palette.Bone), Gold(Box(.16f, .07f, .16f, .02f).Move(0, -.08f, 0)));

    /// <summary>
    /// Held by the neck, which runs from .27 to .89: the last shift brings y = .62 to the origin,
    /// and the body hangs below the hand.
    /// </summary>
    Mesh Lute() => Join(Ball(.28f, .34f, .13f, 14, 8).Paint(Wood.Shade(1.15f)), Cylinder(.09f, .09f, .03f, 12).Turn(90).Move(0, .04f, .12f)
        .Paint(DarkLeather),
        Box(.08f, .62f, .05f, .02f).Move(0, .58f, .03f).Paint(DarkLeather), Box(.13f, .2f, .05f, .02f).Turn(-28).Move(0, .94f, -.01f)
            .Paint(Fitting, Look.Metal),
        Box(.035f, .95f, .008f).Move(0, .4f, .135f).Paint(Ivory), Box(.15f, .035f, .03f, .01f).Move(0, -.14f, .125f).Paint(Fitting, Look.Metal))
            .Move(0, -.62f, .06f);

    /// <summary>
    /// Each string is .11 shorter than the one before and its centre .04 higher, so the lower end
    /// climbs by .095 and the upper sinks by .015. The first runs from -.12 to .60, the fifth from
    /// .26 to .54, which follows the slanting frame.
    /// </summary>
    Mesh Harp() => Join(Tube([new(-.22f, -.30f, 0), new(-.26f, .20f, 0), new(-.20f, .66f, 0)], .055f, along: 6).Paint(Wood),
        Gold(Tube([new(-.20f, .66f, 0), new(.02f, .52f, 0), new(.18f, .62f, 0), new(.34f, .56f, 0)], .05f, along: 8)),
        Tube([new(-.22f, -.30f, 0), new(.08f, -.02f, 0), new(.34f, .56f, 0)], .06f, along: 6).Paint(Wood), Gem(.07f).Move(-.20f, .76f, 0),
        Join(Enumerable.Range(0, 5).Select(i => Cylinder(.006f, .006f, .72f - i * .11f, 3).Move(-.14f + i * .085f, .24f + i * .04f, 0).Paint(Ivory))));

    Mesh Glove() => Join(Ball(.20f, .20f, .21f, 12, 8).Move(0, .06f, 0).Paint(Stone), Ball(.07f, .12f, .07f, 8, 5).Turn(0, 0, -25).Move(.17f, .06f, .04f)
        .Paint(Stone),
        Gold(Ring(.15f, .04f, 12, 5).Move(0, -.11f, 0)));

    Mesh Claws()
    {
        // Tapers from 1.02 to .02 of the radius, so the tip is sharp but keeps some width.
        var claw = Tube([new(0, .10f, .0f), new(0, .34f, -.05f), new(0, .56f, .03f)], .04f, t => 1.02f - t, 6, 5).Paint(Blade, Look.Metal);
        return Join(Box(.32f, .14f, .20f, .05f).Move(0, .10f, 0)
            .Paint(Fitting, Look.Metal), Join(Enumerable.Range(-1, 3).Select(i => claw.Copy().Turn(0, 0, i * -7).Move(i * .105f, .02f, 0))),
            Gem(.05f).Move(0, .10f, -.12f));
    }
}
