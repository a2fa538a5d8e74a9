using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class IslandProgressTests : JourneyTest
{
    [Fact]
    public void After_a_letter_has_been_delivered_the_next_one_lies_open()
    {
        BeginAs("亞瑟");
        Change<Progress>(static progress => progress.Quests.Add(2138));
        Fetch();
        Win(3001);
        Stage.Open<UIIsland>(UIIsland.ASSET_NAME);
        Assert.Equal((false, true), (Player.Sees(VelmoraTable.Quest.Get(3001)!.name), Player.Sees(VelmoraTable.Quest.Get(3002)!.name)));
    }
}
