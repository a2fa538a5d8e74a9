/*
 * Makes cloth from a surface function and solids from an outline, and holds the polygon helpers
 * for both Extrude and Cut. Extrude brings its outline into counter-clockwise order, wraps a grid
 * round it as walls, closes both ends with Fill and leaves the normals to Smooth. Inset, Inward,
 * Fill and IsEar all rely on that order, with y up.
 */
namespace Velmora.Builder.Modelling;

public static partial class Shapes
{
    /// <summary>Cloth, seen from both sides: a surface over u to the right and v up.</summary>
    public static Mesh Sheet(Func<float, float, Vector3> at, int columns, int rows) =>
        Grid(at, columns, rows).Smooth(70).TwoSided();

    /// <summary>A closed outline given thickness in z, its edges cut by <paramref name="bevel"/>.</summary>
    public static Mesh Extrude(ReadOnlySpan<(float X, float Y)> outline, float depth, float bevel = 0)
    {
        var outer = new Vector2[outline.Length];
        for (var i = 0; i < outer.Length; i++)
            outer[i] = new(outline[i].X, outline[i].Y);
        if (Area(outer) < 0)
            Array.Reverse(outer);
        var inner = bevel > 0 ? Inset(outer, bevel) : outer;
        // Layers run from back to front. Depth 1 with bevel .1 puts them at -.5, -.4, .4 and .5,
        // the outer two inset. The bevel must not exceed half the depth, or the middle layers
        // change places.
        var half = depth / 2;
        (Vector2[] Line, float Z)[] layers = bevel > 0
            ? [(inner, -half), (outer, bevel - half), (outer, half - bevel), (inner, half)]
            : [(outer, -half), (outer, half)];

        var rows = layers.Length - 1;
        var mesh = Grid((u, v) =>
        {
            // Rounding turns u and v back into indices, and the remainder leads the last column to
            // point 0, which closes the ring.
            var (line, z) = layers[(int)MathF.Round(v * rows)];
            return new(line[(int)MathF.Round(u * line.Length) % line.Length], z);
        }, outer.Length, rows);
        // The back end swaps two corners of each triangle so that it looks to -z.
        foreach (var z in (ReadOnlySpan<float>)[-half, half])
        {
            var first = mesh.Vertices.Count;
            foreach (var p in inner)
                mesh.Vertices.Add(new Vertex { Position = new(p, z), Color = Vector3.One, Weight = 1 });
            foreach (var (a, b, c) in Fill(inner))
                mesh.Triangles.AddRange(z > 0 ? [first + a, first + b, first + c] : [first + a, first + c, first + b]);
        }
        // A bevel slopes by 45 degrees, above the limit of 30, so its edges stay hard.
        return mesh.Smooth(30);
    }

    /// <summary>
    /// Half the sum of cross products, positive for counter-clockwise lines: the unit square gives
    /// (0 + 1 + 1 + 0) / 2 = 1.
    /// </summary>
    static float Area(Vector2[] line)
    {
        var area = 0f;
        for (var i = 0; i < line.Length; i++)
            area += Cross(line[i], line[(i + 1) % line.Length]);
        return area / 2;
    }

    /// <summary>
    /// Moves each point so that both edges meeting there shift inwards by the same distance. At a
    /// right angle the dot product is 0 and the point moves by a + b times the distance. The floor
    /// of .35 keeps sharp tips from flying off, to about 2.4 times the distance at most.
    /// </summary>
    static Vector2[] Inset(Vector2[] line, float by)
    {
        var inner = new Vector2[line.Length];
        for (var i = 0; i < line.Length; i++)
        {
            var a = Inward(line[(i + line.Length - 1) % line.Length], line[i]);
            var b = Inward(line[i], line[(i + 1) % line.Length]);
            inner[i] = line[i] + (a + b) * by / MathF.Max(.35f, 1 + Vector2.Dot(a, b));
        }
        return inner;
    }

    /// <summary>
    /// The unit vector to the left of the way: going +X gives +Y. The two points must differ, as a
    /// zero length cannot be normalized.
    /// </summary>
    static Vector2 Inward(Vector2 from, Vector2 to)
    {
        var way = Vector2.Normalize(to - from);
        return new(-way.Y, way.X);
    }

    /// <summary>Cuts ear after ear off a polygon.</summary>
    static List<(int, int, int)> Fill(Vector2[] line)
    {
        var triangles = new List<(int, int, int)>();
        // Indices of the points not yet cut off. Each round removes one, so n points give n - 2
        // triangles, wound like the line; at least three are needed.
        var left = Enumerable.Range(0, line.Length).ToList();
        while (left.Count > 3)
        {
            var ear = left.FindIndex(i => IsEar(line, left, left.IndexOf(i)));
            ear = Math.Max(ear, 0);                    // A line that crosses itself has none: cut anywhere, but end
            triangles.Add((left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]));
            left.RemoveAt(ear);
        }
        triangles.Add((left[0], left[1], left[2]));
        return triangles;
    }

    /// <summary>
    /// An ear turns left and has no other remaining point in its triangle or on its border.
    /// Straight corners are refused as well.
    /// </summary>
    static bool IsEar(Vector2[] line, List<int> left, int at)
    {
        var (a, b, c) = (line[left[(at + left.Count - 1) % left.Count]], line[left[at]], line[left[(at + 1) % left.Count]]);
        if (Cross(b - a, c - b) <= 0)
            return false;
        foreach (var i in left)
        {
            // Compared by position, so a second point in the same place as a corner does not block
            // the ear.
            var p = line[i];
            if (p != a && p != b && p != c && Cross(b - a, p - a) >= 0 && Cross(c - b, p - b) >= 0 && Cross(a - c, p - c) >= 0)
                return false;
        }
        return true;
    }

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
