using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Spreads a share, 0 to 1, over several layers: those below are full, the uppermost that is seen shows the rest. For those who live more than once.
/// <code>&lt;UIMultiLayerBar style="bar" bar="BarGroup_0" size="440 40"&gt;&lt;Image name="BarGroup_0" style="barRed"
/// margin="6"/&gt;&lt;Image name="BarGroup_1" style="barOrange" margin="6"/&gt;&lt;/UIMultiLayerBar&gt;</code>
/// </summary>
public sealed class UIMultiLayerBar : UIBar
{
    const float TWEEN_TIME = 1;

    /// <summary>The lowest first.</summary>
    public Image[] BarGroup = [];

    [Authored] int _barLimit;

    /// <summary>How many of the layers are used; 0 uses them all.</summary>
    public void SetBarLimit(int barLimit)
    {
        _barLimit = Math.Clamp(barLimit, 0, BarGroup.Length);
        SetBarAmount(Amount);
    }

    public override void SetBarAmount(float value)
    {
        var limit = _barLimit > 0 ? _barLimit : BarGroup.Length;
        var left = limit * value;
        for (var i = 0; i < BarGroup.Length; i++, left--)
        {
            BarGroup[i].SetActive(i < limit && (i == 0 || left > 0));
            BarGroup[i].FillAmount = Math.Clamp(left, 0, 1);
        }
    }

    public override void SetValue(float amount, bool isTween)
    {
        Change?.Kill();
        var (from, to) = (Amount, Math.Clamp(amount, 0, 1));
        if (isTween)
            Change = Tween.Run(TWEEN_TIME, share => SetAmount(from + (to - from) * share)).WithEase(Ease.InOutQuint).WithTarget(this);
        else
            SetAmount(to);
    }
}
