namespace Velmora.Engine;

public enum ControlState { Normal, Highlighted, Pressed, Disabled }

/// <summary>
/// Something the player operates. It knows what it does and in which state it is; how a state looks is the theme's matter,
/// or that of the sprites set here.
/// </summary>
[Needs(typeof(UIRect))]
public abstract class Control : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    const float PressTime = 0.06f, ReleaseTime = 0.12f;

    [Authored] bool _interactable = true;
    bool _isPressed, _isPointedAt;

    /// <summary>What shows its states; the graphic on its own object when nothing else is named.</summary>
    public Graphic? TargetGraphic;
    public Sprite? HighlightedSprite, PressedSprite, DisabledSprite;

    /// <summary>Off when other code shows the states: then none of the sprites above is put on the target graphic.</summary>
    public bool ShowsStates = true;

    /// <summary>Its own switch; the canvas groups above it can switch it off, too.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            Refresh();
        }
    }

    public ControlState State { get; private set; }

    /// <summary>How far it is pressed, and lit by the pointer, 0 to 1; moves a little in every frame that is drawn.</summary>
    internal float Press { get; private set; }
    internal float Hover { get; private set; }

    internal void Animate(float seconds)
    {
        Press = Approach(Press, State == ControlState.Pressed, seconds);
        Hover = Approach(Hover, State == ControlState.Highlighted, seconds);
    }

    static float Approach(float now, bool isOn, float seconds) =>
        Math.Clamp(now + (isOn ? seconds / PressTime : -seconds / ReleaseTime), 0, 1);

    /// <summary>The words on it: the text of a label "Caption", made when there is none.</summary>
    public string Caption
    {
        get => CaptionLabel?.Text ?? "";
        set => (CaptionLabel ?? MakeCaption()).Text = value;
    }

    public Label? CaptionLabel => Object.Child("Caption")?.Get<Label>();

    Label MakeCaption()
    {
        var label = new SceneObject("Caption", Object) { Layer = Object.Layer }.Add<Label>();
        label.Rect.Fill();
        return label;
    }

    /// <summary>Interactable, and all groups above it are.</summary>
    public bool CanBeUsed => _interactable && Groups.AreInteractable(Object);

    protected override void Created()
    {
        TargetGraphic ??= Get<Graphic>();
        if (TargetGraphic is not null)
            TargetGraphic.Control = this;
    }

    protected override void Enabled() => Refresh(instant: true);

    protected override void Disabled() => _isPressed = _isPointedAt = false;

    /// <summary>Shows a new state. The default puts the state's sprite on the target graphic; subclasses may replace it whole.</summary>
    protected virtual void ShowState(ControlState state, bool instant)
    {
        if (ShowsStates && TargetGraphic is Image image && (HighlightedSprite ?? PressedSprite ?? DisabledSprite) is not null)
            image.OverrideSprite = state switch
            {
                ControlState.Highlighted => HighlightedSprite,
                ControlState.Pressed => PressedSprite,
                ControlState.Disabled => DisabledSprite,
                _ => null,
            };
    }

    /// <summary>Tells the theme's frame about a state of the control.</summary>
    private protected virtual void Show(FrameLook look, bool isOn) => (TargetGraphic as Image)?.Show(look, isOn);

    /// <summary>Looks anew which state it is in; called when a group above changed, too.</summary>
    protected internal void Refresh(bool instant = false)
    {
        var state = !CanBeUsed ? ControlState.Disabled
            : _isPressed ? ControlState.Pressed
            : _isPointedAt ? ControlState.Highlighted
            : ControlState.Normal;
        if (state == State && !instant)
            return;
        State = state;
        Show(FrameLook.Disabled, state == ControlState.Disabled);
        if (WasCreated)
            ShowState(state, instant);
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        _isPressed = true;
        Refresh();
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        _isPressed = false;
        Refresh();
    }

    public virtual void OnPointerEnter(PointerEvent e)
    {
        _isPointedAt = true;
        Refresh();
    }

    public virtual void OnPointerExit(PointerEvent e)
    {
        _isPointedAt = false;
        Refresh();
    }
}

static class Groups
{
    public static bool AreInteractable(SceneObject at)
    {
        for (var above = at; above is not null; above = above.Parent)
            if (above.Get<CanvasGroup>() is { Interactable: false, IsEnabled: true })
                return false;
        return true;
    }
}
