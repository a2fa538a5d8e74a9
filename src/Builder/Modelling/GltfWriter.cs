/*
 * Turns a model into the bytes of a GLB in one pass: bones become nodes, slots become primitives
 * of a single mesh with a material each, and clips become animations. The nodes come first,
 * because the skin and the clips look them up by bone name. Vertices point at joints by number, so
 * the order of the bones carries through to the skin. Clips are sampled at even times and then
 * thinned to the keys that matter. Numbers that aren't finite stop the writing with an exception
 * that names the model and the place.
 */
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;

namespace Velmora.Builder.Modelling;

/// <summary>Writes a <see cref="Model"/> as binary glTF, in the form that the game reads.</summary>
public static class GltfWriter
{
    const int PosesPerSecond = 30;

    /// <summary>Of a turn's four numbers, of metres and of sizes.</summary>
    const float Unseen = .003f;

    /// <summary>How far the surface of a figure may move, in metres, where it is small in the picture, and in its shadow.</summary>
    const float Far = Engine.Mesh.FarDeviation, Shadow = .045f;

    /// <summary>
    /// The scale goes into vertex positions, bone positions and movement keys alike; leaving it out
    /// of one would tear the skin from its bones. Normals and hulls are directions and stay as they
    /// are.
    /// </summary>
    public static byte[] Write(Model model, float scale = 1)
    {
        var root = ModelRoot.CreateModel();
        var nodes = AddBones(root.UseScene(0), model, scale);
        if (model.Slots.Count > 0)
        {
            // Named after the model: joined parts tell their bones apart by name.
            var node = root.UseScene(0).CreateNode(model.Name);
            node.Mesh = root.CreateMesh(model.Name);
            foreach (var slot in model.Slots)
                AddSlot(root, node.Mesh, model, slot, scale);
            // A vertex's BoneA and BoneB count in this list, which leaves out attachment points.
            // The numbers fit only while joints stand before attachment points in Bones.
            var joints = model.Bones.Where(bone => bone.IsJoint).Select(bone => nodes[bone.Name]).ToArray();
            if (joints.Length > 0)
            {
                node.Skin = root.CreateSkin(model.Name);
                // From the model's origin, not from the first joint, which BindJoints(joints) would take.
                node.Skin.BindJoints([.. joints.Select(joint => (joint, Matrix4x4.Invert(joint.WorldMatrix, out var back) ? back : Matrix4x4.Identity))]);
            }
        }
        foreach (var clip in model.Clips)
            AddClip(root, model, clip, nodes, scale);
        // A GLB holds a single binary chunk, so the many small buffers have to become one before
        // writing.
        root.MergeBuffers();
        return root.WriteGLB().ToArray();
    }

    static Dictionary<string, Node> AddBones(Scene scene, Model model, float scale)
    {
        var nodes = new Dictionary<string, Node>();
        foreach (var bone in model.Bones)
        {
            // The parent is looked up among the nodes made so far, so a child listed before its
            // parent throws, as does a second bone of the same name.
            var node = bone.Parent is null ? scene.CreateNode(bone.Name) : nodes[bone.Parent].CreateNode(bone.Name);
            node.LocalTransform = new(Vector3.One, Angles.ToQuaternion(bone.Turn), bone.Position * scale);
            nodes.Add(bone.Name, node);
        }
        return nodes;
    }

