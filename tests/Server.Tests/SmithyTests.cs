/*
 * Plays through the furnace: strengthening and advancing a sword, forging from a plan, and
 * changing a weapon's buffs. Each test begins an adventure of its own and puts money, items and
 * progress straight into the player's state with Change and Find. Try then gives the return code
 * of a request, mostly one that should be refused, and Do gives the typed reply of one that should
 * succeed. The steps of a test build on each other, so their order matters.
 */
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

public class SmithyTests
{
    [Fact]
    public async Task Two_swords_and_a_sack_of_stones_make_a_better_sword()
    {
        using var player = await Adventure.Begin();
        player.Change<Purse>(purse => purse.Add(ItemCoinType.money, 10_000));
        // Find returns the uids of what it adds. Two calls give two separate swords, and the 20
        // stones are addressed by one uid.
        var (sword, other, stones) = (player.Find(10001)[0], player.Find(10001)[0], player.Find(27001, 20)[0]);
        // A sword can not be its own material, and it can not be advanced before it has the level.
        // These refusals must use up nothing, as the steps below need both swords.
        Assert.Equal(EReturnCode.WEAPON_MATERIAL_ERROR, await player.Try(new UFurnaceReinforce { Weapons_Uid = sword, MaterialList = [sword] }));
        Assert.Equal(EReturnCode.WEAPON_LEVEL_ERROR, await player.Try(new UFurnaceAdvanced { Weapons_Uid = sword, Material_Uid = other }));

        // only one is there
        Assert.Equal(EReturnCode.INVENTORY_ITEM_NOTFOUND, await player.Try(new UFurnaceReinforce { Weapons_Uid = sword, MaterialList = [other, other] }));

        var better = await player.Do<DFurnaceReinforce>(new UFurnaceReinforce { Weapons_Uid = sword, MaterialList = [stones] });
        // One stone of 20 and 50 of 10,000 money are gone, which leaves 19 and 9,950.
        Assert.Equal((10, 19, 9950), (better.Item!.info!.level, better.MinusItem![0].amount, better.Money));     // 300 of the 250 that the star takes
        Assert.Equal(40102, (await player.Do<DFurnaceAdvanced>(new UFurnaceAdvanced { Weapons_Uid = sword, Material_Uid = other })).AddItem!.item_id);
        // Advancing used up what it was given, so the same uids are not found a second time.
        Assert.Equal(EReturnCode.INVENTORY_ITEM_NOTFOUND, await player.Try(new UFurnaceAdvanced { Weapons_Uid = sword, Material_Uid = other }));
    }

    [Fact]
    public async Task A_plan_takes_its_time_or_diamonds()
    {
        using var player = await Adventure.Begin();
        player.Change<Purse>(purse => { purse.Add(ItemCoinType.money, 10_000); purse.Add(ItemCoinType.diamond, 100); });
        var plan = player.Find(24001, 2)[0];
        var start = new UFurnaceForging { Seat_Uid = 0, Item_Uid = plan };
        // The plan alone is not enough; the same request succeeds once the materials are there.
        Assert.Equal(EReturnCode.NOT_ENOUGH_ITEM_ERROR, await player.Try(start));
        foreach (var (item, amount) in new[] { (19001, 12), (19002, 8), (27001, 2) })
            player.Find(item, amount);

        // The deadline is in Unix seconds and is measured against the server's clock, not the
        // machine's: 300 seconds from now.
        Assert.Equal(300, (await player.Do<DFurnaceForging>(start)).AddItem!.deadline - player.Server.Clock.GetUtcNow().ToUnixTimeSeconds());
        Assert.Equal(EReturnCode.CRAFTING_USEED, await player.Try(start));
        Assert.Equal(EReturnCode.TIME_ERROR, await player.Try(new UFurnaceGetForging { Seat_Uid = 0 }));
        // Finishing early costs 15 of the 100 diamonds. It only makes the item ready; the request
        // after it collects the item and frees the seat, so collecting again fails.
        Assert.Equal(85, (await player.Do<DFurnaceForgingDone>(new UFurnaceForgingDone { Seat_Uid = 0 })).Diamond);
        Assert.Empty((await player.Do<DFurnaceGetForging>(new UFurnaceGetForging { Seat_Uid = 0 })).ForgingList!);
        Assert.Equal(EReturnCode.UPDATE_FORGING_ERROR, await player.Try(new UFurnaceGetForging { Seat_Uid = 0 }));
    }

    [Fact]
    public async Task A_master_changes_a_weapon_only_if_the_player_wants_it()
    {
        using var player = await Adventure.Begin();
        player.Change<Purse>(purse => purse.Add(ItemCoinType.money, 1_000_000));
        player.Change<Progress>(progress => progress.Learn(Adventure.Tables.Modification.Get(1)!));
        var row = Adventure.Tables.Item.Get(40104)!;
        var sword = player.Find(row.id)[0];
        // The material is read from the weapon's own row, so the test follows the table if that
        // changes.
        player.Find(row.material_id, 100);

        var offer = await player.Do<DFurnaceModification>(new UFurnaceModification { Weapons_Uid = sword, Modifcation_Id = 0 });
        // Three buffs are offered while the weapon still has none: the offer alone changes
        // nothing.
        Assert.Equal((3, 0), (offer.BuffModify!.Count, offer.Item!.info!.buff_id.Count));
        var taken = await player.Do<DFurnaceModifyVerify>(new UFurnaceModifyVerify { Weapons_Uid = sword, Status = 1 });
        Assert.Equal(offer.BuffModify, taken.Item!.info!.buff_id);
        // Accepting used up the offer, so there is nothing left to confirm.
        Assert.Equal(EReturnCode.MODIFY_WEAPON_ERROR, await player.Try(new UFurnaceModifyVerify { Weapons_Uid = sword, Status = 1 }));
        // The request that worked carried 0. This one is not found, although the row learned above
        // was fetched under 1.
        Assert.Equal(EReturnCode.RECORD_MODIFICATION_NOTFOUND, await player.Try(new UFurnaceModification { Weapons_Uid = sword, Modifcation_Id = 1 }));
    }
}
