using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Before a battle: up to five knights, of the player's own and all members of the order. The last party for the same kind of battle is chosen again.
/// </summary>
public sealed partial class RoleSelectionUI : UICanvasBase
{
    public const string ASSET_NAME = "RoleSelectionUI";

    public const int MaxParty = 5;
    const int ChallengeType = 5;
    const string PartyKey = "commonBattle_";

    /// <summary>Under which the party of most quests is kept.</summary>
    public const string QuestParty = PartyKey + "2";

    const int NoWeapon = 30121, CountFailed = 30122, NoneLeftToday = 30123, MoreCan = 30124;        // Message ids
    const int WhyLocked = 6303;                             // Message id before the first class

    public Button leaveBtn = null!, confirmBtn = null!;
    public Toggle initToggle = null!;
    public SceneObject loadingArea = null!, loadingEffect = null!, TitlePanel = null!, SelectionPanel = null!;

    /// <summary>How many are chosen, of how many who could come.</summary>
    public Label PartyCount = null!;

    /// <summary>Beside the way into the battle, while places are empty and somebody is free.</summary>
    public SceneObject MoreCanCome = null!;
    public Label MoreCanComeText = null!;

    /// <summary>Set before the screen is shown.</summary>
    public IPartyBattle battleMainRef { get; set; } = null!;

    /// <summary>Set when the screen that hid the scene's loading has gone.</summary>
    public bool BigLoadingFinish;

    /// <summary>User ids of the chosen knights, in the order of choice.</summary>
    public readonly List<string> selectList = [];

    bool confirmLock;

    Entity_Quest.Param? Quest => VelmoraTable.Quest.Get(battleMainRef.args.questId);
    bool IsChallenge => Quest?.type == ChallengeType;

    /// <summary>Which battles share a party: quests of the first kinds one, each group of challenges its own.</summary>
    public static string MemoryKey(Entity_Quest.Param? of) => of switch
    {
        { type: ChallengeType } quest => $"{PartyKey}{quest.group}",
        { type: > 2 } quest => $"{PartyKey}{quest.type}",
        _ => QuestParty,
    };

    /// <summary>A party has gone into such a battle before.</summary>
    public bool IsRemembered => Preferences.Has(MemoryKey(Quest));

    /// <summary>The party is known at once: who brings its knights doesn't wait for the list.</summary>
    public override void Open()
    {
        selectList.Clear();
        selectList.AddRange(LastParty(MemoryKey(Quest)));
        base.Open();
    }

    protected override void FirstActive()
    {
        base.FirstActive();
        ListEverybody();
        leaveBtn.SetActive(battleMainRef.args.questId != BattleStart.FirstQuest);
    }

    /// <summary>The last party, as far as its knights are still there. The player's own comes along.</summary>
    public static List<string> LastParty(string key)
    {
        var own = PlayerData.instance.Uid;
        var party = Preferences.GetText(key).Split('_', StringSplitOptions.RemoveEmptyEntries)
            .Where(uid => PlayerData.instance.IsOfOrder(uid)).Distinct().Take(MaxParty).ToList();
        return party.Contains(own) ? party : [.. party.Take(MaxParty - 1), own];
    }

    /// <summary>Brings the chosen knights into the preview, and waits until they stand there.</summary>
    public IEnumerator SetupSavedAvatar()
    {
        selectList.RemoveAll(static uid => !PlayerData.instance.IsOfOrder(uid));
        battleMainRef.AvatarLoadingCount = selectList.Count;
        foreach (var uid in selectList)
        {
            battleMainRef.isPreloadAvatarLoading = true;
            battleMainRef.PreloadKnight(uid);
        }
        while (battleMainRef.AvatarLoadingCount > 0)
            yield return null;
    }

    public void OnConfirmClick()
    {
        if (confirmLock)
            return;
        if (!IsChallenge && !selectList.Contains(PlayerData.instance.Uid))
        {
            VelmoraUIRoot.instance.ShowMsgBox(false, NoWeapon);
            return;
        }
        confirmLock = true;
        VelmoraUIRoot.instance.SetConnectingUI(true);
        Run(Confirm());
    }

    /// <summary>Whoever was chosen last may still be on the way.</summary>
    IEnumerator Confirm()
    {
        yield return Wait.Until(() => !loadingArea.ActiveSelf);
        VelmoraMessageMgr.RequestMinusQuestCount(new UMinusQuestCount { QuestId = battleMainRef.args.questId }, reply =>
        {
            VelmoraUIRoot.instance.SetConnectingUI(false);
            if (IsDestroyed)
                return;
            confirmLock = reply.ReturnCode == EReturnCode.RETURN_SUCCESS;
            if (confirmLock)
            {
                reply.ParseMainData();
                Begin();
            }
            else
                VelmoraUIRoot.instance.ShowMsgBox(false, reply.ReturnCode == EReturnCode.QUEST_COUNT_LIMIT ? NoneLeftToday : CountFailed);
        });
    }

    void Begin()
    {
        if (selectList.Count == 0)
            return;
        Preferences.Set(MemoryKey(Quest), string.Join('_', selectList));
        battleMainRef.groupList = selectList;
        battleMainRef.StartMainBattle();
    }

    /// <summary>Says that somebody of the party is still on the way. The player can go on choosing.</summary>
    public void SetLoading(bool active)
    {
        loadingArea.SetActive(active);
        if (active)
            Run(ShowLoadingEffect());
    }

    /// <summary>Not before the big loading screen has gone.</summary>
    IEnumerator ShowLoadingEffect()
    {
        loadingEffect.SetActive(false);
        yield return Wait.Until(() => BigLoadingFinish);
        loadingEffect.SetActive(true);
    }

    public void SetTitleActive(bool active) => TitlePanel.SetActive(active);
    public void SetSelectionActive(bool active) => SelectionPanel.SetActive(active);

    public void ReturnCb() => battleMainRef.LeaveBattle();
    public override void OnClickReturn() => battleMainRef.LeaveBattle();

    /// <summary>There is no way out of the very first battle.</summary>
    public override void GoBack()
    {
        if (leaveBtn.Object.ActiveSelf)
            OnClickReturn();
    }
}
