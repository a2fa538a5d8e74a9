namespace Velmora.Game;

/// <summary>What a screen or scene listens to, so that all of it can end together.</summary>
public sealed class Subscriptions
{
    readonly List<(IListeners Event, Delegate Callback)> _all = [];

    public void Add<C>(EventOf<C> eventID, C callback) where C : Delegate
    {
        _all.Add((eventID, callback));
        EventManager.RegisterEvent(eventID, callback);
    }

    /// <summary>False when there was no such subscription.</summary>
    public bool Remove<C>(EventOf<C> eventID, C callback) where C : Delegate
    {
        if (!_all.Remove((eventID, callback)))
            return false;
        EventManager.UnRegisterEvent(eventID, callback);
        return true;
    }

    public void End()
    {
        foreach (var (happening, callback) in _all)
            happening.Remove(callback);
        _all.Clear();
    }
}
