using System.Runtime.InteropServices;

namespace Velmora.Engine;

/// <summary>Another way to the driver, for a thread of its own. Buffers, textures and shaders belong to both; only on an X server.</summary>
sealed unsafe partial class SharedContext : IDisposable
{
    const string Library = "libGL.so.1";
    const int ConfigNumber = 0x8013, Major = 0x2091, Minor = 0x2092, Profile = 0x9126, Core = 1;

    readonly nint _display, _context;

    SharedContext(nint display, nint context) => (_display, _context) = (display, context);

    /// <summary>Called on the window's thread. Null where there is none to be had.</summary>
    public static SharedContext? Create()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad(Library, out _))
            return null;
        var (display, window) = (glXGetCurrentDisplay(), glXGetCurrentContext());
        if (display == 0 || window == 0)
            return null;                                                // the window belongs to another system
        X11.GoOnAfterErrors();
        _ = glXQueryContext(display, window, ConfigNumber, out var number);
        var configs = glXChooseFBConfig(display, 0, [ConfigNumber, number, 0], out var count);
        var create = (delegate* unmanaged<nint, nint, nint, int, int*, nint>)glXGetProcAddressARB("glXCreateContextAttribsARB");
        if (configs == null || count == 0 || create == null)
            return null;
        var wanted = stackalloc int[] { Major, 3, Minor, 3, Profile, Core, 0 };
        var context = create(display, configs[0], window, 1, wanted);
        _ = X11.XFree(configs);
        return context == 0 ? null : new SharedContext(display, context);
    }

    /// <summary>This thread draws with it from now on. False when the driver refuses.</summary>
    public bool Use() => glXMakeContextCurrent(_display, 0, 0, _context) != 0;

    /// <summary>By the thread that used it.</summary>
    public void Dispose()
    {
        _ = glXMakeContextCurrent(_display, 0, 0, 0);
        glXDestroyContext(_display, _context);
    }

    [LibraryImport(Library)] private static partial nint glXGetCurrentDisplay();
    [LibraryImport(Library)] private static partial nint glXGetCurrentContext();
    [LibraryImport(Library)] private static partial int glXQueryContext(nint display, nint context, int what, out int value);
    [LibraryImport(Library)] private static partial nint* glXChooseFBConfig(nint display, int screen, ReadOnlySpan<int> wanted, out int count);
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)] private static partial nint glXGetProcAddressARB(string name);
    [LibraryImport(Library)] private static partial int glXMakeContextCurrent(nint display, nint draw, nint read, nint context);
    [LibraryImport(Library)] private static partial void glXDestroyContext(nint display, nint context);
}
