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

    /// <summary>What the server has, as it would be sent.</summary>
    string _known = "{}";

    /// <summary>Sends them even when they are unchanged.</summary>
    public bool ForceSaveDisplay;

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
        _known = Json.Write(_displaySettingCache);
    }

    /// <summary>A figure that is dressed anew follows what is kept. So this changes both, before anything is sent.</summary>
    public void ChangeAtOnce(string uid, Action<DisplayData> change)
    {
        change(DisplayOf(uid));
        change(PlayerData.instance.GetFriendData(uid) is { } friend ? friend.Display ??= new() : PlayerData.instance.Display);
    }

    public IEnumerator ProcessSaveDisplayData()
    {
        var displays = Json.Write(_displaySettingCache);
        if (displays == _known && !ForceSaveDisplay)
            yield break;
        (_known, ForceSaveDisplay) = (displays, false);
        foreach (var (uid, display) in _displaySettingCache)            // what is kept may have been fetched anew meanwhile
            if (uid == PlayerData.instance.Uid)
                PlayerData.instance.Display = display with { };
            else if (PlayerData.instance.GetFriendData(uid) is { } friend)
                friend.Display = display with { };
        Changed?.Invoke();
        yield return VelmoraMessageMgr.RequestChangeDisplay(new UChangeDisplay { displayList = displays });
    }
}
