using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// The button of all screens: clicks with a sound, and can belong to a part of the game that opens later.
/// <code>&lt;VelmoraButton style="gold" caption="強化" onClick="OnImprove" unlockType="Craft"/&gt;</code>
/// </summary>
public class VelmoraButton : Button
{
    /// <summary>Played on each click; empty plays none.</summary>
    public string m_SoundId = "sound001";

    /// <summary>The part of the game that must be open. A click on a locked button says what opens it.</summary>
    public ProgressLockType UnlockType;

    /// <summary>Seen while it is locked; a lock in place of the caption when there is none.</summary>
    public Graphic? LockImg;

    /// <summary>Whether it jumps towards the player when clicked, and how.</summary>
    public bool UseTween;
    public Vector2 StartScale = Vector2.One, EndScale = new(1.15f);
    public float Duration = 0.14f;

    bool _isOpen = true, _isGrey;

    /// <summary>As looked up when it was first shown, or last by <see cref="UpdateLockState"/>.</summary>
    public bool isOpen => _isOpen;

    protected override void FirstActive()
    {
        if (UnlockType != ProgressLockType.None)
            UpdateLockState();
    }

    /// <summary>Looks anew whether its part of the game is open.</summary>
    public void UpdateLockState()
    {
        _isOpen = ProgressLock.IsOpen(UnlockType);
        if (!_isOpen)
            LockImg ??= FeatureLock.Mark(this, besideCaption: false);
        LockImg?.SetActive(!_isOpen);
        CaptionLabel?.SetActive(_isOpen);
        Refresh(instant: true);
    }

    /// <summary>Greys it out and lets no touch reach it.</summary>
    public void SetGreyButton(bool enable)
    {
        _isGrey = enable;
        if (TargetGraphic is not null)
            TargetGraphic.CatchesTouches = !enable;
        Refresh(instant: true);
    }

    protected override void ShowState(ControlState state, bool instant)
    {
        base.ShowState(state, instant);
        if (!_isOpen || _isGrey)
            (TargetGraphic as Image)?.Show(FrameLook.Disabled, true);
    }

    public override void OnPointerClick(PointerEvent e)
    {
        if (!CanBeUsed)
            return;
        if (m_SoundId.Length > 0)
            AudioManager.PlaySound(SoundABName.SoundFxUI, m_SoundId);
        if (UseTween)
            Pop();
        if (_isOpen)
            base.OnPointerClick(e);
        else
            FeatureLock.Explain(UnlockType);
    }

    void Pop()
    {
        Tween.Kill(Object);
        Object.LocalScale = new(StartScale, 1);
        Object.ScaleTo(new Vector3(EndScale, 1), Duration).WithEase(UIDefineData.VelmoraTweenButtonEaseCurve);
    }
}

/// <summary>One that jumps towards the player when it is clicked.</summary>
public class VelmoraTweenButton : VelmoraButton
{
    public VelmoraTweenButton() => UseTween = true;
}
