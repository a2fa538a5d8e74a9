namespace Velmora.Builder.Modelling;

/// <summary>Normals and outline directions, worked out from the triangles.</summary>
public static class Surface
{
    /// <summary>
    /// Rounds every edge that bends by less than <paramref name="crease"/> degrees and points the outline away from the
    /// shape. Shapes call it themselves; call it again after bending one with <see cref="Mesh.Each"/>.
    /// </summary>
    public static Mesh Smooth(this Mesh mesh, float crease = 50)
    {
        var sharp = MathF.Cos(crease * MathF.PI / 180);
        var faces = new Dictionary<(int, int, int), List<(Vector3 Normal, Vector3 Unit)>>();
        var faceOf = new (Vector3 Normal, Vector3 Unit)[mesh.Triangles.Count / 3];
        for (var i = 0; i < faceOf.Length; i++)
        {
            var (a, b, c) = Corners(mesh, i * 3);
            var normal = Vector3.Cross(b - a, c - a);
            faceOf[i] = (normal, Unit(normal));
            foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
            {
                if (!faces.TryGetValue(Key(corner), out var list))
                    faces[Key(corner)] = list = [];
                list.Add(faceOf[i]);
            }
        }

        var rims = Rims(mesh);
        var split = new Dictionary<(int, int, int, int), int>();
        var vertices = new List<Vertex>(mesh.Vertices.Count);
        for (var i = 0; i < mesh.Triangles.Count; i++)
        {
            var old = mesh.Triangles[i];
            var v = mesh.Vertices[old];
            var around = faces[Key(v.Position)];
            var own = faceOf[i / 3].Unit;
            var normal = Vector3.Zero;
            foreach (var face in around)
                if (Vector3.Dot(face.Unit, own) >= sharp)
                    normal += face.Normal;
            v.Normal = Unit(normal);
            var (x, y, z) = Key(v.Normal);
            if (!split.TryGetValue((old, x, y, z), out var index))
            {
                v.Hull = Away(around);
                if (rims.TryGetValue(Key(v.Position), out var outward))
                    v.Hull = Unit(v.Hull + outward);
                split[(old, x, y, z)] = index = vertices.Count;
                vertices.Add(v);
            }
            mesh.Triangles[i] = index;
        }
        mesh.Vertices.Clear();
        mesh.Vertices.AddRange(vertices);
        return mesh;
    }

    /// <summary>Adds the other side of a sheet, so that nobody has to draw back faces. Its outline lies along its rim.</summary>
    public static Mesh TwoSided(this Mesh mesh)
    {
        var rims = Rims(mesh);
        mesh.Each(v =>
        {
            v.Hull = rims.TryGetValue(Key(v.Position), out var outward) ? outward : v.Normal;
            return v;
        });
        var back = mesh.Copy().Each(v =>
        {
            v.Normal = -v.Normal;
            if (!rims.ContainsKey(Key(v.Position)))
                v.Hull = v.Normal;
            return v;
        });
        return mesh.Add(back.Backwards());
    }

    /// <summary>For open edges: the way out of the surface, along it.</summary>
    static Dictionary<(int, int, int), Vector3> Rims(Mesh mesh)
    {
        var edges = new Dictionary<((int, int, int), (int, int, int)), Vector3>();
        for (var i = 0; i < mesh.Triangles.Count; i += 3)
        {
            var (a, b, c) = Corners(mesh, i);
            var normal = Unit(Vector3.Cross(b - a, c - a));
            foreach (var (from, to) in (ReadOnlySpan<(Vector3, Vector3)>)[(a, b), (b, c), (c, a)])
                if (!edges.Remove((Key(to), Key(from))))
                    edges[(Key(from), Key(to))] = Unit(Vector3.Cross(to - from, normal));
        }
        var rims = new Dictionary<(int, int, int), Vector3>();
        foreach (var ((from, to), outward) in edges)
        {
            rims[from] = Unit(rims.GetValueOrDefault(from) + outward);
            rims[to] = Unit(rims.GetValueOrDefault(to) + outward);
        }
        return rims;
    }

    /// <summary>The middle of all directions that faces at a corner look to, each counted once.</summary>
    static Vector3 Away(List<(Vector3 Normal, Vector3 Unit)> faces)
    {
        var sum = Vector3.Zero;
        for (var i = 0; i < faces.Count; i++)
        {
            var isNew = true;
            for (var j = 0; j < i && isNew; j++)
                isNew = Vector3.Dot(faces[i].Unit, faces[j].Unit) < .995f;
            if (isNew)
                sum += faces[i].Unit;
        }
        return Unit(sum);
    }

    static (Vector3, Vector3, Vector3) Corners(Mesh mesh, int first) => (
        mesh.Vertices[mesh.Triangles[first]].Position,
        mesh.Vertices[mesh.Triangles[first + 1]].Position,
        mesh.Vertices[mesh.Triangles[first + 2]].Position);

    // A tenth of a millimetre: corners closer than that are one.
    internal static (int, int, int) Key(Vector3 v) =>
        ((int)MathF.Round(v.X * 1e4f), (int)MathF.Round(v.Y * 1e4f), (int)MathF.Round(v.Z * 1e4f));

    internal static Vector3 Unit(Vector3 v) => v.LengthSquared() > 1e-20f ? Vector3.Normalize(v) : Vector3.Zero;
}
