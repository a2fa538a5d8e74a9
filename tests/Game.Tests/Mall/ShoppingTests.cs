using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>All that costs something, from the first start on: every door leads there, and back to where the player stood.</summary>
public sealed class ShoppingTests : WholeGameTest
{
    void WaitToSeeOnly(params string[] screens) =>
        Player.WaitFor(() => UICanvasBase.LoadedUIs.Where(static screen => screen.IsActive).Select(static screen => screen.uiName).ToHashSet()
            .SetEquals(screens), string.Join(" and ", screens), 10);

    void GoBackTo(string screen)
    {
        Player.Back();
        WaitToSeeOnly(screen);
    }

    void Enter(string scene)
    {
        VelmoraSceneManager.instance.LoadScene(scene);
        WaitForScene(scene);
        WaitToSeeOnly(MainUI.ASSET_NAME);
    }

    [Fact]
    public void Every_counter_is_reached_and_left_again()
    {
        Expect(".jpg: ");                                           // the banners lie elsewhere
        BeginAsGuest();
        MakeKnight("亞瑟琳");
        Stage.KnowHelp();

        Player.Tap("VIP");
        Player.WaitToSee("白面子");
        Player.Wait(0.5f);
        Player.Tap("哪裡有面子");
        Player.WaitToSee("買東西附贈");
        Player.Wait(0.5f);
        UICanvasBase.GetUI<UIVip>()!.GetInfo.OnClickBtn(5);         // the mall
        WaitToSeeOnly(MainUI.ASSET_NAME, MallUI.ASSET_NAME);
        Player.Wait(0.5f);
        Player.Tap("契約");
        Player.Tap("NT$60");
        Player.WaitToSee("不會真的收費");
        Player.Tap("確認");
        Player.WaitToSee("已購得白跑週契約");
        Player.Tap("確認");
        GoBackTo(MainUI.ASSET_NAME);

        Enter("s003");
        Player.Tap("Gacha");
        Player.WaitToSee("抽十次");
        Player.Wait(1);
        Player.Tap("抽十次");
        Player.WaitToSee("要前往商城嗎");
        Player.Tap("確認");
        WaitToSeeOnly(MainUI.ASSET_NAME, MallUI.ASSET_NAME);
        Player.Wait(0.5f);
        GoBackTo(MainUI.ASSET_NAME);

        Enter("s012");
        Player.WaitFor(static () => World.All<SceneNpc>().Any(static person => person.ShownParam?.name == "白跑"), "whom the contract is with", 60);
        Player.Tap(World.All<SceneNpc>().First(static person => person.ShownParam?.name == "白跑"));
        Player.WaitToSee("領取");
        Player.Wait(0.5f);
        Player.Tap("領取");
        Player.WaitToSee("x40");
        Player.WaitFor(static () => UICanvasBase.GetUI<RewardTipUI>() is null, "the end of the thanks", 20);
        GoBackTo(MainUI.ASSET_NAME);
        WhatIsKnown.Outlasts(SignInAnew);
    }
}
