using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The battle's one camera, and the places of the stage from which it looks: who acts, who is hit, or the whole field. What it sees can be touched.</summary>
[Needs(typeof(Camera)), Needs(typeof(SceneRaycaster))]
public sealed class BattleCameras : Component
{
    const string Overview = "AerialViewCameraAnchor";
    const float CloseUpLens = 44, CloseUpRoll = 4;              // degrees

    /// <summary>Seconds between two cuts at least, so that one sees what one looks at.</summary>
    const float Settling = .5f;

    readonly Dictionary<string, SceneObject?> _places = [];
    Tween? _move;
    float _lens;
    double _lastCut = -Settling;

    protected override void Created()
    {
        var camera = Get<Camera>()!;
        _lens = camera.FieldOfView;
        camera.Mask &= ~Layers.Mask(Layers.HideCharacter);
    }

    /// <summary>Behind or beside the knight who has to choose.</summary>
    /// <param name="isBossThere">Too large for the view over the shoulder.</param>
    public void FocusCharacter_Standby(CharacterMain unit, bool isBossThere) => Look($"StandbyCam_K{Knight(unit)}_{Chance.Range(isBossThere ? 1 : 0, 2)}", .35f);

    /// <summary>Somebody strikes. A boss fills the picture from where it is seen best.</summary>
    public void FocusCharacter_CommonAtk(CharacterMain unit)
    {
        if (unit.ObjType == ObjectType.SceneObj || unit.IsBoss)
            HurtCameraSwitcher(unit);
        else
            Look(unit.ObjType == ObjectType.Knight ? $"AttackCam_K{Knight(unit)}_{Chance.Range(0, 3)}"
                : unit.IsKnight ? $"AttackCams_E{Knight(unit)}_{Chance.Range(0, 3)}" : $"AttackCam_E{Enemy(unit)}");
    }

    /// <summary>Somebody is hit, or falls. Things that break are seen from there all the time.</summary>
    public void HurtCameraSwitcher(CharacterMain unit) => Look(unit switch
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
        Place(at + new Vector3(.25f, low, away), Angles.Towards(new Vector3(-.1f, chest - low, -away)) * Angles.ToRotation(new(0, 0, CloseUpRoll)));
        Get<Camera>()!.FieldOfView = CloseUpLens;
        _lastCut = GameTime.SinceStart;
    }

    /// <summary>Stands where a camera stands that an effect has brought along.</summary>
    public void LookThrough(Camera other)
    {
        Place(other.Object.Position, other.Object.Rotation);
        Get<Camera>()!.FieldOfView = other.FieldOfView;
    }

    public void ShakeCamera(float delta) => Object.Punch(new Vector3(delta, 0, 0), .3f, vibrato: 20);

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

    void Look(string place, float seconds = 0)
    {
        if (!_places.TryGetValue(place, out var view))
            _places[place] = view = Object.FindSpot(place);
        if (view is null)
        {
            Log.Warning($"The stage has no place '{place}' for its camera.");
            return;
        }
        if (seconds == 0 && GameTime.SinceStart - _lastCut < Settling)
            return;
        _lastCut = GameTime.SinceStart;
        Get<Camera>()!.FieldOfView = _lens;
        var (from, to) = ((Object.Position, Object.Rotation), (Position: view.Position + new Vector3(0, Rise, 0), view.Rotation));
        if (seconds == 0)
            Place(to.Position, to.Rotation);
        else
        {
            _move?.Kill();
            _move = Tween.Run(seconds, share => (Object.Position, Object.Rotation) =
                (Vector3.Lerp(from.Position, to.Position, share), Quaternion.Slerp(from.Rotation, to.Rotation, share))).WithEase(Ease.InOutSine).WithTarget(Object);
        }
    }

    void Place(Vector3 position, Quaternion rotation)
    {
        _move?.Kill();
        (Object.Position, Object.Rotation) = (position, rotation);
    }
}
