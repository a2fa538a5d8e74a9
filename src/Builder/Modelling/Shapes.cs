/*
 * Builds meshes from formulas. Ball, Ring and Lathe bend a Grid over u and v and have Smooth
 * supply the normals that Grid leaves out; SoftLathe, Limb and Cylinder only prepare a profile for
 * Lathe. Box goes its own way and sets corners, normals and hulls itself, because its edges need
 * shading that a grid can't give.
 */
namespace Velmora.Builder.Modelling;

/// <summary>Turned and boxed bodies: white, unpainted, round the origin. Corners are counted "around" and "along".</summary>
public static partial class Shapes
{
    public static Mesh Ball(float x, float y, float z, int around = 16, int along = 10) =>
        Grid((u, v) =>
        {
            var (high, wide) = MathF.SinCos((v - .5f) * MathF.PI);
            // u = 0 looks towards +z and a quarter further towards +x, so that u runs to the right
            // seen from outside.
            var (side, front) = MathF.SinCos(u * MathF.Tau);
            return new(side * wide * x, high * y, front * wide * z);
        }, around, along).Smooth(180);

    public static Mesh Ball(float radius, int around = 16, int along = 10) => Ball(radius, radius, radius, around, along);

    /// <summary>Turned on a lathe: pairs of radius and height, from the bottom up.</summary>
    public static Mesh Lathe(ReadOnlySpan<(float Radius, float Height)> profile, int around, float crease = 50)
    {
        var points = profile.ToArray();
        return Grid((u, v) =>
        {
            // Each row lands on its own pair of the profile; rounding is needed because dividing
            // and multiplying again may end just below a whole number.
            var (radius, height) = points[(int)MathF.Round(v * (points.Length - 1))];
            var (side, front) = MathF.SinCos(u * MathF.Tau);
            return new(side * radius, height, front * radius);
        }, around, points.Length - 1).Smooth(crease);
    }

    /// <summary>The same with a smooth line through the profile.</summary>
    public static Mesh SoftLathe(ReadOnlySpan<(float Radius, float Height)> profile, int around, int along)
    {
        var points = new Vector3[profile.Length];
        for (var i = 0; i < points.Length; i++)
            points[i] = new(profile[i].Radius, profile[i].Height, 0);
        var line = new Curve(points);
        var turned = new (float, float)[along + 1];
        for (var i = 0; i <= along; i++)
        {
            var p = line.At(i / (float)along);
            // The smooth line can swing past the axis between two points, and a negative radius
            // would turn the surface inside out.
            turned[i] = (MathF.Max(p.X, 0), p.Y);
        }
        return Lathe(turned, around, 70);
    }

