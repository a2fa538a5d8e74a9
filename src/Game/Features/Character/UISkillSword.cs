using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets the sword float up and down.</summary>
[Needs(typeof(UIRect))]
public sealed class UISkillSword : Component
{
    /// <summary>Units to each side, and seconds there and back.</summary>
    public float Amplitude = 12, Time = 3;

    protected override void FirstActive()
    {
        var rect = Get<UIRect>()!;
        var middle = rect.AnchoredPosition;
        rect.AnchoredPosition = middle - new Vector2(0, Amplitude);
        rect.MoveTo(middle + new Vector2(0, Amplitude), Time / 2).WithEase(Ease.InOutSine).WithLoops(-1, Loop.Yoyo);
    }
}

/// <summary>The sword gives way to a tap: it is pushed back, and turns towards the side that was touched.</summary>
[Needs(typeof(UIRect))]
public sealed class UISkillSwordTouch : Component, IPointerClick
{
    const float Softly = 0.5f;                                  // its ring

    /// <summary>Metres, degrees, and seconds of each half.</summary>
    public float MaxMove = 1.6f, MaxRotate = 40, Time = 0.25f;

    Sequence? _sequence;

    static SceneObject? Sword => (CastleHall.Instance?.SwordCam as UISwordCam)?.Sword;

    public void OnPointerClick(PointerEvent e)
    {
        if (Sword is not { } sword)
            return;
        var area = Get<UIRect>()!.Area;
        var side = Math.Clamp((PointerEvents.ToCanvas(e.PressPosition).X - area.Center.X) / (area.Size.X / 2), -1, 1);
        var push = MaxMove * (1 - 0.8f * MathF.Abs(side));
        AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, "sword", Softly);
        _sequence?.Kill();
        _sequence = Sequence.Create();
        _sequence.Append(sword.LocalMoveTo(new(0, 0, -push), Time).WithEase(Ease.OutCubic))
            .Join(sword.TurnTo(Angles.ToRotation(new(0, MaxRotate * side, 0)), Time).WithEase(Ease.OutCubic))
            .Append(sword.LocalMoveTo(Vector3.Zero, Time).WithEase(Ease.InCubic)).Join(sword.TurnTo(Quaternion.Identity, Time).WithEase(Ease.InCubic));
    }

    protected override void Disabled()
    {
        _sequence?.Kill();
        if (Sword is { } sword)
            (sword.LocalPosition, sword.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }
}
