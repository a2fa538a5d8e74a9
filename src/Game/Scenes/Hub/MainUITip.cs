using System.Numerics;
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
        foreach (var name in Current.Object.AllBelow<MainUITipPlace>())
            name.Find();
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

/// <summary>The name of a thing that stands elsewhere in each town, near the top of what can be touched of it.</summary>
public sealed class MainUITipPlace : Component
{
    const float Height = .85f;                                      // of the thing's own

    /// <summary>What the thing is called in the scene.</summary>
    public string Thing = "";

    public void Find()
    {
        var thing = VelmoraSceneManager.instance.CurScene?.Object.Find(Thing)?.Get<BoxCollider>();
        SetActive(thing is not null);
        if (thing is not null)
            GetOrAdd<OverThing>().Follow(thing.Object, new Vector3(0, thing.Size.Y * Height, 0));
    }
}
