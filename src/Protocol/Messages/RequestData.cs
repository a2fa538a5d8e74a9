using System.Globalization;

namespace Velmora.Protocol;

/// <summary>The form fields of one enciphered post, in the order in which they are sent.</summary>
public sealed class RequestData
{
    public const string ID = "id", PARAMS = "params";

    /// <summary>Header that carries the request's key; see <see cref="UMessageBase.TakeRepeatKey"/>.</summary>
    public const string REPEAT_KEY = "Idempotency-Key";

    readonly OrderedDictionary<string, string> __params = [];

    public OrderedDictionary<string, string> Params => __params;
    public string this[string key] { get => __params[key]; set => __params[key] = value; }

    public void SetData(int mode, string dataString)
    {
        __params.Clear();
        __params[ID] = mode.ToString(CultureInfo.InvariantCulture);
        __params[PARAMS] = dataString;
    }
}
