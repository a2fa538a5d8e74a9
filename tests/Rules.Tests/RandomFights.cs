/*
 * Plays 3000 fights over the game's quests, by turns with thought and on automatic, and looks for
 * states that the rules forbid. The battle is checked after each action, the records once the
 * fight is over. Quest, party, level and chance all follow from the seed, so a failing fight can
 * be repeated by its number.
 */
using Velmora.Builder.Bundles;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Rules.Tests;

/// <summary>Whatever happens in a fight, some things hold after every action.</summary>
public sealed class RandomFights
{
    static readonly Tables Tables = Tables.Load(Path.Combine(Repository.Root, "content", "tables"));

    [Fact]
    public void Nothing_impossible_happens_in_thousands_of_fights()
    {
        var (fights, quests) = (new QuestFights(new(Tables)), QuestFights.Quests(Tables).ToList());
        var (player, records, endless) = (new Player(fights.Rules), new BattleRecords(), 0);
        for (var seed = 0; seed < 3000; seed++)
        {
            // The way of playing changes after each full pass through the quests: with 100 of
            // them, seeds 0 to 99 play with thought and 100 to 199 on automatic.
            var (quest, withThought) = (quests[seed % quests.Count], seed / quests.Count % 2 == 0);
            // Steps of 3 modulo 10 never meet within five places, so the classes differ: seed 3
            // gives 8, 1, 4, 7 and 10.
            var classes = Enumerable.Range(0, 5).Select(place => (EJob)(1 + (seed / 3 * 7 + place * 3) % 10)).ToArray();
            // The clamp also keeps out 0, which Make would take for the quest's own level.
            var battle = fights.Make(quest, classes, seed, Math.Clamp(quest.lv + seed % 7 - 3, 1, 60));
            while (battle.State is BattleState.Waiting or BattleState.StageWon)
            {
                battle.Open(records);
                while (!battle.IsBattleEnd)
                {
                    var actor = battle.Actor;
                    Assert.False(actor.IsDead);
                    Assert.True(battle.Act(withThought ? player.Choose(battle) : Decision.Planned, records));
                    Check(battle);
                }
            }
            Check(records);
            records.Clear();
            endless += battle.CurRound >= QuestFights.LastRound ? 1 : 0;
        }
        Assert.InRange(endless, 0, 3);
    }

    static void Check(Battle battle)
    {
        Assert.InRange(battle.skillCounter, 0, 8);
        Assert.InRange(battle.EnemySkillCounter, 0, 8);
        Assert.InRange(battle.staffCounter, 0, Battle.FullGauge);
        foreach (var unit in battle.characList)
        {
            // Epsilon is the least float above zero, so nobody may stand at 0 HP while the battle
            // goes on.
            Assert.InRange(unit.HP, battle.IsBattleEnd ? 0 : float.Epsilon, unit.FullHp);
            Assert.DoesNotContain(unit.BuffList, buff => !buff.isPermanent && buff.remain < 1 && !battle.IsBattleEnd);
        }
        foreach (var unit in battle.deadList)
            Assert.True(unit is { HP: 0, IsDead: true, BuffList.Count: 0 });
    }

    static void Check(BattleRecords records)
    {
        var turns = 0;
        foreach (ref readonly var record in records.All)
        {
            // The count rises only at a TurnBegan, as the right side is skipped otherwise. Records
            // are kept over all stages, so turns must run 1, 2, 3 without a gap through the whole
            // fight.
            Assert.True(record.What != BattleEvent.TurnBegan || record.Value == ++turns);
            Assert.True(float.IsFinite(record.Amounts.Sum) && float.IsFinite(record.Before) && float.IsFinite(record.After));
            Assert.True(record.What != BattleEvent.Down || record.Who!.IsDead);
        }
        var last = records[records.Count - 1].What;
        Assert.True(last is BattleEvent.BattleWon or BattleEvent.BattleLost);
    }
}
