/*
 * Makes the GLB files of small objects, from a table that pairs each path with the function that
 * shapes its model. List turns the rows into files whose content is built when it is asked for,
 * and hands each function the last part of its path as the model's name. Plain things are a single
 * mesh, while those that move are creatures with joints and clips. The treasure cases and the gift
 * box share the poses of Lid, so both need joints called root, body and lid. The pots and the
 * crate go through Breakable, which first makes a joint for each piece and then lets the caller
 * hang shapes on them by name.
 */
namespace Velmora.Builder.Figures;

/// <summary>What knights get, hold or break: treasure cases, beans, a book, a gift box, pots. In metres.</summary>
public sealed class Things : IMaker
{
    /// <summary>
    /// Each row becomes one file. Beans is spread into the table when the class is set up and adds
    /// a row per colour, o0181 to o0186.
    /// </summary>
    static readonly (string Path, Func<string, Model> Make)[] All =
    [
        ("others/o00101", name => Case(name, Hex("A8683C"), Hex("8D9BB5"), Hex("8D9BB5"))),
        ("others/o00102", name => Case(name, Hex("5A78A8"), Hex("D5DCEB"), Sky)),
        ("others/o00103", name => Case(name, Hex("A8384A"), Gold, Red)),
        ("others/o00104", name => Case(name, Hex("6A55B8"), Hex("FFE9A0"), Hex("E6A2FF"))),
        ("others/o002", Book),
        ("others/o013", ChickenLeg),
        ("others/o014", Cup),
        ("others/o015", GiftBox),
        ("others/snore", Snore),
        .. Beans,
        ("unit/u001", DryPot),
        ("unit/u002", ChilliJar),
        ("unit/u003", Crate),
    ];

    /// <summary>
    /// The place of a colour decides the file it goes to: the first is o0181 and the sixth o0186,
    /// so reordering them recolours existing files.
    /// </summary>
    public const string BeanColors = "E0483F 7F8FF0 8A5A3C F4E6B8 5FC8D8 6FB85A";

    /// <summary>What attributes grow from.</summary>
    public static IEnumerable<(string Path, Func<string, Model> Make)> Beans =>
        Hexes(BeanColors).Select((color, i) => ($"others/o018{i + 1}", (Func<string, Model>)(name => Bean(name, color))));

    /// <summary>
    /// The name is cut from the path, as u001 from unit/u001, and Breakable builds its joint names
    /// from it, so renaming a path renames those joints too.
    /// </summary>
    public IEnumerable<MadeFile> List(Content content) => All.Select(thing => new MadeFile($"{thing.Path}.glb", "",
        () => GltfWriter.Write(thing.Make(Path.GetFileName(thing.Path)))));

    /// <summary>
    /// Opens the lid by degrees, lifts the whole thing by hop and stretches the body by squash. A
    /// negative squash flattens: -.24 gives a height of .76 and a width of 1.12, which roughly
    /// keeps the volume. The lid hangs on the body and is scaled along with it.
    /// </summary>
    static Pose Lid(float open, float hop = 0, float squash = 0) => new Pose().Turn("lid", -open).Move("root", 0, hop, 0)
        .Scale("body", 1 - squash * .5f, 1 + squash, 1 - squash * .5f);

