using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>The counters of the towns, each beside whoever stands there.</summary>
static class CounterPictures
{
    [Picture(NeedsWholeGame = true)]
    static void Shop(Stage stage) => Visit<ShopUI>(stage, "s012", "金不換", static player => (player.Money, player.LoyaltyPoint) = (3_280, 420));

    [Picture(NeedsWholeGame = true)]
    static void Shop_of_few_things(Stage stage) => Visit<ShopUI>(stage, "s012", "勾勾", static player =>
    {
        player.Ululu = 26;
        player.RecordData.QuestList.Add(2018);
    });

    [Picture(NeedsWholeGame = true)]
    static void Contract(Stage stage) => Visit<ContractUI>(stage, "s012", "白跑", static player =>
    {
        player.ListProductData = SampleStore.Products;
        player.ListContract = [new() { mall_id = 202, name = "白跑週契約", type = 3, npc_id = 1221, daily_reward_group_id = 2, daily_reward_list = new int[7],
            deadline = VelmoraFormula.UnixTimeNow() + 4 * 86_400 }];
    });

    [Picture(NeedsWholeGame = true)]
    static void Blessing(Stage stage) => Visit<BlessingUI>(stage, "s014", "伍福", static _ => { });

    /// <summary>Touches somebody, and waits until the camera and the counter have arrived.</summary>
    static T Visit<T>(Stage stage, string town, string name, Action<PlayerData> haveLived) where T : UICanvasBase
    {
        haveLived(PlayerData.instance);
        stage.EnterTown(town);
        SceneNpc? person = null;
        stage.Player.WaitFor(() => (person = World.All<SceneNpc>().FirstOrDefault(npc => npc.ShownParam?.name == name)) is not null, name, 60);
        stage.Player.Wait(1);
        person!.OnPointerClick(new PointerEvent());
        stage.Player.WaitFor(static () => UICanvasBase.GetUI<T>() is { IsActive: true }, name, 30);
        stage.Player.Wait(2);
        return UICanvasBase.GetUI<T>()!;
    }
}
