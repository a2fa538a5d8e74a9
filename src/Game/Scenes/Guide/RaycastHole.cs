using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>On which side of a hole the arrow floats that points at it.</summary>
public enum AlignType { None, Up, Bottom, Left, Right, Center, Right_Up, Right_Bot, Left_Up, Left_Bot }

/// <summary>
/// The only bright place of the guide's screen: it lies over a control, and a touch goes through it as if the guide wasn't there.
/// <code>&lt;RaycastHole name="Guide7_Smithy" over="Smithy"/&gt; &lt;RaycastHole name="Guide3_Chivalry" over="MainUI/ui_chivalry"/&gt;</code>
/// </summary>
public sealed class RaycastHole : Image, IPointerClick
{
    const float Rim = 12, Breath = 6, Least = 120;                  // canvas units: round the control; by how much that swells; the smallest hole
    const float Wide = 700, NarrowTime = 0.5f;                      // how far away the light begins to close in; seconds

    /// <summary>Its rim never leaves the picture.</summary>
    static Area Seen => new(new Vector2(16) - Canvas.Size / 2, Canvas.Size / 2 - new Vector2(16));
    static readonly List<PointerHit> Hits = [];

    /// <summary>A thing of the scene, or the way to a control: its screen, and names below that.</summary>
    public string Over = "";

    public AlignType hintAlignment = AlignType.Up;

    SceneObject? _hint;
    float _wide;

    public RaycastHole() => Style = "spotlight";

    /// <summary>What it lies over; none while that can't be seen.</summary>
    public SceneObject? Target
    {
        get
        {
            var steps = Over.Split('/');
            var found = steps is [var thing] ? VelmoraSceneBase.Running?.Object.Find(thing)
                : UICanvasBase.LoadedUIs.LastOrDefault(screen => screen.uiName == steps[0])?.Object;
            foreach (var step in steps[1..])
                found = found?.Find(step);
            if (steps.Length == 1)
                found = found?.GetBelow<Collider>(includeInactive: false)?.Object;
            return found is { IsActive: true } ? found : null;
        }
    }

    /// <summary>Its control is there, no other screen lies over it, and it would take a touch.</summary>
    public bool CanBeTouched => !GuideUI.IsElsewhere(Over.Split('/')[0]) && Takes(Target);

    /// <summary>The control has taken one.</summary>
    public bool IsTouched { get; private set; }

    /// <summary>The light closes in on the control, and stays on it wherever it goes.</summary>
    public void Open(SceneObject hint)
    {
        SetActive(true);
        Alpha = 0;
        this.FadeTo(1, NarrowTime);
        Tween.Run(NarrowTime, share => _wide = Wide * (1 - share)).WithEase(Ease.OutCubic).WithTarget(Object);
        UpdateHint(hint);
        Step();
    }

    void UpdateHint(SceneObject template)
    {
        if (hintAlignment == AlignType.None || _hint is not null)
            return;
        _hint = template.Copy(Object, active: true);
        _hint.LocalAngles = new(0, 0, AngleOf(hintAlignment));
    }

    static float AngleOf(AlignType side) => side switch
    {
        AlignType.Bottom => 180,
        AlignType.Left => 90,
        AlignType.Right => -90,
        AlignType.Right_Up => -45,
        AlignType.Right_Bot => -135,
        AlignType.Left_Up => 45,
        AlignType.Left_Bot => 135,
        _ => 0,
    };

    protected override void Step()
    {
        if (Target is not { } target)
            return;
        var area = AreaOf(target);
        var rim = Rim + _wide + Breath * MathF.Sin((float)(GameTime.SinceStart % 1) * MathF.Tau);
        area = new Area(area.Min - new Vector2(rim), area.Max + new Vector2(rim)).Cut(Seen);
        (Rect.Size, Object.Position) = (Vector2.Max(area.Size, new(Least)), new(area.Center, 0));
        if (_hint is not null && hintAlignment != AlignType.Center)
            _hint.LocalPosition = Vector3.Transform(Vector3.UnitY, _hint.LocalRotation) * new Vector3(Rect.Size / 2, 0);
    }

    /// <summary>Where it is seen on the canvas.</summary>
    static Area AreaOf(SceneObject target) => target.Get<UIRect>() is { Area: var own }
        ? Round([target.ToWorld(new(own.Min, 0)), target.ToWorld(new(own.Max, 0))])
        : Round(Corners(target.Get<Collider>()!.Bounds).Select(VelmoraUIRoot.instance.Position3DTo2D));

    static IEnumerable<Vector3> Corners(Box box)
    {
        for (var i = 0; i < 8; i++)
            yield return box.Middle + box.Size / 2 * new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i >> 2) * 2 - 1);
    }

    static Area Round(IEnumerable<Vector3> points)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var point in points)
            (min, max) = (Vector2.Min(min, new(point.X, point.Y)), Vector2.Max(max, new(point.X, point.Y)));
        return new(min, max);
    }

    /// <summary>Gives a touch to the control below, even if other things of the scene stand before it.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        PointerEvents.HitAll(e.Position, Hits);
        var target = Target;
        var below = Hits.Find(hit => hit.Object.GetAbove<GuideUI>() is null && (hit.Object.Layer == Layers.Ui || IsPartOf(hit.Object, target))).Object;
        if (!Takes(below))
            return;
        PointerEvents.Click(below, e);
        IsTouched = true;
    }

    static bool Takes(SceneObject? thing) => PointerEvents.HandlerOf<IPointerClick>(thing) is { } control
        && control.Get<Control>() is not { CanBeUsed: false } && control.Get<ModelButton>() is not { Interactive: false };

    static bool IsPartOf(SceneObject thing, SceneObject? whole)
    {
        for (SceneObject? above = thing; above is not null; above = above.Parent)
            if (above == whole)
                return true;
        return false;
    }
}
