/*
 * Builds the meshes that the Gags tables name, from primitives such as boxes, balls, lathed
 * profiles and sheets that are painted, placed and joined. Add and Paint change the mesh they are
 * called on, which is why the loops here can drop their results. Height is y: things that stand
 * are lifted so that their foot is near 0, those made to thrust point along +x at a height of .8,
 * and Cloud, Bolt, Sun and Umbrella stay round the origin for the caller to place. Where chance is
 * used the seed is fixed, so a prop comes out the same in each build.
 */
using Velmora.Builder.Icons.Goods;
using Velmora.Builder.Icons.Signs;

namespace Velmora.Builder.Effects;

/// <summary>Things that several skills use, and those that take more than a line.</summary>
static class Props
{
    /// <summary>What lies in a cell of the bag, in the hand of whoever needs it.</summary>
    public static Mesh Good(string icon) => GoodsPhotographs.All[$"icon_item/pack/{icon}.png"]().Whole.Move(0, .75f, 0);

    /// <summary>The sign of a skill, cut from wood.</summary>
    public static Mesh Sign(string icon, string color, Look look = Look.Plain) =>
        Toys.Plate(SkillGlyphs.All[icon](), 1.1f, .16f, .03f).Move(0, .55f, 0).Paint(color, look);

    /// <summary>A boxing glove on its spring.</summary>
    public static Mesh Glove(Vector3 color) =>
        Tube([.. Enumerable.Range(0, 25).Select(i => new Vector3(-1.2f + i * .0417f, MathF.Sin(i * 1.5f) * .14f, MathF.Cos(i * 1.5f) * .14f))], .035f,
            along: 32, around: 4)
        .Paint(Steel, Look.Metal).Add(Cylinder(.17f, .2f, .2f, 12).Turn(0, 0, 90).Move(-.1f, 0, 0).Paint(Ivory))
        .Add(Ball(.36f, .3f, .3f, 12, 8).Move(.24f, .02f, 0).Add(Ball(.2f, .12f, .13f, 10, 6).Turn(0, 0, 24).Move(.16f, .26f, .08f)).Paint(color))
        .Move(0, .8f, 0);

    /// <summary>An arrow as long as an arm and a half.</summary>
    public static Mesh Arrow(string feathers) => Cylinder(.035f, .035f, 1.5f, 7).Turn(0, 0, 90).Paint(Leather)
        .Add(Cylinder(.11f, 0, .3f, 4).Turn(0, 0, -90).Move(.88f, 0, 0).Paint(Steel, Look.Metal))
        .Add(Finish.Join(Enumerable.Range(0, 3).Select(i => Extrude([(-.84f, .03f), (-.5f, .03f), (-.6f, .2f), (-.94f, .2f)], .02f).Turn(i * 120)))
            .Paint(feathers)).Move(0, .8f, 0);

    /// <summary>A bill that nobody wants to see the end of.</summary>
    public static Mesh Bill(float length = 1.4f)
    {
        // The paper is .62 wide and centred, rises from the ground to the given length, and waves
        // in depth by .08 along its height; twelve steps in v are there to carry that wave.
        var bill = Sheet((u, v) => new((u - .5f) * .62f, v * length, .08f * MathF.Sin(v * 7)), 2, 12).Paint(Ivory);
        // One printed line for each .15 of height, starting at .12 and stopping short of the top:
        // a length of 1.4 gives i from 0 to 8, the last at 1.32. Each line repeats the wave of the
        // sheet at its own height, plus .02, so that it lies just in front of the paper; change
        // one formula and the other must follow. Every fourth line is a short red one, moved by
        // .11 so that its right end meets that of the long lines at .21.
        for (var i = 0; i < length / .15f - 1; i++)
            bill.Add(Box(i % 4 == 3 ? .2f : .42f, .03f, .02f)
                .Move(i % 4 == 3 ? .11f : 0, .12f + i * .15f, .08f * MathF.Sin((.12f + i * .15f) / length * 7) + .02f).Paint(i % 4 == 3 ? Red : DarkSteel));
        return bill;
    }

