using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets an element float to and fro about its place: clouds, balloons, boats.</summary>
[Needs(typeof(UIRect))]
public sealed class Drift : Component
{
    /// <summary>How far to each side.</summary>
    public Vector2 By = new(0, 6);
    /// <summary>Seconds until it is back.</summary>
    public float Every = 6;
    /// <summary>Where in that time it begins, from 0 to 1, so that neighbours don't move as one.</summary>
    public float From;

    Vector2 _place;

    protected override void FirstActive() => _place = Get<UIRect>()!.AnchoredPosition;

    protected override void Step() =>
        Get<UIRect>()!.AnchoredPosition = _place + By * MathF.Sin((float)((GameTime.SinceStart / Every + From) % 1) * MathF.Tau);
}
