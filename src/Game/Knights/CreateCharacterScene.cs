/*
 * Lets a new player name a knight and then begins the game. CreateCharacterScene loads
 * CreateCharacterUI behind the loading screen; its button sends the name through CreateKnight, a
 * success fetches the knight's data, and BeginPlaying loads the next scene.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Where a new player makes a knight.</summary>
public sealed class CreateCharacterScene : VelmoraSceneBase
{
    public override void Enter(ILoadSceneArgs? args) { }

    public override IEnumerator StartLoad(ILoadSceneArgs? args)
    {
        yield return UICanvasBase.Load<CreateCharacterUI>(CreateCharacterUI.ASSET_NAME, screen =>
        {
            // Hands the screen over to be removed with the scene, which is why Leave has nothing
            // to do.
            KillUiAfterLeave(screen);
            screen.Open();
        });
        VelmoraUIRoot.instance.SetLoadingUI(false, false);
    }

    public override void Leave() { }
}

/// <summary>Asks for the new knight's name.</summary>
public sealed class CreateCharacterUI : UICanvasBase
{
    public const string ASSET_NAME = "ui_createcharacter";

    public InputField nameField = null!;

    public void OnClickCreateCharacterBtn()
    {
        VelmoraUIRoot.instance.SetConnectingUI(true);
        VelmoraLoginManager.instance.CreateKnight(new UCreateUser { Name = nameField.Text, Job = EJob.warrior, Appearance = new KnightData() }, (isSuccess, reply) =>
        {
            // Comes first in the reply, so the connecting sign goes away on success and failure
            // alike.
            VelmoraUIRoot.instance.SetConnectingUI(false);
            if (isSuccess)
                VelmoraLoginManager.instance.GetAllKnightData(BeginPlaying);
            else
                VelmoraUIRoot.instance.ShowMsgBox(false, reply.ReturnCode switch { EReturnCode.FORBIDDENWORD_ERROR => 186, EReturnCode.USERNAME_ERROR => 187, _ => 188 });
        });
    }

    static void BeginPlaying(bool isSuccess)
    {
        if (!isSuccess)
            return;
        VelmoraLoginManager.instance.SetupAutoUpdateUserData();
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.s012, playTransition: true, null);
    }
}