    static void AddSlot(ModelRoot root, SharpGLTF.Schema2.Mesh target, Model model, Slot slot, float scale)
    {
        var material = root.CreateMaterial(slot.Name);
        material.InitializePBRMetallicRoughness();
        var look = material.FindChannel("BaseColor")!.Value;
        // Slot colours are display values, while glTF multiplies with linear ones. White is the
        // default factor and needs no entry.
        if (slot.Color != Vector3.One)
            look.Color = new Vector4(Linear(slot.Color), 1);
        if (slot.Picture is not null)
            look.SetTexture(0, root.UseTexture(root.UseImage(new MemoryImage(slot.Picture)), null));
        if (model.Outline)
            material.Extras = new JsonObject { ["outline"] = true };
        if (slot.IsGlass)
            material.Alpha = AlphaMode.BLEND;
        if (slot.IsSky)
            material.Extras = new JsonObject { ["sky"] = true };

        var vertices = slot.Mesh.Vertices;
        // Before any vertex data is laid down, so that a broken mesh is reported by slot and
        // vertex.
        Refuse(model, slot);
        var part = target.CreatePrimitive();
        part.Material = material;

        void Add<T>(string name, DimensionType size, EncodingType type, bool normalized, Func<Vertex, T> pick) where T : unmanaged =>
            AddValues(name, size, type, normalized, [.. vertices.Select(pick)]);

        // T must be exactly as large as size and type say together: a uint for four bytes, a ulong
        // for four shorts, a Vector3 for three floats. Its size is also the stride.
        void AddValues<T>(string name, DimensionType size, EncodingType type, bool normalized, T[] values) where T : unmanaged
        {
            var view = root.UseBufferView(MemoryMarshal.AsBytes(values.AsSpan()).ToArray(), 0, null, Marshal.SizeOf<T>(), BufferMode.ARRAY_BUFFER);
            var accessor = root.CreateAccessor();
            accessor.SetVertexData(view, 0, values.Length, new AttributeFormat(size, type, normalized));
            part.SetVertexAccessor(name, accessor);
        }

        Add("POSITION", DimensionType.VEC3, EncodingType.FLOAT, false, v => v.Position * scale);
        Add("NORMAL", DimensionType.VEC3, EncodingType.FLOAT, false, v => v.Normal);
        // Sixteen bits, because linear values in eight would leave too few steps in the dark
        // colours. The fourth number is opacity: Clear of .25 is written as .75.
        Add("COLOR_0", DimensionType.VEC4, EncodingType.UNSIGNED_SHORT, true, v => Shorts(Linear(v.Color), 1 - v.Clear));
        // The four lowest bits of the look, each as a number of its own: 5 becomes 1, 0, 1, 0.
        Add("_LOOK", DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, false, v => Bytes(
            (byte)v.Look & 1, (byte)v.Look >> 1 & 1, (byte)v.Look >> 2 & 1, (byte)v.Look >> 3 & 1));
        if (model.Outline)
        {
            Add("_HULL", DimensionType.VEC3, EncodingType.FLOAT, false, v => v.Hull);
            // The mesh is still in the model's own unit here, so the limits in metres are divided
            // by the scale: at .01, a shadow limit of .045 is 4.5 units.
            var (far, shadow) = Coarsening.Of(slot.Mesh, Far / scale, Shadow / scale);
            AddValues("_FEWER", DimensionType.VEC2, EncodingType.FLOAT, false, [.. far.Zip(shadow, static (far, shadow) => new Vector2(far, shadow))]);
        }
        if (vertices.Exists(v => v.Uv != Vector2.Zero))
            Add("TEXCOORD_0", DimensionType.VEC2, EncodingType.FLOAT, false, v => v.Uv);
        // The same condition under which Write makes a skin; joint numbers mean nothing without
        // one.
        if (model.Bones.Exists(bone => bone.IsJoint))
        {
            // A second bone without any weight is written as 0, as glTF wants for unused joints.
            Add("JOINTS_0", DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, false, v => Bytes(v.BoneA, Share(v) < 255 ? v.BoneB : 0, 0, 0));
            // The second share is what the first leaves of 255, so rounding can't upset the sum: a
            // weight of .25 gives 64 and 191.
            Add("WEIGHTS_0", DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, true, v => Bytes(Share(v), 255 - Share(v), 0, 0));
        }
        part.IndexAccessor = Indices(root, slot.Mesh);
    }

