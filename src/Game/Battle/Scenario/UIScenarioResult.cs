using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A talk has come to a good end: the word for it, and after the first time of a round what it has brought. A touch leads on.</summary>
public sealed class UIScenarioResult : Component
{
    const int AppearEfx = 80131, LoopEfx = 80134, DecorationEfx = 80241;
    const string Won = "sound020", OverAll = "UITop";
    const float RiseTime = .2f, Risen = 310, UntilHanging = 1.3f;

    [Authored] CanvasGroup _canvasGroup = null!, _infoGroup = null!;
    [Authored] UIScenarioReward _info = null!;
    [Authored] ParticleLoader _particleLoader = null!;
    public Image WinSplash = null!, BG = null!;
    public Row Text = null!;
    public UIRect AnimBoard = null!;

    RecordData _record = new();
    Entity_Quest.Param? _quest;
    Action? _onClose;
    bool _canClose;

    /// <param name="record">What the player had done before the talk.</param>
    public void Set(int questId, RecordData record)
    {
        (_record, _quest) = (record, VelmoraTable.Quest.Get(questId));
        _info.Set(questId, record, null, null);
    }

    /// <param name="hasNews">The quest was won just now.</param>
    /// <param name="onClose">Runs once, when the player has seen enough.</param>
    public void Appear(bool hasNews, Action onClose)
    {
        _onClose = onClose;
        SetActive(true);
        Run(StartAppear(hasNews));
    }

    IEnumerator StartAppear(bool hasNews)
    {
        AudioManager.PlayFanfare(Won);
        _canvasGroup.FadeTo(1, .3f);
        _particleLoader.Get(AppearEfx, effect => Show(effect, AnimBoard.Object, 800));
        _particleLoader.Get(LoopEfx, effect => Show(effect, AnimBoard.Object, 300));
        yield return Sequence.Create()
            .Insert(0, WinSplash.Object.ScaleTo(Vector3.One, .3f).WithEase(Ease.OutBack))
            .Insert(.2f, BG.Object.ScaleTo(Vector3.One, .2f).WithEase(Ease.OutCubic))
            .Insert(.1f, Text.Object.ScaleTo(Vector3.One, .4f).WithEase(Ease.OutBack))
            .AppendDelay(.4f);
        if (hasNews)
        {
            yield return AnimBoard.MoveTo(new(0, Risen), RiseTime).WithEase(Ease.OutCubic);
            _particleLoader.Get(DecorationEfx, effect => Run(Hang(Show(effect, Object, 540))));
            yield return _infoGroup.FadeTo(1, .3f).WithEase(Ease.InOutSine);
        }
        _canClose = true;
    }

    static ParticleSystem Show(ParticleSystem template, SceneObject parent, float size)
    {
        var effect = template.Copy(parent, active: true);
        effect.Object.MoveToBack();
        effect.Object.LocalScale = new(size);
        return effect;
    }

    /// <summary>Confetti flies up, and stays in the air.</summary>
    static IEnumerator Hang(ParticleSystem confetti)
    {
        yield return Wait.Seconds(UntilHanging);
        foreach (var system in confetti.Object.AllBelow<ParticleSystem>())
            system.Pause();
    }

    public void OnClickClose()
    {
        if (!_canClose)
            return;
        _canClose = false;
        Run(StartClose());
    }

    /// <summary>Some quests have a last word, the first time.</summary>
    IEnumerator StartClose()
    {
        FullScreenInfoUI? word = null;
        if (_quest is { reward_dialog_id: > 0 } quest && !_record.QuestList.Contains(quest.id))
            yield return UICanvasBase.Load<FullScreenInfoUI>(FullScreenInfoUI.ASSET_NAME, screen => word = screen);
        if (word is null)
            _onClose?.Invoke();
        else
            word.Setup(_quest!.reward_dialog_id, OverAll, 0, _onClose, nextResetTicks: 0);
    }
}

/// <summary>The quest with all that it has brought.</summary>
public sealed class UIScenarioReward : UIQuestInfo;
