/*
 * Leads to nextSceneName when clicked, either at once or after the camera has moved up to
 * targetAnchor.
 */
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A way out of the scene that leads to one other.</summary>
public sealed class ChangeSceneNpc : ModelButton
{
    public SceneName nextSceneName = SceneName.entrance;

    public override void OnPointerClick(PointerEvent e)
    {
        // Tested before Interactive, so a locked way out explains itself even while it is not
        // interactive.
        if (isLocked)
        {
            FeatureLock.Explain(questLock);
            return;
        }
        if (!Interactive)
            return;
        EventManager.Send(EventID.SetMainUITip, false);
        PlayClickSound();
        // Without an anchor there is no camera move whose end could start the loading, so the
        // handler is called directly.
        if (targetAnchor is not null)
        {
            ZoomInMainCamera();
            HoldTouches();
        }
        else
            OnZoomInMainCameraComplete();
        PlayClickAnimation();
    }

    public override void OnZoomInMainCameraComplete() => VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(nextSceneName, playTransition: true, null);
}