    /// <summary>A tree, its foot at the origin.</summary>
    public static Mesh Tree(string leaf = "7FB855")
    {
        // A fixed seed, so trees keep their shape from build to build. The clumps and their shades
        // draw from it in turn, so adding or reordering a clump changes those after it.
        var dice = new Random(7);
        // The trunk ends at 1.2, and the lowest clumps have their centres at 1.3 with a size of
        // about .3, so the leaves hide its open top.
        var tree = SoftLathe([(.22f, 0), (.12f, .25f), (.1f, .9f), (.14f, 1.2f)], 9, 6).Paint("8A5A3C");
        // One large clump on top and three smaller ones round it. Each multiplies the leaf colour
        // by a factor from .92 to just under 1.06, which keeps neighbouring clumps apart to the
        // eye.
        foreach (var (x, y, z, size) in (ReadOnlySpan<(float, float, float, float)>)[(0, 1.55f, 0, .46f), (.34f, 1.3f, .1f, .32f), (-.36f, 1.34f, .05f, .34f),
            (.05f, 1.3f, .3f, .3f)])
            tree.Add(Places.Parts.Greenery.Clump(dice, size, 1, 1.1f, .9f).Move(x, y, z).Paint(Hex(leaf) * (.92f + .14f * dice.NextSingle())));
        return tree;
    }

    /// <summary>
    /// Five overlapping balls: the first, at the top, is the large one (.42 by .32), the others are
    /// .32 by .24. It is centred near the origin, so a caller that wants it in the sky lifts it, as
    /// 1038 does by 1.15.
    /// </summary>
    public static Mesh Cloud(string color) =>
        Finish.Join(((Vector3[])[new(0, .12f, 0), new(-.42f, 0, .05f), new(.42f, 0, .02f), new(.18f, .04f, .18f), new(-.16f, .02f, .2f)])
        .Select((at, i) => Ball(i == 0 ? .42f : .32f, i == 0 ? .32f : .24f, .28f, 12, 7).Move(at))).Paint(color);

    /// <summary>
    /// Its size is 1 and it lies round the origin: 1038 raises it by .5, half its size, to set its
    /// tip on the ground, while 1106 scales it by half and hangs it below a cloud.
    /// </summary>
    public static Mesh Bolt() => Toys.Plate(Emblems.Bolt, 1, .12f, .02f).Paint("FFE14A", Look.Glow);

    /// <summary>
    /// A flattened ball of radius .34 and ten rays, one every 36 degrees. The rays start at .4,
    /// which leaves a gap of .06 round the ball, and end at .62.
    /// </summary>
    public static Mesh Sun() => Ball(.34f, .34f, .12f, 20, 8).Paint("FFD04F", Look.Glow)
        .Add(Finish.Join(Enumerable.Range(0, 10).Select(i => Extrude([(-.09f, .4f), (.09f, .4f), (0, .62f)], .08f, .01f).Turn(0, 0, i * 36)))
            .Paint("F59A3A", Look.Glow));

    /// <summary>Somebody's great-grandfather, woken too early.</summary>
    public static Mesh Ghost(float aside = 0) => SoftLathe([(.44f, 0), (.4f, .3f), (.38f, .72f), (.28f, 1), (0, 1.12f)], 16, 10)
        .Each(v =>
            v with { Position = v.Position + new Vector3(0, v.Position.Y < .05f ? .12f * MathF.Sin(MathF.Atan2(v.Position.X, v.Position.Z) * 5) : 0, 0) })
                .Paint("E4DCF8", Look.Face)
        .Add(Ball(.06f, .1f, .04f, 8, 6).Move(.13f, .74f, .36f).AndMirrored().Paint(Ink)).Add(Ball(.08f, .06f, .04f, 8, 5).Move(0, .54f, .4f).Paint(Ink))
        .Add(Lathe([(.34f, 0), (.2f, .24f), (.05f, .52f), (0, .54f)], 14, 40).Turn(-6, 0, -14).Move(0, .96f, 0).Paint("6A55B8"))
        .Add(Ball(.09f, 8, 6).Move(.16f, 1.48f, -.05f).Paint(Ivory)).Move(aside, 0, 0);

