using System.Numerics;

namespace Velmora.Engine;

/// <summary>How one bone moves in a recorded movement, as its file tells it: what has no keys stays at rest.</summary>
sealed class ClipTrack(string bone, BonePose rest)
{
    public ClipKeys<Vector3>? Moves, Sizes;
    public ClipKeys<Quaternion>? Turns;

    /// <summary>All moments of a movement, ready to be played.</summary>
    public static (string[] Bones, BonePose[] Poses) MakePoses(ClipTrack[] tracks, float length)
    {
        var count = Math.Max(1, (int)MathF.Round(length * Clip.PosesPerSecond) + 1);
        var poses = new BonePose[count * tracks.Length];
        for (var i = 0; i < tracks.Length; i++)
            for (var moment = 0; moment < count; moment++)
                poses[moment * tracks.Length + i] = tracks[i].At((float)moment / Clip.PosesPerSecond);
        return (Array.ConvertAll(tracks, static track => track.Bone), poses);
    }

    string Bone => bone;

    BonePose At(float seconds) => new(Moves?.At(seconds) ?? rest.Position, Turns?.At(seconds) ?? rest.Rotation, Sizes?.At(seconds) ?? rest.Scale);
}

/// <summary>Values at some moments, in order; before the first and after the last it keeps still.</summary>
sealed class ClipKeys<T>((float Seconds, T Value)[] keys, Func<T, T, float, T> mix) where T : struct
{
    int _next;                              // where the last answer was found: moments are asked for in turn

    public T At(float seconds)
    {
        if (_next > 0 && keys[_next - 1].Seconds > seconds)
            _next = 0;
        while (_next < keys.Length && keys[_next].Seconds <= seconds)
            _next++;
        if (_next == 0)
            return keys[0].Value;
        var (before, value) = keys[_next - 1];
        return _next == keys.Length ? value : mix(value, keys[_next].Value, (seconds - before) / (keys[_next].Seconds - before));
    }
}
