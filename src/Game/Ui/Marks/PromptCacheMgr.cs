using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Remembers what waits for the player, and puts the marks that say so on buttons, tabs, items and things of the scene.
/// <code>
/// PromptCacheMgr.Instance.SetPrompt(PromptSet.Mailbox_NewMail, true);
/// PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.Mailbox, mailbox.Object, new(0, 1.6f, 0));
/// </code>
/// </summary>
public sealed partial class PromptCacheMgr : Component
{
    const float FadeTime = 0.1f;

    /// <summary>Marks that are copied: on buttons, on new items, over things of the scene.</summary>
    public SceneObject ExclamationMark_small = null!, NewItemMark = null!, ExclamationMark = null!;

    readonly Dictionary<(PromptGet, object?), SceneObject> _created = [];

    public static PromptCacheMgr Instance => VelmoraUIRoot.instance.uiPrompts;

    PromptDefine _cache = new();

    /// <summary>Begins anew when the player's preferences were deleted.</summary>
    public PromptDefine Cache
    {
        get
        {
            if (!CacheExist)
            {
                _cache = new();
                SaveCache();
            }
            return _cache;
        }
    }

    public bool CacheExist => Preferences.Has(VelmoraPPKey.PROMPT_CACHE);

    protected override void Created()
    {
        _cache = GetCache();
        SaveCache();
        EventManager.RegisterEvent(EventID.ItemGained, OnItemGained);
    }

    protected override void Destroyed() => EventManager.UnRegisterEvent(EventID.ItemGained, OnItemGained);

    void OnItemGained(string uid) => SetPrompt(PromptSet.Inventory_NewItems, true, uid);

    public PromptDefine GetCache() => PromptDefine.Read(Preferences.GetText(VelmoraPPKey.PROMPT_CACHE, "{}"));

    public void SaveCache() => Preferences.Set(VelmoraPPKey.PROMPT_CACHE, _cache.ToJson());

    /// <summary>Shows a mark exactly while something waits. Whoever changes that later looks again without a target.</summary>
    /// <param name="_key">What the mark is about.</param>
    /// <param name="_target">What it stands on. Left out, an existing mark stays where it is.</param>
    /// <param name="_posAdjust">From the upper right corner of a button, the upper left one of an item, or a thing's own place, in metres.</param>
    /// <param name="_param">What this kind needs besides.</param>
    public void UpdatePromptMark(PromptGet _key, SceneObject? _target = null, Vector3 _posAdjust = default, object? _param = null)
    {
        var (isShown, isOverScene) = (IsShowPrompt(_key, _param), IsOverScene(_key));
        if (_target is not null && !isOverScene)
            HideOthers(_key, _target, _param);
        if (!_created.TryGetValue((_key, _param), out var mark) || mark.IsDestroyed)
        {
            if (_target is null)
                return;
            mark = isOverScene ? ExclamationMark.Copy(Object, active: false) : (_key == PromptGet.Inventory_Item ? NewItemMark : ExclamationMark_small)
                .Copy(_target, active: false);
            _created[(_key, _param)] = mark;
        }
        mark.SetActive(isShown);
        if (_target is not null && isOverScene)
            mark.GetOrAdd<OverThing>().Follow(_target, _posAdjust);
        else if (_target is not null)
        {
            mark.SetParent(_target, keepWorld: false);
            mark.Get<UIRect>()!.AnchoredPosition = new(_posAdjust.X, _posAdjust.Y);
        }
    }

    /// <summary>A mark on a button for something that its owner knows by itself.</summary>
    public void Mark(SceneObject button, bool waits, Vector3 posAdjust)
    {
        if (!_created.TryGetValue((default, button), out var mark) && waits)
        {
            mark = _created[(default, button)] = ExclamationMark_small.Copy(button, active: false);
            mark.Get<UIRect>()!.AnchoredPosition = new(posAdjust.X, posAdjust.Y);
        }
        mark?.SetActive(waits);
    }

    /// <summary>A cell that now shows another item has lost the mark of the last one.</summary>
    void HideOthers(PromptGet key, SceneObject target, object? param)
    {
        foreach (var ((otherKey, otherParam), mark) in _created)
            if (otherKey == key && mark.Parent == target && !Equals(otherParam, param))
                mark.SetActive(false);
    }

    static bool IsOverScene(PromptGet key) =>
        key is PromptGet.Mission or PromptGet.Leaderboard or PromptGet.UIBoard or PromptGet.Mailbox or PromptGet.VIP or PromptGet.Character_Out
        or PromptGet.Smithy_Out or PromptGet.Hero or PromptGet.Gacha or PromptGet.Inventory_Out or PromptGet.NPC_Unit;

    /// <summary>Shows or hides all marks over the scene together, for screens that cover it.</summary>
    public void Set3DPrompt(bool _active) => GetOrAdd<CanvasGroup>().FadeTo(_active ? 1 : 0, FadeTime);

    /// <summary>Removes all marks over the scene, and forgets those that went with a screen.</summary>
    public void DelAll3DPrompts()
    {
        foreach (var (key, mark) in _created.ToArray())
            if (IsOverScene(key.Item1) || mark.IsDestroyed)
            {
                mark.Destroy();
                _created.Remove(key);
            }
        Set3DPrompt(true);
    }
}
