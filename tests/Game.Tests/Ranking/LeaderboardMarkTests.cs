/*
 * Plays the whole game to follow the leaderboard's mark, which new names set and which goes on the
 * next visit to town or when the board is read.
 */
using Xunit;

namespace Velmora.Game.Tests;

public sealed class LeaderboardMarkTests : WholeGameTest
{
    [Fact]
    public void New_names_are_marked_until_the_player_has_read_them_or_comes_again()
    {
        BeginInTown();
        Player.WaitFor(static () => IsMarked && UICanvasBase.GetUI<MainUI>() is { IsActive: true }, "new names");
        VelmoraSceneManager.instance.LoadScene(SceneName.s013);
        WaitForScene("s013");
        Player.WaitFor(static () => !IsMarked, "the same names");

        // The same names no longer set the mark, so it is set by hand for the second half.
        PromptCacheMgr.Instance.SetPrompt(PromptSet.Leaderboard_Updated, true);
        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true }, "the town");
        Player.Tap("LeaderboardTrans");
        Player.WaitToSee("榜外");
        Assert.False(IsMarked);
    }

    static bool IsMarked => PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Leaderboard);
}
