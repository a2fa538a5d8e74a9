/*
 * Builds the bare hall and the doorways that others set into it. Build joins a back wall, two side
 * walls and the floor; Wall makes all three walls, told apart by side (0 for the back), and OnSide
 * turns a distance along a side wall into a place in the hall. Arch frames a mesh given by the
 * caller, for which Boards can make a closed door. The random sequences have fixed seeds, so the
 * stones come out the same each time.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>
/// The castle's hall without its things: a back wall 13 m wide at z = -6, side walls turned in, arches with a keystone each, stone slabs in firelight.
/// </summary>
static class Hall
{
    public const float Back = -6, Half = 6.5f, Turn = 46;
    const float Height = 9.4f, Foot = 1.25f;

    static readonly Vector3 Plaster = Hex("C8A0A2"), Stone = Hex("A394B8"), Timber = Hex("6F4436"), Dusk = Hex("4A3A8A"), Fire = Hex("FFB56A");

    /// <summary>A place on the right (1) or left (-1) side wall: metres from the corner, and before the wall.</summary>
    public static Piece OnSide(this Piece piece, int side, float along, float before = .12f)
    {
        // The right wall runs outwards and forwards from its corner and faces inwards. With side
        // 1, along 4.4 and before 0, this gives x = 6.5 + 4.4 * .695 = 9.56 and z = -6 + 4.4 *
        // .719 = -2.83.
        var (sin, cos) = MathF.SinCos(-side * Turn * MathF.PI / 180);
        var x = side * along;
        return piece.At(side * Half + x * cos + before * sin, Back - x * sin + before * cos, -side * Turn);
    }

    public static Piece Build()
    {
        var hall = new Piece().Add(Wall(Half * 2, 0))
            .Add(Finish.Join(new[] { -1, 1 }.Select(side => Box(.42f, Height, .42f, .05f).Move(side * Half, Height / 2, .1f))).Paint(Timber));
        // Moves the back wall and its posts to z = -6. The side walls and the floor are added
        // afterwards because their coordinates already count from the hall's origin.
        hall.At(0, Back);
        // A side wall 9 m wide with its middle at 4.4 starts .1 m behind the corner, where the
        // post covers the joint.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            hall.Add(new Piece().Add(Wall(9, side)).OnSide(side, 4.4f, 0));
        return hall.Add(Ground());
    }

    /// <summary>Plaster that grows dark under the roof, over three rows of stones.</summary>
    static Mesh Wall(float width, int side)
    {
        // The glow's middle is shifted 14% of the width towards the back corner on side walls: x =
        // -1.26 on the right one, 1.26 on the left.
        var warm = side == 0 ? 0 : -side * width * .14f;
        var wall = Grid((u, v) => new((u - .5f) * width, Foot + v * (Height - Foot), 0), 10, 6).Smooth().Paint(at =>
        {
            // Darkness starts at 3 m and is full at 6.6 m. The firelight fades to nothing at the
            // edge of an ellipse and at its middle mixes in 30% of the fire colour, on the left
            // wall only 7.5%.
            var dark = Math.Clamp((at.Y - 3) / 3.6f, 0, 1);
            var near = MathF.Max(0, 1 - new Vector2((at.X - warm) / 5.2f, (at.Y - 2) / 3.6f).Length()) * (side < 0 ? .15f : .6f);
            return Vector3.Lerp(Vector3.Lerp(Plaster, Plaster * .4f + Dusk * .34f, dark), Fire, near * .5f);
        });
        wall.Add(Plate(width, Foot).Move(0, Foot / 2, 0).Paint(Stone * .74f));
        var dice = new Random(4 + side);
        for (var row = 0; row < 3; row++)
            for (var x = -width / 2 - .4f * dice.NextSingle(); x < width / 2 - .2f;)
            {
                var wide = .62f + .5f * dice.NextSingle();
                var (left, right) = (MathF.Max(x, -width / 2), MathF.Min(x + wide - .04f, width / 2));
                wall.Add(Plate(right - left, .37f).Move((left + right) / 2, .21f + row * .41f, .012f).Paint(Stone * (.9f + .16f * dice.NextSingle())));
                x += wide;
            }
        return wall.Add(Box(width, .4f, .36f, .05f).Move(0, 4.62f, .12f).Paint(Timber));
    }

    /// <summary>Slabs in rows; the fire warms those before it, the far corners lie in violet shade.</summary>
    static Mesh Ground()
    {
        const float deep = 1.15f;
        var dice = new Random(8);
        var ground = Plate(26, 22).Turn(-90).Move(0, -.015f, 3).Paint("9A7468", Look.NoRim);
        for (var row = 0; row < 17; row++)
            for (var x = -12 - dice.NextSingle(); x < 12;)
            {
                var (wide, z) = (1 + .9f * dice.NextSingle(), Back - .6f + row * deep);
                // Measured from the point x = 0, z = -3.2, where the warmth is greatest. It fades
                // out at 6 m; the violet begins at 6.5 m and is strongest, 42%, from 14.5 m on.
                var middle = new Vector2(x + wide / 2, z + deep / 2 + 3.2f);
                var color = Hex(dice.Next(9) == 0 ? "D99C78" : "DCB48C") * (.94f + .1f * dice.NextSingle());
                color = Vector3.Lerp(color, Fire, .5f * MathF.Max(0, 1 - middle.Length() / 6)).Mix(Dusk, .42f * Math.Clamp((middle.Length() - 6.5f) / 8, 0, 1));
                const float cut = .05f;
                var (right, near) = (x + wide - .05f, z + deep - .05f);
                // An octagon: a slab with its corners cut, listed counterclockwise from above so
                // that it faces up. The gaps show the plate lying .015 m lower.
                ground.Add(new Mesh().Facet(color, new(x + cut, 0, near), new(right - cut, 0, near), new(right, 0, near - cut), new(right, 0, z + cut),
                    new(right - cut, 0, z), new(x + cut, 0, z), new(x, 0, z + cut), new(x, 0, near - cut)).Each(v => v with { Look = Look.NoRim }));
                x += wide;
            }
        return ground;
    }

    /// <summary>A way out: rough stones round an opening, standing before the wall behind it.</summary>
    /// <param name="fill">What is seen in it.</param>
    public static Mesh Arch(float width, float height, Vector3 keystone, Mesh fill)
    {
        const float wide = .34f;
        // The round part is a half circle, so the height must exceed half the width; a 2 by 3 m
        // opening has straight sides of 2 m.
        var (half, spring) = (width / 2, height - width / 2);
        var arch = new Mesh();
        var dice = new Random(5);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var row = 0; row < 4; row++)
                arch.Add(Box(wide + .05f * (row % 2), spring / 4 - .03f, .42f, .05f).Move(side * (half + wide / 2), spring * (row + .5f) / 4, .1f)
                    .Paint(Stone * (1 + .16f * dice.NextSingle())));
        for (var i = 0; i < 9; i++)
        {
            // Nine stones of 20 degrees each run from -80 to 80, which puts number 4, the
            // keystone, upright at the top. Each is raised to the ring's radius, turned about the
            // circle's centre, and only then lifted to where the curve begins.
            var angle = (i + .5f) * 20 - 90;
            arch.Add(Box((half + wide / 2) * MathF.PI / 9 - .03f, i == 4 ? .5f : wide, i == 4 ? .56f : .42f, .05f).Move(0, half + wide / 2, 0)
                .Turn(0, 0, -angle).Move(0, spring, .1f)
                .Paint(i == 4 ? keystone : Stone * (1 + .16f * dice.NextSingle())));
        }
        return arch.Add(fill.Move(0, 0, .03f));
    }

    /// <summary>Boards of a closed door, with a ring to pull.</summary>
    public static Mesh Boards(float width, float height, Vector3 color)
    {
        var door = Cut(Shape.Arch(width, height, 12)).Move(0, 0, .05f).Paint(color);
        // Four dark strips at -.3, -.1, .1 and .3 of the width part the door into five boards.
        for (var i = 1; i < 5; i++)
            door.Add(Plate(.035f, height - .5f).Move((i / 5f - .5f) * width, height / 2 - .2f, .06f).Paint(color * .74f));
        return door.Add(Ring(.1f, .025f, 12, 4).Turn(90).Move(width * .32f, height * .36f, .1f).Paint(Gold, Look.Metal));
    }
}
