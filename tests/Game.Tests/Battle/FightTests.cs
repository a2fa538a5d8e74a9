using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class FightTests : WholeGameTest
{
    [Fact]
    public void A_new_player_fights_the_first_quest_and_comes_back_richer()
    {
        Expect("ui/damageui", "ui/battleui", "ui/battletalk", "ui/battleresultui");
        BeginAsGuest();
        MakeKnight("亞瑟琳");
        var (player, before) = (PlayerData.instance, PlayerData.instance.Exp);

        BattleStart.Begin(99);
        WaitForScene("s111");
        foreach (var choice in (string[])["袁方", "郝轉", "出戰"])
        {
            Player.WaitFor(() => Battle is { selectionUIRef.loadingArea.IsActive: false }, "the party", atMost: 60);
            Player.Tap(choice);
        }
        Player.WaitFor(() => Battle?.IsChoosing == true, "the first choice", atMost: 120);
        Battle!.IsAutoBattle = true;
        Player.WaitFor(() => Battle is { IsBattleEnd: true, IsShown: true }, "the end", atMost: 300);

        Assert.Equal(BattleState.Won, Battle!.Battle.State);
        WaitForScene("s012");
        Assert.True(player.Exp > before);
    }

    static QuestBattle? Battle => World.First<BattleManager>()?.questBattle;
}
