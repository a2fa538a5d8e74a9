/*
 * Gives each request and each reply a fixed number as a plain constant, one pair to a line, with
 * no state and no calls. The two numbers of a pair differ by exactly 10000, as 910203 and 920203
 * do, and both are written out by hand, so a new line has to keep that distance itself. Being
 * constants, they are copied by the compiler into every assembly that uses them: after a change
 * all of those must be built again, or old and new numbers meet.
 */
namespace Velmora.Protocol;

/// <summary>Ids of all messages. A request is 91GGNN, GG the group and NN the message in it; its reply is 92GGNN.</summary>
public static class MessageMode
{
    // system
    public const int UCHECK_VERSION = 910101, DCHECK_VERSION = 920101;
    /// <summary>
    /// U begins the name of a request and D that of its reply; the underscore after it stands in
    /// some names only, so a search for "U_" passes over this pair.
    /// </summary>
    public const int UCHEAT = 910102, DCHEAT = 920102;
    public const int U_GET_ADVERTISE = 910103, D_GET_ADVERTISE = 920103;
    public const int U_GET_LEADERBOARD = 910104, D_GET_LEADERBOARD = 920104;
    public const int U_CDKEY = 910105, D_CDKEY = 920105;

    // account
    public const int ULOGIN = 910201, DLOGIN = 920201;
    /// <summary>
    /// Not to be mixed up with U_CREATE_USER, which is 910301 in the next group; both are ints, so
    /// the compiler accepts one for the other.
    /// </summary>
    public const int UCREATE = 910202, DCREATE = 920202;
    public const int U_BIND = 910203, D_BIND = 920203;
    public const int U_DELETE = 910204, D_DELETE = 920204;

    // user
    public const int U_CREATE_USER = 910301, D_CREATE_USER = 920301;
    public const int U_GET_USER_DATA = 910302, D_GET_USER_DATA = 920302;
    public const int U_SEARCH_PLAYER = 910303, D_SEARCH_PLAYER = 920303;
    public const int U_RECOMMEND_PLAYER = 910304, D_RECOMMEND_PLAYER = 920304;
    public const int U_ATTRIBUTES_UPGRADE = 910305, D_ATTRIBUTES_UPGRADE = 920305;
    public const int U_KNOWLEDGE_UPGRADE = 910306, D_KNOWLEDGE_UPGRADE = 920306;
    public const int U_SKILL_UPGRADE = 910307, D_SKILL_UPGRADE = 920307;
    public const int U_POSE_DIALOG_UPDATE = 910308, D_POSE_DIALOG_UPDATE = 920308;
    public const int U_GET_VIP = 910309, D_GET_VIP = 920309;
    public const int U_UPDATE_INIT_TEACH = 910310, D_UPDATE_INIT_TEACH = 920310;
    public const int U_RECEIVE_EXP = 910311, D_RECEIVE_EXP = 920311;
    /// <summary>
    /// NN has two digits, so a group holds at most 99 messages: a hundredth here would be 910300 +
    /// 100 = 910400 and run into group 04.
    /// </summary>
    public const int U_CHANGE_APPEARANCE = 910312, D_CHANGE_APPEARANCE = 920312;

    // scene bundles
    public const int U_SCENE_LOGIN = 910401, D_SCENE_LOGIN = 920401;
    public const int U_SCENE_BAR = 910402, D_SCENE_BAR = 920402;
    public const int U_SCENE_FRIEND = 910403, D_SCENE_FRIEND = 920403;

    // record
    public const int U_GET_RECORD = 910501, D_GET_RECORD = 920501;

    // inventory and furnace
    public const int U_GET_INVENTORY_LIST = 910601, D_GET_INVENTORY_LIST = 920601;
    public const int U_LOCK_ITEM = 910602, D_LOCK_ITEM = 920602;
    public const int U_SELL_ITEM = 910603, D_SELL_ITEM = 920603;
    public const int U_FURNACE_REINFORCE = 910604, D_FURNACE_REINFORCE = 920604;
    public const int U_FURNACE_ADVANCED = 910605, D_FURNACE_ADVANCED = 920605;
    public const int U_FURNACE_FORGING = 910606, D_FURNACE_FORGING = 920606;
    /// <summary>
    /// Three furnace names differ by little but are separate messages: FORGING is 06, FORGING_DONE
    /// 07 and GET_FORGING 08.
    /// </summary>
    public const int U_FURNACE_FORGING_DONE = 910607, D_FURNACE_FORGING_DONE = 920607;
    public const int U_FURNACE_GET_FORGING = 910608, D_FURNACE_GET_FORGING = 920608;
    public const int U_FURNACE_MODIFICATION = 910609, D_FURNACE_MODIFICATION = 920609;
    /// <summary>
    /// The digits are read in pairs from the right: 910610 is message 10 of group 06, not message 0
    /// of a group 61.
    /// </summary>
    public const int U_FURNACE_MODIFY_VERIFY = 910610, D_FURNACE_MODIFY_VERIFY = 920610;

    // mail
    public const int U_GET_MESSAGE_LIST = 910701, D_GET_MESSAGE_LIST = 920701;
    public const int U_UPDATE_MESSAGE = 910702, D_UPDATE_MESSAGE = 920702;
    public const int U_DELETE_ALL_MESSAGE = 910703, D_DELETE_ALL_MESSAGE = 920703;
    public const int U_CLAIM_ALL_REWARD = 910704, D_CLAIM_ALL_REWARD = 920704;

