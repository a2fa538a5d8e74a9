/*
 * Opens the list of towns on a click and, once one is chosen, plays the departure before loading
 * it. The screen calls back into OnClickGotoScene, which runs StartChangeScene.
 */
using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What carries the player from town to town: it lists them, and flies off.</summary>
public sealed class ChangeSceneUINpc : ModelButton
{
    const float FlightTime = 2.5f;                          // seconds until it is out of sight

    static readonly int TriggerFlyOut = Animator.Hash("triggerFlyOut");

    /// <summary>Now whoever travels gets in.</summary>
    public UIEvent OnTakeOff = new();

    public override void OnPointerClick(PointerEvent e)
    {
        Run(StartOpenScreen<ChangeSceneUI>(ChangeSceneUI.ASSET_NAME, screen => screen.Setup(OnClickReturn, OnClickGotoScene)));
        PlayClickSound();
        ZoomInMainCamera();
        PlayClickAnimation();
    }

    public void OnClickReturn() { }

    public void OnClickGotoScene(SceneName sceneName) => Run(StartChangeScene(sceneName));

    IEnumerator StartChangeScene(SceneName sceneName)
    {
        // Only a town may become HomeTown. Another scene gets a warning but is still loaded below.
        if (VelmoraUtility.IsTownScene(sceneName))
        {
            VelmoraSceneManager.HomeTown = CommonFunc.GetStringValue(sceneName)!;
            Log.Detail("CurrentTown=" + VelmoraSceneManager.HomeTown);
        }
        else
            Log.Warning($"Not town scene: {sceneName}");
        // Comes before the trigger, so that whoever listens can get in before the flight begins.
        OnTakeOff.Invoke();
        // Without an animator there is no flight to wait for, and loading starts at once.
        if (animator is not null)
        {
            animator.SetTrigger(TriggerFlyOut);
            yield return Wait.Seconds(FlightTime);
        }
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(sceneName, playTransition: true, null);
    }
}
