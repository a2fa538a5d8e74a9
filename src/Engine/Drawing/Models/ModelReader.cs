/*
 * Turns the bytes of a binary glTF into a Model with its mesh, slots, skeleton, joints and clips.
 * The constructor parses the file and lists its nodes, parents first; a node's position in that
 * list is its bone number from then on. Read then builds the skeleton and sends each node with a
 * mesh through AddMesh and AddPart, which fill the shared lists of vertices, joints and corners by
 * material. Only when all meshes are in can the joints be counted and the corners be laid out slot
 * after slot. An instance serves one file, and failures leave it as InvalidDataException.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;

namespace Velmora.Engine;

/// <summary>Reads binary glTF; on any thread. What it expects of a file stands in src/Builder/README.md.</summary>
sealed class ModelReader
{
    const int MostJoints = 256;             // a vertex counts them in a byte
    const int MostWorn = 60_000;            // corners; whatever has more is no part of a figure

    /// <summary>The library's look at every value would take longer than all the rest. What could not be drawn is found here.</summary>
    static readonly ReadSettings Unchecked = new() { Validation = SharpGLTF.Validation.ValidationMode.Skip };

    readonly string _name;
    readonly ModelRoot _root;
    /// <summary>
    /// A node stands behind its parent here, since Collect adds it before it goes on to the
    /// children.
    /// </summary>
    readonly List<Node> _nodes = [];
    readonly List<MeshVertex> _vertices = [];
    /// <summary>
    /// One entry for each of _vertices, added in the same step, so both lists must grow together.
    /// </summary>
    readonly List<StandIn> _fewer = [];
    readonly List<Joint> _joints = [];
    /// <summary>
    /// By the name of the material. Parts that name the same one share a slot, even from different
    /// meshes.
    /// </summary>
    readonly Dictionary<string, (Material Material, List<int> Corners)> _slots = [];

    ModelReader(string name, byte[] file)
    {
        _name = name;
        _root = ModelRoot.ReadGLB(new MemoryStream(file, writable: false), Unchecked);
        foreach (var node in _root.LogicalNodes)
            if (node.VisualParent is null)
                Collect(node);
    }

    public static Model Read(AssetFile file)
    {
        var model = Read(file.Name, file.Bytes);
        model.Bundle = file.Bundle;
        return model;
    }

    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static Model Read(string name, byte[] file)
    {
        // Callers need to catch only one kind of exception. Those thrown on purpose below pass
        // with their own text; others, such as an index out of range in a short column, are
        // wrapped.
        try
        {
            return new ModelReader(name, file).Read();
        }
        catch (Exception fault) when (fault is not InvalidDataException)        // many kinds
        {
            throw new InvalidDataException(fault.Message, fault);
        }
    }

    void Collect(Node node)
    {
        // In a proper tree each node comes by once. With 3 nodes a fourth call can only mean that
        // one was reached again, and without this check a loop would recurse until the stack is
        // full.
        if (_nodes.Count == _root.LogicalNodes.Count)
            throw new InvalidDataException("its nodes contain each other");
        _nodes.Add(node);
        foreach (var child in node.VisualChildren)
            Collect(child);
    }

    Model Read()
    {
        // Names, parents and rest poses are three lists with the same index. A root has the parent
        // -1.
        var skeleton = new Skeleton(
            [.. _nodes.Select(node => node.Name ?? "")],
            [.. _nodes.Select(node => node.VisualParent is null ? -1 : _nodes.IndexOf(node.VisualParent))],
            [.. _nodes.Select(node => Pose(node.LocalTransform))]);
        foreach (var node in _nodes)
            if (node.Mesh is not null)
                AddMesh(node);
        // Vertices already hold their joints as bytes by now, and numbers above 255 do not fit.
        // Throwing here keeps such vertices from ever reaching a Model.
        if (_joints.Count > MostJoints)
            throw new InvalidDataException($"it has {_joints.Count} joints, at most {MostJoints} are possible");

        var clips = _root.LogicalAnimations.Select(ReadClip).ToArray();
        _ = clips.FirstOrDefault()?.Bones;          // the one that is seen first, while nobody waits for it yet

        var triangles = new List<int>();
        var slots = new List<Slot>();
        // Corners are counted over all slots, three to a triangle: 60,000 are 20,000 triangles,
        // and exactly that many still make no place.
        var isPlace = _slots.Values.Sum(static slot => slot.Corners.Count) > MostWorn;
        // In a place a material can give two slots, one with metal and one without, which share
        // the Material. The first corner alone decides for its triangle. Chunk(3) relies on
        // AddPart adding whole triangles.
        foreach (var (material, corners) in _slots.Values)
            if (isPlace)                    // little of it is metal, and the rest need not pay for that
                foreach (var part in corners.Chunk(3).ToLookup(triangle => (_vertices[triangle[0]].Look & Look.Metal) != 0))
                {
                    var own = new List<int>();      // SelectMany would leave large arrays in the pool of each thread that loads
                    foreach (var triangle in part)
                        own.AddRange(triangle);
                    Add(material, own, part.Key);
                }
            else
                Add(material, corners, hasMetal: true);
        return new Model(_name, new Mesh([.. _vertices], [.. triangles], [.. _fewer]) { IsOnlyDrawn = isPlace }, [.. slots], skeleton, [.. _joints], clips);

        void Add(Material material, List<int> corners, bool hasMetal)
        {
            // The slot begins where the triangles end so far, so it must be made before its
            // corners are added: after a first slot of 300 corners the second begins at 300. Seen
            // is made only when there is a single joint, because it tests all its triangles with
            // one matrix.
            slots.Add(new Slot(material, triangles.Count, corners.Count, hasMetal) { Seen = isPlace && _joints.Count == 1
                ? new SeenTriangles(_vertices, [.. corners]) { IsGlass = material.IsGlass } : null });
            triangles.AddRange(corners);
        }
    }

    static BonePose Pose(SharpGLTF.Transforms.AffineTransform transform)
    {
        var parts = transform.GetDecomposed();
        return new BonePose(parts.Translation, parts.Rotation, parts.Scale);
    }

    void AddMesh(Node node)
    {
        // The joints of a skin count from 0, those of the model run on through all meshes. After a
        // skin of 20 joints, a mesh without one gets joint 20: its own node, with no further
        // matrix, since its corners are already given relative to that node.
        var first = _joints.Count;
        if (node.Skin is { } skin)
            for (var i = 0; i < skin.JointsCount; i++)
            {
                var (joint, toBone) = skin.GetJoint(i);
                _joints.Add(new Joint(_nodes.IndexOf(joint), toBone));
            }
        else
            _joints.Add(new Joint(_nodes.IndexOf(node), Matrix4x4.Identity));

        // Points and lines have no triangles and are passed over.
        foreach (var part in node.Mesh.Primitives)
            if (part.DrawPrimitiveType is PrimitiveType.TRIANGLES or PrimitiveType.TRIANGLE_STRIP or PrimitiveType.TRIANGLE_FAN)
                AddPart(part, first);
    }

    void AddPart(MeshPrimitive part, int firstJoint)
    {
        // Reads a whole column into an array, or gives null when the part lacks it. Only positions
        // are required; the loop below has a default for each of the others.
        T[]? Column<T>(string name, Func<Accessor, IEnumerable<T>> read) => part.GetVertexAccessor(name) is { } values ? [.. read(values)] : null;
        var positions = Column("POSITION", a => a.AsVector3Array()) ?? throw new InvalidDataException("a mesh has no positions");
        var normals = Column("NORMAL", a => a.AsVector3Array());
        var hulls = Column("_HULL", a => a.AsVector3Array());
        var colors = Column("COLOR_0", a => a.AsColorArray(1));
        var places = Column("TEXCOORD_0", a => a.AsVector2Array());
        var looks = Column("_LOOK", a => a.AsVector4Array());
        var joints = Column("JOINTS_0", a => a.AsVector4Array());
        var weights = Column("WEIGHTS_0", a => a.AsVector4Array());
        var fewer = Column("_FEWER", a => a.AsVector2Array());

        var firstVertex = _vertices.Count;
        for (var i = 0; i < positions.Length; i++)
        {
            // What is missing becomes a normal that points up, white, a plain look, and full
            // weight on the first joint. The picture's height is turned over: .25 in the file
            // becomes .75.
            var vertex = new MeshVertex
            {
                Position = positions[i],
                Normal = MeshVertex.Direction(normals?[i] ?? Vector3.UnitY),
                Hull = MeshVertex.Direction(hulls?[i] ?? default),
                Color = Display.FromLinear(colors?[i] ?? Vector4.One),
                Uv = places is null ? default : new Vector2(places[i].X, 1 - places[i].Y),
                Look = looks is null ? Look.Plain : Flags(looks[i]),
            };
            SetBones(ref vertex, firstJoint, joints?[i] ?? default, weights?[i] ?? Vector4.UnitX);
            // This node's joints are the last in the list, so a number at or past its end lies
            // outside the skin.
            if (Math.Max(vertex.BoneA, vertex.BoneB) >= _joints.Count)
                throw new InvalidDataException("a corner hangs on a joint that is not there");
            _vertices.Add(vertex);
            // Without the column each corner stands in for itself, so nothing is left out.
            _fewer.Add(fewer is null ? new(firstVertex + i, firstVertex + i) : new(StandIn(fewer[i].X), StandIn(fewer[i].Y)));
        }

        // The file counts corners within the part: with 1000 vertices before it, 7 becomes 1007.
        // The test comes before the cast, and NaN fails it too.
        int StandIn(float corner) => corner >= 0 && corner < positions.Length
            ? firstVertex + (int)corner : throw new InvalidDataException("the place of a corner is taken by one that is not there");

        var corners = SlotOf(part.Material);
        // Strips and fans arrive here as single triangles. The number is tested before firstVertex
        // is added, for afterwards a wrong one could hit a vertex of another part unnoticed.
        foreach (var (a, b, c) in part.GetTriangleIndices())
            if (Math.Max(Math.Max(a, b), c) >= positions.Length)
                throw new InvalidDataException("a triangle has a corner that is not there");
            else
                corners.AddRange([firstVertex + a, firstVertex + b, firstVertex + c]);
    }

    /// <summary>The two bones that count most.</summary>
    static void SetBones(ref MeshVertex vertex, int first, Vector4 joints, Vector4 weights)
    {
        // Keeps the largest in a and the second in b. With weights .1, .6, .3, 0 the second makes
        // a = 1, b = 0, and the third makes b = 2.
        int a = 0, b = 1;
        for (var i = 1; i < 4; i++)
            if (weights[i] > weights[a])
                (a, b) = (i, a);
            else if (weights[i] > weights[b])
                b = i;
        var sum = weights[a] + weights[b];
        // The share of BoneA among the two that are kept: .6 of .9 gives 170 of 255. If both are
        // zero, BoneA takes everything.
        vertex.Weight = sum > 0 ? (byte)MathF.Round(weights[a] / sum * 255) : (byte)255;
        vertex.BoneA = (byte)(first + (int)joints[a]);
        // A second bone without weight may have any number in the file, so the first is repeated
        // and the check in AddPart does not stumble over it.
        vertex.BoneB = vertex.Weight == 255 ? vertex.BoneA : (byte)(first + (int)joints[b]);
    }

    /// <summary>
    /// Each of the four numbers is one switch, on above one half; several can be on together.
    /// </summary>
    static Look Flags(Vector4 flags) =>
        (flags.X > .5f ? Look.Metal : 0) | (flags.Y > .5f ? Look.Face : 0) | (flags.Z > .5f ? Look.Glow : 0) | (flags.W > .5f ? Look.NoRim : 0);

    /// <summary>
    /// Returns the slot's own list, to which the caller adds. The first material of a name is read
    /// and decides for later ones; a part without a material shares the empty name with nameless
    /// materials.
    /// </summary>
    List<int> SlotOf(SharpGLTF.Schema2.Material? source)
    {
        var name = source?.Name ?? "";
        if (!_slots.TryGetValue(name, out var slot))
            _slots[name] = slot = (source is null ? new Material() : ReadMaterial(source), []);
        return slot.Corners;
    }

    Material ReadMaterial(SharpGLTF.Schema2.Material source)
    {
        var color = source.FindChannel("BaseColor");
        return new Material
        {
            Name = source.Name ?? "",
            Color = color is null ? Color.White : Display.ColorFromLinear(color.Value.Color),
            Picture = color?.Texture?.PrimaryImage is { } image ? ReadPicture(image) : null,
            IsDouble = source.DoubleSided || Extra(source, "double"),
            HasOutline = Extra(source, "outline"),
            IsSky = Extra(source, "sky"),
            IsGlass = source.Alpha == AlphaMode.BLEND,
        };
    }

    /// <summary>
    /// Only a JSON true counts. A missing key, a number or a text gives false and does not throw.
    /// </summary>
    static bool Extra(SharpGLTF.Schema2.Material source, string name) =>
        source.Extras is JsonObject extras && extras[name] is JsonValue value && value.TryGetValue(out bool isSet) && isSet;

    Texture? ReadPicture(SharpGLTF.Schema2.Image image)
    {
        // A damaged picture costs only the picture, and the model is still read. Other exceptions
        // go on to Read and fail the whole file.
        try
        {
            return Texture.Decode(image.Content.Content.Span, "." + image.Content.FileExtension);
        }
        catch (InvalidDataException)
        {
            Log.Error($"Model '{_name}': picture '{image.Name}' is damaged and left out.");
            return null;
        }
    }

    /// <summary>Only its keys are taken out, so that nothing of the file is held for movements that may never be played.</summary>
    static Clip ReadClip(Animation animation)
    {
        // The file has a channel for each movement of each node; grouping makes one track of all
        // that belong to a node.
        var tracks = animation.Channels.Where(static channel => channel.TargetNode is not null).GroupBy(static channel => channel.TargetNode)
            .Select(static moves =>
        {
            var track = new ClipTrack(moves.Key.Name ?? "", Pose(moves.Key.LocalTransform));
            foreach (var channel in moves)
            {
                // A channel has a sampler for one kind of movement and gives null for the others.
                // Assigning only where there is nothing yet keeps what an earlier channel brought.
                track.Moves ??= KeysOf(channel.GetTranslationSampler(), Vector3.Lerp);
                track.Turns ??= KeysOf(channel.GetRotationSampler(), Quaternion.Slerp);
                track.Sizes ??= KeysOf(channel.GetScaleSampler(), Vector3.Lerp);
            }
            // Nodes whose channels move none of the three, such as those for morph weights, get no
            // track.
            return track;
        }).Where(static track => track.Moves is not null || track.Turns is not null || track.Sizes is not null).ToArray();
        // Taken out now, because the function below runs later and would otherwise hold the
        // animation.
        var length = animation.Duration;
        return new(animation.Name ?? "", length, () => ClipTrack.MakePoses(tracks, length));
    }

    static ClipKeys<T>? KeysOf<T>(IAnimationSampler<T>? source, Func<T, T, float, T> mix) where T : struct
    {
        if (source is null)
            return null;
        // Straight and stepped keys are kept as they are; a stepped one holds its value until the
        // next. No keys give null, as if the channel were missing.
        if (source.InterpolationMode != AnimationInterpolationMode.CUBICSPLINE)
            return source.GetLinearKeys().ToArray() is { Length: > 0 } keys
                ? new(keys, source.InterpolationMode == AnimationInterpolationMode.STEP ? static (from, _, _) => from : mix) : null;
        var (curve, last) = (source.CreateCurveSampler(), source.GetCubicKeys().Last().Key);
        // A curve is replaced by evenly spaced samples, rounded up so that the last key is
        // covered. At 30 poses a second, a last key at 1.01 s gives 31 + 1 = 32 samples, the last
        // at about 1.033 s.
        return new([.. Enumerable.Range(0, (int)MathF.Ceiling(last * Clip.PosesPerSecond) + 1)
            .Select(i => ((float)i / Clip.PosesPerSecond, curve.GetPoint((float)i / Clip.PosesPerSecond)))], mix);
    }
}