    /// <summary>
    /// The lid's joint is the hinge, at the upper back edge of the box, so everything added to the
    /// lid is measured from there. The glowing plate ends at .425, just above the wood at .42, and
    /// comes into view when the lid opens.
    /// </summary>
    static Model Case(string name, Vector3 wood, Vector3 metal, Vector3 gem) => new Creature(name).Joint("body", "root", 0, 0, 0)
        .Joint("lid", "body", 0, .40f, -.24f)
        .Add("body", Box(.80f, .42f, .52f, .04f).Move(0, .21f, 0), wood).Add("body", Box(.70f, .03f, .42f).Move(0, .41f, 0), Hex("FFE9A0"), Look.Glow)
        .Add("body", Box(.11f, .44f, .55f, .015f).Move(.27f, .21f, 0).AndMirrored(), metal, Look.Metal)
        .Add("lid", Grid((u, v) =>
        {
            // Half a turn from the front edge over the top to the back edge, where y is 0 at both
            // ends and 1 in the middle.
            var (y, z) = MathF.SinCos(v * MathF.PI);
            // The .24 undoes the hinge's offset: z runs from .51 to -.03 from the joint, which is
            // .27 to -.27 on the case.
            return new((u - .5f) * .80f, .01f + y * .25f, .24f + z * .27f);
        }, 1, 7).Smooth(50).TwoSided(), wood)
        .Add("lid", Extrude([.. Enumerable.Range(0, 8).Select(i => (MathF.Cos(i * MathF.PI / 7) * .27f, MathF.Sin(i * MathF.PI / 7) * .25f))], .03f).Turn(0, 90)
            .Move(.39f, .01f, .24f).Add(Extrude([.. Enumerable.Range(0, 8)
                .Select(i => (MathF.Cos(i * MathF.PI / 7) * .27f, MathF.Sin(i * MathF.PI / 7) * .25f))], .03f).Turn(0, 90).Move(-.39f, .01f, .24f)),
                wood.Shade(.85f))
        .Add("lid", Finish.Join(((float[])[.27f, -.27f]).Select(x => Grid((u, v) =>
        {
            // The same half turn as the wood, for a narrow band at x = .27 and another at -.27, in
            // line with those on the body.
            var (y, z) = MathF.SinCos(v * MathF.PI);
            // The radii are .015 larger than the wood's, so the metal lies on top of it and does
            // not share its surface.
            return new((u - .5f) * .11f + x, .01f + y * .265f, .24f + z * .285f);
        }, 1, 7).Smooth(50))), metal, Look.Metal)
        .Add("lid", Box(.17f, .18f, .05f, .015f).Move(0, -.02f, .53f).Paint(metal, Look.Metal)
            .Add(Ball(.05f, .05f, .03f, 8, 5).Move(0, -.02f, .555f).Paint(gem, Look.Glow)))
        .Make(
        [
            new("Idle", 1.6f, t => Lid(0, 0, .015f * MathF.Sin(t / 1.6f * MathF.Tau))),
            Poses.Through("Appear", (0, Lid(0, 1.1f, .1f)), (.3f, Lid(0, 0, -.24f)), (.5f, Lid(6, .18f, .12f)), (.7f, Lid(0, 0, -.10f)), (1.0f, Lid(0))),
            Poses.Through("Open", (0, Lid(0)), (.25f, Lid(0, 0, -.18f)), (.5f, Lid(112, .08f, .16f)), (.7f, Lid(96, 0, -.05f)), (1.2f, Lid(100))),
            Poses.Through("Disappear", (0, Lid(0)), (.2f, Lid(0, 0, -.2f)), (.5f, Lid(0, .5f, .3f)), (.8f, Lid(0, 1.2f, -.9f))),
        ]);

