using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What can happen that more than one feature has to know of. A feature's own events stand in its folder.</summary>
public static class EventID
{
    public static readonly GameEvent<int> PlayerDataLevel = new();                  // the new level
    public static readonly GameEvent<int> PlayerDataExp = new();

    /// <summary>Any balance may have changed. The next ones tell the new balance of one of them: see <see cref="PlayerData.EventOf"/>.</summary>
    public static readonly GameEvent PlayerDataCoins = new();
    public static readonly GameEvent<int> PlayerDataMoney = new(), PlayerDataDiamond = new(), PlayerDataDiamondFree = new(), PlayerDataTopaz = new(),
        PlayerDataDragonPoint = new(), PlayerDataArenaPoint = new(), PlayerDataUlulu = new(), PlayerDataZelPoint = new(), PlayerDataLoyaltyPoint = new(),
        PlayerDataOasisPoint = new(), PlayerDataTreePoint = new(), PlayerDataLionPoint = new(), PlayerDataKingPoint = new(), PlayerDataUluluPoint = new();

    /// <summary>The <see cref="PlayerData"/> or <see cref="FriendData"/> whose equipment changed.</summary>
    public static readonly GameEvent<object> PlayerDataEquipmentData = new();
    public static readonly GameEvent<List<ContractData>> PlayerDataListContract = new();
    public static readonly GameEvent<KnightStats> PlayerDataStats = new();
    public static readonly GameEvent PlayerDataLuckyBag = new();

    /// <summary>An item that the player didn't have before, by its uid.</summary>
    public static readonly GameEvent<string> ItemGained = new();
    public static readonly GameEvent LockItem = new();
    public static readonly GameEvent CraftComplete = new();

    /// <summary>What opens over a hub, or that the plain hub comes back.</summary>
    public static readonly GameEvent<SceneUI> SetSceneUI = new();

    /// <summary>A row of the Dialog table that somebody in the scene has for the player.</summary>
    public static readonly GameEvent<int> ShowNpcDialog = new();

    /// <summary>Whether the castle's own knight is seen.</summary>
    public static readonly GameEvent<bool> SetCharacterAvatar = new();

    /// <summary>Knights of the order wear or show something else: those who stand in the castle dress anew.</summary>
    public static readonly GameEvent KnightsDressed = new();

    /// <summary>Whether the hints on the hub's buttons are seen.</summary>
    public static readonly GameEvent<bool> SetMainUITip = new();

    /// <summary>Whether the vault holds something, and whether it is full.</summary>
    public static readonly GameEvent<bool> SetExpVaultHint = new(), SetExpVaultFullHint = new();

    /// <summary>An invitation has been answered: true when somebody has joined.</summary>
    public static readonly GameEvent<bool> InvitationUpdate = new();

    /// <summary>Who wants a blurred picture of the scene, or of everything on the screen; 0 wants none any more.</summary>
    public static readonly GameEvent<int> SetBlurCamera = new(), SetBlurUICamera = new();
    public static readonly GameEvent<BlurredPicture> UpdateBlurTexture = new(), UpdateBlurUITexture = new();
}

/// <param name="Stats">What the knight can do now.</param>
/// <param name="UserId">Its owner.</param>
/// <param name="IsAtOnce">It has just appeared: nothing counts up.</param>
public readonly record struct KnightStats(Stats Stats, string UserId, bool IsAtOnce = false);

/// <param name="Asker">The object that asked for it.</param>
/// <param name="Picture">Its own.</param>
public readonly record struct BlurredPicture(int Asker, Texture Picture);
