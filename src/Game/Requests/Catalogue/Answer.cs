using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// What comes of a request, for those who wait for it in a routine.
/// <code>
/// var sold = VelmoraMessageMgr.RequestInventorySellItem(request);
/// yield return sold;
/// if (sold.Reply is { } reply) …
/// </code>
/// </summary>
public sealed class Answer<D> : IProgressing where D : DMessageBase
{
    readonly int _game = VelmoraMessageMgr.Restarts;
    readonly Action<D>? _callback;
    bool _hasEnded;

    internal Answer(Action<D>? callback) => _callback = callback;

    /// <summary>While the player is asked whether to try again, it isn't. The game may begin anew instead: then there is no reply.</summary>
    public bool IsDone => _hasEnded || _game != VelmoraMessageMgr.Restarts;

    /// <summary>A good one, or one with a code that the caller has to know of; none when the player was told of a failure.</summary>
    public D? Reply { get; private set; }

    /// <summary>See <see cref="Indicator.Refresh"/>.</summary>
    internal bool IsRefresh { get; init; }

    internal void Give(D reply)
    {
        (Reply, _hasEnded) = (reply, true);
        _callback?.Invoke(reply);
    }

    internal void End() => _hasEnded = true;
}
