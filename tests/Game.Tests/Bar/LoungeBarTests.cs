using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class LoungeBarTests : WholeGameTest
{
    const int Egg = 1101;                                           // the first quest of the first board

    /// <summary>Nothing explains itself in these tests.</summary>
    static void KnowHints()
    {
        foreach (var hint in Enum.GetValues<HintId>())
            Preferences.Set(CommonFunc.GetStringValue(hint)!, 1);
    }

    [Fact]
    public void An_evening_in_the_bar()
    {
        var stage = StartOnStage();
        KnowHints();
        BarPictures.SignIn(stage);
        KeptByServer.Change<Progress>(Folder, static progress => progress.Quests.AddRange([2012, 2021, 2033]));
        PlayerData.instance.RecordData.QuestList.AddRange([2012, 2021, 2033]);
        VelmoraSceneManager.instance.LoadScene(SceneName.s012);
        WaitForScene("s012");
        Player.Tap("Bar");
        WaitForScene("s022");

        Player.WaitFor(static () => BarPictures.Guests.Count == 2, "two guests");
        var guest = BarPictures.Guests[0].Knight;
        Player.Tap(BarPictures.Guests[0].Button);
        Player.WaitToSee(guest.name);
        Player.Tap("邀請");
        Player.WaitToSee($"要邀請{guest.name}加入騎士團嗎？");
        Player.Tap("確認");
        Player.WaitFor(() => PlayerData.instance.IsFriendExist(guest.user_id), "a new friend");
        Player.WaitFor(() => BarPictures.Guests.Count == 1, "a guest who has gone to pack");
        Player.Wait(2);
        Assert.False(Player.Sees(guest.name));
        Player.Back();

        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { uiCanvasGroup.Alpha: 1 } && VelmoraCamera.instance!.MoveTween is { IsDone: true }, "the bar");
        var mail = PlayerData.instance.MailList[^1];
        Player.Tap("Owl");
        Player.Tap(mail.subject);
        Player.WaitToSee(mail.body.Split('\n')[0]);
        Player.Tap("全部領取");
        Player.Tap("確認");
        Player.WaitFor(static () => PlayerData.instance.MailList.TrueForAll(static letter => letter.status == MailStatus.Read), "presents");
        Player.Wait(3);
        UICanvasBase.GetUI<UIMailBox>()!.OnReturnClick();
        Assert.False(PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Mailbox));

        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { uiCanvasGroup.Alpha: 1 } && VelmoraCamera.instance!.MoveTween is { IsDone: true }, "the bar");
        Player.Tap(World.First<LoungeBarScene>()!.listSceneNpc[4]);
        Player.Tap("找回三顆蛋");
        Player.Tap("出發");
        Player.WaitToSee("要開始這個任務嗎？");
        Player.Tap("確認");
        WaitForScene("s111");

        Player.Tap("出戰");
        Player.WaitFor(static () => UICanvasBase.GetUI<BattleUI>() is { IsActive: true }, "the fight", 60);
        Player.Wait(4);
        Player.Tap("menuToggle");
        Player.Wait(0.6f);                                          // the menu slides in
        Player.Tap("離開戰鬥");
        Player.Tap("確認");
        WaitForScene("s022");
        Player.WaitToSee("找回三顆蛋");
    }
}
