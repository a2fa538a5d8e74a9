using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The tall map in five pages: the isles pass by in front of the sea, which moves less. A drag turns the page.</summary>
public sealed class UIIslandMap : Component, IDrag, IEndDrag
{
    const float DRAG_DISTANCE = 200, BG_MOVE_TIME = .8f, BOUNCE_DISTANCE = 50, BG_BOUNCE_TIME = .3f;

    /// <summary>The first isle of each page, and how many there are in all.</summary>
    static readonly int[] STAGE_ICON_INDEX = [0, 5, 13, 20, 29];
    const int Isles = 30;

    int _page = -1;
    Tween? _bgTweener, _fgTweener;
    List<int> _questIds = [];

    /// <summary>Where the sea is held at the first and at the last page, as a share of its height.</summary>
    public float maxPivot = 1, minPivot;

    [Authored] UIRect _bg = null!, _fg = null!;

    /// <summary>The page's anchor is brought here.</summary>
    [Authored] SceneObject _bgAnchor = null!;
    [Authored] List<SceneObject> _pageAnchors = [];

    /// <summary>Copied for the dotted way from isle to isle.</summary>
    public Image Dot = null!;

    /// <summary>Shows the page on which a quest lies, at once.</summary>
    public void Set(int questId)
    {
        if (_questIds.Count == 0)
            _questIds = [.. VelmoraTable.Quest.param.Where(static quest => quest.type == UIIsland.Island).Select(static quest => quest.id)];
        _page = PageOf(questId - _questIds[0]);
        if (_page < 0)
            Log.Error($"<b>[UIIslandMap]</b>  找不到questId({questId})的所在頁面。");
        else
            Move(_page, 0);
    }

    static int PageOf(int place) => place < Isles ? Array.FindLastIndex(STAGE_ICON_INDEX, first => place >= first) : -1;

    public void Move(int page, float time)
    {
        var (first, last, here) = (_pageAnchors[0].LocalPosition, _pageAnchors[^1].LocalPosition, _pageAnchors[page].LocalPosition);
        var share = Vector3.Distance(here, first) / Vector3.Distance(last, first);
        var pivot = minPivot + (1 - share) * (maxPivot - minPivot);
        var area = _bg.Object.Parent!.Get<UIRect>()!.Area;
        VelmoraUtility.SetPivot(_bg, new(.5f, pivot));
        var way = _bgAnchor.Position - _pageAnchors[page].Position;
        _bgTweener = Slide(_bg.Object, _bg.Object.LocalPosition with { Y = area.Min.Y + area.Size.Y * pivot }, time);
        _fgTweener = Slide(_fg.Object, _fg.Object.LocalPosition + way, time);
    }

    static Tween? Slide(SceneObject layer, Vector3 to, float time)
    {
        if (time > 0)
            return layer.LocalMoveTo(to, time).WithEase(Ease.OutQuint);
        layer.LocalPosition = to;
        return null;
    }

    bool IsMoving => _bgTweener is { IsDone: false } || _fgTweener is { IsDone: false };

    /// <summary>Who wants the end of a drag handles the drag, too.</summary>
    public void OnDrag(PointerEvent e) { }

    public void OnEndDrag(PointerEvent e)
    {
        if (_page < 0 || IsMoving)
            return;
        var drag = e.Position.Y - e.PressPosition.Y;
        var next = Math.Clamp(_page + Math.Sign(drag), 0, _pageAnchors.Count - 1);
        if (MathF.Abs(drag) > DRAG_DISTANCE)
            Move(_page = next, BG_MOVE_TIME);
        else if (next != _page)
            (_bgTweener, _fgTweener) = (Bounce(_bg.Object, Math.Sign(drag)), Bounce(_fg.Object, Math.Sign(drag)));
    }

    static Tween Bounce(SceneObject layer, int side)
    {
        var home = layer.LocalPosition;
        return Tween.Run(2 * BG_BOUNCE_TIME, share => layer.LocalPosition = home + new Vector3(0, side * BOUNCE_DISTANCE * MathF.Sin(share * MathF.PI), 0))
            .WithEase(Ease.Linear).WithTarget(layer);
    }

    /// <summary>Dots the way, bright as far as the player may go.</summary>
    public void ShowWay(List<UIIslandStageIcon> isles)
    {
        const float step = 34, free = 90;
        foreach (var (from, to) in isles.Zip(isles.Skip(1)))
        {
            var (start, end) = (Dot.Object.Parent!.ToLocal(from.Object.Position), Dot.Object.Parent!.ToLocal(to.Object.Position));
            var length = Vector3.Distance(start, end);
            for (var at = free; at < length - free; at += step)
            {
                var dot = Dot.Copy(Dot.Object.Parent!, active: true);
                dot.Object.LocalPosition = Vector3.Lerp(start, end, at / length) - new Vector3(0, 34 + 26 * MathF.Sin(at / length * MathF.PI), 0);
                dot.Show(FrameLook.Disabled, !to.Interactable);
            }
        }
    }
}
