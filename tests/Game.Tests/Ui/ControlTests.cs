using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class ControlTests : StageTest
{
    [Picture]
    public static void Controls(Stage stage)
    {
        stage.Show("<Image style='backdrop'/>");
        var page = stage.Show(File.ReadAllText(Path.Combine(Repository.Root, "tests/Game.Tests/Ui/Controls.xml")));
        page.MoveToFront();
        T On<T>(string name) where T : class => page.Find(name)!.Get<T>()!;

        On<VelmoraButton>("Pressed").OnPointerDown(new PointerEvent());
        On<VelmoraButton>("Grey").SetGreyButton(true);
        On<UIDoubleBar>("Double").SetPreview(1.8f, isTween: false);
        On<StarController>("Low").SetBigStar(new Stats { Str = 0.1f });
        On<StarController>("High").SetBigStar(new Stats { Str = 20 });
        On<EquipmentToggle>("Sword").Set(Item.Of(new ItemData { item_id = 10001, info = new() { level = 9 } }));
        On<ItemToggle>("Soup").Set(Item.Of(new ItemData { item_id = VelmoraTable.Item.param.First(row => row.type == 17).id, amount = 36 }));
        On<CoinToggle>("Coins").Set(new CoinData(ItemCoinType.money, 1200));
        On<UITweener>("Tweened").Play();
        EventManager.Send(EventID.PlayerDataStats, new Stats { Str = 1, Vit = 1, Men = 1, MaxHpMonster = 900, PatkMonster = 30, WillpowerMonster = 20 }, "a", true);

        var marks = PromptCacheMgr.Instance;
        marks.SetPrompt(PromptSet.Challenge_CountRemain, true);
        marks.SetPrompt(PromptSet.Inventory_NewItems, true, "soup");
        marks.UpdatePromptMark(PromptGet.Challenge, page.Find("Marked"), new(-10, -10, 0));
        marks.UpdatePromptMark(PromptGet.Inventory_Item, page.Find("NewItem"), new(-10, -10, 0), "soup");
        marks.ExclamationMark.Copy(page.Find("Waiting"), active: true);
        stage.Player.Wait(1);
    }
}
