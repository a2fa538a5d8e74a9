using Xunit;

namespace Velmora.Game.Tests;

public sealed class NextTownTests : StoryTest
{
    [Theory]
    [InlineData(2038, "s013", "第 4 章")]
    [InlineData(2138, "s014", "退潮了。沙灘上有很多信，一封一封送。")]
    public void The_win_that_opens_a_town_leads_there_and_to_what_comes_next(int quest, string town, string next)
    {
        BeginInTown();
        WinUntil(quest);
        BeAtHome(exp: 500_000);
        PlayerData.instance.GuideRecord.Remove(8);
        Player.Tap("故事");
        Enter(7);
        Assert.Equal("s012", VelmoraSceneManager.HomeTown);          // not before it is won
        Fight(quest, "袁方", "郝轉", "出戰");
        WaitForScene(town);
        Assert.Equal(town, VelmoraSceneManager.HomeTown);
        if (GuideUI.DueAfter(quest) is null)
        {
            Player.WaitToSee("新的章節", atMost: 60);
            Player.Wait(1);
            Player.TapAt(default);
        }
        Player.WaitToSee(next, atMost: 60);
    }
}
