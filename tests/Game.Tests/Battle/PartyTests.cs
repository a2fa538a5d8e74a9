/*
 * Tests the screen on which a party is chosen, with a NotedBattle that only records who is in the
 * preview and how the screen was left. Open fills the order with friends and hands the battle to
 * the screen while it is being opened; taps then change selectList, and LineUp follows. The last
 * party is kept in Preferences under a key that depends on the kind of battle, so a test that
 * needs one has to write it before Open. The pictures show the same screen in front of a whole
 * stage.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class PartyTests : JourneyTest
{
    const int First = 99, Story = 2011, Challenge = 4001;
    const string Own = "me";

    [Picture(NeedsWholeGame = true)] static void PartyBegins(Stage stage) => FightOnStage.Enter(stage, Story, friends: 0, others: 12);
    [Picture(NeedsWholeGame = true)] static void PartyHasPlaces(Stage stage) => FightOnStage.Enter(stage, Story, friends: 2, others: 10);
    [Picture(NeedsWholeGame = true)] static void PartyIsFull(Stage stage) => FightOnStage.Enter(stage, Story, friends: 4, others: 8);
    [Picture(NeedsWholeGame = true)] static void PartyOnAnIsland(Stage stage) => FightOnStage.Enter(stage, 3001, friends: 4, others: 8);

    [Picture(NeedsWholeGame = true)]
    static void PartyGathers(Stage stage)
    {
        FightOnStage.Enter(stage, Story, friends: 1, others: 11).Screens.selectionUIRef!.SetLoading(true);
        stage.Player.Wait(.2f);
    }

    (RoleSelectionUI Screen, NotedBattle Battle) Open(int quest, int friends = 8)
    {
        SampleOrder.Meet(friends, level: 10);
        var battle = new NotedBattle(quest);
        var screen = Stage.Open<RoleSelectionUI>(RoleSelectionUI.ASSET_NAME, screen => screen.battleMainRef = battle);
        return (screen, battle);
    }

    [Fact]
    public void A_party_has_five_places_and_its_leader_stays()
    {
        var (screen, battle) = Open(Story);
        Assert.Equal([Own], screen.selectList);
        var friends = PlayerData.instance.FriendData;

        Player.Tap("亞瑟琳");                                       // always comes along
        // Five are tapped though only four places are free beside the leader, so the last tap must
        // change nothing.
        foreach (var friend in friends.OrderByDescending(friend => friend.Stats!.Patk).Take(5))
            Player.Tap(friend.name);

        // The leader is selected from the start without a call to PreloadKnight, so the preview
        // counts one less.
        Assert.Equal((5, 4), (screen.selectList.Count, battle.LineUp.Count));
        Assert.True(Player.Sees("5／5"));
        Assert.False(Player.Sees("還能帶"));
        // Tapping somebody who is already chosen sends them away again.
        Player.Tap(PlayerData.instance.GetFriendData(screen.selectList[2])!.name);
        Assert.Equal((4, 3), (screen.selectList.Count, battle.LineUp.Count));
        Assert.True(Player.Sees("還能帶 1 人"));
    }

    [Fact]
    public void A_small_order_counts_only_whom_it_has()
    {
        Open(Story, friends: 2);
        // Two friends and the leader make three, so the screen must not speak of five places.
        Assert.Equal((true, true), (Player.Sees("1／3"), Player.Sees("還能帶 2 人")));
    }

    // Whoever is no member any more stays away, and the leader always has a place.
    [Theory]
    [InlineData(Story, "commonBattle_2", "1 gone 2 me 2", "1 2 me")]
    [InlineData(Story, "commonBattle_3", "1 2", "me")]
    [InlineData(First, "commonBattle_2", "2 1", "2 1 me")]
    [InlineData(Challenge, "commonBattle_101", "1 2 3 4 5", "1 2 3 4 me")]
    [InlineData(Challenge, "commonBattle_2", "1 2", "me")]          // never climbed before
    public void The_last_party_for_such_a_battle_comes_again(int quest, string key, string last, string now)
    {
        // The ids are needed before the screen opens. Open calls Meet again, and the test counts
        // on the same friends getting the same ids.
        SampleOrder.Meet(8, level: 10);
        // Numbers stand for places in FriendData, other words stay as they are. So "1 gone 2 me 2"
        // holds a stranger and a friend named twice; "1 2 me" is left, with the leader last. Of
        // five saved friends four come back, since the leader needs the fifth place.
        string Ids(string party, char between) =>
            string.Join(between, party.Split(' ').Select(who => int.TryParse(who, out var number) ? PlayerData.instance.FriendData[number].user_id : who));
        Preferences.Set(key, Ids(last, '_'));

        var (screen, battle) = Open(quest);
        Scheduler.Run(screen.SetupSavedAvatar());

        Assert.Equal(Ids(now, ' '), string.Join(' ', screen.selectList));
        // Here the leader is in the preview too, unlike after Open alone.
        Assert.Equal(screen.selectList, battle.LineUp);
        Assert.Equal(quest != First, Player.Sees("離開"));
    }

    [Fact]
    public void Books_that_a_knight_has_read_count_where_the_party_is_chosen()
    {
        SampleOrder.Meet(1, level: 50);
        var (player, friend) = (PlayerData.instance, PlayerData.instance.FriendData[0]);
        (player.Knowledges, friend.KnowledgeData) = ([], new());
        // Taken while nobody has read a book, as the measure for the second call. Zip pairs the
        // two by place, so both calls have to list the members in the same order.
        var plain = RoleSelectionUI.Everybody();

        // The player's books are a list and a friend's are named fields; both ways have to lead to
        // the same bonus.
        player.Knowledges = [new() { Id = 1, Level = 6 }];         // attack +12 %
        friend.KnowledgeData = new() { Knowledge01 = new() { Id = 1, Level = 6 } };

        Assert.All(RoleSelectionUI.Everybody().Zip(plain), static pair => Assert.Equal(1.12f, pair.First.stats.Patk / pair.Second.stats.Patk, .001f));
    }

    [Fact]
    public void Sorting_keeps_the_party_on_top_and_the_weakest_can_be_reached()
    {
        var (screen, _) = Open(Story);
        var order = PlayerData.instance.FriendData.OrderByDescending(friend => friend.Stats!.Matk).ThenByDescending(friend => friend.Stats!.Patk).ToList();
        // Noted before sorting, because the rows move as soon as the order changes.
        var secondRow = Sight.AreaOf(screen.listGridRef.Children[1]).Center;

        Player.Tap("魔攻");
        // Taps the old spot right after sorting. Whoever slides in there must not be chosen by
        // mistake, so the party stays as it was.
        Player.TapAt(secondRow);                                   // meant for whoever stood there
        Assert.Equal([Own], screen.selectList);
        Player.Wait(.5f);
        // The leader heads the list whatever it is sorted by; friends follow by magic attack, and
        // equals by physical attack.
        Assert.Equal([Own, .. order.Select(friend => friend.user_id)], screen.listGridRef.Children.Select(row => row.Name));

        Player.Scroll(screen.selectionScroll, -20);
        Player.Tap(order[^1].name);

        Assert.Equal([Own, order[^1].user_id], screen.selectList);
    }

    [Fact]
    public void A_confirmed_party_begins_the_battle_once_everybody_is_there()
    {
        BeginAs("亞瑟琳");
        // The server has to know of the battle before it accepts a party for it.
        Assert.Equal(EReturnCode.RETURN_SUCCESS,
            Ask<DStartBattle>(done => VelmoraMessageMgr.RequestStartBattle(new UStartBattle { QuestId = First, MinusCount = false }, done)).ReturnCode);
        var (screen, battle) = Open(First);
        // While loading is on, a confirmed party is held back: the end is still empty half a
        // second after the tap, and the battle begins only when loading is switched off.
        screen.SetLoading(true);
        Player.Tap(PlayerData.instance.FriendData.MaxBy(friend => friend.Stats!.Patk)!.name);

        PlayerData.instance.MainStoryQuestCount = new() { [Story] = 3 };
        Player.Tap("出戰");
        Player.Wait(.5f);
        Assert.Equal("", battle.End);
        screen.SetLoading(false);
        Player.WaitFor(() => battle.End.Length > 0, "the battle");

        Assert.Equal(("begun", 2), (battle.End, battle.groupList.Count));
        Assert.Empty(PlayerData.instance.MainStoryQuestCount);      // as the server counts
        // Saved in the form in which the next visit reads it, with ids joined by underscores.
        Assert.Equal(string.Join('_', battle.groupList), Preferences.GetText("commonBattle_2"));
    }

    [Fact]
    public void A_refused_party_can_be_sent_again()
    {
        BeginAs("亞瑟琳");
        var (_, battle) = Open(Story);                              // which the server knows nothing of

        // The second round proves that a refusal leaves the button working; leaving has to work
        // after it as well.
        for (var i = 0; i < 2; i++)
        {
            Player.Tap("出戰");
            Player.WaitToSee("更新任務每日次數失敗");
            Player.Tap("確認");
            Player.Wait(1);
        }
        Player.Tap("離開");

        Assert.Equal("left", battle.End);
    }

    [Fact]
    public void Friends_can_take_a_challenge_alone()
    {
        // Unlike in the story, the leader can be tapped away here. An empty party shuts the
        // confirm button, and a single friend opens it again.
        var (screen, _) = Open(Challenge);
        Player.Tap("亞瑟琳");
        Assert.Empty(screen.selectList);
        Assert.False(screen.confirmBtn.Interactable);

        Player.Tap(PlayerData.instance.FriendData.MaxBy(friend => friend.Stats!.Patk)!.name);
        Assert.True(screen.confirmBtn.Interactable);
    }
}
