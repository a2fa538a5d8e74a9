/*
 * Makes things moved by the wind: a kite, a mill with separate sails, and chimney smoke. Kite,
 * Mill and Sails only build shapes. Sails turn round the origin so that a caller can set them on
 * the axle of Mill. AddSmoke instead registers moving puffs with a Scenery, each with a function
 * that works out place and size from the loop time.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>What the wind plays with.</summary>
static class Windy
{
    /// <summary>A kite facing +z with a tail of bows.</summary>
    public static Mesh Kite(Vector3 left, Vector3 right)
    {
        (float, float)[] half = [(0, .95f), (0, -1.1f), (-.78f, .2f)], other = [(0, .95f), (.78f, .2f), (0, -1.1f)];
        // Both halves swing back by 14 degrees from the shared spine, so the cross beam lies at z
        // = -.16, behind it.
        var kite = Cut(half).Turn(0, -14).Paint(left).Add(Cut(other).Turn(0, 14).Paint(right));
        // The cloth gets a back side from a copy with turned normals and winding. This comes
        // before the beams, which need no doubling.
        kite.Add(kite.Copy().Each(v => v with { Normal = -v.Normal }).Backwards());
        kite.Add(Beam(new(0, .95f, .02f), new(0, -1.1f, .02f), .05f, .04f).Paint(DarkLeather))
            .Add(Beam(new(-.74f, .2f, -.16f), new(.74f, .2f, -.16f), .05f, .04f).Paint(DarkLeather));
        var tail = new Curve(new(0, -1.1f, 0), new(.25f, -1.7f, 0), new(-.12f, -2.4f, .1f), new(.2f, -3.1f, 0));
        for (var i = 0; i < 4; i++)
        {
            kite.Add(Beam(tail.At(i / 4f), tail.At((i + 1) / 4f), .03f, .03f).Paint(DarkLeather));
            foreach (var turn in (ReadOnlySpan<int>)[0, 180])
                kite.Add(Cut([(0, 0), (-.2f, .11f), (-.2f, -.11f)]).Add(Cut([(0, 0), (.2f, -.11f), (.2f, .11f)])).Turn(0, turn, -20 + 30 * (i & 1))
                    .Move(tail.At((i + 1) / 4f)).Paint(i % 2 == 0 ? Gold : Ivory));
        }
        return kite;
    }

    /// <summary>The mill without its sails, whose axle is 7 m high and 2 m before the middle.</summary>
    public static Piece Mill(Vector3 roof)
    {
        var mill = new Piece().Add(Lathe([(2.5f, 0), (2.2f, .5f), (1.55f, 6.6f), (1.75f, 6.8f), (1.75f, 7)], 14).Paint("F1E6D4"))
            .Add(Lathe([(2, 6.9f), (1.9f, 7.1f), (1.3f, 8.1f), (.5f, 8.9f), (0, 9.1f)], 14).Paint(roof));
        mill.Add(Cut(Shape.Arch(1.1f, 2)).Move(0, .2f, 2.36f).Turn(0).Paint("8C5638"))
            .Add(Cylinder(.16f, .16f, 1, 8).Turn(90).Move(0, 7, 1.7f).Paint(House.Timber));
        foreach (var y in (ReadOnlySpan<float>)[3.4f, 5.2f])
        {
            // The tower narrows by about .107 m for each metre of height, and y * .1 follows it;
            // the pane stays 2 cm before the frame.
            mill.Add(Box(.8f, 1, .2f).Move(0, y, 2.3f - y * .1f).Paint(House.Timber));
            mill.Panes.Add(Plate(.56f, .76f).Move(0, y, 2.42f - y * .1f));
        }
        return mill;
    }

    /// <summary>Four sails round the origin, 3.4 m long.</summary>
    public static Mesh Sails()
    {
        var sails = Cylinder(.3f, .2f, .3f, 8).Turn(90).Paint(House.Timber);
        for (var i = 0; i < 4; i++)
        {
            // The cloth lies on one side of the beam, from x = 0 to .85, as all four sails repeat
            // it when turned.
            var sail = Box(.14f, 3.4f, .1f).Move(0, 1.7f, 0).Paint(House.Timber).Add(Box(.85f, 2.5f, .04f).Move(.42f, 2.05f, .03f).Paint(Ivory));
            for (var bar = 0; bar < 4; bar++)
                sail.Add(Box(.9f, .07f, .08f).Move(.42f, .9f + bar * .8f, .04f).Paint(House.Timber));
            sails.Add(sail.Turn(0, 0, i * 90 + 20));
        }
        return sails;
    }

    /// <summary>Puffs that rise from a chimney, grow, and are gone before they come again.</summary>
    public static void AddSmoke(Scenery place, string name, Vector3 from, Vector3 color, int puffs, float size)
    {
        for (var i = 0; i < puffs; i++)
        {
            // Starts are spread evenly: four puffs begin at 0, .25, .5 and .75, so they follow one
            // another.
            var start = i / (float)puffs;
            place.Move($"{name}_{i + 1}", Puff(color), from, loop =>
            {
                // Three rises for each unit of loop. A whole number makes the end of the loop meet
                // its beginning; loop = .5 with start = .25 gives t = .75.
                var t = (loop * 3 + start) % 1;
                // The puff swells in during the first eighth and shrinks over the last third, so
                // the jump from t = 1 back to 0 happens at the smallest scale. That never falls
                // below .02 * size. At t = .75 the factor is 1.2 * .75 = .9.
                return new() { Move = new Vector3(t * t * 1.6f, t * 2.6f, 0) * size,
                    Scale = size * MathF.Max(.02f, (.45f + t) * Math.Clamp((1 - t) * 3, 0, 1) * Math.Clamp(t * 8, 0, 1)) };
            });
        }
    }

    static Mesh Puff(Vector3 color) => Ball(.36f, .31f, .36f, 12, 8).Add(Ball(.26f, .23f, .26f, 10, 7).Move(-.28f, -.06f, .05f))
        .Add(Ball(.24f, .21f, .24f, 10, 7).Move(.3f, -.02f, .05f))
            .Each(v => v with { Color = color * (.9f + .1f * MathF.Max(-1, v.Normal.Y * 1.4f)), Look = Look.NoRim | Look.Glow });
}
