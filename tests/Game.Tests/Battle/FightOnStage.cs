using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>A fight with everything that belongs to it, for pictures and measurements.</summary>
public static class FightOnStage
{
    /// <summary>The party stands on the stage, and the player chooses.</summary>
    /// <param name="friends">Who comes along.</param>
    /// <param name="others">Members who stay at home, so far.</param>
    public static QuestBattle Enter(Stage stage, int quest, int friends = 4, int others = 0)
    {
        var order = SampleOrder.Meet(friends + others, SampleFight.LevelFor(quest));
        Preferences.Set(RoleSelectionUI.QuestParty, string.Join('_', order.Take(1 + friends)));
        PlayerData.instance.RecordData.MainStory.complete[quest] = 1;       // its story has been told
        var scenes = VelmoraTableUtility.GetSceneIds(VelmoraTable.Quest.Get(quest)!);
        VelmoraSceneManager.instance.LoadScene(VelmoraTable.Scene.Get(scenes[0])!.scene_name, new BattleMainArgs { questId = quest, sceneId = scenes });
        RoleSelectionUI? selection = null;
        stage.Player.WaitFor(() => (selection = World.First<BattleManager>()?.questBattle?.Screens.selectionUIRef) is { BigLoadingFinish: true, loadingArea.IsActive: false }, "the party", 120);
        var battle = World.First<BattleManager>()!.questBattle!;
        battle.Party.groupList = selection!.selectList;
        stage.Player.Wait(1);
        return battle;
    }

    /// <summary>The first turn that is the player's.</summary>
    public static QuestBattle Begin(Stage stage, int quest)
    {
        var battle = Enter(stage, quest);
        battle.StartMainBattle();
        stage.Player.WaitFor(() => battle.Turns.IsChoosing, "a choice", 120);
        stage.Player.Wait(1);
        return battle;
    }
}
