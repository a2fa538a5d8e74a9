/*
 * Builds the stage on which a character is made: curved walls, a dais, a window of coloured glass,
 * and jewels and motes that move. Build collects the meshes from its helpers and adds cameras and
 * the hour. Height 0 is the top of the dais, where the knight stands, and the paving lies .31
 * lower. Flat ornaments are drawn upright in the XY plane by Band, Compass and Cut; the window
 * keeps them so, and the dais lays them down with Turn(-90).
 */
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>"createcharacter": a round hall with a window of coloured glass, and the dais on which a knight takes shape.</summary>
static class CreationStage
{
    static readonly Vector3 Wall = Hex("6F7FBE"), Trim = Hex("E0B05A"), Lead = Hex("2F3566");

    public static Scenery Build()
    {
        var stage = new Scenery("createcharacter") { FieldOfView = 24 };
        var hall = new Piece();
        AddWalls(hall);
        Grounded(hall.Body, 4, .25f);
        stage.Add(hall).Add(Dais()).Add(Window().Move(0, 1.47f, -4.4f));
        stage.Add(new Paving(Hex("9A9BCB"), Hex("7A7DB6"), Hex("C9A67C")) { Radius = 9, Size = .52f, Inner = .8f }.Build().Move(0, -.31f, 0));
        var jewels = new Mesh();
        for (var i = 0; i < 12; i++)
            jewels.Add(Extrude(Shape.Diamond(.116f, .26f), .06f, .015f).Move(0, 1.32f, 0).Turn(0, 0, i * 30).Paint(Red));
        // Twelve jewels stand 30 degrees apart and a loop turns them by just 30, so each ends
        // where its neighbour began and the seam can't be seen. The centre has to match the
        // window's, 1.47 up.
        stage.Move("jewels", jewels, new(0, 1.47f, -4.26f), t => new() { Turn = new(0, 0, t * -30) });
        // A fixed seed gives the same motes in every build; the order of the draws matters too, as
        // x, z and phase take them in turn.
        var dice = new Random(8);
        for (var i = 0; i < 10; i++)
        {
            var (x, z, phase) = ((dice.NextSingle() - .5f) * 3.6f, -2.4f + dice.NextSingle() * 2.6f, dice.NextSingle());
            stage.Move($"mote{i + 1}", Rock(.016f, 1).Paint(Hex(i % 2 == 0 ? "FFF0C0" : "BFE6FF"), Look.Glow | Look.NoRim), new(x, .1f, z), loop =>
            {
                // Two rises in a loop: a whole number, so the motion closes. With phase .3 a mote
                // has t = .3 at loop 0, .5 and 1.
                var t = (loop * 2 + phase) % 1;
                // The size follows half a sine wave, so a mote is at its smallest when it jumps
                // from 2.6 back to the floor. The lower bound keeps the scale from reaching zero.
                return new() { Move = new(MathF.Sin(t * 7 + i) * .12f, t * 2.6f, 0), Scale = MathF.Max(.02f, MathF.Sin(t * MathF.PI)) };
            });
        }
        foreach (var (x, z, lean, strength) in (ReadOnlySpan<(float, float, float, float)>)[(-1.3f, -2.6f, 22, .3f), (1.1f, -3, 16, .24f)])
            stage.Haze.Add(Heaven.Shaft(1.1f, 5.4f, lean, Hex("FFE9B8"), strength).Move(x, 2.2f, z));
        stage.Spot("lamp1", 0, 1.5f, -3.9f);
        stage.Spot("knight", 0, 0, 0);
        stage.View("DefaultAnchor", new(0, 1.18f, 5.35f), new(0, .79f, 0));
        // The same camera as DefaultAnchor under a second name; change both together.
        stage.View("anchorMainCamera_0", new(0, 1.18f, 5.35f), new(0, .79f, 0));
        stage.View("anchorMainCamera_1", new(.06f, 1.3f, 3.35f), new(.06f, 1.2f, 0));
        stage.Hours.Add(new("hall", "hall", Heaven.Dome([(0, "2B3668"), (40, "232C58")])) { Shine = [Hex("FFE6B0") * .6f] });
        return stage;
    }

    static void AddWalls(Piece hall)
    {
        const float Radius = 8.2f;
        // Seventeen panels, .19 radians apart, make nearly a half circle behind the stage. At
        // radius 8.2 that is a step of 1.56, a little less than a panel's width of 1.62, so no
        // gaps open.
        for (var i = -8; i <= 8; i++)
        {
            // Compared with 0 and not with 1, because -3 % 2 is -1 in C# and the odd panels on the
            // left would lose their columns.
            var odd = i % 2 != 0;
            var panel = Box(1.62f, 7, .3f).Move(0, 3.5f, 0).Paint(odd ? Wall : Hex("7584C2"));
            if (odd)
                panel.Add(Lathe([(.3f, 0), (.3f, .22f), (.2f, .32f), (.18f, 3.9f), (.28f, 4.05f), (.28f, 4.2f)], 12).Move(0, 0, .32f).Paint("8C9AD2"));
            panel.Add(Box(1.66f, .22f, .44f, .03f).Move(0, 4.3f, .1f).Paint(Trim)).Add(Box(1.66f, .34f, .4f, .03f).Move(0, .17f, .1f).Paint("5A69A6"));
            var angle = i * .19f;
            // The factor 57.3 makes degrees of radians, and the minus turns each panel's front
            // towards the middle.
            hall.Add(new Piece().Add(panel).At(MathF.Sin(angle) * Radius, -MathF.Cos(angle) * Radius + 3, -angle * 57.3f));
        }
    }

