/*
 * Plays the opening of a battle's result: a fanfare and the blanket, then a victory or a defeat
 * sequence chosen by Result.IsWon. A victory goes on by itself, through a short wait that Skip can
 * cut off, to Result.NextStep. A defeat ends by showing its hint and calling
 * Result.AnimationDoneCallback, without asking for the next step. StepUp later shrinks the same
 * word into a heading, and Go fades it out.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The first page: won or lost, in one word, with the party on its blanket. The word then moves up, and stays over the deeds.</summary>
public sealed class WordPage : ResultPage
{
    const string Won = "sound020", Lost = "sound021";
    const float Dimmed = .8f, UntilDeeds = .6f, MoveTime = .2f;
    const float BandHeight = 88, BandWidth = 1270, BandTop = 404, WordShare = .507f;
    /// <summary>
    /// A negative room makes the letters overlap. Closing is added only to the starting value, so
    /// two letters draw together from 190 to 148, and longer words from -10 to -52.
    /// </summary>
    const float TwoLetters = 148, FourLetters = -52, Closing = 42;          // room between the letters of a word, and by how much it shrinks

    public Image Blocker = null!, BG = null!, LoseSplash = null!, WinSplash = null!, UltraSplash = null!, GradeSplash = null!;
    public Row LoseText = null!, WinText = null!, UltraText = null!, GradeText = null!;
    public CanvasGroup FirstCut = null!, Rays = null!;

    /// <summary>Nothing follows a defeat by itself.</summary>
    public SceneObject LostHint = null!;
    public Label LostAdvice = null!;

    /// <summary>
    /// Set by Skip and not cleared here, so a wait that begins after the touch ends as well.
    /// </summary>
    bool _isHurried;

    bool IsUltra => Result.BattleResultStatus == 2;

    /// <summary>The word of this battle, and the medal behind it.</summary>
    (Row Text, Image Splash) Word =>
        !Result.IsWon ? (LoseText, LoseSplash)
        : Result.Outcome is { IsGraded: true } ? (GradeText, GradeSplash)
        : IsUltra ? (UltraText, UltraSplash) : (WinText, WinSplash);

    public override bool Prepare(ResultOfBattle? result) => true;

    public override Tween Show()
    {
        AudioManager.PlayFanfare(Result.IsWon ? Won : Lost);
        Result.ModelRT.ShowBlanket();
        return Result.IsWon ? ShowVictory() : ShowDefeat();
    }

    Tween ShowVictory()
    {
        // The picture follows Word, where a grade outranks an ultra win, but the effects below
        // look at IsUltra alone. A graded ultra win therefore shows the graded word with ultra
        // effects.
        var (text, splash) = Word;
        var close = IsLong(text) ? FourLetters : TwoLetters;
        Rays.SetActive(true);
        Result.SetFullScreenSkipActive(true);
        // The spreading of the letters ends last, at .2 + .7 = .9 seconds. With UntilDeeds after
        // it, the deeds come about 1.5 seconds after the start if nobody hurries.
        return Sequence.Create()
            .Insert(0, Blocker.FadeTo(Dimmed, .3f))
            .Insert(0, Rays.FadeTo(1, .4f))
            .Insert(0, splash.Object.ScaleTo(Vector3.One, .3f).WithEase(Ease.OutBack).OnStart(() =>
            {
                Result.Effects.Play(IsUltra ? Efx.UltraWinAppear : Efx.WinAppear);
                Result.Effects.Play(IsUltra ? Efx.UltraWinLoop : Efx.WinLoop);
            }))
            .Insert(.1f, text.Object.ScaleTo(Vector3.One, .4f).WithEase(Ease.OutBack))
            .Insert(.2f, BG.Object.ScaleTo(Vector3.One, .2f).WithEase(Ease.OutCubic))
            .Insert(.2f, Spread(text, close + Closing, close, .7f))
            .OnComplete(() => Run(DelayNextStep()));
    }

    /// <summary>On to the deeds at once.</summary>
    public override void Skip()
    {
        // The flag comes before the completion: a wait started by the completed sequence has to
        // find it set already.
        _isHurried = true;
        Tween.Complete(Result);
    }

    /// <summary>The deeds follow by themselves.</summary>
    IEnumerator DelayNextStep()
    {
        // The end is fixed once, when the wait begins; the condition is then checked again until
        // the time has passed or the flag is set.
        var end = GameTime.SinceStart + UntilDeeds;
        Result.AnimationPlaying = false;
        yield return Wait.Until(() => _isHurried || GameTime.SinceStart > end);
        Result.NextStep();
    }

    Tween ShowDefeat()
    {
        // The word has to start from nothing, because its tween begins only at .2 seconds and
        // grows it from the scale it has then.
        LoseText.Object.LocalScale = Vector3.Zero;
        return Sequence.Create()
            .Insert(0, Blocker.FadeTo(Dimmed, .4f).OnStart(() => Result.Effects.Play(Efx.LoseAppear)))
            .Insert(0, BG.Object.ScaleTo(Vector3.One, .5f).WithEase(Ease.OutCubic))
            .Insert(.2f, LoseText.Object.ScaleTo(Vector3.One, .4f).WithEase(Ease.OutCubic).OnStart(() => Result.Effects.Play(Efx.LoseLoop)))
            .Insert(.4f, LoseSplash.Object.ScaleTo(Vector3.One, .3f).WithEase(Ease.OutBack))
            .OnComplete(() =>
            {
                // Advice is worked out only for a battle without an Outcome; with one the label is
                // emptied, though the hint still appears.
                LostAdvice.Text = Result.Outcome is null ? DefeatAdvice.For(Result.Quest, Result.Party, Result.battleMainRef.Turns.IsAutoBattle) : "";
                LostHint.SetActive(true);
                Result.AnimationDoneCallback();
            });
    }

    /// <summary>Moves up and aside, and gets smaller.</summary>
    public Tween StepUp(float x)
    {
        LostHint.SetActive(false);
        // The letters start from their present spacing, so nothing jumps. Two letters close from
        // 148 to 0, while a longer word keeps its -52.
        var (text, splash) = Word;
        return Sequence.Create()
            .Insert(0, BG.Rect.MoveTo(new(x, BandTop), MoveTime))
            .Insert(0, BG.Rect.SizeTo(new(BandWidth, BandHeight), MoveTime))
            .Insert(0, FirstCut.Object.LocalMoveTo(new(x, BandTop, 0), MoveTime))
            .Insert(0, FirstCut.Object.ScaleTo(new Vector3(WordShare, WordShare, 1), MoveTime))
            .Insert(0, Spread(text, text.Spacing.X, IsLong(text) ? FourLetters : 0, MoveTime))
            .Insert(0, splash.Object.ScaleTo(new Vector3(0, 0, 1), MoveTime))
            .Insert(0, Rays.FadeTo(0, .4f));
    }

    /// <summary>Fades, and its band folds up.</summary>
    public Tween Go() => Sequence.Create().Insert(0, FirstCut.FadeTo(0, .2f)).Insert(0, BG.Object.ScaleTo(Vector3.UnitX, .2f));

    static bool IsLong(Row word) => word.Object.Children.Count > 2;

    /// <summary>
    /// Spacing is set afresh from the share at each step, and the row is rebuilt each time so that
    /// the letters take their new places.
    /// </summary>
    static Tween Spread(Row letters, float from, float to, float seconds) => Tween.Run(seconds, share =>
    {
        letters.Spacing = new(from + (to - from) * share, 0);
        letters.Rebuild();
    }).WithEase(Ease.OutCubic).WithTarget(letters);
}