    // friends and looks
    public const int U_GET_FRIEND_LIST = 910801, D_GET_FRIEND_LIST = 920801;
    public const int U_SEND_INVITATION = 910802, D_SEND_INVITATION = 920802;
    public const int U_GET_INVITATION_LIST = 910803, D_GET_INVITATION_LIST = 920803;
    public const int U_REPLY_INVITATION = 910804, D_REPLY_INVITATION = 920804;
    public const int U_UNFRIEND = 910805, D_UNFRIEND = 920805;
    public const int U_SEND_GIFT = 910806, D_SEND_GIFT = 920806;
    public const int U_RECEIVE_GIFT = 910807, D_RECEIVE_GIFT = 920807;
    public const int U_SEND_MESSAGE = 910808, D_SEND_MESSAGE = 920808;
    public const int U_RECEIVE_MESSAGE = 910809, D_RECEIVE_MESSAGE = 920809;
    public const int U_CHANGE_EQUIPMENT = 910810, D_CHANGE_EQUIPMENT = 920810;
    public const int U_CHANGE_BATTLE = 910811, D_CHANGE_BATTLE = 920811;
    /// <summary>
    /// NN goes from 11 to 13 here, for the request and the reply alike. Numbers are therefore not
    /// to be worked out from a line's place in its group.
    /// </summary>
    public const int U_BUY_FASHION = 910813, D_BUY_FASHION = 920813;
    public const int U_CHANGE_FASHION = 910814, D_CHANGE_FASHION = 920814;
    public const int U_CHANGE_DISPLAY = 910815, D_CHANGE_DISPLAY = 920815;
    public const int U_SEND_BULLET = 910816, D_SEND_BULLET = 920816;
    public const int U_CHANGE_POSE = 910817, D_CHANGE_POSE = 920817;

    // quests and battles
    public const int U_GET_QUEST_COUNT = 910901, D_GET_QUEST_COUNT = 920901;
    public const int U_START_BATTLE = 910902, D_START_BATTLE = 920902;
    public const int U_BATTLE_RESULT = 910903, D_BATTLE_RESULT = 920903;
    public const int U_START_CHALLENGE = 910904, D_START_CHALLENGE = 920904;
    public const int U_CHALLENGE_RESULT = 910905, D_CHALLENGE_RESULT = 920905;
    public const int U_CHALLENGE_CLEAR_RESULT = 910906, D_CHALLENGE_CLEAR_RESULT = 920906;
    public const int U_MINUS_QUEST_COUNT = 910907, D_MINUS_QUEST_COUNT = 920907;
    public const int U_CHK_MAINSTORY = 910908, D_CHK_MAINSTORY = 920908;
    public const int U_CHK_CHALLENGE = 910909, D_CHK_CHALLENGE = 920909;
    /// <summary>
    /// NN 10 is left out in both directions, so this pair follows 09 with 11.
    /// </summary>
    public const int U_START_TEAM = 910911, D_START_TEAM = 920911;
    public const int U_TEAM_RESULT = 910912, D_TEAM_RESULT = 920912;
    public const int U_PROC_TEAM = 910913, D_PROC_TEAM = 920913;

    // mall and gacha
    public const int U_GET_MALL_LIST = 911001, D_GET_MALL_LIST = 921001;
    /// <summary>
    /// From group 10 on, the third digit is no longer 0: 911002 is 91, 10, 02. The direction is id
    /// / 10000, which gives 91 or 92, and the group is id / 100 % 100, here 10.
    /// </summary>
    public const int U_BUY_PRODUCT_WITH_IAP = 911002, D_BUY_PRODUCT_WITH_IAP = 921002;
    public const int U_BUY_PRODUCT_CHECK_TICKET = 911003, D_BUY_PRODUCT_CHECK_TICKET = 921003;
    public const int U_BUY_PRODUCT_WITH_COINS = 911004, D_BUY_PRODUCT_WITH_COINS = 921004;
    /// <summary>
    /// NN 05 is left out here, again in both directions.
    /// </summary>
    public const int U_UPGRADE_SELL_WITH_TOPAZ = 911006, D_UPGRADE_SELL_WITH_TOPAZ = 921006;
    public const int U_BUY_GACHA = 911007, D_BUY_GACHA = 921007;
    public const int U_BUY_ITEM = 911008, D_BUY_ITEM = 921008;

    // NPCs
    public const int U_UPDATE_NPC_EXP = 911101, D_UPDATE_NPC_EXP = 921101;
    public const int U_UPGRADE_NPC = 911102, D_UPGRADE_NPC = 921102;
    public const int U_UPDATE_JOIN_BATTLE = 911103, D_UPDATE_JOIN_BATTLE = 921103;
    public const int U_GET_NPC_GIFT = 911104, D_GET_NPC_GIFT = 921104;
    public const int U_GET_NPC_BUFF = 911105, D_GET_NPC_BUFF = 921105;

    // PVP
    public const int U_GET_PVP_DATA = 911201, D_GET_PVP_DATA = 921201;
    /// <summary>
    /// Two constants with the same value compile without complaint, so a number copied from the
    /// line above has to be changed in both halves.
    /// </summary>
    public const int U_SET_PVP_MEMBER = 911202, D_SET_PVP_MEMBER = 921202;
    public const int U_SET_PVP_STRATEGY = 911203, D_SET_PVP_STRATEGY = 921203;
    public const int U_START_PVP = 911204, D_START_PVP = 921204;
    public const int U_PVP_RESULT = 911205, D_PVP_RESULT = 921205;
    public const int U_CHK_PVP = 911206, D_CHK_PVP = 921206;
    /// <summary>
    /// The highest request, 911207, lies below the lowest reply, 920101, so the two ranges do not
    /// overlap.
    /// </summary>
    public const int U_RESET_PVP = 911207, D_RESET_PVP = 921207;
}
