using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Something that is read over a fight, or a thing that hangs over somebody on the stage: as long as it is seen, numbers fly round it.</summary>
public sealed class KeptClear : Component
{
    static readonly List<KeptClear> Active = [];

    /// <summary>On the screen.</summary>
    internal static IEnumerable<Area> Places => Active.Where(static one => one.Get<CanvasGroup>() is not { Alpha: 0 }).Select(static one => one.Place);

    public Area Place
    {
        get
        {
            if (Get<ModelRenderer>() is { } thing)
                return PlaceOf(thing.Bounds);
            var (at, own) = (new Vector2(Object.Position.X, Object.Position.Y), Get<UIRect>()!.Area);
            return new(at + own.Min, at + own.Max);
        }
    }

    static Area PlaceOf(Box box)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var corner = 0; corner < 8; corner++)
        {
            var at = VelmoraUIRoot.instance.Position3DTo2D(new((corner & 1) == 0 ? box.Low.X : box.High.X, (corner & 2) == 0 ? box.Low.Y : box.High.Y,
                (corner & 4) == 0 ? box.Low.Z : box.High.Z)).AsVector2();
            (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
        }
        return new(low, high);
    }

    protected override void Enabled() => Active.Add(this);

    protected override void Disabled() => Active.Remove(this);
}
