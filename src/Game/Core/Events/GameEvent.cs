using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Something that can happen. What is told of it has a type, so nobody can send or await anything else.</summary>
/// <typeparam name="C">How a listener looks.</typeparam>
public abstract class EventOf<C> : IListeners where C : Delegate
{
    readonly PerGame<C[]> _listeners = new(static () => []);        // replaced, never changed: who is telling keeps its own

    internal ReadOnlySpan<C> Listeners => _listeners.Value;

    IEnumerable<Delegate> IListeners.All => _listeners.Value;

    void IListeners.Add(Delegate listener) => _listeners.Value = [.. _listeners.Value, (C)listener];

    void IListeners.Remove(Delegate listener)
    {
        var all = _listeners.Value;
        if (Array.LastIndexOf(all, (C)listener) is >= 0 and var place)
            _listeners.Value = [.. all[..place], .. all[(place + 1)..]];
    }
}

/// <summary>An event that says all by itself.</summary>
public sealed class GameEvent : EventOf<Action>;

/// <summary>An event with something to tell.</summary>
public sealed class GameEvent<T> : EventOf<Action<T>>;

interface IListeners
{
    IEnumerable<Delegate> All { get; }
    void Add(Delegate listener);
    void Remove(Delegate listener);
}
