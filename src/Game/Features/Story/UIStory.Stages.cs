/*
 * Fills the chart with the stages of one chapter and answers touches on them. MakeStages creates
 * the buttons once; SetChapter then has ShowStages refill them for each chapter, using the grades
 * in _record. A touch opens the info panel or, for a talk already done perfectly, the talk itself.
 * _newest links the drawing to the effect that is loaded for it.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The stages of the chapter that is shown, and what a touch on them does.
public sealed partial class UIStory
{
    const int OpeningEfx = 81011, NewestEfx = 81014;
    const float EfxScale = 2.2f;

    /// <summary>Copied to each of the places.</summary>
    [Authored] UIStoryStageButton _stageButton = null!;
    [Authored] SceneObject[] _stages = [];
    [Authored] UIStoryTrail _trail = null!;
    [Authored] ParticleLoader _particleLoader = null!;

    /// <summary>
    /// In the order of _stages: the button at index i shows the chapter's stage at index i.
    /// </summary>
    readonly List<UIStoryStageButton> _stageButtons = [];
    /// <summary>
    /// Copied once, then moved from button to button.
    /// </summary>
    ParticleSystem? _newStageEfx;
    UIStoryStageButton? _newest;

    /// <summary>Stages after which somebody teaches something.</summary>
    static bool HasLesson(int quest) => VelmoraTable.Guide.param.Exists(lesson => lesson.quest_id == quest);

    /// <summary>Nobody fights in it.</summary>
    internal static bool IsTalk(Entity_Quest.Param quest) => quest is { dialog_id_0: > 0, scene_id_01: < 1 };

    void MakeStages()
    {
        foreach (var (i, place) in _stages.Index())
        {
            var stage = _stageButton.Copy(place, active: true);
            stage.Init(i + 1, () => OnClickStage(stage));
            _stageButtons.Add(stage);
        }
        _trail.Lay(_stages);
    }

    void ShowStages(List<int> stages)
    {
        _newStageEfx?.SetActive(false);
        // With nothing stored, the first row's first stage counts as remembered, so it opens
        // without a burst.
        var remembered = Preferences.GetInt(VelmoraPPKey.STORY_LAST_STAGE, VelmoraTable.MainStory.param[0].quest_id_01);
        _newest = null;
        var (isFirstRound, hasLesson) = (Progress.round <= 0, false);
        foreach (var (i, button) in _stageButtons.Index())
        {
            button.SetActive(i < stages.Count);
            if (i >= stages.Count || VelmoraTable.Quest.Get(stages[i]) is not { } quest)
                continue;
            button.ResetBtn(quest);
            if (_record.TryGetValue(quest.id, out var grade))
            {
                // In later rounds an old grade shows only once the stage has a score in this
                // round; until then it looks new, though it never becomes _newest.
                if (isFirstRound || Progress.score.ContainsKey(quest.id))
                    button.Set(grade, PlaysToday(quest.id) >= quest.count);
                else
                    button.Set(UIStoryStageButton.New, false);
                continue;
            }
            // Only the first stage without a record opens; those after it keep the lock from
            // ResetBtn. With two of five stages recorded, the third opens and the last two stay
            // locked.
            if (_newest is null)
                (_newest = button).Set(UIStoryStageButton.New, false);
            // Marks one lesson per chapter at most, the first still ahead, even on a locked stage.
            if (isFirstRound && !hasLesson && HasLesson(quest.id))
                button.SetTutorial(hasLesson = true);
        }
        // The index of the last recorded stage plus one: 3 if that is the third, and 0 if there is
        // none, as FindLastIndex then gives -1.
        _trail.Show(stages.Count, stages.FindLastIndex(_record.ContainsKey) + 1);
        if (_newest is not null)
            MarkNewest(_newest, remembered);
    }

    /// <summary>A stage that the player sees open for the first time opens with a burst.</summary>
    void MarkNewest(UIStoryStageButton stage, int remembered)
    {
        var quest = stage.Quest.id;
        Preferences.Set(VelmoraPPKey.STORY_LAST_STAGE, quest);
        if (quest != remembered)
            _particleLoader.Get(OpeningEfx, effect => effect.Burst(stage.Object, EfxScale));
        // The effect may arrive after paging, so it goes to whatever _newest is by then, not to
        // the stage of this call.
        _particleLoader.Get(NewestEfx, effect =>
        {
            if (_newest is null)
                return;                                             // the player has paged on
            _newStageEfx ??= effect.Copy(_newest.Object);
            _newStageEfx.Object.SetParent(_newest.Object, keepWorld: false);
            _newStageEfx.Object.MoveToBack();
            _newStageEfx.Object.LocalScale = new(EfxScale);
            _newStageEfx.SetActive(true);
        });
    }

    static int PlaysToday(int quest) => PlayerData.instance.MainStoryQuestCount.GetValueOrDefault(quest);

    void OnClickStage(UIStoryStageButton stage)
    {
        var quest = stage.Quest;
        if (!IsTalk(quest))
            ShowInfo(quest.id, PlaysToday(quest.id), EndWithTheScene);
        else if (stage.Grade < 1)
            ShowInfo(quest.id, UIStoryQuestInfo.Uncounted, () => StartTalk(quest));
        else
            Talk(quest, null);
    }

    void ShowInfo(int quest, int playsToday, Action onEndConfirm)
    {
        _questInfo.Set(quest, playsToday, onEndConfirm);
        _questInfo.Open();
    }

    /// <summary>The server counts talks like battles.</summary>
    void StartTalk(Entity_Quest.Param quest)
    {
        _questInfo.OnCancel();
        VelmoraMessageMgr.RequestStartBattle(new UStartBattle { QuestId = quest.id, MinusCount = false }, reply =>
        {
            if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
                Talk(quest, () =>
                {
                    if (IsDestroyed)
                        return;
                    // UpdateUI must come first: it works out _maxChapter, which CheckNewChapter
                    // compares with the last chapter greeted.
                    UpdateUI();
                    CheckNewChapter();
                });
        });
    }

    static void Talk(Entity_Quest.Param quest, Action? whenOver) => VelmoraUIRoot.instance.SetLoadingUI(true, playTransition: true, () =>
        Scheduler.Run(UIScenario.StartTalk(quest.dialog_id_0, quest.id, whenOver)));
}
