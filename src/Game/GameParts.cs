using System.Reflection;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// The layers, and every folder in Features: that takes part in the game by being there. Whoever
/// runs the game calls <see cref="Load"/> first, for screens and scenes name classes of all of them.
/// </summary>
public static class GameParts
{
    public static void Load()
    {
        Memory.Prepare();
        foreach (var part in typeof(GameParts).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>())
            if (part is { Key: "Part", Value: { } assembly })
                Parts.Add(Assembly.Load(assembly));
    }
}
