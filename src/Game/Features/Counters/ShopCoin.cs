using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How much the player has of one of a shop's currencies. Its picture tells what that is good for.</summary>
public sealed class ShopCoin : Component
{
    public ItemIcon itemIconCoin = null!;
    public TipButtonAdvanced itemIconCoinTip = null!;
    public Label textCoin = null!;
    public UICoinConsumeEfx coinIconFx = null!, coinTextFx = null!;

    /// <summary>Hides itself for what is no currency.</summary>
    public void Show(ItemCoinType coin)
    {
        var isCoin = coin is > ItemCoinType.currency and < ItemCoinType.item;
        SetActive(isCoin);
        if (!isCoin)
            return;
        itemIconCoin.Set(coin);
        textCoin.Text = $"{PlayerData.instance.ShownBalance(coin):N0}";
        if (coinIconFx.Type != coin)
        {
            coinIconFx.Setup(coin);
            coinTextFx.Setup(coin);
        }
        itemIconCoinTip.SetupCoinBoard(coin);
    }
}
