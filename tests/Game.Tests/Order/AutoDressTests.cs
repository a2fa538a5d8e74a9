using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class AutoDressTests : StageTest
{
    /// <summary>Blades of the first star, by strength, and somebody else's.</summary>
    static Entity_Item.Param[] Blades =>
        [.. VelmoraTable.Item.param.Where(item => item.type == (int)ItemType.ONE_HANDED_WEAPONS
            && VelmoraTableUtility.CanWear(item, EGender.Female, EJob.fighter)).OrderByDescending(item => item.atk).ThenByDescending(item => item.cri)];

    static string Own(Entity_Item.Param item, string wearer = "", int level = 0)
    {
        var uid = $"{PlayerData.instance.ListItemData.Count}";
        PlayerData.instance.ListItemData.Add(new ItemData { uid = uid, item_id = item.id, amount = 1, info = new() { user_id = wearer, level = level } });
        return uid;
    }

    [Fact]
    public void Both_hands_get_the_best_that_nobody_else_wears()
    {
        var blades = Blades;
        Own(blades[0], wearer: "a friend");
        var (third, second, first) = (Own(blades[^1]), Own(blades[5]), Own(blades[1], wearer: "me"));

        var chosen = AutoDress.Choose(new() { equipment_2 = first }, EGender.Female, EJob.fighter, ChivalryUI.SortType.Atk)!;

        Assert.Equal((first, second, null), (chosen.equipment_1, chosen.equipment_2, chosen.equipment_3));
        Assert.NotEqual(third, chosen.equipment_2);
    }

    [Fact]
    public void Each_place_takes_only_its_own_kind_and_keeps_it_for_something_weaker()
    {
        static Entity_Item.Param Weakest(ItemType type) =>
            VelmoraTable.Item.param.Where(item => item.type == (int)type && VelmoraTableUtility.CanWear(item, EGender.Female, EJob.ranger))
                .MinBy(item => (item.atk, item.id))!;
        var (blade, bow) = (Weakest(ItemType.ONE_HANDED_WEAPONS), Weakest(ItemType.TWO_HANDED_LONGRANGE));
        var rod = VelmoraTable.Item.param.First(item => item.type == (int)ItemType.TWO_HANDED_PHYSICAL && item.atk > bow.atk
            && VelmoraTableUtility.CanWear(item, EGender.Female, EJob.ranger));
        Own(blade);
        var ownBow = Own(bow);
        var worn = new EquipmentData { equipment_1 = Own(blade, "me", level: 9), equipment_3 = Own(rod, "me") };

        var chosen = AutoDress.Choose(worn, EGender.Female, EJob.ranger, ChivalryUI.SortType.Atk)!;

        Assert.Equal((worn.equipment_1, ownBow), (chosen.equipment_1, chosen.equipment_3));
    }

    [Fact]
    public void Of_hats_that_are_equally_tough_the_one_with_more_willpower_is_worn()
    {
        var hats = VelmoraTable.Item.param.Where(static item => item.type == (int)ItemType.HEAD_CLOTHES).GroupBy(static item => item.hp)
            .First(static equals => equals.Select(static item => item.willpower).Distinct().Count() > 1).OrderBy(static item => item.willpower).ToArray();
        var worn = new EquipmentData { equipment_5 = Own(hats[0], "me") };
        Assert.Equal(Own(hats[^1]), AutoDress.Choose(worn, EGender.Female, EJob.mage, ChivalryUI.SortType.Hp)!.equipment_5);
    }

    [Fact]
    public void Of_cloaks_that_protect_alike_the_tougher_one_is_worn()
    {
        var cloaks = VelmoraTable.Item.param.FindAll(
            static item => item.type == (int)ItemType.CLOAK && VelmoraTableUtility.CanWear(item, EGender.Female, EJob.mage));
        cloaks.Sort(static (one, other) => one.hp.CompareTo(other.hp));
        Own(cloaks[0]);
        Own(cloaks[^2]);
        var worn = new EquipmentData { equipment_8 = Own(cloaks[^2], "me") };
        Assert.Equal(worn.equipment_8, AutoDress.Choose(worn, EGender.Female, EJob.mage, ChivalryUI.SortType.Atk)!.equipment_8);

        var better = Own(cloaks[^1]);
        Assert.Equal(better, AutoDress.Choose(worn, EGender.Female, EJob.mage, ChivalryUI.SortType.Atk)!.equipment_8);
    }

    [Theory]
    [InlineData(ChivalryUI.SortType.Atk)]
    [InlineData(ChivalryUI.SortType.Hp)]
    public void A_necromancers_other_hand_keeps_the_stronger_magic_blade(ChivalryUI.SortType sortType)
    {
        var blades = VelmoraTable.Item.param.Where(item => item.type == (int)ItemType.ONE_HANDED_WEAPONS && item.matk > 0
            && VelmoraTableUtility.CanWear(item, EGender.Female, EJob.necromancer)).OrderBy(item => item.matk).ToArray();
        Own(blades[0], level: 9);
        var worn = new EquipmentData { equipment_1 = Own(blades[^1], "me"), equipment_2 = Own(blades[^2], "me") };

        var chosen = AutoDress.Choose(worn, EGender.Female, EJob.necromancer, sortType)!;

        Assert.Equal((worn.equipment_1, worn.equipment_2), (chosen.equipment_1, chosen.equipment_2));
    }

    [Theory]
    [InlineData(ChivalryUI.SortType.Matk, EJob.fighter)]
    [InlineData(ChivalryUI.SortType.Atk, EJob.referee)]
    public void Nobody_is_undressed_for_want_of_an_idea(ChivalryUI.SortType sortType, EJob job) =>
        Assert.Null(AutoDress.Choose(new() { equipment_1 = Own(Blades[0], "me") }, EGender.Female, job, sortType));

    [Fact]
    public void What_only_vips_may_wear_stays_in_the_bag()
    {
        var accessory =
            Own(VelmoraTable.Item.param.First(item => item.type == (int)ItemType.ACCESSORIES && VelmoraTableUtility.CanWear(item, EGender.Female, EJob.mage)));
        Assert.Null(AutoDress.Choose(new(), EGender.Female, EJob.mage, ChivalryUI.SortType.Hp)!.equipment_7);

        PlayerData.instance.VipLevel = VelmoraTable.Vip.param.Max(row => row.id);
        Assert.Equal(accessory, AutoDress.Choose(new(), EGender.Female, EJob.mage, ChivalryUI.SortType.Hp)!.equipment_7);
    }
}
