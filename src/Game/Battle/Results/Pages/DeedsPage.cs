/*
 * Compares the party's deeds on cards, one kind at a time, beside whichever panels accept this
 * battle's result. Init has to run before the result changes the player's level, because it keeps
 * the old one for comparison. Prepare settles the panels and copies the cards; Show moves the page
 * in and chooses the attack button. Two routines then run side by side: CheckIfPlayLevelUp tells
 * of a new level and reports the page as done, while TellPanels waits for the cards before it
 * calls the panels.
 */
using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The second page: who did how much, with what the battle brought beside it.</summary>
public sealed class DeedsPage : ResultPage
{
    const int DamageDealt = 320, DamageTaken = 321, Healing = 322, LevelUpWord = 432;               // Message ids
    const float BesidePanel = -308, WholeWidth = 1864;
    const float BetweenCards = .1f, MoveTime = .2f;
    const float UntilLevel = 1, LevelStays = 1.3f;

    public UIRect StatisticsList = null!;
    public VelmoraButton TypeBtn_Atk = null!, TypeBtn_Def = null!, TypeBtn_Cure = null!;
    public Label TotalDmgTitle = null!, TotalDmgText = null!;

    /// <summary>What the player can do now.</summary>
    public Label NormalPanel_StoryInfoText = null!;

    /// <summary>Copied for each of the party: beside a panel, and where there is none.</summary>
    public BattleResultStatisticsObj StatisticsModel = null!, StatisticsModelWide = null!;

    /// <summary>A new level is told before anything else.</summary>
    public CanvasGroup LevelUp = null!;
    public Label LevelUpText = null!;

    /// <summary>
    /// Kept in the party's order, since TypeBtnFunction matches cards and deeds by their index.
    /// </summary>
    readonly List<BattleResultStatisticsObj> StatisticsObjs = [];
    ResultPanel[] _panels = [];
    VelmoraButton? _lastBtn;
    bool _hasPanel;
    int _level;

    float Aside => _hasPanel ? BesidePanel : 0;

    public override void Init()
    {
        (_panels, _level) = ([.. Object.AllBelow<ResultPanel>()], PlayerData.instance.Level);
        foreach (var panel in _panels)
            panel.Prepare(Result.Quest, Result.RecordCache);
    }

    public override bool Prepare(ResultOfBattle? result)
    {
        // After a loss the page needs a result that tells of defeat, as an arena match does; with
        // no result it is left out.
        if (!Result.IsWon && result is not { TellsOfDefeat: true })
            return false;
        // The panels have to be settled before the cards are copied: one that accepts the result
        // sets _hasPanel, which picks the card's model, the width of the list and the shift aside.
        foreach (var panel in _panels)
        {
            var isIts = result is not null && panel.Show(result);
            panel.SetActive(isIts);
            _hasPanel |= isIts;
        }
        foreach (var knight in Result.Party)
        {
            var card = (_hasPanel ? StatisticsModel : StatisticsModelWide).Copy(StatisticsList.Object, active: true);
            card.Set(knight);
            StatisticsObjs.Add(card);
        }
        if (!_hasPanel)
            (StatisticsList.Width, StatisticsList.AnchoredPosition) = (WholeWidth, StatisticsList.AnchoredPosition with { X = 0 });
        return true;
    }

    /// <summary>The word moves up and aside, the party to its table.</summary>
    public override Tween Show()
    {
        SetActive(true);
        Result.ModelRT.ShowTable(_hasPanel);
        if (Result.IsWon)
            Result.Effects.PlayDecoration(Result.BattleResultStatus == 2);
        return Sequence.Create()
            .Insert(0, Result.word.StepUp(Aside))
            .InsertCall(MoveTime, () => TypeBtnFunction(TypeBtn_Atk))
            .Insert(MoveTime, Get<CanvasGroup>()!.FadeTo(1, .3f).WithEase(Ease.InOutSine))
            .OnComplete(() =>
            {
                Run(CheckIfPlayLevelUp());
                Run(TellPanels());
            });
    }

    IEnumerator TellPanels()
    {
        yield return Wait.Until(() => StatisticsObjs.TrueForAll(static card => card.FirstTweenDone));
        foreach (var panel in _panels)
            if (panel.Object.ActiveSelf)
                panel.DeedsShown();
    }

    /// <summary>One of the kinds of deeds was chosen.</summary>
    public void TypeBtnFunction(VelmoraButton button)
    {
        if (button == _lastBtn)
            return;
        // The chosen button stays disabled until another takes its place, which also marks the
        // current kind.
        _lastBtn?.Interactable = true;
        (button.Interactable, _lastBtn) = (false, button);
        var (kind, title) = button == TypeBtn_Atk ? (Deeds.Attack, DamageDealt) : button == TypeBtn_Def ? (Deeds.Defence, DamageTaken) : (Deeds.Cure, Healing);
        var deeds = Result.Party.Select(knight => (long)BattleResultStatisticsObj.Of(knight, kind)).ToList();
        var whole = deeds.Sum();
        (TotalDmgTitle.Text, TotalDmgText.Text) = (Messages.Text(title), $"{whole}");
        // Shares are percentages of the party's sum: deeds of 300, 100 and 0 give 75, 25 and 0. A
        // sum of 0 gives everybody 0 instead of dividing by it. Each card starts .1 s after the
        // one before.
        foreach (var (place, card) in StatisticsObjs.Index())
            card.DisplayTargetStats(kind, whole > 0 ? (float)(deeds[place] * 100.0 / whole) : 0, BetweenCards * place);
    }

    IEnumerator CheckIfPlayLevelUp()
    {
        if (PlayerData.instance.Level > _level)
        {
            yield return Wait.Seconds(UntilLevel);
            LevelUpText.Text = $"{Messages.Text(LevelUpWord)}　Lv.{PlayerData.instance.Level}";
            LevelUp.Object.LocalPosition = LevelUp.Object.LocalPosition with { X = Aside };
            AudioManager.PlayFanfare("levelup");
            Result.Effects.PlayBehind(LevelUp.Object);
            yield return LevelUp.Appear();
            yield return Wait.Seconds(LevelStays);
            LevelUp.Disappear();
        }
        // Reached with or without a new level. With one, the page is reported as done only after
        // the 1 s wait, the word's appearance and its 1.3 s stay; its disappearance is not waited
        // for.
        Result.AnimationDoneCallback();
    }
}
