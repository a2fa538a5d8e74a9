using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Everything around the fight: automatic battle, the menu with what this battle is about, the stages, and the way out.
public sealed partial class BattleUI
{
    const int People = 0, Board = 1, Story = 2, Challenge = 5;    // in Quest.type
    const float SlideTime = 0.4f, MenuAway = 360, BoxAway = 860;  // to the right, out of the picture
    const float MissionTime = 3;
    const int FewCommands = 5;
    const float BoardTime = 0.5f, BoardShown = 36, BoardAway = -420;

    public Toggle AutoToggleBtn = null!, menuToggle = null!;
    public SceneObject autoBlockObj = null!, autoNote = null!, extraMenu = null!, questAreaObj = null!;
    public UIRect slideMenuObj = null!, missonObj = null!, challengeInfoObj = null!, AutoStartBoard = null!;
    public Button leaveBattleBtn = null!, AutoStartButton = null!;
    public Label missonNameText = null!, challengeNameText = null!, challengeHintText = null!, challengeCmdValueText = null!, challengeKillValueText = null!;
    public BattleQuestInfo questPanel = null!;
    public Image commandPlate = null!;
    public Label commandText = null!;
    public Image[] stateImages = [], stateBars = [];

    bool _isMenuOpen, _isHalfHidden;
    Routine? _mission;

    /// <summary>Fills quest, stages and drops; the first turn is near.</summary>
    public void InitQuestInfo()
    {
        leaveBattleBtn.SetActive(battleMainRef.args.questId != BattleStart.FirstQuest);
        UpdateStageInfo();
        UpdateDropInfo(-1, null);
        if (battleMainRef.FightsByItself || VelmoraSettingsBase.AutoBattleOn)
            AutoToggleBtn.IsOn = true;
        AutoToggleBtn.Interactable = !battleMainRef.FightsByItself;
        InitAutoStartBtn(battleMainRef.GoesOnByItself);
    }

    /// <summary>Which stage it is, of how many, and what its place is called.</summary>
    void UpdateStageInfo()
    {
        var (scenes, now) = (VelmoraTableUtility.GetSceneIds(battleMainRef.Quest), battleMainRef.args.stageNum);
        for (var i = 0; i < stateImages.Length; i++)
        {
            stateImages[i].SetActive(i < scenes.Length);
            stateImages[i].Show(FrameLook.On, i == now);
            stateImages[i].Show(FrameLook.Disabled, i < now);
        }
        for (var i = 0; i < stateBars.Length; i++)
        {
            stateBars[i].SetActive(i < scenes.Length - 1);
            stateBars[i].Show(FrameLook.On, i < now);
        }
        missonNameText.Text = battleMainRef.StageName;
    }

    /// <summary>Leaves only what matters while others act.</summary>
    public void HalfHideUI(bool isHide)
    {
        _isHalfHidden = isHide;
        ShowChoices();
    }

    void ShowChoices()
    {
        var isSeen = !_isHalfHidden && !AutoToggleBtn.IsOn;
        if (!isSeen && _isMenuOpen)
            menuToggle.IsOn = false;                                // goes with its button
        extraMenu.SetActive(isSeen);
        rightPart.SetActive(isSeen);
    }

    /// <summary>Nothing but the toggle itself can be touched while knights follow the strategy book. What the player chose is kept for the next battle.</summary>
    public void SetAutoModeState(Toggle toggle)
    {
        if (!battleMainRef.FightsByItself)
            VelmoraSettingsBase.AutoBattleOn = toggle.IsOn;
        autoBlockObj.SetActive(toggle.IsOn);
        autoNote.SetActive(toggle.IsOn && !battleMainRef.FightsByItself);       // else there is nothing to switch off, or a button of its own for it
        ShowChoices();
        battleMainRef.Turns.IsAutoBattle = toggle.IsOn;
    }

    /// <summary>Shows that one battle follows another until the player stops it.</summary>
    public void InitAutoStartBtn(bool isAutoStart)
    {
        AutoStartButton.Interactable = isAutoStart;
        SlideBoard(isAutoStart);
    }

    public void OnClickAutoStartBtn()
    {
        VelmoraSettingsBase.AutoStartBattleOn = false;
        InitAutoStartBtn(false);
        AutoToggleBtn.IsOn = false;
        AutoToggleBtn.Interactable = true;
    }

