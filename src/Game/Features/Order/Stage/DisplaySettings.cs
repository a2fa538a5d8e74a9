using System.Collections;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// What of its clothes each knight shows: helmet, head of the suit, the suit at all. The player's changes gather in copies, and are sent together.
/// </summary>
public sealed class DisplaySettings
{
    /// <summary>By user id.</summary>
    readonly Dictionary<string, DisplayData> _displaySettingCache = [];

    /// <summary>Sends them even when they look unchanged.</summary>
    bool ForceSaveDisplay;

    /// <summary>Knights look different now, also to those who don't ask here.</summary>
    public event Action? Changed;

    public DisplayData DisplayOf(string uid) => _displaySettingCache.TryGetValue(uid, out var display) ? display : _displaySettingCache[uid] = new();

    /// <summary>Begins with what is kept.</summary>
    public void Read()
    {
        _displaySettingCache.Clear();
        _displaySettingCache[PlayerData.instance.Uid] = PlayerData.instance.Display with { };
        foreach (var friend in PlayerData.instance.FriendData)
            _displaySettingCache[friend.user_id] = friend.Display is { } display ? display with { } : new();
    }

    /// <summary>A figure that is dressed anew follows what is kept. So this changes both, before anything is sent.</summary>
    public void ChangeAtOnce(string uid, Action<DisplayData> change)
    {
        change(DisplayOf(uid));
        change(PlayerData.instance.GetFriendData(uid) is { } friend ? friend.Display ??= new() : PlayerData.instance.Display);
        ForceSaveDisplay = true;
    }

    public IEnumerator ProcessSaveDisplayData()
    {
        var hasChanged = ForceSaveDisplay;
        foreach (var (uid, display) in _displaySettingCache)
            if (uid == PlayerData.instance.Uid && display != PlayerData.instance.Display)
                (PlayerData.instance.Display, hasChanged) = (display with { }, true);
            else if (PlayerData.instance.GetFriendData(uid) is { } friend && display != (friend.Display ?? new()))
                (friend.Display, hasChanged) = (display with { }, true);
        if (!hasChanged)
            yield break;
        ForceSaveDisplay = false;
        Changed?.Invoke();
        yield return VelmoraMessageMgr.RequestChangeDisplay(new UChangeDisplay { displayList = Json.Write(_displaySettingCache) });
    }
}
