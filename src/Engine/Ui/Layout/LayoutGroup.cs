using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// Places its active children one after another and sizes itself when a <see cref="FitContent"/> stands beside it.
/// It works once in a frame, after everything has moved, and only when something changed; <see cref="Rebuild"/> does it at once.
/// </summary>
[Needs(typeof(UIRect))]
public abstract class LayoutGroup : Component, IPreferSize
{
    static readonly List<SceneObject> Waiting = [];
    static bool _isArranging;

    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding;
    /// <summary>Between children: across, down.</summary>
    public Vector2 Spacing;
    /// <summary>Where the children stand when there is room left: 0 0 lower left, 0.5 0.5 middle, 0 1 upper left.</summary>
    public Vector2 Align = new(0, 1);

    public abstract Vector2 PreferredSize(float? width = null);

    private protected abstract void Arrange();

    protected override void Enabled() => Changed(Object);

    /// <summary>Counts all arrangements that were ever made; a quiet frame adds none.</summary>
    internal static int Count { get; private set; }

    /// <summary>What an object holds or how large it is has changed: it and the groups above will be arranged.</summary>
    internal static void Changed(SceneObject at)
    {
        if (_isArranging)
            return;
        for (SceneObject? above = at; above is not null; above = above.Parent)
        {
            if (above != at && above.Get<LayoutGroup>() is null && above.Get<FitContent>() is null)
                return;
            if (!Waiting.Contains(above))
                Waiting.Add(above);
        }
    }

    internal static void ChildChanged(SceneObject parent)
    {
        if (!_isArranging && parent.Get<LayoutGroup>() is not null)
            Changed(parent);
    }

    internal static void Resized(SceneObject at)
    {
        if (!_isArranging && at.Get<LayoutGroup>() is not null && !Waiting.Contains(at))
            Waiting.Add(at);
    }

    /// <summary>Arranges it and everything in it at once, for whoever needs the sizes now.</summary>
    public void Rebuild() => Rebuild(Object);

    /// <summary>Fits and arranges an object and everything below it at once.</summary>
    public static void Rebuild(SceneObject at)
    {
        var outer = _isArranging;
        _isArranging = true;
        for (var pass = 0; pass < 2; pass++)            // texts get their height only once they know their width
        {
            Fit(at);
            Arrange(at);
        }
        _isArranging = outer;
    }

    internal static void ArrangeWaiting()
    {
        if (Waiting.Count == 0)
            return;
        for (var i = 0; i < Waiting.Count; i++)
            if (!Waiting[i].IsDestroyed && Waiting[i].IsActive && !IsBelowWaiting(Waiting[i]))
                Rebuild(Waiting[i]);
        Waiting.Clear();
    }

    static bool IsBelowWaiting(SceneObject at)
    {
        for (var above = at.Parent; above is not null; above = above.Parent)
            if (Waiting.Contains(above))
                return true;
        return false;
    }

    internal static void Reset() => Waiting.Clear();

    /// <summary>Sizes from below upwards, so that each can count on what it holds.</summary>
    static void Fit(SceneObject at)
    {
        foreach (var child in at.ChildList)
            if (child.ActiveSelf && !child.IsTemplate)
                Fit(child);
        if (at.Get<FitContent>() is not { IsEnabled: true } fit || ContentOf(at) is not { } content || at.Placement is not UIRect rect)
            return;
        var size = rect.Size;
        if (fit.Width)
            size.X = Math.Min(content.PreferredSize().X + 2 * fit.Margin.X, fit.MaxWidth);
        if (fit.Height)
            size.Y = content.PreferredSize(size.X - 2 * fit.Margin.X).Y + 2 * fit.Margin.Y;
        if (at.Get<LayoutItem>() is { } item)
            size = Vector2.Max(size, new(item.MinWidth, item.MinHeight));
        rect.Size = size;
    }

    static IPreferSize? ContentOf(SceneObject at)
    {
        if (at.Get<IPreferSize>() is { } own)
            return own;
        foreach (var child in at.ChildList)
            if (child.ActiveSelf && child.Get<IPreferSize>() is { } held)
                return held;
        return null;
    }

    /// <summary>Places from above downwards, as each may change the room of what it holds.</summary>
    static void Arrange(SceneObject at)
    {
        if (at.Get<LayoutGroup>() is { IsEnabled: true } group)
        {
            Count++;
            group.Arrange();
        }
        for (var i = 0; i < at.ChildList.Count; i++)
            if (at.ChildList[i].ActiveSelf && !at.ChildList[i].IsTemplate)
                Arrange(at.ChildList[i]);
    }

    private protected static bool TakesPart(SceneObject child) =>
        child is { ActiveSelf: true, IsTemplate: false, Placement: UIRect } && child.Get<LayoutItem>() is not { Ignored: true };

    /// <summary>Puts a child's lower left corner somewhere, seen from the group's lower left corner.</summary>
    private protected static void Put(UIRect child, Vector2 corner)
    {
        var size = child.Size;
        child.AnchorMin = child.AnchorMax = Vector2.Zero;
        child.Size = size;
        child.AnchoredPosition = corner + child.Size * child.Pivot;
    }
}