    /// <summary>
    /// An open book whose two halves lie still while one page keeps turning over.
    /// </summary>
    static Model Book(string name)
    {
        // One cover with its block of paper and six lines of print; side is 1 or -1 and mirrors
        // the offsets. The print starts at .0315, just above the paper's .031, so it isn't
        // swallowed.
        static Mesh Half(int side) => Box(.21f, .018f, .30f, .005f).Move(side * .105f, 0, 0).Paint(Hex("6A55B8"))
            .Add(Box(.195f, .026f, .28f, .006f).Move(side * .10f, .018f, 0).Paint(Ivory))
            .Add(Finish.Join(Enumerable.Range(0, 6).Select(i => Box(.14f, .003f, .010f).Move(side * .10f, .033f, -.10f + i * .038f))).Paint(Hex("A89AB0"))
                .WithoutOutline());
        static Pose Read(float t)
        {
            // Each round of 3.2 seconds waits 1.6, turns the page in .6 and lets it lie for the
            // rest. The clamp holds it at 0 before and at 1 after.
            var page = Math.Clamp((t % 3.2f - 1.6f) / .6f, 0, 1);
            // The cubic starts and stops the page softly. At 1.9 seconds page is .5 and the angle
            // 90, so it stands upright; it goes from 14 to 166, the same 14 degrees off flat on
            // either side and clear of the halves, which are tilted by 10.
            return new Pose().Turn("left", 0, 0, -10).Turn("right", 0, 0, 10).Turn("page", 0, 0, 14 + 152 * page * page * (3 - 2 * page));
        }
        // The page's joint lies .035 above those of the halves, just over the print. The clip
        // holds two whole rounds of Read, so it ends where it began.
        return new Creature(name).Joint("left", "root", 0, .02f, 0).Joint("right", "root", 0, .02f, 0).Joint("page", "root", 0, .055f, 0).Add("left", Half(1))
            .Add("right", Half(-1)).Add("page", Sheet((u, v) => new(u * .18f, .01f * MathF.Sin(u * 3), (v - .5f) * -.27f), 3, 1), Ivory)
            .Make([new("Quest06_o002", 6.4f, Read)]);
    }

    static Model ChickenLeg(string name) => new Model(name)
        .With("thing", SoftLathe([(0, .06f), (.05f, .08f), (.105f, .20f), (.09f, .31f), (0, .36f)], 12, 8).Paint(Hex("C8743A"))
        .Add(Cylinder(.022f, .022f, .16f, 7).Move(0, .02f, 0).Paint(Ivory)).Add(Ball(.032f, 7, 5).Move(.018f, -.06f, 0).AndMirrored().Paint(Ivory)));

    /// <summary>
    /// The profile climbs the outside, goes over the rim at .17 and returns to the middle at .13,
    /// so the cup is closed right under its froth and has no deep inside.
    /// </summary>
    static Model Cup(string name) => new Model(name).With("thing",
        Lathe([(0, -.05f), (.075f, -.05f), (.085f, .15f), (.095f, .15f), (.09f, .17f), (.075f, .16f), (0, .13f)], 12).Paint(Hex("A8683C"))
            .Add(Ring(.085f, .012f, 12, 4).Move(0, .02f, 0).Paint(Gold, Look.Metal))
        .Add(Ball(.08f, .035f, .08f, 10, 5).Move(0, .16f, 0).Paint(Hex("FFFAF0")))
        .Add(Tube([new(.08f, .13f, 0), new(.15f, .11f, 0), new(.15f, .01f, 0), new(.08f, -.01f, 0)], .015f, along: 7, around: 5).Paint(Leather)));

    /// <summary>Three letters that rise from whoever sleeps.</summary>
    static Model Snore(string name)
    {
        const float length = 4.8f;
        const int letters = 3;
        var snore = new Creature(name);
        // Each letter gets a joint of its own, because all of them have the same shape and differ
        // just in where the clip puts them.
        for (var i = 0; i < letters; i++)
            snore.Joint($"z{i}", "root", 0, 0, 0).Add($"z{i}",
                Extrude([(-.14f, -.16f), (.14f, -.16f), (.14f, -.09f), (-.02f, -.09f), (.14f, .1f), (.14f, .16f), (-.14f, .16f), (-.14f, .09f), (.02f, .09f),
                    (-.14f, -.1f)], .05f, .012f), Hex("F4F0FF"), Look.Glow);
        return snore.Make([new("Stand01", length, t =>
        {
            var pose = new Pose();
            for (var i = 0; i < letters; i++)
            {
                // How far a letter is on its way, from 0 to 1, each a third of the clip after
                // another. At 2.4 seconds letter 0 is at .5 and letter 1 at .83. A whole clip adds
                // exactly 1, so the loop has no seam.
                var share = (t / length + i / (float)letters) % 1;
                // Nearly nothing at both ends, which hides the jump from the top back to the
                // start; halfway it is .7. The floor of .02 keeps the scale from reaching zero.
                var size = MathF.Max(.02f, MathF.Sin(share * MathF.PI)) * (.4f + .6f * share);
                pose.Move($"z{i}", -.5f * share + .08f * MathF.Sin(share * 9), .8f * share, 0).Turn($"z{i}", 0, 0, 12 - 20 * share)
                    .Scale($"z{i}", size, size, size);
            }
            return pose;
        })]);
    }

