namespace Velmora.Builder.Modelling;

/// <summary>A corner of a made model. Colours are display values, as on the screen.</summary>
public struct Vertex
{
    public Vector3 Position;
    public Vector3 Normal;
    /// <summary>Where the outline is pushed to; zero draws none.</summary>
    public Vector3 Hull;
    public Vector3 Color;
    public Vector2 Uv;
    public Look Look;
    public byte BoneA, BoneB;
    /// <summary>Share of <see cref="BoneA"/>, 0 to 1; the rest is <see cref="BoneB"/>'s.</summary>
    public float Weight;
    /// <summary>How much is seen through it, 0 to 1, in a slot of glass.</summary>
    public float Clear;
}

/// <summary>Triangles of one material slot, counter-clockwise from outside. Shapes make one, transformations change it, Add joins several.</summary>
public sealed class Mesh
{
    public List<Vertex> Vertices { get; } = [];
    public List<int> Triangles { get; } = [];

    public Mesh Add(Mesh other)
    {
        var first = Vertices.Count;
        Vertices.AddRange(other.Vertices);
        foreach (var corner in other.Triangles)
            Triangles.Add(first + corner);
        return this;
    }

    /// <summary>Changes every vertex in place.</summary>
    public Mesh Each(Func<Vertex, Vertex> change)
    {
        for (var i = 0; i < Vertices.Count; i++)
            Vertices[i] = change(Vertices[i]);
        return this;
    }

    /// <summary>Moves, turns and scales; a mirroring matrix turns the triangles round.</summary>
    public Mesh Transform(Matrix4x4 matrix)
    {
        if (!Matrix4x4.Invert(matrix, out var inverse))
            throw new ArgumentException("A mesh can't be flattened to nothing.", nameof(matrix));
        var normals = Matrix4x4.Transpose(inverse);
        Each(v =>
        {
            v.Position = Vector3.Transform(v.Position, matrix);
            v.Normal = Unit(Vector3.TransformNormal(v.Normal, normals));
            v.Hull = Unit(Vector3.TransformNormal(v.Hull, normals));
            return v;
        });
        return matrix.GetDeterminant() < 0 ? Backwards() : this;
    }

    /// <summary>Every triangle is seen from its other side.</summary>
    public Mesh Backwards()
    {
        for (var i = 0; i < Triangles.Count; i += 3)
            (Triangles[i], Triangles[i + 1]) = (Triangles[i + 1], Triangles[i]);
        return this;
    }

    public Mesh Move(float x, float y, float z) => Transform(Matrix4x4.CreateTranslation(x, y, z));

    public Mesh Copy() => new Mesh().Add(this);

    internal static Vector3 Unit(Vector3 v) => v.LengthSquared() > 1e-12f ? Vector3.Normalize(v) : Vector3.Zero;
}
