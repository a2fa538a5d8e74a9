/*
 * Plays evenings in the bars by taps and typed names: guests are invited, mail is emptied, the
 * board leads to a fight and back, and knights are searched for. Tests that need certain quests
 * won start with Begin, those about recruiting start with Recruit, which takes the prepared bar
 * with five guests. Invite is shared by both and expects that the guest is already being spoken
 * to. Screens and camera take time to move, so steps wait for what they need before they go on.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class LoungeBarTests : BarTest
{
    [Fact]
    public void An_evening_in_the_bar()
    {
        Begin(SceneName.s012, 2012, 2021, 2033);
        Player.Tap("Bar");
        WaitForScene("s022");

        Player.WaitFor(static () => BarPictures.Guests.Count == 2, "two guests");
        // Both are remembered now, because the list has only one entry once the first guest has
        // gone.
        var (first, second) = (BarPictures.Guests[0].Knight, BarPictures.Guests[1].Knight);
        Player.Tap(BarPictures.Guests[0].Button);
        Invite(first);
        Player.WaitFor(static () => BarPictures.Guests.Count == 1, "a guest who has gone to pack");
        // A finished tween is required here, and none at all does not count. The camera goes on to
        // the second guest without a tap, so Invite can follow directly.
        Player.WaitFor(static () => VelmoraCamera.instance!.MoveTween is { IsDone: true }, "the next one");
        Assert.False(Player.Sees(first.name));
        Invite(second);
        WaitForHub();                                               // nobody is left

        Player.WaitFor(static () => Keeper(8).IsRecruitStatus, "who knows more");
        Player.Tap(Keeper(8));
        Player.WaitToSee("今天沒有別的客人了");
        Assert.True(Player.Sees("客人都走光了"));
        Assert.False(Player.Sees("找不到人"));
        Player.Back();

        WaitForHub();
        // Taken from the end of the list, and fails if the evening has brought no letter.
        var mail = PlayerData.instance.MailList[^1];
        Player.Tap("Owl");
        Player.Tap(mail.subject);
        Player.WaitToSee(mail.body.Split('\n')[0]);
        Player.Tap("全部領取");
        Player.Tap("確認");
        Player.WaitFor(static () => PlayerData.instance.MailList.TrueForAll(static letter => letter.status == MailStatus.Read), "presents");
        Player.Wait(3);
        UICanvasBase.GetUI<UIMailBox>()!.OnReturnClick();
        // With every letter read, the owl may no longer call for attention.
        Assert.False(PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Mailbox));

        WaitForHub();
        Player.Tap(Keeper(10).Object.Find("Board")!);
        Player.Tap("敲一扇門");
        Player.Tap("出發");
        WaitForScene("s111");

        Player.Tap("出戰");
        Player.WaitFor(static () => UICanvasBase.GetUI<BattleUI>() is { IsActive: true }, "the fight", 60);
        Player.Wait(4);
        Player.Tap("menuToggle");
        Player.Wait(0.6f);                                          // the menu slides in
        Player.Tap("離開戰鬥");
        Player.Tap("確認");
        WaitForScene("s022");
        Player.WaitToSee("敲一扇門");
        WhatIsKnown.Outlasts(SignInAnew);
    }

    [Fact]
    public void An_empty_board_says_what_brings_its_next_sheets()
    {
        Begin(SceneName.s023, 2021, 2033, 2038);
        WaitForHub();
        Player.Wait(1);
        Player.Tap(Keeper(10));
        // The board has to name the story that opens more, and not say that all its sheets are
        // torn off.
        Player.WaitToSee("完成故事「明天開始早起」後開放。");
        Assert.False(Player.Sees("都撕完了"));
    }

    /// <summary>
    /// Returns only when the friend list holds the guest, so callers may rely on the friendship but
    /// not on the guest having left the bar yet.
    /// </summary>
    void Invite(FriendData guest)
    {
        Player.WaitToSee(guest.name);
        Player.Tap("邀請");
        Player.WaitToSee($"要邀請{guest.name}加入騎士團嗎？");
        Player.Tap("確認");
        Player.WaitFor(() => PlayerData.instance.IsFriendExist(guest.user_id), "a new friend");
    }

    [Fact]
    public void Knights_who_are_elsewhere_can_be_found_by_name()
    {
        Recruit();
        Player.Type("searchInput", "錢進");
        Player.WaitFor(static () => BarPictures.Guests.Count == 6, "somebody at the counter", 60);
        Player.WaitToSee("帶我走，往前就好。");
        Player.Type("searchInput", "錢退");
        Player.WaitToSee("找不到人");
        // A search without a result also sends away the one found before: six are five again, and
        // there is nobody to invite.
        Assert.Equal(5, BarPictures.Guests.Count);
        Assert.False(Player.Sees("邀請"));

        UICanvasBase.GetUI<RecruitUI>()!.OnCancelSearchClick();
        Player.WaitToSee(BarPictures.Guests[1].Knight.name);
        Assert.True(Player.Sees("邀請"));

        Player.Type("searchInput", "錢退");
        Player.WaitToSee("找不到人");
        // Leaves while the failed search is still on the screen, to see that the next talk starts
        // without it and a guest can be invited.
        Player.Back();
        WaitForHub();
        Player.Tap(BarPictures.Guests[0].Button);
        Invite(BarPictures.Guests[0].Knight);
        Player.Type("searchInput", "錢進");
        Player.Wait(4);                                             // the new friend has gone to pack
        Assert.True(Player.Sees("帶我走，往前就好。"));
    }

    [Fact]
    public void Others_come_for_nothing_then_after_a_while_and_later_for_diamonds()
    {
        Recruit();
        var before = BarPictures.Guests[0].Knight.name;
        PlayerData.instance.Level = 19;
        // The clock stands at one in the morning, before the new day begins. Yesterday's date
        // therefore still counts as today, and the count stored below is not started afresh.
        Clock.Use(static () => DateTime.UtcNow.Date.AddHours(1), TimeZoneInfo.Utc);
        Preferences.Set("RecruitDate", Clock.LocalNow.AddDays(-1).ToString("yyyy-MM-dd"));       // a new day begins in the morning
        Preferences.Set("RecruitBasicCount", 5);
        // Only thirty seconds have passed since the last change of guests, so with a count of 5
        // the answer is a time to wait, given in minutes.
        Preferences.Set("RecruitLastUpdate", VelmoraFormula.UnixTimeNow() - 30);
        Player.Tap("換一批");
        Player.WaitToSee("分 ");
        Player.Tap("確認");

        // With one change fewer on record, the same tap brings other guests at once, though the
        // last change is just as recent.
        Preferences.Set("RecruitBasicCount", 4);
        Player.Tap("換一批");
        // The old guests are five as well, so only another name at the first place shows that the
        // change has happened. The connecting sign must be gone before the next tap.
        Player.WaitFor(() => BarPictures.Guests.Count == 5 && BarPictures.Guests[0].Knight.name != before
            && !VelmoraUIRoot.instance.uiConnecting.Object.IsActive, "other guests", 60);
        Player.WaitToSee(BarPictures.Guests[0].Knight.name);

        // At level 19 the player could only wait; at 20 the same button offers the change for
        // diamonds.
        PlayerData.instance.Level = 20;
        Player.Tap("換一批");
        Player.WaitToSee("要花費 100 鑽石換一批客人嗎？");
    }

    /// <summary>Five guests, and the player speaks with the first.</summary>
    void Recruit()
    {
        var stage = StartOnStage();
        BarPictures.Enter(stage, SceneName.s022);
        Player.Tap(BarPictures.Guests[0].Button);
        Player.WaitToSee(BarPictures.Guests[0].Knight.name);
        Player.WaitFor(static () => VelmoraCamera.instance!.MoveTween is { IsDone: true }, "the guest");
    }
}
