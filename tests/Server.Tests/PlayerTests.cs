/*
 * Creates a knight by plain requests instead of through Adventure and checks what it starts with:
 * name, class and level, two friends of other classes, and a bag in which their gear is marked as
 * theirs. The client signs in, creates the knight and only then asks for the scenes, as their
 * replies describe the knight just made.
 */
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

public class PlayerTests
{
    [Fact]
    public async Task A_new_knight_begins_with_its_things_and_two_friends()
    {
        using var server = new TestServer(withTables: true);
        using var client = await server.SignIn();
        var look = new KnightData { Gender = EGender.Female, BodyItemId = 5 };

        Assert.Equal(EReturnCode.RETURN_SUCCESS, (await client.Send<DCreateUser>(new UCreateUser { Name = "顧湯的", Job = EJob.mage, Appearance = look })).ReturnCode);
        var start = await client.Send<DSceneLogin>(new USceneLogin());
        Assert.Equal(("顧湯的", 3, 1), (start.userData!.Name, start.userData.Job, start.userData.Level));
        // The BodyItemId of 5 that was sent comes back as 0, so this part of the look isn't taken
        // over from the client.
        Assert.Equal((EJob.mage, 0), (start.userData.KnightData!.Job, start.userData.KnightData.BodyItemId));

        var order = (await client.Send<DSceneFriend>(new USceneFriend())).friendList!.Members<FriendRecord>();
        Assert.Equal([EJob.warrior, EJob.priest], order.Select(member => member.job));
        var bag = start.userInventory!.InventoryList!.ToDictionary(item => item.uid);
        // Empty places are skipped. Any other uid has to be in the bag, or the lookup throws, and
        // there it must name this friend as its wearer.
        Assert.All(order, member => Assert.All(Json.Read<EquipmentData>(member.equipment!)!.GetList().Where(uid => uid != ""), uid => Assert.Equal(member.user_id, bag[uid!].info!.user_id)));

        var bars = await client.Send<DSceneBar>(new USceneBar());
        Assert.Equal(EReturnCode.RETURN_SUCCESS, bars.ReturnCode);
        Assert.Equal(EReturnCode.RETURN_SUCCESS, (await client.Send<DGetMallList>(new UGetMallList())).ReturnCode);
    }
}
