/*
 * Shows an arena result in two stages: Show writes the old score, the change and any lessons, and
 * DeedsShown later counts the score up or down to its new value. The match kept by Show links the
 * two, so for other battles DeedsShown does nothing.
 */
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The points of the arena, which move once everybody's deeds have been told.</summary>
public sealed class ArenaPanel : ResultPanel
{
    const float CountTime = 1;                                  // seconds
    const int FirstWin = 30238;                                 // Message id

    public Label PVPTotalPointText = null!, PVPAddPointText = null!;
    public UITweener PvpAddPointTween = null!;

    /// <summary>After a defeat there is something to learn in place of the medal.</summary>
    public SceneObject Medal = null!;
    public Label LessonsText = null!;

    ResultOfArena? _match;

    public override bool Show(ResultOfBattle result)
    {
        _match = result as ResultOfArena;
        if (_match is null)
            return false;
        (PVPTotalPointText.Text, PVPAddPointText.Text) = ($"{_match.OldScore}", $"{_match.Score - _match.OldScore:+0;−0;+0}");
        LessonsText.Text = string.Join("\n", _match.Lessons);
        // The medal shows only when the list of lessons is empty.
        Medal.SetActive(_match.Lessons.Count == 0);
        return true;
    }

    public override void DeedsShown()
    {
        if (_match is not { } match)
            return;
        // From 1200 to 1185, half way gives -7.5, rounded to -8, and so 1192. The tip with the
        // gains waits until the count is complete.
        Tween.Run(CountTime, share => PVPTotalPointText.Text = $"{match.OldScore + (int)MathF.Round((match.Score - match.OldScore) * share)}")
            .WithTarget(this).OnComplete(() =>
        {
            if (match.Gains.Count > 0)
                RewardTipUI.Show(tip =>
                {
                    tip.coinReason.Text = Messages.Text(FirstWin);
                    tip.Setup([.. match.Gains]);
                });
        });
        PvpAddPointTween.Play();
    }
}
