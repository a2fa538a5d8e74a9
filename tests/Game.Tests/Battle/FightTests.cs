using Velmora.Engine;
using Velmora.Rules;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class FightTests : WholeGameTest
{
    [Fact]
    public void A_new_player_fights_the_first_quest_and_comes_back_richer()
    {
        Expect("http.error", "NETWORK_ERROR");
        BeginAsGuest();
        ComeToTheHut("亞瑟琳");
        Player.Tap("跳過");
        Player.Tap("確認");
        var (player, before) = (PlayerData.instance, PlayerData.instance.Exp);

        WaitForScene("s111");
        foreach (var choice in (string[])["袁方", "郝轉", "出戰"])
        {
            WaitForParty();
            Player.Tap(choice);
        }
        OverlayTests.HearOut(Player, Battle!.Screens.dmgUIRef!, VelmoraTable.Quest.Get(99)!.dialog_id_battle_01_0);
        Player.WaitFor(() => Battle?.Turns.IsChoosing == true, "the first choice", atMost: 120);
        Assert.All(Battle.Shown.characList.Where(unit => unit.ObjType == ObjectType.Knight), knight => Assert.NotNull(knight.Get<VelmoraAvatar>()));
        var monster = Battle.Shown.characList.Find(unit => unit.ObjType == ObjectType.Enemy)!;
        Player.Tap(monster);
        Assert.Equal(monster, Battle.Aim.Chosen);
        Assert.True(Player.Sees("Lv.1 目標") && Battle.Screens.battleUIRef!.aimSign.IsActive);
        Player.Tap(Battle.Screens.battleUIRef!.rightPart.SkillItemList[0].SkillIcon);
        Assert.False(Battle.Turns.IsChoosing);
        Player.Tap("自動");
        var (fell, won) = (0d, 0d);
        Battle.Shown.Happened += (in BattleRecord record) =>
        {
            if (record.What is BattleEvent.Down)
                fell = GameTime.SinceStart;
            else if (record.What is BattleEvent.BattleWon)
                won = GameTime.SinceStart;
        };
        Player.WaitFor(() => Battle is { Battle.IsBattleEnd: true, Shown.IsShown: true }, "the end", atMost: 300);

        Assert.True(won - fell > 1.5, "Nobody has seen the last monster fall.");
        Assert.Equal(BattleState.Won, Battle!.Battle.State);
        var quest = VelmoraTable.Quest.Get(99)!;
        OverlayTests.HearOut(Player, Battle.Screens.dmgUIRef!, quest.dialog_id_win_01_0);
        Player.WaitToSee(Battle.End.Winner!.Lines!.Victory);
        Road.LosesReplies = true;                               // the server has paid, and nobody has heard it
        Player.WaitToSee("重新連線", atMost: 120);
        Road.LosesReplies = false;
        Player.Tap("重新連線");
        ReadResult();
        WaitForScene("s012");
        Assert.Equal(before + quest.reward_exp, player.Exp);

        var dressed = VelmoraResourcePreloader.instance.Object;             // for the next fight, out of sight
        Player.WaitFor(() => dressed.AllBelow<VelmoraAvatar>() is { Count: 3 } knights && knights.TrueForAll(knight => !knight.IsActive),
            "the party", atMost: 60);
    }
}
