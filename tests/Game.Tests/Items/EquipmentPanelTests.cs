using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class EquipmentPanelTests : StageTest
{
    const string Panel = """
        <UIEquipmentDetailInfo with="Column"><EquipmentAttribute name="AttributeModel" template="true" size="400 40">
                <Label name="NameText"/><Label name="Value"/></EquipmentAttribute>
            <Label name="Special"/></UIEquipmentDetailInfo>
        """;

    static Equipment Make(float fire = 0, int hp = 0, int atk = 0, int matk = 0, int improved = 0)
    {
        var piece = new Equipment();
        piece.NewEquipment(new Entity_Item.Param { id = 10001, name = "切麵刀", hp = hp, atk = atk, matk = matk, res_fire = fire });
        piece.ImproveValue = improved;
        return piece;
    }

    [Theory]
    [InlineData(5, 5, 3, EquipmentAbility.Hp)]
    [InlineData(0, 7, 7, EquipmentAbility.Hp)]
    [InlineData(1, 7, 3, EquipmentAbility.Atk)]
    [InlineData(1, 3, 7, EquipmentAbility.Matk)]
    public void What_a_piece_is_best_at_is_what_improving_raises(int hp, int atk, int matk, EquipmentAbility main) =>
        Assert.Equal(main, Make(hp: hp, atk: atk, matk: matk).MainAbilityType);

    [Fact]
    public void What_weakens_its_wearer_is_no_ability() => Assert.Empty(Make(fire: -2).GetUsefulDict());

    // The improvement counts on both sides; what the other piece lacks is neither better nor worse.
    [Theory]
    [InlineData(40, 10, 45, 0, "<color=good>40+10</color>", "<color=good>+5</color>")]
    [InlineData(40, 0, 35, 10, "<color=bad>40</color>", "<color=bad>-5</color>")]
    [InlineData(40, 5, 45, 0, "40+5", "")]
    [InlineData(40, 0, 0, 0, "40", "+40")]
    public void A_comparison_says_by_how_much_a_piece_is_better(int mine, int improved, int theirs, int theirImprovement, string value, string change)
    {
        var line = Assert.Single(AttributeLine.Abilities(Make(atk: mine, improved: improved), Make(atk: theirs, improved: theirImprovement)));
        Assert.Equal((value, change), (line.Value, line.Change));
    }

    [Fact]
    public void Shares_differ_by_parts_of_a_percent()
    {
        var line = Assert.Single(AttributeLine.Abilities(Make(fire: .048f), Make(fire: .042f)));
        Assert.Equal(("<color=good>5%</color>", "<color=good>+0.6%</color>"), (line.Value, line.Change));
    }

    // The set has a helmet (h) and an armour (a); the panel shows the helmet.
    [Theory]
    [InlineData("", false, "faint faint", "faint")]
    [InlineData("h", false, "- faint", "faint")]
    [InlineData("h a", false, "- -", "-")]
    [InlineData("", true, "good faint", "faint")]
    [InlineData("a", true, "good -", "good")]
    [InlineData("h a", true, "- -", "-")]
    public void A_set_shows_what_the_knight_has_of_it_and_what_the_piece_would_add(string worn, bool isTriedOn, string members, string effect)
    {
        var set = VelmoraTable.FullSet.param.First(static row => VelmoraTableUtility.GetAvailableItems(row).Count == 2);
        var player = PlayerData.instance;
        (player.Uid, var owner) = ("me", worn.Contains('h') ? "me" : "");
        player.ListItemData = [new() { uid = "h", item_id = set.item_id_4, info = new() { user_id = owner } }, new() { uid = "a", item_id = set.item_id_5 }];
        player.EquipmentData = new() { equipment_5 = worn.Contains('h') ? "h" : "", equipment_6 = worn.Contains('a') ? "a" : "" };
        var (panel, helmet) = (Stage.Show<UIEquipmentDetailInfo>(Panel), new Equipment(player.ListItemData[0]));

        if (isTriedOn)
            panel.Set("me", helmet, null);
        else
            panel.Set(helmet, null);

        static string ColorOf(Label label) => label.Text.StartsWith("<color=") ? label.Text["<color=".Length..label.Text.IndexOf('>')] : "-";
        Assert.Equal(members.Split(' '), panel.Object.AllBelow<EquipmentAttribute>(includeInactive: false).TakeLast(2).Select(row => ColorOf(row.Value)));
        Assert.Equal(effect, ColorOf(panel.Special!));
    }

    [Fact]
    public void A_piece_suits_whoever_gains_most_by_it()
    {
        var player = PlayerData.instance;
        (player.Uid, player.Name, player.Knight.Job) = ("me", "亞瑟琳", EJob.warrior);
        player.Stats.UpdateStats(10, EJob.warrior);
        var armours = VelmoraTable.Item.param.Where(static row => VelmoraTableUtility.FitsSlot(row, 5)
            && VelmoraTableUtility.CanWear(row, EGender.Female, EJob.warrior)).OrderBy(static row => row.hp).ToList();
        player.ListItemData = [new() { uid = "weak", item_id = armours[0].id }, new() { uid = "strong", item_id = armours[^1].id }];
        BestWearer? Suits(string uid, string worn)
        {
            player.EquipmentData = new() { equipment_6 = worn };
            return BestWearer.Of(new Equipment(player.GetItemByUid(uid)!));
        }

        Assert.True(Suits("strong", worn: "weak") is { Name: "亞瑟琳", Rating: 1, Gain: > 0 });
        Assert.Null(Suits("weak", worn: "strong"));

        var friend = new FriendData { user_id = "friend", name = "石頭", job = EJob.warrior, KnightData = new(), Stats = new() };
        friend.Stats.UpdateStats(10, EJob.warrior);
        player.FriendData = [friend];
        Assert.Equal("石頭", Suits("weak", worn: "strong")?.Name);
    }
}
