using System.Numerics;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>
/// The battle's one camera, and the places of the stage from which it looks: who acts, who is hit, or the whole field. What it sees can be touched.
/// </summary>
[Needs(typeof(Camera)), Needs(typeof(SceneRaycaster))]
public sealed class BattleCameras : Component
{
    const string Overview = "AerialViewCameraAnchor";
    const float CloseUpLens = 44, CloseUpRoll = 4;              // degrees

    /// <summary>Seconds between two cuts at least, so that one sees what one looks at.</summary>
    const float Settling = .5f;

    /// <summary>Degrees round those who are looked at, the nearest first.</summary>
    static readonly float[] Asides = [0, 12, -12, 24, -24, 36, -36, 48, -48];

    readonly Dictionary<string, SceneObject?> _places = [];

    /// <summary>Those who would stand in the way of the view.</summary>
    readonly List<CharacterMain> _hidden = [];

    Tween? _move;
    float _lens;
    double _lastCut = -Settling;

    /// <summary>Everybody on the stage, who may stand in the way of a near view.</summary>
    public IReadOnlyCollection<CharacterMain> Cast { get; set; } = [];

    protected override void Created()
    {
        var camera = Get<Camera>()!;
        _lens = camera.FieldOfView;
        camera.Mask &= ~Layers.Mask(Layers.HideCharacter);
    }

    /// <summary>Behind or beside the knight who has to choose.</summary>
    /// <param name="isBossThere">Too large for the view over the shoulder.</param>
    public void FocusCharacter_Standby(CharacterMain unit, bool isBossThere) =>
        Look($"StandbyCam_K{Knight(unit)}_{Chance.Range(isBossThere ? 1 : 0, 2)}", .35f);

    /// <summary>Somebody strikes. A boss fills the picture from where it is seen best.</summary>
    /// <param name="runsTo">Where it strikes: the way there is seen, too.</param>
    public void FocusCharacter_CommonAtk(CharacterMain unit, CharacterMain? runsTo = null)
    {
        if (unit.ObjType == ObjectType.SceneObj || unit.IsBoss)
            HurtCameraSwitcher(unit);
        else
            LookFromNear(runsTo is null ? [unit] : [unit, runsTo], closesIn: false, unit.ObjType == ObjectType.Knight ? Three($"AttackCam_K{Knight(unit)}")
                : unit.IsKnight ? Three($"AttackCams_E{Knight(unit)}") : [$"AttackCam_E{Enemy(unit)}"]);

        static string[] Three(string view)
        {
            var first = Chance.Range(0, 3);
            return [.. Enumerable.Range(first, 3).Select(number => $"{view}_{number % 3}")];
        }
    }

    /// <summary>Somebody is hit, or falls. Things that break are seen from there all the time.</summary>
    /// <param name="by">Who stands before it and is seen, too.</param>
    public void HurtCameraSwitcher(CharacterMain unit, CharacterMain? by = null) => LookFromNear(by is null ? [unit] : [unit, by], closesIn: true, unit switch
    {
        { ObjType: ObjectType.Knight } => $"HurtCam_K{Knight(unit)}",
        { IsBoss: true } => "HurtCam_BOSS",
        { ObjType: ObjectType.Enemy } => $"HurtCam_E{(unit.IsKnight ? Knight(unit) : Enemy(unit))}",
        _ => $"HurtCam_S{unit.PosIndex}",
    });

    /// <summary>The whole field.</summary>
    /// <param name="seconds">How long the way there takes; 0 cuts.</param>
    public void GoToAerialViewCamera(float seconds = 0) => Look(Overview, seconds);

    /// <summary>A skill's own view: low, from the front, with the stage's landmark behind whoever casts it.</summary>
    public void CloseUp(CharacterMain unit)
    {
        const float away = 3.6f, low = 1, chest = 1.25f;
        var at = unit.Object.Position;
        ShowEverybody();
        Place(at + new Vector3(.25f, low, away), Angles.Towards(new Vector3(-.1f, chest - low, -away)) * Angles.ToRotation(new(0, 0, CloseUpRoll)));
        Get<Camera>()!.FieldOfView = CloseUpLens;
        _lastCut = GameTime.SinceStart;
    }

    /// <summary>Turns to the camera, in a view of its own.</summary>
    public void FaceThePlayer(CharacterMain unit)
    {
        CloseUp(unit);
        HideLayer(unit, isAlone: true);
        unit.Object.LookTo(Object.Position, .2f, upright: true);
    }

    /// <summary>Whoever has a view of its own is alone in it: others would be cut off at its edges.</summary>
    public void HideLayer(CharacterMain shown, bool isAlone)
    {
        foreach (var unit in Cast)
            unit.Object.SetLayerBelow(isAlone && unit != shown ? Layers.HideCharacter : Layers.Character);
    }

