using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Gives a toggle a picture for being on, in place of the look that its style has for it.
/// <code>&lt;Toggle with="ToggleSpriteSwap" ToggleSpriteSwap.selectedSprite="icon_job/pack#sign_status_31"/&gt;</code>
/// </summary>
public sealed class ToggleSpriteSwap : Component
{
    /// <summary>Whether it is on at first.</summary>
    public bool DefaultState;

    /// <summary>Left out, that of its own object.</summary>
    public Toggle? targetToggle;

    /// <summary>Left out, the toggle's own picture is only seen while it is on.</summary>
    public Sprite? selectedSprite;

    protected override void FirstActive()
    {
        if ((targetToggle ??= Get<Toggle>()) is not { } toggle)
            return;
        toggle.ShowsStates = false;
        toggle.Changed += OnTargetToggleValueChanged;
        if (DefaultState)
            toggle.IsOn = true;
        OnTargetToggleValueChanged(toggle.IsOn);
    }

    /// <summary>Also called by code that has set the toggle without telling anybody.</summary>
    public void OnTargetToggleValueChanged(bool isOn)
    {
        if (targetToggle?.TargetGraphic is not Image image)
            return;
        if (selectedSprite is null)
            image.IsEnabled = isOn;
        else
            image.OverrideSprite = isOn ? selectedSprite : null;
    }
}
