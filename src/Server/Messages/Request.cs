using System.Security.Cryptography;
using System.Text.Json;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>A deciphered request: a message id and its values, each a text, a 32-bit integer or a flag.</summary>
sealed class Request
{
    public int Mode { get; private init; }
    public List<KeyValuePair<string, object>> Values { get; } = [];

    /// <summary>New for every request and the same when it is sent again.</summary>
    public string? Key { get; private init; }

    /// <summary>Tells whether two requests under one key are the same.</summary>
    public byte[] Fingerprint { get; private init; } = [];

    /// <summary>
    /// Throws <see cref="FormatException"/>, <see cref="JsonException"/> or <see cref="InvalidOperationException"/> for anything but a request.
    /// </summary>
    public static Request Read(byte[] json, string? key)
    {
        using var document = JsonDocument.Parse(json);
        if (document.RootElement.ValueKind != JsonValueKind.Object
            || !document.RootElement.TryGetProperty(UMessageBase.MODE, out var mode) || mode.ValueKind != JsonValueKind.Number
            || !document.RootElement.TryGetProperty(UMessageBase.PARAMS, out var values) || values.ValueKind != JsonValueKind.Object)
            throw new FormatException("A request has a mode and params.");

        var request = new Request { Mode = mode.GetInt32(), Key = key, Fingerprint = key == null ? [] : SHA256.HashData(json) };
        foreach (var value in values.EnumerateObject())
            request.Values.Add(new(value.Name, value.Value.ValueKind switch
            {
                JsonValueKind.String => value.Value.GetString()!,
                JsonValueKind.Number => value.Value.GetInt32(),
                JsonValueKind.True => true,
                JsonValueKind.False => false,
                _ => throw new FormatException("A value is a text, a number or a flag."),
            }));
        return request;
    }
}
