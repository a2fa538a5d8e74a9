using System.Text.Json;
using System.Text.Json.Serialization;

namespace Velmora.Engine;

/// <summary>
/// Small values that stay on this machine, by key. Reading is cheap: nobody needs to keep a copy.
/// Changes are written within two seconds, when the game ends, and at once by <see cref="Save"/>.
/// </summary>
public static class Preferences
{
    const string FileName = "preferences.json";
    const double SecondsBetweenWrites = 2;

    static readonly JsonSerializerOptions Format = new()
    {
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    sealed class Values
    {
        public Dictionary<string, int> Ints { get; init; } = [];
        public Dictionary<string, float> Floats { get; init; } = [];
        public Dictionary<string, string> Texts { get; init; } = [];
    }

    static Values? _values;
    static bool _isChanged;
    static bool _isLocked;                              // the file is damaged and can't be moved
    static double _writeAt;

    static Values All => _values ??= Load();

    static string FilePath => Path.Combine(Runtime.Options.PlayerFolder, FileName);

    public static int GetInt(string key, int otherwise = 0) => All.Ints.GetValueOrDefault(key, otherwise);
    public static float GetFloat(string key, float otherwise = 0) => All.Floats.GetValueOrDefault(key, otherwise);
    public static string GetText(string key, string otherwise = "") => All.Texts.GetValueOrDefault(key, otherwise);

    public static bool Has(string key) => All.Ints.ContainsKey(key) || All.Floats.ContainsKey(key) || All.Texts.ContainsKey(key);

    public static void Set(string key, int value) => Set(All.Ints, key, value);
    public static void Set(string key, float value) => Set(All.Floats, key, value);
    public static void Set(string key, string value) => Set(All.Texts, key, value);

    static void Set<T>(Dictionary<string, T> values, string key, T value)
    {
        if (values.TryGetValue(key, out var old) && Equals(old, value))
            return;
        Delete(key);                                    // a key has one value, of whatever kind
        values[key] = value;
        Changed();
    }

    public static void Delete(string key)
    {
        if (All.Ints.Remove(key) | All.Floats.Remove(key) | All.Texts.Remove(key))
            Changed();
    }

    public static void DeleteAll()
    {
        _ = All;
        _values = new();
        Changed();
    }

    static void Changed()
    {
        if (!_isChanged)
            _writeAt = GameTime.RealSinceStart + SecondsBetweenWrites;
        _isChanged = true;
    }

    /// <summary>Writes what has changed.</summary>
    public static void Save()
    {
        if (!_isChanged || _isLocked)
            return;
        _isChanged = false;
        try
        {
            WholeFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(All, Format), ownerOnly: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences can't be written: {fault.Message}");
            Changed();
        }
    }

    internal static void Step()
    {
        if (_isChanged && GameTime.RealSinceStart >= _writeAt)
            Save();
    }

    /// <summary>Writes them and forgets them: the next run may have another folder.</summary>
    internal static void Close()
    {
        Save();
        (_values, _isChanged, _isLocked) = (null, false, false);
    }

    /// <summary>What the disk doesn't tell may be sound: the game can't start then, and the file stays where it is.</summary>
    static Values Load()
    {
        try
        {
            return JsonSerializer.Deserialize<Values>(File.ReadAllBytes(FilePath), Format) is { Ints: not null, Floats: not null, Texts: not null } values
                && !values.Texts.ContainsValue(null!) ? values : throw new JsonException("A part of it is empty.");
        }
        catch (Exception fault) when (fault is FileNotFoundException or DirectoryNotFoundException)
        {
            return new();
        }
        catch (JsonException fault)
        {
            Log.Error($"The preferences can't be read and start anew: {fault.Message}");
            PutAside();
            return new();
        }
    }

    /// <summary>They hold a guest's only way back to the account, so they are never overwritten.</summary>
    static void PutAside()
    {
        try
        {
            File.Move(FilePath, Path.ChangeExtension(FilePath, $"{Clock.UtcNow:yyyyMMdd-HHmmss}.damaged"));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            _isLocked = true;
            Log.Error($"Nothing will be kept this time: {fault.Message}");
        }
    }
}
