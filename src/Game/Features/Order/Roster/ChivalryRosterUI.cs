using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using static Velmora.Game.ChivalryUI;

namespace Velmora.Game;

/// <summary>The line on which all knights of the order hang as portraits, the player's own first.</summary>
public sealed class ChivalryRosterUI : Component
{
    const float PortraitStep = 183;                                 // canvas units
    const float NarrowPanel = 600, LongLine = 911, ShortLine = 728; // canvas units: a wide panel covers the end of the line

    static readonly string[] SortSigns = ["slash", "flame", "star", "heal"];

    /// <summary>In the order of the player's members.</summary>
    readonly List<ChivalryFriendItemUI> listCurrentItemUI = [];

    ChivalryStage _stage = null!;
    SortType currentFriendSortType;
    Routine? _building;

    public ChivalryPlayerItemUI chivalryPlayerItemUI = null!;
    public ChivalryFriendItemUI chivalryFriendItemUI = null!;
    public UIRect rosterView = null!, transContent = null!;
    public Label textFriendCount = null!;
    public Sign btnSortFriendImage = null!;

    /// <summary>A portrait was touched; nobody's is that of the player's own knight.</summary>
    public event Action<FriendData?>? Chosen;

    ChivalryFriendItemUI? CurrentRow => RowOf(_stage.Friend);

    ChivalryFriendItemUI? RowOf(FriendData? friend) => listCurrentItemUI.Find(row => row.friendData == friend);

    public void Set(ChivalryStage stage) => _stage = stage;

    /// <summary>Hangs all portraits up anew, one in each frame.</summary>
    public void Build()
    {
        _building?.Kill();
        _building = Run(StartSetupScrollView());
    }

    IEnumerator StartSetupScrollView()
    {
        SetupFriendCountText();
        chivalryPlayerItemUI.Setup(() => OnClickItem(null));
        ClearListCurrentItemUI();
        SortFriendDataAndItemUI();
        transContent.Width = PortraitStep * PlayerData.instance.FriendData.Count;
        foreach (var friend in PlayerData.instance.FriendData.ToArray())
        {
            yield return null;
            var row = chivalryFriendItemUI.Copy(transContent.Object, active: false);
            listCurrentItemUI.Add(row);
            row.Setup(friend, listCurrentItemUI.Count, OnClickItem);
            row.SetHighlight(friend == _stage.Friend);
        }
    }

    void ClearListCurrentItemUI()
    {
        foreach (var row in listCurrentItemUI)
            row.Object.Destroy();
        listCurrentItemUI.Clear();
    }

    void OnClickItem(ChivalryFriendItemUI? row)
    {
        if (_stage.IsDressing)
            return;
        Chosen?.Invoke(row?.friendData);
        if (row?.friendData.HasPresents == true)
            TakePresents(row);
    }

    public void Highlight(FriendData? friend)
    {
        chivalryPlayerItemUI.SetHighlight(friend is null);
        foreach (var row in listCurrentItemUI)
            row.SetHighlight(row.friendData == friend);
    }

    /// <summary>Who hangs before a member; nobody when that is the player's own knight.</summary>
    public FriendData? Before(FriendData friend) =>
        listCurrentItemUI.ElementAtOrDefault(listCurrentItemUI.FindIndex(row => row.friendData == friend) - 1)?.friendData;

    /// <summary>The line ends where a panel begins. The chosen knight stays in sight.</summary>
    public void MakeRoom(UIRect panel)
    {
        rosterView.Width = panel.Width > NarrowPanel ? ShortLine : LongLine;
        if (CurrentRow is { } chosen)
            rosterView.Get<ScrollView>()!.Show(chosen.Object);
    }

    void TakePresents(ChivalryFriendItemUI row)
    {
        var before = PlayerData.instance.CountEntries();
        VelmoraMessageMgr.RequestReceiveGift(new UReceiveGift { UID = row.friendData.user_id }, reply =>
        {
            if (row.IsGone() || reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
                return;
            row.UpdateTags();
            var presents = reply.ParseMainData().ConvertAll(item => Item.Of(PlayerData.Gained(item, before)));
            if (UICanvasBase.GetUI<UIGetGift>() is null)
                Run(UICanvasBase.Load<UIGetGift>(UIGetGift.ASSET_NAME, shown => shown.Open(UIGetGift.GetGiftType.Get, row.friendData.name, presents, null)));
        });
    }

    /// <summary>What waited from a member has been seen.</summary>
    public void UpdateTags(FriendData friend) => RowOf(friend)?.UpdateTags();

    public void OnClickBtnSortFriend()
    {
        currentFriendSortType = (SortType)(((int)currentFriendSortType + 1) % (int)SortType.MAX);
        btnSortFriendImage.Symbol = SortSigns[(int)currentFriendSortType];
        SortFriendDataAndItemUI();
    }

    /// <summary>Mutual friends first, then the strongest. Equals keep their places.</summary>
    void SortFriendDataAndItemUI()
    {
        var player = PlayerData.instance;
        player.FriendData = [.. player.FriendData.OrderByDescending(static friend => friend.status == FriendStatus.TWO_WAY_FRIEND).ThenByDescending(Strength)];
        listCurrentItemUI.Sort((one, other) => player.FriendData.IndexOf(one.friendData).CompareTo(player.FriendData.IndexOf(other.friendData)));
        foreach (var row in listCurrentItemUI)
            row.Object.MoveToFront();
    }

    float Strength(FriendData friend) => friend.Stats is not { } stats ? 0 : currentFriendSortType switch
    {
        SortType.Matk => stats.Matk,
        SortType.WillPower => stats.WillPower,
        SortType.Hp => stats.MaxHp,
        _ => stats.Patk,
    };

    /// <summary>The player's own knight counts, too.</summary>
    void SetupFriendCountText() => textFriendCount.Text = $"{PlayerData.instance.FriendData.Count + 1}/{PlayerData.instance.VipData.member + 1}";

    /// <summary>Takes new portraits of all who look different now.</summary>
    public void UpdateScrollViewSnapshot()
    {
        chivalryPlayerItemUI.UpdateSnapshot(forceUpdate: false, _stage.Displays.DisplayOf(PlayerData.instance.Uid));
        foreach (var row in listCurrentItemUI)
            row.UpdateSnapshot(forceUpdate: false, _stage.Displays.DisplayOf(row.friendData.user_id));
    }

    /// <summary>Takes a new portrait of the knight that is shown.</summary>
    public void UpdateCurrentSnapshot()
    {
        var row = _stage.Friend is null ? (ChivalryItemUI)chivalryPlayerItemUI : CurrentRow;
        row?.UpdateSnapshot(forceUpdate: true, _stage.Display);
    }
}