    static Accessor Indices(ModelRoot root, Mesh mesh)
    {
        // 65535 vertices still fit in shorts, since the highest index is then 65534; 65535 itself
        // is kept by glTF for restarting a strip.
        var isLarge = mesh.Vertices.Count > ushort.MaxValue;
        var bytes = isLarge
            ? MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(mesh.Triangles)).ToArray()
            : MemoryMarshal.AsBytes(mesh.Triangles.Select(corner => (ushort)corner).ToArray().AsSpan()).ToArray();
        var accessor = root.CreateAccessor();
        accessor.SetIndexData(root.UseBufferView(bytes, 0, null, 0, BufferMode.ELEMENT_ARRAY_BUFFER), 0, mesh.Triangles.Count,
            isLarge ? IndexEncodingType.UNSIGNED_INT : IndexEncodingType.UNSIGNED_SHORT);
        return accessor;
    }

    static void AddClip(ModelRoot root, Model model, Clip clip, Dictionary<string, Node> nodes, float scale)
    {
        var animation = root.CreateAnimation(clip.Name);
        // At least a first and a last pose. A clip of .25 seconds gives 7.5, rounded to 8, so nine
        // poses; the times below are spread evenly so that the last falls on the clip's end.
        var count = Math.Max(2, (int)MathF.Round(clip.Seconds * PosesPerSecond) + 1);
        var times = Enumerable.Range(0, count).Select(i => clip.Seconds * i / (count - 1)).ToArray();
        var poses = times.Select(clip.At).ToArray();
        foreach (var bone in model.Bones)
        {
            var node = nodes[bone.Name];
            // The rest turn stands before the pose's turn, the order that Posing.Stand uses too;
            // swapped, a bone with a turn at rest would move round the wrong axes.
            Track(poses.Select(pose => Angles.ToQuaternion(bone.Turn) * pose.TurnOf(bone.Name)), Angles.ToQuaternion(bone.Turn),
                keys => animation.CreateRotationChannel(node, keys, true));
            Track(poses.Select(pose => (bone.Position + pose.Moves.GetValueOrDefault(bone.Name)) * scale), bone.Position * scale,
                keys => animation.CreateTranslationChannel(node, keys, true));
            Track(poses.Select(pose => pose.Scales.GetValueOrDefault(bone.Name, Vector3.One)), Vector3.One,
                keys => animation.CreateScaleChannel(node, keys, true));
        }
        if (animation.Channels.Count == 0)              // without any, a file can't say how long it lasts
            animation.CreateTranslationChannel(nodes[model.Bones[0].Name],
                new Dictionary<float, Vector3> { [0] = model.Bones[0].Position * scale, [clip.Seconds] = model.Bones[0].Position * scale }, true);

        // A bone at rest needs no track, and a pose no key that lies on the straight way between its neighbours.
        void Track<T>(IEnumerable<T> each, T rest, Action<Dictionary<float, T>> add) where T : struct
        {
            var values = each.ToArray();
            // Checked before thinning, where a comparison with NaN is false and would let the pose
            // pass as straight.
            if (values.Any(value => !IsNumber(value)))
                throw new InvalidDataException($"Model '{model.Name}': the movement '{clip.Name}' has a pose that is no number.");
            if (!values.All(value => value.Equals(rest)))
                add(Bends(values).ToDictionary(i => times[i], i => values[i]));
        }
    }

    /// <summary>The first and the last, and between them as few as keep the others where they are.</summary>
    static List<int> Bends<T>(T[] values) where T : struct
    {
        // Goes on from the last kept key as long as a straight line covers all between, and
        // otherwise keeps the pose before the one that broke it. From 0, 1, 2, 1, 0 it keeps
        // places 0, 2 and 4.
        var kept = new List<int> { 0 };
        for (var end = 2; end < values.Length; end++)
            if (!IsStraight(values, kept[^1], end))
                kept.Add(end - 1);
        kept.Add(values.Length - 1);
        return kept;
    }

    static bool IsStraight<T>(T[] values, int from, int to) where T : struct
    {
        var first = Parts(in values[from]);
        var last = Parts(in values[to]);
        for (var i = from + 1; i < to; i++)
        {
            var middle = Parts(in values[i]);
            for (var part = 0; part < middle.Length; part++)
                if (MathF.Abs(first[part] + (last[part] - first[part]) * (i - from) / (to - from) - middle[part]) > Unseen)
                    return false;
        }
        return true;
    }

    /// <summary>
    /// Looks at the value's own memory as floats, without a copy, so T may hold nothing but floats:
    /// three for a Vector3, four for a Quaternion.
    /// </summary>
    static ReadOnlySpan<float> Parts<T>(ref readonly T value) where T : struct => MemoryMarshal.Cast<T, float>(new ReadOnlySpan<T>(in value));

    static void Refuse(Model model, Slot slot)
    {
        for (var i = 0; i < slot.Mesh.Vertices.Count; i++)
        {
            var v = slot.Mesh.Vertices[i];
            var missing = !IsNumber(v.Position) ? "position" : !IsNumber(v.Normal) ? "normal" : !IsNumber(v.Hull) ? "outline"
                : !IsNumber(v.Color) ? "colour" : !IsNumber(v.Uv) ? "place in the picture" : !float.IsFinite(v.Weight) ? "weight" : null;
            if (missing is not null)
                throw new InvalidDataException($"Model '{model.Name}', slot '{slot.Name}': the {missing} of vertex {i} is no number.");
        }
    }

    static bool IsNumber<T>(T value) where T : struct
    {
        foreach (var part in Parts(in value))
            if (!float.IsFinite(part))
                return false;
        return true;
    }

    static Vector3 Linear(Vector3 display) => new(Linear(display.X), Linear(display.Y), Linear(display.Z));

    /// <summary>
    /// The sRGB curve from display to linear light: .5 becomes about .214. Values outside 0 to 1
    /// are cut off, which also keeps Shorts from running over.
    /// </summary>
    static float Linear(float c) => c <= .04045f ? MathF.Max(c, 0) / 12.92f : MathF.Pow((MathF.Min(c, 1) + .055f) / 1.055f, 2.4f);

    /// <summary>
    /// With the same bone twice the weight doesn't matter, and the whole share goes to the first.
    /// </summary>
    static int Share(Vertex v) => v.BoneA == v.BoneB ? 255 : (int)MathF.Round(Math.Clamp(v.Weight, 0, 1) * 255);

    /// <summary>
    /// The first number takes the lowest byte, so on a little-endian machine the four lie in memory
    /// in the order given.
    /// </summary>
    static uint Bytes(int a, int b, int c, int d) => (byte)a | (uint)(byte)b << 8 | (uint)(byte)c << 16 | (uint)(byte)d << 24;

    /// <summary>
    /// Adding a half rounds where the cast would cut. All four must be from 0 to 1, or they spill
    /// into their neighbours.
    /// </summary>
    static ulong Shorts(Vector3 c, float alpha) =>
        (ulong)(c.X * 65535 + .5f) | (ulong)(c.Y * 65535 + .5f) << 16 | (ulong)(c.Z * 65535 + .5f) << 32 | (ulong)(alpha * 65535 + .5f) << 48;
}
