using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class RoundTableTests : WholeGameTest
{
    static Dictionary<int, HeroData> Heroes => PlayerData.instance.RecordData.HeroList;

    [Fact]
    public void An_evening_with_two_friends()
    {
        var stage = StartOnStage();
        stage.SignIn();
        Change<Progress>(static progress =>
        {
            progress.Quests.Add(2036);
            progress.Heroes = new() { [101] = new() { level = 1, exp = 100 }, [102] = new() { level = 5, exp = 1500, join_battle = 1 } };
        });
        Change<Bag>(static bag => bag.Add(VelmoraTable.Item.Get(18001)!, 5, now: 1));
        stage.Ask(VelmoraLoginManager.instance.GetAllKnightData);
        VelmoraSceneManager.instance.CurrentTownName = "s012";
        VelmoraSceneManager.instance.LoadScene(SceneName.s003);
        Player.WaitFor(static () => PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Hero), "the mark over the door", 60);
        Player.Tap("RoundTable");
        WaitForTable();

        Player.Tap("Hero101");
        Player.WaitToSee("和馬尚到更熟了");
        Player.Wait(1);
        Assert.Equal((2, true), (Heroes[101].level, Player.Sees("x1")));       // one more bean, not all six
        Player.Back();
        Talk(101);
        Talk(102);                                                  // a friend of the highest level still has much to tell
        Assert.Equal((110, 1500), (Heroes[101].exp, Heroes[102].exp));

        Player.Tap("Card101");
        WaitForCamera();
        Assert.Equal(.05f, UICanvasBase.GetUI<UIRoundTable>()!.Info.FriendshipBar.Amount, .001f);      // 10 of the second level's 200 points
        Player.Tap("一起上場");
        Player.WaitToSee("參謀席有 1 個位子。要讓馬尚到入席、安靜離席嗎？");
        Player.Tap("確認");
        Player.WaitToSee("先坐著");
        Assert.Equal((1, 0), (Heroes[101].join_battle, Heroes[102].join_battle));
        Player.Tap("先坐著");
        Player.WaitToSee("一起上場");
        Assert.Equal(0, Heroes[101].join_battle);

        Player.Back();
        WaitForCamera();
        Player.Tap("Leave");
        WaitForScene("s003");
        Assert.False(PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Hero));
        WhatIsKnown.Outlasts(SignInAnew);
    }

    [Fact]
    public void No_guest_hides_another_from_a_touch()
    {
        int[] guests = [.. Enumerable.Range(101, 11)];
        RoundTablePictures.Enter(StartOnStage(), guests);
        Assert.All(guests, guest => Assert.NotNull(Sight.FreePointOf(Player.Find<HeroButton>($"Hero{guest}").Object)));
    }

    void WaitForCamera() => Player.WaitFor(static () => VelmoraCamera.instance!.MoveTween is { IsDone: true }, "the end of the flight");

    void WaitForTable() =>
        Player.WaitFor(static () => UICanvasBase.GetUI<UIRoundTable>() is { IsActive: true }
            && !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf, "the table", 60);

    void Talk(int hero)
    {
        Player.WaitFor(static () => UICanvasBase.GetUI<UIHeroRankup>() is null, "the table");
        Player.Tap(World.All<HeroSign>().Find(sign => sign.Hero!.Group == hero)!);
        Player.WaitFor(static () => UICanvasBase.GetUI<DialogUI>() is { uiCanvasGroup.Alpha: 1 }, "a story");
        Player.Back();
        Player.WaitFor(static () => UICanvasBase.GetUI<DialogUI>() is null, "its end");
    }
}
