using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Once more: by a button, or battle after battle by itself.</summary>
public sealed class NextBattle : Component
{
    const int Continue = 30141, NextIsNear = 30142, NoneLeft = 30331;           // Message ids
    const float Pause = 2, Tick = .1f;                          // seconds between two steps, and how finely they are counted

    public VelmoraButton NormalAutoStartBtn = null!, NormalPlayAgainBtn = null!;

    Routine? _autoStartProcesser;

    BattleResultUI Result => field ??= Object.GetAbove<BattleResultUI>()!;

    /// <summary>What the player can do now, below a page.</summary>
    public string WayOn => Messages.Text(!IsGoingOnByItself ? Continue : Result.Outcome!.IsLastToday ? NoneLeft : NextIsNear);

    /// <summary>Pages follow each other without taps, and the next battle follows the last one.</summary>
    public bool IsGoingOnByItself => _autoStartProcesser is { IsDone: false };

    /// <summary>Only what had been won before goes on by itself.</summary>
    public bool CanAutoStartBattle => Result is { IsWon: true, Outcome: ResultOfQuest { PlayAgain: not null } outcome, Quest: var quest }
        && Result.RecordCache.QuestList.Contains(quest.id) && !outcome.IsUnfinishedGuide(quest.id);

    /// <summary>The result is known.</summary>
    public void Prepare()
    {
        SetActive(CanAutoStartBattle);
        if (CanAutoStartBattle)
            OnToggledAutoStartBattle(VelmoraSettingsBase.AutoStartBattleOn);
    }

    public void OnAutoStart() => OnToggledAutoStartBattle(VelmoraSettingsBase.AutoStartBattleOn = !VelmoraSettingsBase.AutoStartBattleOn);

    void OnToggledAutoStartBattle(bool isOn)
    {
        NormalAutoStartBtn.Get<Image>()!.Show(FrameLook.On, isOn);
        NormalPlayAgainBtn.Interactable = !isOn;
        _autoStartProcesser?.Kill();
        _autoStartProcesser = isOn ? Run(ProcessAutoStartBattle()) : null;
        Result.SecondCut.NormalPanel_StoryInfoText.Text = WayOn;
        if (Result is { AnimationPlaying: false, CurStep: > 0 })
            Result.SetFullScreenInputActive(true);
    }

    IEnumerator ProcessAutoStartBattle()
    {
        for (var left = Pause; !Result.AllDone;)
        {
            if (Result.AnimationPlaying)
            {
                yield return null;
                continue;
            }
            yield return Wait.Seconds(Tick);
            if ((left -= Tick) > 0)
                continue;
            left = Pause;
            Result.NextStep();
        }
    }
}
