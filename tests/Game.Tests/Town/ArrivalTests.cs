/*
 * Loads a town with a story screen on top and checks that the full-screen notice keeps away until
 * that screen is closed.
 */
using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class ArrivalTests : WholeGameTest
{
    [Fact]
    public void A_new_town_greets_whoever_arrives_with_the_chart_when_that_has_closed()
    {
        BeginInTown();
        // Forgets which notice was shown, so that one is due again.
        Preferences.Delete(FullScreenInfoUI.KEY_SHOWED_DIALOGID);
        VelmoraSceneManager.instance.LoadScene(SceneName.s013, new UISceneArgs { UiName = "UIStory" });
        WaitForScene("s013");
        Player.Wait(2);
        Assert.Null(UICanvasBase.GetUI<FullScreenInfoUI>());
        Player.Back();
        ReadNotice();
    }
}
