using System.Numerics;

namespace Velmora.Engine;

/// <summary>A part of a model that gets its colour as one.</summary>
/// <param name="Material">What it is coloured with unless somebody replaces it.</param>
/// <param name="First">Its first corner among the mesh's triangles.</param>
/// <param name="Count">Corners, three for each triangle.</param>
/// <param name="HasMetal">Some of it may be metal, which costs more.</param>
public readonly record struct Slot(Material Material, int First, int Count, bool HasMetal = true)
{
    /// <summary>For places, of which a camera sees only a part.</summary>
    internal SeenTriangles? Seen { get; init; }
}

/// <summary>A bone that moves vertices.</summary>
/// <param name="Bone">Its place in the skeleton.</param>
/// <param name="ToBone">From the mesh at rest to the bone.</param>
public readonly record struct Joint(int Bone, Matrix4x4 ToBone);

/// <summary>A box along the axes.</summary>
public readonly record struct Box(Vector3 Low, Vector3 High)
{
    public static readonly Box Nothing = new(new(float.MaxValue), new(float.MinValue));

    public Vector3 Middle => (Low + High) / 2;
    public Vector3 Size => Vector3.Max(High - Low, Vector3.Zero);

    public Box With(Vector3 point) => new(Vector3.Min(Low, point), Vector3.Max(High, point));
}

/// <summary>A model as it was made: one mesh in coloured slots, bones, movements. Shown by a <see cref="ModelRenderer"/>.</summary>
public sealed class Model(string name, Mesh mesh, Slot[] slots, Skeleton skeleton, Joint[] joints, Clip[] clips) : IHasTemplate, IDisposable
{
    public string Name { get; } = name;
    public Mesh Mesh { get; } = mesh;
    public Slot[] Slots { get; } = slots;
    public Skeleton Skeleton { get; } = skeleton;
    public Joint[] Joints { get; } = joints;
    public Clip[] Clips { get; } = clips;

    /// <summary>Of the mesh at rest.</summary>
    public Box Bounds { get; } = mesh.Vertices.Aggregate(Box.Nothing, static (box, v) => box.With(v.Position));

    /// <summary>Nothing in it moves against the rest.</summary>
    public bool IsStiff { get; } = joints.Length == 1 && clips.Length == 0;

    SceneObject? _template;

    /// <summary>An object that shows it and, if it can move, moves it.</summary>
    public SceneObject Template
    {
        get
        {
            if (_template is not null)
                return _template;
            _template = new SceneObject(Name, template: true);
            _template.Add<ModelRenderer>().Model = this;
            if (Clips.Length > 0)
                _template.Add<Animator>().Controller = Bundle?.Load<AnimatorController>(Name);
            return _template;
        }
    }

    /// <summary>Where it came from, and where states of its name may lie beside it.</summary>
    internal Bundle? Bundle { get; set; }

    public void Dispose()
    {
        Mesh.Dispose();
        foreach (var slot in Slots)
        {
            slot.Seen?.Dispose();
            slot.Material.Picture?.Dispose();
        }
    }
}
