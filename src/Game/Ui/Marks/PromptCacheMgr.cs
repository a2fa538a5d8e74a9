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
    const string PROMPT_CACHE_KEY = "PROMPT_CACHE";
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

    public bool CacheExist => Preferences.Has(PROMPT_CACHE_KEY);

    protected override void Created()
    {
        _cache = GetCache();
        SaveCache();
    }

    public PromptDefine GetCache() => PromptDefine.Read(Preferences.GetText(PROMPT_CACHE_KEY, "{}"));

    public void SaveCache() => Preferences.Set(PROMPT_CACHE_KEY, _cache.ToJson());

    /// <summary>Shows a mark exactly while something waits; made when it is first needed.</summary>
    /// <param name="_key">What the mark is about.</param>
    /// <param name="_target">What it stands on. Left out, an existing mark stays where it is.</param>
    /// <param name="_posAdjust">From the upper right corner of a button, the upper left one of an item, or a thing's own place, in metres.</param>
    /// <param name="_param">What this kind needs besides.</param>
    public void UpdatePromptMark(PromptGet _key, SceneObject? _target = null, Vector3 _posAdjust = default, object? _param = null)
    {
        var isShown = IsShowPrompt(_key, _param);
        if (!_created.TryGetValue((_key, _param), out var mark) || mark.IsDestroyed)
        {
            if (_target is null || !isShown)
                return;
            mark = IsOverScene(_key) ? ExclamationMark.Copy(Object) : (_key == PromptGet.Inventory_Item ? NewItemMark : ExclamationMark_small).Copy(_target);
            _created[(_key, _param)] = mark;
        }
        else if (_target is not null && !IsOverScene(_key))
            mark.SetParent(_target, keepWorld: false);
        if (!IsOverScene(_key))
            mark.Get<UIRect>()!.AnchoredPosition = new(_posAdjust.X, _posAdjust.Y);
        else if (_target is not null)
            _target.GetOrAdd<MarkedThing>().Carry(mark, _posAdjust);
        mark.SetActive(isShown);
    }

    static bool IsOverScene(PromptGet key) => key is PromptGet.Mission or PromptGet.Leaderboard or PromptGet.UIBoard or PromptGet.Mailbox or PromptGet.VIP or PromptGet.Character_Out
        or PromptGet.Smithy_Out or PromptGet.Hero or PromptGet.Gacha or PromptGet.Inventory_Out or PromptGet.NPC_Unit;

    /// <summary>Shows or hides all marks over the scene together, for screens that cover it.</summary>
    public void Set3DPrompt(bool _active) => GetOrAdd<CanvasGroup>().FadeTo(_active ? 1 : 0, FadeTime);

    /// <summary>Removes all marks over the scene. Those of things that are destroyed go by themselves.</summary>
    public void DelAll3DPrompts()
    {
        foreach (var (key, mark) in _created.ToArray())
            if (IsOverScene(key.Item1))
            {
                mark.Destroy();
                _created.Remove(key);
            }
        Set3DPrompt(true);
    }
}

/// <summary>Keeps a mark over a thing of the scene, wherever the camera looks from; the mark goes with it.</summary>
sealed class MarkedThing : Component
{
    SceneObject? _mark;
    Vector3 _offset;

    public void Carry(SceneObject mark, Vector3 offset)
    {
        if (_mark != mark)
            _mark?.Destroy();
        (_mark, _offset) = (mark, offset);
        Step();
    }

    protected override void Step()
    {
        if (_mark is not { IsActive: true } mark)
            return;
        var at = Object.Position + _offset;
        mark.Position = VelmoraUIRoot.instance.Position3DTo2D(at);
        mark.LocalScale = Camera.Main?.WorldToScreen(at).Z > 0 ? Vector3.One : Vector3.Zero;          // nothing behind the camera is marked
    }

    protected override void Destroyed() => _mark?.Destroy();
}
