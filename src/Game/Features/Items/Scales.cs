using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Kitchen scales with a card on each side: they sink towards what makes the knight stronger, and say by how much.</summary>
public sealed class Scales : Component
{
    const float MostTilt = 3.6f, TiltTime = 0.35f;                  // degrees, seconds
    const float FullTilt = 0.15f;                                   // of the knight's strength more or less

    public UIRect Beam = null!, Left = null!, Right = null!;

    /// <summary>What the chosen piece would add to attack, defence and healing.</summary>
    public SceneObject Gains = null!;
    public Label[] textGain = [];

    /// <summary>It sits where things are better.</summary>
    public LoadSprite Tick = null!;

    Vector2 _left, _right;
    float _tilt;

    protected override void Created()
    {
        (_left, _right) = (Left.AnchoredPosition, Right.AnchoredPosition);
        Tick.LoadResource("icon_character/pack", "gougou");
    }

    /// <param name="now">The knight's ratings; none when there is nothing to weigh.</param>
    /// <param name="then">The same with the chosen piece.</param>
    public void Weigh(int[]? now, int[] then)
    {
        Gains.SetActive(now is not null);
        var share = 0f;
        for (var i = 0; i < textGain.Length && now is not null; i++)
        {
            var gain = then[i] - now[i];
            textGain[i].Text = AttributeLine.Tint($"{gain:+0;-0;±0}", gain > 0 ? "good" : gain < 0 ? "bad" : "faint");
            share += gain / MathF.Max(now[i], 1);
        }
        var goal = Math.Clamp(share / FullTilt, -1, 1) * MostTilt;
        var seat = Tick.Get<UIRect>()!;
        seat.AnchoredPosition = seat.AnchoredPosition with { X = MathF.CopySign(seat.AnchoredPosition.X, goal) };
        var from = _tilt;
        Tween.Kill(this);
        Tween.Run(TiltTime, done => Tilt(from + (goal - from) * done)).WithEase(Ease.OutBack).WithTarget(this);
    }

    /// <param name="degrees">The right side goes down.</param>
    void Tilt(float degrees)
    {
        _tilt = degrees;
        var sunk = MathF.Sin(degrees * MathF.PI / 180) * Beam.Width / 2;
        Beam.Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -degrees * MathF.PI / 180);
        (Left.AnchoredPosition, Right.AnchoredPosition) = (_left + new Vector2(0, sunk), _right - new Vector2(0, sunk));
    }
}
