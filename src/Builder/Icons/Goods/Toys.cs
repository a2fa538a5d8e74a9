/*
 * Turns flat outlines and simple solids into the meshes that the goods are put together from.
 * Plate is the bridge from drawing to model: Lines flattens a path into corner lists, with Conic
 * and Cubic working out points on the curves, and Plate scales those corners and extrudes them.
 * The other helpers wrap basic solids, and Coin combines several of them.
 */
using SkiaSharp;
using Velmora.Builder.Icons.Signs;

namespace Velmora.Builder.Icons.Goods;

/// <summary>Parts that many goods share.</summary>
static class Toys
{
    /// <summary>A flat outline as a thick plate, its field of 64 being so high.</summary>
    public static Mesh Plate(SKPath shape, float height, float depth, float bevel = .02f)
    {
        // Moves the field's centre (32, 32) to the origin and flips y, which grows downwards in
        // paths and upwards in models. At height 1.7 the point (16, 0) becomes (-.425, .85).
        // Contours are extruded one by one and added together, so an inner contour does not cut a
        // hole.
        var plate = new Mesh();
        foreach (var line in Lines(shape))
            plate.Add(Extrude([.. line.Select(p => ((p.X - 32) * height / 64, (32 - p.Y) * height / 64))], depth, bevel));
        return plate;
    }

    public static Mesh Plate(string outline, float height, float depth, float bevel = .02f) => Plate(Glyph.Of(outline), height, depth, bevel);

    /// <summary>The contours of a shape as corners; curves become short lines.</summary>
    static List<List<SKPoint>> Lines(SKPath shape)
    {
        // Pieces per curve: more give a smoother edge but more corners to extrude.
        const int steps = 7;
        var lines = new List<List<SKPoint>>();
        using var walk = shape.CreateRawIterator();
        var p = new SKPoint[4];
        for (var verb = walk.Next(p); verb != SKPathVerb.Done; verb = walk.Next(p))
        {
            if (verb == SKPathVerb.Move)
                lines.Add([p[0]]);
            // A quadratic curve is a conic of weight 1, so both kinds can share one formula.
            var weight = verb == SKPathVerb.Conic ? walk.ConicWeight() : 1;
            // Starts at 1 because p[0] is the point already stored last; i = 7 gives t = 1, the
            // end of the curve.
            for (var i = 1; i <= steps && verb is SKPathVerb.Quad or SKPathVerb.Conic or SKPathVerb.Cubic; i++)
                lines[^1].Add(verb == SKPathVerb.Cubic ? Cubic(p, i / (float)steps) : Conic(p, weight, i / (float)steps));
            if (verb == SKPathVerb.Line)
                lines[^1].Add(p[1]);
        }
        // Drops corners that lie within .05 of the one before. Walking backwards keeps the
        // unvisited indexes valid after a removal, and the modulo compares the first corner with
        // the last, which removes a repeated closing point. The count check keeps a lone point
        // from being compared with itself.
        foreach (var line in lines)
            for (var i = line.Count - 1; i >= 0 && line.Count > 1; i--)
                if (SKPoint.Distance(line[i], line[(i + line.Count - 1) % line.Count]) < .05f)
                    line.RemoveAt(i);
        // Fewer than three corners enclose no area to extrude.
        return [.. lines.Where(line => line.Count > 2)];
    }

    static SKPoint Conic(SKPoint[] p, float weight, float t)
    {
        // The division by the sum of the weights is what makes true arcs possible. For (0,0),
        // (1,0), (1,1) with weight .7071, t = .5 gives (.7071, .2929), which lies on the quarter
        // circle.
        var (a, b, c) = ((1 - t) * (1 - t), 2 * t * (1 - t) * weight, t * t);
        return new((a * p[0].X + b * p[1].X + c * p[2].X) / (a + b + c), (a * p[0].Y + b * p[1].Y + c * p[2].Y) / (a + b + c));
    }

    static SKPoint Cubic(SKPoint[] p, float t)
    {
        // These four weights add up to 1 for any t, so no division is needed.
        var (a, b, c, d) = ((1 - t) * (1 - t) * (1 - t), 3 * t * (1 - t) * (1 - t), 3 * t * t * (1 - t), t * t * t);
        return new(a * p[0].X + b * p[1].X + c * p[2].X + d * p[3].X, a * p[0].Y + b * p[1].Y + c * p[2].Y + d * p[3].Y);
    }

    /// <summary>A round plate looking at the viewer.</summary>
    public static Mesh Disc(float radius, float depth, int around = 32) => Cylinder(radius, radius, depth, around).Turn(90);

    /// <summary>A ring looking at the viewer.</summary>
    public static Mesh Hoop(float radius, float thickness, int around = 32) => Ring(radius, thickness, around, 8).Turn(90);

    public static Mesh Coin(Vector3 color, SKPath mark, Vector3 markColor) => Disc(.66f, .18f, 40).Paint(color, Look.Metal)
        .Add(Hoop(.57f, .05f, 40).Move(0, 0, .09f).Paint(color.Shade(1.3f), Look.Metal))
            .Add(Plate(mark, .72f, .06f).Move(0, 0, .11f).Paint(markColor, Look.Metal));

    /// <summary>A cut stone standing on its point.</summary>
    public static Mesh Gem(Vector3 color, float size = 1) => Lathe([(0, -.72f), (.74f, .14f), (.44f, .46f), (0, .46f)], 8, 0).Each(v =>
    {
        // Bakes the light into the vertex colours, from .8 on faces turned away to 1.25 on those
        // facing the light. It happens before the turns, so a stone keeps its shading however it
        // is laid.
        var light = .8f + .45f * MathF.Max(0, Vector3.Dot(v.Normal, Vector3.Normalize(new(-.5f, .6f, .62f))));
        return v with { Color = color.Shade(light), Look = Look.Glow };
    }).Turn(20, 11).Scale(size);

    /// <summary>A string through points.</summary>
    public static Mesh Cord(float radius, params Vector3[] path) => Tube(path, radius, along: 8 * path.Length, around: 7);

    /// <summary>Lines of writing for a field that is 64 wide.</summary>
    public static SKPath Writing(int lines, float top, float step = 9, float left = 11, float right = 53, float width = 3)
    {
        var text = new SKPath();
        // The last line is cut to .55 like the end of a paragraph, and the others alternate
        // between full and .86. Four lines from 10 to 54 measure 44, 37.84, 44 and 24.2.
        for (var i = 0; i < lines; i++)
            text.AddRect(SKRect.Create(left, top + i * step, (right - left) * (i == lines - 1 ? .55f : i % 2 == 0 ? 1 : .86f), width));
        return text;
    }

    /// <summary>Paper that curls a little.</summary>
    public static Mesh Paper(float width, float height, float curl) =>
        Sheet((u, v) => new((u - .5f) * width, (v - .5f) * height, curl * MathF.Sin(v * MathF.Tau) + curl * MathF.Cos(u * MathF.PI)), 6, 14);

    /// <summary>
    /// A petal is moved off the centre before its turn, so the turn carries it around the middle.
    /// Scale comes before Move, so size does not alter the position.
    /// </summary>
    public static Mesh Flower(float x, float y, float z, float size, Vector3 petals) => Finish.Join(
        Enumerable.Range(0, 6).Select(i => Ball(.2f, .3f, .08f, 10, 6).Move(0, .27f, 0).Turn(0, 0, i * 60).Paint(petals))
            .Append(Ball(.16f, .16f, .12f, 12, 8).Move(0, 0, .05f).Paint(Gold))).Scale(size).Move(x, y, z);
}
