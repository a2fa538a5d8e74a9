using System.Numerics;

namespace Velmora.Engine;

/// <summary>Chooses a value by dragging. Its fill (an image) and its handle follow the value.</summary>
[Needs(typeof(Image))]
public class Slider : Control, IBeginDrag, IDrag
{
    [Authored] float _value, _minimum, _maximum = 1;

    public Image? Fill;
    public UIRect? Handle;
    /// <summary>Takes whole numbers only.</summary>
    public bool WholeNumbers;
    public UIEvent<float> OnChange = new();

    public event Action<float> Changed
    {
        add => OnChange.Add(value);
        remove => OnChange.Remove(value);
    }

    public float Minimum { get => _minimum; set { _minimum = value; Value = _value; } }
    public float Maximum { get => _maximum; set { _maximum = value; Value = _value; } }

    /// <summary>Changing it tells everybody who listens, also when code does it.</summary>
    public float Value
    {
        get => _value;
        set
        {
            if (SetQuietly(value))
                OnChange.Invoke(_value);
        }
    }

    /// <summary>0 to 1.</summary>
    public float Share
    {
        get => _maximum > _minimum ? (_value - _minimum) / (_maximum - _minimum) : 0;
        set => Value = _minimum + value * (_maximum - _minimum);
    }

    /// <summary>Changes it without telling anybody; false when it stays.</summary>
    public bool SetQuietly(float value)
    {
        if (WasCreated)             // before that, the limits may still be to come
            value = Math.Clamp(WholeNumbers ? MathF.Round(value) : value, _minimum, Math.Max(_minimum, _maximum));
        var changes = value != _value;
        _value = value;
        Show();
        return changes;
    }

    protected override void Created()
    {
        base.Created();
        SetQuietly(_value);
    }

    void Show()
    {
        if (Fill is not null)
            Fill.FillAmount = Share;
        if (Handle is not null)
            (Handle.AnchorMin, Handle.AnchorMax) = (new(Share, 0.5f), new(Share, 0.5f));
    }

    private protected override void Show(FrameLook look, bool isOn)
    {
        base.Show(look, isOn);
        Fill?.Show(look, isOn);
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        Follow(e);
    }

    public void OnBeginDrag(PointerEvent e) { }

    public void OnDrag(PointerEvent e) => Follow(e);

    void Follow(PointerEvent e)
    {
        if (!CanBeUsed)
            return;
        var rect = Get<UIRect>()!;
        var at = Object.ToLocal(new Vector3(e.Position, 0));
        Share = Math.Clamp((at.X - rect.Area.Min.X) / Math.Max(rect.Width, 1), 0, 1);
    }
}
