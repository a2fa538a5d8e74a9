using System.Numerics;

namespace Velmora.Engine;

/// <summary>What a ray meets, and after how many metres.</summary>
public readonly record struct SceneHit(Collider Collider, float Distance);

/// <summary>
/// Lets the finger touch colliders that the camera on the same object sees. Switched off, or the camera switched off, nothing of the scene is touched.
/// </summary>
public sealed class SceneRaycaster : Component
{
    static readonly List<SceneRaycaster> Casting = [];
    static readonly List<SceneHit> Hits = [];

    /// <summary>The layers that can be touched, a bit for each, among those that the camera sees.</summary>
    public uint Mask = ~0u;

    protected override void Enabled() => Casting.Add(this);
    protected override void Disabled() => Casting.Remove(this);

    /// <summary>Everything that a ray meets on some layers, front to back.</summary>
    public static void Cast(in Ray ray, uint mask, List<SceneHit> hits)
    {
        hits.Clear();
        foreach (var collider in Collider.Active)
            if ((mask & 1u << collider.Object.Layer) != 0 && collider.Meet(ray) is { } distance)
            {
                var place = hits.Count;
                while (place > 0 && hits[place - 1].Distance > distance)
                    place--;
                hits.Insert(place, new SceneHit(collider, distance));
            }
    }

    /// <summary>Adds what lies under a pixel of the screen.</summary>
    internal static void Pick(Vector2 pixel, List<PointerHit> hits)
    {
        foreach (var caster in Casting)
            if (caster.Get<Camera>() is { IsActive: true, Target: null } camera && camera == Camera.Main)
            {
                var ray = camera.ScreenToRay(pixel);
                Cast(ray, caster.Mask & camera.Mask, Hits);
                foreach (var hit in Hits)
                    hits.Add(new PointerHit(hit.Collider.Object, ray.At(hit.Distance)));
            }
    }
}
