using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>Lucky bags as somebody sees them who has grown into the fourth star.</summary>
static class LuckyBagPictures
{
    static readonly int[] Prizes = [40754, 41324, 41144, 40624, 41024, 40524, 41044, 41414, 40724, 40814];

    [Picture(NeedsWholeGame = true)]
    static void LuckyBag(Stage stage) => Open(stage);

    [Picture(NeedsWholeGame = true)]
    static void LuckyBag_shut(Stage stage) => Draw(stage, 1);

    [Picture(NeedsWholeGame = true)]
    static void LuckyBag_opens(Stage stage)
    {
        var bag = Draw(stage, 1).listGachaCrystalButton[0];
        bag.GotoLastState();
        stage.Player.WaitFor(static () => UICanvasBase.GetUI<GachaUI>()!.layoutResultPopup.ActiveSelf, "the prize");
        UICanvasBase.GetUI<GachaUI>()!.OnClickLayoutResultPopup();
        stage.Player.Wait(1);
    }

    [Picture(NeedsWholeGame = true)]
    static void LuckyBag_of_ten(Stage stage)
    {
        Draw(stage, 10).OnClickBtnOpenAll();
        stage.Player.Wait(2.4f);
    }

    [Picture(NeedsWholeGame = true)]
    static void LuckyBag_of_ten_shows_the_best(Stage stage)
    {
        Draw(stage, 10).OnClickBtnOpenAll();
        stage.Player.Wait(7.6f);
    }

    static GachaUI Open(Stage stage)
    {
        Preferences.Set("hint_gacha", 1);
        var player = PlayerData.instance;
        (player.Diamond, player.DiamondFree, player.ListItemData) = (10_000, 2_480, [new() { uid = "tickets", item_id = 15010, amount = 3 }]);
        player.ListProductData = [.. Enumerable.Range(1, 4).Reverse().Select(static star => new ProductData
        {
            id = star, name = $"{star} 星福袋", img_url = SampleStore.Picture($"bag{star}"), luckybag_bag_num = star, price_type = ItemCoinType.diamondFree, price_count = 100, price_ten_count = 950,
            lucky_bag_count = star == 4 ? 1 : 0, prob_tip = "4 星武器 70%",
        })];
        player.ListLuckyBag = [.. Prizes.Select(static (item, place) => new LuckyBagData { id = place, bag_num = 4, item_id = item })];
        player.DailyLuckyBagCount = [];
        var screen = stage.Load<GachaUI>(GachaUI.ASSET_NAME);
        EventManager.Send(EventID.SetSceneUI, SceneUI.GachaUI);
        stage.Player.Wait(2);
        return screen;
    }

    static GachaUI Draw(Stage stage, int count)
    {
        var screen = Open(stage);
        screen.SetupLayoutGacha([.. Prizes.Take(count).Select(static item => new Dictionary<int, int> { [item] = 1 })]);
        stage.Player.Wait(1.2f);
        return screen;
    }
}
