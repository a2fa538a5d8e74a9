using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The board in a bar. A few sheets hang on it at a time; whoever takes one goes at once, and finds the board open afterwards.</summary>
public sealed class UIBoard : UICanvasBase
{
    public const string ASSET_NAME = "UIBoard";

    const int MAX_QUEST_COUNT = 5;
    const string People = "npc";

    /// <summary>Degrees by which sheets hang askew, one after the other.</summary>
    static readonly float[] Tilts = [1, -1.3f, -0.7f, 1.2f, -1];

    /// <summary>The sheet in the player's hand.</summary>
    [Authored] UIBoardQuestInfo _questInfo = null!;
    [Authored] UIBoardTeamQuestInfo _teamQuestInfo = null!;
    [Authored] TeamQuestDamageInfo _teamDamage = null!;

    /// <summary>The sheets that are copied, and what the copies hang on.</summary>
    [Authored] Quest _questModel = null!;
    [Authored] TeamQuest _teamQuestModel = null!;
    [Authored] SceneObject _sheets = null!, _emptyHint = null!;

    /// <summary>What an empty board says: that all is done, or what has to happen before the next sheet hangs there.</summary>
    [Authored] Label _allDone = null!, _notYet = null!;
    [Authored] UIHintButton _hintBtn = null!;

    /// <summary>Whoever keeps the board.</summary>
    [Authored] LoadModel _keeper = null!;

    int _group;
    Entity_Quest.Param? _gate;

    /// <summary>Who keeps the board of the bar where the player is.</summary>
    public static Entity_Npc.Param? Keeper => (ModelButton.Find(static place => place is SceneNpc { ShownParam.type: NpcType.Board }) as SceneNpc)?.ShownParam;

    /// <summary>What of a group can be done now: not done yet, and the way to it open.</summary>
    public static List<Entity_Quest.Param> GetQuestList(int group)
    {
        var (cleared, things) = (PlayerData.instance.RecordData.QuestList, PlayerData.instance.ListItemData);
        return VelmoraTableUtility.GetQuestByGroup(VelmoraTable.Quest, group).FindAll(quest => quest.type != TeamQuests.Team && !cleared.Contains(quest.id)
            && (quest.quest_id < 1 || cleared.Contains(quest.quest_id)) && (quest.item_id < 1 || things.Exists(thing => thing.item_id == quest.item_id)));
    }

    /// <summary>What has to be done before a group's next sheet hangs there. Nothing once all are done.</summary>
    static Entity_Quest.Param? GetGate(int group)
    {
        var cleared = PlayerData.instance.RecordData.QuestList;
        var next = VelmoraTableUtility.GetQuestByGroup(VelmoraTable.Quest, group)
            .Where(quest => !cleared.Contains(quest.id) && quest.quest_id > 0 && !cleared.Contains(quest.quest_id)).MinBy(static quest => quest.lv);
        return next is null ? null : VelmoraTable.Quest.Get(next.quest_id);
    }

    protected override void Created()
    {
        base.Created();
        _teamQuestInfo.Settled = HangAll;
    }

    protected override void OpenFor(SceneUI way)
    {
        _group = way.Parameter;
        Open();
        BlurScene();
        uiCanvasGroup.Appear();
    }

    protected override void Disabled() => SharpenScene();

    protected override void Enabled()
    {
        _teamDamage.Close();
        HangAll();
        VelmoraCamera.WhenArrived(_hintBtn.CheckFirstTime);
        if (Keeper is { } keeper)
            _keeper.LoadResource(People, keeper.template);
    }

    void HangAll()
    {
        PutBack();
        _sheets.DestroyChildren();
        _gate = GetGate(_group);
        foreach (var team in PlayerData.instance.TeamQuest)
            Hang(team);
        foreach (var (place, quest) in GetQuestList(_group).Take(MAX_QUEST_COUNT).Index())
            Hang(quest, place);
        HintAtEmptyBoard();
    }

    void Hang(Entity_Quest.Param quest, int place)
    {
        var sheet = _questModel.Copy(_sheets, active: true);
        sheet.Set(quest, place);
        sheet.Object.LocalAngles = new(0, 0, Tilts[place % Tilts.Length]);
        sheet.Clicked += () =>
        {
            _teamQuestInfo.Close();
            _questInfo.Set(quest.id, EndWithTheScene, PutBack);
        };
    }

    void Hang(TeamQuestData team)
    {
        var sheet = _teamQuestModel.Copy(_sheets, active: true);
        sheet.Set(team);
        sheet.OnRelease = () => TakeDown(sheet);
        sheet.Expired = () =>
        {
            if (sheet.isOn)
                _teamQuestInfo.Redraw();
        };
        sheet.Clicked += () =>
        {
            _questInfo.Close();
            _teamQuestInfo.Set(sheet, EndWithTheScene);
        };
    }

    void TakeDown(TeamQuest sheet)
    {
        PlayerData.instance.TeamQuest.Remove(sheet.Data);
        if (sheet.isOn)
            _teamQuestInfo.Close();
        sheet.Object.Destroy();
        HintAtEmptyBoard();
    }

    void HintAtEmptyBoard()
    {
        _emptyHint.SetActive(_sheets.Children.Count == 0);
        _allDone.SetActive(_gate is null);
        _notYet.Text = _gate is null ? "" : FeatureLock.WhatOpens(_gate);
    }

    /// <summary>What the team of the chosen sheet has done.</summary>
    public void OnShowDamage()
    {
        if (_sheets.AllBelow<TeamQuest>().Find(static sheet => sheet.isOn) is not { } sheet)
            return;
        _teamDamage.Open();
        _teamDamage.Set(sheet.Data);
    }

    /// <summary>The sheet hangs on its pin again.</summary>
    void PutBack()
    {
        _questInfo.Close();
        _teamQuestInfo.Close();
        foreach (var sheet in _sheets.AllBelow<VelmoraToggle>())
            sheet.isOn = false;
    }

    public override IEnumerator StartClose()
    {
        yield return uiCanvasGroup.Disappear();
        Close();
    }

    public void OnReturnClick() => OnClickReturn();

    /// <summary>The sheet in the hand goes back first.</summary>
    public override bool StepBack()
    {
        if (_teamDamage.IsActive)
        {
            _teamDamage.OnClose();
            return true;
        }
        if (!_questInfo.IsActive && !_teamQuestInfo.IsActive)
            return false;
        PutBack();
        return true;
    }

    public override void GoBack() => OnReturnClick();
}
