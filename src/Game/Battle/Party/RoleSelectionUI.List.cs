using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

// Everybody who could come along, sorted by what the player asks for.
public sealed partial class RoleSelectionUI
{
    /// <summary>A knight that could come along.</summary>
    /// <param name="stats">As it will fight, and as its own page shows them.</param>
    public sealed record RoleData(string uid, string name, EJob job, Stats stats, bool isLocked = false);

    /// <summary>What the knights can be sorted by; the toggles have the place in this list in their names.</summary>
    public static readonly Func<Stats, float>[] SortKeys = [stats => stats.Patk, stats => stats.Matk, stats => stats.WillPower, stats => stats.MaxHp];

    public ScrollView selectionScroll = null!;
    public SceneObject listGridRef = null!;

    /// <summary>Copied for each knight.</summary>
    public RoleSelectionRow contentRef = null!;

    /// <summary>The symbols of what can be sorted by.</summary>
    public string[] valueSigns = [];

    List<RoleData> totalDataList = [];
    bool isInit = true;

    /// <summary>The player's own knight and all members of the order.</summary>
    public static List<RoleData> Everybody()
    {
        var player = PlayerData.instance;
        return [new(player.Uid, player.Name, player.Knight.Job, player.Stats.GetFixedValue(player.EquipmentData, player.Knowledges)),
            .. player.FriendData.Select(friend => new RoleData(friend.user_id, friend.name, friend.KnightData?.Job ?? EJob.warrior,
                (friend.Stats ?? new()).GetFixedValue(friend.EquipmentData ?? new(), friend.KnowledgeData?.ToList() ?? [])))];
    }

    void ListEverybody()
    {
        totalDataList = Everybody();
        initToggle.IsOn = true;
        Sort(0);
        isInit = false;
    }

    /// <summary>A toggle of the order was switched.</summary>
    public void setTabState(Toggle toggle)
    {
        if (toggle.IsOn && !isInit)
            Sort(Enumerable.Range(0, SortKeys.Length).FirstOrDefault(key => toggle.Name.Contains($"{key}")));
    }

    /// <summary>The chosen ones first, the locked ones last.</summary>
    void Sort(int key)
    {
        totalDataList = [.. totalDataList.OrderBy(role => selectList.Contains(role.uid) ? 0 : role.isLocked ? 2 : 1)
            .ThenByDescending(role => SortKeys[key](role.stats))];
        listGridRef.Reorder(() =>
        {
            foreach (var role in totalDataList)
                AddRow(role, key);
        });
        selectionScroll.VerticalPosition = 1;
        ShowParty();
    }

    void AddRow(RoleData role, int key)
    {
        var isLeader = role.uid == PlayerData.instance.Uid && !IsChallenge;
        var row = contentRef.Object.Copy(listGridRef, active: true).Get<RoleSelectionRow>()!;
        row.Set(role, (int)SortKeys[key](role.stats), valueSigns[key], isLeader);
        row.Toggle.IsOn = isLeader || selectList.Contains(role.uid);
        row.Toggle.Changed += _ => setToggleState(row.Toggle);
        row.Lock.Get<Button>()!.Clicked += () => OnLockClick(role);
    }

    /// <summary>A knight was chosen, or sent back.</summary>
    void setToggleState(Toggle toggle)
    {
        var uid = toggle.Name;
        if (!toggle.IsOn && selectList.Remove(uid))
            battleMainRef.HideKnight(uid);
        else if (toggle.IsOn && selectList.Count < MaxParty && !selectList.Contains(uid))
        {
            selectList.Add(uid);
            battleMainRef.PreloadKnight(uid);
        }
        ShowParty();
    }

    /// <summary>Nobody further can be chosen when all places are taken.</summary>
    void ShowParty()
    {
        var isFull = selectList.Count >= MaxParty;
        foreach (var row in listGridRef.AllBelow<RoleSelectionRow>())
            row.Toggle.Interactable = !row.IsLeader && (row.Toggle.IsOn || !isFull);
        var more = Math.Min(MaxParty - selectList.Count, totalDataList.Count(role => !role.isLocked && !selectList.Contains(role.uid)));
        PartyCount.Text = $"{selectList.Count}／{selectList.Count + more}";
        MoreCanCome.SetActive(more > 0);
        MoreCanComeText.Text = Messages.Text(MoreCan, more);
        confirmBtn.Interactable = selectList.Count > 0;
    }

    /// <summary>Says why a knight can't come.</summary>
    static void OnLockClick(RoleData role)
    {
        if (role.job is >= EJob.warrior and <= EJob.shaman)
            VelmoraUIRoot.instance.ShowMsgBox(false, WhyLocked + (int)role.job);
    }
}
