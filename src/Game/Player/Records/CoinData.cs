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

/// <summary>Experience that was gained.</summary>
public readonly record struct ExpData(int Amount);