    /// <summary>Six sides, and two of them are seen.</summary>
    public static Mesh Dice()
    {
        // With an edge of .7 its faces lie .35 from the middle, which is where the dots below are
        // put.
        var dice = Box(.7f, .7f, .7f, .1f).Paint(Ivory);
        // The five on the front face: one in the middle and four at the corners. Each ball is
        // centred on the face and flat along z, so half of it sinks in and a low dome remains.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0, 0), (-.18f, .18f), (.18f, -.18f), (.18f, .18f), (-.18f, -.18f)])
            dice.Add(Ball(.07f, .07f, .03f, 10, 5).Move(x, y, .35f).Paint(Red));
        // The two on the top face, flat along y this time; x serves for depth as well, which puts
        // them on the diagonal.
        foreach (var x in (ReadOnlySpan<float>)[-.16f, .16f])
            dice.Add(Ball(.07f, .03f, .07f, 10, 5).Move(x, .35f, x).Paint(Ink));
        // Turned about its own middle first and lifted afterwards. A tilted cube reaches lower
        // than its half edge of .35, hence the lift of .48.
        return dice.Turn(14, -24, 8).Move(0, .48f, 0);
    }

    /// <summary>
    /// Laid along x, with the needle towards +x and the plunger towards -x. The pink filling is
    /// thinner than the barrel (.15 against .16) and ends at .37, inside the barrel's end at .4;
    /// the needle starts at .39 and so overlaps it without a gap. The lift to .8 comes last and
    /// takes all parts with it.
    /// </summary>
    public static Mesh Syringe() => Cylinder(.16f, .16f, .8f, 14).Turn(0, 0, 90).Paint("CFEFF2", Look.Glow)
        .Add(Cylinder(.15f, .15f, .46f, 14).Turn(0, 0, 90).Move(.14f, 0, 0).Paint("F28AA0"))
        .Add(Cylinder(.05f, .05f, .5f, 7).Turn(0, 0, 90).Move(-.62f, 0, 0).Add(Box(.06f, .4f, .24f, .02f).Move(-.42f, 0, 0))
            .Add(Box(.06f, .3f, .2f, .02f).Move(-.86f, 0, 0)).Paint(Ivory))
        .Add(Cylinder(.03f, .004f, .5f, 5).Turn(0, 0, -90).Move(.64f, 0, 0).Paint(Steel, Look.Metal)).Move(0, .8f, 0);

    /// <summary>The edges of a block of ice, so that one sees who is inside; and its corners.</summary>
    public static Mesh IceBlock()
    {
        // Starts empty, so that the twelve edges can be painted in one go before the spikes and
        // the glints bring colours of their own.
        var ice = new Mesh();
        // Four passes, one for each corner, give all twelve edges: an upright at the corner, one
        // edge along z and one along x. The sign that an edge does not need for its own place
        // picks its height, so none comes twice. With x = 1 and z = -1, the edge along z lies at
        // the top right and the edge along x at the bottom of the back.
        foreach (var x in (ReadOnlySpan<int>)[-1, 1])
            foreach (var z in (ReadOnlySpan<int>)[-1, 1])
                ice.Add(Box(.07f, 1.7f, .07f, .02f).Move(x * .75f, .85f, z * .6f)).Add(Box(.07f, .07f, 1.2f, .02f).Move(x * .75f, z > 0 ? .04f : 1.68f, 0))
                    .Add(Box(1.5f, .07f, .07f, .02f).Move(0, x > 0 ? .04f : 1.68f, z * .6f));
        // Colours the edges together while the mesh holds nothing else; the parts added after this
        // line are painted on their own.
        ice.Paint("E4F8FF", Look.Glow);
        // Cones that stand on the ground, as each is raised by half its height. The lean of -x *
        // 18 degrees takes its sign from the side, so they tip outwards: x = .9 gives about -16
        // degrees, which moves the point towards +x.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-.85f, .62f, .5f), (.9f, .5f, .64f), (-.7f, -.6f, .8f), (.72f, -.62f, .56f)])
            ice.Add(Cylinder(.2f, 0, size, 5).Turn(0, 0, -x * 18).Move(x, size / 2, z).Paint("8FD8F4", Look.Glow));
        // Two slanted white strips at z = .62, by the front edges at .6, suggest a pane where
        // there is none.
        return ice.Add(Box(.1f, .5f, .02f).Turn(0, 0, -30).Move(-.4f, 1.2f, .62f).Add(Box(.06f, .34f, .02f).Turn(0, 0, -30).Move(-.24f, 1.12f, .62f))
            .Paint("FFFFFF", Look.Glow));
    }

