using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What content/server/ says: things that only the server knows. They are built into it.</summary>
static class Authored
{
    public static T Read<T>(string name)
    {
        using var file = new StreamReader(typeof(Authored).Assembly.GetManifestResourceStream(name)!);
        return Json.Read<T>(file.ReadToEnd())!;
    }
}
