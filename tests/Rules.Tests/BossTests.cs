using Velmora.Builder.Bundles;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Rules.Tests;

public sealed class BossTests
{
    static readonly Tables Tables = Tables.Load(Path.Combine(Repository.Root, "content", "tables"));

    /// <summary>How often and how soon a party wins that isn't really strong enough yet.</summary>
    sealed record Outcome(float Wins, float Rounds)
    {
        const int Fights = 50;

        public static Outcome Of(QuestFights fights, Entity_Quest.Param quest, Player player)
        {
            var level = quest.lv - Math.Clamp(quest.lv / 5, 2, 4);
            var battles = (from party in Parties.Usual from seed in Enumerable.Range(0, Fights)
                select player.Play(fights.Make(quest, party, quest.id * 1000L + seed, level), withThought: true)).ToList();
            var won = battles.Count(static battle => battle.State == BattleState.Won);
            return new(100f * won / battles.Count, battles.Average(static battle => (float)battle.CurRound));
        }

        /// <summary>Wins more in 100, per cent of the rounds saved, or both.</summary>
        public bool IsBetterThan(Outcome other) => Wins - other.Wins + MathF.Max(100 * (1 - Rounds / other.Rounds), 0) >= 2;
    }

    [Fact]
    public void Whoever_understands_a_boss_wins_more_often_or_sooner() => Assert.All(
        QuestFights.Quests(Tables).Where(static quest => Tables.Scene.Get(quest.scene_id_01)!.monster_id_boss != 0).AsParallel().Select(static quest =>
        {
            var fights = new QuestFights(new(Tables));
            return (quest.name, Knows: Outcome.Of(fights, quest, new AttentivePlayer(fights.Rules)), Not: Outcome.Of(fights, quest, new Player(fights.Rules)));
        }).ToList(), static boss => Assert.True(boss.Knows.IsBetterThan(boss.Not), boss.ToString()));

    [Fact]
    public void No_single_blow_fells_a_healthy_knight()
    {
        const int fights = 8;
        Assert.Empty(QuestFights.Quests(Tables).Where(static quest => quest.type != QuestFights.Arena).AsParallel().SelectMany(static quest =>
        {
            var (made, felled) = (new QuestFights(new(Tables)), new List<string>());
            var player = new Player(made.Rules);
            foreach (var party in Parties.Usual)
                for (var seed = 0; seed < fights; seed++)
                    player.Play(made.Make(quest, party, quest.id * 1000L + seed), withThought: seed % 2 == 0, Watch);
            return felled;

            void Watch(BattleRecords records)
            {
                foreach (ref readonly var record in records.All)
                    if (record is { What: BattleEvent.Hit, Who.ObjType: ObjectType.Knight } && !record.Is(BattleFlags.Reflected)
                        && record.Amounts.Sum >= record.Who.FullHp)
                        felled.Add($"{quest.id} {quest.name}: {record.Who} loses {record.Amounts.Sum:0} of {record.Who.FullHp:0}");
            }
        }));
    }
}
