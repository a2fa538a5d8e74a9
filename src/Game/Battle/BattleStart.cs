using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How quests begin: the server opens the battle and lays its treasure, then the first stage comes.</summary>
public static class BattleStart
{
    /// <summary>The one that every new player fights before seeing the town. There is no way out of it, and no second time.</summary>
    public const int FirstQuest = 99;

    /// <summary>For players who come back to where they are now.</summary>
    /// <param name="screen">Opens then.</param>
    public static BattleMainArgs FromHere(string? screen = null) =>
        new() { previousSceneName = VelmoraSceneManager.instance.CurrentSceneName, previousSceneSetting = screen };

    /// <param name="way">Where the player comes back to.</param>
    /// <param name="isCounted">Takes one of today's plays at once.</param>
    /// <param name="begun">The server has agreed, and the stage is on its way.</param>
    /// <param name="refused">It hasn't; the player has been told.</param>
    public static void Begin(int questId, BattleMainArgs way, bool isCounted = false, Action? begun = null, Action? refused = null) =>
        VelmoraMessageMgr.RequestStartBattle(new UStartBattle { QuestId = questId, MinusCount = isCounted }, reply =>
        {
            if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS || VelmoraTable.Quest.Get(questId) is not { } quest)
            {
                refused?.Invoke();
                return;
            }
            way.dropList = reply.DropDic;
            Enter(quest, way);
            begun?.Invoke();
        });

    /// <summary>Enters a tower at one of its quests, or comes back to where the player stopped there.</summary>
    /// <inheritdoc cref="Begin"/>
    public static void BeginChallenge(int questId, BattleMainArgs way, Action? begun = null, Action? refused = null) =>
        VelmoraMessageMgr.RequestStartChallenge(new UStartChallenge { QuestId = questId, Data = "{}" }, reply =>
        {
            if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS || VelmoraTable.Quest.Get(questId) is not { } quest)
            {
                refused?.Invoke();
                return;
            }
            way.previousDropInfo = reply.DropList;
            Enter(quest, way);
            begun?.Invoke();
        });

    /// <summary>Leads to the quest's first stage.</summary>
    public static void Enter(Entity_Quest.Param quest, BattleMainArgs way)
    {
        (way.questId, way.sceneId) = (quest.id, VelmoraTableUtility.GetSceneIds(quest));
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(way.Scene!.scene_name, playTransition: true, way);
    }
}
