/*
 * Sets up the pictures of shop, contract and blessing screens. Each picture names a town and a
 * person and passes Visit an action that gives the player a past, such as money or finished
 * quests. Visit applies it before the stage opens the screen.
 */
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
    static void Shop_of_somebody_tall(Stage stage) => Visit<ShopUI>(stage, "s014", "畢還", static _ => { });

    [Picture(NeedsWholeGame = true)]
    static void Contract(Stage stage) => Visit<ContractUI>(stage, "s012", "白跑", static player =>
    {
        player.ListProductData = SampleStore.Products;
        // The deadline lies four days of 86,400 seconds ahead, so the contract is still running
        // when the picture is taken.
        player.ListContract = [new() { mall_id = 202, name = "白跑週契約", type = 3, npc_id = 1221, daily_reward_group_id = 2, daily_reward_list = new int[7],
            deadline = VelmoraFormula.UnixTimeNow() + 4 * 86_400 }];
    });

    [Picture(NeedsWholeGame = true)]
    static void Blessing(Stage stage) => Visit<BlessingUI>(stage, "s014", "伍福", static _ => { });

    /// <summary>
    /// The player's data must be changed first, as the screen is to open with it.
    /// </summary>
    static void Visit<T>(Stage stage, string town, string name, Action<PlayerData> haveLived) where T : UICanvasBase
    {
        haveLived(PlayerData.instance);
        stage.Visit<T>(town, name);
    }
}
