using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class OrderTests : JourneyTest
{
    [Picture(NeedsWholeGame = true)] static void Order(Stage stage) => _ = Show(stage, friend: 1);
    [Picture(NeedsWholeGame = true)] static void Order_own(Stage stage) => _ = Show(stage);
    [Picture(NeedsWholeGame = true)] static void Order_values(Stage stage) => Open(stage, "資料");
    [Picture(NeedsWholeGame = true)] static void Order_skills(Stage stage) => Open(stage, "資料", "技能");
    [Picture(NeedsWholeGame = true)] static void Order_knowledge(Stage stage) => Open(stage, "資料", "知識");
    [Picture(NeedsWholeGame = true)] static void Order_poses(Stage stage) => Open(stage, "姿勢");
    [Picture(NeedsWholeGame = true)] static void Order_dressing(Stage stage) => Open(stage, "自動換裝");

    [Picture(NeedsWholeGame = true)]
    static void Order_wardrobe(Stage stage)
    {
        PlayerData.instance.Fashion_Closet = [.. VelmoraTable.Fashion.param.Take(3).Select(suit => suit.id)];
        PlayerData.instance.ListProductData = [.. VelmoraTable.Fashion.param
            .Select(suit => new ProductData { id = suit.id, type = 7, fashion_id = suit.id, price_type = ItemCoinType.topaz, price_count = 300 })];
        Open(stage, "時裝");
    }

    [Picture(NeedsWholeGame = true)]
    static void Order_talk(Stage stage)
    {
        var order = Show(stage, friend: 1);
        var (me, friend) = (PlayerData.instance.Uid, order.currentFriendData!);
        foreach (var (isMine, text) in new[] { (true, "起床了嗎？"), (false, "起來了。"), (true, "現在十二點四十。"), (false, "我是說骷髏。\n他起來了，我還沒。"), (true, "下午打野豬，來嗎？"),
            (false, "來。他先去，我隨後就躺。") })
            MessageManager.instance.SetMessage(isMine ? me : friend.user_id, isMine ? friend.user_id : me, text, MessageManager.GetUnixTime(), needSave: false);
        order.sides.ToggleBtnState(ChivalryUI.SideLayout.Talk);
        order.sides.ShowTalk(friend);
        stage.Player.Wait(1.5f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Order_friendship(Stage stage)
    {
        Show(stage, friend: 1).layoutFriendship.OnClickBtnIntimate();
        stage.Player.Wait(1.5f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Order_gift(Stage stage)
    {
        var order = Show(stage, friend: 1);
        PlayerData.instance.ListItemData.AddRange(VelmoraTable.Item.param.Where(item => item.return_id > 0).Chunk(4)
            .Select((items, i) => new ItemData { uid = $"gift{i}", item_id = items[0].id, amount = 1 + i % 5, present_status = true }).Take(17));
        order.btnGift.OnClickBtnGift();
        stage.Player.WaitToSee("送出");
        stage.Player.Wait(1.5f);
        PointerEvents.Click(World.All<ItemToggle>()[2].Object);
        stage.Player.Wait(1);
    }

    [Picture(NeedsWholeGame = true)]
    static void Order_invitations(Stage stage)
    {
        var order = Show(stage);
        PlayerData.instance.InvitationData = [.. PlayerData.instance.FriendData.Take(3)];
        foreach (var inviter in PlayerData.instance.InvitationData)
            inviter.SkillData = new() { Skill01 = PlayerData.instance.Skills[0], Skill02 = PlayerData.instance.Skills[1],
                Skill03 = PlayerData.instance.Skills[7] };
        order.btnInvitation.OnClickBtnInvitation();
        stage.Player.Wait(1.5f);
    }

    static void Open(Stage stage, params string[] buttons)
    {
        Show(stage);
        foreach (var button in buttons)
        {
            stage.Player.Tap(button);
            stage.Player.Wait(1.2f);
        }
    }

    static ChivalryUI Show(Stage stage, int friend = -1)
    {
        stage.Settle();
        MeetFriends();
        VelmoraSceneManager.instance.LoadScene(SceneName.s003);
        stage.Player.WaitFor(static () => CastleHall.Instance?.Player is { IsActive: true } && !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf,
            "the castle", 60);
        var order = UICanvasBase.GetUI<ChivalryUI>()!;
        EventManager.Send(EventID.SetSceneUI, new(ChivalryUI.ASSET_NAME));
        WaitForKnight(stage, order);
        stage.Player.WaitFor(static () => World.All<ChivalryItemUI>().Where(static row => row.IsActive).All(static row => row.imageIcon.IsEnabled),
            "the portraits", 60);
        stage.Player.Wait(1);
        if (friend >= 0)
        {
            PointerEvents.Click(World.All<ChivalryFriendItemUI>().Where(static row => !row.friendData.message).ElementAt(friend).imageFrame.Object);
            WaitForKnight(stage, order);
            stage.Player.Wait(1);
        }
        return order;
    }

    static void WaitForKnight(Stage stage, ChivalryUI order) => stage.Player.WaitFor(() => order.IsReady, "the knight", 60);

    /// <summary>Nine who have joined at different times. One in four hasn't answered yet.</summary>
    internal static void MeetFriends()
    {
        SampleOrder.Meet(9, level: 27);
        var player = PlayerData.instance;
        player.VipData = new() { member = 23 };
        player.PoseDialog.PoseHave = [.. VelmoraTable.PoseDialog.param.Where((pose, i) => pose.usage == 0 && i % 3 != 0).Select(pose => pose.id)];
        foreach (var (i, friend) in player.FriendData.Index())
            (friend.status, friend.friendship, friend.message, friend.last_login) =
                (i % 4 == 3 ? FriendStatus.ONE_WAY_FRIEND_INVITE : FriendStatus.TWO_WAY_FRIEND, i * 90, i == 4, $"{VelmoraFormula.UnixTimeNow() - i * 5000}");
    }

    /// <summary>Members from the start, of whom the first is closest.</summary>
    ChivalryUI Meet(int level = 20, params FriendStatus[] friends)
    {
        Expect("velmora_avatar", "could not be dressed");       // no figures here
        BeginAs("亞瑟琳");
        Change<Velmora.Server.Order>(order =>
        {
            order.Members.Clear();
            foreach (var (i, status) in friends.Index())
                order.Members[Cast.All[i].id] = new Member { Status = status, Since = VelmoraFormula.UnixTimeNow(), Friendship = 50 - i };
        });
        Change<Knight>(knight => knight.Exp = KeptByServer.ExpOf(level));
        Change<Bag>(bag =>
        {
            bag.Add(VelmoraTable.Item.param.First(item => item.return_id > 0), 3, now: 1);
            bag.Add(VelmoraTable.Item.Get(ClassShow.Of(EJob.warrior).Armour)!, 1, now: 1);
        });
        Fetch();
        var order = Stage.Load<ChivalryUI>(ChivalryUI.ASSET_NAME);
        EventManager.Send(EventID.SetSceneUI, new(ChivalryUI.ASSET_NAME));
        Player.WaitFor(() => order.IsReady && World.All<ChivalryFriendItemUI>().Count == friends.Length, "the order");
        return order;
    }

    void Choose(ChivalryUI order, int friend)
    {
        PointerEvents.Click(World.All<ChivalryFriendItemUI>()[friend].imageFrame.Object);
        Player.WaitFor(() => order.IsReady && order.currentFriendData is not null, "the friend");
    }

    /// <summary>As every ten minutes.</summary>
    void Refresh() => Ask<DSceneFriend>(done => VelmoraMessageMgr.RequestSceneFriend(new USceneFriend(), done));

    [Fact]
    public void That_somebody_has_joined_is_told_even_if_the_player_comes_home_late()
    {
        Meet(friends: FriendStatus.TWO_WAY_FRIEND);
        Change<Velmora.Server.Order>(order => order.Members[Cast.All[0].id].Change = Member.Joined);
        Refresh();
        Refresh();
        Assert.Equal(Member.Joined, PlayerData.instance.FriendData[0].change);
    }

    [Fact]
    public void A_helmet_stays_as_the_player_left_it_when_somebody_joins()
    {
        var order = Meet(friends: FriendStatus.TWO_WAY_FRIEND);
        var before = PlayerData.instance.Display.equipment_head;
        order.sides.btnChangeHelmet.OnClickChangeHelmet();
        EventManager.Send(EventID.InvitationUpdate, true);
        Assert.Equal(1 - before, PlayerData.instance.Display.equipment_head);
        Player.WaitFor(() => order.IsReady, "the knight");
    }

    [Fact]
    public void A_friend_answers_what_was_said_to_it()
    {
        var order = Meet(friends: FriendStatus.TWO_WAY_FRIEND);
        Choose(order, 0);
        Player.Tap("對話");
        Player.WaitToSee("說點什麼");
        Player.Wait(0.5f);

        Player.Tap("msgInput");
        Player.Type("湯還熱嗎？");
        Player.Back();                                          // ends typing, and nothing else
        Assert.Equal((null, "湯還熱嗎？"), (InputField.Focused, order.sides.layoutTalk.msgInput.Text));
        Player.Tap("msgInput");
        Player.Press(EditKey.Enter);
        Player.WaitFor(() => order.sides.layoutTalk.msgInput.Text.Length == 0, "the message to be on its way");
        Assert.True(Player.Sees("湯還熱嗎？"));

        Change<Velmora.Server.Order>(order => order.Members[Cast.All[0].id].Chat.ForEach(answer => answer.create_time = 1));     // it has thought long enough
        var talk = () => MessageManager.instance.GetMessageList(Cast.All[0].id) ?? [];
        Player.WaitFor(() => talk().Any(message => !message.isMyMsg), "the answer");
        Player.WaitToSee(talk()[^1].content);
    }

    [Fact]
    public void What_a_friend_wrote_comes_even_after_a_lost_reply()
    {
        Expect("http.error");
        var order = Meet(friends: FriendStatus.TWO_WAY_FRIEND);
        Choose(order, 0);
        Player.Tap("對話");
        Player.WaitToSee("說點什麼");

        Road.LosesReplies = true;
        Change<Velmora.Server.Order>(order => order.Members[Cast.All[0].id].Chat
            .Add(new() { user_id_from = Cast.All[0].id, user_id_to = PlayerData.instance.Uid, content = "聽得到嗎？", create_time = 1 }));
        var lost = Road.Lost + 1;                               // one may have been on its way
        Player.WaitFor(() => Road.Lost > lost, "lost replies");
        Road.LosesReplies = false;
        Player.WaitToSee("聽得到嗎？");
    }

    [Fact]
    public void Whoever_has_not_answered_yet_can_be_asked_again()
    {
        Expect("http.error", "處理連線失敗");
        var order = Meet(friends: FriendStatus.ONE_WAY_FRIEND_INVITE);
        Choose(order, 0);
        Assert.True(Player.Sees("還沒答應"));
        Player.Tap("對話");
        Player.WaitToSee($"{order.currentFriendData!.name}還沒答應");
        Road.LosesReplies = true;
        Player.Tap("邀請");
        Player.WaitToSee("重新連線", 200);
        Road.LosesReplies = false;
        Player.Tap("重新連線");
        Player.WaitToSee("邀請成功送出");
    }

    [Fact]
    public void Whoever_wants_to_join_says_so_in_its_own_words_and_can_be_declined()
    {
        var order = Meet();
        var stranger = Cast.All[5];
        Change<Velmora.Server.Order>(order => order.Invitations = [stranger.id]);
        Refresh();
        EventManager.Send(EventID.SetSceneUI, new(ChivalryUI.ASSET_NAME));
        Assert.True(order.btnInvitation.mailHintImage.IsActive);
        order.btnInvitation.OnClickBtnInvitation();
        Player.WaitToSee(stranger.lines["recruit"]);
        Player.Wait(0.5f);
        Player.Tap(World.First<InvitationRow>()!.Object.AllBelow<SkillIcon>().First(static skill => skill.Image.Material is not null));
        Assert.False(TipUI.instance.IsOn);                      // it isn't learnt
        Player.Tap("婉拒");
        Player.WaitFor(() => !order.btnInvitation.mailHintImage.IsActive, "nobody who waits");
    }

    [Fact]
    public void Only_a_pose_that_the_player_owns_is_taken()
    {
        var order = Meet();
        Player.Tap("姿勢");
        Player.Wait(0.5f);
        var closed = World.All<UIPoseToggle>().First(static pose => pose is { IsActive: true, Interactable: false });
        var name = order.sides.poseUI.PoseNameText.Text;
        PointerEvents.Click(closed.Object);
        Player.Wait(0.5f);
        Assert.Equal((name, false, false), (order.sides.poseUI.PoseNameText.Text, closed.isOn, Player.Sees("確認")));
    }

    [Fact]
    public void A_helmet_that_is_put_on_again_changes_nothing()
    {
        var order = Meet();
        var changes = 0;
        EventManager.RegisterEvent(EventID.KnightsDressed, () => changes++);
        void Leave(int touches)
        {
            EventManager.Send(EventID.SetSceneUI, new(ChivalryUI.ASSET_NAME));
            Player.WaitFor(() => order.IsReady, "the knight");
            for (var touch = 0; touch < touches; touch++)
                order.sides.btnChangeHelmet.OnClickChangeHelmet();
            EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);
            Player.WaitFor(() => !order.IsActive, "the hall");
        }

        Leave(touches: 2);
        Assert.Equal(0, changes);
        Leave(touches: 1);
        Assert.Equal(1, changes);
        WhatIsKnown.Outlasts(SignInAnew);
    }

    [Fact]
    public void The_pose_that_a_knight_takes_is_seen_at_once()
    {
        Meet();
        PlayerData.instance.PoseDialog.Dialogs.Open!.Id =
            VelmoraTable.PoseDialog.param.Last(static pose => pose is { usage: 0, weapon: (int)WeaponPoseType.Bow }).id;
        Player.Tap("姿勢");
        Player.Wait(0.5f);
        Assert.True(Sight.IsSeen(World.All<UIPoseToggle>().Single(static toggle => toggle is { IsActive: true, isOn: true }).Object));
    }

    [Fact]
    public void Three_skills_go_into_battle()
    {
        var order = Meet();
        Change<Knight>(knight =>
        {
            foreach (var skill in knight.Skills.Values.Take(5))
                skill.level = 1;
        });
        Fetch();
        Player.Tap("資料");
        Player.Wait(0.5f);
        Player.Tap("技能");
        var skills = World.All<BattleSkillToggle>();
        string Chosen() => string.Concat(skills.Select(static skill => skill.isOn ? 'x' : skill.Interactable ? '-' : ' '));
        List<int> Battle() => [.. PlayerData.instance.BattleData.ToIndexList().Skip(1)];
        void Choose(int skill)
        {
            var before = Battle();
            PointerEvents.Click(skills[skill].Object);
            Player.WaitFor(() => !Battle().SequenceEqual(before), "the skills");
        }

        Assert.Equal("x---", Chosen());
        Choose(3);
        Choose(1);
        Assert.Equal("xx x", Chosen());
        Choose(0);
        Assert.Equal("-x-x", Chosen());
        Choose(2);
        Assert.Equal((" xxx", "3 4 2"), (Chosen(), string.Join(' ', Battle())));
        WhatIsKnown.Outlasts(SignInAnew);
    }

    [Fact]
    public void Who_has_learnt_a_skill_is_led_to_where_it_is_chosen()
    {
        var order = Meet();
        EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);
        Player.WaitFor(() => !order.IsActive, "the hall");
        EventManager.Send(EventID.SetSceneUI, new(ChivalryUI.ASSET_NAME, (int)ChivalryUI.SideLayout.CharacterInfo, (int)ChivalryUI.CharacterTab.Skill));
        Player.WaitFor(() => order.IsReady, "the knight");
        Player.Wait(0.5f);
        Assert.True(Player.Sees("出戰技能"));
    }

    [Fact]
    public void A_friends_presents_are_told_without_what_lay_in_the_bag()
    {
        var order = Meet(friends: FriendStatus.TWO_WAY_FRIEND);
        var flower = PlayerData.instance.ListItemData.Find(static item => item.amount == 3)!.item_id;
        Change<Velmora.Server.Order>(order => order.Members[Cast.All[0].id].Presents =
            [new() { uid = "gift", item_id = flower, amount = 2, deadline = int.MaxValue }]);
        Refresh();
        Choose(order, 0);
        Player.WaitToSee("送給你的禮物");
        Player.WaitToSee("x2");
        Assert.Equal(5, PlayerData.instance.GetItemCount(flower));
    }

    [Fact]
    public void A_present_brings_friends_closer_and_something_back()
    {
        var order = Meet(friends: FriendStatus.TWO_WAY_FRIEND);
        Choose(order, 0);
        var (friend, before) = (order.currentFriendData!, order.currentFriendData!.friendship);
        Player.Tap("送禮");
        Player.WaitToSee("選一樣東西");
        Player.Wait(0.5f);
        PointerEvents.Click(World.First<ItemToggle>()!.Object);
        Player.Tap("送出");
        Player.WaitFor(() => friend.friendship > before, "a closer friend");

        Player.WaitToSee("收下了你的禮物");
        Player.Wait(2);
        Player.Tap("點擊任意處以繼續");
        Player.WaitFor(() => order.IsActive && order.IsReady, "the order");
        Assert.Null(order.currentFriendData);
        Assert.False(friend.friendship_levelup);                    // the next refresh brings it
        Refresh();
        Choose(order, 0);
        Player.WaitToSee("23:59");
        Assert.False(order.btnGift.Interactable);
        Player.WaitToSee("說點什麼");                                // a closer friend wants to talk, and the server is told that it was heard
        WhatIsKnown.Outlasts(SignInAnew);
    }

    [Fact]
    public void What_a_friend_wore_and_put_by_stays_with_the_player()
    {
        var order = Meet(friends: [FriendStatus.TWO_WAY_FRIEND, FriendStatus.TWO_WAY_FRIEND]);
        Choose(order, 0);
        var friend = order.currentFriendData!;
        Change<Knight>(knight => knight.Vault = [new() { user_id = friend.user_id, name = friend.name, exp = 300 }]);
        Refresh();
        Player.Tap("自動換裝");
        Player.WaitToSee("照哪一項換裝？");
        Player.Tap("換裝");                                          // after nothing
        Player.Wait(0.5f);
        Assert.DoesNotContain(PlayerData.instance.ListItemData, item => item.info?.user_id == friend.user_id);
        Player.Tap("自動換裝");
        Player.WaitToSee("照哪一項換裝？");
        Player.Tap("攻擊");
        Player.Tap("換裝");
        Player.WaitFor(() => PlayerData.instance.ListItemData.Exists(item => item.info?.user_id == friend.user_id), "new clothes");
        Assert.Contains(PlayerData.instance.GetFriendData(friend.user_id)!.EquipmentData!.GetList(), static worn => !string.IsNullOrEmpty(worn));
        Player.WaitFor(() => order.IsReady, "the friend");

        Player.Tap("資料");
        Player.Wait(0.5f);
        order.layoutFriendship.OnClickBtnIntimate();
        Player.WaitToSee("結束友誼");
        Player.Tap("結束友誼");
        Player.WaitToSee($"要和{friend.name}結束這段友誼嗎？");
        Player.Tap("確認");
        Player.WaitFor(() => PlayerData.instance.FriendData.Count == 1, "the parting");

        Assert.DoesNotContain(PlayerData.instance.ListItemData, item => item.info?.user_id == friend.user_id);
        Player.WaitFor(() => order.IsReady, "the player's own knight");
        Assert.Null(order.currentFriendData);
        Assert.False(order.layoutFriendship.Object.ActiveSelf);
        WhatIsKnown.Outlasts(SignInAnew);
        Assert.Equal(300, PlayerData.instance.ExpTankSum);
    }
}
