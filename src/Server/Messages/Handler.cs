using System.Runtime.CompilerServices;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>
/// Answers one message. Derive a class in the feature's folder and it is found by itself:
/// <code>
/// sealed class LockItem : Handler&lt;ULockItem&gt;
/// {
///     protected override Reply Handle(ULockItem request, Call call)
///     {
///         var item = call.Own&lt;Bag&gt;().Find(request.ItemUid);       // refuses by itself, which undoes everything done so far
///         item.protect_status = request.LockType;                     // is saved with the request
///         return new Payload().Text("item", item);
///     }
/// }
/// </code>
/// Trust nothing in the request. A value that is missing or of the wrong type refuses it by itself.
/// </summary>
public abstract class Handler<TRequest> : Handler where TRequest : UMessageBase, new()
{
    internal override int Mode => new TRequest().Mode;

    protected abstract Reply Handle(TRequest request, Call call);

    /// <summary>A list or record that arrived as JSON text. Refuses the request when it is none.</summary>
    protected T Parse<T>(string text, [CallerArgumentExpression(nameof(text))] string name = "") where T : class
    {
        try
        {
            return Json.ReadWhole<T>(text);
        }
        catch (System.Text.Json.JsonException)
        {
            throw new ParameterException(Mode, name);
        }
    }

    internal override Reply Handle(IEnumerable<KeyValuePair<string, object>> values, Call call)
    {
        var request = new TRequest();
        foreach (var (key, value) in values)
            request[key] = value;
        return Handle(request, call);
    }
}

public abstract class Handler
{
    /// <summary>Whether the player has to be signed in.</summary>
    protected internal virtual bool NeedsAccount => true;

    /// <summary>Whether the player has to have made a knight.</summary>
    protected internal virtual bool NeedsKnight => NeedsAccount;

    internal abstract int Mode { get; }

    internal abstract Reply Handle(IEnumerable<KeyValuePair<string, object>> values, Call call);
}
