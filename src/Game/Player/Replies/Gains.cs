/*
 * Turns maps of amounts into lists of coins and items, where a missing map gives an empty list.
 */
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What replies and mails bring. They count coins by name and items by id.</summary>
public static class Gains
{
    /// <summary>
    /// CoinData logs a name it does not know and counts the amount as money.
    /// </summary>
    public static List<CoinData> Coins(IEnumerable<KeyValuePair<string, int>>? amounts) =>
        [.. (amounts ?? []).Select(static coin => new CoinData(coin.Key, coin.Value))];

    /// <summary>
    /// Keys must be whole numbers, or int.Parse throws.
    /// </summary>
    public static List<ItemData> Items(IEnumerable<KeyValuePair<string, int>>? amounts) =>
        [.. (amounts ?? []).Select(static item => new ItemData { item_id = int.Parse(item.Key), amount = item.Value })];

    extension(MailData mail)
    {
        public List<CoinData> coins => Coins(mail.reward_data.GetValueOrDefault("coins"));
        public List<ItemData> items => Items(mail.reward_data.GetValueOrDefault("items"));
    }
}
