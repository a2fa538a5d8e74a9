using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class CastleTests : WholeGameTest
{
    [Fact]
    public void Friends_who_came_by_say_their_own_line_first()
    {
        var hall = Enter();
        foreach (var friend in PlayerData.instance.FriendData)
            friend.Dialog = new(new PoseDialogData { Dialogs = new() { Chat = [new() { Id = 116, Content = "回來啦？" }] } }, [], openPoseId: 1);

        Assert.Equal("回來啦？", Ask(hall.Members[1]));
        Assert.NotEqual("回來啦？", Ask(hall.Members[1]));
        Assert.Equal("回來啦？", Ask(hall.Members[2]));

        PlayerData.instance.FriendData.Clear();
        hall.RefreshMemberAvatars(updatePlayer: true);
        Player.WaitFor(() => hall.Members.TrueForAll(static place => place.Object.GetBelow<VelmoraAvatar>() is not { IsActive: true }), "an empty hall");
        Player.WaitFor(() => hall.Player is { IsActive: true }, "the player's knight");
    }

    [Fact]
    public void Where_no_friend_stands_a_touch_reaches_what_lies_behind()
    {
        var hall = CastlePictures.Enter(StartOnStage(), friends: 2);
        Player.WaitFor(() => hall.Members.Count(static place => place.Object.GetBelow<VelmoraAvatar>() is { IsActive: true }) == 2, "two friends", 60);

        Assert.Equal([true, true, false, false, false], hall.Members.Select(static place => Sight.FreePointOf(place.Object) is not null));
    }

    string Ask(ModelButton friend)
    {
        Player.Tap(friend);
        Player.WaitFor(static () => UICanvasBase.GetUI<DialogUI>() is { uiCanvasGroup.Alpha: 1 }, "an answer");
        var balloon = UICanvasBase.GetUI<DialogUI>()!;
        var line = balloon.Object.AllBelow<DialogBubble>(includeInactive: false)[0].Text.PlainText;
        balloon.OnClickDialogBtn();
        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true } && VelmoraCamera.instance!.MoveTween is { IsDone: true }, "the hall");
        return line;
    }

    [Fact]
    public void The_knight_carries_a_mark_while_it_can_learn_something()
    {
        Enter();
        Assert.True(PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Character_Out));

        var player = PlayerData.instance;
        player.Money = 0;
        foreach (var found in player.ListItemData.FindAll(static item => item.uid is "book" or "mark"))
            player.SetListItemData(new ItemData { uid = found.uid, item_id = found.item_id });
        Assert.False(PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Character_Out));
    }

    [Fact]
    public void The_knight_goes_on_reading_when_the_player_comes_back_from_the_skills()
    {
        var hall = Enter();
        Player.Tap("Character");
        Player.WaitToSee("數值");
        Player.Wait(1.5f);
        foreach (var page in new[] { "知識", "技能", "知識" })
        {
            Player.Tap(page);
            Player.Wait(1.5f);
        }
        Assert.Equal("Quest06", hall.Player!.AnimatorBody.State?.Name);
    }

    [Fact]
    public void Plants_stand_in_the_hall_as_they_have_grown()
    {
        var hall = Enter();
        var place = hall.Object.FindSpot("plant1")!;
        bool Shows(string plant) => place.Children.ToList() is [var only] && only.Name.StartsWith(plant, StringComparison.Ordinal);
        Player.WaitFor(() => Shows("quality_power_05"), "a cactus");
        PlayerData.instance.Stats.Str += 0.3f;
        ((UIFlowerpotCam)hall.FlowerpotCam).UpdateFlowerpot();
        Player.WaitFor(() => Shows("quality_power_06"), "a larger one in its place");
    }

    [Fact]
    public void The_smithy_opens_its_shutter_for_whoever_comes_and_closes_it_behind_them()
    {
        var smithy = (SmithyButton)Enter().Smithy;
        for (var visit = 0; visit < 2; visit++)
        {
            Assert.True(smithy.IsClose);
            Player.Tap("Smithy");
            Player.WaitToSee("鐵匠鋪");
            Player.WaitFor(() => smithy.animator!.State is { Name: "Open" } && VelmoraCamera.instance!.MoveTween is { IsDone: true }, "the open smithy");
            Player.Back();
            Player.WaitFor(() => smithy.animator!.State is { Name: "Close" } && UICanvasBase.GetUI<MainUI>() is { IsActive: true }, "the hall");
            Player.WaitFor(static () => VelmoraCamera.instance!.MoveTween is { IsDone: true }, "the whole hall");
        }

        VelmoraSceneManager.instance.LoadScene(SceneName.s003, new UISceneArgs { UiName = "UISmithy" });
        Player.WaitFor(() => smithy.IsDestroyed && SmithyButton.InScene is { animator.State.Name: "Open" }, "the smithy, from somewhere else", 60);
        Player.WaitToSee("鐵匠鋪");
    }

    [Fact]
    public void A_first_help_page_comes_when_the_camera_has_arrived()
    {
        Enter();
        Stage.KnowLessons();
        foreach (var (thing, page) in new[] { ("Character", HintId.Character_Statistic), ("Inventory", HintId.Inventory), ("Smithy", HintId.Smithy_Improve),
            ("Chivalry", HintId.Chivalry_Equipment) })
        {
            Preferences.Set(CommonFunc.GetStringValue(page)!, 0);
            Player.Tap(thing);
            Player.WaitFor(static () => UICanvasBase.GetUI<UIHint>() is { IsActive: true }, $"{page}");
            Assert.True(VelmoraCamera.instance!.MoveTween is { IsDone: true }, $"{page} comes too early.");
            Player.Wait(0.5f);
            Player.Tap("知道了");
            Player.WaitFor(static () => UICanvasBase.GetUI<UIHint>() is not { IsActive: true }, "its screen");
            EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);
            Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true }, "the hall");
            Player.WaitFor(static () => VelmoraCamera.instance!.MoveTween is { IsDone: true }, "the whole hall");
        }
    }

    [Fact]
    public void Nobody_is_locked_in_when_the_town_is_unknown()
    {
        Expect("CurrentTownName無法對應到SceneName");
        Enter();
        VelmoraSceneManager.instance.CurrentTownName = null;
        Player.Tap("Exit");
        Player.Wait(3);
        Player.Tap("Character");
        Player.WaitToSee("現在的本事");
        Player.Back();
        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true }, "the hall");
    }

    S003 Enter()
    {
        var hall = CastlePictures.Enter(StartOnStage());
        Player.WaitFor(() => hall.Members.TrueForAll(static place => place.Object.GetBelow<VelmoraAvatar>() is { IsActive: true }), "all friends", 60);
        return hall;
    }
}