    static Model GiftBox(string name)
    {
        // The lid turns about its back edge, so its parts are moved forward by .12 to lie over the
        // box. The ribbons are .005 larger than what they wrap, or they would vanish in its faces.
        var box = new Creature(name).Joint("body", "root", 0, 0, 0).Joint("lid", "body", 0, .20f, -.12f)
            .Add("body", Box(.26f, .20f, .26f, .015f).Move(0, .10f, 0), Hex("E8664A")).Add("body", Box(.05f, .205f, .265f).Move(0, .10f, 0), Gold)
            .Add("body", Box(.265f, .205f, .05f).Move(0, .10f, 0), Gold)
            .Add("lid", Box(.29f, .06f, .29f, .015f).Move(0, .02f, .12f), Hex("F4806A")).Add("lid", Box(.05f, .065f, .295f).Move(0, .02f, .12f), Gold)
            .Add("lid", Box(.295f, .065f, .05f).Move(0, .02f, .12f), Gold)
            .Add("lid", Tube([new(0, .05f, 0), new(.09f, .13f, 0), new(.12f, .06f, 0), new(.01f, .05f, 0)], .02f, along: 8, around: 5).AndMirrored()
                .Move(0, 0, .12f), Gold);
        // Both versions start squashed and open at one second. A liked gift swings to 130 degrees
        // and stays at 120; the other lifts to 40, sinks to 10 and is shut again at the end.
        Clip Unwrapped(string clip, bool isLiked) => Poses.Through(clip, (0, Lid(0, 0, -.3f)), (.3f, Lid(0, .02f, .1f)), (.7f, Lid(0)),
            (1.0f, Lid(isLiked ? 130 : 40, isLiked ? .06f : 0, .1f)), (2.0f, Lid(isLiked ? 120 : 10)), (2.8f, Lid(isLiked ? 120 : 0)));
        // Boy and girl get the same movements under their own clip names: 11 shuts again and 12
        // stays open.
        return box.Make([new("closed", 1, _ => new Pose()), Unwrapped("boy_stand11", false), Unwrapped("boy_stand12", true), Unwrapped("girl_stand11", false),
            Unwrapped("girl_stand12", true)]);
    }

    /// <summary>
    /// The ball is bent into a bean by lowering each vertex with the square of its x: the middle
    /// stays up, and the ends at .19 sink by about .09.
    /// </summary>
    static Model Bean(string name, Vector3 color) => new Model(name)
        .With("thing", Ball(.19f, .12f, .105f, 16, 10).Each(v => v with { Position = v.Position + new Vector3(0, .16f - 2.6f * v.Position.X * v.Position.X,
            0) }).Smooth(180).Paint(color, Look.Metal)
        .Add(Ball(.03f, .018f, .012f, 7, 5).Turn(0, 0, 34).Move(-.07f, .21f, .09f).Paint(Ivory, Look.Glow).WithoutOutline())
        .Add(Lock([new(0, .27f, 0), new(.02f, .36f, .02f), new(.10f, .40f, .03f)], .035f, .015f)
            .Add(Lock([new(0, .27f, 0), new(-.03f, .34f, 0), new(-.10f, .36f, .01f)], .03f, .015f)).Paint(Green)));

