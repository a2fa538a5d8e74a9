using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

// Once more: by a button, or battle after battle by itself.
public sealed partial class BattleResultUI
{
    const string Continue = "點擊任意處以繼續", NextIsNear = "下一場戰鬥準備中";
    const float Pause = 2, Tick = .1f;                          // seconds between two steps, and how finely they are counted

    public VelmoraButton NormalAutoStartBtn = null!, NormalPlayAgainBtn = null!;
    public SceneObject SecondCur_NormalPanel_StoryStuff = null!;
    public Label NormalPanel_StoryInfoText = null!;

    Routine? _autoStartProcesser;

    /// <summary>What the player can do now, below a page.</summary>
    string WayOn => IsGoingOnByItself ? NextIsNear : Continue;

    /// <summary>Pages follow each other without taps, and the next battle follows the last one.</summary>
    bool IsGoingOnByItself => _autoStartProcesser is { IsDone: false };

    /// <summary>Only what had been won before goes on by itself.</summary>
    bool CanAutoStartBattle => IsWon && _result is ResultOfQuest { PlayAgain: not null } && RecordCache.QuestList.Contains(_questData.id) && !_result.IsUnfinishedGuide(_questData.id);

    void PrepareAutoStart()
    {
        SecondCur_NormalPanel_StoryStuff.SetActive(CanAutoStartBattle);
        NormalPanel_StoryInfoText.Text = Continue;
        if (CanAutoStartBattle)
            OnToggledAutoStartBattle(VelmoraSettingsBase.AutoStartBattleOn);
    }

    public void OnAutoStart() => OnToggledAutoStartBattle(VelmoraSettingsBase.AutoStartBattleOn = !VelmoraSettingsBase.AutoStartBattleOn);

    public void OnPlayAgain() => _result?.PlayAgain?.Invoke();

    void OnToggledAutoStartBattle(bool isOn)
    {
        NormalAutoStartBtn.Get<Image>()!.Show(FrameLook.On, isOn);
        NormalPlayAgainBtn.Interactable = !isOn;
        _autoStartProcesser?.Kill();
        _autoStartProcesser = isOn ? Run(ProcessAutoStartBattle()) : null;
        NormalPanel_StoryInfoText.Text = WayOn;
        if (!AnimationPlaying && CurStep > 0)
            SetFullScreenInputActive(true);
    }

    IEnumerator ProcessAutoStartBattle()
    {
        for (var left = Pause; !AllDone;)
        {
            if (AnimationPlaying)
            {
                yield return null;
                continue;
            }
            yield return Wait.Seconds(Tick);
            if ((left -= Tick) > 0)
                continue;
            left = Pause;
            NextStep();
        }
    }
}
