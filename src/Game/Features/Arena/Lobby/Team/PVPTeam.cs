using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Chooses the five who fight in the arena: the player's own knight and four of the order, in the order of choice.</summary>
public sealed class PVPTeam : LobbyPanel
{
    public const int Size = 5;

    const int NeedsFive = 440, Unsaved = 445;                   // Message ids

    /// <summary>One for each of the team.</summary>
    public PVPTeamFightObj[] TeamFightObjs = [];
    public SceneObject ScrollViewGrid = null!;

    /// <summary>Copied for each candidate.</summary>
    public RoleSelectionRow ScrollObjRef = null!;

    /// <summary>What the candidates can be sorted by, with its symbol.</summary>
    public Toggle[] Tabs = [];
    public string[] ValueSigns = [];
    public VelmoraButton ConfirmBtn = null!;

    readonly List<string> Selected = [];
    List<RoleSelectionUI.RoleData> AllTeammates = [];
    KnightPortraits? _portraits;
    string _saved = "";

    public void Set(Action onClose) => OnCloseEvent = onClose;

    /// <summary>Begins with the team as it is kept, as far as it is still in the order.</summary>
    public override void Open()
    {
        Selected.Clear();
        Selected.AddRange(UIPVP.PVPData!.MemberList);
        _saved = Json.Write(Selected);
        AllTeammates = RoleSelectionUI.Everybody();
        Selected.RemoveAll(uid => !AllTeammates.Exists(role => role.uid == uid));
        _portraits ??= new();
        base.Open();
        Tabs[0].IsOn = true;
        Sort(0);
    }

    public void SetTabState(Toggle tab)
    {
        if (tab.IsOn && IsActive)
            Sort(Array.IndexOf(Tabs, tab));
    }

    /// <summary>The chosen ones first.</summary>
    void Sort(int tab)
    {
        var value = RoleSelectionUI.SortKeys[tab];
        AllTeammates = [.. AllTeammates.OrderByDescending(role => Selected.Contains(role.uid)).ThenByDescending(role => value(role.stats))];
        ScrollViewGrid.Reorder(() =>
        {
            foreach (var role in AllTeammates)
            {
                var row = ScrollObjRef.Copy(ScrollViewGrid, active: true);
                row.Set(role, (int)value(role.stats), ValueSigns[tab], isLeader: role.uid == PlayerData.instance.Uid);
                row.Toggle.IsOn = Selected.Contains(role.uid);
                row.Toggle.Changed += _ => SetToggleState(row.Toggle);
            }
        });
        ShowTeam();
    }

    /// <summary>A candidate was chosen, or sent back.</summary>
    void SetToggleState(Toggle toggle)
    {
        if (!toggle.IsOn)
            Selected.Remove(toggle.Name);
        else if (Selected.Count < Size && !Selected.Contains(toggle.Name))
            Selected.Add(toggle.Name);
        ShowTeam();
    }

    /// <summary>Nobody further can be chosen when all places are taken.</summary>
    void ShowTeam()
    {
        foreach (var (place, slot) in TeamFightObjs.Index())
            if (AllTeammates.Find(role => role.uid == Selected.ElementAtOrDefault(place)) is { } role)
                slot.Set(role, _portraits!);
            else
                slot.Empty();
        foreach (var row in ScrollViewGrid.AllBelow<RoleSelectionRow>())
            row.Toggle.Interactable = !row.IsLeader && (row.Toggle.IsOn || Selected.Count < Size);
        ConfirmBtn.Interactable = Selected.Count > 0;
    }

    public void OnTeammateRemoveBtnClick(PVPTeamFightObj slot) =>
        ScrollViewGrid.AllBelow<RoleSelectionRow>().First(row => row.Name == slot.CurUID).Toggle.IsOn = false;

    /// <summary>There is nothing to keep when the team is the same as before.</summary>
    public void OnConfirmClick()
    {
        if (Selected.Count < Size)
        {
            VelmoraUIRoot.instance.ShowMsgBox(false, NeedsFive);
            return;
        }
        ConfirmBtn.Interactable = false;
        var team = Json.Write(Selected);
        if (team != _saved)
            VelmoraMessageMgr.RequestSetPvpMember(new USetPvpMember { MemberList = team }, reply =>
            {
                if (UIPVP.PVPData is { } arena)
                    (arena.MemberList, arena.StrategyList) = (reply.MemberList ?? [], reply.StrategyDic ?? []);
                VelmoraResourcePreloader.instance.Begin();
                if (!IsDestroyed)
                    DoClose();
            });
    }

    /// <summary>Asks before a change is lost.</summary>
    public void OnReturn()
    {
        if (Json.Write(Selected) == _saved)
            DoClose();
        else
            VelmoraUIRoot.instance.ShowMsgBox(true, Unsaved, DoClose);
    }

    public override void GoBack() => OnReturn();

    protected override void Destroyed()
    {
        _portraits?.Dispose();
        base.Destroyed();
    }
}