    /// <summary>With the spoon in it.</summary>
    public static Mesh SoupBowl() =>
        Lathe([(0, 0), (.27f, 0), (.27f, .06f), (.44f, .18f), (.55f, .36f), (.57f, .48f), (.52f, .48f), (.5f, .36f)], 24).Paint(Ivory)
        .Add(Ring(.545f, .035f, 24, 6).Move(0, .48f, 0).Paint(Red)).Add(Disc(.51f, 24).Move(0, .4f, 0).Paint("F0A83F"))
        .Add(Finish.Join(new[] { (-.26f, .1f), (.05f, .3f), (-.05f, -.2f) }.Select(static at => Ball(.07f, .03f, .07f, 8, 4).Move(at.Item1, .41f, at.Item2)))
            .Paint("7FAE4A"))
        .Add(Limb(.05f, .035f, .8f, 8, 2).Turn(0, 0, -38).Move(.62f, 1, 0).Paint(Steel, Look.Metal));

    /// <summary>
    /// Hangs round the origin with its rim at height 0 and its crown at .46, ready to be held over
    /// somebody; the stick and its hook reach below 0.
    /// </summary>
    public static Mesh Umbrella()
    {
        // The stick runs from -.75 to .35. The hook is a whole ring, set aside by its own radius
        // of .11 so that its rim meets the stick's lower end.
        var umbrella = Cylinder(.03f, .03f, 1.1f, 7).Move(0, -.2f, 0).Paint(DarkLeather)
            .Add(Ring(.11f, .03f, 12, 5).Turn(90).Move(.11f, -.76f, 0).Paint(DarkLeather));
        // Eight panels of 45 degrees in alternating colours; the count must stay even, or two of
        // the same colour would meet. In each, u runs across the panel and v from the crown to the
        // rim.
        for (var i = 0; i < 8; i++)
            umbrella.Add(Sheet((u, v) =>
            {
                // SinCos gives the sine first, so x is the sine and the angle counts from +z.
                // Panel i at u = 1 has the angle of panel i + 1 at u = 0, and the last one ends on
                // a full turn, so the ring closes.
                var (x, z) = MathF.SinCos((i + u) * MathF.Tau / 8);
                // Draws the cloth in between the ribs, more so towards the rim: at v = 1 the
                // radius is .95 on a seam and about .893 in the middle of a panel. The sine of u
                // is 0 on both seams, so neighbours still meet.
                var radius = .95f * MathF.Sin(v * MathF.PI / 2) * (1 - .06f * MathF.Sin(u * MathF.PI) * v);
                // The same bulge raises the rim by up to .06 between the ribs. Only two steps lie
                // across a panel, and the middle one, u = .5, is where the bulge is greatest.
                return new(x * radius, .46f * MathF.Cos(v * MathF.PI / 2) + .06f * MathF.Sin(u * MathF.PI) * v, z * radius);
            }, 2, 5).Paint(i % 2 == 0 ? Blue : Ivory));
        return umbrella.Add(Ball(.05f, 7, 5).Move(0, .5f, 0).Paint(Gold, Look.Metal));
    }

    /// <summary>A phone that everybody knows who has ever been called at dinner.</summary>
    public static Mesh Phone() =>
        Extrude([(-.42f, 0), (.42f, 0), (.28f, .4f), (-.28f, .4f)], .5f, .05f).Paint(Red).Add(Toys.Disc(.17f, .06f, 18).Move(0, .2f, .27f).Paint(Ivory))
        .Add(Finish.Join(Enumerable.Range(0, 8).Select(i => Ball(.026f, 6, 4).Move(MathF.Sin(i * .785f) * .115f, .2f + MathF.Cos(i * .785f) * .115f, .3f)))
            .Paint(Ink))
        .Add(Tube([new(-.44f, .44f, 0), new(-.3f, .6f, 0), new(.3f, .6f, 0), new(.44f, .44f, 0)], .08f, along: 10, around: 8).Turn(0, 0, 9)
            .Move(.05f, 0, 0).Paint(Red))
        .Add(Cylinder(.14f, .14f, .12f, 12).Move(-.46f, .38f, 0).AndMirrored().Turn(0, 0, 9).Move(.05f, 0, 0).Paint("B8343A"));

