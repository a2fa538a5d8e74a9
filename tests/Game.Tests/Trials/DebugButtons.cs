using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>A column of buttons over the game, to try something by hand. Further columns stand to its right.</summary>
public sealed class DebugButtons : Component
{
    const float Margin = 30, Gap = 12;

    static readonly Vector2 Size = new(290, 120);

    /// <param name="owner">What is tried; the buttons go with it.</param>
    /// <param name="buttons">Their captions and what they do.</param>
    public static void Show(Component owner, params (string Caption, Action Press)[] buttons)
    {
        var corner = new Vector2(-Canvas.Size.X, Canvas.Size.Y) / 2 + new Vector2(Margin, -Margin) + new Vector2(Size.X, -Size.Y) / 2;
        corner.X += World.All<DebugButtons>().Count * (Size.X + Gap);
        var canvas = DebugOverlay.Cover(owner.GetType().Name);
        canvas.SetParent(owner.Object);
        canvas.Add<DebugButtons>();
        for (var i = 0; i < buttons.Length; i++)
        {
            var button = new SceneObject("Button", canvas) { Layer = Layers.Ui }.Add<Button>();
            button.Get<Image>()!.Style = "night";
            button.Get<UIRect>()!.Size = Size;
            button.Object.LocalPosition = new(corner.X, corner.Y - i * (Size.Y + Gap), 0);
            button.Caption = buttons[i].Caption;
            (button.CaptionLabel!.FontSize, button.CaptionLabel.Shrinks) = (24, true);
            button.CaptionLabel.Rect.Fill(Gap);
            button.Clicked += buttons[i].Press;
        }
    }
}
