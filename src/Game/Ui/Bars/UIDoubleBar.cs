using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A bar that also shows what its value will become.</summary>
public sealed class UIDoubleBar : UIBar
{
    /// <summary>Lies below the value.</summary>
    public Image BarPreview = null!;

    [Authored] float _previewAmount;
    Tween? _previewChange;

    public float PreviewAmount => _previewAmount;

    protected override void Created()
    {
        base.Created();
        SetPreview(_previewAmount, isTween: false);
    }

    public override void SetValue(float amount, bool isTween)
    {
        _previewChange?.Complete();
        Bar.SetActive(true);
        base.SetValue(amount, isTween);
    }

    /// <param name="amount">Never less than the value.</param>
    /// <param name="isTween">Whether it runs there.</param>
    public void SetPreview(float amount, bool isTween)
    {
        Change?.Complete();
        _previewChange?.Kill();
        var target = Math.Clamp(amount, Math.Min(Amount, Max), Max);
        if (isTween)
            _previewChange = Run(_previewAmount, target, ShowPreview);
        else
            ShowPreview(target);
    }

    /// <summary>A preview that has got into a later round than the value is seen alone.</summary>
    void ShowPreview(float amount)
    {
        _previewAmount = amount;
        BarPreview.FillAmount = GetShowAmount(amount);
        Bar.SetActive(amount <= Amount || amount < MathF.Ceiling(Amount));
    }

    /// <summary>While the value is in an earlier round than the preview, that is seen full.</summary>
    public override void SetBarAmount(float value)
    {
        base.SetBarAmount(value);
        BarPreview.FillAmount = value < MathF.Floor(_previewAmount) ? 1 : value < _previewAmount ? GetShowAmount(_previewAmount) : 0;
    }
}
