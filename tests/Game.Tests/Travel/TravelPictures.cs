/*
 * Shows the travel screen and the balloon's takeoff, both from the first town, which
 * `TownPictures.Enter` has to finish loading before anything is looked up in it.
 */
using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>The balloon and where it flies.</summary>
static class TravelPictures
{
    [Picture(NeedsWholeGame = true)]
    static void Travel(Stage stage)
    {
        TownPictures.Enter(stage, "s012");
        // Opens the next town, so it has to be there before the screen is set up.
        PlayerData.instance.RecordData.QuestList.Add(2038);
        stage.Load<ChangeSceneUI>(ChangeSceneUI.ASSET_NAME, static screen => screen.Setup(null, null));
        stage.Player.Wait(1);
    }

    [Picture(NeedsWholeGame = true)]
    static void Travel_takeoff(Stage stage)
    {
        TownPictures.Enter(stage, "s012");
        var balloon = World.First<ChangeSceneUINpc>()!;
        balloon.ZoomInMainCamera();
        // The camera needs this long to reach the balloon; the takeoff starts only then.
        stage.Player.Wait(VelmoraCamera.TIME);
        balloon.OnTakeOff.Invoke();
        balloon.animator!.SetTrigger("triggerFlyOut");
        stage.Player.Wait(0.8f);
    }
}
