/*
 * Sets up the bars for pictures and lends that setup to the bar tests. A picture calls Enter,
 * which signs in, fills the player's data and waits until the bar has its five guests; then it
 * makes its own change and waits for the screen to follow. Guests looks into the living scene at
 * each call, so the list changes as people come and go.
 */
using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>The three bars with all their guests, as somebody sees them who has played for a while.</summary>
static class BarPictures
{
    static readonly int[] Cleared = [2012, 2018, 2021, 2028, 2033, 2038];

    [Picture(NeedsWholeGame = true)] static void Bar_soup(Stage stage) => Enter(stage, SceneName.s022);
    [Picture(NeedsWholeGame = true)] static void Bar_lastHour(Stage stage) => Enter(stage, SceneName.s023);

    /// <summary>All mail is read.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Bar_tea(Stage stage)
    {
        Enter(stage, SceneName.s024);
        PlayerData.instance.MailList.Clear();
        World.First<MailOwl>()!.UpdateMailBoxPrompt();
        stage.Player.Wait(3);
    }

    [Picture(NeedsWholeGame = true)]
    static void Recruiting(Stage stage)
    {
        Enter(stage, SceneName.s022);
        stage.Player.Tap(Guests[0].Button);
        stage.Player.Wait(2);
    }

    /// <summary>Somebody from another bar comes to the counter.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Recruiting_found(Stage stage)
    {
        Recruiting(stage);
        stage.Player.Type("searchInput", "梅錯");
        // Five guests come with Enter, so the sixth is the one who was searched for.
        stage.Player.WaitFor(static () => Guests.Count == 6, "somebody at the counter", 60);
        stage.Player.Wait(2);
    }

    /// <summary>Everybody has joined, and whoever pours is asked for others.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Recruiting_nobody(Stage stage)
    {
        Enter(stage, SceneName.s022);
        PlayerData.instance.RecommendData["s022"].list.Clear();
        // The list is emptied before this is sent, so whoever listens finds nobody left to
        // recommend.
        EventManager.Send(BarEvents.RecruitUpdate);
        var bartender = World.First<LoungeBarScene>()!.listSceneNpc.First(static place => place.npcPos == 8);
        stage.Player.WaitFor(() => bartender.IsRecruitStatus, "who knows more");
        stage.Player.Tap(bartender);
        stage.Player.Wait(2);
    }

    /// <summary>
    /// Fails when no bar is loaded. Inactive guests are left out, so the count is of those who are
    /// on show.
    /// </summary>
    internal static List<BarGuest> Guests => World.First<LoungeBarScene>()!.Object.AllBelow<BarGuest>(includeInactive: false);

    internal static void Enter(Stage stage, SceneName bar)
    {
        stage.SignIn();
        var player = PlayerData.instance;
        (player.Level, player.Exp, player.Diamond, player.VipData.recruit, player.VipData.member) = (27, 60_000, 12_480, 5, 19);
        player.RecordData.QuestList.AddRange(Cleared);
        VelmoraSceneManager.instance.CurrentTownName = "s012";
        // The scene is checked first, because Guests would fail while there is none.
        stage.Enter(bar, static () => World.First<LoungeBarScene>() is not null && Guests.Count == 5);
    }
}
