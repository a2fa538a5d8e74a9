using System.Diagnostics;
using Velmora.Builder.Bundles;
using Velmora.Protocol;

namespace Velmora.Bench;

/// <summary>How long a fresh program needs until it can look up any row, and what the rows weigh.</summary>
static class TablesBench
{
    public static int Run()
    {
        var folder = Path.Combine(Repository.Root, "content", "tables");
        var before = GC.GetTotalMemory(forceFullCollection: true);
        var watch = Stopwatch.StartNew();
        var tables = Tables.Load(folder);
        Console.WriteLine($"tables.load_ms: {watch.Elapsed.TotalMilliseconds:F0}");
        Console.WriteLine($"tables.bytes: {GC.GetTotalMemory(forceFullCollection: true) - before}");
        GC.KeepAlive(tables);
        return 0;
    }
}
