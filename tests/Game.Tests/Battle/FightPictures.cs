using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>Fights as they look, with everything that belongs to them.</summary>
static class FightPictures
{
    [Picture(NeedsWholeGame = true)] static void Fight_choice(Stage stage) => Begin(stage, 99);

    [Picture(NeedsWholeGame = true)] static void Fight_party(Stage stage) => Enter(stage, 99);

    [Picture(NeedsWholeGame = true)]
    static void Fight_blow(Stage stage)
    {
        var battle = Begin(stage, 99);
        battle.CheckSkillAnimationAndGoOn(0);
        stage.Player.Wait(.95f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Fight_skill(Stage stage)
    {
        var battle = Begin(stage, 99);
        battle.CheckSkillAnimationAndGoOn(1);
        stage.Player.Wait(.8f);
    }

    /// <summary>The last skill of a class, seen through its own camera as the blow lands.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Fight_last_skill(Stage stage)
    {
        const int last = 7;
        var battle = Enter(stage, 99);
        foreach (var taken in PlayerData.instance.FriendData.Select(static friend => friend.BattleData!).Append(PlayerData.instance.BattleData!))
            taken.skill_01 = last;
        battle.StartMainBattle();
        stage.Player.WaitFor(() => battle.IsChoosing, "a choice", 120);
        // Who hasn't taken it along goes first.
        stage.Player.WaitFor(() => battle.CheckSkillAnimationAndGoOn(last) || battle.CheckSkillAnimationAndGoOn(0) && false, "somebody with that skill", 120);
        stage.Player.WaitFor(static () => World.Find("blow") is { IsActive: true }, "the blow", 20);
        stage.Player.Wait(.12f);
    }

    /// <summary>The party stands on the stage, and the player chooses.</summary>
    static QuestBattle Enter(Stage stage, int quest)
    {
        var party = SampleFight.Meet(4);
        var scenes = VelmoraTableUtility.GetSceneIds(VelmoraTable.Quest.Get(quest)!);
        VelmoraSceneManager.instance.LoadScene(VelmoraTable.Scene.Get(scenes[0])!.scene_name, new BattleMainArgs { questId = quest, sceneId = scenes });
        QuestBattle? battle = null;
        stage.Player.WaitFor(() => (battle = World.First<BattleManager>()?.questBattle) is { selectionUIRef.IsActive: true }, "the choice of the party", 120);
        foreach (var uid in party)
            battle!.PreloadKnight(uid);
        stage.Player.WaitFor(() => battle!.AvatarLoadingCount <= 0, "the party", 120);
        battle!.groupList = party;
        stage.Player.Wait(1);
        return battle;
    }

    /// <summary>The first turn that is the player's.</summary>
    internal static QuestBattle Begin(Stage stage, int quest)
    {
        var battle = Enter(stage, quest);
        battle.StartMainBattle();
        stage.Player.WaitFor(() => battle.IsChoosing, "a choice", 120);
        stage.Player.Wait(1);
        return battle;
    }
}
