/*
 * Measures the speed of automatic fights, the bytes that an action allocates, and how many random
 * fights reach the round limit. Run loads the tables once and prints the three results in that
 * order. Fight reads the processor time of the whole process, so it has to be over before Endless
 * puts all processors to work. Endless gives its workers fighters of their own instead of sharing
 * the ones that Run made.
 */
using Velmora.Builder.Bundles;
using Velmora.Protocol;
using Velmora.Rules.Tests;
using Velmora.Rules;

namespace Velmora.Bench;

/// <summary>How fast fights are decided, what an action allocates, and whether any fight goes on for ever.</summary>
static class BattleBench
{
    const int UsualFights = 20_000, RandomFights = 100_000, EndlessRounds = 3000;

    public static int Run()
    {
        var tables = Tables.Load(Path.Combine(Repository.Root, "content", "tables"));
        var fights = new QuestFights(new(tables));
        // Takes a mid-level quest whose first stage has three enemies. First throws if the tables
        // hold no such quest.
        var usual = QuestFights.Quests(tables).First(quest => quest.lv == 30 && fights.Make(quest, Parties.Usual[0], 0).Setup.Stages[0].Enemies.Count == 3);
        // The result is dropped: this round lets the runtime compile and tune the code before the
        // one that is printed.
        Fight(fights, usual);

        Console.WriteLine($"battle.fights_s: {Fight(fights, usual):F0}");
        Console.WriteLine($"battle.bytes: {BytesOfAnAction(fights, tables)}");
        Console.WriteLine($"battle.endless: {Endless(tables)}");
        return 0;
    }

    /// <summary>By the time that the processor spent on it: others may be busy, too.</summary>
    static double Fight(QuestFights fights, Entity_Quest.Param quest)
    {
        var (player, before) = (new Player(fights.Rules), Environment.CpuUsage.TotalTime);
        for (var seed = 0; seed < UsualFights; seed++)
            player.Play(fights.Make(quest, Parties.Usual[seed % Parties.Usual.Length], seed), withThought: false);
        return UsualFights / (Environment.CpuUsage.TotalTime - before).TotalSeconds;
    }

    /// <summary>In the first stages of all quests, once the caller's records have their size.</summary>
    static double BytesOfAnAction(QuestFights fights, Tables tables)
    {
        var records = new BattleRecords();
        // The first pass lets the records grow, and the second is measured with the same records.
        Count();
        return Count();

        double Count()
        {
            var (bytes, actions) = (0L, 0);
            foreach (var (seed, quest) in QuestFights.Quests(tables).Index())
            {
                var battle = fights.Make(quest, Parties.Usual[seed % Parties.Usual.Length], seed, quest.type == QuestFights.Arena ? 30 : 0);
                battle.Open(records);
                // Read after Make and Open, so that setting up a battle does not count as part of
                // its actions.
                var before = GC.GetAllocatedBytesForCurrentThread();
                for (; battle.Act(Decision.Planned, records); actions++)
                    records.Clear();
                bytes += GC.GetAllocatedBytesForCurrentThread() - before;
            }
            return (double)bytes / actions;
        }
    }

    /// <summary>Fights of every mode, by parties of any classes up to three levels off.</summary>
    static int Endless(Tables tables)
    {
        var (quests, endless) = (QuestFights.Quests(tables).ToList(), 0);
        Parallel.For(0, Environment.ProcessorCount, () => new QuestFights(new(tables), EndlessRounds), (share, _, fights) =>
        {
            var player = new Player(fights.Rules);
            // Every seed is fought once, whatever the number of processors: with 8 of them, share
            // 3 takes 3, 11, 19 and so on.
            for (var seed = share; seed < RandomFights; seed += Environment.ProcessorCount)
            {
                var (random, quest) = (new Random(seed), quests[seed % quests.Count]);
                var classes = Enumerable.Range(0, 5).Select(_ => (EJob)random.Next(1, 11)).ToArray();
                // Next leaves out its upper bound, so the shift is -3 to 3. A quest of level 59
                // with a shift of 3 is fought at 60, not 62.
                var battle = fights.Make(quest, classes, seed, Math.Clamp(quest.lv + random.Next(-3, 4), 1, 60));
                // Changes after a full pass through the quests, not with each seed, so that a
                // quest meets both ways of playing.
                player.Play(battle, withThought: seed / quests.Count % 2 == 0);
                // The limit is the one given to QuestFights above. Shares run side by side, hence
                // the interlocked count.
                if (battle.CurRound >= EndlessRounds)
                    Interlocked.Increment(ref endless);
            }
            return fights;
        }, static _ => { });
        return endless;
    }
}
