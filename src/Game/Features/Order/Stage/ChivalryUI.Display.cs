/*
 * Keeps a working copy of each knight's display flags, lets the button change the head flags, and
 * sends the result. ReadDisplaySettings fills the cache from PlayerData, and
 * ProcessSaveDisplayData compares the two, writes differences back and sends the whole cache. In
 * between, enableHelmet and enableHeadWear mirror the shown knight, so ReadHeadWear has to run
 * after each change of knight; otherwise SetupBtnChangeHelmet would write one knight's flags to
 * another.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// What of its clothes a knight shows: helmet, head of the suit, the suit at all. Changes are sent together when the screen closes.
public sealed partial class ChivalryUI
{
    /// <summary>Copies of what is kept, by user id, in which the player's changes gather.</summary>
    readonly Dictionary<string, DisplayData> _displaySettingCache = [];

    SideLayout curSideLayout;
    bool enableHelmet, enableHeadWear;

    /// <summary>Sends them even when they look unchanged.</summary>
    public bool ForceSaveDisplay;

    public VelmoraButton btnChangeHelmet = null!;
    public Label changeHelmetText = null!;
    public SceneObject HelmetOff = null!;

    /// <summary>
    /// An unknown id gets a new entry that stays in the cache, so changes made to the result aren't
    /// lost.
    /// </summary>
    public DisplayData DisplayOf(string uid) => _displaySettingCache.TryGetValue(uid, out var display) ? display : _displaySettingCache[uid] = new();

    void ReadDisplaySettings()
    {
        _displaySettingCache.Clear();
        // Without the copy, a change would go straight into PlayerData, and saving would find no
        // difference.
        _displaySettingCache[PlayerData.instance.Uid] = PlayerData.instance.Display with { };
        foreach (var friend in PlayerData.instance.FriendData)
            _displaySettingCache[friend.user_id] = friend.Display is { } display ? display with { } : new();
    }

    void ReadHeadWear()
    {
        var display = DisplayOf(CurrentUid);
        (enableHelmet, enableHeadWear) = (display.equipment_head == 1, display.fashion_head == 1);
    }

    public IEnumerator RefreshHelmetStuff(bool updateAvatar)
    {
        if (updateAvatar)
            yield return Wait.Until(() => IsReady);
        ReadHeadWear();
        SetupBtnChangeHelmet(curSideLayout == SideLayout.Fasion ? enableHeadWear : enableHelmet, updateAvatar);
    }

    public void OnClickChangeHelmet()
    {
        // While a knight is loading, the flags may not be its own yet.
        if (!IsReady)
            return;
        if (curSideLayout == SideLayout.Fasion)
            SetupBtnChangeHelmet(enableHeadWear = !enableHeadWear, updateAvatar: true);
        else if (curSideLayout == SideLayout.Equip)
            SetupBtnChangeHelmet(enableHelmet = !enableHelmet, updateAvatar: true);
    }

    /// <param name="toggle">Whether the head wear is on.</param>
    void SetupBtnChangeHelmet(bool toggle, bool updateAvatar)
    {
        HelmetOff.SetActive(!toggle);
        var display = DisplayOf(CurrentUid);
        // Has to be compared before the next line overwrites the cache. With both flags at 1 and
        // the helmet just taken off, (true, true) differs from (false, true).
        var hasChanged = (display.equipment_head == 1, display.fashion_head == 1) != (enableHelmet, enableHeadWear);
        (display.equipment_head, display.fashion_head) = (enableHelmet ? 1 : 0, enableHeadWear ? 1 : 0);
        var isSuit = curSideLayout == SideLayout.Fasion;
        changeHelmetText.Text = (isSuit, toggle) switch { (true, true) => "隱藏頭飾", (true, false) => "顯示頭飾", (_, true) => "隱藏頭盔", _ => "顯示頭盔" };
        btnChangeHelmet.SetActive(isSuit ? SuitFor(SideLayout.Fasion) is not null : curSideLayout == SideLayout.Equip);
        if (!updateAvatar || !btnChangeHelmet.Object.ActiveSelf || currentAvatar is not { IsAvatarLoading: false } knight)
            return;
        // A new portrait is only needed when a flag changed; a plain refresh passes an empty
        // action.
        Action then = hasChanged ? UpdateCurrentSnapshot : static () => { };
        if (isSuit)
            knight.SetupFashionHead(enableHeadWear, then);
        else
            knight.EnableHairItem(enableHelmet, then);
    }

    /// <summary>What the shown knight wears as a suit.</summary>
    public List<int> CurrentSuit => currentFriendData?.FashionUse ?? PlayerData.instance.Fashion_Dressed;

    public void SaveDisplayData() => Run(ProcessSaveDisplayData());

    IEnumerator ProcessSaveDisplayData()
    {
        var hasChanged = ForceSaveDisplay;
        // The records are compared by value. A friend without Display counts as having the
        // defaults, so an untouched entry is no change. Copies are written back, which keeps later
        // edits of the cache out of PlayerData.
        foreach (var (uid, display) in _displaySettingCache)
            if (uid == PlayerData.instance.Uid && display != PlayerData.instance.Display)
                (PlayerData.instance.Display, hasChanged) = (display with { }, true);
            else if (PlayerData.instance.GetFriendData(uid) is { } friend && display != (friend.Display ?? new()))
                (friend.Display, hasChanged) = (display with { }, true);
        // Nothing is sent unless an entry differs or ForceSaveDisplay was set.
        if (!hasChanged)
            yield break;
        (NeedUpdateAvatars, ForceSaveDisplay) = (true, false);
        yield return VelmoraMessageMgr.RequestChangeDisplay(new UChangeDisplay { displayList = Json.Write(_displaySettingCache) });
    }
}
