using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// The one camera of a hub scene: it hangs on its main anchor, flies to other anchors and comes back. While it flies nothing can be touched.
/// It lives and ends with its scene.
/// </summary>
[Needs(typeof(Camera))]
public sealed class VelmoraCamera : Component
{
    /// <summary>Seconds of a usual flight.</summary>
    public const float TIME = 1.2f;

    /// <summary>By which the descent after a sign-in is found.</summary>
    public const string ZoomDownId = "ZoomDownCamera";

    /// <summary>Of the way down from the title.</summary>
    public const float DescentTime = 3.5f;

    const string LateTag = "LateSetHUD";

    static VelmoraCamera? _instance;

    /// <summary>Touches go on working while the camera moves.</summary>
    public bool IgnoreMoveBlock;

    [Authored] SceneObject? _mainAnchor;

    Sequence? _moveTween;

    /// <summary>That of the running scene; none in scenes without one.</summary>
    public static VelmoraCamera? instance => _instance.Alive() ?? (_instance = World.First<VelmoraCamera>());

    /// <summary>The flight under way, or the last one.</summary>
    public Tween? MoveTween => _moveTween;

    /// <summary>Until no camera flies; for routines.</summary>
    public static Wait Arrival { get; } = Wait.Until(static () => instance?.MoveTween is not { IsDone: false });

    /// <summary>Runs something when the camera rests, wherever it has been sent meanwhile; at once when it doesn't fly.</summary>
    public static void WhenArrived(Action then) => Scheduler.Run(StartAfterArrival(then));

    static IEnumerator StartAfterArrival(Action then)
    {
        yield return Arrival;
        then();
    }

    /// <summary>It looks at something, or is on its way from there.</summary>
    public bool IsAway { get; private set; }

    protected override void Created()
    {
        if (_instance.Alive() is { } other && other != this)
        {
            Log.Warning($"Deplicated instance will be destroyed: {Name}");
            Object.Destroy();
            return;
        }
        _instance = this;
        _mainAnchor ??= new SceneObject("mainAnchor", Object.Parent) { Position = Object.Position, Rotation = Object.Rotation };
        Object.SetParent(_mainAnchor);
        (Object.LocalPosition, Object.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    protected override void Destroyed() => _moveTween?.Kill();

    public void SetMainAnchor(SceneObject anchor) => _mainAnchor = anchor;

    public Tween ZoomIn(SceneObject targetAnchor, float time) => FlyTo(targetAnchor, time, Ease.OutExpo, showsHints: false);

    /// <summary>Flies to a point of the world and turns towards another.</summary>
    public Tween ZoomIn(Vector3 targetPos, Vector3 lookAtPos, float time)
    {
        Begin();
        return Fly(Sequence.Create().Join(Object.MoveTo(targetPos, time))
            .Join(Tween.To(() => Object.Rotation, value => Object.Rotation = value, Angles.Towards(lookAtPos - targetPos), time)),
            Ease.OutExpo, showsHints: false);
    }

    public Tween ZoomOut(float time) => FlyTo(_mainAnchor!, time, Ease.OutExpo, showsHints: true);

    /// <summary>Glides down into the scene after a sign-in.</summary>
    public Tween ZoomDown() => FlyTo(_mainAnchor!, DescentTime, Ease.InOutQuart, showsHints: true).WithId(ZoomDownId);

    Tween FlyTo(SceneObject anchor, float time, Ease ease, bool showsHints)
    {
        Begin();
        Object.SetParent(anchor);
        return Fly(Sequence.Create().Join(Object.LocalMoveTo(Vector3.Zero, time)).Join(Object.TurnTo(Quaternion.Identity, time)), ease, showsHints);
    }

    void Begin()
    {
        _moveTween?.Kill();
        SetInteractable(false);
    }

    Tween Fly(Sequence move, Ease ease, bool showsHints)
    {
        _moveTween = move;
        Scheduler.Kill(LateTag);
        Run(LateSetHUD(showsHints), LateTag);
        return move.WithEase(ease).WithTarget(Object).OnEnd(() => SetInteractable(true));
    }

    public void SetInteractable(bool enable)
    {
        if (!IgnoreMoveBlock)
            VelmoraUIRoot.instance.SetEventSystem(enable);
    }

    /// <summary>Hints and marks go at once, and come back when most of the way is done.</summary>
    IEnumerator LateSetHUD(bool active)
    {
        if (active)
            yield return Wait.Seconds(TIME);
        IsAway = !active;
        SetMainUITip(active);
        PromptCacheMgr.Instance.Set3DPrompt(active);
    }

    public void SetMainUITip(bool active)
    {
        if (UICanvasBase.GetUI<MainUI>() is not { } main)
            return;
        if (active)
            main.ShowMainUITip();
        else
            main.HideMainUITip();
    }
}
