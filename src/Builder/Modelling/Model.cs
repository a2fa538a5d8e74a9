namespace Velmora.Builder.Modelling;

/// <summary>A part that gets its colour, and perhaps a picture, as one.</summary>
/// <param name="Name">The name of its material, by which the game finds and replaces it.</param>
public sealed record Slot(string Name, Mesh Mesh)
{
    /// <summary>Multiplied with the colours of the vertices.</summary>
    public Vector3 Color { get; init; } = Vector3.One;

    /// <summary>A PNG, laid over a face, multiplied with everything else.</summary>
    public byte[]? Picture { get; init; }

    /// <summary>Keeps its own colours, whatever the light and the mist, behind everything else.</summary>
    public bool IsSky { get; init; }

    /// <summary>Mixed with what lies behind, or added to it where it glows: glass, shafts of light.</summary>
    public bool IsGlass { get; init; }
}

/// <summary>A joint, or a place where something is attached. At rest it is only moved, not turned, unless it says so.</summary>
/// <param name="Parent">Name of the joint above; null for the first.</param>
/// <param name="Position">From the parent, in the parent's directions.</param>
/// <param name="Turn">Degrees round x, y and z at rest.</param>
public sealed record Bone(string Name, string? Parent, Vector3 Position, Vector3 Turn = default)
{
    /// <summary>Moves vertices; an attachment point doesn't.</summary>
    public bool IsJoint { get; init; } = true;
}

/// <summary>What becomes one glTF file: slots, the bones that <see cref="Vertex.BoneA"/> counts, and movements.</summary>
public sealed class Model(string name)
{
    public string Name => name;

    /// <summary>Drawn with an outline: figures, monsters and what they hold, never places.</summary>
    public bool Outline { get; init; } = true;

    public List<Slot> Slots { get; } = [];

    /// <summary>Joints first, then attachment points; parents before children.</summary>
    public List<Bone> Bones { get; init; } = [];

    public List<Clip> Clips { get; } = [];

    public int TriangleCount => Slots.Sum(slot => slot.Mesh.Triangles.Count / 3);

    public Model With(string slot, Mesh mesh, Vector3? color = null)
    {
        Slots.Add(new Slot(slot, mesh) { Color = color ?? Vector3.One });
        return this;
    }

    /// <summary>The same in another unit, movements and all.</summary>
    public Model Scaled(float by)
    {
        var scaled = new Model(Name) { Outline = Outline, Bones = [.. Bones.Select(bone => bone with { Position = bone.Position * by })] };
        scaled.Slots.AddRange(Slots.Select(slot => slot with { Mesh = slot.Mesh.Copy().Scale(by) }));
        scaled.Clips.AddRange(Clips.Select(clip => clip with
        {
            At = t =>
            {
                var pose = clip.At(t);
                foreach (var (bone, move) in pose.Moves)
                    pose.Moves[bone] = move * by;
                return pose;
            },
        }));
        return scaled;
    }
}
