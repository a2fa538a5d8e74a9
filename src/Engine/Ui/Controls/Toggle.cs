namespace Velmora.Engine;

/// <summary>Is on or off. In a <see cref="ToggleGroup"/> only one is on.</summary>
[Needs(typeof(Image))]
public class Toggle : Control, IPointerClick
{
    [Authored] bool _isOn;

    /// <summary>Seen only while it is on: a tick, a raised face.</summary>
    public Graphic? Mark;
    public ToggleGroup? Group;
    public UIEvent<bool> OnChange = new();

    public event Action<bool> Changed
    {
        add => OnChange.Add(value);
        remove => OnChange.Remove(value);
    }

    /// <summary>Changing it tells everybody who listens, also when code does it.</summary>
    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value || !value && Group is { AllowSwitchOff: false } group && group.IsOnlyOne(this))
                return;
            SetQuietly(value);
            if (!WasCreated)
                return;
            if (value)
                Group?.SwitchOffOthers(this);
            OnChange.Invoke(value);
        }
    }

    /// <summary>Changes it without telling anybody.</summary>
    public void SetQuietly(bool isOn)
    {
        _isOn = isOn;
        ShowMark();
    }

    protected override void Created()
    {
        base.Created();
        Group ??= Object.GetAbove<ToggleGroup>();
        Group?.Members.Add(this);
        ShowMark();
    }

    protected override void Destroyed() => Group?.Members.Remove(this);

    void ShowMark()
    {
        Mark?.SetActive(_isOn);
        Show(FrameLook.On, _isOn);
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (CanBeUsed)
            IsOn = !IsOn;
    }
}

/// <summary>Of the toggles in it, only one is on.</summary>
public class ToggleGroup : Component
{
    internal readonly List<Toggle> Members = [];

    /// <summary>Whether the one that is on can be switched off.</summary>
    public bool AllowSwitchOff;

    public IReadOnlyList<Toggle> Toggles => Members;

    public Toggle? Chosen => Members.Find(static toggle => toggle.IsOn);

    internal bool IsOnlyOne(Toggle toggle) => toggle.IsOn && Members.Contains(toggle);

    internal void SwitchOffOthers(Toggle chosen)
    {
        for (var i = 0; i < Members.Count; i++)
            if (Members[i] is { IsOn: true } other && other != chosen)
            {
                other.SetQuietly(false);
                other.OnChange.Invoke(false);
            }
    }
}
