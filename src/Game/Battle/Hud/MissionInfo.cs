using System.Collections;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>
/// Where the battle is fought and, where it has conditions, how it stands: while the menu is open, and for a moment at the first turn
/// and after each command where those are counted. It stands where no view of a fight shows anybody.
/// </summary>
public sealed class MissionInfo : BattlePanel
{
    const int People = 0, Board = 1, Story = 2, Challenge = 5;    // in Quest.type
    const int Limited = 1;                                        // in Quest.conditions_id
    const int BeatAll = 6319, BeatAllInTime = 6320;               // Message ids
    const float SlideTime = 0.4f, Away = -1100;                   // to the left, out of the picture
    const float Moment = 3;

    public UIRect missonObj = null!, challengeInfoObj = null!;
    public Label missonNameText = null!, challengeNameText = null!, challengeHintText = null!, challengeCmdValueText = null!, challengeKillValueText = null!;

    bool _isAsked;
    Routine? _moment;

    public override void InitQuestInfo() => missonNameText.Text = Fight.StageName;

    public override void OnHappened(in BattleRecord record)
    {
        if (record.What == BattleEvent.CommandSpent || record.What == BattleEvent.TurnBegan && _moment is null && Shown.commandCountLeft is not null)
        {
            _moment?.Kill();
            _moment = Run(ShowForAMoment());
        }
    }

    /// <summary>The player wants to know, or has seen enough.</summary>
    public void Show(bool isAsked)
    {
        if (Fight.Quest is { type: Challenge } or { type: People or Board, conditions_id: Limited })
            SetChallengeInfo(_isAsked = isAsked);
        else if (Fight.Quest.type is People or Board or Story)
            missonObj.SlideTo(isAsked ? 0 : Away, SlideTime).WithEase(Ease.OutSine);
    }

    /// <summary>The box that tells how a battle with conditions stands.</summary>
    void SetChallengeInfo(bool isActive)
    {
        if (isActive)
            SetMissionInfo();
        challengeInfoObj.SlideTo(isActive ? 0 : Away, SlideTime).WithEase(isActive ? Ease.OutSine : Ease.InSine);
    }

    void SetMissionInfo()
    {
        challengeNameText.Text = Fight.StageName;
        challengeHintText.Text = Fight.Quest.conditions_id switch { 0 => Messages.Text(BeatAll), Limited => Messages.Text(BeatAllInTime), _ => "" };
        challengeCmdValueText.Text = $"{Shown.commandCountLeft ?? 0}";
        challengeKillValueText.Text = $"{Shown.deadList.Count(static unit => unit.ObjType == ObjectType.Enemy)}";
    }

    IEnumerator ShowForAMoment()
    {
        SetChallengeInfo(true);
        yield return Wait.Seconds(Moment);
        if (!_isAsked)
            SetChallengeInfo(false);
    }
}
