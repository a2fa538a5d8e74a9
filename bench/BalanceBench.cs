using Velmora.Builder.Bundles;
using Velmora.Protocol;
using Velmora.Rules.Tests;

namespace Velmora.Bench;

/// <summary>
/// For every quest the wins in 100 of parties that have what its level gives them, played automatically and with thought; then what beginners live through.
/// </summary>
static class BalanceBench
{
    public static int Run()
    {
        var tables = Tables.Load(Path.Combine(Repository.Root, "content", "tables"));
        var (quests, beginners) = (Balance.OfAll(tables), Beginners.Play(tables));
        quests.ForEach(Console.WriteLine);
        beginners.ForEach(Console.WriteLine);
        Console.WriteLine($"balance.outside: {quests.Count(static quest => !quest.IsFair) + beginners.Count(static quest => !quest.IsFair)}");
        return 0;
    }
}
