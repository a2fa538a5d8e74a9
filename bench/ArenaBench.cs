using Velmora.Builder.Bundles;
using Velmora.Protocol;
using Velmora.Rules.Tests;

namespace Velmora.Bench;

/// <summary>Whether matches in the arena are fair, and how hard the way up its board is.</summary>
static class ArenaBench
{
    public static int Run()
    {
        var fights = new ArenaFights(Tables.Load(Path.Combine(Repository.Root, "content", "tables")));
        foreach (var chance in fights.CompareIdeas().Concat(fights.CompareClasses()))
            Console.WriteLine(chance);
        foreach (var (ahead, wins) in fights.Climb())
            Console.WriteLine($"arena.ahead.{ahead}: {wins:0}");
        return 0;
    }
}
