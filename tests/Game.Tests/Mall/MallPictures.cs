using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>The mall, with the goods that the server sells.</summary>
static class MallPictures
{
    [Picture]
    static void Mall(Stage stage) => Open(stage, MallUI.TabType.Diamond);

    [Picture]
    static void Mall_contracts(Stage stage) => Open(stage, MallUI.TabType.Contract);

    [Picture]
    static void Mall_packs(Stage stage) => Open(stage, MallUI.TabType.Gift);

    [Picture]
    static void Mall_offers(Stage stage) => Open(stage, MallUI.TabType.Special);

    [Picture]
    static void Mall_regulations(Stage stage)
    {
        Open(stage, MallUI.TabType.Diamond).OnClickBtnRegulations();
        stage.Player.Wait(1);
    }

    static MallUI Open(Stage stage, MallUI.TabType tab)
    {
        Stage.KnowHelp();
        SampleStore.Open();
        var player = PlayerData.instance;
        (player.Diamond, player.DiamondFree, player.Topaz, player.ZelPoint) = (10_000, 2_480, 320, 50_000);
        player.ListProductData = SampleStore.Products;
        player.ListAdvertiseData = NetworkConnectSettings.CdnServer.Length == 0
            ? [] : [.. Enumerable.Range(1, 4).Select(number => new AdvertiseData { img = SampleStore.Picture($"mall{number}") })];
        player.PurchaseLimit = new() { [102] = 1, [301] = 1 };
        player.ListContract =
        [
            new() { mall_id = 202, name = "白跑週契約", type = 3, npc_id = 1221, daily_reward_list = new int[7],
                deadline = VelmoraFormula.UnixTimeNow() + 4 * 86_400 },
            new() { mall_id = 401, name = "簡約月契約附註版", type = 2, npc_id = 1220, daily_reward_list = new int[30],
                deadline = VelmoraFormula.UnixTimeNow() + 20 * 86_400 },
        ];
        var mall = stage.Load<MallUI>(MallUI.ASSET_NAME);
        Scheduler.Run(mall.StartOpenWithTab((int)tab));
        stage.Player.Wait(1.5f);
        return mall;
    }
}
