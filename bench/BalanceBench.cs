using Velmora.Builder.Bundles;
using Velmora.Protocol;
using Velmora.Rules.Tests;

namespace Velmora.Bench;

/// <summary>For every quest the wins in 100 of parties that have what its level gives them, played automatically and with thought.</summary>
static class BalanceBench
{
    const int Fights = 100;

    public static int Run()
    {
        var tables = Tables.Load(Path.Combine(Repository.Root, "content", "tables"));
        var rows = QuestFights.Quests(tables).Where(quest => quest.type != QuestFights.Arena).AsParallel().AsOrdered()
            .Select(quest => Balance.Of(new QuestFights(new(tables)), quest, Fights)).ToList();
        foreach (var row in rows)
            Console.WriteLine(row);
        Console.WriteLine($"balance.outside: {rows.Count(row => !row.IsFair)}");
        return 0;
    }
}
