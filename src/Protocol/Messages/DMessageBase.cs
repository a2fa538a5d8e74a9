using System.Globalization;
using System.Text.Json;

namespace Velmora.Protocol;

/// <summary>
/// A reply of the game server. Its properties read the payload afresh each time: a missing key gives the default,
/// a value that cannot be read as the property's type throws.
/// </summary>
public partial class DMessageBase(int mode = 0)
{
    List<JsonElement>? _data;

    public int Mode { get; set; } = mode;
    public EReturnCode ReturnCode { get; set; }

    /// <summary>The result code and the payload.</summary>
    public List<JsonElement>? Data { get => _data; set => _data = value; }

    /// <summary>The payload by its keys, in the reply's order; an array of objects has the keys "0", "1" and so on.</summary>
    public OrderedDictionary<string, JsonElement>? MainData { get; set; }

    /// <summary>The payload as JSON text, in the replies that read it whole.</summary>
    public string? NewMainData { get; set; }

    /// <summary>Fills the record from a reply, or from nothing when none arrived.</summary>
    public virtual void SetResponseData(ResponseData? data)
    {
        if (ReadCode(data))
            MainData = Map(Payload);
    }

    /// <summary>Fills the record from <see cref="Data"/>: replies inside replies, and files of the content server.</summary>
    public virtual void ParseData()
    {
        if (ReadCode())
            MainData = Map(Payload) ?? [];
    }

    /// <summary>Gives the record a payload as if a successful reply had brought it.</summary>
    public void SetPayload(JsonElement payload)
    {
        Data = [Json.Node(0), payload];
        ParseData();
    }

    protected JsonElement Payload => _data is { Count: > 1 } ? _data[1] : default;

    /// <summary>Takes over code and payload; true when the request succeeded.</summary>
    protected bool ReadCode(ResponseData? data)
    {
        ReturnCode = data == null ? EReturnCode.NETWORK_ERROR : (EReturnCode)data.Errno;
        if (ReturnCode != EReturnCode.RETURN_SUCCESS)
            return false;

        Data = data!.Params;
        return ReadCode();
    }

    bool ReadCode()
    {
        var text = _data is { Count: > 0 } ? _data[0].ToString() : null;
        ReturnCode = (EReturnCode)(int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var code) ? code : RPCError.DESERIALIZE);
        return ReturnCode == EReturnCode.RETURN_SUCCESS;
    }

    protected static OrderedDictionary<string, JsonElement>? Map(JsonElement payload)
    {
        if (payload.ValueKind is not (JsonValueKind.Object or JsonValueKind.Array))
            return null;

        var map = new OrderedDictionary<string, JsonElement>();
        if (payload.ValueKind == JsonValueKind.Object)
            foreach (var member in payload.EnumerateObject())
                map[member.Name] = member.Value;
        else
            foreach (var element in payload.EnumerateArray())
                map[map.Count.ToString(CultureInfo.InvariantCulture)] = element.ValueKind == JsonValueKind.Object ? element : default;
        return map;
    }
}
