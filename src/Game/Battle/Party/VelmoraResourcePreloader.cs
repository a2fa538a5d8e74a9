using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// While the player stands in town, it dresses the last party out of sight and reads the screens of a fight.
/// Fights make their own; what those are made of is at hand then. Nothing of it is loaded twice.
/// </summary>
public sealed class VelmoraResourcePreloader : TSingleton<VelmoraResourcePreloader>
{
    static readonly string[] Screens = [DamageUI.ASSET_NAME, BattleUI.ASSET_NAME, BattleTalk.ASSET_NAME, BattleResultUI.ASSET_NAME, RoleSelectionUI.ASSET_NAME];

    readonly HashSet<string> _knights = [], _screens = [];

    protected override void Created()
    {
        base.Created();
        if (IsInstance)
            EventManager.RegisterEvent(VelmoraMessageMgr.Restarting, Forget);
    }

    protected override void Destroyed() => EventManager.UnRegisterEvent(VelmoraMessageMgr.Restarting, Forget);

    /// <summary>All assets go with the game that ends.</summary>
    void Forget() => Object.Destroy();

    /// <summary>One after another; for routines.</summary>
    public IEnumerator PreloadMainBattleAvatars()
    {
        foreach (var uid in RoleSelectionUI.LastParty())
            if (_knights.Add(uid))
                yield return StartDress(uid);
    }

    IEnumerator StartDress(string uid)
    {
        var (player, friend) = (PlayerData.instance, PlayerData.instance.GetFriendData(uid));
        VelmoraAvatar? knight = null;
        yield return VelmoraAvatar.Make(Object, made => knight = made);
        if (knight is null)
            yield break;
        knight.SetupAvatar((friend is null ? player.KnightWithEquipment : friend.KnightWithEquipment) ?? new KnightData(), uid, _defaultEnable: false);
        yield return Wait.Until(() => !knight.IsAvatarLoading);
        knight.SetActive(false);
    }

    /// <inheritdoc cref="PreloadMainBattleAvatars"/>
    public IEnumerator PreloadAllBattleUIs()
    {
        foreach (var screen in Screens)
            if (_screens.Add(screen))
                yield return ResourceManager.StartLoad<SceneObject>(UICanvasBase.ASSETBUNDLE_NAME, screen, static (_, _, _) => { });
    }
}
