using Velmora.Engine;

namespace Velmora.Game;

public sealed partial class VelmoraUIRoot
{
    const int ReallyQuit = 30013;                               // Message id

    /// <summary>Ends typing, closes what stands on top, or asks whether to leave when there is nothing to close.</summary>
    public void ProcessBackBtn()
    {
        var top = UICanvasBase.Top;
        if (uiTip.IsOn)
            uiTip.Close();
        else if (top is MsgBox)
            top.GoBack();
        else if (VelmoraSceneBase.Running is not { } scene)
            return;
        else if (uiNetworkMsgBox.Object.IsActive)
            uiNetworkMsgBox.GoBack();
        else if (InputField.Focused is { } field)
            field.Leave();
        else if (IsBusy || scene.GoBack() || top?.StepBack() == true)
            return;
        else if (top is not (null or { IsPartOfScene: true }))
        {
            top.PlayUiSound("back");
            top.GoBack();
        }
        else if (PointerEvents.IsEnabled)                                       // else something is about to open
            AskToQuitGame();
    }

    /// <summary>Something else must end, or be answered, first.</summary>
    bool IsBusy => uiLoading.Object.IsActive || uiConnecting.Object.IsActive;

    public void AskToQuitGame() => ShowMsgBox(true, ReallyQuit, Runtime.Quit);
}
