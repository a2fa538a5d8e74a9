using System.Numerics;

namespace Velmora.Engine;

/// <summary>A simple body that rays meet: what can be touched in the scene. Its measures grow with its object.</summary>
public abstract class Collider : Component
{
    internal static readonly List<Collider> Active = [];

    public Vector3 Center;

    protected override void Enabled() => Active.Add(this);
    protected override void Disabled() => Active.Remove(this);

    /// <summary>Its box in its object's own space.</summary>
    protected abstract Vector3 Extent { get; }

    /// <summary>Round it, in the world.</summary>
    public Box Bounds
    {
        get
        {
            var box = Box.Nothing;
            for (var corner = 0; corner < 8; corner++)
                box = box.With(Object.ToWorld(Center + Extent * new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner >> 2) * 2 - 1)));
            return box;
        }
    }

    /// <summary>How far along a line it is met, in lengths of the direction; null when it is missed. All in its object's space, from its centre.</summary>
    protected abstract float? Meet(Vector3 from, Vector3 direction);

    /// <summary>Metres to where the ray meets it.</summary>
    public float? Meet(in Ray ray)
    {
        if (!Matrix4x4.Invert(Object.Matrix, out var toLocal))
            return null;
        return Meet(Vector3.Transform(ray.From, toLocal) - Center, Vector3.TransformNormal(ray.Direction, toLocal));
    }

    /// <summary>Where a line enters a ball round the origin.</summary>
    protected static float? MeetBall(Vector3 from, Vector3 direction, float radius)
    {
        var a = direction.LengthSquared();
        var b = Vector3.Dot(from, direction);
        var root = b * b - a * (from.LengthSquared() - radius * radius);
        if (root < 0 || -b + MathF.Sqrt(root) < 0)
            return null;
        return MathF.Max(0, (-b - MathF.Sqrt(root)) / a);
    }
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size = Vector3.One;

    protected override Vector3 Extent => Size / 2;

    protected override float? Meet(Vector3 from, Vector3 direction)
    {
        var (near, far) = (0f, float.MaxValue);
        for (var axis = 0; axis < 3; axis++)
        {
            var half = Size[axis] / 2;
            if (MathF.Abs(direction[axis]) < 1e-9f)
            {
                if (MathF.Abs(from[axis]) > half)
                    return null;
                continue;
            }
            var (a, b) = ((-half - from[axis]) / direction[axis], (half - from[axis]) / direction[axis]);
            near = MathF.Max(near, MathF.Min(a, b));
            far = MathF.Min(far, MathF.Max(a, b));
        }
        return near <= far ? near : null;
    }
}

/// <summary>Upright, with round ends.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius = .3f;
    /// <summary>With both ends.</summary>
    public float Height = 1.6f;

    protected override Vector3 Extent => new(Radius, MathF.Max(Height / 2, Radius), Radius);

    protected override float? Meet(Vector3 from, Vector3 direction)
    {
        var half = MathF.Max(0, Height / 2 - Radius);
        float? nearest = null;
        foreach (var end in (ReadOnlySpan<float>)[-half, half])
            if (MeetBall(from - new Vector3(0, end, 0), direction, Radius) is { } ball && !(ball > nearest))
                nearest = ball;

        // The wall between the ends
        var (flatFrom, flatWay) = (new Vector2(from.X, from.Z), new Vector2(direction.X, direction.Z));
        var a = flatWay.LengthSquared();
        var b = Vector2.Dot(flatFrom, flatWay);
        var root = b * b - a * (flatFrom.LengthSquared() - Radius * Radius);
        if (a > 1e-12f && root >= 0)
        {
            var wall = (-b - MathF.Sqrt(root)) / a;
            if (wall >= 0 && MathF.Abs(from.Y + direction.Y * wall) <= half && !(wall > nearest))
                nearest = wall;
        }
        return nearest;
    }
}
