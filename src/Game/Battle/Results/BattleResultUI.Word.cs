/*
 * Plays the first page: a fanfare, the word with its splash and effects, and the party's picture
 * behind it. ShowVictory and ShowDefeat each build one tween sequence and start ShowBlanket beside
 * it, which may come later because it waits for the table to load. A victory goes on to the next
 * page through DelayNextStep, while a defeat shows its advice and waits for a tap. Seat chooses
 * between blanket and table by CurStep, and the page of deeds calls it too.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

// The first page: won or lost, in one word, and the party on its blanket.
public sealed partial class BattleResultUI
{
    const string Won = "sound020", Lost = "sound021";
    const float Dimmed = .8f, UntilDeeds = .6f;
    const float WideLetters = 190, CloseLetters = 148;          // room between the letters of a word
    const float FourLetters = -52;                              // the same for the longer word

    public Image Blocker = null!, BG = null!, LoseSplash = null!, WinSplash = null!, UltraSplash = null!;
    public Row LoseText = null!, WinText = null!, UltraText = null!;
    public CanvasGroup FirstCut = null!, Rays = null!;

    /// <summary>Nothing follows a defeat by itself.</summary>
    public SceneObject LostHint = null!;
    public Label LostAdvice = null!;

    /// <summary>Shows what the table's camera sees.</summary>
    public RawImage ModelRT = null!;

    /// <summary>
    /// Null until PreLoadVFX has loaded it, and for good if that fails, hence the null checks.
    /// </summary>
    FeastTable? _table;

    /// <summary>Fallen knights sit; after a loss everybody does.</summary>
    bool Stands(int guest) => IsWon && !battleMainRef.Battle.Setup.Party[guest].IsDead;

    /// <summary>
    /// May be called repeatedly: it does nothing before the table is there, and the table ignores a
    /// second invitation once it has guests. A knight without a look gets only a bowl.
    /// </summary>
    void InviteParty()
    {
        if (battleMainRef.Battle is { } battle)
            _table?.Invite(battle.Setup.Party.Select(knight => (knight.Uid, Shown.UnitOf(knight)?.Member?.Look)));
    }

    Sequence ShowVictory()
    {
        AudioManager.PlayFanfare(Won);
        Run(ShowBlanket());
        var isUltra = BattleResultStatus == 2;
        var (splash, text) = isUltra ? (UltraSplash, UltraText) : (WinSplash, WinText);
        // The letters draw together by 42 in both cases: from 190 to 148, or for the longer word
        // from -10 to -52.
        var (wide, close) = isUltra ? (FourLetters + WideLetters - CloseLetters, FourLetters) : (WideLetters, CloseLetters);
        Rays.SetActive(true);
        return (Sequence)Sequence.Create()
            .Insert(0, Blocker.FadeTo(Dimmed, .3f))
            .Insert(0, Rays.FadeTo(1, .4f))
            .Insert(0, splash.Object.ScaleTo(Vector3.One, .3f).WithEase(Ease.OutBack).OnStart(() =>
            {
                Play(isUltra ? Efx.UltraWinAppear : Efx.WinAppear);
                Play(isUltra ? Efx.UltraWinLoop : Efx.WinLoop);
            }))
            .Insert(.1f, (HeadlineText.Text.Length > 0 ? HeadlineText.Object : text.Object).ScaleTo(Vector3.One, .4f).WithEase(Ease.OutBack))
            .Insert(.2f, BG.Object.ScaleTo(Vector3.One, .2f).WithEase(Ease.OutCubic))
            .Insert(.2f, Spread(text, wide, close, .7f))
            .OnComplete(() =>
            {
                // Has to come before NextStep, which returns while this is true.
                // AnimationDoneCallback isn't used here, since it would also offer the tap during
                // the short wait.
                AnimationPlaying = false;
                Run(DelayNextStep());
            });
    }

    /// <summary>The deeds follow by themselves.</summary>
    IEnumerator DelayNextStep()
    {
        yield return Wait.Seconds(UntilDeeds);
        NextStep();
    }

    Sequence ShowDefeat()
    {
        AudioManager.PlayFanfare(Lost);
        Run(ShowBlanket());
        // Starts from nothing, as the sequence lets it grow only from .2 seconds on.
        LoseText.Object.LocalScale = Vector3.Zero;
        return (Sequence)Sequence.Create()
            .Insert(0, Blocker.FadeTo(Dimmed, .4f).OnStart(() => Play(Efx.LoseAppear)))
            .Insert(0, BG.Object.ScaleTo(Vector3.One, .5f).WithEase(Ease.OutCubic))
            .Insert(.2f, LoseText.Object.ScaleTo(Vector3.One, .4f).WithEase(Ease.OutCubic).OnStart(() => Play(Efx.LoseLoop)))
            .Insert(.4f, LoseSplash.Object.ScaleTo(Vector3.One, .3f).WithEase(Ease.OutBack))
            .OnComplete(() =>
            {
                // Advice is given only when there is no result; a defeat that has one leaves the
                // text empty.
                LostAdvice.Text = _result is null ? DefeatAdvice.For(_questData, battleMainRef.Battle.Setup.Party, battleMainRef.Turns.IsAutoBattle) : "";
                LostHint.SetActive(true);
                AnimationDoneCallback();
            });
    }

    /// <summary>
    /// Moves the spacing in a straight line between both ends, by the eased share: from 190 to 148,
    /// a share of .5 gives 169. The row is rebuilt at each step to lay its letters out anew.
    /// </summary>
    static Tween Spread(Row letters, float from, float to, float seconds) => Tween.Run(seconds, share =>
    {
        letters.Spacing = new(from + (to - from) * share, 0);
        letters.Rebuild();
    }).WithEase(Ease.OutCubic).WithTarget(letters);

    /// <summary>Not in the frame in which the battlefield is photographed: both would be drawn in one light.</summary>
    IEnumerator ShowBlanket()
    {
        yield return null;
        yield return null;
        yield return Wait.Until(() => !_isTableLoading);
        if (_table is null)
            yield break;
        // Invited again here, because the table may not have been loaded at an earlier call.
        InviteParty();
        _table.SetActive(true);
        // Loading may have lasted into the page of deeds, so Seat looks at CurStep instead of
        // taking the blanket for granted.
        Seat();
        (ModelRT.Texture, ModelRT.Alpha) = (_table.Picture, 0);
        ModelRT.SetActive(true);
        ModelRT.FadeTo(1, .25f);
    }

    /// <summary>Everybody where the page wants them.</summary>
    void Seat()
    {
        // CurStep counts the pages begun, this one included: 1 is the word, 2 the deeds. _hasPanel
        // is settled by then.
        if (CurStep > 1)
            _table?.ShowTable(_hasPanel);
        else
            _table?.ShowBlanket(Stands);
    }
}
