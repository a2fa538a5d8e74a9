/*
 * Overwrites the game's one PlayerData with sheets that Parties works out for a level, and writes
 * a plan for a battle. FightBench calls Train on entering a battle, before StartMainBattle, and
 * Plan once a turn waits for a choice.
 */
using Velmora.Game;
using Velmora.Game.Tests;
using Velmora.Protocol;
using Velmora.Rules.Tests;
using Velmora.Rules;

namespace Velmora.Bench;

/// <summary>Makes the player and its members as strong as they usually are at a level, with what they wear and plan then.</summary>
static class FitParty
{
    public static void Train(int level)
    {
        var (player, parties) = (PlayerData.instance, new Parties(new Rulebook(VelmoraTable)));
        player.Level = level;
        // Emptied first, so that nothing from an earlier level stays in the bag.
        player.ListItemData.Clear();
        var own = parties.Sheet(player.Knight.Job, level, isOwn: true);
        (player.Stats, player.Skills, player.BattleData, player.EquipmentData) =
            (new Stats(own.Attributes), own.Skills, own.Battle, SampleOrder.Wear(own.Uid, own.Worn));
        foreach (var friend in player.FriendData)
        {
            var sheet = parties.Sheet(friend.job, level, isOwn: false);
            (friend.Stats, friend.SkillData, friend.BattleData, friend.EquipmentData) =
                (new Stats(sheet.Attributes), SkillsOf(sheet), sheet.Battle, SampleOrder.Wear(sheet.Uid, sheet.Worn));
        }
    }

    /// <summary>All three skills in turn, as players write it down.</summary>
    public static void Plan(QuestBattle battle)
    {
        // Taken by index: 1, 2, 3, 1, 2 gives five turns and leaves out entry 0, so each knight
        // needs at least four BattleSkills.
        foreach (var knight in battle.Battle.Setup.Party)
            battle.Plans.StrategyList[knight.Uid] = [.. ((int[])[1, 2, 3, 1, 2]).Select(taken => knight.BattleSkills[taken])];
        battle.Plans.SaveStrategy();
    }

    /// <summary>
    /// The pattern matches exactly eight skills; any other number gives an empty SkillParseData.
    /// </summary>
    static SkillParseData SkillsOf(KnightSheet knight) =>
        knight.Skills is [var first, var second, var third, var fourth, var fifth, var sixth, var seventh, var eighth]
        ? new() { Skill01 = first, Skill02 = second, Skill03 = third, Skill04 = fourth, Skill05 = fifth, Skill06 = sixth, Skill07 = seventh, Skill08 = eighth }
        : new();
}