    void SlideBoard(bool isShown)
    {
        Tween.Kill(AutoStartBoard);
        AutoStartBoard.MoveTo(AutoStartBoard.AnchoredPosition with { X = isShown ? BoardShown : BoardAway }, BoardTime);
    }

    public void SetExtraMenuState(Toggle toggle)
    {
        _isMenuOpen = toggle.IsOn;
        Slide(slideMenuObj, _isMenuOpen ? 0 : MenuAway, Ease.OutSine);
        var quest = battleMainRef.Quest;
        if (quest.type == Challenge || quest is { type: People or Board, conditions_id: 1 })
            SetChallengeInfo(_isMenuOpen);
        else if (quest.type is People or Board or Story)
            Slide(missonObj, _isMenuOpen ? 0 : BoxAway, Ease.OutSine);
    }

    /// <summary>The box that tells how a battle with conditions stands.</summary>
    public void SetChallengeInfo(bool isActive)
    {
        if (isActive)
            SetMissionInfo();
        Slide(challengeInfoObj, isActive ? 0 : BoxAway, isActive ? Ease.OutSine : Ease.InSine);
    }

    void SetMissionInfo()
    {
        const int limited = 1, beatAll = 6319, beatAllInTime = 6320;            // Message ids
        var conditions = battleMainRef.Quest.conditions_id;
        challengeNameText.Text = battleMainRef.StageName;
        challengeHintText.Text = conditions is 0 or limited ? Messages.Text(conditions == limited ? beatAllInTime : beatAll) : "";
        challengeCmdValueText.Text = $"{Shown.commandCountLeft ?? 0}";
        challengeKillValueText.Text = $"{Shown.deadList.Count(static unit => unit.ObjType == ObjectType.Enemy)}";
    }

    /// <summary>Where commands are counted, those left are always seen, the last ones in red. The box comes for a moment after each.</summary>
    void ShowCommands()
    {
        if (Shown.commandCountLeft is not { } left)
            return;
        commandPlate.SetActive(true);
        commandText.Text = $"指令 {left}";
        VelmoraUtility.SetColor(commandText, left <= FewCommands ? DefaultTextColor.Red : DefaultTextColor.White);
        _mission?.Kill();
        _mission = Run(Show());

        IEnumerator Show()
        {
            SetChallengeInfo(true);
            yield return Wait.Seconds(MissionTime);
            if (!_isMenuOpen)
                SetChallengeInfo(false);
        }
    }

    static void Slide(UIRect box, float to, Ease ease)
    {
        Tween.Kill(box);
        box.MoveTo(box.AnchoredPosition with { X = to }, SlideTime).WithEase(ease);
    }

    public void OnClickCheckMissionBtn()
    {
        questPanel.Set(battleMainRef.args.questId, CloseQuestInfo, CloseQuestInfo);
        questAreaObj.SetActive(true);
    }

    public void CloseQuestInfo() => questAreaObj.SetActive(false);

    public void OnClickLeaveBattleBtn() => VelmoraUIRoot.instance.ShowMsgBox(true, battleMainRef.End.LeaveQuestion, battleMainRef.End.ProcessBeforeLeave);

    public void OnClickStrategyBtn() => Run(Load<UIStrategyBook>(UIStrategyBook.ASSET_NAME, book =>
    {
        book.Book = battleMainRef.Plans;
        book.Open();
    }));

    /// <summary>Closes what is open, then asks whether to leave. Automatic battle has to be switched off first.</summary>
    public override bool StepBack()
    {
        if (GetUI<UIStrategyBook>() is { IsActive: true } book)
            book.OnReturn();
        else if (questAreaObj.ActiveSelf)
            CloseQuestInfo();
        else if (detailArea.ActiveSelf)
            OnHidePlayerDetailBoard();
        else if (_isMenuOpen)
            menuToggle.IsOn = false;
        else if (AutoToggleBtn.IsOn && (battleMainRef.GoesOnByItself || !battleMainRef.FightsByItself))
            return true;
        else if (leaveBattleBtn.Object.ActiveSelf)
            OnClickLeaveBattleBtn();
        else
            return false;
        return true;
    }
}
