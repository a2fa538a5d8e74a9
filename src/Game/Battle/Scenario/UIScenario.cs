using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Plays a dialogue scene: rows of the Dialog table, one with each touch, as speech balloons before a picture. Now and then the player answers.
/// <code>yield return UICanvasBase.Load&lt;UIScenario&gt;(UIScenario.ASSET_NAME, scenario => scenario.Open(9900, whenOver));</code>
/// </summary>
public sealed partial class UIScenario : UICanvasBase
{
    public const string ASSET_NAME = "UIScenario";

    const string Pictures = "dialogBg";
    const int Left = 1, Right = 2, Middle = 3, Choice = 5;           // of the table's column "type"
    const int ReallySkip = 332;                                      // Message id
    const float FADE_TIME = .3f, SCROLL_TIME = .3f;

    /// <summary>The picture that is seen, and the one that comes next.</summary>
    public LoadSprite Picture = null!, NextPicture = null!;
    public ScrollView List = null!;
    public SceneObject Lines = null!;

    /// <summary>Everything that lies over the picture.</summary>
    public SceneObject Told = null!;

    /// <summary>Copied for each line.</summary>
    public UIScenarioBubble BubbleLeft = null!, BubbleRight = null!, BubbleMiddle = null!, BubblePlayer = null!;
    public SceneObject Answers = null!, GoOnSign = null!;

    /// <summary>In place of the sign after the last line.</summary>
    [Authored] Label _hint = null!;
    public VelmoraButton FirstAnswer = null!, SecondAnswer = null!;

    Entity_Dialog.Param? _choice;
    int _dialogId;
    string _shown = "";
    bool _isOver;
    Action? _end;
    Action<Action, Action>? _begin;
    Routine? _auto, _step;

    /// <param name="startId">The first row; 0 ends at once.</param>
    /// <param name="onEnd">Runs once, when the picture has gone.</param>
    public void Open(int startId, Action? onEnd = null)
    {
        (_dialogId, _end) = (startId, onEnd);
        Run(StartOpen());
    }

    /// <summary>
    /// What has to be said before something begins elsewhere. The picture stays until the loading screen covers it: nobody sees again what lies behind.
    /// </summary>
    /// <param name="begin">Runs at the end of the talk. It calls the first when the player is on the way, the second when nothing comes of it.</param>
    public void OpenBefore(Action<Action, Action> begin, int startId)
    {
        _begin = begin;
        Open(startId);
    }

    public override IEnumerator StartOpen()
    {
        Answers.SetActive(false);
        GoOnSign.SetActive(false);
        SetActive(true);
        uiCanvasGroup.Alpha = 0;
        if (LoopFrom(_dialogId) is { } last)
        {
            Log.Error($"dialog loop error : {last}");
            Leave();
            yield break;
        }
        yield return ShowPicture(VelmoraTable.Dialog.Get(_dialogId)?.bg_id ?? "");
        yield return uiCanvasGroup.FadeTo(1, FADE_TIME);
        OnPush();
    }

    /// <summary>The row that leads back to an earlier one, if the talk would never end.</summary>
    static int? LoopFrom(int startId)
    {
        var passed = new HashSet<int>();
        for (var row = VelmoraTable.Dialog.Get(startId); row is { next_a_id: > 0 }; row = VelmoraTable.Dialog.Get(row.next_a_id))
        {
            passed.Add(row.id);
            if (passed.Contains(row.next_a_id))
                return row.id;
        }
        return null;
    }

    /// <summary>On to the next line, or to the end. While one still comes in, a touch only waits for it; nobody goes on while nothing can be read.</summary>
    public void OnPush()
    {
        if (_isOver || !Told.ActiveSelf || _choice is not null || _step is { IsDone: false })
            return;
        if (_dialogId > 0 && VelmoraTable.Dialog.Get(_dialogId) is { } row)
            _step = Run(StartPush(row));
        else
            EndCallback();
    }

