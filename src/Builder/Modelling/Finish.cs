namespace Velmora.Builder.Modelling;

/// <summary>What is done to a shape after it was made. Angles are degrees.</summary>
public static class Finish
{
    public static Mesh Paint(this Mesh mesh, Vector3 color, Look look = Look.Plain) =>
        mesh.Each(v => v with { Color = color, Look = look });

    public static Mesh Paint(this Mesh mesh, string rgb, Look look = Look.Plain) => mesh.Paint(Hex(rgb), look);

    /// <summary>Colour by place, for instance darker towards the ground.</summary>
    public static Mesh Paint(this Mesh mesh, Func<Vector3, Vector3> colorAt) =>
        mesh.Each(v => v with { Color = colorAt(v.Position) });

    /// <summary>Turns round z, then y, then x.</summary>
    public static Mesh Turn(this Mesh mesh, float x, float y = 0, float z = 0) => mesh.Transform(
        Matrix4x4.CreateRotationZ(Radians(z)) * Matrix4x4.CreateRotationY(Radians(y)) * Matrix4x4.CreateRotationX(Radians(x)));

    public static Mesh Scale(this Mesh mesh, float x, float y, float z) => mesh.Transform(Matrix4x4.CreateScale(x, y, z));

    public static Mesh Scale(this Mesh mesh, float all) => mesh.Scale(all, all, all);

    public static Mesh Move(this Mesh mesh, Vector3 by) => mesh.Move(by.X, by.Y, by.Z);

    /// <summary>The shape and its mirror image on the other side of x = 0.</summary>
    public static Mesh AndMirrored(this Mesh mesh) => mesh.Add(mesh.Copy().Scale(-1, 1, 1));

    /// <summary>The same shape with its inside out, for one that was drawn from the top down.</summary>
    public static Mesh Inverted(this Mesh mesh) => mesh.Backwards().Each(v => v with { Normal = -v.Normal, Hull = -v.Hull });

    /// <summary>No outline round this part.</summary>
    public static Mesh WithoutOutline(this Mesh mesh) => mesh.Each(v => v with { Hull = Vector3.Zero });

    /// <summary>Moves with one bone.</summary>
    public static Mesh On(this Mesh mesh, int bone) =>
        mesh.Each(v => v with { BoneA = (byte)bone, BoneB = (byte)bone, Weight = 1 });

    public static Mesh Join(params IEnumerable<Mesh> parts) => parts.Aggregate(new Mesh(), (all, part) => all.Add(part));

    internal static float Radians(float degrees) => degrees * MathF.PI / 180;
}
