using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>
/// How a request ended. A code alone refuses it and undoes its changes; a payload keeps them, with whatever code.
/// Most payloads are a <see cref="Server.Payload"/>; where the payload itself is a list, a record or a text, it is given to the constructor.
/// </summary>
public readonly record struct Reply(EReturnCode Code, object? Payload)
{
    public static readonly Reply Done = new Payload();

    public Reply(object payload) : this(EReturnCode.RETURN_SUCCESS, payload) { }

    public bool IsRefusal => Payload == null;

    public static implicit operator Reply(EReturnCode refusal) =>
        refusal == EReturnCode.RETURN_SUCCESS ? Done : new Reply(refusal, null);

    public static implicit operator Reply(Payload payload) => new(EReturnCode.RETURN_SUCCESS, payload);

    /// <summary>The JSON text that the client deciphers.</summary>
    internal byte[] ToJson() =>
        System.Text.Json.JsonSerializer.SerializeToUtf8Bytes(new { @params = new[] { (int)Code, Payload ?? new Payload() } }, Json.Options);
}

/// <summary>
/// The values of a reply. The client tells two kinds apart and fails on the wrong one: most records and lists travel
/// as JSON text inside a string (<see cref="Text"/>), numbers, flags and some records as plain JSON (<see cref="Value"/>).
/// </summary>
public sealed class Payload : Dictionary<string, object?>
{
    public Payload Text<T>(string key, T value)
    {
        this[key] = Json.Write(value);
        return this;
    }

    public Payload Value(string key, object value)
    {
        this[key] = value;
        return this;
    }
}

/// <summary>Refuses the request from anywhere inside its handling.</summary>
public sealed class RefusedException(EReturnCode code) : Exception($"Refused with {code}.")
{
    public EReturnCode Code { get; } = code;
}