    IEnumerator StartPush(Entity_Dialog.Param row)
    {
        GoOnSign.SetActive(false);
        _dialogId = row.next_a_id;
        if (row.bg_id.Length > 0 && row.bg_id != _shown)
            yield return ShowPicture(row.bg_id);
        if (row.bg_s_id != _currentSceneCard)
            yield return ShowSceneCard(row.bg_s_id);
        if (row.type == Choice)
        {
            _choice = row;
            (FirstAnswer.Caption, SecondAnswer.Caption) = (row.dialog_a, row.dialog_b);
            Answers.SetActive(true);
            yield break;
        }
        if ((row.type switch { Left => BubbleLeft, Right => BubbleRight, Middle => BubbleMiddle, _ => null }) is { } template)
            yield return Say(template, bubble => bubble.Set(row));
        else
            Log.Error($"<b>[UIScenario]</b>  錯誤的對話Type: {row.type}");
        ShowWayOn();
    }

    void ShowWayOn()
    {
        GoOnSign.SetActive(_dialogId > 0);
        _hint.SetActive(_dialogId < 1);
    }

    /// <summary>Fades to another picture. One that is missing leaves the old one.</summary>
    IEnumerator ShowPicture(string name)
    {
        if (name.Length == 0)
            yield break;
        var isHere = false;
        NextPicture.LoadResource(Pictures, name, () => isHere = true);
        yield return Wait.Until(() => isHere);
        if (NextPicture.Image.Sprite is null)
            yield break;
        _shown = name;
        NextPicture.Image.Alpha = 0;
        yield return NextPicture.Image.FadeTo(1, FADE_TIME);
        NextPicture.Object.MoveToBack();
        (Picture, NextPicture) = (NextPicture, Picture);
        NextPicture.Object.SiblingIndex = 1;
        NextPicture.Image.Alpha = 0;
    }

    IEnumerator Say(UIScenarioBubble template, Action<UIScenarioBubble> fill)
    {
        fill(template.Object.Copy(Lines, active: true).Get<UIScenarioBubble>()!);
        yield return null;                                          // the list takes it in
        yield return List.ScrollTo(0, SCROLL_TIME).WithEase(Ease.OutSine);
    }

    public void OnFirstAnswer() => Answer(static row => (row.dialog_a, row.next_a_id));
    public void OnSecondAnswer() => Answer(static row => (row.dialog_b, row.next_b_id));

    void Answer(Func<Entity_Dialog.Param, (string, int)> pick)
    {
        if (_choice is not { } row)
            return;
        Answers.SetActive(false);
        (var words, _dialogId) = pick(row);
        _choice = null;
        _step = Run(StartAnswer(words));
    }

    IEnumerator StartAnswer(string words)
    {
        yield return Say(BubblePlayer, bubble => bubble.Set(words));
        ShowWayOn();
    }

    /// <summary>Line after line by itself. It waits for answers.</summary>
    public void OnAutoPlay(Toggle toggle)
    {
        _auto?.Kill();
        _auto = toggle.IsOn ? Run(StartAutoPlay()) : null;
    }

    IEnumerator StartAutoPlay()
    {
        var pause = VelmoraTable.Parameter.Get("SCENARIO_AUTOPLAY_TIME")?.value ?? 3;
        while (!_isOver)
        {
            yield return Wait.Seconds(pause);
            OnPush();
        }
    }

    /// <summary>Shows the picture alone.</summary>
    public void OnPicture(Toggle toggle) => Told.SetActive(!toggle.IsOn);

    public void OnSkip() => VelmoraUIRoot.instance.ShowMsgBox(true, ReallySkip, EndCallback);

    public override void GoBack()
    {
        if (_isOver)
            _resultPanel.OnClickClose();
        else
            OnSkip();
    }

    void EndCallback()
    {
        if (_isOver)
            return;
        _isOver = true;
        _auto?.Kill();
        if (_questId > 0)
            FinishQuest();
        else
            Leave();
    }

    void Leave()
    {
        uiCanvasGroup.Interactable = false;
        if (_begin is null)
            Fade();
        else
            _begin(EndWithTheScene, Fade);

        void Fade() => Scheduler.Run(StartEnd());
    }

    IEnumerator StartEnd()
    {
        yield return uiCanvasGroup.FadeTo(0, FADE_TIME);
        this.Alive()?.Unload();
        _end?.Invoke();
        GuideUI.TryFollow(_questId, static () => LoadedUIs.FirstOrDefault(static screen => screen.uiName == Chart)?.Unload());
    }
}
