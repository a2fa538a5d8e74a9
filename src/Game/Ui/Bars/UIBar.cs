using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Shows a value whose whole part counts filled rounds and whose rest fills the bar:
/// 2.5 of 3 levels is a half full bar. A change runs through every round in between.
/// <code>&lt;UIBar style="bar" size="440 28"&gt;&lt;Image name="Bar" style="barGreen" margin="5"/&gt;&lt;/UIBar&gt;</code>
/// </summary>
[Needs(typeof(Image))]
public class UIBar : Component
{
    const float TWEEN_TIME = 0.5f, END_TWEEN_TIME = 0.8f;         // seconds of a whole round, and of the last stretch
    const string Rising = "sound014";

    public Image Bar = null!;

    /// <summary>Rides on the end of the filling.</summary>
    public UIRect? Sign;

    [Authored] float _amount;
    [Authored] int _max = 1;

    private protected Tween? Change;

    /// <summary>As it is seen now, also in the middle of a change.</summary>
    public float Amount => _amount;

    /// <summary>How many rounds there are.</summary>
    public int Max => _max;

    public void SetMax(int max) => _max = Math.Max(max, 1);

    protected override void Created()
    {
        if (Sign is not null)
        {
            Sign.Object.SetParent(Bar.Object, keepWorld: false);
            Sign.AnchoredPosition = default;
        }
        SetBarAmount(_amount);
    }

    /// <summary>How full the bar is for a value: a whole value begins a new round, only the last one is seen full.</summary>
    public float GetShowAmount(float amount) => Math.Clamp(amount, 0, _max) is var value && value < _max ? value % 1 : 1;

    /// <summary>Draws the bar for a value that it doesn't have.</summary>
    public virtual void SetBarAmount(float value)
    {
        Bar.FillAmount = GetShowAmount(value);
        if (Sign is not null)
            Sign.AnchorMin = Sign.AnchorMax = new(Bar.FillAmount, 0.5f);
    }

    public virtual void SetValue(float amount, bool isTween)
    {
        Change?.Kill();
        var target = Math.Clamp(amount, 0, _max);
        if (isTween)
            Change = Run(_amount, target, SetAmount);
        else
            SetAmount(target);
    }

    private protected void SetAmount(float amount)
    {
        _amount = amount;
        SetBarAmount(amount);
    }

    /// <summary>Goes round by round from one value to another; it can be heard when it rises.</summary>
    private protected Tween? Run(float from, float to, Action<float> set)
    {
        if (from == to)
            return null;
        var (all, at, way) = (Sequence.Create(), from, Math.Sign(to - from));
        for (var next = way > 0 ? MathF.Floor(from + 1) : MathF.Ceiling(from - 1); (to - next) * way > 0; next += way)
            Stretch(next, Math.Min(Math.Abs(next - from), 1) * TWEEN_TIME, Ease.Linear);
        Stretch(to, END_TWEEN_TIME, Ease.OutCirc);
        if (way > 0 && Object.IsActive)
            all.OnStart(static () => AudioManager.PlaySoundLoop(SoundABName.SoundFxUI, Rising)).OnEnd(AudioManager.StopSoundLoop);
        return all.WithTarget(this);

        void Stretch(float end, float seconds, Ease ease)
        {
            var begin = at;
            all.Append(Tween.Run(seconds, share => set(begin + (end - begin) * share)).WithEase(ease));
            at = end;
        }
    }
}
