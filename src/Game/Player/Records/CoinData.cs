using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>An amount of one currency.</summary>
public readonly record struct CoinData(ItemCoinType Type, int Amount)
{
    /// <param name="key">As the server's coin maps name it.</param>
    public CoinData(string? key, int amount) : this(TypeOf(key), amount) { }

    static ItemCoinType TypeOf(string? key)
    {
        if (Enum.TryParse<ItemCoinType>(key, out var type) && type is not (ItemCoinType.currency or ItemCoinType.item) && type.ToString() == key)
            return type;
        Log.Error($"沒有這種coin type={key}");
        return ItemCoinType.money;
    }
}

public static class MailRewards
{
    extension(MailData mail)
    {
        /// <summary>None when the mail brings no coins.</summary>
        public List<CoinData>? coins => mail.reward_data.TryGetValue("coins", out var coins) ? [.. coins.Select(coin => new CoinData(coin.Key, coin.Value))] : null;

        /// <summary>None when the mail brings no items.</summary>
        public List<ItemData>? items => mail.reward_data.TryGetValue("items", out var items)
            ? [.. items.Select(item => new ItemData { item_id = int.Parse(item.Key), amount = item.Value })] : null;
    }
}
