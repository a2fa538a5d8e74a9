using System.Globalization;
using System.Text.Json;

namespace Velmora.Protocol;

/// <summary>A request to the game server: a message id and values under position keys "0", "1" and so on.</summary>
public class UMessageBase(int mode = 0)
{
    public const string ID = "id", MODE = "mode", PARAMS = "params";

    readonly OrderedDictionary<string, object> __params = [];
    string? _repeatKey;

    public int Mode { get; set; } = mode;

    /// <summary>The values in the order in which they were first set: texts, 32-bit integers and booleans.</summary>
    public OrderedDictionary<string, object> Params => __params;
    public int Count => __params.Count;

    public object this[string key]
    {
        get => __params.TryGetValue(key, out var value) ? value : throw new ParameterException(Mode, key);
        set => __params[key] = value;
    }

    /// <summary>
    /// The key under which the server recognises a repeated send: a new one, unless the last send got no reply.
    /// Whoever sends takes it, and gives it back with <see cref="KeepRepeatKey"/> when no reply came.
    /// </summary>
    public string TakeRepeatKey() => Interlocked.Exchange(ref _repeatKey, null) ?? Guid.NewGuid().ToString("N");

    public void KeepRepeatKey(string key) => _repeatKey = key;

    public OrderedDictionary<string, object> ToPack() => new() { [MODE] = Mode, [PARAMS] = __params };

    public override string ToString() => Json.Write(ToPack());

    protected string Text(string key) => Convert.ToString(this[key], CultureInfo.InvariantCulture)!;

    protected int Integer(string key) => this[key] as int? ?? throw new ParameterException(Mode, key);

    protected bool Flag(string key) => this[key] as bool? ?? throw new ParameterException(Mode, key);

    /// <summary>A list or record that is kept as JSON text.</summary>
    protected T Read<T>(string key) where T : class
    {
        try
        {
            return Json.ReadWhole<T>((string)this[key]);
        }
        catch (Exception e) when (e is JsonException or InvalidCastException)
        {
            throw new ParameterException(Mode, key);
        }
    }
}

/// <summary>A request lacks a value, or holds one of another type.</summary>
public sealed class ParameterException(int mode, string key) : Exception($"Message {mode} has no usable parameter \"{key}\".");
