using System.Text;
using System.Text.Json;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Keeps the plans of automatic battle on this machine: one text in the form of an older program, whose files still open.</summary>
static class StrategyFile
{
    public const string Name = "SGNORMAL";

    /// <summary>A head with four numbers, and the beginning of a text with the number 1.</summary>
    static ReadOnlySpan<byte> Head => [0, 1, 0, 0, 0, 255, 255, 255, 255, 1, 0, 0, 0, 0, 0, 0, 0, 6, 1, 0, 0, 0];
    const byte End = 11;

    /// <summary>Plans by user id; none when there is no such file or it is damaged.</summary>
    public static Dictionary<string, List<int>> Read()
    {
        if (PlayerFiles.Read(Name) is not { } file)
            return [];
        try
        {
            if (file.AsSpan().StartsWith(Head))
                using (var reader = new BinaryReader(new MemoryStream(file, Head.Length, file.Length - Head.Length), Encoding.UTF8))
                    if (reader.ReadString() is var text && reader.ReadByte() == End)
                        return Json.Read<Dictionary<string, List<int>>>(text) ?? [];
        }
        catch (Exception fault) when (fault is JsonException or IOException or FormatException)
        {
        }
        Log.Warning($"The file '{Name}' is damaged: all plans begin anew.");
        return [];
    }

    public static void Write(string plans)
    {
        using var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory, Encoding.UTF8);
        writer.Write(Head);
        writer.Write(plans);
        writer.Write(End);
        PlayerFiles.Write(Name, memory.ToArray());
    }
}
