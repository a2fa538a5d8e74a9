using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class IslandWayTests : WholeGameTest
{
    [Fact]
    public void Whoever_comes_back_from_an_isle_stands_before_the_map_again()
    {
        BeginInTown();
        Change<Progress>(static progress => progress.Quests.Add(2138));
        PlayerData.instance.RecordData.QuestList.Add(2138);
        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true }, "the main screen", 60);
        UICanvasBase.GetUI<MainUI>()!.UpdateBtnLockState();
        Player.Tap("群島", atMost: 30);

        Player.WaitToSee("出發");
        WaitForScene("s012");                                       // the loading screen goes
        Player.Tap("出發");
        WaitForScene("s201");
        Assert.Null(UICanvasBase.GetUI<UIIsland>());
        WaitForParty();
        Player.Tap("離開");
        WaitForScene("s012");
        Player.WaitToSee("晴天");
        Assert.False(UICanvasBase.GetUI<MainUI>()!.IsActive);
        Player.Tap(UICanvasBase.GetUI<UIIsland>()!.Object.AllBelow<VelmoraButton>()[0]);
        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>()!.IsActive, "the main screen");
    }
}