    /// <summary>Pieces that fly apart are joints of their own, named after the thing.</summary>
    static Model Breakable(string name, Action<Creature> shape, int pieces, float radius)
    {
        var thing = new Creature(name).Joint("body", "root", 0, 0, 0);
        for (var i = 0; i < pieces; i++)
        {
            // The half puts the joint in the middle of its piece: with five pieces the first lies
            // at 36 degrees, with four at 45. Shard and Crate count on the same angles.
            var (x, z) = MathF.SinCos((i + .5f) * MathF.Tau / pieces);
            thing.Joint($"{name}_{i + 1}", "body", x * radius, .3f, z * radius);
        }
        // Comes after the loop, because the shapes are added to joints that must already exist.
        shape(thing);
        // The pose of the pieces t seconds after the blow. It leaves the body's joint alone, so
        // whatever hangs there stays where it was.
        Pose Burst(float t, float length)
        {
            var pose = new Pose();
            // Grows to 1 over length and then stays, so the pieces stop sliding and spinning,
            // however late t is.
            var share = Math.Clamp(t / length, 0, 1);
            for (var i = 0; i < pieces; i++)
            {
                // The same angle as the piece's joint, so that it flies straight away from the
                // middle.
                var (x, z) = MathF.SinCos((i + .5f) * MathF.Tau / pieces);
                // A throw that peaks at about .38 after a third of a second and comes down at
                // about .78. The floor of -.22 is measured from the joint at .3, so a piece rests
                // with its joint .08 above the ground.
                var height = MathF.Max(-.22f, 2.2f * t - 3.2f * t * t);
                // The middle turn grows with i, so the pieces don't all tumble alike.
                pose.Move($"{name}_{i + 1}", x * share * .9f, height, z * share * .9f).Turn($"{name}_{i + 1}", 240 * share, 90 * share * i, 160 * share);
            }
            return pose;
        }
        // The clip dead holds the pose at 1.4 seconds, where death ends, so going from one to the
        // other makes no jump.
        return thing.Make(
        [
            new("battle", 1.6f, _ => new Pose()),
            Poses.Through("hurt", (0, new()), (.08f, new Pose().Turn("body", -10, 0, 8)), (.2f, new Pose().Turn("body", 8, 0, -6)), (.4f, new())),
            new("death", 1.4f, t => Burst(t, 1.2f)),
            new("dead", 1, _ => Burst(1.4f, 1.2f)),
        ]);
    }

    /// <summary>A quarter or so of something turned on a lathe, seen from the joint of that piece.</summary>
    static Mesh Shard((float Radius, float Height)[] profile, int piece, int pieces, float radius)
    {
        // The place of the piece's joint, worked out as in Breakable; pieces and radius must be
        // the same as there, or the whole pot shows gaps.
        var (x, z) = MathF.SinCos((piece + .5f) * MathF.Tau / pieces);
        return Grid((u, v) =>
        {
            // Each row of the grid takes one point of the profile. Rounding matters, since v times
            // the count can come out just below a whole number and a bare cast would then take the
            // point before.
            var (r, y) = profile[(int)MathF.Round(v * (profile.Length - 1))];
            // Piece and u together cover one sector: the first of five spans 0 to 72 degrees, and
            // the next begins where it ends.
            var (px, pz) = MathF.SinCos((piece + u) * MathF.Tau / pieces);
            // Taking off the joint's offset makes the shard turn about its own middle and still
            // close the pot while nothing moves.
            return new(px * r - x * radius, y - .3f, pz * r - z * radius);
        }, 4, profile.Length - 1).Smooth(50).TwoSided();
    }

