using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text.Json;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Small helpers that screens and scenes share.</summary>
public static partial class VelmoraUtility
{
    static readonly JsonSerializerOptions Form = new() { IncludeFields = true };

    public static void SafeInvoke(this Action? callback) => callback?.Invoke();

    public static void SafeInvoke<T>(this Action<T>? callback, T value) => callback?.Invoke(value);

    /// <summary>Also true for an object or component that has been destroyed.</summary>
    public static bool IsNullOrDestroyed([NotNullWhen(false)] object? obj) => obj is null or ILiving { IsDestroyed: true };

    public static bool IsNotNullOrDestroyed([NotNullWhen(true)] object? obj) => !IsNullOrDestroyed(obj);

    /// <summary>What a player has typed, for a text with tags: none of it is read as one.</summary>
    public static string Literal(string typed) => typed.Replace('<', '＜');

    /// <summary>One pick by weight, as its index; all indexes when there is nothing to choose from. Weights count as whole numbers.</summary>
    public static List<int> GetRandomListByWeights(IReadOnlyList<float>? list, int count)
    {
        var weights = list ?? [];
        if (count <= 0 || count >= weights.Count)
            return [.. Enumerable.Range(0, weights.Count)];
        var left = new Random(GetRandomSeed()).Next(Math.Max(weights.Sum(static weight => (int)weight), 1));
        for (var i = 0; i < weights.Count; i++)
            if ((left -= (int)weights[i]) < 0)
                return [i];
        return [0];
    }

    public static int GetRandomSeed() => BitConverter.ToInt32(RandomNumberGenerator.GetBytes(4));

    /// <summary>Whether it is one of the towns that one can travel to.</summary>
    public static bool IsTownScene(SceneName scene) =>
        VelmoraTableUtility.GetTownScene(VelmoraTable.Scene).Exists(town => town.scene_name == CommonFunc.GetStringValue(scene));

    /// <summary>Keeps a value in a file of the player.</summary>
    public static void IOSaveFile<T>(T value, string fileName) where T : class
    {
        ArgumentNullException.ThrowIfNull(value);
        PlayerFiles.Write(fileName, JsonSerializer.SerializeToUtf8Bytes(value, Form));
    }

    /// <summary>What <see cref="IOSaveFile"/> has kept; none when there is no such file or it is damaged.</summary>
    public static T? IOReadFile<T>(string fileName) where T : class
    {
        if (PlayerFiles.Read(fileName) is not { } bytes)
            return null;
        try
        {
            return JsonSerializer.Deserialize<T>(bytes, Form);
        }
        catch (JsonException fault)
        {
            Log.Error($"The file '{fileName}' is damaged: {fault.Message}");
            return null;
        }
    }
}
