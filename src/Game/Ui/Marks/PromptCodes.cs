namespace Velmora.Game;

// group × 100 + n: 1 mall, 2 challenge, 3 mission, 4 leaderboard, 5 quest board, 6 mailbox,
// 7 VIP, 8 order, 9 character, 10 smithy, 11 heroes, 12 gacha, 13 inventory, 14 people

/// <summary>What can wait for the player. Behind each: what else it needs.</summary>
public enum PromptSet
{
    Mall_FirstOpen = 20101,
    Mall_NewProducts,                       // tab 1 to 4
    Mall_BuyCount,
    Mall_Out,                               // kept nowhere
    Challenge_CountRemain = 20201,
    Mission_RewardGot = 20301,
    Leaderboard_Updated = 20401,
    UIBoard_QuestAvalible = 20501,
    Mailbox_NewMail = 20601,
    VIP_RewardRemain = 20701,
    Chivalry_HasEvent = 20801,              // event 1 to 4
    Character_Learning = 20901,             // entry 1 to 5
    Smithy_HasCompleted = 21001,            // tab 1 to 3
    Hero_MissionExist = 21101,
    Hero_NewHero,
    Hero_HasDialog,
    Gacha_NewPool = 21201,
    Gacha_Free,
    Inventory_NewItems = 21301,             // item uid
    NPC_Unit = 21401,                       // id of an Npc row, as text
}

/// <summary>The marks that say so. Behind each: what else it needs; those with a * float over things of the scene.</summary>
public enum PromptGet
{
    Mall_Out = 10101,
    Mall_Page,                              // tab
    Mall_FirstOpen,
    Challenge = 10201,
    Mission = 10301,                        // *
    Leaderboard = 10401,                    // *
    UIBoard = 10501,                        // *
    Mailbox = 10601,                        // *
    VIP = 10701,                            // *
    Chivalry = 10801,
    Character_Out = 10901,                  // *
    Character_Page,                         // entry
    Smithy_Out = 11001,                     // *
    Smithy_Page,                            // tab
    Hero = 11101,                           // *
    Gacha = 11201,                          // *
    Inventory_Out = 11301,                  // *
    Inventory_Page,                         // tab: 1 weapons, 2 equipment, 3 other items
    Inventory_Item,                         // item uid
    NPC_Unit = 11401,                       // * id of an Npc row, as text
}
