using System.Collections;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What is told after a result's last page, one after another: a new VIP level, and the quest's last word.</summary>
sealed class LastNews(BattleResultUI result)
{
    const string VipUpgrade = "UIVipUpgrade", OverAll = "UITop";
    const float UntilVip = 1;

    bool _vipDone, _dialogDone;
    UICanvasBase? _vipInstance, _dialogInstance;

    /// <summary>Tells the next thing, and then goes on. False when there is none.</summary>
    public bool TellNext()
    {
        if (PlayerData.instance.IsVipUpgrade && !_vipDone)
        {
            result.Close();
            result.Run(ProcessVIPInfo());
        }
        else if (HasLastWord && !_dialogDone)
        {
            TipUI.instance.DisableTipBoard();
            result.Run(ShowDialogAndClose());
        }
        else
            return false;
        return true;
    }

    /// <summary>The quest has something to say the first time that its last opponent falls.</summary>
    bool HasLastWord => result is { battleMainRef.Battle.State: BattleState.Won, Quest: { reward_dialog_id: not 0 } quest }
        && result.Outcome?.IsUnfinishedGuide(quest.id) == true && !result.RecordCache.QuestList.Contains(quest.id);

    /// <summary>Goes on without it when it can't be loaded.</summary>
    IEnumerator ProcessVIPInfo()
    {
        (result.AnimationPlaying, _vipDone) = (true, true);
        yield return Wait.Seconds(UntilVip);
        IFollowUp? popup = null;
        yield return UICanvasBase.Load<UICanvasBase>(VipUpgrade, screen => (_vipInstance, popup) = (screen, screen as IFollowUp));
        result.AnimationPlaying = false;
        if (popup is null)
            result.NextStep();
        else
            popup.Open(result.NextStep);
    }

    /// <inheritdoc cref="ProcessVIPInfo"/>
    IEnumerator ShowDialogAndClose()
    {
        (result.AnimationPlaying, _dialogDone) = (true, true);
        FullScreenInfoUI? word = null;
        yield return UICanvasBase.Load<FullScreenInfoUI>(FullScreenInfoUI.ASSET_NAME, screen => _dialogInstance = word = screen);
        result.AnimationPlaying = false;
        if (word is null)
            result.NextStep();
        else
            word.Setup(result.Quest.reward_dialog_id, OverAll, 0, result.NextStep, nextResetTicks: 0);
    }

    public void Unload()
    {
        _vipInstance.Alive()?.Unload();
        if (_dialogInstance is { IsClosing: false })
            _dialogInstance.Alive()?.Unload();
    }
}
