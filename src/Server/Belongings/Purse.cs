using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The player's coins.</summary>
public sealed class Purse
{
    /// <summary>All balances by the names of the coins; replies carry the whole map under "coins".</summary>
    public Dictionary<string, int> Coins = Enum.GetValues<ItemCoinType>()
        .Where(coin => coin is not (ItemCoinType.currency or ItemCoinType.item))
        .ToDictionary(coin => coin.ToString(), _ => 0);

    public int this[ItemCoinType coin] => Coins[coin.ToString()];

    public void Add(ItemCoinType coin, int amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        Coins[coin.ToString()] = (int)Math.Min(int.MaxValue, (long)this[coin] + amount);
    }

    /// <summary>Refuses the request when there is too little. Free diamonds count as diamonds and go first.</summary>
    public void Pay(ItemCoinType coin, int price)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(price);
        if (coin == ItemCoinType.diamond)
        {
            var free = Math.Min(price, this[ItemCoinType.diamondFree]);
            Coins[nameof(ItemCoinType.diamondFree)] -= free;
            price -= free;
        }

        if (this[coin] < price)
            throw new RefusedException(EReturnCode.NOT_ENOUGH_COIN);
        Coins[coin.ToString()] -= price;
    }

    /// <summary>Some things are sold for bought diamonds only.</summary>
    public void PayBought(int price)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(price);
        if (this[ItemCoinType.diamond] < price)
            throw new RefusedException(EReturnCode.NOT_ENOUGH_COIN);
        Coins[nameof(ItemCoinType.diamond)] -= price;
    }
}
