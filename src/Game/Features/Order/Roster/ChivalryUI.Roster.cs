/*
 * Shows the player's knight and the members as portraits, lets one be chosen for the stage, and
 * fills the counters and the mail sign. BuildRoster starts a routine that saves display changes,
 * chooses who is shown, then hangs up one portrait per frame. A choice goes through Highlight to
 * ShowOnStage, which is skipped while a knight is still loading. PlayerData's FriendData and
 * listCurrentItemUI belong in the same order, so SortFriendDataAndItemUI arranges both.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The members on their line, and what stands above it.
public sealed partial class ChivalryUI
{
    const float PortraitStep = 183, Blink = 0.5f;                   // canvas units; seconds

    /// <summary>
    /// Indexed by the number of the SortType, so each value below SortType.MAX needs its sign at
    /// that place.
    /// </summary>
    static readonly string[] SortSigns = ["slash", "flame", "star", "heal"];

    /// <summary>In the order of the player's members.</summary>
    readonly List<ChivalryFriendItemUI> listCurrentItemUI = [];
    ChivalryFriendItemUI? CurrentRow => listCurrentItemUI.Find(row => row.friendData == currentFriendData);

    SortType currentFriendSortType;
    Routine? _building;

    public ChivalryPlayerItemUI chivalryPlayerItemUI = null!;
    /// <summary>
    /// The template that StartSetupScrollView copies for each member.
    /// </summary>
    public ChivalryFriendItemUI chivalryFriendItemUI = null!;
    public UIRect transContent = null!;
    public Label textFriendCount = null!, diamondText = null!, topazText = null!;
    public Image mailHintImage = null!;
    public Sign btnSortFriendImage = null!;

    /// <summary>Hangs all portraits up anew, one in each frame.</summary>
    /// <param name="defaultItemUIIndex">The member of the old line who is shown; anything below 0 is the player's own knight.</param>
    void BuildRoster(int defaultItemUIIndex)
    {
        // Two routines at once would both add rows to listCurrentItemUI, so the older one ends
        // first.
        _building?.Kill();
        _building = Run(StartSetupScrollView(defaultItemUIIndex));
    }

    IEnumerator StartSetupScrollView(int defaultItemUIIndex)
    {
        SaveDisplayData();
        ReadDisplaySettings();
        chivalryPlayerItemUI.Setup(OnClickPlayerItem);
        // Has to be read before the old rows are cleared. An index below 0 or past the end gives
        // null, which leads to the player's own knight.
        var chosen = listCurrentItemUI.ElementAtOrDefault(defaultItemUIIndex)?.friendData;
        if (chosen is null)
            OnClickPlayerItem();
        else
            OnClickFriend(chosen);
        ClearListCurrentItemUI();
        SortFriendDataAndItemUI();
        transContent.Width = PortraitStep * PlayerData.instance.FriendData.Count;
        // The loop lasts many frames; the copy keeps it valid if the list is changed meanwhile.
        foreach (var friend in PlayerData.instance.FriendData.ToArray())
        {
            yield return null;
            var row = chivalryFriendItemUI.Copy(transContent.Object, active: false);
            listCurrentItemUI.Add(row);
            row.Setup(friend, listCurrentItemUI.Count, OnClickFriendItem);
            // Highlight ran before this row existed, so the row gets its mark here.
            row.SetHighlight(friend == currentFriendData);
        }
    }

    void ClearListCurrentItemUI()
    {
        foreach (var row in listCurrentItemUI)
            row.Object.Destroy();
        listCurrentItemUI.Clear();
    }

    void OnClickPlayerItem()
    {
        if (currentAvatar is { IsAvatarLoading: true })
            return;
        Highlight(null);
        // On the first opening currentFriendData is null although nobody is on stage yet;
        // _isFirstOpen lets that call through.
        if (currentLayout == Layout.LoadingAvatar || !_isFirstOpen && currentFriendData is null)
            return;
        _isFirstOpen = false;
        ShowOnStage(null);
    }

    void OnClickFriendItem(ChivalryFriendItemUI row)
    {
        if (currentAvatar is { IsAvatarLoading: true })
            return;
        OnClickFriend(row.friendData);
        if (row.friendData.PresentList?.Exists(static present => present.deadline > VelmoraFormula.UnixTimeNow()) == true)
            TakePresents(row);
    }

    void OnClickFriend(FriendData friend)
    {
        Highlight(friend);
        // Choosing the member who is already shown leaves the stage alone, unless it is
        // _presented, which holds for one call.
        if (currentLayout != Layout.LoadingAvatar && (currentFriendData != friend || friend == _presented))
            ShowOnStage(friend);
        _presented = null;
    }

    void Highlight(FriendData? friend)
    {
        chivalryPlayerItemUI.SetHighlight(friend is null);
        foreach (var row in listCurrentItemUI)
            row.SetHighlight(row.friendData == friend);
    }

    void TakePresents(ChivalryFriendItemUI row)
    {
        var before = PlayerData.instance.CountEntries();
        VelmoraMessageMgr.RequestReceiveGift(new UReceiveGift { UID = row.friendData.user_id }, reply =>
        {
            // The roster may have been rebuilt while the reply was on its way, which destroys the
            // row.
            if (row.IsGone() || reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
                return;
            row.UpdateTags();
            var presents = reply.ParseMainData().ConvertAll(item => Item.Of(PlayerData.Gained(item, before)));
            if (GetUI<UIGetGift>() is null)
                Run(Load<UIGetGift>(UIGetGift.ASSET_NAME, shown => shown.Open(UIGetGift.GetGiftType.Get, row.friendData.name, presents, null)));
        });
    }

    public void OnClickBtnSortFriend()
    {
        // Goes round: after MAX - 1 comes MAX % MAX = 0.
        currentFriendSortType = (SortType)(((int)currentFriendSortType + 1) % (int)SortType.MAX);
        btnSortFriendImage.Symbol = SortSigns[(int)currentFriendSortType];
        SortFriendDataAndItemUI();
    }

    /// <summary>Mutual friends first, then the strongest. Equals keep their places.</summary>
    void SortFriendDataAndItemUI()
    {
        var player = PlayerData.instance;
        // Mutual friends of strength 50 and 70 and another member of 90 end up as 70, 50, 90. The
        // sorted list replaces the one in PlayerData, so other readers see this order too.
        player.FriendData = [.. player.FriendData.OrderByDescending(static friend => friend.status == FriendStatus.TWO_WAY_FRIEND).ThenByDescending(Strength)];
        listCurrentItemUI.Sort((one, other) => player.FriendData.IndexOf(one.friendData).CompareTo(player.FriendData.IndexOf(other.friendData)));
        foreach (var row in listCurrentItemUI)
            row.Object.MoveToFront();
    }

    /// <summary>
    /// A member without Stats counts as 0; a sort type without its own case goes by Patk.
    /// </summary>
    float Strength(FriendData friend) => friend.Stats is not { } stats ? 0 : currentFriendSortType switch
    {
        SortType.Matk => stats.Matk,
        SortType.WillPower => stats.WillPower,
        SortType.Hp => stats.MaxHp,
        _ => stats.Patk,
    };

    /// <summary>The player's own knight counts, too.</summary>
    public void SetupFriendCountText() => textFriendCount.Text = $"{PlayerData.instance.FriendData.Count + 1}/{PlayerData.instance.VipData.member + 1}";

    /// <summary>Blinks while somebody wants to join.</summary>
    void SetupMailHint()
    {
        // Ends the blinking of an earlier call, found by the target set below. The colour is then
        // reset, as it may have stopped half faded.
        Tween.Kill(mailHintImage);
        mailHintImage.SetActive(PlayerData.instance.InvitationData.Count > 0);
        mailHintImage.Color = Color.White;
        mailHintImage.ColorTo(Color.White.WithAlpha(0), Blink).WithEase(Ease.InOutQuart).WithLoops(-1, Loop.Yoyo).WithTarget(mailHintImage);
    }

    public void SetupCoinPanel() => (diamondText.Text, topazText.Text) = ($"{PlayerData.instance.DiamondAll:N0}", $"{PlayerData.instance.Topaz:N0}");

    /// <summary>Takes new portraits of all who look different now.</summary>
    void UpdateScrollViewSnapshot()
    {
        if (!IsActive)
            return;
        chivalryPlayerItemUI.UpdateSnapshot(forceUpdate: false, DisplayOf(PlayerData.instance.Uid));
        foreach (var row in listCurrentItemUI)
            row.UpdateSnapshot(forceUpdate: false, DisplayOf(row.friendData.user_id));
    }

    /// <summary>Takes a new portrait of the knight that is shown.</summary>
    public void UpdateCurrentSnapshot()
    {
        // CurrentRow is null while the member's row isn't hung up yet; then no portrait is taken.
        var row = currentFriendData is null ? (ChivalryItemUI)chivalryPlayerItemUI : CurrentRow;
        row?.UpdateSnapshot(forceUpdate: true, DisplayOf(CurrentUid));
    }
}
