using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game.Tests;

/// <summary>A fight with everything that belongs to it, for pictures and measurements.</summary>
public static class FightOnStage
{
    /// <summary>The party stands on the stage, and the player chooses.</summary>
    /// <param name="friends">Who comes along.</param>
    /// <param name="others">Members who stay at home, so far.</param>
    public static QuestBattle Enter(Stage stage, int quest, int friends = 4, int others = 0) =>
        Enter(stage, new() { questId = quest }, [.. SampleOrder.Meet(friends + others, SampleFight.LevelFor(quest)).Take(1 + friends)]);

    /// <param name="args">Which quest, and what has been found before.</param>
    /// <param name="party">User ids.</param>
    public static QuestBattle Enter(Stage stage, BattleMainArgs args, params string[] party)
    {
        Preferences.Set(RoleSelectionUI.MemoryKey(VelmoraTable.Quest.Get(args.questId)), string.Join('_', party));
        PlayerData.instance.RecordData.MainStory.complete[args.questId] = 1;       // its story has been told
        args.sceneId = VelmoraTableUtility.GetSceneIds(VelmoraTable.Quest.Get(args.questId)!);
        VelmoraSceneManager.instance.LoadScene(args.Scene!.scene_name, args);
        RoleSelectionUI? selection = null;
        stage.Player.WaitFor(() => (selection = World.First<BattleManager>()?.questBattle?.Screens.selectionUIRef) is { BigLoadingFinish: true,
            loadingArea.IsActive: false }, "the party", 120);
        var battle = World.First<BattleManager>()!.questBattle!;
        battle.Seed = 1;                                            // the same fight each time
        battle.Party.groupList = selection!.selectList;
        stage.Player.Wait(1);
        return battle;
    }

    /// <summary>The first turn that is the player's.</summary>
    public static QuestBattle Begin(Stage stage, int quest)
    {
        var battle = Enter(stage, quest);
        Begin(stage, battle);
        return battle;
    }

    static void Begin(Stage stage, QuestBattle battle)
    {
        battle.StartMainBattle();
        stage.Player.WaitFor(() => battle.Turns.IsChoosing, "a choice", 120);
        stage.Player.Wait(1);
    }

    /// <summary>
    /// The first turn with a necromancer, who burns others, a shaman, who warms everybody, and two advisers, who come after every fourth common attack.
    /// Other skills cost nothing, strike softly, so that the fight lasts, and surely do what they promise; and nobody need lose.
    /// </summary>
    /// <inheritdoc cref="Enter(Stage, BattleMainArgs, string[])"/>
    public static QuestBattle BeginWithHelp(Stage stage, BattleMainArgs args)
    {
        const int priest = 1, paladin = 4, shaman = 8, necromancer = 9;       // places in the order
        PlayerData.instance.RecordData.HeroList = new() { [105] = new() { level = 1, join_battle = 1 }, [102] = new() { level = 1, join_battle = 2 } };
        var order = SampleOrder.Meet(necromancer, SampleFight.LevelFor(args.questId) + 8);
        var battle = Enter(stage, args, order[0], order[priest], order[paladin], order[shaman], order[necromancer]);
        battle.Shown.Happened += HelpSoon;
        Begin(stage, battle);
        return battle;

        void HelpSoon(in BattleRecord record)
        {
            if (record.What == BattleEvent.StageBegan)
                foreach (var knight in battle.Battle.Setup.Party)
                    knight.Skills = [.. knight.Skills.Select(static (skill, index) => skill?.Changed(made =>
                        (made.energy, made.buff_rate, made.damage) = (index == 0 ? Battle.FullGauge / 4 : 0, 1, made.damage / 2)))];
        }
    }
}
