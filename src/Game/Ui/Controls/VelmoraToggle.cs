using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Is on or off. In a <see cref="VelmoraToggleGroup"/> that decides which others are on. Code that sets <see cref="isOn"/> causes neither sound nor event.
/// <code>&lt;VelmoraToggle style="chip" caption="力量" onClick="OnSort(1)"/&gt;</code>
/// </summary>
[Needs(typeof(Image))]
public class VelmoraToggle : Control, IPointerClick
{
    [Authored] private protected bool _isOn;

    /// <summary>In place of the looks that its style has for being on and being disabled.</summary>
    public Sprite? Select, MultiSelect, Disable;

    /// <summary>Seen only while it is on.</summary>
    public Graphic? Mark;

    /// <summary>Played when a touch switches it on and off; empty plays none.</summary>
    public string SelectSoundId = "tab", UnselectSoundId = "off";

    /// <summary>Runs after each click that it took, also when that changed nothing.</summary>
    public UIEvent OnClick = new();

    VelmoraToggleGroup? _group;

    public event Action Clicked
    {
        add => OnClick.Add(value);
        remove => OnClick.Remove(value);
    }

    public VelmoraToggleGroup? Group => _group;

    /// <summary>Several of its group are on.</summary>
    public bool isMultiSelect => _group is { AllowMultiSelect: true, SelectCount: > 1 };

    public virtual bool isOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            _isOn = value;
            UpdateSprite();
        }
    }

    protected override void Created()
    {
        base.Created();
        UpdateSprite();
        _group = Object.GetAbove<VelmoraToggleGroup>();
        _group?.Add(this);
    }

    protected override void Destroyed() => _group?.Remove(this);

    protected override void ShowState(ControlState state, bool instant) => UpdateSprite();

    /// <summary>Shows whether it is on, and whether it can be used.</summary>
    public virtual void UpdateSprite()
    {
        Mark?.SetActive(_isOn);
        if (TargetGraphic is not Image image)
            return;
        image.Show(FrameLook.On, _isOn);
        image.OverrideSprite = !Interactable ? Disable : !_isOn ? null : isMultiSelect ? MultiSelect ?? Select : Select;
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (!CanBeUsed)
            return;
        if (_group is not null)
            _group.NotifyToggleOn(this);
        else
            Flip();
        OnClick.Invoke();
    }

    /// <summary>Changes it with its sound.</summary>
    internal void Flip()
    {
        isOn = !isOn;
        PlaySound();
    }

    public void PlaySound()
    {
        var sound = isOn ? SelectSoundId : UnselectSoundId;
        if (sound.Length > 0)
            AudioManager.PlaySound(SoundABName.SoundFxUI, sound);
    }
}
