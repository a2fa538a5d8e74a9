using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>A fight with everything that belongs to it, for pictures and measurements: the player and four friends.</summary>
public static class FightOnStage
{
    /// <summary>The party stands on the stage, and the player chooses.</summary>
    public static QuestBattle Enter(Stage stage, int quest)
    {
        var party = SampleFight.Meet(4);
        PlayerData.instance.RecordData.MainStory.complete[quest] = 1;       // its story has been told
        var scenes = VelmoraTableUtility.GetSceneIds(VelmoraTable.Quest.Get(quest)!);
        VelmoraSceneManager.instance.LoadScene(VelmoraTable.Scene.Get(scenes[0])!.scene_name, new BattleMainArgs { questId = quest, sceneId = scenes });
        QuestBattle? battle = null;
        stage.Player.WaitFor(() => (battle = World.First<BattleManager>()?.questBattle) is { selectionUIRef.IsActive: true }, "the choice of the party", 120);
        foreach (var uid in party)
            battle!.PreloadKnight(uid);
        stage.Player.WaitFor(() => !battle!.selectionUIRef!.loadingArea.IsActive, "the party", 120);
        battle!.groupList = party;
        stage.Player.Wait(1);
        return battle;
    }

    /// <summary>The first turn that is the player's.</summary>
    public static QuestBattle Begin(Stage stage, int quest)
    {
        var battle = Enter(stage, quest);
        battle.StartMainBattle();
        stage.Player.WaitFor(() => battle.IsChoosing, "a choice", 120);
        stage.Player.Wait(1);
        return battle;
    }
}
