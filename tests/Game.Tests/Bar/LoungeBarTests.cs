using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class LoungeBarTests : WholeGameTest
{
    /// <summary>Nothing explains itself in these tests.</summary>
    static void KnowHints()
    {
        foreach (var hint in Enum.GetValues<HintId>())
            Preferences.Set(CommonFunc.GetStringValue(hint)!, 1);
    }

    [Fact]
    public void An_evening_in_the_bar()
    {
        Begin(SceneName.s012, 2012, 2021, 2033);
        Player.Tap("Bar");
        WaitForScene("s022");

        Player.WaitFor(static () => BarPictures.Guests.Count == 2, "two guests");
        var (first, second) = (BarPictures.Guests[0].Knight, BarPictures.Guests[1].Knight);
        Player.Tap(BarPictures.Guests[0].Button);
        Invite(first);
        Player.WaitFor(static () => BarPictures.Guests.Count == 1, "a guest who has gone to pack");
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

        WaitForHub();
        Player.Tap(Keeper(10).Object.Find("Board")!);
        Player.Tap("找回三顆蛋");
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
        Player.WaitToSee("找回三顆蛋");
    }

    [Fact]
    public void Whoever_leaves_a_teams_fight_has_still_helped()
    {
        Begin(SceneName.s022, 2021, 2033, 2607);
        WaitForHub();
        Player.Wait(1);
        Player.Tap(Keeper(10));
        Player.Tap("再辦一次生日");
        Player.WaitToSee("5/5");
        Player.Tap("輪到我");
        Player.Tap("確認");
        Player.WaitFor(static () => World.First<CooperationBattle>()?.selectionUIRef is { IsActive: true, BigLoadingFinish: true, loadingArea.IsActive: false }, "the party", 60);
        Player.Wait(1);
        Player.Back();                                              // thinks better of it
        WaitForScene("s022");
        Assert.DoesNotContain(PlayerData.instance.TeamQuest, static quest => quest.is_fought);
        Player.Tap("再辦一次生日");
        Player.WaitToSee("5/5");
        Player.Tap("輪到我");
        Player.Tap("確認");

        Player.WaitFor(static () => World.First<CooperationBattle>() is not null && !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf, "the stage", 60);
        Player.Tap("出戰");
        Player.WaitFor(static () => World.First<CooperationBattle>() is { IsBattleStart: true, IsChoosing: true }, "the player's turn", 60);
        Player.Tap("menuToggle");
        Player.Wait(0.6f);                                          // the menu slides in
        Player.Tap("離開戰鬥");
        Player.Tap("確認");
        Player.WaitFor(static () => UICanvasBase.GetUI<BattleResultUI>() is { IsActive: true }, "the result", 30);
        World.First<CooperationBattle>()!.LeaveBattle();

        WaitForScene("s022");
        Player.Tap("再辦一次生日");
        Player.WaitToSee("4/5");
        Player.Tap("戰況");
        Player.WaitToSee(PlayerData.instance.Name);
        Player.WaitToSee("荊冠野豬「說好的生日會」");
    }

    [Fact]
    public void A_sheet_hangs_until_the_player_has_its_reward()
    {
        Begin(SceneName.s022, 2021, 2033, 2607);
        KeptByServer.Change<Raids>(Folder, static raids => raids.Running = [new() { Id = 1, Quest = 8001, Begun = VelmoraFormula.UnixTimeNow(), Damage = 2_000_000 }]);
        VelmoraMessageMgr.RequestQuestCount(new UGetQuestCount());
        Player.WaitFor(static () => PlayerData.instance.TeamQuest is [{ status: 1 }], "a fallen boss");
        WaitForHub();
        Player.Wait(1);
        Player.Tap(Keeper(10));
        Player.Tap("再辦一次生日");
        Player.Tap("領獎");
        Player.WaitFor(static () => PlayerData.instance.TeamQuest.Count == 0 && PlayerData.instance.RecordData.QuestList.Contains(8001), "the reward");
        Player.Wait(1);
        Assert.False(Player.Sees("再辦一次生日"));
        KeptByServer.Change<Raids>(Folder, static raids => Assert.Empty(raids.Running));
    }

    [Fact]
    public void An_attempt_that_breaks_off_is_given_back_at_the_next_start()
    {
        Expect("處理連線失敗", "ui/battletalk", "Sound name", "An error occurred", "can't get");
        BeginAsGuest();
        MakeKnight("亞瑟琳");
        Change<Progress>(static progress => progress.Quests.Add(2607));
        Change<Raids>(static raids => raids.Running.Add(new() { Id = 1, Quest = 8001, Begun = VelmoraFormula.UnixTimeNow(), IsFought = true }));

        StartGame();
        WaitForTitle();
        Player.Tap("Touch");
        Player.WaitToSee("上次的團隊任務中斷了", 60);
        Player.Tap("確認");
        WaitForScene("s012");
        Assert.All(PlayerData.instance.TeamQuest, static quest => Assert.False(quest.is_fought));
    }

    /// <summary>Somebody strong enough for the board, who has won these quests.</summary>
    void Begin(SceneName scene, params int[] cleared)
    {
        var stage = StartOnStage();
        KnowHints();
        stage.SignIn();
        KeptByServer.Change<Progress>(Folder, progress => progress.Quests.AddRange(cleared));
        KeptByServer.Change<Knight>(Folder, static knight => knight.Exp = 30_000);
        stage.Ask(VelmoraLoginManager.instance.GetAllKnightData);
        VelmoraSceneManager.instance.LoadScene(scene);
        WaitForScene($"{scene}");
    }

    static SceneNpc Keeper(int place) => Array.Find(World.First<LoungeBarScene>()!.listSceneNpc, npc => npc.npcPos == place)!;

    void WaitForHub() =>
        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true, uiCanvasGroup.Alpha: 1 } && VelmoraCamera.instance!.MoveTween is not { IsDone: false }, "the bar");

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
        Assert.Equal(5, BarPictures.Guests.Count);
        Assert.False(Player.Sees("邀請"));

        UICanvasBase.GetUI<RecruitUI>()!.OnCancelSearchClick();
        Player.WaitToSee(BarPictures.Guests[1].Knight.name);
        Assert.True(Player.Sees("邀請"));

        Player.Type("searchInput", "錢退");
        Player.WaitToSee("找不到人");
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
        Preferences.Set("RecruitDate", Clock.LocalNow.ToString("yyyy-MM-dd"));
        Preferences.Set("RecruitBasicCount", 5);
        Preferences.Set("RecruitLastUpdate", VelmoraFormula.UnixTimeNow() - 30);
        Player.Tap("換一批");
        Player.WaitToSee("分 ");
        Player.Tap("確認");

        Preferences.Set("RecruitBasicCount", 4);
        Player.Tap("換一批");
        Player.WaitFor(() => BarPictures.Guests.Count == 5 && BarPictures.Guests[0].Knight.name != before && !VelmoraUIRoot.instance.uiConnecting.Object.IsActive, "other guests", 60);
        Player.WaitToSee(BarPictures.Guests[0].Knight.name);

        PlayerData.instance.Level = 20;
        Player.Tap("換一批");
        Player.WaitToSee("要花費 100 鑽石換一批客人嗎？");
    }

    /// <summary>Five guests, and the player speaks with the first.</summary>
    void Recruit()
    {
        var stage = StartOnStage();
        KnowHints();
        BarPictures.Enter(stage, SceneName.s022);
        Player.Tap(BarPictures.Guests[0].Button);
        Player.WaitToSee(BarPictures.Guests[0].Knight.name);
        Player.WaitFor(static () => VelmoraCamera.instance!.MoveTween is { IsDone: true }, "the guest");
    }
}
