using System.Numerics;

namespace Velmora.Engine;

/// <summary>Where a bone stands, seen from the one above.</summary>
public struct BonePose(Vector3 position, Quaternion rotation, Vector3 scale)
{
    public Vector3 Position = position;
    public Quaternion Rotation = rotation;
    public Vector3 Scale = scale;

    public readonly Matrix4x4 Matrix
    {
        get
        {
            var matrix = Matrix4x4.CreateFromQuaternion(Rotation);
            if (Scale != Vector3.One)
                matrix = Matrix4x4.CreateScale(Scale) * matrix;
            matrix.Translation = Position;
            return matrix;
        }
    }

    public static BonePose Mix(in BonePose from, in BonePose to, float share) => new(
        Vector3.Lerp(from.Position, to.Position, share),
        Quaternion.Lerp(from.Rotation, to.Rotation, share),
        Vector3.Lerp(from.Scale, to.Scale, share));
}

/// <summary>The named bones and attachment points of a model; parents come before their children.</summary>
public sealed class Skeleton
{
    readonly Dictionary<string, int> _byName = [];

    public Skeleton(string[] names, int[] parents, BonePose[] rest)
    {
        (Names, Parents, Rest) = (names, parents, rest);
        for (var i = names.Length - 1; i >= 0; i--)
            _byName[names[i]] = i;              // the first of a name wins
    }

    public string[] Names { get; }
    /// <summary>-1 at the top.</summary>
    public int[] Parents { get; }
    public BonePose[] Rest { get; }

    public int Count => Names.Length;

    /// <summary>-1 when there is none of this name.</summary>
    public int Find(string name) => _byName.GetValueOrDefault(name, -1);

    /// <summary>From one bone to the model.</summary>
    public Matrix4x4 PlaceOf(int bone, ReadOnlySpan<BonePose> pose)
    {
        var place = pose[bone].Matrix;
        for (var above = Parents[bone]; above >= 0; above = Parents[above])
            place *= pose[above].Matrix;
        return place;
    }

    /// <summary>From each bone to the model.</summary>
    public void Place(ReadOnlySpan<BonePose> pose, Span<Matrix4x4> places)
    {
        for (var i = 0; i < pose.Length; i++)
            places[i] = Parents[i] < 0 ? pose[i].Matrix : pose[i].Matrix * places[Parents[i]];
    }
}