    static Mesh Dais()
    {
        var dais = Cylinder(1.62f, 1.5f, .16f, 48).Move(0, -.08f, 0).Paint("E9D9C4").Add(Shapes.Ring(1.5f, .045f, 56, 6).Paint(Trim))
            .Add(Cylinder(2.25f, 2.1f, .14f, 48).Move(0, -.22f, 0).Paint("C6B8CC"));
        dais.Add(Disc(1.46f, 48).Move(0, .004f, 0).Paint("F3E6D2"));
        // Each layer of ornament lies a few millimetres above the last, .004, .008 and .01, so
        // that they don't flicker through each other.
        foreach (var radius in (ReadOnlySpan<float>)[1.33f, .99f])
            dais.Add(Band(radius - .023f, radius + .023f, 48).Turn(-90).Move(0, .008f, 0).Paint("D9A85A"));
        dais.Add(Compass(.935f, .57f, .31f).Turn(-90).Move(0, .01f, 0).Paint("4F74B8"));
        // Sixteen diamonds, 1.16 from the centre, halfway between the two rings.
        for (var i = 0; i < 16; i++)
            dais.Add(Cut(Shape.Diamond(.09f, .142f)).Move(0, 1.16f, 0).Turn(0, 0, i * 22.5f).Turn(-90).Move(0, .01f, 0).Paint("D9A85A"));
        return dais.Each(v => v.Normal.Y > .9f ? v with { Look = Look.NoRim } : v);
    }

    /// <summary>Rings of coloured panes in lead, lit from behind, in a golden frame: 1.3 m round the origin.</summary>
    static Mesh Window()
    {
        // The window is measured in units of which 505 make 1.295 m.
        const float Unit = 1.295f / 505;
        var window = Disc(1.3f, 56).Turn(90).Move(0, 0, -.02f).Paint(Lead, Look.Glow)
            .Add(Band(455 * Unit, 490 * Unit, 56).Move(0, 0, -.01f).Paint(Hex("E9B557"), Look.Glow));
        // Adds a ring of panes between two radii; start turns it by a share of a pane, and the
        // colours repeat in order.
        void Ring(float from, float to, int count, float start, params string[] colors)
        {
            for (var i = 0; i < count; i++)
            {
                // Each pane gives up 6.5 units at its edges, so 13 units of the dark disc show
                // between neighbours as lead. Dividing by the radius makes an angle of that width,
                // which keeps the lead equally wide inside and outside. The inner arc runs
                // backwards to close the outline; at radius 0 that division would fail, so a
                // single point 14 units out takes its place.
                float a = (i + start) / count * MathF.Tau, b = a + MathF.Tau / count, lead = 6.5f;
                (float, float)[] pane = [.. Shape.Arc(to - lead, a + lead / to, b - lead / to, 4), .. from > 1
                    ? Shape.Arc(from + lead, b - lead / from, a + lead / from, 4) : [(MathF.Cos((a + b) / 2) * 14, MathF.Sin((a + b) / 2) * 14)]];
                window.Add(Cut([.. pane.Select(p => (p.Item1 * Unit, p.Item2 * Unit))]).Paint(Hex(colors[i % colors.Length]), Look.Glow | Look.NoRim));
            }
        }
        Ring(330, 455, 24, 0, "8FD0EE", "BFE6F2", "F6E2A0");
        Ring(170, 330, 12, .5f, "F3B46A", "FBE3B0", "EE8F7C");
        Ring(0, 170, 8, 0, "FFF6DC", "F8D88A");
        // The dark star is .02 larger and lies just behind the blue one, which gives it a lead
        // outline.
        window.Add(Compass(158 * Unit + .02f, 96 * Unit + .02f, 52 * Unit + .02f).Move(0, 0, .005f).Paint(Lead, Look.Glow))
            .Add(Compass(158 * Unit, 96 * Unit, 52 * Unit).Move(0, 0, .01f).Paint(Hex("5A86D0"), Look.Glow));
        return window.Add(Shapes.Ring(1.32f, .085f, 64, 8).Turn(90).Paint(Trim, Look.Metal));
    }

    /// <summary>
    /// A flat ring: u runs round it from the top, v from the inner edge to the outer.
    /// </summary>
    static Mesh Band(float inner, float outer, int around) =>
        Grid((u, v) => new(MathF.Sin(u * MathF.Tau) * float.Lerp(outer, inner, 1 - v),
            MathF.Cos(u * MathF.Tau) * float.Lerp(outer, inner, 1 - v), 0), around, 1).Smooth();

    /// <summary>A star of four long points, four short ones and the hollows between.</summary>
    static Mesh Compass(float far, float near, float hollow) => Cut([.. Enumerable.Range(0, 16).Select(i =>
    {
        // Sixteen corners, 22.5 degrees apart from the top: odd ones are hollows, 0, 4, 8 and 12
        // the long points, 2, 6, 10 and 14 the short ones.
        var radius = i % 2 == 1 ? hollow : i % 4 == 0 ? far : near;
        return (MathF.Sin(i * MathF.PI / 8) * radius, MathF.Cos(i * MathF.PI / 8) * radius);
    })]);
}
