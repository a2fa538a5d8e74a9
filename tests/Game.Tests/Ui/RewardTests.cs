using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class RewardTests : StageTest
{
    static readonly ItemData Sword = new() { uid = "s", item_id = 10001, amount = 1 };
    static ItemData Soup => new() { uid = "g", item_id = VelmoraTable.Item.param.First(row => row.type == 17).id, amount = 3 };

    [Picture]
    public static void Reward(Stage stage)
    {
        stage.Show("<Image style='backdrop'/>");
        stage.Load<RewardTipUI>(RewardTipUI.ASSET_NAME).Setup([new CoinData(ItemCoinType.money, 1200)]);
        stage.Player.Wait(0.8f);
    }

    [Picture]
    public static void Gift(Stage stage)
    {
        stage.Show("<Image style='backdrop'/>");
        stage.Load<UIGetGift>(UIGetGift.ASSET_NAME).Open(UIGetGift.GetGiftType.Get, "亞瑟琳", [new Item(Soup), new Equipment(Sword), new Item(Soup)], null);
        stage.Player.Wait(3);
    }

    [Picture]
    public static void Hint(Stage stage)
    {
        stage.Show<UIHintButton>("<Image style='backdrop'><UIHintButton id='Inventory' anchor='center' size='80 80'/></Image>").CheckFirstTime();
        stage.Player.Wait(5);
    }
}
