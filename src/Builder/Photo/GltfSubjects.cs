/*
 * Loads a glTF file and flattens it into world space, one Subject for each primitive of each node
 * that has a mesh. ToSubject reads the vertex data, moves it by the skin's bones or the node's own
 * matrix, and turns linear colours into display values. The pose is baked into the positions, so a
 * Subject carries no skeleton. Positions and normals are required, while other vertex data has a
 * fallback.
 */
using SharpGLTF.Schema2;
using Mesh = Velmora.Builder.Modelling.Mesh;

namespace Velmora.Builder.Photo;

/// <summary>Brings a glTF model before the lens, in the pose of one of its animations.</summary>
public static class GltfSubjects
{
    public static List<Subject> Read(string path, string? animation, float seconds)
    {
        var model = ModelRoot.Load(path);
        // Without a name the model keeps its stored pose; an unknown name throws and lists those
        // there are.
        var pose = animation == null ? null : model.LogicalAnimations.FirstOrDefault(a => a.Name == animation)
            ?? throw new ArgumentException($"{path} has no animation \"{animation}\", only {string.Join(", ", model.LogicalAnimations.Select(a => a.Name))}.");
        // A mesh used by two nodes comes out twice, each in its own place.
        return [.. from node in model.LogicalNodes
                   where node.Mesh != null
                   from primitive in node.Mesh.Primitives
                   select ToSubject(node, primitive, pose, seconds)];
    }

    static Subject ToSubject(Node node, MeshPrimitive primitive, Animation? pose, float seconds)
    {
        Matrix4x4 World(Node n) => pose == null ? n.WorldMatrix : n.GetWorldMatrix(pose, seconds);

        // Gives null for an attribute the primitive lacks, and the caller decides whether that is
        // an error.
        IReadOnlyList<T>? Read<T>(string name, Func<Accessor, IReadOnlyList<T>> read) => primitive.GetVertexAccessor(name) is { } values ? read(values) : null;
        var positions = Read("POSITION", a => a.AsVector3Array()) ?? throw new InvalidDataException("A mesh has no positions.");
        var normals = Read("NORMAL", a => a.AsVector3Array()) ?? throw new InvalidDataException("A mesh has no normals.");
        var colors = Read("COLOR_0", a => a.AsColorArray(1));
        var hulls = Read("_HULL", a => a.AsVector3Array());
        var looks = Read("_LOOK", a => a.AsVector4Array());
        var joints = Read("JOINTS_0", a => a.AsVector4Array());
        var weights = Read("WEIGHTS_0", a => a.AsVector4Array());
        // Vectors are rows, so the left matrix acts first: out of the bind pose into the joint's
        // space, then into the world. The node's own matrix plays no part for skinned vertices.
        var bones = node.Skin is { } skin ? Enumerable.Range(0, skin.JointsCount).Select(i => skin.GetJoint(i))
            .Select(j => j.InverseBindMatrix * World(j.Joint)).ToArray() : null;
        var place = World(node);

        var mesh = new Mesh();
        for (var i = 0; i < positions.Count; i++)
        {
            // Blends the first two joints only, for instance .75 of one and .25 of the other. The
            // two weights must add up to 1, or the vertex is drawn towards the origin.
            var move = bones == null || joints == null || weights == null ? place
                : bones[(int)joints[i].X] * weights[i].X + bones[(int)joints[i].Y] * weights[i].Y;
            // Normals and hulls are directions, so they turn without being shifted, and are made
            // unit length again because blending shortens them. Missing hulls stay zero and
            // missing colours become white.
            mesh.Vertices.Add(new Vertex
            {
                Position = Vector3.Transform(positions[i], move),
                Normal = Mesh.Unit(Vector3.TransformNormal(normals[i], move)),
                Hull = hulls == null ? default : Mesh.Unit(Vector3.TransformNormal(hulls[i], move)),
                Color = colors == null ? Vector3.One : ToDisplay(colors[i]),
                Look = looks == null ? default : ToLook(looks[i]),
            });
        }
        // Vertices were added in the order of the accessor, so the indices fit unchanged.
        foreach (var (a, b, c) in primitive.GetTriangleIndices())
            mesh.Triangles.AddRange([a, b, c]);

        // A missing material, extra or flag counts as false, and a missing base colour as white.
        var extras = primitive.Material?.Extras;
        return new Subject(mesh)
        {
            Tint = primitive.Material?.FindChannel("BaseColor") is { } color ? ToDisplay(color.Color) : Vector3.One,
            Double = extras?["double"]?.GetValue<bool>() == true,
            Sky = extras?["sky"]?.GetValue<bool>() == true,
        };
    }

    /// <summary>
    /// Each component is a switch, on above .5: (1, 0, 1, 0) gives Metal and Glow.
    /// </summary>
    static Look ToLook(Vector4 flags) =>
        (flags.X > .5f ? Look.Metal : 0) | (flags.Y > .5f ? Look.Face : 0) | (flags.Z > .5f ? Look.Glow : 0) | (flags.W > .5f ? Look.NoRim : 0);

    /// <summary>
    /// Drops the alpha.
    /// </summary>
    static Vector3 ToDisplay(Vector4 linear) => new(ToDisplay(linear.X), ToDisplay(linear.Y), ToDisplay(linear.Z));

    /// <summary>
    /// The sRGB curve, straight near black and a power above: .001 becomes about .013, and .5 about
    /// .735.
    /// </summary>
    static float ToDisplay(float linear) => linear <= .0031308f ? linear * 12.92f : 1.055f * MathF.Pow(linear, 1 / 2.4f) - .055f;
}
