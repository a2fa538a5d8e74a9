using System.Runtime.InteropServices;

namespace Velmora.Engine;

/// <summary>What the game holds of the machine's memory.</summary>
public static unsafe class Memory
{
    static readonly delegate* unmanaged<nint, int> Trim = FindTrim();

    /// <summary>
    /// Gives back what nothing uses any more. It takes a moment, so call it where nobody looks: between two scenes.
    /// Does nothing without a window, for tests change scenes all the time.
    /// </summary>
    public static void Free()
    {
        if (!Gpu.IsReady)
            return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (Trim != null)
            _ = Trim(0);
    }

    /// <summary>Linux keeps what OpenGL and decoders have freed unless it is asked.</summary>
    static delegate* unmanaged<nint, int> FindTrim() =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, "malloc_trim", out var trim)
            ? (delegate* unmanaged<nint, int>)trim : null;
}
