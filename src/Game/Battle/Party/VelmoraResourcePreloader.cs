using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Makes fights begin sooner: while the player stands in town, the knights who will
/// probably fight next are dressed out of sight, and the battle's screens fetched.
/// No battle takes them. They stay for the whole game, and with them everything that a battle's own need.
/// </summary>
public sealed class VelmoraResourcePreloader : TSingleton<VelmoraResourcePreloader>
{
    static readonly string[] Screens = [BattleUI.ASSET_NAME, DamageUI.ASSET_NAME, RoleSelectionUI.ASSET_NAME, BattleTalk.ASSET_NAME, BattleResultUI.ASSET_NAME];

    /// <summary>Knights by user id, whether they are ready or still on their way.</summary>
    readonly HashSet<string> preloadAvatarCache = [];

    bool _isRunning, _hasScreens;

    /// <summary>Off where no fight will follow.</summary>
    public bool UsePreload = true;

    protected override void Created()
    {
        base.Created();
        if (IsInstance)
            EventManager.RegisterEvent(VelmoraMessageMgr.Restarting, Forget);
    }

    protected override void Destroyed() => EventManager.UnRegisterEvent(VelmoraMessageMgr.Restarting, Forget);

    /// <summary>All assets go with the game that ends.</summary>
    void Forget() => Object.Destroy();

    /// <summary>Everything, one after the other, without anybody waiting for it.</summary>
    public void Begin()
    {
        if (UsePreload && !_isRunning)
            Run(PreloadAll());
    }

    IEnumerator PreloadAll()
    {
        _isRunning = true;
        yield return PreloadMainBattleAvatars();
        yield return PreloadAllBattleUIs();
        yield return PreloadPVPBattleAvatars();
        _isRunning = false;
    }

    /// <summary>The party of the last quest.</summary>
    public IEnumerator PreloadMainBattleAvatars()
    {
        foreach (var uid in RoleSelectionUI.LastParty(RoleSelectionUI.QuestParty))
            yield return KnightSetup(uid);
    }

    /// <summary>Those who fight for the player in the arena.</summary>
    public IEnumerator PreloadPVPBattleAvatars()
    {
        yield return VelmoraMessageMgr.RefreshArena();
        foreach (var uid in PlayerData.instance.PVPData?.MemberList.ToArray() ?? [])
            if (PlayerData.instance.IsOfOrder(uid))
                yield return KnightSetup(uid);
    }

    IEnumerator KnightSetup(string uid)
    {
        if (preloadAvatarCache.Add(uid))
            yield return BattleKnight.Make(Object, uid, static knight => knight.SetActive(false));
    }

    public IEnumerator PreloadAllBattleUIs()
    {
        if (_hasScreens)
            yield break;
        _hasScreens = true;
        foreach (var screen in Screens)
            yield return ResourceManager.StartLoad<SceneObject>(UICanvasBase.ASSETBUNDLE_NAME, screen);
    }
}
