/*
 * Builds a stage set of a back wall, two slanted side walls and a floor, joined into one Piece by
 * Build. Side makes each wall round its own origin, facing +z, and Build then puts it in place;
 * Ground lays the floor up to Back. Window stands apart: it returns a Piece of its own, already
 * set on the plane of the back wall, for the caller to add.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>A room open to the front and the sky, 18 m wide; its back wall stands at z = -6.5.</summary>
sealed record Room(Vector3 Wall, Vector3 Timber, Vector3 Floor)
{
    public const float Half = 9, Back = -6.5f, Height = 7.2f;

    /// <summary>Below the panels.</summary>
    public Vector3 Base { get; init; } = House.Stone;
    /// <summary>Square tiles in place of boards.</summary>
    public bool Tiled { get; init; }

    public Piece Build()
    {
        var room = new Piece().Add(Side(Half * 2, 6).Move(0, 0, Back));
        // The side walls stand 70 cm beyond Half and turn by 84 degrees, not 90, so the room
        // widens a little towards the front.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            room.Add(new Piece().Add(Side(13, 4)).At(side * (Half + .7f), Back + 6.3f, -side * 84));
        // Grounded gets the body while it holds the walls alone; the floor joins afterwards and
        // does not pass through it.
        Scenery.Grounded(room.Body, 5, .2f);
        return room.Add(Ground());
    }

    Mesh Side(float width, int fields)
    {
        var wall = Box(width, Height, .3f).Move(0, Height / 2, -.15f).Paint(Wall).Add(Box(width, 1, .42f).Move(0, .5f, -.1f).Paint(Base));
        wall.Add(Box(width, .16f, .56f, .03f).Move(0, 1.06f, -.1f).Add(Box(width, .26f, .5f).Move(0, 5.1f, -.05f)).Paint(Timber));
        for (var i = 0; i <= fields; i++)
            wall.Add(Box(.3f, Height, .5f).Move((i / (float)fields - .5f) * width, Height / 2, -.06f).Paint(Timber));
        // The field count is the seed, so both side walls, with 4 fields, carry the same stones.
        var dice = new Random(fields);
        // A width of 18 gives 29 stones, in rows at .2, .5 and .8 m, within the 1 m high base.
        for (var i = 0; i < width * 1.6f; i++)
            wall.Add(Box(.5f + .4f * dice.NextSingle(), .24f, .05f, .02f)
                .Move((dice.NextSingle() - .5f) * (width - 1), .2f + .3f * dice.Next(3), .115f).Paint(Base * (.88f + .2f * dice.NextSingle())));
        return wall;
    }

    Mesh Ground()
    {
        var dice = new Random(2);
        var ground = Box(24, .1f, 26).Move(0, -.07f, 6).Paint(Floor * .74f, Look.NoRim);
        var (wide, deep) = Tiled ? (1.2f, 1.2f) : (.62f, 3.4f);
        for (var column = 0; column < 22 / wide; column++)
            for (var z = Back - (Tiled ? 0 : dice.NextSingle() * deep); z < 14; z += deep)
            {
                // Boards start up to one length behind the wall to stagger their joints, and are
                // cut off at Back here. The 3 cm gaps show the darker slab, whose top lies 2 cm
                // lower.
                var (left, near, far) = (-11 + column * wide, z + deep - .03f, MathF.Max(z, Back));
                // Rounding turns the summed z back into a row number, so column plus row picks the
                // dark squares of the tiled floor.
                var color = Floor * ((Tiled && (column + (int)MathF.Round((z - Back) / deep)) % 2 == 0 ? .86f : .96f) + .08f * dice.NextSingle());
                ground.Add(new Mesh().Facet(color, new(left, 0, near), new(left + wide - .03f, 0, near), new(left + wide - .03f, 0, far),
                    new(left, 0, far)).Each(v => v with { Look = Look.NoRim }));
            }
        return ground;
    }

    /// <summary>A tall window in the evening, to hang on a wall at the given place.</summary>
    public static Piece Window(float x, float y, Vector3 timber, float width)
    {
        const float height = 2.3f, z = Back + .02f;
        var window = new Piece().Add(Extrude(Shape.Arch(width + .3f, height + .15f, 8), .24f).Move(x, y, z).Paint(timber));
        window.Panes.Add(Cut(Shape.Arch(width, height, 8)).Move(x, y + .04f, z + .13f));
        return window.Add(Box(.08f, height * .96f, .06f).Move(x, y + height / 2, z + .13f)
            .Add(Box(width, .08f, .06f).Move(x, y + height * .36f, z + .13f)).Add(Box(width, .08f, .06f).Move(x, y + height * .68f, z + .13f))
            .Add(Box(width + .5f, .14f, .4f, .03f).Move(x, y - .04f, z + .1f)).Paint(timber));
    }
}
