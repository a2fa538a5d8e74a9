using Xunit;

namespace Velmora.Game.Tests;

public sealed class LeaderboardMarkTests : WholeGameTest
{
    [Fact]
    public void New_names_are_marked_until_the_player_has_read_them()
    {
        BeginInTown();
        VelmoraSceneManager.instance.LoadScene(SceneName.s013);
        WaitForScene("s013");
        Assert.True(PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Leaderboard));

        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true }, "the town");
        Player.Tap("LeaderboardTrans");
        Player.WaitToSee("榜外");
        Assert.False(PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Leaderboard));
    }
}
