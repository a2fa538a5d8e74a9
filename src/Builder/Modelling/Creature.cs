namespace Velmora.Builder.Modelling;

/// <summary>Puts together whoever is not built like a knight, in metres: joints where they are, and parts round them.</summary>
public sealed class Creature(string name)
{
    /// <summary>Where attackers stand: before its front, with room for a knight.</summary>
    const string AttackPoint = "atkPoint";
    const float Knight = .7f;

    readonly List<(string Name, string? Parent, Vector3 At)> _joints = [("root", null, default)];
    readonly List<(string Name, string Parent, Vector3 At)> _points = [];
    readonly Mesh _mesh = new();

    /// <summary>From the ground below the creature.</summary>
    public Creature Joint(string joint, string parent, float x, float y, float z)
    {
        _joints.Add((joint, parent, new(x, y, z)));
        return this;
    }

    /// <summary>A place where something is attached or seen, as the marker of a boss.</summary>
    public Creature Point(string point, string parent, float x, float y, float z)
    {
        _points.Add((point, parent, new(x, y, z)));
        return this;
    }

    /// <summary>A part made round its joint.</summary>
    public Creature Add(string joint, Mesh part, Vector3 color, Look look = Look.Plain) => Add(joint, part.Paint(color, look));

    /// <summary>Already painted.</summary>
    public Creature Add(string joint, Mesh part)
    {
        var index = _joints.FindIndex(known => known.Name == joint);
        if (index < 0)
            throw new ArgumentException($"{name} has no joint '{joint}'.");
        _mesh.Add(part.Move(_joints[index].At).On(index));
        return this;
    }

    /// <summary>The same part on the joints ending in L and R, mirrored.</summary>
    public Creature Both(string joint, Func<Mesh> part, Vector3 color, Look look = Look.Plain) => Both(joint, () => part().Paint(color, look));

    public Creature Both(string joint, Func<Mesh> part) => Add(joint + "L", part()).Add(joint + "R", part().Scale(-1, 1, 1));

    /// <summary>Joints on both sides, the left one at +x.</summary>
    public Creature Pair(string joint, string parent, float x, float y, float z) => Joint(joint + "L", parent, x, y, z).Joint(joint + "R", parent, -x, y, z);

    public Model Make(IEnumerable<Clip> clips)
    {
        var places = _joints.ToDictionary(joint => joint.Name, joint => joint.At);
        if (!_points.Exists(point => point.Name == AttackPoint))
            Point(AttackPoint, "root", 0, 0, _mesh.Vertices.Max(v => v.Position.Z) + Knight);
        var model = new Model(name)
        {
            Bones =
            [
                .. _joints.Select(joint => new Bone(joint.Name, joint.Parent, joint.At - (joint.Parent is null ? default : places[joint.Parent]))),
                .. _points.Select(point => new Bone(point.Name, point.Parent, point.At - places[point.Parent]) { IsJoint = false }),
            ],
        };
        model.With("figure", _mesh);
        model.Clips.AddRange(clips);
        return model;
    }
}
