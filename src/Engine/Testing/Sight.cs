/*
 * Finds scene objects by visible text or name, and works out where on the canvas they show and can
 * be touched. Find gives the object, AreaOf its place, and VisibleAreaOf trims that to the canvas
 * and the enclosing masks. IsSeen judges by the trimmed area, while FreePointOf and CoverOf ask
 * PointerEvents what lies in front there. Nothing is cached between calls, so answers hold only
 * until the scene changes.
 */
using System.Numerics;

namespace Velmora.Engine;

/// <summary>What a person in front of the screen can see and reach.</summary>
static class Sight
{
    static readonly List<PointerHit> Hits = [];

    /// <summary>By the words on it (the frontmost), by its name, or by words that it contains.</summary>
    public static SceneObject? Find(string what)
    {
        // Asks for IsReachable, not IsSeen, so a label scrolled out of its list is still found and
        // the caller can scroll to it.
        var seen = World.All<Label>().Where(label => label.IsActive && label.Text.Length > 0 && IsReachable(label.Object)).ToList();
        return seen.LastOrDefault(label => label.PlainText == what)?.Object
            ?? ByName(what)
            ?? seen.LastOrDefault(label => label.PlainText.Contains(what))?.Object;
    }

    /// <summary>
    /// Each step searches below the previous match: "list/row" finds "list" anywhere, then "row"
    /// among its descendants. There is no going back to another "list" if the first has no "row".
    /// </summary>
    static SceneObject? ByName(string what)
    {
        var steps = what.Split('/');
        var among = World.Objects;
        SceneObject? at = null;
        foreach (var step in steps)
        {
            at = Below(among, step);
            if (at is null)
                return null;
            among = at.Children;
        }
        return at;
    }

    /// <summary>
    /// Checks this whole level before going deeper, so a direct child wins over a nested one of the
    /// same name. Inactive objects are skipped with all below them.
    /// </summary>
    static SceneObject? Below(IReadOnlyList<SceneObject> among, string name)
    {
        for (var i = among.Count - 1; i >= 0; i--)                  // the frontmost first
            if (among[i].IsActive && (among[i].Name == name || among[i].Name == name + "(Clone)"))
                return among[i];
        for (var i = among.Count - 1; i >= 0; i--)
            if (among[i].IsActive && Below(among[i].Children, name) is { } found)
                return found;
        return null;
    }

    /// <summary>Where something is on the canvas.</summary>
    public static Area AreaOf(SceneObject thing)
    {
        if (thing.Placement is UIRect)
            return UITree.AreaOf(thing);
        if (Camera.Main is not { } camera)
            return default;
        // A thing in the world counts as a 2 by 2 square around its middle, large enough to pass
        // the 0.5 limit in IsSeen.
        var seen = camera.WorldToScreen(thing.GetBelow<Collider>()?.Bounds.Middle ?? thing.Position);
        var at = PointerEvents.ToCanvas(new Vector2(seen.X, seen.Y));
        return new(at - new Vector2(1), at + new Vector2(1));
    }

    /// <summary>Not faded away, and at least partly on the screen and inside the lists that hold it.</summary>
    public static bool IsSeen(SceneObject thing) => IsReachable(thing) && VisibleAreaOf(thing).Size is { X: > 0.5f, Y: > 0.5f };

    static bool IsReachable(SceneObject thing)
    {
        for (SceneObject? above = thing; above is not null; above = above.Parent)
            if (above.Get<CanvasGroup>() is { IsEnabled: true, Alpha: < 0.05f } || above.Get<Canvas>() is { IsEnabled: false })
                return false;
        return true;
    }

    /// <summary>
    /// Only masks above the thing cut it; its own doesn't.
    /// </summary>
    static Area VisibleAreaOf(SceneObject thing)
    {
        var area = AreaOf(thing).Cut(new(-Canvas.Size / 2, Canvas.Size / 2));
        for (var above = thing.Parent; above is not null; above = above.Parent)
            if (above.Get<Mask>() is { IsEnabled: true })
                area = area.Cut(UITree.AreaOf(above));
        return area;
    }

    /// <summary>A point at which a touch reaches it, the middle first; null when it is covered.</summary>
    public static Vector2? FreePointOf(SceneObject thing)
    {
        var area = VisibleAreaOf(thing);
        ReadOnlySpan<Vector2> places = [new(0.5f, 0.5f), new(0.2f, 0.5f), new(0.8f, 0.5f), new(0.5f, 0.2f), new(0.5f, 0.8f), new(0.1f, 0.1f), new(0.9f, 0.9f)];
        // The front object is often a child, such as the label on a button, so any descendant
        // counts as a hit.
        foreach (var place in places)
            if (Front(area.Min + area.Size * place) is { } front && IsPartOf(front, thing))
                return area.Min + area.Size * place;
        return null;
    }

    public static SceneObject? CoverOf(SceneObject thing) => Front(VisibleAreaOf(thing).Center);

    static SceneObject? Front(Vector2 point)
    {
        PointerEvents.HitAll(point, Hits);
        return Hits.Count > 0 ? Hits[0].Object : null;
    }

    static bool IsPartOf(SceneObject at, SceneObject whole)
    {
        for (SceneObject? above = at; above is not null; above = above.Parent)
            if (above == whole)
                return true;
        return false;
    }
}
