/*
 * Decides whether an item may go into an equipment slot, by looking up the item's type in a list
 * indexed by slot number.
 */
namespace Velmora.Protocol;

/// <summary>The nine places of a knight's equipment.</summary>
public static partial class VelmoraTableUtility
{
    /// <summary>
    /// The index is the slot: a shield fits only slot 1, which takes a one-handed weapon as well.
    /// </summary>
    static readonly ItemType[][] Slots =
    [
        [ItemType.ONE_HANDED_WEAPONS],
        [ItemType.ONE_HANDED_WEAPONS, ItemType.SHIELD],
        [ItemType.TWO_HANDED_PHYSICAL, ItemType.TWO_HANDED_MAGIC, ItemType.TWO_HANDED_LONGRANGE],
        [ItemType.GUITAR, ItemType.FIST_CLAWS],
        [ItemType.HEAD_ARMOR, ItemType.HEAD_LEATHER_ARMOR, ItemType.HEAD_CLOTHES],
        [ItemType.BODY_ARMOR, ItemType.BODY_LEATHER_ARMOR, ItemType.BODY_CLOTHES],
        [ItemType.ACCESSORIES],
        [ItemType.CLOAK],
        [ItemType.TROPHY],
    ];

    /// <param name="slot">Counted from 0.</param>
    public static bool FitsSlot(Entity_Item.Param item, int slot) => Slots[slot].Contains(GetItemType(item));
}
