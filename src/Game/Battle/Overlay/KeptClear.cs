using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Something that is read over a fight: as long as it is seen, numbers fly round it.</summary>
[Needs(typeof(UIRect))]
public sealed class KeptClear : Component
{
    static readonly List<KeptClear> Active = [];

    /// <summary>On the screen.</summary>
    internal static IEnumerable<Area> Places => Active.Where(static one => one.Get<CanvasGroup>() is not { Alpha: 0 }).Select(static one => one.Place);

    public Area Place
    {
        get
        {
            var (at, own) = (new Vector2(Object.Position.X, Object.Position.Y), Get<UIRect>()!.Area);
            return new(at + own.Min, at + own.Max);
        }
    }

    protected override void Enabled() => Active.Add(this);

    protected override void Disabled() => Active.Remove(this);
}
