using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>
/// What the player sees and touches while a battle runs. Its panels look after
/// themselves; the HUD as a whole says who chooses, the player or the strategy book,
/// and leaves the picture to great moments.
/// </summary>
public sealed class BattleUI : BattleScreen
{
    public const string ASSET_NAME = "BattleUI";

    const int RoundNumber = 30144;                              // Message id
    const float FadeTime = 0.2f, BoardTime = 0.5f, BoardShown = -36, BoardAway = 420;

    public Label roundText = null!;
    public PartyCards cards = null!;
    public SkillChoices rightPart = null!;
    public DropCounters dropGridTrans = null!;
    public BattleMenu menu = null!;

    /// <summary>Over the knight who has to choose, and over the monster that the player has pointed out.</summary>
    public HeadSign choosingSign = null!, aimSign = null!;

    public Toggle AutoToggleBtn = null!;
    public SceneObject autoBlockObj = null!, autoNote = null!;
    public UIRect AutoStartBoard = null!;
    public Button AutoStartButton = null!;

    public SceneObject detailArea = null!;
    public BattlePlayerDetail playerDetailBoard = null!;

    bool _isHalfHidden, _isAside;

    /// <summary>Shows what the battle is about; the first turn is near.</summary>
    public void InitQuestInfo()
    {
        foreach (var panel in Panels)
            panel.InitQuestInfo();
        if (battleMainRef.FightsByItself || VelmoraSettingsBase.AutoBattleOn)
            AutoToggleBtn.IsOn = true;
        AutoToggleBtn.Interactable = !battleMainRef.FightsByItself;
        InitAutoStartBtn(battleMainRef.GoesOnByItself);
    }

    protected override void OnHappened(in BattleRecord record)
    {
        if (record.What == BattleEvent.RoundBegan)
            roundText.Text = Messages.Text(RoundNumber, Shown.CurRound);
        base.OnHappened(record);
    }

    protected override void OnChoiceChanged()
    {
        choosingSign.Show(battleMainRef.Turns.IsChoosing ? Shown.characList.FirstOrDefault() : null);
        base.OnChoiceChanged();
    }

    protected override void OnAimed(CharacterMain? monster)
    {
        aimSign.Show(monster);
        base.OnAimed(monster);
    }

    /// <summary>Leaves the picture to a skill's own view, or comes back.</summary>
    public void StepAside(bool isAside)
    {
        if (isAside == _isAside)
            return;
        _isAside = isAside;
        uiCanvasGroup.BlocksTouches = !isAside;
        uiCanvasGroup.FadeTo(isAside ? 0 : 1, FadeTime);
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
        menu.Offer(isSeen);
        rightPart.SetActive(isSeen);
    }

    /// <summary>
    /// Nothing but the toggle itself can be touched while knights follow the strategy book. What the player chose is kept for the next battle.
    /// </summary>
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
    void InitAutoStartBtn(bool isAutoStart)
    {
        AutoStartButton.Interactable = isAutoStart;
        AutoStartBoard.SlideTo(isAutoStart ? BoardShown : BoardAway, BoardTime);
    }

    public void OnClickAutoStartBtn()
    {
        VelmoraSettingsBase.AutoStartBattleOn = false;
        InitAutoStartBtn(false);
        AutoToggleBtn.IsOn = false;
        AutoToggleBtn.Interactable = true;
    }

    /// <summary>A tap on a card tells everything about its knight, over a blurred picture of the battle.</summary>
    public void OnShowPlayerDetailBoard(Button card)
    {
        var status = card.Object.GetAbove<BattlePlayerStatus>()!;
        playerDetailBoard.Appear(status.CharacterCache!, status.jobImage.Image.Sprite);
        BlurBehind();
    }

    protected override void OnUpdateBlurUITexture(Texture picture)
    {
        base.OnUpdateBlurUITexture(picture);
        detailArea.SetActive(true);
    }

    public void OnHidePlayerDetailBoard() => detailArea.SetActive(false);

    /// <summary>Closes what is open, then asks whether to leave. Automatic battle has to be switched off first.</summary>
    public override bool StepBack()
    {
        if (detailArea.ActiveSelf)
            OnHidePlayerDetailBoard();
        else if (menu.StepBack() || AutoToggleBtn.IsOn && (battleMainRef.GoesOnByItself || !battleMainRef.FightsByItself))
            return true;
        else if (menu.leaveBattleBtn.Object.ActiveSelf)
            menu.OnClickLeaveBattleBtn();
        else
            return false;
        return true;
    }
}
