using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What a tab of the character screen shows. The knight stands beside it, or a viewer of the hall shows something in its place.</summary>
public abstract class CharacterPage : Component
{
    public UIHintButton HintBtn = null!;

    /// <summary>Its help page, which opens by itself the first time.</summary>
    protected abstract HintId Hint { get; }

    protected virtual VelmoraModelCamera? Viewer => null;

    protected UICharacter Screen => Object.GetAbove<UICharacter>()!;

    /// <summary>Leaves what lies open over the page; false when nothing does.</summary>
    internal virtual bool StepBack() => false;

    protected override void Enabled()
    {
        var hall = CastleHall.Instance;
        if (Viewer is { } viewer)
        {
            hall?.Player?.SetActive(false);
            viewer.SetActive(true);
            Screen.BlurHall();
        }
        else
        {
            Screen.ShowHall();
            hall?.ShowPlayer();
        }
        HintBtn.Id = Hint;
        VelmoraCamera.WhenArrived(HintBtn.CheckFirstTime);
    }

    protected override void Disabled() => Viewer?.SetActive(false);
}
