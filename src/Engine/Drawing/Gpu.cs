namespace Velmora.Engine;

/// <summary>Whether there is a graphics card to draw with. Without one, pictures and meshes live as records only.</summary>
public static class Gpu
{
    /// <summary>A window is open. Only then may <c>Gl</c> be called.</summary>
    public static bool IsReady { get; internal set; }
}
