using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Shows its objects while it is on. One whose part of the game is still closed says what opens it.
/// <code>&lt;VelmoraTab style="tab" caption="武器" isOn="true" showObjs="Weapons"/&gt;</code>
/// </summary>
public class VelmoraTab : VelmoraToggle
{
    public ProgressLockType UnlockType;

    /// <summary>Seen while it is locked; a lock before the caption when there is none.</summary>
    public Graphic? LockImg;

    public List<SceneObject> ShowObjs = [];

    bool _looksLocked;

    public override bool isOn
    {
        get => _isOn;
        set
        {
            _isOn = value;
            UpdateSprite();
            ShowObjects();
        }
    }

    public bool IsProgressOpen() => ProgressLock.IsOpen(UnlockType);

    protected override void Created()
    {
        base.Created();
        if (!_isOn)
            ShowObjects();
    }

    protected override void FirstActive()
    {
        _looksLocked = !IsProgressOpen();
        if (_looksLocked)
            LockImg ??= FeatureLock.Mark(this, besideCaption: true);
        LockImg?.SetActive(_looksLocked);
        UpdateSprite();
        if (_isOn)
            ShowObjects();                                        // also what another tab, which is off, has hidden
    }

    void ShowObjects()
    {
        foreach (var shown in ShowObjs)
            shown.SetActive(_isOn);
    }

    public override void UpdateSprite()
    {
        base.UpdateSprite();
        if (_looksLocked)
            (TargetGraphic as Image)?.Show(FrameLook.Disabled, true);
    }

    public override void OnPointerClick(PointerEvent e)
    {
        if (!CanBeUsed)
            return;
        if (IsProgressOpen())
            base.OnPointerClick(e);
        else
            FeatureLock.Explain(UnlockType);
    }
}
