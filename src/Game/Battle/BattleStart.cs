using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How quests begin: the server opens the battle and lays its treasure, then the first stage comes.</summary>
public static class BattleStart
{
    /// <param name="previousSceneSetting">The screen that opens when the player comes back to this scene.</param>
    /// <param name="begun">The server has agreed, and the stage is on its way.</param>
    /// <param name="refused">It hasn't; the player has been told.</param>
    public static void Begin(int questId, string? previousSceneSetting = null, Action? begun = null, Action? refused = null) =>
        VelmoraMessageMgr.RequestStartBattle(new UStartBattle { QuestId = questId, MinusCount = false }, reply =>
        {
            var quest = VelmoraTable.Quest.Get(questId);
            if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS || quest is null)
            {
                refused?.Invoke();
                return;
            }
            begun?.Invoke();
            Enter(quest, new BattleMainArgs
            {
                dropList = reply.DropDic, previousSceneName = VelmoraSceneManager.instance.CurrentSceneName, previousSceneSetting = previousSceneSetting,
            });
        });

    /// <summary>Leads to the quest's first stage.</summary>
    public static void Enter(Entity_Quest.Param quest, BattleMainArgs args)
    {
        (args.questId, args.sceneId) = (quest.id, VelmoraTableUtility.GetSceneIds(quest));
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(VelmoraTable.Scene.Get(args.sceneId[0])!.scene_name, playTransition: true, args);
    }
}
