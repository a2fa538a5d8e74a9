/*
 * Numbers the currencies that table columns such as price_type and coin_1 store as plain ints.
 * Data depends on both number and name, so neither can change alone.
 */
namespace Velmora.Protocol;

/// <summary>Currencies. The server's coin maps use the names as keys; the text is the icon.</summary>
public enum ItemCoinType
{
    /// <summary>
    /// Has no icon text, and neither does item at the end.
    /// </summary>
    currency = 0,
    [StringValue("ic_item_03")] money = 1,
    [StringValue("ic_item_02")] diamond = 2,
    [StringValue("ic_item_05")] topaz = 3,
    [StringValue("ic_item_06")] dragon = 4,
    [StringValue("ic_item_07")] arena = 5,
    [StringValue("ic_item_04")] ululu = 6,
    [StringValue("ic_item_08")] zel = 7,
    /// <summary>
    /// Shows the same icon as diamond, so only number and name tell them apart.
    /// </summary>
    [StringValue("ic_item_02")] diamondFree = 8,
    [StringValue("ic_item_21")] loyaltyPoint = 101,
    [StringValue("ic_item_22")] oasisPoint = 102,
    [StringValue("ic_item_23")] treePoint = 103,
    [StringValue("ic_item_24")] lionPoint = 104,
    [StringValue("ic_item_25")] kingPoint = 105,
    [StringValue("ic_item_26")] ululuPoint = 106,
    item = 200,
}
