namespace Velmora.Builder.Figures;

/// <summary>Somebody put together from models and posed, for photographs. The game does the same with the files.</summary>
public sealed class Dressed(Model body, Pose? pose = null)
{
    readonly Dictionary<string, Matrix4x4> _places = body.Stand(pose);
    readonly List<Subject> _subjects = [];

    /// <summary>Everything in heads; the skin's colour also for the body.</summary>
    public List<Subject> With(Vector3 skin)
    {
        _subjects.AddRange(body.Posed(_places).Select(slot => new Subject(slot.Mesh) { Tint = slot.Name == "skin" ? skin : slot.Color }));
        return _subjects;
    }

    public Dressed Face(Model head, Face face, Vector3 skin)
    {
        var picture = FacePicture.Paint(face);
        Attach(head, "L11", slot => slot.Name != "skin" ? null : new Subject(slot.Mesh) { Tint = skin, Picture = picture });
        return this;
    }

    public Dressed Hair(Model hair, Vector3 color)
    {
        var dyed = hair.Slots[^1];
        Attach(hair, "L11", slot => new Subject(slot.Mesh) { Tint = slot.Name == dyed.Name ? color : slot.Color });
        return this;
    }

    public Dressed Hold(Model weapon, bool inRight)
    {
        Attach(weapon, inRight ? "L4" : "L5", slot => new Subject(slot.Mesh) { Tint = slot.Color });
        return this;
    }

    /// <summary>Joints of the part move as the body's of the same name; the others keep still on theirs.</summary>
    void Attach(Model part, string bone, Func<Slot, Subject?> show)
    {
        var rest = part.Stand();
        var places = part.Bones.ToDictionary(joint => joint.Name, joint => _places.GetValueOrDefault(joint.Name, rest[joint.Name] * _places[bone]));
        foreach (var slot in part.Posed(places))
            if (show(part.Bones.Exists(joint => joint.IsJoint) ? slot : slot with { Mesh = slot.Mesh.Transform(_places[bone]) }) is { } subject)
                _subjects.Add(subject);
    }
}
