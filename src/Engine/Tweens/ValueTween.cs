using System.Numerics;

namespace Velmora.Engine;

/// <summary>Moves one value from what it is when the tween starts to another.</summary>
sealed class ValueTween<T>(Func<T> get, Action<T> set, Func<T, T> end, Func<T, T, float, T> mix, Func<T, T, T>? add) : Tween
{
    T _from = default!, _to = default!;

    public static Tween Begin(Func<T> get, Action<T> set, Func<T, T> end, float seconds, Func<T, T, float, T> mix, Func<T, T, T>? add = null) =>
        Start(new ValueTween<T>(get, set, end, mix, add) { Duration = seconds });

    protected override void Capture() => _to = end(_from = get());

    protected override void Apply(float share) => set(mix(_from, _to, share));

    protected override void Accumulate()
    {
        if (add is null)
            return;
        var step = add(_to, mix(default!, _from, -1));
        (_from, _to) = (_to, add(_to, step));
    }
}

public abstract partial class Tween
{
    public static Tween To(Func<float> get, Action<float> set, float to, float seconds) =>
        ValueTween<float>.Begin(get, set, _ => to, seconds, Mix, static (a, b) => a + b);

    public static Tween To(Func<Vector2> get, Action<Vector2> set, Vector2 to, float seconds) =>
        ValueTween<Vector2>.Begin(get, set, _ => to, seconds, Vector2.Lerp, static (a, b) => a + b);

    public static Tween To(Func<Vector3> get, Action<Vector3> set, Vector3 to, float seconds) =>
        ValueTween<Vector3>.Begin(get, set, _ => to, seconds, Vector3.Lerp, static (a, b) => a + b);

    public static Tween To(Func<Color> get, Action<Color> set, Color to, float seconds) =>
        ValueTween<Color>.Begin(get, set, _ => to, seconds, Color.Mix);

    /// <summary>Turns by the shortest way.</summary>
    public static Tween To(Func<Quaternion> get, Action<Quaternion> set, Quaternion to, float seconds) =>
        ValueTween<Quaternion>.Begin(get, set, _ => to, seconds, Quaternion.Slerp);

    /// <summary>Calls back every frame with the eased share of the way, 0 to 1.</summary>
    public static Tween Run(float seconds, Action<float> update) =>
        ValueTween<float>.Begin(static () => 0, update, static _ => 1, seconds, Mix, static (a, b) => a + b);

    static float Mix(float a, float b, float t) => a + (b - a) * t;
}

/// <summary>The usual movements of objects; each belongs to its object and ends with it.</summary>
public static class ObjectTweens
{
    public static Tween MoveTo(this SceneObject at, Vector3 world, float seconds) =>
        Tween.To(() => at.Position, value => at.Position = value, world, seconds).WithTarget(at);

    public static Tween LocalMoveTo(this SceneObject at, Vector3 local, float seconds) =>
        Tween.To(() => at.LocalPosition, value => at.LocalPosition = value, local, seconds).WithTarget(at);

    public static Tween ScaleTo(this SceneObject at, Vector3 scale, float seconds) =>
        Tween.To(() => at.LocalScale, value => at.LocalScale = value, scale, seconds).WithTarget(at);

    public static Tween ScaleTo(this SceneObject at, float scale, float seconds) => at.ScaleTo(new Vector3(scale), seconds);

    public static Tween TurnTo(this SceneObject at, Quaternion local, float seconds) =>
        Tween.To(() => at.LocalRotation, value => at.LocalRotation = value, local, seconds).WithTarget(at);

    /// <summary>Turns by degrees, also by more than a full turn.</summary>
    public static Tween TurnBy(this SceneObject at, Vector3 degrees, float seconds)
    {
        Quaternion from = default;
        return Tween.Run(seconds, share => at.LocalRotation = from * Angles.ToRotation(degrees * share))
            .OnStart(() => from = at.LocalRotation).WithTarget(at);
    }

    /// <summary>Turns its front towards a point of the world; with <paramref name="upright"/> only about the vertical axis.</summary>
    public static Tween LookTo(this SceneObject at, Vector3 world, float seconds, bool upright = false)
    {
        var way = world - at.Position;
        if (upright)
            way.Y = 0;
        return Tween.To(() => at.Rotation, value => at.Rotation = value, Angles.Towards(way), seconds).WithTarget(at);
    }

    /// <summary>Throws it off its place and lets it swing back; vibrato = swings, elasticity 1 swings through.</summary>
    public static Tween Punch(this SceneObject at, Vector3 offset, float seconds, int vibrato = 10, float elasticity = 1)
    {
        Vector3 home = default;
        return Tween.Run(seconds, share =>
        {
            var swing = MathF.Sin(share * vibrato * MathF.PI) * (1 - share);
            at.LocalPosition = home + offset * (swing < 0 ? swing * elasticity : swing);
        }).WithEase(Ease.Linear).OnStart(() => home = at.LocalPosition).OnEnd(() => at.LocalPosition = home).WithTarget(at);
    }

    /// <summary>Follows a smooth line from where it is through all points.</summary>
    public static Tween FollowTo(this SceneObject at, IReadOnlyList<Vector3> points, float seconds, bool local = false)
    {
        Vector3[] line = [];
        return Tween.Run(seconds, share =>
        {
            var place = SmoothLine.At(line, share);
            if (local) at.LocalPosition = place; else at.Position = place;
        }).OnStart(() => line = [local ? at.LocalPosition : at.Position, .. points]).WithTarget(at);
    }
}
