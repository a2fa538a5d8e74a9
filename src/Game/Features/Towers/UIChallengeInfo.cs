/*
 * Fills the page at the foot of a tower and decides what its confirm button leads to. Set must run
 * before ShowProspect and before a confirmation, because both read the quest's group from _param.
 * Confirming may first ask again, then stops at a full bag, offers the skip panel, or starts the
 * climb through the UIChallenge above.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A tower, the climbs that are left today, its first quest, and what a climb can bring.</summary>
public sealed class UIChallengeInfo : UIQuestInfo
{
    const int ReallyBegin = 166, BagIsFull = 1196;              // Message ids

    [Authored] Label _count = null!, _prospect = null!;
    [Authored] Image _npcIcon = null!;
    [Authored] UIChallengeSkip _skip = null!;

    /// <summary>Who stands at the foot of each tower.</summary>
    [Authored] List<Sprite> _npcIconSprites = [];

    public void Set(int questId, int questCount, Action? onEndConfirm, Action? onCancel)
    {
        Set(questId, onEndConfirm, onCancel);
        ShowPlaysLeft(_count, questCount);
        // Group 102 takes the sprite at index 1. A group without a sprite keeps the icon that is
        // already there.
        if (_npcIconSprites.ElementAtOrDefault(_param!.group - (int)ChallengeGroup.Stage1) is { } face)
            _npcIcon.Sprite = face;
    }

    public void ShowProspect(List<LeaderboardUserData> ranks) => _prospect.Text = Prospect.Of(_param!.group, ranks);

    protected override void OnClickConfirm(Action? onFinish)
    {
        // Must come before Begin, because CanSkip and the skip panel's texts rest on the progress
        // that is looked up here.
        _skip.Set(_param!.group);
        if (DoubleCheck)
            VelmoraUIRoot.instance.ShowMsgBox(true, ReallyBegin, Begin);
        else
            Begin();

        void Begin()
        {
            if (PlayerData.instance.IsItemFull)
            {
                VelmoraUIRoot.instance.ShowMsgBox(false, BagIsFull);
                return;
            }
            if (_skip.CanSkip())
                _skip.Open();
            else
                OnGoBattle(onFinish);
            // Reached whether the skip panel opens or the battle begins, but not with a full bag,
            // where the page stays open.
            onFinish?.Invoke();
        }
    }

    /// <summary>
    /// Leaves onFinish alone, because Begin calls it after this returns; calling it here too would
    /// run it twice.
    /// </summary>
    protected override void OnGoBattle(Action? onFinish) => Object.GetAbove<UIChallenge>()!.Climb(_questId);
}
