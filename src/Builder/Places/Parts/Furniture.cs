/*
 * Makes furniture and small household things as meshes, mostly standing on y 0, for rooms to
 * place. Most methods are independent and return a new mesh. Shelf instead asks its caller for
 * what stands on the boards, Lantern returns a piece whose light is kept apart, and AddFire adds
 * moving flames to a scenery itself. Hearth uses Tapered for its hood. Shared wood colours keep
 * the pieces alike.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>What rooms are furnished with. Seats are 42 cm high.</summary>
static class Furniture
{
    static readonly Vector3 Wood = Hex("A86F48"), Dark = Hex("7A4F42"), Light = Hex("C98F5E");

    /// <summary>
    /// Without a colour for the cloth the table stays bare.
    /// </summary>
    public static Mesh Table(Vector3? cloth)
    {
        var table = SoftLathe([(.42f, 0), (.3f, .1f), (.1f, .22f), (.1f, .6f), (.3f, .7f)], 12, 9).Paint(Dark)
            .Add(Lathe([(.3f, .68f), (.82f, .7f), (.86f, .74f), (.82f, .78f), (0, .78f)], 20).Paint(Light));
        // The cloth lies at .8, just above the board's .78, and hangs to .56 outside the board's
        // edge of .86, so the wood does not show through.
        if (cloth is { } color)
            table.Add(Lathe([(.92f, .56f), (.88f, .78f), (.86f, .8f), (0, .8f)], 10, 20).Paint(color));
        return table;
    }

    /// <summary>
    /// Three legs, 120 degrees apart, lean outwards from .12 under the seat to .24 on the floor.
    /// Without a colour the seat is light wood.
    /// </summary>
    public static Mesh Stool(Vector3? seat = null) =>
        Lathe([(0, .36f), (.23f, .36f), (.26f, .4f), (.22f, .44f), (0, .44f)], 14).Paint(seat ?? Light)
            .Add(Finish.Join(Enumerable.Range(0, 3).Select(i => Beam(new(0, .38f, .12f), new(0, 0, .24f), .06f, .06f).Turn(0, i * 120))).Paint(Dark));

    /// <summary>
    /// The back is measured from the floor and must be more than .76, because the panel takes .62
    /// from it and its cushion .76. At 1.25 the panel is .63 high and reaches from .55 to 1.18.
    /// </summary>
    public static Mesh Chair(Vector3 cushion, float back = 1.25f, bool crown = false)
    {
        var chair = Box(.66f, .1f, .6f, .03f).Move(0, .37f, 0).Paint(Wood).Add(Box(.56f, .08f, .5f, .03f).Move(0, .43f, .02f).Paint(cushion));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Half of back is the middle of the rear post, so it stands on the floor whatever its
            // height.
            chair.Add(Box(.09f, .36f, .09f).Move(side * .27f, .18f, .24f).Add(Box(.1f, back, .1f, .03f).Move(side * .29f, back / 2, -.27f)).Paint(Dark));
            chair.Add(Ball(.07f, 8, 5).Move(side * .29f, back + .04f, -.27f).Paint(Gold, Look.Metal));
        }
        chair.Add(Box(.5f, back - .62f, .06f, .02f).Move(0, back / 2 + .24f, -.27f).Paint(Wood))
            .Add(Box(.38f, back - .76f, .05f).Move(0, back / 2 + .24f, -.23f).Paint(cushion));
        if (crown)
            chair.Add(Cut([(-.3f, 0), (.3f, 0), (.36f, .34f), (.17f, .16f), (0, .42f), (-.17f, .16f), (-.36f, .34f)]).Move(0, back + .02f, -.2f)
                .Paint(Gold, Look.Metal));
        return chair;
    }

    /// <summary>A door in a round stone frame, standing against a wall behind it.</summary>
    public static Mesh Door(Vector3 color, Vector3? frame = null, float width = 1.5f, float height = 2.5f)
    {
        // The frame is .46 wider and .23 higher than the leaf, which gives a border of .23 at the
        // sides and on top. From here on everything lies a little further forward: leaf .155,
        // grooves .16, iron .17, ring .2.
        var door = Extrude(Shape.Arch(width + .46f, height + .23f, 10), .3f).Paint(frame ?? House.DarkStone)
            .Add(Cut(Shape.Arch(width, height, 10)).Move(0, 0, .155f).Paint(color));
        // Three dark lines at quarters of the width, -.375, 0 and .375 for a door of 1.5, make the
        // leaf look like four boards. They end at .86 of the height, below the top of the arch.
        for (var i = -1; i <= 1; i++)
            door.Add(Plate(.04f, height * .86f).Move(i * width * .25f, height * .43f, .16f).Paint(color * .8f));
        foreach (var y in (ReadOnlySpan<float>)[.5f, height * .62f])
            door.Add(Box(width * .86f, .12f, .05f).Move(0, y, .17f).Paint(House.Iron));
        return door.Add(Ring(.09f, .022f, 10, 4).Turn(90).Move(width * .32f, height * .42f, .2f).Paint(Gold, Look.Metal));
    }

    /// <summary>Boards with a row of whatever stands on them.</summary>
    public static Mesh Shelf(float width, int boards, Func<int, int, Mesh> thing, float step)
    {
        var shelf = new Mesh();
        // Boards lie .62 apart, the lowest at the shelf's origin.
        for (var board = 0; board < boards; board++)
        {
            shelf.Add(Box(width, .07f, .36f).Move(0, board * .62f, 0).Paint(Wood));
            // Only whole steps count, so step must be above zero: width 2 and step .3 give six
            // things, from -.85 to .65, and the rest stays free on the right. What thing returns
            // must have its foot at y 0, as it is set on the board's upper face, .035 above its
            // middle.
            for (var i = 0; i < (int)(width / step); i++)
                shelf.Add(thing(board, i).Move((i + .5f) * step - width / 2, board * .62f + .035f, .02f));
        }
        // The sides start .1 below the lowest board: with three boards they reach from -.1 to
        // 1.86.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            shelf.Add(Box(.09f, boards * .62f + .1f, .4f).Move(side * (width / 2 + .04f), boards * .31f - .05f, 0).Paint(Dark));
        return shelf;
    }

    /// <summary>
    /// The cork begins slightly below the neck's end at .36, so the two overlap.
    /// </summary>
    public static Mesh Bottle(Vector3 color) => Lathe([(.09f, 0), (.1f, .16f), (.04f, .25f), (.04f, .36f), (0, .36f)], 8).Paint(color, Look.Metal)
        .Add(Cylinder(.045f, .04f, .07f, 6).Move(0, .38f, 0).Paint(Light));

    /// <summary>
    /// The profile turns down inside to .15, so the mug looks nearly full and still has a rim.
    /// </summary>
    public static Mesh Mug(Vector3 color) => Lathe([(.09f, 0), (.1f, .2f), (.08f, .2f), (.08f, .15f), (0, .15f)], 10).Paint(color)
        .Add(Ring(.07f, .02f, 8, 4).Turn(90).Move(.14f, .1f, 0).Paint(color * .9f));

    /// <summary>
    /// At the soup's height the bowl's wall reaches from about .14 to .18, so the disc of .165 ends
    /// inside it and its edge is hidden.
    /// </summary>
    public static Mesh Bowl(Vector3 color) => Lathe([(.07f, 0), (.19f, .13f), (.16f, .13f), (.05f, .05f)], 12).Paint(color)
        .Add(Disc(.165f, 12).Move(0, .115f, 0).Paint("F0C070"));

    /// <summary>
    /// The number alone decides the look, so the same one gives the same book. It must not be
    /// negative, as it picks an index, and six covers are needed. Number 3 gives a width of .07, a
    /// height of .4 and cover 3. The move is half the height, so books of different sizes stand on
    /// one line.
    /// </summary>
    public static Mesh Book(int number) => Box(.07f + .03f * (number % 3), .34f + .06f * (number * 7 % 4), .24f)
        .Move(0, .17f + .03f * (number * 7 % 4), 0).Paint(Library.Covers[number * 5 % 6]);

    /// <summary>
    /// Four discs of radius 1, each .004 above the last, form the border and its inner line. They
    /// are stretched at the end, and the scale of 1 in y keeps those steps.
    /// </summary>
    public static Mesh Rug(float width, float depth, Vector3 color, Vector3 edge) =>
        Disc(1, 40).Paint(edge, Look.NoRim).Add(Disc(.93f, 40).Move(0, .004f, 0).Paint(color, Look.NoRim))
            .Add(Disc(.72f, 40).Move(0, .008f, 0).Paint(edge, Look.NoRim)).Add(Disc(.68f, 40).Move(0, .012f, 0).Paint(color * .93f, Look.NoRim))
            .Scale(width / 2, 1, depth / 2).Move(0, .012f, 0);

    /// <summary>A lantern on a short chain; its light sits at the origin.</summary>
    public static Piece Lantern(float chain)
    {
        // The chain starts at .4 and ends at .4 + chain, so the origin belongs that far below the
        // ceiling.
        var lantern = new Piece().Add(Cylinder(.18f, .2f, .06f, 6).Move(0, -.24f, 0).Add(Cylinder(.24f, .03f, .2f, 6).Move(0, .32f, 0))
            .Add(Cylinder(.02f, .02f, chain, 4).Move(0, .4f + chain / 2, 0)).Paint(House.Iron));
        for (var i = 0; i < 6; i++)
            lantern.Add(Box(.03f, .46f, .03f).Move(0, 0, .18f).Turn(0, i * 60).Paint(House.Iron));
        // The glass goes into Lamps, apart from the iron, and at most .17 wide it stays within the
        // bars at .18.
        lantern.Lamps.Add(Cylinder(.15f, .17f, .44f, 6));
        return lantern;
    }

    /// <summary>A hearth of rough stones, with a pot on its hook; the fire burns at the origin.</summary>
    public static Mesh Hearth(Vector3 stone)
    {
        var dice = new Random(6);
        var hearth = Box(3.6f, .3f, 1.7f, .06f).Move(0, .15f, .2f).Paint(stone * .9f).Add(Box(2.2f, 2, .1f).Move(0, 1.2f, -.5f).Paint("4A3550"));
        // Odd rows are .1 wider but sit .04 nearer the middle. So the outer edges stay almost
        // level, at 1.81 and 1.82, while the inner ones step in and out.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var row = 0; row < 6; row++)
                hearth.Add(Box(.78f + .1f * (row % 2), .36f, 1.2f, .07f).Move(side * (1.42f - .04f * (row % 2)), .48f + row * .37f, -.1f)
                    .Paint(stone * (.92f + .14f * dice.NextSingle())));
        hearth.Add(Box(4, .3f, 1.6f, .07f).Move(0, 2.78f, 0).Paint(Wood)).Add(Tapered(3.3f, 3.9f, 1.2f, .3f).Move(0, 2.95f, -.1f).Paint(stone));
        // The first turn lays a log down and the second spreads them, at -60, -20, 20 and 60
        // degrees. Every other one lies .06 higher where they cross.
        for (var i = 0; i < 4; i++)
            hearth.Add(Cylinder(.11f, .11f, 1.2f, 7).Turn(0, 0, 90).Turn(0, i * 40 - 60).Move(0, .4f + .06f * (i % 2), 0).Paint(Dark));
        return hearth;
    }

    /// <summary>
    /// A box that narrows in x only and stands on y 0 instead of round its middle.
    /// </summary>
    static Mesh Tapered(float width, float height, float depth, float narrow) => Box(width, height, depth, .06f).Each(v =>
    {
        // Share of the height, 0 at the bottom and 1 at the top. With narrow .3 a width of 3.3
        // becomes 2.31 there.
        var t = v.Position.Y / height + .5f;
        return v with { Position = new(v.Position.X * (1 - narrow * t), v.Position.Y + height / 2, v.Position.Z) };
    }).Smooth(20);

    /// <summary>A pot of soup, hanging; its brim is round the origin.</summary>
    public static Mesh Pot() =>
        SoftLathe([(0, -.72f), (.38f, -.66f), (.58f, -.36f), (.5f, -.04f), (.56f, .02f), (.5f, .02f)], 20, 14).Paint(House.Iron, Look.Metal)
        .Add(Disc(.5f, 20).Move(0, -.04f, 0).Paint("F0B45A"))
            .Add(Tube([new(-.52f, 0, 0), new(-.4f, .5f, 0), new(0, .72f, 0), new(.4f, .5f, 0), new(.52f, 0, 0)], .03f, null, 12, 5).Paint(House.Iron));

    /// <summary>Tongues of fire that flicker for ever.</summary>
    public static void AddFire(Scenery place, string name, Vector3 at, float size)
    {
        // The number is added to the name, so a second fire in the same place needs another name.
        // It also sets the pace of flicker and sway, so the tongues do not move together, and puts
        // each .05 further forward, the palest in front.
        foreach (var (i, x, high, color) in new[] { (1, -.24f, .62f, "F07A3A"), (2, .22f, .7f, "F59A3E"), (3, 0, .95f, "FFC04A"), (4, .04f, .55f, "FFE9A0") })
            place.Move($"{name}{i}", SoftLathe([(0, 0), (.2f, .1f), (.17f, .3f), (.07f, .65f), (0, 1)], 8, 8)
                .Scale(size * high * 1.1f, size * high, size * high * 1.1f).Paint(Hex(color), Look.Glow | Look.NoRim),
                at + new Vector3(x * size, 0, i * .05f), t =>
                    new() { Scale = 1 + Scenery.Wave(t + i * .013f, 40 + i * 7, .14f), Turn = new(0, 0, Scenery.Wave(t + i * .1f, 24 + i * 5, 7)) });
    }

    /// <summary>
    /// The head is at -z, where the pillow and the higher board are. The blanket starts at -.4, and
    /// the white strip over its edge looks like a turned-down sheet.
    /// </summary>
    public static Mesh Bed(Vector3 blanket) =>
        Box(1.5f, .3f, 2.5f, .05f).Move(0, .36f, 0).Paint(Wood).Add(Box(1.4f, .24f, 2.35f, .09f).Move(0, .58f, 0).Paint(Ivory))
            .Add(Box(1.5f, .26f, 1.6f, .1f).Move(0, .6f, .4f).Paint(blanket))
            .Add(Box(1.5f, .05f, .2f).Move(0, .73f, -.36f).Paint(Ivory)).Add(Box(1, .22f, .5f, .1f).Move(0, .78f, -.85f).Paint(Ivory))
                .Add(Box(1.7f, 1.3f, .14f, .05f).Move(0, .65f, -1.28f).Add(Box(1.7f, .8f, .14f, .05f).Move(0, .4f, 1.28f)).Paint(Dark));

    /// <summary>A tall box for letters, with a perch for the owl on top, 1.9 m high.</summary>
    public static Mesh Mailbox(Vector3 color) =>
        Box(.9f, .16f, .9f, .04f).Move(0, .08f, 0).Paint(Dark).Add(Box(.7f, 1.5f, .7f, .06f).Move(0, .9f, 0).Paint(color))
            .Add(Extrude([.. Shape.Arc(.42f, 0, MathF.PI, 8).Select(p => (p.X, p.Y * .5f))], .84f, .02f).Move(0, 1.64f, 0).Paint(color * .86f))
            .Add(Box(.46f, .07f, .04f).Move(0, 1.36f, .36f).Paint(House.Iron)).Add(Plate(.36f, .24f).Move(0, 1, .356f).Paint(Ivory))
                .Add(Cut([(-.18f, .12f), (0, -.02f), (.18f, .12f)]).Move(0, 1, .36f).Paint("E0C8A0")).Add(Ball(.04f, 6, 4).Move(0, 1, .37f).Paint(Red))
            .Add(Cylinder(.05f, .05f, 1, 7).Turn(0, 0, 90).Move(0, 1.9f, 0).Paint(Wood));
}
