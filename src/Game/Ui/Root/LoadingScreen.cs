using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Covers the game while something is loaded, with a tip to read; a tap shows another.</summary>
public sealed class LoadingScreen : Component
{
    const float TRANSITION_DURATION = 0.3f, SlowFade = 0.5f, LongestWait = 1, LongestHold = 2;   // seconds
    const int Tips = 2;                                                         // type of VelmoraWiki rows
    const int Caption = 444;                                                    // Message id

    static readonly Vector3 _loadingCenter = new(-4.5f, 10, 0), _loadingTop = new(5400, 2800, 0), _loadingDown = -_loadingTop;

    /// <summary>The band that sweeps over the picture.</summary>
    public CanvasGroup LoadingBlocker = null!;
    /// <summary>What lies on it, and the tip with everything that belongs to it.</summary>
    public CanvasGroup GradientGroup = null!, TipGroup = null!;
    public Label LoadingText = null!, ContentText = null!, SceneryText = null!;
    public ParticleSystem LoadingVFX = null!;

    /// <summary>What was seen last, in place of all that.</summary>
    public RawImage LastPicture = null!;

    Routine? _turning;
    Tween? _dots;
    bool _sweeps, _isHolding;
    double _latest;                                                             // it holds no longer
    List<Entity_VelmoraWiki.Param>? _wikiTables;
    int _lastWikiIdx = -1;

    /// <summary>Comes or goes, once an earlier turn has ended. What is there already, or gone already, is finished at once.</summary>
    public void Turn(bool isShow, bool sweeps, Action? onFinished) =>
        _turning = Run(StartTurn(_turning, isShow, isShow ? Appear(sweeps) : Disappear(), onFinished));

    /// <summary>Comes as the last picture, which nobody sees come. When it has to stay for long, it turns into the usual screen.</summary>
    public void Hold(Action onFinished) => _turning = Run(StartTurn(_turning, isShow: true, Freeze(), onFinished));

    IEnumerator StartTurn(Routine? before, bool isShow, IEnumerator turn, Action? onFinished)
    {
        if (before is { IsDone: false })
            yield return before;
        if (Object.ActiveSelf != isShow || isShow && _isHolding)
            yield return turn;
        onFinished?.Invoke();
    }

    IEnumerator Freeze()
    {
        Texture? seen = null;
        ScreenBlur.Ask(Object.Id, BlurSource.SceneAndInterface, (_, picture) => seen = picture, isSharp: true);
        yield return Wait.Until(() => seen is not null);
        (LastPicture.Texture, LastPicture.Alpha) = (seen, 1);
        (LoadingBlocker.Alpha, GradientGroup.Alpha, TipGroup.Alpha) = (0, 0, 0);
        LastPicture.SetActive(true);
        SetActive(true);
        GetOrAdd<CanvasGroup>().BlocksTouches = true;
        (_isHolding, _latest) = (true, GameTime.SinceStart + LongestHold);
    }

    protected override void Step()
    {
        if (_isHolding && GameTime.SinceStart > _latest)
            Turn(isShow: true, sweeps: false, null);
    }

    IEnumerator Appear(bool sweeps)
    {
        RefreshContents();
        (_sweeps, _isHolding) = (sweeps, false);
        (LoadingBlocker.Alpha, GradientGroup.Alpha, TipGroup.Alpha) = (sweeps ? 1 : 0, 0, 0);
        SetActive(true);
        GetOrAdd<CanvasGroup>().BlocksTouches = true;
        if (sweeps)
        {
            LoadingBlocker.Object.LocalPosition = _loadingTop;
            var sweep = Sweep(_loadingCenter);
            yield return Wait.Seconds(0.1f);
            GradientGroup.FadeTo(1, TRANSITION_DURATION);
            yield return sweep;
        }
        else
        {
            LoadingBlocker.Object.LocalPosition = _loadingCenter;
            LoadingBlocker.FadeTo(1, TRANSITION_DURATION);
            GradientGroup.FadeTo(1, SlowFade);
            var latest = GameTime.SinceStart + LongestWait;
            yield return Wait.Until(() => LoadingVFX.ParticleCount > 0 || GameTime.SinceStart > latest);
        }
        RunDots();
        TipGroup.FadeTo(1, sweeps ? TRANSITION_DURATION : SlowFade);
    }

    /// <summary>The last picture becomes the new one. Nothing is touched before it can be seen.</summary>
    IEnumerator Dissolve()
    {
        _isHolding = false;
        yield return LastPicture.FadeTo(0, SlowFade);
        LastPicture.SetActive(false);
        SetActive(false);
    }

    IEnumerator Disappear()
    {
        if (_isHolding)
        {
            yield return Dissolve();
            yield break;
        }
        LastPicture.SetActive(false);                           // it has turned into the usual screen
        var seconds = _sweeps ? TRANSITION_DURATION : SlowFade;
        GetOrAdd<CanvasGroup>().BlocksTouches = false;          // what comes up behind it can be used at once
        TipGroup.FadeTo(0, seconds);
        var fade = GradientGroup.FadeTo(0, seconds);
        if (_sweeps)
            yield return Sweep(_loadingDown);
        else
            LoadingBlocker.FadeTo(0, seconds);
        yield return fade;
        _dots?.Kill();
        SetActive(false);
    }

    Tween Sweep(Vector3 to) => LoadingBlocker.Object.LocalMoveTo(to, TRANSITION_DURATION).WithEase(Ease.Linear);

    void RunDots()
    {
        var label = TableManager.instance.GetTable<Entity_Message>(Entity_Message.ASSET_NAME)?.Get(Caption)?.message ?? "Loading";
        LoadingText.Text = label + "...";
        _dots = Tween.Run(1.5f, share => LoadingText.VisibleLetters = label.Length + (int)(share * 4)).WithEase(Ease.Linear).WithLoops(-1)
            .WithTarget(LoadingText);
    }

    public void TapToRefreshContent() => RefreshContents();

    /// <summary>Shows another tip; false when there are none yet.</summary>
    public bool RefreshContents()
    {
        _wikiTables ??= TableManager.instance.GetTable<Entity_VelmoraWiki>(Entity_VelmoraWiki.ASSET_NAME)?.param.FindAll(static row => row.type == Tips);
        if (_wikiTables is not { Count: > 0 } tips)
            return false;
        var index = Chance.Range(0, tips.Count);
        if (index == _lastWikiIdx)
            index = (index + 1) % tips.Count;
        _lastWikiIdx = index;
        (SceneryText.Text, ContentText.Text) = (tips[index].message_1, tips[index].message_2);
        return true;
    }
}
