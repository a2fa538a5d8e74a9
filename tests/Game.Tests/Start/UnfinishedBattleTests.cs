using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class UnfinishedBattleTests : StageTest
{
    /// <summary>The server tells the last cleared quest of each group; the one after it in the last group goes on.</summary>
    [Fact]
    public void A_challenge_goes_on_after_its_last_cleared_quest()
    {
        var first = VelmoraTableUtility.GetQuestByGroup(VelmoraTable.Quest, 102)[0].id;
        Assert.Equal(first, UIEntrance.NextQuest(new() { [101] = 3, [102] = -1 }));
        Assert.Equal(first + 5, UIEntrance.NextQuest(new() { [101] = -1, [102] = first + 4 }));
        Assert.Equal(1, UIEntrance.NextQuest([]));
        Assert.Equal(1, UIEntrance.NextQuest(null));
    }
}
