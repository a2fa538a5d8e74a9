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
        BeginInTown();
        WinUntil(Quest);
        Change<OpenBattle>(static battle => battle.Unpaid[Quest] = new()
        {
            [0] = Silver, [1] = Silver, [2] = Silver, [BattlePlaces.OfStage] = Gold, [BattlePlaces.OfStage + 1] = Gold, [BattlePlaces.OfStage + 2] = Gold,
        });
        BeAtHome(exp: KeptByServer.ExpOf(20) - 1);
        var (level, bag) = (PlayerData.instance.Level, Bag);
        Player.Tap("故事");
        Enter(Place);
        Begin(Quest, "袁方", "郝轉", "出戰");

        Player.WaitFor(static () => Hud is not null, "the first stage", atMost: 120);
        var first = Hud;
        Assert.Equal("- - - -", Finds);
        Player.WaitFor(() => Finds.StartsWith("- x"), "the first find", atMost: 600);
        Player.WaitFor(() =>
        {
            Assert.False(Player.Sees(VelmoraUIRoot.instance.uiLoading.LoadingText), "A loading screen breaks the fight.");
            return Hud is { } hud && hud != first;
        }, "the second stage", atMost: 600);
        Player.WaitFor(() => Finds == "- x3 - -", "what was found before");
        Player.WaitFor(() => Finds.StartsWith("- x3 x"), "the next find", atMost: 600);
        Player.WaitFor(static () => UICanvasBase.GetUI<BattleResultUI>() is { IsActive: true }, "the result", atMost: 600);
        Assert.True(ReadResult());
        Assert.Equal((level + 1, (bag.Silver + 3, bag.Gold + 3)), (PlayerData.instance.Level, Bag));

        WaitForChart();
        Player.Wait(1);
        Player.Tap(Chart!.Object.AllBelow<UIStoryStageButton>(includeInactive: false)[Place + 1].Btn);
        Player.WaitToSee("出發");
    }

    static (int Silver, int Gold) Bag => (PlayerData.instance.GetItemCount(Silver), PlayerData.instance.GetItemCount(Gold));

    static BattleUI? Hud => UICanvasBase.GetUI<BattleUI>() is { IsActive: true } hud ? hud : null;

    /// <summary>What the counters say, from wood to rainbow.</summary>
    string Finds => Hud?.dropGridTrans is not { } found ? ""
        : string.Join(' ', new[] { found.woodDropText, found.silverDropText, found.goldDropText, found.rainbowDropText }
            .Select(count => Player.Sees(count) ? count.Text : "-"));
}
