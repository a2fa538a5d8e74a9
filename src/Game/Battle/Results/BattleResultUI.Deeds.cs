/*
 * Builds a card for each party member and shows what they dealt, took or healed, beside a panel if
 * one fits the result. PrepareDeeds settles _hasPanel and makes the cards, so it has to run before
 * ShowDeeds, which moves the word up and then selects the attack kind through TypeBtnFunction.
 * When that sequence ends, CheckIfPlayLevelUp and TellPanels run side by side: the first gives
 * control back to the player through AnimationDoneCallback, the second waits for the cards and
 * then tells the visible panels.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

// The second page: who did how much, with what the battle brought beside it.
public sealed partial class BattleResultUI
{
    const int DamageDealt = 320, DamageTaken = 321, Healing = 322, LevelUpWord = 432;               // Message ids
    /// <summary>
    /// ShowDeeds shrinks BG to BandWidth by BandHeight and scales FirstCut by WordShare; both go to
    /// height BandTop, at x BesidePanel or 0.
    /// </summary>
    const float BandHeight = 88, BandWidth = 1270, BandTop = 404, WordShare = .507f, BesidePanel = -308, WholeWidth = 1864;
    const float BetweenCards = .1f, MoveTime = .2f;
    const float UntilLevel = 1, LevelStays = 1.3f;

    public CanvasGroup SecondCut = null!, LevelUp = null!;
    public SceneObject Confetti = null!;
    public UIRect StatisticsList = null!;
    public VelmoraButton TypeBtn_Atk = null!, TypeBtn_Def = null!, TypeBtn_Cure = null!;
    public Label TotalDmgTitle = null!, TotalDmgText = null!, HeadlineText = null!, LevelUpText = null!;

    /// <summary>Copied for each of the party: beside a panel, and where there is none.</summary>
    public BattleResultStatisticsObj StatisticsModel = null!, StatisticsModelWide = null!;

    readonly List<BattleResultStatisticsObj> StatisticsObjs = [];
    VelmoraButton? _lastBtn;
    bool _hasPanel;

    /// <summary>
    /// TrueForAll holds for an empty list too, so without cards TellPanels doesn't wait.
    /// </summary>
    bool StatusTweenDone => StatisticsObjs.TrueForAll(static card => card.FirstTweenDone);

    void PrepareDeeds()
    {
        _pages.Add(Page.Deeds);
        foreach (var panel in _panels)
        {
            var isIts = _result is not null && panel.Show(_result);
            panel.SetActive(isIts);
            // One fitting panel is enough to set this; the loop still goes on, so that those that
            // don't fit are switched off.
            _hasPanel |= isIts;
        }
        // Comes after the panels, because _hasPanel chooses which model is copied.
        foreach (var knight in battleMainRef.Battle.Setup.Party)
        {
            var card = (_hasPanel ? StatisticsModel : StatisticsModelWide).Copy(StatisticsList.Object, active: true);
            card.Set(knight, Total);
            StatisticsObjs.Add(card);
        }
        if (!_hasPanel)
            StatisticsList.Width = WholeWidth;
        // A missing, zero or negative id gives an empty text, and ShowVictory then lets the word
        // grow instead of the headline.
        HeadlineText.Text = _result?.Headline is > 0 and var id ? Messages.Text(id) : "";
    }

    float Total(Deeds kind) => battleMainRef.Battle.Setup.Party.Sum(knight => BattleResultStatisticsObj.Of(knight, kind));

    /// <summary>The word moves up and aside, the party to its table.</summary>
    Sequence ShowDeeds()
    {
        var x = _hasPanel ? BesidePanel : 0;
        SecondCut.SetActive(true);
        Run(ShowTable());
        if (IsWon)
            Run(PlayDecoration());
        LostHint.SetActive(false);
        // The letters start from the spacing they have now, so they don't jump; they end at -52
        // for status 2, else at 0.
        var (text, splash) = BattleResultStatus switch { 0 => (LoseText, LoseSplash), 1 => (WinText, WinSplash), _ => (UltraText, UltraSplash) };
        return (Sequence)Sequence.Create()
            .Insert(0, BG.Rect.MoveTo(new(x, BandTop), MoveTime).OnComplete(() => TypeBtnFunction(TypeBtn_Atk)))
            .Insert(0, BG.Rect.SizeTo(new(BandWidth, BandHeight), MoveTime))
            .Insert(0, FirstCut.Object.LocalMoveTo(new(x, BandTop, 0), MoveTime))
            .Insert(0, FirstCut.Object.ScaleTo(new Vector3(WordShare, WordShare, 1), MoveTime))
            .Insert(0, Spread(text, text.Spacing.X, BattleResultStatus == 2 ? FourLetters : 0, MoveTime))
            .Insert(0, splash.Object.ScaleTo(new Vector3(0, 0, 1), MoveTime))
            .Insert(0, Rays.FadeTo(0, .4f))
            .Insert(MoveTime, SecondCut.FadeTo(1, .3f).WithEase(Ease.InOutSine))
            .OnComplete(() =>
            {
                Run(CheckIfPlayLevelUp());
                Run(TellPanels());
            });
    }

    /// <summary>In the blink between two pictures everybody sits down.</summary>
    IEnumerator ShowTable()
    {
        yield return ModelRT.FadeTo(0, .12f);
        Seat();
        ModelRT.FadeTo(1, .25f);
    }

    IEnumerator TellPanels()
    {
        yield return Wait.Until(() => StatusTweenDone);
        foreach (var panel in _panels)
            if (panel.Object.ActiveSelf)
                panel.DeedsShown();
    }

    /// <summary>One of the kinds of deeds was chosen.</summary>
    public void TypeBtnFunction(VelmoraButton button)
    {
        if (button == _lastBtn)
            return;
        _lastBtn?.Interactable = true;
        (button.Interactable, _lastBtn) = (false, button);
        // A button that is neither TypeBtn_Atk nor TypeBtn_Def counts as healing. The total loses
        // its fraction in the cast: 1234.9 is shown as 1234, with group separators.
        var (kind, title) = button == TypeBtn_Atk ? (Deeds.Attack, DamageDealt) : button == TypeBtn_Def ? (Deeds.Defence, DamageTaken) : (Deeds.Cure, Healing);
        (TotalDmgTitle.Text, TotalDmgText.Text) = (Messages.Text(title), $"{(int)Total(kind):N0}");
        // Cards follow each other in party order: at .1 apart, the fourth gets a delay of .3.
        foreach (var (place, card) in StatisticsObjs.Index())
            card.DisplayTargetStats(kind, BetweenCards * place);
    }

    /// <summary>A new level is told before anything else.</summary>
    IEnumerator CheckIfPlayLevelUp()
    {
        if (PlayerData.instance.Level > _level)
        {
            yield return Wait.Seconds(UntilLevel);
            LevelUpText.Text = $"{Messages.Text(LevelUpWord)}　Lv.{PlayerData.instance.Level}";
            LevelUp.Object.LocalPosition = LevelUp.Object.LocalPosition with { X = _hasPanel ? BesidePanel : 0 };
            AudioManager.PlayFanfare("levelup");
            PlayBehind(LevelUp.Object);
            yield return LevelUp.Appear();
            yield return Wait.Seconds(LevelStays);
            LevelUp.Disappear();
        }
        // Reached with or without a new level. Otherwise AnimationPlaying would stay true and
        // NextStep would keep returning.
        AnimationDoneCallback();
    }
}
