/*
 * Moves scene objects by curves written in a ".states" file. Each indented line below a "clip"
 * line goes to ReadTrack, which adds one track: a path, a setter and a curve. An AnimatorState
 * calls Find once when it is made, keeps the array, and hands it back to Apply with the seconds
 * played. Array and tracks are matched by index, so reading has to be finished before Find is
 * called.
 */
using System.Numerics;

namespace Velmora.Engine;

/// <summary>A written movement of objects: their place, turn, size, alpha or whether they are shown, by curves.</summary>
sealed class ObjectClip(string name, float length)
{
    readonly List<(string Path, Action<SceneObject, float> Set, Curve Curve)> _tracks = [];

    public string Name => name;
    public float Length => length;

    /// <summary>
    /// Position and single-axis scale keep the other axes; a "rot" entry replaces the whole
    /// rotation, so of two on one object the later track wins.
    /// </summary>
    static readonly Dictionary<string, Action<SceneObject, float>> Properties = new()
    {
        ["pos.x"] = static (o, v) => o.LocalPosition = o.LocalPosition with { X = v },
        ["pos.y"] = static (o, v) => o.LocalPosition = o.LocalPosition with { Y = v },
        ["pos.z"] = static (o, v) => o.LocalPosition = o.LocalPosition with { Z = v },
        ["rot.x"] = static (o, v) => o.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, v * MathF.PI / 180),
        ["rot.y"] = static (o, v) => o.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, v * MathF.PI / 180),
        ["rot.z"] = static (o, v) => o.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, v * MathF.PI / 180),
        ["scale"] = static (o, v) => o.LocalScale = new Vector3(v),
        ["scale.x"] = static (o, v) => o.LocalScale = o.LocalScale with { X = v },
        ["scale.y"] = static (o, v) => o.LocalScale = o.LocalScale with { Y = v },
        ["alpha"] = static (o, v) => o.GetOrAdd<CanvasGroup>().Alpha = v,
        ["active"] = static (o, v) => o.SetActive(v > .5f),
    };

    /// <summary>"panel/scale 0 0.94, 0.22 1": the object (none: the animated one itself), what of it, the curve.</summary>
    public void ReadTrack(string[] words)
    {
        // Cuts at the last slash, as paths may hold some: "a/b/scale" gives "a/b" and "scale".
        // Without a slash cut is -1, so the whole word is the property and the path stays empty,
        // which Find takes as the root.
        var cut = words[0].LastIndexOf('/');
        if (!Properties.TryGetValue(words[0][(cut + 1)..], out var set))
            throw new FormatException($"'{words[0][(cut + 1)..]}' should be one of {string.Join(", ", Properties.Keys)}");
        _tracks.Add((cut < 0 ? "" : words[0][..cut], set, Curve.Parse(string.Join(' ', words.Skip(1)))));
    }

    /// <summary>The objects that it moves, in the order of its tracks.</summary>
    public SceneObject?[] Find(SceneObject root) =>
        [.. _tracks.Select(track => track.Path.Length == 0 ? root : root.Child(track.Path) ?? root.Find(track.Path))];

    /// <summary>
    /// Needs the array that this clip's Find returned. Objects that were not found or have since
    /// been destroyed are skipped, yet keep their index.
    /// </summary>
    public void Apply(SceneObject?[] objects, float seconds)
    {
        for (var i = 0; i < objects.Length; i++)
            if (objects[i] is { IsDestroyed: false } at)
                _tracks[i].Set(at, _tracks[i].Curve.At(seconds));
    }
}
