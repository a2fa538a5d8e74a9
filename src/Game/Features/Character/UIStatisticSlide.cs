using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Pages side by side, which the finger turns. A short swipe only shows that there is more.</summary>
public sealed class UIStatisticSlide : Component, IDrag, IEndDrag
{
    const float DRAG_DISTANCE = 200, DURATION = 0.3f, BOUNCE_DISTANCE = 50, BOUNCE_TIME = 0.3f;

    public UIRect[] Pages = [];

    /// <summary>Shown with their page.</summary>
    public SceneObject[] PageObjs = [], PageSign = [];

    public SceneObject LeftArrow = null!, RightArrow = null!;

    /// <summary>A swipe that goes up or down more than aside turns the page, too.</summary>
    public bool TakesSteepSwipes;

    int _curPage, _tweeningPages;

    public bool IsTweening => _tweeningPages > 0;

    protected override void FirstActive() => UpdatePageObj();

    public void OnDrag(PointerEvent e) { }                          // else nobody hears where the finger lets go

    public void OnEndDrag(PointerEvent e)
    {
        var way = PointerEvents.ToCanvas(e.Position) - PointerEvents.ToCanvas(e.PressPosition);
        var step = way.X < 0 ? 1 : -1;
        if (IsTweening || !TakesSteepSwipes && MathF.Abs(way.Y) > MathF.Abs(way.X) || _curPage + step < 0 || _curPage + step >= Pages.Length)
            return;
        if (way.Length() > DRAG_DISTANCE)
            Turn(step);
        else
            foreach (var page in Pages)
                Follow(page.MoveTo(page.AnchoredPosition - new Vector2(step * BOUNCE_DISTANCE, 0), BOUNCE_TIME).WithEase(Ease.OutSine).WithLoops(2, Loop.Yoyo));
    }

    public void GoNext() => Turn(1);

    public void GoBack() => Turn(-1);

    void Turn(int step)
    {
        if (IsTweening || _curPage + step < 0 || _curPage + step >= Pages.Length)
            return;
        _curPage += step;
        foreach (var page in Pages)
            Follow(page.MoveTo(page.AnchoredPosition - new Vector2(step * page.Width, 0), DURATION));
        UpdatePageObj();
    }

    void Follow(Tween move)
    {
        _tweeningPages++;
        move.OnEnd(() => _tweeningPages--);
    }

    void UpdatePageObj()
    {
        LeftArrow.SetActive(_curPage > 0);
        RightArrow.SetActive(_curPage < Pages.Length - 1);
        foreach (var things in (ReadOnlySpan<SceneObject[]>)[PageObjs, PageSign])
            for (var i = 0; i < things.Length; i++)
                things[i].SetActive(i == _curPage);
    }
}
