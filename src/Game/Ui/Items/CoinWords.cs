using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What currencies are called, and what is said of them.</summary>
public static class CoinWords
{
    const int FirstCurrency = 390, FirstPoints = 297;             // added to the currency's number: the Message id of its name
    const int FirstPointsTip = 944;

    /// <summary>Message ids of the tips, by the currency's number.</summary>
    static readonly int[] Tips = [0, 1038, 1037, 1041, 1043, 1042, 1039, 1044, 1037];

    extension(ItemCoinType coin)
    {
        /// <summary>Empty for what is no currency.</summary>
        public string Words => Text(coin switch
        {
            ItemCoinType.diamondFree => FirstCurrency + (int)ItemCoinType.diamond,
            >= ItemCoinType.money and <= ItemCoinType.zel => FirstCurrency + (int)coin,
            >= ItemCoinType.loyaltyPoint and <= ItemCoinType.ululuPoint => FirstPoints + (int)coin,
            _ => 0,
        });

        /// <summary>What it is good for.</summary>
        public string Tip =>
            Text(coin is >= ItemCoinType.loyaltyPoint and <= ItemCoinType.ululuPoint ? FirstPointsTip + (int)coin : Tips.ElementAtOrDefault((int)coin));
    }

    static string Text(int message) => message > 0 ? Messages.Text(message) : "";
}
