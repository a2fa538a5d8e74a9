using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

// What follows the last page, one after another: a new VIP level, the quest's last word, and then the way on.
public sealed partial class BattleResultUI
{
    const string VipUpgrade = "UIVipUpgrade", OverAll = "UITop";
    const float UntilVip = 1;

    bool _vipDone, _dialogDone;
    UICanvasBase? _vipInstance, _dialogInstance;

    void GoOn()
    {
        if (PlayerData.instance.IsVipUpgrade && !_vipDone)
        {
            Close();
            Run(ProcessVIPInfo());
        }
        else if (HasLastWord && !_dialogDone)
        {
            TipUI.instance.DisableTipBoard();
            Run(ShowDialogAndClose());
        }
        else
            Finish();
    }

    /// <summary>The quest has something to say the first time that it is won.</summary>
    bool HasLastWord => IsWon && _questData.reward_dialog_id != 0 && _result?.IsUnfinishedGuide(_questData.id) == true && !RecordCache.QuestList.Contains(_questData.id);

    /// <summary>Goes on without it when it can't be loaded.</summary>
    IEnumerator ProcessVIPInfo()
    {
        (AnimationPlaying, _vipDone) = (true, true);
        yield return Wait.Seconds(UntilVip);
        IFollowUp? popup = null;
        yield return Load<UICanvasBase>(VipUpgrade, screen => (_vipInstance, popup) = (screen, screen as IFollowUp));
        AnimationPlaying = false;
        if (popup is null)
            NextStep();
        else
            popup.Open(NextStep);
    }

    /// <inheritdoc cref="ProcessVIPInfo"/>
    IEnumerator ShowDialogAndClose()
    {
        (AnimationPlaying, _dialogDone) = (true, true);
        FullScreenInfoUI? word = null;
        yield return Load<FullScreenInfoUI>(FullScreenInfoUI.ASSET_NAME, screen => _dialogInstance = word = screen);
        AnimationPlaying = false;
        if (word is null)
            NextStep();
        else
            word.Setup(_questData.reward_dialog_id, OverAll, 0, NextStep, nextResetTicks: 0);
    }

    /// <summary>A new day comes first, then the next battle, and else the way back. The screen stays until its scene goes: nobody has to see the empty battlefield again.</summary>
    void Finish()
    {
        AllDone = true;
        uiCanvasGroup.Interactable = false;
        TipUI.instance.DisableTipBoard();
        _vipInstance.Alive()?.Unload();
        if (_dialogInstance is { IsClosing: false })
            _dialogInstance.Alive()?.Unload();
        if (VelmoraLoginManager.instance.NeedToReLogin)
            VelmoraLoginManager.instance.ProcessReLogin();
        else if (VelmoraSettingsBase.AutoStartBattleOn && CanAutoStartBattle)
            _result!.PlayAgain!();
        else
            OnBattleResultComplete?.Invoke();
    }
}
