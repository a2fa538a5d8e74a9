using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class RoadTests : WholeGameTest
{
    [Fact]
    public void A_guest_walks_from_the_start_to_a_town_and_talks_to_somebody()
    {
        StartGame();
        Player.Tap("開始下載", atMost: 30);
        WaitForTitle();
        Player.Tap("Touch");
        Player.Tap("訪客登入", atMost: 10);
        Player.Tap("同意");
        WaitForScene("createcharacter");
        Player.Type("nameField", "阿湯");
        Player.Tap("建立騎士");
        WaitForScene("s012");
        Player.WaitToSee("阿湯");
        Player.Wait(1);
        var guard = World.All<SceneNpc>().Find(npc => npc.ShownParam?.name == "關心")!;
        Player.Tap(guard);
        Player.WaitToSee("可以看，可以許願。");
    }
}