    static Model DryPot(string name) => Breakable(name, pot =>
    {
        // The five pieces and the radius .26 are repeated in the call of Breakable and have to
        // change together.
        for (var i = 0; i < 5; i++)
            pot.Add($"{name}_{i + 1}", Shard([(.20f, 0), (.30f, .42f), (.37f, .44f), (.37f, .54f), (.31f, .54f)], i, 5, .26f),
                i % 2 == 0 ? Hex("C2744A") : Hex("B86A42"));
        // Soil and plant hang on the body and not on a shard, so they keep standing when the pot
        // bursts.
        pot.Add("body", Ball(.29f, .08f, .29f, 12, 5).Move(0, .46f, 0), Hex("8A6A50"))
            .Add("body", Tube([new(0, .48f, 0), new(.02f, .72f, .02f), new(.16f, .88f, .06f), new(.28f, .76f, .10f)], .025f, along: 8, around: 5),
                Hex("B8A060"))
            .Add("body", Ball(.07f, .09f, .05f, 8, 6).Move(.29f, .70f, .11f), Hex("B87A6A"))
            .Add("body", Lock([new(.02f, .66f, .02f), new(-.12f, .70f, .05f), new(-.22f, .58f, .06f)], .06f, .015f), Hex("B8A060"));
    }, 5, .26f);

    static Model ChilliJar(string name) => Breakable(name, jar =>
    {
        for (var i = 0; i < 5; i++)
            jar.Add($"{name}_{i + 1}", Shard([(.26f, 0), (.36f, .10f), (.38f, .50f), (.24f, .68f), (.24f, .76f)], i, 5, .30f),
                i % 2 == 0 ? Hex("D2463F") : Hex("C43C38"));
        // The lid and the dark filling belong to the body; the filling is inside the shards and
        // shows once they fly off.
        jar.Add("body", Cylinder(.27f, .27f, .10f, 14).Move(0, .80f, 0), Gold, Look.Metal)
            .Add("body", Ball(.30f, .34f, .30f, 10, 7).Move(0, .34f, 0), Hex("8E2A2A"));
        // The label sits on the fifth shard, which covers 288 to 360 degrees and so faces the
        // front, and it flies away with that shard. Its offsets count from that joint.
        jar.Add($"{name}_5", Ball(.13f, .16f, .03f, 12, 6).Move(.02f, .02f, .09f).Paint(Ivory))
            .Add($"{name}_5", Lock([new(.06f, .12f, .12f), new(.04f, 0, .13f), new(-.04f, -.08f, .125f)], .045f, .02f, up: new(0, 0, 1)).Paint(Red))
            .Add("body", Cylinder(.05f, .02f, .16f, 6).Move(0, .92f, 0), Green);
    }, 5, .30f);

    static Model Crate(string name) => Breakable(name, crate =>
    {
        // One round for each of the four pieces that Breakable is told to make.
        for (var i = 0; i < 4; i++)
        {
            // Four planks .18 apart, with a post at either end and a slanting one across. Heights
            // count from the joint at .3, so the lowest plank begins just above the ground.
            var side = Finish.Join(Enumerable.Range(0, 4)
                .Select(plank => Box(.74f, .165f, .05f, .012f).Move(0, -.205f + plank * .18f, .10f).Paint(plank % 2 == 0 ? Hex("B8824A") : Hex("A8743C"))))
                .Add(Box(.09f, .74f, .07f, .012f).Move(.35f, .07f, .11f).AndMirrored().Paint(Hex("8A5A30")))
                .Add(Box(.09f, .95f, .06f, .012f).Turn(0, 0, 44).Move(0, .07f, .12f).Paint(Hex("8A5A30")));
            // The side was moved outwards before, so this turn swings it to face away from the
            // middle, at 45, 135, 225 and 315 degrees like the joints.
            crate.Add($"{name}_{i + 1}", side.Turn(0, 45 + i * 90));
        }
        // The top is turned by 45 degrees to match the sides. It belongs to the body and stays in
        // the air when they fall.
        crate.Add("body", Box(.74f, .05f, .74f, .01f).Move(0, .70f, 0).Turn(0, 45), Hex("C8925A"))
            .Add("body", Box(.30f, .17f, .02f).Turn(-90, 0, 12).Move(0, .735f, .05f), Ivory)
            .Add("body", Box(.20f, .025f, .025f).Turn(-90, 0, 12).Move(0, .74f, .05f), Red);
    }, 4, .28f);
}
