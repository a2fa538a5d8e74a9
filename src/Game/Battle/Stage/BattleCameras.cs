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

    /// <summary>How high somebody leaps who strikes, in shares of its height.</summary>
    const float Leap = .33f;

    /// <summary>Seconds between two cuts at least, so that one sees what one looks at.</summary>
    const float Settling = .5f;

    /// <summary>Degrees round those who are looked at, the nearest first.</summary>
    static readonly float[] Asides = [0, 12, -12, 24, -24, 36, -36, 48, -48, 60, -60];

    readonly Dictionary<string, SceneObject?> _places = [];

    Tween? _move, _shake;
    float _lens;
    double _lastCut = -Settling;
    SceneObject? _sight;

    /// <summary>Everybody on the stage, who may stand in the way of a near view.</summary>
    public IReadOnlyCollection<CharacterMain> Cast { get; set; } = [];

    protected override void Created()
    {
        var camera = Get<Camera>()!;
        _lens = camera.FieldOfView;
        camera.Mask &= ~Layers.Mask(Layers.HideCharacter);
    }

    /// <summary>A knight has to choose, and sees everybody.</summary>
    /// <param name="isBossThere">Too tall for the view from above.</param>
    public void FocusCharacter_Standby(CharacterMain unit, bool isBossThere) =>
        Look($"StandbyCam_K{Knight(unit)}_{Chance.Range(isBossThere ? 1 : 0, 2)}", .35f);

    /// <summary>Somebody strikes.</summary>
    /// <param name="runsTo">Where it strikes: the way there is seen, too.</param>
    public void FocusCharacter_CommonAtk(CharacterMain unit, CharacterMain? runsTo = null)
    {
        LookFromNear(runsTo is null ? [unit] : [unit, runsTo], Leap, Framing.Free, Cast, unit switch
        {
            { ObjType: ObjectType.SceneObj } or { IsBoss: true } => [HurtView(unit)],
            { ObjType: ObjectType.Knight } => Three($"AttackCam_K{Knight(unit)}"),
            { IsKnight: true } => Three($"AttackCams_E{Knight(unit)}"),
            _ => [$"AttackCam_E{Enemy(unit)}"],
        });

        static string[] Three(string view)
        {
            var first = Chance.Range(0, 3);
            return [.. Enumerable.Range(first, 3).Select(number => $"{view}_{number % 3}")];
        }
    }

    /// <summary>Somebody is hit, or falls. Things that break are seen from there all the time.</summary>
    /// <param name="by">Who stands before it and is seen, too, but nobody else: it runs back to where others stand.</param>
    /// <param name="above">The share of its height that has to be seen over its head.</param>
    public void HurtCameraSwitcher(CharacterMain unit, CharacterMain? by = null, float above = 0) =>
        LookFromNear(by is null ? [unit] : [unit, by], above, Framing.Free, by is null ? Cast : [], HurtView(unit));

    /// <summary>Somebody has the whole picture for itself: there is no HUD.</summary>
    /// <param name="above">As above; less than 0 when it is lower than it was.</param>
    /// <param name="seconds">How long the way there takes; 0 cuts.</param>
    public void LookAt(CharacterMain unit, float above = 0, float seconds = 0)
    {
        if (Find(HurtView(unit))?.On([unit], above, Framing.Whole) is { } view)
            Look(view, seconds, [unit]);
    }

    static string HurtView(CharacterMain unit) => unit switch
    {
        { ObjType: ObjectType.Knight } => $"HurtCam_K{Knight(unit)}",
        { IsBoss: true } => "HurtCam_BOSS",
        { ObjType: ObjectType.Enemy } => $"HurtCam_E{(unit.IsKnight ? Knight(unit) : Enemy(unit))}",
        _ => $"HurtCam_S{unit.PosIndex}",
    };

    /// <summary>The whole field.</summary>
    /// <param name="seconds">How long the way there takes; 0 cuts.</param>
    public void GoToAerialViewCamera(float seconds = 0) => Look(Overview, seconds);

    /// <summary>A skill's own view: low, from the front, with the stage's landmark behind whoever casts it.</summary>
    public void CloseUp(CharacterMain unit)
    {
        const float away = 3.6f, low = 1, chest = 1.25f, tall = 2.1f, leap = .8f;     // monsters leap higher for a skill than for a blow
        var at = unit.Object.Position;
        var larger = MathF.Max(unit.Height * (unit.IsKnight ? 1 : 1 + leap) / tall, 1);
        Place(at + new Vector3(.25f, low, away) * larger, Angles.Towards(new Vector3(-.1f, chest - low, -away)) * Angles.ToRotation(new(0, 0, CloseUpRoll)));
        Get<Camera>()!.FieldOfView = CloseUpLens;
        _lastCut = GameTime.SinceStart;
    }

    /// <summary>Turns to the camera, in a view of its own.</summary>
    /// <param name="isAlone">Else those are seen, too, who don't spoil the picture.</param>
    public void FaceThePlayer(CharacterMain unit, bool isAlone = true)
    {
        const float aside = 1.1f;                               // metres past the eye: nobody aims at the player and hides its own face
        CloseUp(unit);
        var view = new Framing(Object.Position, Object.Rotation, CloseUpLens);
        ShowOnly(Cast.Where(other => other == unit || !isAlone && !view.IsSpoiltBy(other, [unit])));
        unit.Object.LookTo(Object.Position + new Vector3(aside, 0, 0), .2f, upright: true);
    }

    /// <summary>Others would be cut off at the edges of a view that isn't theirs, or stand in its way. The next view shows them again.</summary>
    public void ShowOnly(params IEnumerable<CharacterMain> shown)
    {
        foreach (var unit in Cast)
            unit.Object.SetLayerBelow(shown.Contains(unit) ? Layers.Character : Layers.HideCharacter);
    }

    public bool Sees(CharacterMain unit) => unit.Object.Layer == Layers.Character
        && new Framing(Object.Position, Object.Rotation, Get<Camera>()!.FieldOfView).Holds([unit], 0, Framing.Whole);

    /// <summary>Whoever runs right past the eye would fill the picture.</summary>
    public void LetPass(CharacterMain unit)
    {
        const float near = 4;                                   // metres
        if (Vector3.Distance(Object.Position, unit.Object.Position) < near)
            unit.Object.SetLayerBelow(Layers.HideCharacter);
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
            _shake = Object.Punch(new Vector3(delta, 0, 0), .3f, vibrato: 20);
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

    /// <summary>For whoever looks over a stage: to one of its numbered sights, each with a lens of its own.</summary>
    /// <param name="camIndex">From 0.</param>
    /// <param name="isSliding">Takes a moment if it comes from another of them; else it cuts.</param>
    public void DebugCameraAnchor(int camIndex, bool isSliding)
    {
        if (Object.FindSpot($"cameraAnchors_{camIndex}") is not { } anchor || anchor == _sight)
            return;
        const float slideTime = .4f;
        var (camera, lens, seconds) = (Get<Camera>()!, anchor.GetOrAdd<CameraAnchorInfo>().fov, isSliding && _sight is not null ? slideTime : 0);
        var lensBefore = camera.FieldOfView;
        _lastCut = -Settling;
        Look(new Framing(anchor.Position + new Vector3(0, Rise, 0), anchor.Rotation, lens), seconds);
        Tween.Run(seconds, share => camera.FieldOfView = _sight == anchor ? float.Lerp(lensBefore, lens, share) : camera.FieldOfView).WithTarget(Object);
        _sight = anchor;
    }

    /// <summary>The quest films three places of monsters; the others share them.</summary>
    static int Enemy(CharacterMain unit) => unit.PosIndex is 1 or 2 ? unit.PosIndex : 0;

    static int Knight(CharacterMain unit) => unit.PosIndex is >= 0 and < 5 ? unit.PosIndex : 0;

    /// <summary>
    /// From the side of one of these places, or a little beside it: all who are meant are whole in the picture, one sees the first one's face,
    /// and as few others as possible spoil it. Those are not seen until the next view. Where there is no such place, the whole field is seen.
    /// </summary>
    void LookFromNear(IReadOnlyList<CharacterMain> shown, float above, Area room, IEnumerable<CharacterMain> others, params ReadOnlySpan<string> places)
    {
        const float most = .5f, little = .05f, dear = 40;       // of whom one looks at, hidden by those who are meant, too; others who make up for all of it
        var (best, seen, worth) = ((Framing?)null, new List<CharacterMain>(), float.MinValue);
        foreach (var aside in Asides)
            foreach (var place in places)
                if (Find(place)?.TurnedRound(aside) is { LooksIn: true } wish && wish.On(shown, above, room) is { } view && view.SeesFaceOf(shown[0])
                    && shown.Skip(1).Sum(unit => view.Hidden(shown[0], unit)) is < most and var hidden)
                {
                    var all = shown.ToList();
                    foreach (var unit in others.Except(shown))
                        if (unit.IsActive && !view.IsSpoiltBy(unit, all))
                            all.Add(unit);
                    var value = all.Count - MathF.Max(hidden - little, 0) * dear;
                    if (value > worth)
                        (best, seen, worth) = (view, all, value);
                }
        if (best is null)
            GoToAerialViewCamera();
        else
            Look(best.Value, shown: seen);
    }

    void Look(string place, float seconds = 0)
    {
        if (Find(place) is { } view)
            Look(Cast.Where(static unit => unit is { IsBoss: true, IsActive: true }).Aggregate(view, static (seen, boss) => seen.BackFor(boss)), seconds);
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

    /// <param name="shown">Who is seen there; everybody if it isn't said.</param>
    void Look(Framing view, float seconds = 0, IEnumerable<CharacterMain>? shown = null)
    {
        if (seconds == 0 && GameTime.SinceStart - _lastCut is > 0 and < Settling)
            return;                                             // nobody would have seen the one before
        (_lastCut, _sight) = (GameTime.SinceStart, null);
        Get<Camera>()!.FieldOfView = _lens;
        var (from, isShown) = ((Object.Position, Object.Rotation), false);
        if (seconds == 0)
        {
            ShowOnly(shown ?? Cast);
            Place(view.Eye, view.Turn);
            return;
        }
        _move?.Kill();
        _move = Tween.Run(seconds, share =>
        {
            (Object.Position, Object.Rotation) = (Vector3.Lerp(from.Position, view.Eye, share), Quaternion.Slerp(from.Rotation, view.Turn, share));
            if (share > .5f && !isShown)                        // by then nobody fills the picture any more
                ShowOnly(shown ?? Cast);
            isShown = share > .5f;
        }).WithEase(Ease.InOutSine).WithTarget(Object);
    }

    void Place(Vector3 position, Quaternion rotation)
    {
        _move?.Kill();
        _shake?.Kill();                                         // it would end where it began
        (Object.Position, Object.Rotation) = (position, rotation);
    }
}
