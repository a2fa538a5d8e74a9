using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Shows the next of its pictures with each click.</summary>
[Needs(typeof(Image))]
public sealed class MultiStateImage : Component, IPointerClick
{
    public Sprite[] targetSprites = [];
    public bool isInteractable;

    public int currentState { get; private set; }

    public int GetSpriteCount() => targetSprites.Length;

    /// <summary>Shows a picture without counting it as a click; one that was clicked to stays in front of it.</summary>
    public void SetSpriteState(int n)
    {
        if (n >= 0 && n < targetSprites.Length)
            Get<Image>()!.Sprite = targetSprites[n];
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!isInteractable || targetSprites.Length == 0)
            return;
        currentState = (currentState + 1) % targetSprites.Length;
        Get<Image>()!.OverrideSprite = targetSprites[currentState];
    }
}
