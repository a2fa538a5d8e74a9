using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// The castle: the player's knight at home, friends who came by, and a thing for each screen that opens here.
/// Wherever a screen is asked for, the camera goes to its thing.
/// </summary>
public sealed partial class S003 : CastleHall
{
    /// <summary>The chest, whose lid goes up while the player looks into it.</summary>
    public Animator? InventoryAnim;

    public ModelButton Character = null!, Chivalry = null!, Inventory = null!, Smithy = null!, RoundTable = null!, Gacha = null!;

    string _opened = "";

    public override int HintGroup => 2;

    VelmoraModelCamera[] Viewers => [FlowerpotCam, SwordCam, WeaponCam];

    protected override void FirstActive()
    {
        foreach (var viewer in Viewers)
            viewer.SetActive(false);
        foreach (var place in Members)
            SetTouch(place, isThere: false);                        // until a friend stands there
        SubscribeEvent(EventID.CraftComplete, OnCraftComplete);
        SubscribeEvent(EventID.SetCharacterAvatar, OnSetCharacterAvatar);
        SubscribeEvent(EventID.KnightsDressed, () => RefreshMemberAvatars(updatePlayer: true));
        SubscribeEvent(EventID.SetSceneUI, OnZoomIn);
        SubscribeEvent(EventID.PlayerDataLuckyBag, OnPlayerDataLuckyBag);
        PlayerData.instance.ItemMerged += OnItemMerged;
    }

    public override IEnumerator StartLoad(ILoadSceneArgs? args)
    {
        AudioManager.PlayBgm(BgmName.Capital);
        yield return StartOpenMain();
        yield return Wait.All(Run(StartLoadKept(KnightPage)), Run(StartLoadKept(Order)), Run(StartLoadPlayer()));
        ModelButton.SetModelButtonInScene(true);

        UpdateAllPrompts();
        yield return OpenUI(args);
        yield return base.StartLoad(args);
        VelmoraUIRoot.instance.SetLoadingUI(false, true, TellWhoCameAndWent);
        Run(StartShowMembers());
        foreach (var viewer in Viewers)
            yield return viewer.InitModel();
    }

    IEnumerator StartLoadPlayer()
    {
        VelmoraAvatar? knight = null;
        yield return VelmoraAvatar.Make(Character.Object, made => knight = made);
        if (knight is null)
            yield break;
        Player = knight;
        knight.SetupAvatar(PlayerData.instance.KnightWithEquipment, PlayerData.instance.Uid, _defaultEnable: false);
        yield return SetAfterAvatarReady(knight);
    }

    /// <summary>A knight appears when it is dressed.</summary>
    static IEnumerator SetAfterAvatarReady(VelmoraAvatar knight)
    {
        yield return Wait.Until(() => !knight.IsAvatarLoading);
        knight.SetActive(true);
        StandAtEase(knight);
    }

    /// <summary>Friends go when the player's knight does: the order shows one of them alone. A knight that is being dressed appears by itself.</summary>
    void OnSetCharacterAvatar(bool isShown)
    {
        foreach (var place in Members)
            place.SetActive(isShown);
        if (Player is { IsAvatarLoading: false } knight)
            knight.SetActive(isShown);
    }

    public override void Leave()
    {
        base.Leave();
        PlayerData.instance.ItemMerged -= OnItemMerged;
        CraftTimer.Stop();
        UICanvasBase.GetUI<MainUI>()?.Close();
    }
}
