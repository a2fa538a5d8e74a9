using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>A bag after weeks of play: of everything something, much of it improved, worn, locked or new.</summary>
static class SampleBag
{
    public static void Fill(int count)
    {
        var player = PlayerData.instance;
        (player.Uid, player.Name, player.Level, player.Money, player.Ululu) = ("me", "亞瑟琳", 27, 356_900, 1_240);
        var rows = VelmoraTable.Item.param;
        player.ListItemData = [.. Enumerable.Range(0, count).Select(i => Make(i, rows[i * 97 % rows.Count]))];
        foreach (var item in player.ListItemData.Where(static (_, i) => i % 13 == 5))
            PromptCacheMgr.Instance.SetPrompt(PromptSet.Inventory_NewItems, true, item.uid);
    }

    static ItemData Make(int number, Entity_Item.Param row) => new()
    {
        uid = $"{number}", item_id = row.id, amount = row.limit == 0 ? 1 : number * 37 % row.limit + 1, obtainTime = number, protect_status = number % 11 == 3,
        info = VelmoraTableUtility.IsEquipment(row)
            ? new() { level = VelmoraTableUtility.IsWeapon(row) ? number % 11 : 0, exp = VelmoraTableUtility.IsWeapon(row) ? ExpOf(row.star, number % 11) : 0,
                user_id = number % 9 == 0 ? "me" : "", buff_id = number % 4 == 0 ? [4026, 4006, 4011] : [] }
            : null,
    };

    static int ExpOf(int star, int level) => Enumerable.Range(star * 10 - 9, level).Sum(static step => VelmoraTable.Character.Get(step)!.reinforce_exp);

    /// <summary>Loads the bag's screen and lets it open as in a hub.</summary>
    public static InventoryUI Open(Stage stage)
    {
        Stage.KnowHelp();
        var screen = stage.Load<InventoryUI>(InventoryUI.ASSET_NAME);
        EventManager.Send(EventID.SetSceneUI, new(InventoryUI.ASSET_NAME));
        return screen;
    }
}
