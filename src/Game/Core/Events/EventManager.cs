namespace Velmora.Game;

/// <summary>
/// Tells whoever listens what has happened: every callback of an event runs inside <see cref="Send(GameEvent)"/>, in the order of registration.
/// Screens and scenes subscribe through their bases, which unregister for them; all others unregister what they registered.
/// </summary>
public static class EventManager
{
    public static void RegisterEvent<C>(EventOf<C> eventID, C eventCallback) where C : Delegate => ((IListeners)eventID).Add(eventCallback);

    public static void UnRegisterEvent<C>(EventOf<C> eventID, C eventCallback) where C : Delegate => ((IListeners)eventID).Remove(eventCallback);

    public static void Send(GameEvent eventID)
    {
        foreach (var callback in eventID.Listeners)
            callback();
    }

    public static void Send<T>(GameEvent<T> eventID, T what)
    {
        foreach (var callback in eventID.Listeners)
            callback(what);
    }
}
