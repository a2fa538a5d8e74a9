namespace Velmora.Builder.Photo;

/// <summary>A mesh before the lens.</summary>
public sealed record Subject(Mesh Mesh)
{
    public static Subject Of(Slot slot) => new(slot.Mesh) { Tint = slot.Color, Picture = slot.Picture is null ? null : Picture.FromPng(slot.Picture) };

    /// <summary>What its colours are multiplied with, as the colour of a material slot.</summary>
    public Vector3 Tint { get; init; } = Vector3.One;
    /// <summary>Laid over the colours where the mesh has places in a picture, as a painted face.</summary>
    public Picture? Picture { get; init; }
    /// <summary>Cloth and other sheets: the outline shows on both sides.</summary>
    public bool Double { get; init; }
    /// <summary>Keeps its own colours whatever the light and the mist, and casts no shadow.</summary>
    public bool Sky { get; init; }
}

/// <summary>Where the camera stands, what it looks at, and how large the picture is.</summary>
public sealed record Shot
{
    public Vector3 Eye { get; init; } = new(0, 1, 5);
    public Vector3 Target { get; init; }
    /// <summary>Degrees from top to bottom: 34 in places, 12 for things, which makes them look close and solid.</summary>
    public float FieldOfView { get; init; } = 34;
    public int Width { get; init; } = 1920;
    public int Height { get; init; } = 1080;
    /// <summary>Pixels; 0 draws no outline.</summary>
    public float Outline { get; init; } = 1.5f;
    /// <summary>Samples across a pixel.</summary>
    public int Smooth { get; init; } = 2;
    public Light Light { get; init; } = Light.Studio;
    /// <summary>The middle of what has shadows, by default the target.</summary>
    public Vector3? Shadowed { get; init; }

    /// <summary>The whole subject, seen along a direction and filling a share of the picture.</summary>
    public static Shot Of(IEnumerable<Subject> subjects, Vector3 from, float fieldOfView = 12, int width = 256, int height = 256, float fill = .8f)
    {
        var look = Matrix4x4.CreateLookAt(Vector3.Zero, -from, Vector3.UnitY);
        var corners = subjects.SelectMany(s => s.Mesh.Vertices).Select(v => Vector3.Transform(v.Position, look)).ToList();
        var low = corners.Aggregate(Vector3.Min);
        var high = corners.Aggregate(Vector3.Max);
        var middle = (low + high) / 2;
        var half = MathF.Tan(fieldOfView * MathF.PI / 360) * fill;
        var aspect = (float)width / height;
        // Far enough for every corner to lie within the wished share of the picture.
        var distance = corners.Max(c => c.Z - middle.Z + MathF.Max(MathF.Abs(c.Y - middle.Y), MathF.Abs(c.X - middle.X) / aspect) / half);
        Matrix4x4.Invert(look, out var back);
        var target = Vector3.Transform(middle, back);
        return new Shot { Eye = target + Vector3.Normalize(from) * distance, Target = target, FieldOfView = fieldOfView, Width = width,
            Height = height, Smooth = 3 };
    }
}
