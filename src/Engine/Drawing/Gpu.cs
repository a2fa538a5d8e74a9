using System.Runtime.InteropServices;

namespace Velmora.Engine;

/// <summary>Whether there is a graphics card to draw with. Without one, pictures and meshes live as records only.</summary>
public static class Gpu
{
    /// <summary>A window is open. Only then may <c>Gl</c> be called.</summary>
    public static bool IsReady { get; internal set; }

    /// <summary>The processor does the drawing: several samples a pixel would take more than twice as long.</summary>
    public static bool IsSoftware => IsReady && (_isSoftware ??= FindSoftware());

    static readonly string[] SoftwareNames = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic"];
    static bool? _isSoftware;

    static unsafe bool FindSoftware()
    {
        var name = Marshal.PtrToStringUTF8((nint)Gl.GetString(Gl.RendererName)) ?? "";
        return Array.Exists(SoftwareNames, part => name.Contains(part, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Waits until everything has been drawn; for measurements.</summary>
    internal static unsafe void Finish() => Gl.Finish();
}
