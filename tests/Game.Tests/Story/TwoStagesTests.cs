using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class TwoStagesTests : StoryTest
{
    const int Quest = 2025, Place = 4, Silver = 18001, Gold = 13010;

    [Fact]
    public void What_is_found_in_the_first_of_two_stages_comes_along_to_the_second_and_into_the_bag()
    {
        StartOnStage().SignIn();
        WinUntil(Quest);
        Change<OpenBattle>(static battle => battle.Unpaid[Quest] = new() { [0] = Silver, [2] = Gold, [BattlePlaces.OfStage + 1] = Silver });      // begun before, and left
        BeAtHome(exp: KeptByServer.ExpOf(12) - 1);
        var (level, bag) = (PlayerData.instance.Level, Bag);
        VelmoraSceneManager.instance.LoadScene(SceneName.s012);
        WaitForScene("s012");
        Player.Tap("故事");
        Enter(Place);
        Begin(Quest, "袁方", "郝轉", "出戰");

        Player.WaitFor(static () => Hud is not null, "the first stage", atMost: 120);
        Assert.Equal("- - - -", Finds);
        var first = Hud;
        Player.WaitFor(() => Hud is { } hud && hud != first, "the second stage", atMost: 600);
        Assert.Equal("- x1 x1 -", Finds);
        Player.WaitFor(() => Finds == "- x2 x1 -", "the last find", atMost: 600);
        Player.WaitFor(static () => UICanvasBase.GetUI<BattleResultUI>() is { IsActive: true }, "the result", atMost: 600);
        Assert.True(ReadResult());
        Assert.Equal((level + 1, (bag.Silver + 2, bag.Gold + 1)), (PlayerData.instance.Level, Bag));

        WaitForChart();
        Player.Wait(1);
        Player.Tap(Chart!.Object.AllBelow<UIStoryStageButton>(includeInactive: false)[Place + 1].Btn);
        Player.WaitToSee("出發");
    }

    static (int Silver, int Gold) Bag => (PlayerData.instance.GetItemCount(Silver), PlayerData.instance.GetItemCount(Gold));

    static BattleUI? Hud => UICanvasBase.GetUI<BattleUI>() is { IsActive: true } hud ? hud : null;

    /// <summary>What the counters say, from wood to rainbow.</summary>
    string Finds => string.Join(' ', new[] { Hud!.woodDropText, Hud.silverDropText, Hud.goldDropText, Hud.rainbowDropText }.Select(count => Player.Sees(count) ? count.Text : "-"));
}