    /// <summary>
    /// Two mirrored halves. A blade with side = 1 is turned by 16 degrees, its point towards -x,
    /// while its ring sits at +.13, so that the halves cross at the golden pivot. The ring is added
    /// after the turn and therefore keeps its own place.
    /// </summary>
    public static Mesh Scissors() =>
        Finish.Join(((float[])[1, -1]).Select(side => Extrude([(-.05f, 0), (.06f, 0), (.02f, .8f)], .05f, .01f).Turn(0, 0, side * 16).Paint(Steel, Look.Metal)
        .Add(Ring(.14f, .045f, 14, 6).Turn(90).Move(side * .13f, -.24f, 0).Paint(Red))))
            .Add(Ball(.05f, 8, 5).Move(0, .03f, .03f).Paint(Gold, Look.Metal)).Move(0, .4f, 0);

    /// <summary>
    /// Faces along z, with its middle at .75 after the last step.
    /// </summary>
    public static Mesh Target()
    {
        // Discs and arrows are gathered round the origin, so that the spiral below needs no
        // offset.
        var target = new Mesh();
        // Radii fall from .62 to .14 in steps of .12, while the thickness grows by .02 each time.
        // A smaller disc thus stands out in front of the larger one, where equal faces would lie
        // in one plane and flicker. The even ones are red, the innermost among them.
        for (var ring = 0; ring < 5; ring++)
            target.Add(Toys.Disc(.62f - ring * .12f, .14f + ring * .02f, 28).Paint(ring % 2 == 0 ? Red : Ivory));
        // Only the tilt of the arrows is left to chance, and the fixed seed makes it the same in
        // each build.
        var dice = new Random(99);
        // Each shaft takes two draws, both from -14 to 13 degrees as the upper bound of Next is
        // left out. The box at its rear end is not tilted with it.
        for (var i = 0; i < 26; i++)
        {
            // A step of 2.4 radians, about 137.5 degrees, is close to the golden angle, so
            // successive arrows do not line up in spokes.
            var (x, y) = MathF.SinCos(i * 2.4f);
            // The square root spreads the hits evenly over the area instead of crowding them in
            // the middle. The first lands in the centre, and the last at about .49, within the
            // radius of .62.
            var far = .5f * MathF.Sqrt(i / 26f);
            target.Add(Cylinder(.012f, .012f, .5f, 4).Turn(90 + dice.Next(-14, 14), dice.Next(-14, 14)).Move(x * far, y * far, .3f).Paint(Leather)
                .Add(Box(.07f, .07f, .1f).Move(x * far, y * far, .52f).Paint(i % 2 == 0 ? Hex("5F9450") : Gold)));
        }
        // With a radius of .62, its lower edge ends up .13 above the ground.
        return target.Move(0, .75f, 0);
    }

    /// <summary>One of four stars, its blade or whatever it has upwards or downwards.</summary>
    public static Mesh Weapon(int type, int shape, bool down = false) => Figures.Weapons.Of(type, shape, 4).Turn(0, 0, down ? 180 : 0).Standing();

    /// <summary>Puts it on the ground.</summary>
    public static Mesh Standing(this Mesh mesh) => mesh.Move(0, -mesh.Vertices.Min(v => v.Position.Y), 0);

    /// <summary>A cloth in squares, in the air.</summary>
    public static Mesh Patchwork(float width, float height, int across, params Vector3[] colors)
    {
        // Needs at least one colour, as the index below is taken modulo their number.
        var cloth = new Mesh();
        // The squares take their size from the width alone, so the cloth is exactly as wide as
        // asked.
        var size = width / across;
        // The height is rounded up to whole rows: 1.3 wide with 5 across gives squares of .26, and
        // a height of 1 then takes 4 rows, 1.04 in all.
        for (var row = 0; row < height / size; row++)
            for (var column = 0; column < across; column++)
            {
                // A corner is worked out from its place in the whole grid, not in its square.
                // Neighbours therefore get the same point and the same wave for a shared corner,
                // and no gaps open between them.
                Vector3 At(int x, int y) => new((column + x) * size - width / 2, (row + y) * size, .1f * MathF.Sin((column + x) * 1.3f + (row + y) * .7f));
                // Colours go by row plus column: two make a chequerboard, three make diagonal
                // stripes. The corners run anticlockwise as seen from +z, which decides the side
                // that the facet faces.
                cloth.Facet(colors[(row + column) % colors.Length], At(0, 0), At(1, 0), At(1, 1), At(0, 1));
            }
        // The facets are a single layer, so without a second side the cloth would vanish when seen
        // from behind.
        return cloth.TwoSided();
    }
}
