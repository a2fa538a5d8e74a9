using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

// Now and then a picture of what is told unfolds over the lines.
public sealed partial class UIScenario
{
    const string SceneCards = "img_scenario/pack";
    const float CardHeight = 516, BelowCard = 577, WithoutCard = 48;   // where the lines begin
    const float Fades = 60;                                            // that much of a line is beyond the upper end when it has gone

    [Authored] CanvasGroup _sceneCard = null!;
    [Authored] LoadSprite _sceneCardImg = null!;

    string _currentSceneCard = "";

    /// <summary>Unfolds a card, shows another one in its place, or takes it away. One that is missing changes nothing.</summary>
    IEnumerator ShowSceneCard(string name)
    {
        if (name.Length == 0)
        {
            _currentSceneCard = "";
            BeginLinesAt(WithoutCard);
            yield return _sceneCard.FadeTo(0, FADE_TIME).WithEase(Ease.OutQuint);
            _sceneCard.SetActive(false);
            yield break;
        }
        var isHere = false;
        _sceneCardImg.LoadResource(SceneCards, name, () => isHere = true);
        yield return Wait.Until(() => isHere);
        if (_sceneCardImg.Image.Sprite is null)
            yield break;
        var isOpen = _currentSceneCard.Length > 0;
        _currentSceneCard = name;
        if (isOpen)
            yield break;
        var card = _sceneCard.Get<UIRect>()!;
        (card.Height, _sceneCard.Alpha, _sceneCard.Object.LocalScale) = (0, 0, new(0, 1, 1));
        _sceneCard.SetActive(true);
        BeginLinesAt(BelowCard);
        yield return Sequence.Create().Append(_sceneCard.FadeTo(1, .15f)).Join(_sceneCard.Object.ScaleTo(Vector3.One, .15f))
            .Append(card.SizeTo(card.SizeDelta with { Y = CardHeight }, .3f).WithEase(Ease.OutQuint));
    }

    /// <summary>The latest line stays in sight.</summary>
    void BeginLinesAt(float top)
    {
        var list = List.Get<UIRect>()!;
        list.OffsetMax = list.OffsetMax with { Y = -top };
        LayoutGroup.Rebuild(List.Object);
        List.VerticalPosition = 0;
    }

    /// <summary>Earlier lines fade out at the upper end: nobody has to read half a letter.</summary>
    protected override void Step()
    {
        base.Step();
        foreach (var line in Lines.Children)
            line.Get<CanvasGroup>()?.Alpha = Math.Clamp(1 - (TopOf(line) - TopOf(List.Object)) / Fades, 0, 1);

        static float TopOf(SceneObject element) => element.Position.Y + element.Get<UIRect>()!.Area.Max.Y;
    }
}
