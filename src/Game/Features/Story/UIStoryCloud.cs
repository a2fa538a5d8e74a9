using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Drifts to and fro over the chart.</summary>
public sealed class UIStoryCloud : Component
{
    const float _move = 20, Fastest = 3, Slowest = 3.5f;            // units, seconds one way

    protected override void FirstActive()
    {
        var place = Object.LocalPosition;
        place.X += Chance.Range(0, 2) == 0 ? -_move : _move;
        Object.LocalMoveTo(place, Chance.Range(Fastest, Slowest)).WithEase(Ease.InOutSine).WithLoops(-1, Loop.Yoyo);
    }
}
