using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The points of the arena, which move once everybody's deeds have been told.</summary>
public sealed class ArenaPanel : ResultPanel
{
    const float CountTime = 1;                                  // seconds

    public Label PVPTotalPointText = null!, PVPAddPointText = null!;
    public UITweener PvpAddPointTween = null!;

    ResultOfArena? _match;

    public override bool Show(ResultOfBattle result)
    {
        _match = result as ResultOfArena;
        if (_match is null)
            return false;
        (PVPTotalPointText.Text, PVPAddPointText.Text) = ($"{_match.OldScore}", $"+{_match.Score - _match.OldScore}");
        return true;
    }

    public override void DeedsShown()
    {
        if (_match is not { } match)
            return;
        Tween.Run(CountTime, share => PVPTotalPointText.Text = $"{match.OldScore + (int)MathF.Round((match.Score - match.OldScore) * share)}").WithTarget(this);
        PvpAddPointTween.Play();
    }
}
