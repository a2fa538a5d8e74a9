using System.Runtime.CompilerServices;

namespace Velmora.Game.Tests;

static class WholeProgram
{
    /// <summary>Tests and samples see the same features as players.</summary>
    [ModuleInitializer]
    internal static void Load() => GameParts.Load();
}
