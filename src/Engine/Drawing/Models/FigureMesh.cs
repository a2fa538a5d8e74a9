using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// Joins a body and what it wears and holds into one model that is drawn in one go. Colours of materials go into the vertices;
/// eyes, brows and the like are painted into one picture of the face. It moves as the body does.
/// </summary>
public sealed class FigureMesh
{
    readonly Model _body;
    readonly List<Joint> _joints;
    readonly Matrix4x4[] _rest;
    readonly List<MeshVertex> _vertices = [];
    readonly List<StandIn> _fewer = [];
    readonly List<int> _triangles = [];
    readonly List<(Material Material, int[] Corners)> _pictured = [];
    FacePicture? _face;
    int[] _faceCorners = [];                    // those that show its picture
    bool _hasOutline;

    public FigureMesh(Model body, Material[] materials)
    {
        _body = body;
        _joints = [.. body.Joints];
        _rest = new Matrix4x4[body.Skeleton.Count];
        body.Skeleton.Place(body.Skeleton.Rest, _rest);
        AddSlots(body, materials, Matrix4x4.Identity, [.. Enumerable.Range(0, _joints.Count).Select(i => (byte)i)]);
    }

    /// <summary>
    /// Puts a part on a bone of the body. Joints of the part that the body has, too, move with those; all others keep still on the bone.
    /// False when the body has no such bone.
    /// </summary>
    public bool Attach(Model part, Material[] materials, string bone)
    {
        var at = _body.Skeleton.Find(bone);
        if (at < 0)
            return false;
        var joints = new byte[part.Joints.Length];
        for (var i = 0; i < joints.Length; i++)
        {
            var same = _body.Skeleton.Find(part.Skeleton.Names[part.Joints[i].Bone]);
            joints[i] = JointOf(Array.Exists(_body.Joints, joint => joint.Bone == same) ? same : at);
        }
        AddSlots(part, materials, _rest[at], joints);
        return true;
    }

    byte JointOf(int bone)
    {
        var known = _joints.FindIndex(joint => joint.Bone == bone);
        if (known >= 0)
            return (byte)known;
        Matrix4x4.Invert(_rest[bone], out var toBone);
        _joints.Add(new Joint(bone, toBone));
        return (byte)(_joints.Count - 1);
    }

    void AddSlots(Model part, Material[] materials, Matrix4x4 place, byte[] joints)
    {
        for (var i = 0; i < part.Slots.Length; i++)
        {
            var slot = part.Slots[i];
            var material = materials[i];
            _hasOutline |= material.HasOutline;
            var corners = part.Mesh.Triangles.AsSpan(slot.First, slot.Count);
            var look = corners.Length > 0 ? part.Mesh.Vertices[corners[0]].Look : Look.Plain;
            var isFace = false;
            if (material.Picture is { } picture && (look & Look.Face) != 0)
            {
                if (_face is not null)
                {
                    _face.Paint(part.Mesh, corners, material);
                    continue;
                }
                _face = new FacePicture(part.Mesh, corners, picture);
                isFace = true;
            }
            else if (_face is not null && look == (Look.Face | Look.NoRim))
                continue;                       // a painted part without its picture
            var added = Add(part.Mesh, corners, material.Color, place, joints, keepsPlace: material.Picture is not null);
            if (isFace)
                _faceCorners = added;
            if (material.Picture is not null && (look & Look.Face) == 0)
                _pictured.Add((material, added));
            else
                _triangles.AddRange(added);
        }
    }

    int[] Add(Mesh mesh, ReadOnlySpan<int> corners, Color color, in Matrix4x4 place, byte[] joints, bool keepsPlace)
    {
        var first = _vertices.Count;
        var moved = new Dictionary<int, int>();
        var added = new int[corners.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            if (!moved.TryGetValue(corners[i], out var to))
            {
                moved[corners[i]] = to = _vertices.Count;
                _vertices.Add(Moved(mesh.Vertices[corners[i]], color, place, joints, keepsPlace));
            }
            added[i] = to;
        }
        var fewer = new StandIn[moved.Count];
        foreach (var (from, to) in moved)
            fewer[to - first] = mesh.Fewer?[from] is { } by ? new(moved.GetValueOrDefault(by.Far, to), moved.GetValueOrDefault(by.Shadow, to)) : new(to, to);
        _fewer.AddRange(fewer);
        return added;
    }

    static MeshVertex Moved(MeshVertex vertex, Color color, in Matrix4x4 place, byte[] joints, bool keepsPlace)
    {
        if (!place.IsIdentity)
        {
            vertex.Position = Vector3.Transform(vertex.Position, place);
            vertex.Normal = Turned(vertex.Normal, place);
            vertex.Hull = Turned(vertex.Hull, place);
        }
        if (color != Color.White)
            vertex.Color = Dyed(vertex.Color, color.R) | Dyed(vertex.Color >> 8, color.G) << 8 | Dyed(vertex.Color >> 16,
                color.B) << 16 | vertex.Color & 0xFF000000;
        if (!keepsPlace)
            (vertex.U, vertex.V) = (0, 0);      // the face's picture is clear in its corner
        (vertex.BoneA, vertex.BoneB) = (joints[vertex.BoneA], joints[vertex.BoneB]);
        return vertex;
    }

    static uint Turned(uint direction, in Matrix4x4 place) =>
        direction == 0 ? 0 : MeshVertex.Direction(Vector3.Normalize(Vector3.TransformNormal(MeshVertex.Direction(direction), place)));

    static uint Dyed(uint color, float by) => (uint)MathF.Round((byte)color * Math.Clamp(by, 0, 1));

    /// <summary>The joined model, with a material of its own. Whoever asked disposes of it.</summary>
    /// <param name="clips">Movements that it can play besides those of its animator's library; left out, the body's.</param>
    public Model Build(Clip[]? clips = null)
    {
        var (vertices, triangles) = (_vertices.ToArray(), new List<int>(_triangles));
        var slots = new List<Slot> { new(new Material { Name = "figure", Picture = FinishFace(vertices), HasOutline = _hasOutline }, 0, triangles.Count) };
        foreach (var (material, corners) in _pictured)
        {
            slots.Add(new Slot(material.Copy(), triangles.Count, corners.Length));
            triangles.AddRange(corners);
        }
        return new Model(_body.Name, new Mesh(vertices, [.. triangles], [.. _fewer]) { IsOnlyDrawn = true }, [.. slots], _body.Skeleton, [.. _joints],
            clips ?? _body.Clips);
    }

    Texture? FinishFace(MeshVertex[] vertices)
    {
        if (_face is null)
            return null;
        var (picture, part) = _face.Finish();
        foreach (var corner in _faceCorners.Distinct())
            vertices[corner].Uv = (vertices[corner].Uv - part.Min) / part.Size;
        return picture;
    }
}
