using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// A recorded movement: poses of some bones, by name, so that it fits every model that has them.
/// Of a hundred movements a figure uses few, so each is read when it is first played.
/// </summary>
public sealed class Clip(string name, float length, Func<(string[] Bones, BonePose[] Poses)> read)
{
    public const int PosesPerSecond = 30;

    public string Name { get; } = name;
    /// <summary>Seconds.</summary>
    public float Length { get; } = length;
    public string[] Bones => _moves.Value.Bones;

    readonly Lazy<(string[] Bones, BonePose[] Poses)> _moves = new(read);

    /// <summary>Writes its bones' poses at a moment; the others stay.</summary>
    /// <param name="pose">Of the whole skeleton.</param>
    /// <param name="places">Where in it each of <see cref="Bones"/> is; -1 where it lacks one.</param>
    /// <param name="seconds">From the beginning.</param>
    /// <param name="share">How much it counts against what stands there, 0 to 1.</param>
    public void Pose(Span<BonePose> pose, ReadOnlySpan<int> places, float seconds, float share = 1)
    {
        var at = MathF.Max(0, seconds * PosesPerSecond);
        var first = (int)at;
        var now = PosesAt(first);
        var next = PosesAt(first + 1);
        for (var i = 0; i < places.Length; i++)
        {
            if (places[i] < 0)
                continue;
            var mixed = BonePose.Mix(now[i], next[i], at - first);
            ref var target = ref pose[places[i]];
            target = share >= 1 ? mixed : BonePose.Mix(target, mixed, share);
        }
    }

    /// <summary>Adds what it changes against the pose at rest.</summary>
    public void Add(Span<BonePose> pose, ReadOnlySpan<int> places, ReadOnlySpan<BonePose> rest, float seconds)
    {
        var now = PosesAt((int)(seconds * PosesPerSecond));
        for (var i = 0; i < places.Length; i++)
        {
            if (places[i] < 0)
                continue;
            ref var target = ref pose[places[i]];
            var still = rest[places[i]];
            target.Position += now[i].Position - still.Position;
            target.Rotation *= Quaternion.Inverse(still.Rotation) * now[i].Rotation;
            target.Scale *= now[i].Scale / still.Scale;
        }
    }

    /// <summary>One for each bone; before and after the movement those of its ends.</summary>
    ReadOnlySpan<BonePose> PosesAt(int moment)
    {
        var (bones, poses) = _moves.Value;
        var last = bones.Length == 0 ? 0 : poses.Length / bones.Length - 1;
        return poses.AsSpan(Math.Clamp(moment, 0, last) * bones.Length, bones.Length);
    }

    /// <summary>Where its bones are in a skeleton.</summary>
    public int[] PlacesIn(Skeleton skeleton) => Array.ConvertAll(Bones, skeleton.Find);
}
