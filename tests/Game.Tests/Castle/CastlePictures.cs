using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>The castle at different times of a player's life.</summary>
static class CastlePictures
{
    [Picture(NeedsWholeGame = true)]
    internal static void Castle(Stage stage)
    {
        Enter(stage);
        stage.Player.WaitFor(static () => World.First<S003>()!.Members
            .All(static place => place.Object.GetBelow<VelmoraAvatar>(includeInactive: true) is { IsActive: true }), "all friends", 60);
        stage.Player.Wait(0.6f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Castle_talk(Stage stage)
    {
        Castle(stage);
        stage.Player.Tap("Members_2");
        stage.Player.WaitFor(static () => UICanvasBase.GetUI<DialogUI>() is { uiCanvasGroup.Alpha: 1 }, "a friend's words");
    }

    /// <summary>Something waits behind everything that can carry a mark, and the hall's signs are on.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Castle_marks(Stage stage)
    {
        var player = PlayerData.instance;
        player.RecordData.QuestList.Add(2036);                      // who came home with it finds the doors open
        Castle(stage);
        player.RecordData.HeroList = new() { [101] = new() { level = 1 } };
        foreach (var (thing, place) in new (PromptSet, object?)[] { (PromptSet.Smithy_HasCompleted, 2), (PromptSet.Hero_HasDialog, null),
            (PromptSet.Gacha_Free, null), (PromptSet.Inventory_NewItems, player.ListItemData[0].uid) })
            PromptCacheMgr.Instance.SetPrompt(thing, true, place);
        World.First<S003>()!.UpdateAllPrompts();
        stage.Player.Wait(0.3f);
    }

    /// <summary>A player with friends and something to learn comes home.</summary>
    internal static S003 Enter(Stage stage, int friends = 5)
    {
        stage.Settle();
        SampleOrder.Meet(friends, PlayerData.instance.Level);
        CharacterPictures.Grow(PlayerData.instance);
        VelmoraSceneManager.instance.CurrentTownName = "s012";
        VelmoraSceneManager.instance.LoadScene(SceneName.s003);
        stage.Player.WaitFor(static () => World.First<S003>()?.Player is { IsActive: true } && !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf,
            "the castle", 60);
        return World.First<S003>()!;
    }
}
