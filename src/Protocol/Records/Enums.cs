/*
 * Numbers the currencies, item types, knight classes, friendship states and mail states; a field
 * of such a type that is never set holds the member numbered 0.
 */
namespace Velmora.Protocol;

/// <summary>Currencies. The names are the keys of the coin maps.</summary>
public enum ItemCoinType
{
    currency = 0, money = 1, diamond = 2, topaz = 3, dragon = 4, arena = 5, ululu = 6, zel = 7, diamondFree = 8,
    loyaltyPoint = 101, oasisPoint = 102, treePoint = 103, lionPoint = 104, kingPoint = 105, ululuPoint = 106,
    item = 200,
}

/// <summary>
/// NONE is -1, so an unset value reads as ONE_HANDED_WEAPONS, not as NONE.
/// </summary>
public enum ItemType
{
    NONE = -1,
    ONE_HANDED_WEAPONS = 0, SHIELD = 1, TWO_HANDED_PHYSICAL = 2, TWO_HANDED_MAGIC = 3, TWO_HANDED_LONGRANGE = 4, GUITAR = 5, FIST_CLAWS = 6,
    HEAD_ARMOR = 7, BODY_ARMOR = 8, HEAD_LEATHER_ARMOR = 9, BODY_LEATHER_ARMOR = 10, HEAD_CLOTHES = 11, BODY_CLOTHES = 12,
    ACCESSORIES = 13, CLOAK = 14, TROPHY = 15,
    GEM = 16, BADGE = 17, ATTRIBUTE_STONE = 18, MATERIAL = 19, KNOWLEDGE_FRAGMENT = 20, SKILL_BOOK = 21, MOUNT = 22, FASHION = 23,
    RECIPE = 24, FULL_SET = 25, BAG = 26, IMPROVE_STONE = 27,
}

/// <summary>Knight classes. In the tables Item and Return, 7 is the assassin and 8 the fighter.</summary>
public enum EJob
{
    /// <summary>
    /// A plain cast of 7 from those two tables gives fighter and 8 gives assassin, so the two must
    /// be swapped there.
    /// </summary>
    referee = 0, warrior = 1, paladin = 2, mage = 3, necromancer = 4, ranger = 5, bard = 6, fighter = 7, assassin = 8, priest = 9, shaman = 10,
}

/// <summary>
/// An unset status is 0, an invite; NOT_FRIEND has to be set.
/// </summary>
public enum FriendStatus { ONE_WAY_FRIEND_INVITE = 0, TWO_WAY_FRIEND = 1, ONE_WAY_FRIEND_REJECT = 2, NOT_FRIEND = 3 }

public enum MailStatus { Unread = 0, Read = 1, Delete = 2 }
