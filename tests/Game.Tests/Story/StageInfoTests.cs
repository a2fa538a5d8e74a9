using Xunit;

namespace Velmora.Game.Tests;

public sealed class StageInfoTests : StageTest
{
    [Theory]
    [InlineData(2011, 0, "3/3", true)]
    [InlineData(2011, 2, "1/3", true)]
    [InlineData(2011, 3, "0/3", false)]
    [InlineData(2017, UIStoryQuestInfo.Uncounted, "", true)]               // a talk
    public void It_says_how_often_a_stage_can_still_be_played_today(int quest, int played, string left, bool canStart)
    {
        Expect("img_chart");
        var info = Stage.Open<UIStory>(UIStory.ASSET_NAME).Object.GetBelow<UIStoryQuestInfo>()!;
        info.Set(quest, played, null, null);
        Assert.Equal((left, left.Length > 0, canStart),
            (info.Count.Text, info.PlaysLeft.ActiveSelf, info.Object.Find("confirmBtn")!.Get<VelmoraButton>()!.Interactable));
    }
}
