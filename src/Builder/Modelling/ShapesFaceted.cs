/*
 * Builds meshes out of flat polygons whose normals are written directly, without Smooth. Facet
 * appends one polygon with vertices of its own, so neighbouring faces share no normals and their
 * edges stay hard; Plate and Rock are made through it. Cut instead takes an outline that may be
 * concave and has Fill divide it into triangles, and Disc is a Cut turned to lie flat. Beam
 * stretches a Box and sets it between two points with a matrix.
 */
namespace Velmora.Builder.Modelling;

/// <summary>Shapes of plain facets, for what is built, broken or grown: stones, beams, crowns of trees.</summary>
public static partial class Shapes
{
    /// <summary>Adds a flat face, counter-clockwise from outside. It has no outline.</summary>
    public static Mesh Facet(this Mesh mesh, Vector3 color, params ReadOnlySpan<Vector3> corners)
    {
        // Each cross product is twice the area of its triangle in length, so big triangles weigh
        // more and corners in a straight line add nothing. With fewer than three corners the
        // normal stays zero and no triangle is added.
        var normal = Vector3.Zero;
        for (var i = 2; i < corners.Length; i++)
            normal += Vector3.Cross(corners[i - 1] - corners[0], corners[i] - corners[0]);
        normal = Surface.Unit(normal);
        var first = mesh.Vertices.Count;
        foreach (var corner in corners)
            mesh.Vertices.Add(new Vertex { Position = corner, Normal = normal, Color = color, Weight = 1 });
        // A fan from the first corner: four corners give (0, 1, 2) and (0, 2, 3), counted from
        // first. This holds for convex faces; concave ones need Cut.
        for (var i = 2; i < corners.Length; i++)
            mesh.Triangles.AddRange([first, first + i - 1, first + i]);
        return mesh;
    }

    /// <summary>A flat piece standing upright, seen from the front.</summary>
    public static Mesh Plate(float width, float height) => new Mesh().Facet(Vector3.One,
        new(-width / 2, -height / 2, 0), new(width / 2, -height / 2, 0), new(width / 2, height / 2, 0), new(-width / 2, height / 2, 0));

    /// <summary>A flat outline standing upright, seen from the front.</summary>
    public static Mesh Cut(ReadOnlySpan<(float X, float Y)> outline)
    {
        var line = new Vector2[outline.Length];
        for (var i = 0; i < line.Length; i++)
            line[i] = new(outline[i].X, outline[i].Y);
        // Fill needs counter-clockwise order, and the normals below look to +Z. The points (0,0),
        // (0,1), (1,1) have area -.5 and are reversed.
        if (Area(line) < 0)
            Array.Reverse(line);
        var mesh = new Mesh();
        // Vertices go in by outline order into an empty mesh, so the indices from Fill serve as
        // they are.
        foreach (var p in line)
            mesh.Vertices.Add(new Vertex { Position = new(p, 0), Normal = Vector3.UnitZ, Color = Vector3.One, Weight = 1 });
        foreach (var (a, b, c) in Fill(line))
            mesh.Triangles.AddRange([a, b, c]);
        return mesh;
    }

    /// <summary>A round disc lying flat.</summary>
    public static Mesh Disc(float radius, int around = 32) =>
        Cut([.. Enumerable.Range(0, around).Select(i => (MathF.Cos(i * MathF.Tau / around) * radius, MathF.Sin(i * MathF.Tau / around) * radius))]).Turn(-90);

    /// <summary>A straight piece of wood from one point to another.</summary>
    public static Mesh Beam(Vector3 from, Vector3 to, float width, float depth)
    {
        var way = to - from;
        var along = Surface.Unit(way);
        // The helper axis must not run parallel to the beam, or the cross product would vanish. An
        // upright beam gets side = +X and front = +Z, which leaves the box unturned.
        var side = Surface.Unit(Vector3.Cross(along, MathF.Abs(along.Z) < .9f ? Vector3.UnitZ : Vector3.UnitY));
        var front = Vector3.Cross(side, along);
        var middle = (from + to) / 2;
        // Vectors are rows here: the first three rows say where the box's x, y and z go, the last
        // moves its origin to the midpoint. The length therefore lies in the box's y.
        return Box(width, way.Length(), depth).Transform(new Matrix4x4(
            side.X, side.Y, side.Z, 0, along.X, along.Y, along.Z, 0, front.X, front.Y, front.Z, 0, middle.X, middle.Y, middle.Z, 1));
    }

    /// <summary>A ball of flat facets: 20 without <paramref name="detail"/>, 80, 180 and 320 with 1, 2 and 3.</summary>
    public static Mesh Rock(float radius, int detail)
    {
        var golden = (1 + MathF.Sqrt(5)) / 2;
        // The corners of an icosahedron, not yet at the right distance; At brings them to the
        // radius.
        Vector3[] corners =
        [
            new(-1, golden, 0), new(1, golden, 0), new(-1, -golden, 0), new(1, -golden, 0), new(0, -1, golden), new(0, 1, golden),
            new(0, -1, -golden), new(0, 1, -golden), new(golden, 0, -1), new(golden, 0, 1), new(-golden, 0, -1), new(-golden, 0, 1),
        ];
        // Three indices a face, counter-clockwise from outside, as Facet expects.
        int[] faces =
        [
            0, 11, 5, 0, 5, 1, 0, 1, 7, 0, 7, 10, 0, 10, 11, 1, 5, 9, 5, 11, 4, 11, 10, 2, 10, 7, 6, 7, 1, 8,
            3, 9, 4, 3, 4, 2, 3, 2, 6, 3, 6, 8, 3, 8, 9, 4, 9, 5, 2, 4, 11, 6, 2, 10, 8, 6, 7, 9, 8, 1,
        ];
        var mesh = new Mesh();
        // Each edge is cut into this many parts, which gives parts * parts facets a face: detail 2
        // makes 9 * 20 = 180.
        var parts = detail + 1;
        for (var f = 0; f < faces.Length; f += 3)
        {
            var (a, b, c) = (corners[faces[f]], corners[faces[f + 1]], corners[faces[f + 2]]);
            // Goes i steps towards b and j towards c on the flat face, then out to the sphere.
            Vector3 At(int i, int j) => Vector3.Normalize(a + (b - a) * i / parts + (c - a) * j / parts) * radius;
            for (var i = 0; i < parts; i++)
                for (var j = 0; i + j < parts; j++)
                {
                    mesh.Facet(Vector3.One, At(i, j), At(i + 1, j), At(i, j + 1));
                    // The facet pointing the other way fits only while (i + 1, j + 1) is still on
                    // the face. With two parts that is so at (0, 0) alone: 3 + 1 facets.
                    if (i + j < parts - 1)
                        mesh.Facet(Vector3.One, At(i + 1, j), At(i + 1, j + 1), At(i, j + 1));
                }
        }
        return mesh;
    }
}
