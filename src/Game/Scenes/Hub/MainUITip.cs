using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Explains the main screen's buttons, with other hints in each kind of hub scene.</summary>
public sealed class MainUITip : Component
{
    const float FadeTime = 0.1f;

    /// <summary>Town, bar, castle.</summary>
    public List<CanvasGroup> TipGroups = [];

    public int CurIdx { get; private set; } = -1;

    /// <summary>The player wants to see them.</summary>
    public bool IsShowTip { get; private set; } = true;

    CanvasGroup? Current => CurIdx < 0 ? null : TipGroups[CurIdx];

    public void Init(bool _isShowTip) => IsShowTip = _isShowTip;

    public void ShowTip(VelmoraSceneBase? _curScene)
    {
        var group = _curScene is VelmoraNpcSceneBase hub && hub.HintGroup < TipGroups.Count ? hub.HintGroup : -1;
        if (group != CurIdx)
            HideTip();
        CurIdx = group;
        if (group < 0)
            Log.Warning($"<color=red><b>:: MainUITip Warning ::</b> --> Cannot find the scene name '{_curScene?.Name}' in the preset list.</color>");
        else if (IsShowTip)
            FadeIn();
    }

    void FadeIn()
    {
        foreach (var mark in Current!.Object.AllBelow<MainUITipLock>())
            mark.Check();
        Current.FadeTo(1, FadeTime);
    }

    public void HideTip() => Current?.FadeTo(0, FadeTime);

    public new void SetActive(bool _show)
    {
        if (_show == IsShowTip)
            return;
        IsShowTip = _show;
        if (_show && Current is not null)
            FadeIn();
        else
            HideTip();
    }
}

/// <summary>A lock on a hint, until that part of the game opens.</summary>
public sealed class MainUITipLock : Component
{
    public ProgressLockType Type;
    public Graphic Lock = null!;

    protected override void FirstActive() => Check();

    public void Check() => Lock.SetActive(!ProgressLock.IsOpen(Type));
}
