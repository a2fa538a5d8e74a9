namespace Velmora.Engine.Tests;

/// <summary>
/// A sign on a post: slots "wood" and "iron", the joints "post" (1 m up) and "arm" (2 m up), and "hook" 1 m along the arm.
/// "Swing" turns the arm upright in a second.
/// </summary>
static class Sign
{
    public static byte[] File => System.IO.File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Drawing", "sign.glb"));

    public static Model Read() => ModelReader.Read("sign", File);
}
