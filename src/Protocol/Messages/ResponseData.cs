using System.Text.Json;

namespace Velmora.Protocol;

/// <summary>One parsed reply. With an error number other than 0, the output is the map of the reply's own lines.</summary>
public sealed class ResponseData(IReadOnlyDictionary<string, object?>? output, int errno, string? errstr)
{
    public const string OUTPUT = "output", ERROR_NUMBER = "errno", ERROR_STRING = "errstr", PARAMS = "params";

    readonly IReadOnlyDictionary<string, object?>? __output = output;
    readonly int __errno = errno;
    readonly string? __errstr = errstr;

    public IReadOnlyDictionary<string, object?>? Output => __output;
    public int Errno => __errno;
    public string? Errstr => __errstr;
    public object? this[string key] => __output?[key];

    /// <summary>Result code and payload; nothing when the reply holds no such list.</summary>
    public List<JsonElement>? Params =>
        __output?.GetValueOrDefault(PARAMS) is JsonElement { ValueKind: JsonValueKind.Array } list ? [.. list.EnumerateArray()] : null;

    public override string ToString() =>
        Json.Write(new OrderedDictionary<string, object?> { [OUTPUT] = __output, [ERROR_NUMBER] = __errno, [ERROR_STRING] = __errstr });
}
