using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Who is in the bar and can be asked to join the order. The scene behind it turns to whoever is chosen.</summary>
public sealed partial class RecruitUI : UICanvasBase
{
    public const string ASSET_NAME = "RecruitUI";

    const int UsualWords = 600117, OwnWords = 117;                  // Dialog id; PoseDialog id of the line for strangers

    /// <summary>The row that is copied, and what the rows lie in.</summary>
    public RecruitListItem contentRef = null!;
    public SceneObject listGridTrans = null!;
    public Label friendCountText = null!, msgText = null!;

    /// <summary>Seen when nobody is there, with one of the two texts.</summary>
    public SceneObject failImage = null!, notFoundText = null!, allGoneText = null!;

    /// <summary>The button that invites, and the balloon with the guest's words.</summary>
    public SceneObject inviteArea = null!, msgLayout = null!;
    public UIHintButton hintBtn = null!;

    readonly OrderedDictionary<string, RecruitListItem> objDic = [];

    /// <summary>Guests who are still on their way into the bar: their rows come with them.</summary>
    readonly HashSet<string> _onTheWay = [];
    string selectedUID = "";
    Routine? _quiet;

    static int MaxFriendCount => PlayerData.instance.VipData.member;

    protected override void Created()
    {
        base.Created();
        contentRef.SetActive(false);
        SubscribeEvent(BarEvents.RecruitModelFinish, OnRecruitModelFinish);
        searchInput.Changed += StartSearch;
        UpdateInfo();
    }

    protected override void Enabled() => VelmoraCamera.WhenArrived(hintBtn.CheckFirstTime);

    protected override void OpenFor(SceneUI way)
    {
        Open();
        UpdateInfo();
        if (way.UserId.Length == 0)
            UpdateGuestList(isUpdateMode: false, "");
        else if (_found?.user_id != way.UserId)
        {
            EndSearch();
            UpdateGuestList(isUpdateMode: false, way.UserId);
        }
    }

    protected override void MakeRoom()
    {
        EndSearch();
        Close();
    }

    void OnRecruitModelFinish(string userId)
    {
        _onTheWay.Remove(userId);
        objDic.GetValueOrDefault(userId)?.SetActive(true);
    }

    /// <summary>The player counts, too.</summary>
    void UpdateInfo()
    {
        friendCountText.Text = $"{PlayerData.instance.FriendData.Count + 1}/{MaxFriendCount + 1}";
        ShowPrice();
    }

    /// <param name="isUpdateMode">The guests may be others than before.</param>
    /// <param name="targetUid">Who is chosen; "" leaves that as it is.</param>
    public void UpdateGuestList(bool isUpdateMode, string targetUid)
    {
        if (isUpdateMode || isSearchMode)
            Clear();
        (isSearchMode, _found) = (false, null);
        if (targetUid.Length > 0)
        {
            selectedUID = targetUid;
            SetupMessage(Recruits.Here.FirstOrDefault(guest => guest.Knight.user_id == targetUid).Knight);
        }
        foreach (var (_, knight) in Recruits.Here)
            AddRow(knight);
        ShowNobody(objDic.Count == 0);
    }

    void ShowNobody(bool isEmpty)
    {
        failImage.SetActive(isEmpty);
        notFoundText.SetActive(isSearchMode);
        allGoneText.SetActive(!isSearchMode);
    }

    void AddRow(FriendData knight)
    {
        if (!objDic.TryGetValue(knight.user_id, out var row))
        {
            row = objDic[knight.user_id] = contentRef.Copy(listGridTrans, active: false);
            row.Set(knight);
            row.Toggle.Clicked += () => SwitchTarget(knight);
        }
        row.Toggle.isOn = knight.user_id == selectedUID;
        row.SetActive(!_onTheWay.Contains(knight.user_id));
    }

    void Clear()
    {
        foreach (var row in objDic.Values)
            row.Object.Destroy();
        objDic.Clear();
    }

    /// <summary>The scene turns to a guest, who then speaks.</summary>
    void SwitchTarget(FriendData knight)
    {
        if (isSearchMode || knight.user_id == selectedUID)
            return;
        selectedUID = knight.user_id;
        EventManager.Send(BarEvents.SwitchLoungeBarTargetGuest, selectedUID);
        _quiet?.Kill();
        _quiet = Run(StartQuiet());
    }

    /// <summary>Nobody speaks while the camera is on its way.</summary>
    IEnumerator StartQuiet()
    {
        msgLayout.SetActive(false);
        yield return Wait.Seconds(VelmoraCamera.TIME);
        msgLayout.SetActive(true);
    }

    /// <summary>What a guest says to strangers, or the usual words.</summary>
    void SetupMessage(FriendData? guest) =>
        SetupMessageDirect(guest?.PoseDialogData?.Dialogs.Chat.Find(static line => line.Id == OwnWords)?.Content is { Length: > 0 } own
            ? own : VelmoraTable.Dialog.Get(UsualWords)?.dialog_a ?? "");

    public void SetupMessageDirect(string content) => msgText.Text = content;

    public void SetInviteArea(bool active) => inviteArea.SetActive(active);

    public void OnReturnClick()
    {
        EndSearch();
        OnClickReturn();
    }

    public override void GoBack() => OnReturnClick();
}

/// <summary>A guest in the list.</summary>
public sealed class RecruitListItem : KnightCard
{
    public VelmoraToggle Toggle => Get<VelmoraToggle>()!;
}
