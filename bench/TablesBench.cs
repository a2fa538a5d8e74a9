using System.Diagnostics;
using Velmora.Builder.Bundles;
using Velmora.Protocol;

namespace Velmora.Bench;

/// <summary>How long a fresh program needs until it can look up any row, and what a look-up by id allocates.</summary>
static class TablesBench
{
    public static int Run()
    {
        var folder = Path.Combine(Repository.Root, "content", "tables");
        var watch = Stopwatch.StartNew();
        var tables = Tables.Load(folder);
        Console.WriteLine($"tables.load_ms: {watch.Elapsed.TotalMilliseconds:F0}");

        tables.Item.Get(10001);
        var before = GC.GetAllocatedBytesForCurrentThread();
        tables.Item.Get(10001);
        Console.WriteLine($"tables.bytes: {GC.GetAllocatedBytesForCurrentThread() - before}");
        return 0;
    }
}
