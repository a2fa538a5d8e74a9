using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>How a step joins those before it: after them all, at a time of its own, or together with the last.</summary>
public enum AddType { Append, Insert, Join }

/// <summary>One step of a <see cref="UITweener"/>; its kind says what it changes.</summary>
[Authored]
public abstract class TweenSetting
{
    /// <summary>What it moves; left out, the tweener's own object.</summary>
    public SceneObject? Target;

    public Ease Ease;
    /// <summary>In place of the ease.</summary>
    public Curve? Curve;
    public float Duration = 0.3f, Delay;
    public AddType AddType;
    public float InsertAtTime;
    public UIEvent OnStart = new(), OnComplete = new();

    internal void AddTo(Sequence all, SceneObject owner)
    {
        Begin(owner);
        var tween = Tween.Run(Duration, share => Apply(Target ?? owner, share)).WithDelay(Delay).OnStart(OnStart.Invoke).OnComplete(OnComplete.Invoke);
        tween = Curve is null ? tween.WithEase(Ease) : tween.WithEase(Curve);
        _ = AddType switch
        {
            AddType.Insert => all.Insert(InsertAtTime, tween),
            AddType.Join => all.Join(tween),
            _ => all.Append(tween),
        };
    }

    internal void Begin(SceneObject owner) => Apply(Target ?? owner, 0);

    private protected abstract void Apply(SceneObject to, float share);
}

/// <summary>The place of an element, from its anchor.</summary>
public sealed class Move : TweenSetting
{
    public Vector2 From, To;
    private protected override void Apply(SceneObject to, float share) => to.Get<UIRect>()!.AnchoredPosition = Vector2.Lerp(From, To, share);
}

/// <summary>Degrees round each axis; it turns the shortest way.</summary>
public sealed class Turn : TweenSetting
{
    public Vector3 From, To;
    private protected override void Apply(SceneObject to, float share) =>
        to.LocalRotation = Quaternion.Slerp(Angles.ToRotation(From), Angles.ToRotation(To), share);
}

public sealed class Scale : TweenSetting
{
    public Vector3 From, To = Vector3.One;
    private protected override void Apply(SceneObject to, float share) => to.LocalScale = Vector3.Lerp(From, To, share);
}

/// <summary>The size of an element.</summary>
public sealed class Resize : TweenSetting
{
    public Vector2 From, To;
    private protected override void Apply(SceneObject to, float share) => to.Get<UIRect>()!.SizeDelta = Vector2.Lerp(From, To, share);
}

/// <summary>How much can be seen of a group, or else of a picture or text.</summary>
public sealed class Fade : TweenSetting
{
    public float From, To = 1;

    private protected override void Apply(SceneObject to, float share)
    {
        var alpha = From + (To - From) * share;
        if (to.Get<CanvasGroup>() is { } group)
            group.Alpha = alpha;
        else
            to.Get<Graphic>()!.Alpha = alpha;
    }
}

public sealed class Tint : TweenSetting
{
    public Color From = Color.White, To = Color.White;
    private protected override void Apply(SceneObject to, float share) => to.Get<Graphic>()!.Color = Color.Mix(From, To, share);
}
