/*
 * Loads the creation screen into its scene and moves the main camera between two anchors. Enter
 * finds camera and anchors and listens for camera events; StartLoad then loads the screen, waits
 * until its knight is ready, lifts the loading screen, plays the knight's appearance and opens the
 * screen last.
 */
using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Where knights get their looks: the hall with the dais, a camera for the whole figure and one for the face.</summary>
public sealed class CreateCharacterScene : VelmoraSceneBase
{
    public enum Anchor { Pos_0 = 0, Pos_1 }

    const float CameraMoves = 0.5f;

    SceneObject transMainCamera = null!, anchorMainCamera_0 = null!, anchorMainCamera_1 = null!;
    CreateCharacterUI? createCharacterUI;

    public override void Enter(ILoadSceneArgs? args)
    {
        transMainCamera = Camera.Main!.Object;
        (anchorMainCamera_0, anchorMainCamera_1) = (Object.FindSpot(nameof(anchorMainCamera_0))!, Object.FindSpot(nameof(anchorMainCamera_1))!);
        SubscribeEvent(CreationEvents.CreateCharacterCamera, OnCreateCharacterCamera);
    }

    public override IEnumerator StartLoad(ILoadSceneArgs? args)
    {
        yield return UICanvasBase.Load<CreateCharacterUI>(CreateCharacterUI.ASSET_NAME, screen =>
        {
            KillUiAfterLeave(screen);
            createCharacterUI = screen;
            // Must be set before StartOpen runs below; arguments of another type, or none, mean a
            // new knight.
            screen.IsRecreate = args is CreateCharacterSceneArgs { IsRecreate: true };
        });
        if (createCharacterUI is not null)
            yield return createCharacterUI.StartOpen();
        // Also true when the screen itself did not load, so both failures end here, with the
        // loading screen not lifted by this method.
        if (createCharacterUI is not { HasKnight: true })
        {
            VelmoraSceneManager.instance.ReportMissing(Name, args);
            yield break;
        }
        VelmoraSceneManager.instance.SetLoadingUI(false, null, playTransition: false);
        yield return createCharacterUI.StartAvatarDissolveEffect();
        createCharacterUI.Open();
    }

    public override void Leave() { }

    /// <summary>Nobody leaves a half-made knight by the back key.</summary>
    public override bool GoBack() => true;

    void OnCreateCharacterCamera(Anchor place)
    {
        var anchor = place == Anchor.Pos_1 ? anchorMainCamera_1 : anchorMainCamera_0;
        // Stops a move still under way, so that two don't pull at the camera. The turn below is
        // given the same target, so that this stops it too.
        Tween.Kill(transMainCamera);
        transMainCamera.MoveTo(anchor.Position, CameraMoves);
        Tween.To(() => transMainCamera.Rotation, turn => transMainCamera.Rotation = turn, anchor.Rotation, CameraMoves).WithTarget(transMainCamera);
    }
}
