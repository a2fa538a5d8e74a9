using System.Runtime.InteropServices;

namespace Velmora.Engine;

/// <summary>What the game holds of the machine's memory.</summary>
public static unsafe class Memory
{
    const int LargeBlocks = -3, Large = 1 << 20, Heaps = -8, MostHeaps = 2;         // M_MMAP_THRESHOLD, M_ARENA_MAX
    const int SpareRoom = -1, Spare = 64 << 20;                                     // M_TRIM_THRESHOLD

    static readonly delegate* unmanaged<nint, int> Trim = (delegate* unmanaged<nint, int>)Find("malloc_trim");

    /// <summary>
    /// On Linux pictures and meshes get blocks of their own, which go back to the system as soon as they are freed, and threads share their heaps.
    /// Of the rest some stays at hand: a full town needs it again for every frame, and fetching it anew took longer than drawing.
    /// Only what runs before there are many threads keeps them from getting heaps of their own.
    /// </summary>
    public static void Prepare()
    {
        var set = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (set == null)
            return;
        _ = set(LargeBlocks, Large);
        _ = set(Heaps, MostHeaps);
        _ = set(SpareRoom, Spare);
    }

    /// <summary>
    /// Gives back what nothing uses any more. It takes a moment, so call it where nobody looks: between two scenes.
    /// Does nothing without a window, for tests change scenes all the time.
    /// </summary>
    public static void Free()
    {
        if (!Gpu.IsReady)
            return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Shader.PutCompilerAway();
        if (Trim != null)
            _ = Trim(0);
    }

    /// <summary>0 where the system's library has no such function.</summary>
    static nint Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library)
            && NativeLibrary.TryGetExport(library, function, out var found) ? found : 0;
}
