using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A screen that fills a list before the player's eyes. A tap hurries the list, and closes the screen once all is there.</summary>
public abstract class UIRewardsBase : UIBlurCanvasBase, IPointerClick
{
    public VelmoraRewardScrollView ScrollView = null!;

    /// <summary>Taps on them don't close it.</summary>
    public List<SceneObject> CloseExcludeObjects = [];

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (ScrollView.IsPoping)
            ScrollView.Skip();
        else if (e.Pressed is null || !CloseExcludeObjects.Contains(e.Pressed))
        {
            PlayUiSound("close");
            GoBack();
        }
    }

    /// <summary>Back to what lies behind it: what follows is its opener's matter.</summary>
    public override void GoBack() => Run(StartCloseAndUnload());
}
