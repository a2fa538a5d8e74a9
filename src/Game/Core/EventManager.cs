namespace Velmora.Game;

public delegate void EventCallback(object?[] args);

/// <summary>
/// Tells whoever listens what has happened: every callback of an id runs inside <see cref="Send"/>, in the order of registration.
/// Screens and scenes subscribe through their bases, which unregister for them; all others unregister what they registered.
/// </summary>
public static class EventManager
{
    static readonly Dictionary<EventID, EventCallback[]> Listeners = [];        // replaced, never changed: a running Send keeps its own

    public static void RegisterEvent(EventID eventID, EventCallback eventCallback) =>
        Listeners[eventID] = [.. Listeners.GetValueOrDefault(eventID, []), eventCallback];

    public static void UnRegisterEvent(EventID eventID, EventCallback eventCallback)
    {
        var place = Listeners.TryGetValue(eventID, out var callbacks) ? Array.LastIndexOf(callbacks, eventCallback) : -1;
        if (place < 0)
            return;
        if (callbacks!.Length == 1)
            Listeners.Remove(eventID);
        else
            Listeners[eventID] = [.. callbacks[..place], .. callbacks[(place + 1)..]];
    }

    public static void Send(EventID eventID, params object?[] args)
    {
        if (!Listeners.TryGetValue(eventID, out var callbacks))
            return;
        foreach (var callback in callbacks)
            callback(args);
    }
}
