using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets items fly one after another along a bent line, spinning. Nothing can be touched meanwhile.</summary>
public sealed class UIMaterialFly : Component
{
    /// <summary>Seconds for the whole way, and between two items.</summary>
    public float Duration = 0.7f, Interval = 0.12f;

    /// <summary>The icon that is copied; put a <see cref="Spin"/> on it.</summary>
    public ItemIcon Sample = null!;

    /// <summary>The line leads through them, from the first to the last.</summary>
    public UIRect[] Paths = [];

    readonly List<ItemIcon> _objectPool = [];

    protected override void Created() => Sample.SetActive(false);

    protected override void Enabled() => VelmoraUIRoot.instance.SetEventSystem(false);

    protected override void Disabled() => VelmoraUIRoot.instance.SetEventSystem(true);

    /// <summary>Starts a flight, and hides this object at its end.</summary>
    /// <param name="then">Follows at once: no touch comes in between.</param>
    public void Set(List<int> itemIds, Action? then = null)
    {
        SetActive(true);
        RunWhileActive(Fly(itemIds, then));
    }

    IEnumerator Fly(List<int> itemIds, Action? then)
    {
        var places = Array.ConvertAll(Paths, static place => place.Object.Position);
        var left = itemIds.Count;
        foreach (var id in itemIds)
        {
            var icon = GetImage();
            icon.Set(id);
            icon.Object.Position = places[0];
            icon.SetActive(true);
            icon.Object.FollowTo(places[1..], Duration).WithEase(Ease.InCirc).OnEnd(() =>
            {
                icon.SetActive(false);
                left--;
            });
            yield return Wait.Seconds(Interval);
        }
        yield return Wait.Until(() => left == 0);
        SetActive(false);
        then?.Invoke();
    }

    ItemIcon GetImage()
    {
        if (_objectPool.Find(static icon => !icon.Object.ActiveSelf) is { } free)
            return free;
        _objectPool.Add(Sample.Copy(Object, active: false));
        return _objectPool[^1];
    }
}
