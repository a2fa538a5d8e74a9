using System.Runtime.CompilerServices;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

static class WholeProgram
{
    /// <summary>Tests and samples see the same features as players, and the same complaints.</summary>
    [ModuleInitializer]
    internal static void Load()
    {
        GameParts.Load();
        Parts.Add(typeof(WholeProgram).Assembly);                   // tests have doors of their own
        ProtocolLog.Error = Log.Error;
    }
}
