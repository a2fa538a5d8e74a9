using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lines of text over the game, for those who build it. Give it something to say each frame.</summary>
public sealed class DebugOverlay : Component
{
    const int OnTop = 10_000;

    Func<string> _say = static () => "";
    Label? _label;

    public static DebugOverlay Show(string name, Func<string> say)
    {
        var canvas = Cover(name);
        canvas.IsKept = true;
        var overlay = canvas.Add<DebugOverlay>();
        overlay._say = say;
        overlay._label = new SceneObject("Lines", canvas).Add<Label>();
        overlay._label.Rect.Fill(margin: 30);
        overlay._label.Place = TextPlace.Top;
        overlay._label.Align = TextAlign.Left;
        return overlay;
    }

    /// <summary>A canvas over everything else.</summary>
    public static SceneObject Cover(string name)
    {
        var canvas = Canvas.Create(name);
        canvas.SortingLayer = Canvas.SortingLayers[^1];
        canvas.SortingOrder = OnTop;
        return canvas.Object;
    }

    protected override void Step() => _label!.Text = _say();
}
