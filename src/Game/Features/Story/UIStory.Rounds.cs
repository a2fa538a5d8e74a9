/*
 * Lets a player who has finished the story start another round. SetRecord calls ShowRound at each
 * redraw, so the label and button follow the record; a touch tests the same condition again before
 * offering BeginAgain.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Whoever has told the whole story may tell it once more.
public sealed partial class UIStory
{
    const int MAX_RESET_COUNT = 1;
    const int RoundNumber = 259, NotYet = 1197, ReallyBegin = 1198;     // Message ids

    [Authored] Label _round = null!;
    [Authored] SceneObject _anotherRound = null!;

    /// <summary>Every stage has been played in this round.</summary>
    static bool CanBeginAgain(IEnumerable<List<int>> chapters) =>
        Progress.refresh_count < MAX_RESET_COUNT && chapters.All(static stages => stages.TrueForAll(Progress.score.ContainsKey));

    void ShowRound()
    {
        // Rounds are stored from 0 and shown from 1: a stored 0 reads as 1, and OnClickRound names
        // round 2 as the next.
        _round.Text = Messages.Text(RoundNumber, Progress.round + 1);
        var canBeginAgain = CanBeginAgain(_questIds.Values);
        _anotherRound.SetActive(canBeginAgain);
        VelmoraUtility.SetColor(_round, canBeginAgain ? DefaultTextColor.GoldGradient : DefaultTextColor.WhiteDisabled);
    }

    public void OnClickRound()
    {
        var next = Progress.round + 2;                              // as players count
        if (CanBeginAgain(_questIds.Values))
            VelmoraUIRoot.instance.ShowMsgBox(true, BeginAgain, null, ReallyBegin, next);
        else
            VelmoraUIRoot.instance.ShowMsgBox(false, null, null, NotYet, next);
    }

    void BeginAgain() => VelmoraMessageMgr.RequestChkMainstory(new UChkMainstory(), reply =>
    {
        if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
            VelmoraMessageMgr.RequestGetRecord(new UGetRecord(), _ =>
            {
                // The chart may have been closed while the two requests ran.
                if (IsDestroyed)
                    return;
                // The record comes first, as SetChapter draws its stages and paging buttons from
                // what SetRecord works out.
                SetRecord(Progress.complete);
                SetChapter(FIRST_CHAPTER, moveImmidiately: false);
            });
    });
}
