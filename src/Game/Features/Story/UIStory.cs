using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The sea chart: a sheet of islands for each chapter, and its stages as bowls of soup. Players page through what they have reached.</summary>
public sealed partial class UIStory : UICanvasBase
{
    public const string ASSET_NAME = "UIStory";

    const int FIRST_CHAPTER = 1;
    const float TWEEN_TIME = .8f;
    const string Sheets = "img_chart/pack", LastChapterOpen = "MAINSTORY_LAST_ID";
    const int ChapterNumber = 258;                                  // Message id

    [Authored] Label _chapterNum = null!, _chapterTitle = null!, _chapterContent = null!;
    [Authored] VelmoraButton _fowardBtn = null!, _fastFowardBtn = null!, _backwardBtn = null!, _fastBackwardBtn = null!;

    /// <summary>The chart, which glides under the sign; on it lies a sheet for each chapter.</summary>
    [Authored] SceneObject _bg = null!, _sign = null!;
    [Authored] LoadSprite[] _mapAnchors = [];
    [Authored] Image _seaEfx1 = null!, _seaEfx2 = null!;
    [Authored] UIStoryQuestInfoPanel _questInfo = null!;
    [Authored] UIStoryNewChapter _newChapter = null!;
    [Authored] UIHintButton _hintBtn = null!;

    readonly SortedDictionary<int, List<int>> _questIds = [];       // stages by chapter
    Dictionary<int, int> _record = [];                              // grades by stage: 1 is perfect
    int _chapter, _maxChapter, _openMaxChapter;
    bool _isDrawn;
    Tween? _tweener;

    static MainstroyData Progress => PlayerData.instance.RecordData.MainStory;

    protected override void Created()
    {
        base.Created();
        _openMaxChapter = (int)(VelmoraTable.Parameter.Get(LastChapterOpen)?.value ?? 0);
        foreach (var chapter in VelmoraTable.MainStory.param.Where(chapter => chapter.id <= _openMaxChapter))
            _questIds[chapter.id] = VelmoraTableUtility.GetQuestIds(chapter);
        MakeStages();
    }

    protected override void FirstActive()
    {
        base.FirstActive();
        _seaEfx1.FadeTo(.59f, 5).WithEase(Ease.InOutSine).WithLoops(-1, Loop.Yoyo);
        _seaEfx2.FadeTo(.157f, 7).WithEase(Ease.InOutSine).WithLoops(-1, Loop.Yoyo);
    }

    public override void Open()
    {
        base.Open();
        _chapter = Math.Max(Preferences.GetInt(VelmoraPPKey.STORY_DEFAULT_CHAPTER), FIRST_CHAPTER);
        UpdateUI();
        Run(StartWelcome());
    }

    /// <summary>Whatever greets the player waits until the chart can be seen.</summary>
    IEnumerator StartWelcome()
    {
        yield return Wait.Until(() => _isDrawn && !VelmoraUIRoot.instance.uiLoading.Object.IsActive);
        if (GuideUI.IsIntroDone)
            _hintBtn.CheckFirstTime();
        CheckNewChapter();
    }

    /// <summary>Draws the chart as the player's record now is.</summary>
    public void UpdateUI()
    {
        SetRecord(Progress.complete);
        SetChapter(_chapter, moveImmidiately: true);
    }

    /// <summary>Whoever has won a chapter's last stage has reached the next one.</summary>
    void SetRecord(Dictionary<int, int>? record)
    {
        _record = record ?? [];
        _maxChapter = 0;
        foreach (var (chapter, stages) in _questIds)
            if (stages.Exists(_record.ContainsKey))
                _maxChapter = Math.Min(_record.ContainsKey(stages[^1]) ? chapter + 1 : chapter, _openMaxChapter);
        ShowRound();
    }

    public void OnForward(int num) => SetChapter(_chapter + num, moveImmidiately: false);
    public void OnBackward(int num) => SetChapter(_chapter - num, moveImmidiately: false);

    void SetChapter(int chapter, bool moveImmidiately)
    {
        _chapter = Math.Clamp(chapter, FIRST_CHAPTER, Math.Max(_maxChapter, FIRST_CHAPTER));
        var row = VelmoraTable.MainStory.Get(_chapter);
        _chapterNum.Text = Messages.Text(ChapterNumber, _chapter);
        (_chapterTitle.Text, _chapterContent.Text) = (row?.substitle ?? "", row?.title ?? "");
        ShowStages(_questIds.GetValueOrDefault(_chapter) ?? []);
        _fowardBtn.Interactable = _chapter < _maxChapter;
        _backwardBtn.Interactable = _chapter > FIRST_CHAPTER;
        _fastFowardBtn.SetActive(_chapter < _maxChapter);
        _fastBackwardBtn.SetActive(_chapter >= _maxChapter);
        MoveChart(moveImmidiately ? 0 : TWEEN_TIME);
    }

    /// <summary>Only the sheet that is shown is kept whole; on the way there the small chart below is seen.</summary>
    void MoveChart(float seconds)
    {
        var sheet = _mapAnchors[_chapter - 1];
        sheet.LoadResource(Sheets, $"sheet{_chapter:00}", () => _isDrawn = true);
        _tweener?.Kill();
        _tweener = _bg.MoveTo(_bg.Position + _sign.Position - sheet.Object.Position, seconds).WithEase(Ease.OutQuint).OnComplete(() =>
        {
            foreach (var other in _mapAnchors)
                if (other != sheet)
                    other.UnloadResource();
        });
    }

    /// <summary>Greets the player in a chapter that has been reached since the last time, and glides there.</summary>
    public void CheckNewChapter()
    {
        if (Preferences.GetInt(VelmoraPPKey.STORY_LAST_CHAPTER) < _maxChapter && _maxChapter > FIRST_CHAPTER)
            Run(ShowNewChapter());
        Preferences.Set(VelmoraPPKey.STORY_LAST_CHAPTER, _maxChapter);
    }

    IEnumerator ShowNewChapter()
    {
        Preferences.Set(VelmoraPPKey.STORY_DEFAULT_CHAPTER, _maxChapter);   // even if the game ends before the chart closes
        if (_questInfo.Object.ActiveSelf)
            _questInfo.OnCancel();                                          // a stage of the last chapter
        _newChapter.Open();
        yield return Wait.Until(() => !_newChapter.Object.ActiveSelf);
        SetChapter(_maxChapter, moveImmidiately: false);
    }

    public void OnClickReturnBtn() => Run(StartCloseAndUnload());

    public override bool StepBack()
    {
        if (_newChapter.Object.ActiveSelf)
            _newChapter.Leave();
        else if (_questInfo.Object.ActiveSelf)
            _questInfo.OnCancel();
        else
            return false;
        return true;
    }

    public override void GoBack() => OnClickReturnBtn();

    protected override void Destroyed()
    {
        _tweener?.Kill();
        if (_chapter > 0)
            Preferences.Set(VelmoraPPKey.STORY_DEFAULT_CHAPTER, _chapter);
        base.Destroyed();
    }
}
