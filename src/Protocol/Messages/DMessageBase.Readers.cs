using System.Globalization;
using System.Text.Json;

namespace Velmora.Protocol;

// The ways to read one payload key. `complaint` is logged when the key is missing.
public partial class DMessageBase
{
    public const string? Quiet = null;
    const string NameKey = "can't get {0}";

    /// <summary>Any value that reads as a decimal integer.</summary>
    public int Integer(string key, string? complaint = NameKey) =>
        Find(key, complaint, out var value) ? int.Parse(value.ToString(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture) : 0;

    /// <summary>A number (rounded), a decimal text or a flag; null is 0.</summary>
    public int ToInteger(string key, string? complaint = NameKey, int missing = 0) =>
        Find(key, complaint, out var value) ? value.ValueKind switch
        {
            JsonValueKind.Number => Convert.ToInt32(value.GetDouble()),
            JsonValueKind.True => 1,
            JsonValueKind.False or JsonValueKind.Null or JsonValueKind.Undefined => 0,
            _ => int.Parse(value.GetString()!, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture),
        } : missing;

    /// <summary>Only true and false.</summary>
    public bool Flag(string key, string? complaint = NameKey) => Find(key, complaint, out var value) && value.GetBoolean();

    /// <summary>A flag, a number (not 0) or the text "true" or "false"; null is false.</summary>
    public bool ToFlag(string key, string? complaint = NameKey) =>
        Find(key, complaint, out var value) && value.ValueKind switch
        {
            JsonValueKind.Number => value.GetDouble() != 0,
            JsonValueKind.Null or JsonValueKind.Undefined => false,
            JsonValueKind.String => bool.Parse(value.GetString()!),
            _ => value.GetBoolean(),
        };

    /// <summary>The text form of any value but null.</summary>
    public string? Text(string key, string? complaint = NameKey)
    {
        if (!Find(key, complaint, out var value))
            return null;

        return value.ValueKind is JsonValueKind.Null or JsonValueKind.Undefined ? throw new FormatException($"\"{key}\" is null.") : value.ToString();
    }

    /// <summary>JSON text inside a string.</summary>
    public T? FromText<T>(string key, string? complaint = NameKey) =>
        Find(key, complaint, out var value) ? Json.Read<T>(value.GetString() ?? throw new FormatException($"\"{key}\" is null.")) : default;

    /// <summary>A plain JSON object or array.</summary>
    public T? FromValue<T>(string key, string? complaint = NameKey) => Find(key, complaint, out var value) ? Json.Read<T>(value) : default;

    /// <summary>A whole reply of another message, as a JSON object.</summary>
    public D? SubReply<D>(string key, string? complaint = NameKey) where D : DMessageBase, new() =>
        Find(key, complaint, out var value) ? Reply<D>(value) : null;

    /// <summary>A whole reply of another message, as JSON text inside a string.</summary>
    public D? SubReplyFromText<D>(string key, string? complaint = NameKey) where D : DMessageBase, new() =>
        Find(key, complaint, out _) ? Reply<D>(FromText<JsonElement>(key)) : null;

    /// <summary>Every value of the payload as a record, in the reply's order.</summary>
    public List<T> Members<T>() => MainData == null ? [] : [.. MainData.Values.Select(value => Json.Read<T>(value)!)];

    /// <summary>The whole payload as one record.</summary>
    public T? Whole<T>() => MainData == null ? default : Json.Read<T>(Payload);

    static D Reply<D>(JsonElement payload) where D : DMessageBase, new()
    {
        var reply = new D();
        reply.SetPayload(payload);
        return reply;
    }

    bool Find(string key, string? complaint, out JsonElement value)
    {
        if (MainData != null && MainData.TryGetValue(key, out value))
            return true;

        value = default;
        if (complaint != null)
            ProtocolLog.Error(string.Format(CultureInfo.InvariantCulture, complaint, key));
        return false;
    }
}
