/*
 * Follows the exclamation marks of the hubs through one long visit: the server is given things
 * that wait, and each step sees to one of them and checks which marks are left. Marks lists the
 * visible ones in a fixed order, and WaitForHub compares that list once the hub has come to rest.
 * The steps build on each other, since each expects the marks that the earlier ones left behind.
 * At the end nothing may be marked, even after signing in again.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class WaitingTests : WholeGameTest
{
    /// <summary>All marks that can be seen, by what carries them: a button, or "uiPrompts" for a thing of the scene.</summary>
    static string Marks =>
        string.Join(' ',
            World.All<UIRect>().Where(static mark => mark.Object.Name.StartsWith("ExclamationMark", StringComparison.Ordinal) && Sight.IsSeen(mark.Object))
        .Select(static mark => mark.Object.Parent!.Name).Order(StringComparer.Ordinal));

    [Fact]
    public void What_waits_carries_a_mark_until_the_player_has_seen_to_it()
    {
        Expect(".jpg: ");                                           // the bags' banners lie elsewhere
        var stage = StartOnStage();
        stage.SignIn();
        var (writer, giver) = (PlayerData.instance.FriendData[0].user_id, PlayerData.instance.FriendData[1].user_id);
        Change<Progress>(static progress =>
            progress.Quests.AddRange([ProgressLock.QuestOf(ProgressLockType.ChivalryGate), ProgressLock.QuestOf(ProgressLockType.Craft),
                ProgressLock.QuestOf(ProgressLockType.Attribute)]));
        // A deadline of 1 is long past, so the piece in the smithy is finished and waits to be
        // fetched.
        Change<Forge>(static forge => forge.Seats.Add(new() { uid = "seat", item_id = 10001, amount = 1, source = 24001, deadline = 1 }));
        Change<Order>(order =>
        {
            order.Members[writer].Chat.Add(new() { user_id_from = writer, user_id_to = PlayerData.instance.Uid, content = "在嗎？", create_time = 1 });
            order.Members[giver].Presents.Add(new() { uid = "gift", item_id = 17001, amount = 1, deadline = int.MaxValue });
        });
        // nothing that the knight could learn by
        Change<Mailbox>(static box => box.Mails.Values.First().reward_data = new() { ["coins"] = new() { ["diamond"] = 1 } });
        // Everything above was changed on the server's side, and the marks come from what this
        // request brings.
        stage.Ask(VelmoraLoginManager.instance.GetAllKnightData);

        // The two things marked in the castle are the smithy and the bags. Fetching the piece
        // clears the smithy but leaves something new in the inventory, so there are still two
        // afterwards, and ui_inventory joins the buttons. The free bag takes one away.
        Enter(SceneName.s003, "uiPrompts uiPrompts ui_chivalry ui_mall");
        FetchFromSmithy();
        ListenToFlowerpots();
        DrawFreeBag();
        SeeFriends(writer, giver);
        Enter(SceneName.s022, "uiPrompts ui_inventory ui_mall");
        ReadMail();
        LookAtNewThings();

        // Only the remembered mark is set, while the server has nothing waiting. Signing in has to
        // clear it, or it would stay for good.
        PromptCacheMgr.Instance.SetPrompt(PromptSet.Smithy_HasCompleted, true, CraftTimer.CraftTab);     // a piece that was fetched on another machine
        SignInAnew();
        Enter(SceneName.s003, "");
        Enter(SceneName.s022, "");
    }

    void Enter(SceneName place, string marks)
    {
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(place, playTransition: false);
        WaitForScene($"{place}");
        WaitForHub(marks);
    }

    void WaitForHub(string marks)
    {
        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true, uiCanvasGroup.Alpha: 1 }
            && VelmoraCamera.instance!.MoveTween is not { IsDone: false }, "the hub");
        // The marks may still change just after the hub appears, so they are read half a second
        // later.
        Player.Wait(.5f);
        Assert.Equal(marks, Marks);
    }

    void FetchFromSmithy()
    {
        Player.Tap("Smithy");
        Player.Tap("打造");
        Player.Wait(.5f);
        // Inside the smithy only its tab is marked; the hub's marks are covered and don't count as
        // seen.
        Assert.Equal("CraftTab", Marks);
        Player.Tap(World.All<UIBlueprint>().First(static cell => cell.IsActive));
        Player.WaitToSee("做好了！");
        Player.Wait(1);
        Player.Back();
        Player.Wait(1);
        // The tab's mark has to go while the smithy is still open, not only on the way out.
        Assert.Equal("", Marks);
        Player.Back();
        WaitForHub("uiPrompts uiPrompts ui_chivalry ui_inventory ui_mall");
    }

    /// <summary>The smithy, which nobody looks at, doesn't silence them.</summary>
    void ListenToFlowerpots()
    {
        Player.Tap("Character");
        Player.Tap("屬性");
        var loop = AudioManager.instance.audioSourceSoundFxLoop!;
        Player.WaitFor(() => loop.IsPlaying, "the flowerpots");
        // The smithy listens for this event too. Its handling must not stop the loop, which now
        // belongs to the flowerpots.
        EventManager.Send(EventID.CraftComplete);
        Assert.True(loop.IsPlaying);
        Player.Back();
        WaitForHub("uiPrompts uiPrompts ui_chivalry ui_inventory ui_mall");
    }

    void DrawFreeBag()
    {
        Player.Tap("Gacha");
        // The bags must be fully visible and take touches, or the tap on the free draw would be
        // lost.
        Player.WaitFor(static () => UICanvasBase.GetUI<GachaUI>() is { uiCanvasGroup: { Alpha: 1, Interactable: true } }, "the bags");
        Player.Tap("免費抽");
        Player.WaitToSee("點三下");
        // The crystal opens with the third tap, and only then is another draw offered.
        for (var tap = 0; tap < 3; tap++)
            Player.Tap(UICanvasBase.GetUI<GachaUI>()!.listGachaCrystalButton[0]);
        Player.WaitToSee("再抽一次");
        Player.Tap("確認");
        Player.Back();
        WaitForHub("uiPrompts ui_chivalry ui_inventory ui_mall");
    }

    /// <summary>Whoever is chosen gives its present, or says what it has written.</summary>
    void SeeFriends(string writer, string giver)
    {
        Player.Tap("ui_chivalry");
        WaitForOrder();
        // The present comes first, and the list is awaited again after it, before the other friend
        // is chosen.
        Choose(giver);
        Player.WaitToSee("送給你的禮物");
        Player.Wait(1);
        Player.Tap("點擊任意處以繼續");
        WaitForOrder();
        Choose(writer);
        Player.WaitToSee("在嗎？");
        // The chat is left by telling the hub that no screen is open, without the back key.
        EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);
        WaitForHub("uiPrompts ui_inventory ui_mall");
    }

    void WaitForOrder()
    {
        Player.Wait(1);
        // More than one row has to be there, because both the writer and the giver are looked for
        // in the list.
        Player.WaitFor(static () => UICanvasBase.GetUI<ChivalryUI>() is { IsActive: true, IsReady: true }
            && World.All<ChivalryFriendItemUI>().Count > 1, "the order", 60);
    }

    void Choose(string friend) => Player.Tap(World.All<ChivalryFriendItemUI>().First(row => row.friendData.user_id == friend).imageFrame);

    void LookAtNewThings()
    {
        Player.Tap("ui_inventory");
        Player.WaitToSee("想看哪一樣？");
        Player.Wait(.5f);
        // New things are marked tab by tab, so all the tabs are visited before the inventory's
        // mark is expected to be gone.
        foreach (var tab in UICanvasBase.GetUI<InventoryUI>()!.listBtnTab)
            Player.Tap(tab);
        Player.Back();
        WaitForHub("ui_mall");
        // The mall needs nothing but a look: its mark goes without buying anything.
        Player.Tap("ui_mall");
        Player.WaitToSee("NT$30");
        Player.Back();
        WaitForHub("");
    }

    void ReadMail()
    {
        Player.Tap("Owl");
        Player.WaitToSee("1/200");
        Player.Tap("全部領取");
        Player.Tap("確認");
        // The letters have to be marked as read and the thanks must be over before the mailbox is
        // closed, or the reward window would still lie over it.
        Player.WaitFor(static () => PlayerData.instance.MailList.TrueForAll(static letter => letter.status == MailStatus.Read), "the presents");
        Player.WaitFor(static () => UICanvasBase.GetUI<RewardTipUI>() is null, "the end of the thanks", 20);
        UICanvasBase.GetUI<UIMailBox>()!.OnReturnClick();
        WaitForHub("ui_inventory ui_mall");
    }
}