    /// <summary>Hangs down from the origin, with round ends.</summary>
    public static Mesh Limb(float top, float bottom, float length, int around = 10, int round = 3)
    {
        // Each round end takes round + 1 pairs, the lower filled from the front and the upper from
        // the back. Limb(.1, .08, .5) reaches from .1 down to -.58, as the ends come on top of the
        // length.
        var profile = new (float, float)[2 * round + 2];
        for (var i = 0; i <= round; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 / round);
            profile[i] = (sin * bottom, -length - cos * bottom);
            profile[^(i + 1)] = (sin * top, cos * top);
        }
        return Lathe(profile, around, 80);
    }

    /// <summary>Stands round the origin; a radius of 0 makes a cone.</summary>
    public static Mesh Cylinder(float bottom, float top, float height, int around = 12, bool open = false)
    {
        var (low, high) = (-height / 2, height / 2);
        // A pair with radius 0 closes an end. Where the cylinder itself ends in a point, that pair
        // is the tip and no cap is added.
        return open ? Lathe([(bottom, low), (top, high)], around)
            : top == 0 ? Lathe([(0, low), (bottom, low), (0, high)], around)
            : bottom == 0 ? Lathe([(0, low), (top, high), (0, high)], around)
            : Lathe([(0, low), (bottom, low), (top, high), (0, high)], around);
    }

    /// <summary>A ring lying flat.</summary>
    public static Mesh Ring(float radius, float thickness, int around = 20, int across = 6) =>
        Grid((u, v) =>
        {
            var (side, front) = MathF.SinCos(u * MathF.Tau);
            var (high, wide) = MathF.SinCos(v * MathF.Tau);
            var r = radius + wide * thickness;
            return new(side * r, high * thickness, front * r);
        }, around, across).Smooth(180);

    /// <summary>A box whose edges are cut by <paramref name="bevel"/> and shaded as if round.</summary>
    public static Mesh Box(float width, float height, float depth, float bevel = 0)
    {
        var half = new Vector3(width, height, depth) / 2;
        // Stays below half the shortest side, so that the faces keep some width: a box .1 deep has
        // at most .049.
        bevel = MathF.Min(bevel, MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * .98f);
        var mesh = new Mesh();
        // Bits 1, 2 and 4 of sign choose the positive side in x, y and z, so 5 is right, bottom,
        // front. The corner lies on the face of the given axis and is drawn in by the bevel along
        // the other two.
        Vector3 Corner(int sign, int axis)
        {
            var p = half - new Vector3(bevel);
            p[axis] = half[axis];
            return p * new Vector3((sign & 1) * 2 - 1, (sign & 2) - 1, (sign & 4) / 2 - 1);
        }
        // Three vertices for each of eight corners, one per face that meets there. Face finds them
        // as sign * 3 + axis, so this order must hold.
        for (var sign = 0; sign < 8; sign++)
            for (var axis = 0; axis < 3; axis++)
            {
                var p = Corner(sign, axis);
                var normal = Vector3.Zero;
                normal[axis] = MathF.Sign(p[axis]);
                mesh.Vertices.Add(new Vertex { Position = p, Normal = normal, Hull = Vector3.Normalize(p / half), Color = Vector3.One, Weight = 1 });
            }
        void Face(params ReadOnlySpan<int> corners)
        {
            var (a, b, c) = (mesh.Vertices[corners[0]], mesh.Vertices[corners[1]], mesh.Vertices[corners[2]]);
            // The corners may come in either direction round the face; the normals tell which one
            // is outside, and the triangles are turned to suit.
            var outside = Vector3.Dot(Vector3.Cross(b.Position - a.Position, c.Position - a.Position), a.Normal + b.Normal + c.Normal) > 0;
            for (var i = 1; i + 1 < corners.Length; i++)
                mesh.Triangles.AddRange(outside ? [corners[0], corners[i], corners[i + 1]] : [corners[0], corners[i + 1], corners[i]]);
        }
        for (var axis = 0; axis < 3; axis++)
        {
            // The bits of this axis and the next two: for y they are 2, 4 and 1.
            var (own, second, third) = (1 << axis, 1 << (axis + 1) % 3, 1 << (axis + 2) % 3);
            foreach (var side in (ReadOnlySpan<int>)[0, own])
                Face(side * 3 + axis, (side | second) * 3 + axis, (side | second | third) * 3 + axis, (side | third) * 3 + axis);
            if (bevel <= 0)
                continue;
            var (y, z) = ((axis + 1) % 3, (axis + 2) % 3);
            // The four edges along this axis, each a strip between the two faces that meet there.
            // Its long sides keep the normals of those faces, which makes the shading look round.
            foreach (var edge in (ReadOnlySpan<int>)[0, second, third, second | third])
                Face(edge * 3 + y, (edge | own) * 3 + y, (edge | own) * 3 + z, edge * 3 + z);
        }
        if (bevel > 0)
            for (var sign = 0; sign < 8; sign++)
                Face(sign * 3, sign * 3 + 1, sign * 3 + 2);
        return mesh;
    }

    /// <summary>
    /// Any surface over u and v from 0 to 1, seen from where u runs to the right and v up. Normals are missing:
    /// call <see cref="Surface.Smooth"/>.
    /// </summary>
    public static Mesh Grid(Func<float, float, Vector3> at, int columns, int rows)
    {
        var mesh = new Mesh();
        // The first and last columns get vertices of their own even where a closed shape brings
        // them to the same place.
        for (var j = 0; j <= rows; j++)
            for (var i = 0; i <= columns; i++)
                mesh.Vertices.Add(new Vertex { Position = at(i / (float)columns, j / (float)rows), Color = Vector3.One, Weight = 1 });
        for (var j = 0; j < rows; j++)
            for (var i = 0; i < columns; i++)
            {
                // The lower left corner of the cell, with c right above it. With four columns,
                // column 1 of row 2 has a = 11 and c = 16, giving 11, 12, 17 and 11, 17, 16.
                var a = j * (columns + 1) + i;
                var c = a + columns + 1;
                mesh.Face(a, a + 1, c + 1);
                mesh.Face(a, c + 1, c);
            }
        return mesh;
    }

    /// <summary>Leaves out triangles that have shrunk to a line, as at the poles of a ball.</summary>
    static void Face(this Mesh mesh, int a, int b, int c)
    {
        // Compares places, not indices: at a pole, a whole row of different vertices lies on one
        // spot.
        var (ka, kb, kc) = (Surface.Key(mesh.Vertices[a].Position), Surface.Key(mesh.Vertices[b].Position), Surface.Key(mesh.Vertices[c].Position));
        if (ka != kb && kb != kc && kc != ka)
            mesh.Triangles.AddRange([a, b, c]);
    }
}
