using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// Shows the interface elements below it. The one at the top of the tree is the screen, with its origin in the middle: 1920 x 1080 units,
/// and more at its sides on a wide one, more above and below on a narrow one.
/// One further down puts its part of the tree over or under others by <see cref="SortingOrder"/>. Switched off, nothing of it is seen or touched.
/// </summary>
[Needs(typeof(UIRect))]
public sealed class Canvas : Component
{
    const float LeastWidth = 1920, LeastHeight = 1080;

    public static Vector2 Size { get; private set; } = new(LeastWidth, LeastHeight);

    /// <summary>Layers from the lowest to the highest; an unknown name is the lowest.</summary>
    public static readonly string[] SortingLayers = ["Default", "UI", "UITop"];

    /// <summary>Higher ones lie on top; equal ones keep the order of the tree.</summary>
    public int SortingOrder;

    /// <summary>Outweighs the order.</summary>
    public string SortingLayer = "";

    internal int Rank => Math.Max(Array.IndexOf(SortingLayers, SortingLayer), 0) * 100_000 + SortingOrder;

    internal static readonly List<Canvas> Active = [];

    protected override void Enabled() => Active.Add(this);
    protected override void Disabled() => Active.Remove(this);

    /// <summary>Takes the shape of the picture.</summary>
    internal static void Fit()
    {
        var (width, height) = (Screen.Width, Screen.Height);
        var size = Screen.Shape > Screen.UsualShape ? new Vector2(LeastHeight * width / height, LeastHeight) : new(LeastWidth, LeastWidth * height / width);
        if (size == Size)
            return;
        Size = size;
        foreach (var root in World.Roots)
            UIRect.ScreenResized(root);
    }

    /// <summary>Makes the screen's canvas: an object that fills the picture.</summary>
    public static Canvas Create(string name)
    {
        var canvas = new SceneObject(name) { Layer = Layers.Ui }.Add<Canvas>();
        canvas.Get<UIRect>()!.Fill();
        return canvas;
    }
}

/// <summary>Fades everything below it, and can switch off all its controls or let touches pass through.</summary>
public sealed class CanvasGroup : Component
{
    [Authored] bool _interactable = true;

    public float Alpha = 1;
    /// <summary>Whether anything below catches touches.</summary>
    public bool BlocksTouches = true;

    /// <summary>Whether the controls below react at all.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value)
                return;
            _interactable = value;
            Refresh(Object);
        }
    }

    protected override void Enabled() => Refresh(Object);
    protected override void Disabled() => Refresh(Object);

    static void Refresh(SceneObject at)
    {
        foreach (var component in at.ComponentList)
            if (component is Control { IsActive: true } control)
                control.Refresh();
        foreach (var child in at.ChildList)
            Refresh(child);
    }
}

/// <summary>Lets touches reach what is below it; switched off by screens that must ignore them for a while. Without one they pass.</summary>
public sealed class TouchReceiver : Component;
