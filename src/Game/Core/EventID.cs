namespace Velmora.Game;

/// <summary>What can happen. Behind each: the arguments that go with it. The numbers are fixed: add at the end.</summary>
public enum EventID
{
    Test,                           // int: the frame
    PlayerDataLevel,                // int: the new level
    PlayerDataExp,                  // int: the new experience
    PlayerDataCoins,                // nothing: any balance may have changed
    PlayerDataMoney,                // int: the new balance; so for all coins below
    PlayerDataDiamond,
    PlayerDataDiamondFree,
    PlayerDataTopaz,
    PlayerDataDragonPoint,
    PlayerDataArenaPoint,
    PlayerDataUlulu,
    PlayerDataZelPoint,
    PlayerDataLoyaltyPoint,
    PlayerDataOasisPoint,
    PlayerDataTreePoint,
    PlayerDataLionPoint,
    PlayerDataKingPoint,
    PlayerDataUluluPoint,
    PlayerDataListItemData,         // never sent
    PlayerDataEquipmentData,        // PlayerData or FriendData: whose equipment changed
    PlayerDataListContract,         // List<ContractData>
    PlayerDataStats,                // Stats, string: the owner's user id; a third value, true, when the character screen appears
    PlayerDataLuckyBag,             // nothing
    SetSceneUI,                     // SceneUI, NONE for the plain hub; some add an int (p_1 of the NPC, an item type) or a user id
    SwitchLoungeBarTargetGuest,     // string: user id of the guest to face, or ""
    SearchStart,                    // FriendData: found by name
    SearchEnd,                      // nothing
    RecruitSuccess,                 // string: user id of the recruited guest
    RecruitUpdate,                  // nothing
    InvitationUpdate,               // true
    RecruitModelFinish,             // string: user id of the guest whose model is ready
    SwitchBartenderAction,          // nothing
    SetBlurCamera,                  // int: id of the screen that wants a blurred picture of the scene, 0 to stop
    UpdateBlurTexture,              // int: id of the screen that asked; the picture
    SetBlurUICamera,                // int: id of the screen that wants a blurred picture of the screens below it, 0 to stop
    UpdateBlurUITexture,            // int: id of the screen that asked; the picture
    ForceUpdateCamera,              // never sent
    SetCharacterAvatar,             // bool: show the castle's own knight
    CreateCharacterBtn,             // the pressed CreateCharacterBtn
    CreateCharacterColorBtn,        // bool: the chosen eyes can be coloured
    CreateCharacterBtnChangeIcon,   // EGender
    CreateCharacterCamera,          // the place of the camera
    UpdateCreateCharacterBtn,       // type of button, int: its value
    SetMainUITip,                   // bool: show the hints on the hub's buttons
    SetExpVaultHint,                // bool: the vault holds something
    SetExpVaultFullHint,            // bool: the vault holds more than 99998
    CraftComplete,                  // nothing
    LockItem,                       // nothing
    ShowNpcDialog,                  // int: a Dialog row
}
