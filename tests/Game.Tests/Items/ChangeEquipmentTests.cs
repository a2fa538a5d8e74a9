using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class ChangeEquipmentTests : JourneyTest
{
    [Picture] static void Change_weapon(Stage stage) => Show(stage, 0, 3);
    [Picture] static void Change_armour(Stage stage) => Show(stage, 5, 2);
    [Picture] static void Change_empty(Stage stage) => Show(stage, 2, 0);

    static void Show(Stage stage, int slot, int choice)
    {
        SampleBag.Fill(200);
        stage.Show("<Image style='backdrop'/>");
        var player = PlayerData.instance;
        player.Knight = new() { Job = EJob.warrior, Gender = EGender.Female };
        player.Stats.UpdateStats(player.Level, EJob.warrior);
        var worn = choice == 0 ? null : player.ListItemData.Find(item => item.Param is { star: 3 } row && VelmoraTableUtility.FitsSlot(row, slot)
            && VelmoraTableUtility.CanWear(row, EGender.Female, EJob.warrior));
        player.EquipmentData.Save([.. Enumerable.Range(0, 9).Select(place => place == slot ? worn?.uid ?? "" : "")]);
        worn?.info!.user_id = "me";
        var screen = stage.Load<UIChangeEquipment>(UIChangeEquipment.ASSET_NAME);
        screen.Open(slot, null, worn);
        stage.Player.Wait(1);
        if (choice > 0)
            stage.Player.Tap(screen.EquipmentListTarget.Children.Where(static cell => cell.IsActive).ElementAt(choice));
        stage.Player.Wait(1);
    }

    // What a mage's bag needs: a blade for everybody, one for warriors, a stronger blade, and a staff.
    const int Cleaver = 10001, Helmet = 11394;

    static int MagicBlade(int star) =>
        VelmoraTable.Item.param.First(row => row.type == 0 && row.star == star && row.matk > 0
            && VelmoraTableUtility.CanWear(row, EGender.Female, EJob.mage)).id;

    UIChangeEquipment OpenSlot(int slot, FriendData? friend = null)
    {
        var worn = (friend is null ? PlayerData.instance.EquipmentData : friend.EquipmentData!).GetList()[slot];
        var screen = UICanvasBase.GetUI<UIChangeEquipment>() ?? Stage.Load<UIChangeEquipment>(UIChangeEquipment.ASSET_NAME);
        screen.Open(slot, friend, string.IsNullOrEmpty(worn) ? null : PlayerData.instance.GetItemByUid(worn));
        Player.Wait(1);
        return screen;
    }

    void Choose(string uid) => Player.Tap(World.All<EquipmentToggle>().First(cell => cell.IsActive && cell.Data?.Uid == uid));

    static string Wearer(string uid) => PlayerData.instance.GetItemByUid(uid)!.info!.user_id;

    [Fact]
    public void A_piece_moves_from_one_knight_to_another_and_back_into_the_bag()
    {
        BeginAs("亞瑟琳");
        var blade = Find((MagicBlade(1), 1))[0];
        var player = PlayerData.instance;
        var friend =
            player.FriendData.First(static friend => VelmoraTableUtility.CanWear(VelmoraTable.Item.Get(MagicBlade(1))!, friend.KnightData!.Gender, friend.job));

        OpenSlot(0);
        Player.Tap("魔攻");
        Choose(blade);
        Player.Tap("更換");
        Player.WaitFor(() => player.EquipmentData.equipment_1 == blade, "the change");
        Assert.Equal(player.Uid, Wearer(blade));
        var armed = player.Stats.AtkPower;

        Player.Wait(1);
        OpenSlot(0, friend);
        Player.Tap("魔攻");
        Choose(blade);
        Player.Tap("更換");
        Player.WaitFor(() => friend.EquipmentData!.equipment_1 == blade, "the friend's change");
        Assert.Equal((friend.user_id, ""), (Wearer(blade), player.EquipmentData.equipment_1 ?? ""));
        Assert.True(player.Stats.AtkPower < armed);

        Player.Wait(1);
        OpenSlot(0, friend);
        Player.Tap("卸下");
        Player.WaitFor(() => friend.EquipmentData!.equipment_1 == "", "its end");
        Assert.Equal("", Wearer(blade));

        Fetch();            // and so the server has it
        Assert.Equal("", Wearer(blade));
    }

    [Fact]
    public void A_choice_made_before_the_answer_changes_nothing()
    {
        BeginAs("亞瑟琳");
        var blades = Find((MagicBlade(1), 1), (MagicBlade(2), 1));
        var screen = OpenSlot(0);
        Player.Tap("魔攻");
        Choose(blades[0]);
        screen.OnChangeEquipment();
        Choose(blades[1]);
        Assert.False(screen.ConfirmButton.Interactable);
        Player.WaitFor(() => !screen.IsActive, "the answer");

        Assert.Equal((blades[0], PlayerData.instance.Uid, ""), (PlayerData.instance.EquipmentData.equipment_1!, Wearer(blades[0]), Wearer(blades[1])));
    }

    [Fact]
    public void Only_what_fits_knight_place_and_order_is_listed_the_strongest_first()
    {
        BeginAs("亞瑟琳");
        var uids = Find((MagicBlade(1), 1), (MagicBlade(3), 1), (Cleaver, 1), (Helmet, 1));
        var screen = OpenSlot(0);
        Player.Tap("魔攻");

        string[] Listed() =>
            [.. screen.EquipmentListTarget.Children.Where(static cell => cell.IsActive).Select(static cell => cell.Get<EquipmentToggle>()!.Data!.Uid!)
                .Where(uids.Contains)];
        Assert.Equal([uids[1], uids[0]], Listed());
        Player.Tap("生命");
        Assert.Empty(Listed());
        Assert.Equal((false, false), (screen.ConfirmButton.IsActive, screen.RemoveButton.IsActive));
    }

    [Fact]
    public void What_a_knight_puts_on_is_not_new_any_more()
    {
        BeginAs("亞瑟琳");
        var blade = Find((MagicBlade(1), 1))[0];
        PromptCacheMgr.Instance.SetPrompt(PromptSet.Inventory_NewItems, true, blade);
        OpenSlot(0);
        Player.Tap("魔攻");
        Choose(blade);
        Player.Tap("更換");
        Player.WaitFor(() => Wearer(blade).Length > 0, "the change");
        Assert.False(PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Inventory_Out));
    }
}
