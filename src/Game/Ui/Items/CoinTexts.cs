/*
 * Turns a currency into a Message id, by adding its number to a base or by a fixed choice, and
 * looks up the text.
 */
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What currencies are called, and what they are good for.</summary>
public static class CoinTexts
{
    const int FirstCurrency = 390, FirstPoints = 297, FirstAboutPoints = 944;       // added to the currency's number: a Message id

    /// <summary>
    /// The arms are tried in order: diamondFree borrows diamond's name before the comparison by
    /// number can catch it.
    /// </summary>
    public static string NameOf(ItemCoinType coin) => Text(coin switch
    {
        ItemCoinType.diamondFree => FirstCurrency + (int)ItemCoinType.diamond,
        >= ItemCoinType.loyaltyPoint => FirstPoints + (int)coin,
        _ => FirstCurrency + (int)coin,
    });

    /// <summary>
    /// The ids of the named currencies follow no common offset; the rest add their number to 944.
    /// </summary>
    public static string About(ItemCoinType coin) => Text(coin switch
    {
        ItemCoinType.money => 1038,
        ItemCoinType.diamond or ItemCoinType.diamondFree => 1037,
        ItemCoinType.topaz => 1041,
        ItemCoinType.dragon => 1043,
        ItemCoinType.arena => 1042,
        ItemCoinType.ululu => 1039,
        ItemCoinType.zel => 1044,
        _ => FirstAboutPoints + (int)coin,
    });

    /// <summary>
    /// An id without a row gives an empty text, not null.
    /// </summary>
    static string Text(int messageId) => VelmoraTable.Message.Get(messageId)?.message ?? "";
}