    /// <summary>Stands where a camera stands that an effect has brought along.</summary>
    public void LookThrough(Camera other)
    {
        Place(other.Object.Position, other.Object.Rotation);
        Get<Camera>()!.FieldOfView = other.FieldOfView;
    }

    /// <summary>Unless the player wants nothing to shake.</summary>
    public void ShakeCamera(float delta)
    {
        if (VelmoraSettingsBase.Vibration)
            Object.Punch(new Vector3(delta, 0, 0), .3f, vibrato: 20);
    }

    /// <summary>How far the ground has risen, and all places with it.</summary>
    public float Rise { get; set; }

    /// <summary>From one place of the stage to another.</summary>
    public void Fly(string from, string to, float seconds)
    {
        _lastCut = -Settling;
        Look(from);
        Look(to, seconds);
    }

    /// <summary>The quest films three places of monsters; the others share them.</summary>
    static int Enemy(CharacterMain unit) => unit.PosIndex is 1 or 2 ? unit.PosIndex : 0;

    static int Knight(CharacterMain unit) => unit.PosIndex is >= 0 and < 5 ? unit.PosIndex : 0;

    /// <summary>
    /// From one of these places, or from beside it: all who are meant are whole in the picture,
    /// one sees the first one's face, and as few others as possible stand before them.
    /// Those are not seen until the next view.
    /// </summary>
    /// <param name="closesIn">They are in the middle, and small ones are seen from nearer; else the place says what is seen round them.</param>
    void LookFromNear(IReadOnlyList<CharacterMain> shown, bool closesIn, params ReadOnlySpan<string> places)
    {
        var middle = shown.Aggregate(Vector3.Zero, static (sum, unit) => sum + unit.Object.Position) / shown.Count;
        var (best, inTheWay, least) = ((Framing?)null, new List<CharacterMain>(), int.MaxValue);
        foreach (var aside in Asides)
            foreach (var place in places)
                if (Find(place)?.TurnedRound(middle, aside) is { LooksIn: true } wish && (closesIn ? wish.CloseTo(shown) : wish.Around(shown)) is { } view)
                {
                    var others = Cast.Where(unit => view.IsSpoiltBy(unit, shown)).ToList();
                    var faults = others.Count + (view.SeesFaceOf(shown[0]) ? 0 : 1);
                    if (faults < least)
                        (best, inTheWay, least) = (view, others, faults);
                }
        if (best is null)
            GoToAerialViewCamera();
        else if (Look(best.Value))
            foreach (var other in inTheWay.Except(shown))
                Hide(other);
    }

    void Hide(CharacterMain unit)
    {
        unit.Object.SetLayerBelow(Layers.HideCharacter);
        _hidden.Add(unit);
    }

    void ShowEverybody()
    {
        foreach (var unit in _hidden)
            unit.Alive()?.Object.SetLayerBelow(Layers.Character);
        _hidden.Clear();
    }

    void Look(string place, float seconds = 0)
    {
        if (Find(place) is { } view)
            Look(view, seconds);
    }

    /// <summary>What one sees from a place of the stage; nothing where it is missing.</summary>
    Framing? Find(string place)
    {
        if (!_places.TryGetValue(place, out var spot))
        {
            _places[place] = spot = Object.FindSpot(place);
            if (spot is null)
                Log.Warning($"The stage has no place '{place}' for its camera.");
        }
        return spot is null ? null : new(spot.Position + new Vector3(0, Rise, 0), spot.Rotation, _lens);
    }

    /// <summary>False so soon after another cut that nobody would have seen that one.</summary>
    bool Look(Framing view, float seconds = 0)
    {
        if (seconds == 0 && GameTime.SinceStart - _lastCut < Settling)
            return false;
        _lastCut = GameTime.SinceStart;
        Get<Camera>()!.FieldOfView = _lens;
        var from = (Object.Position, Object.Rotation);
        if (seconds == 0)
        {
            ShowEverybody();
            Place(view.Eye, view.Turn);
            return true;
        }
        _move?.Kill();
        _move = Tween.Run(seconds, share =>
        {
            (Object.Position, Object.Rotation) = (Vector3.Lerp(from.Position, view.Eye, share), Quaternion.Slerp(from.Rotation, view.Turn, share));
            if (share > .5f)                                    // by then nobody fills the picture any more
                ShowEverybody();
        }).WithEase(Ease.InOutSine).WithTarget(Object);
        return true;
    }

    void Place(Vector3 position, Quaternion rotation)
    {
        _move?.Kill();
        (Object.Position, Object.Rotation) = (position, rotation);
    }
}
