using Velmora.Engine;

namespace Velmora.Game;

public sealed partial class VelmoraUIRoot
{
    /// <summary>Screens that belong to their scene: the back key doesn't close them.</summary>
    static readonly string[] _ignoreUIList = ["UIMailBox", "UIRoundTable", "UILeaderboard", "ui_chivalry", "Entrance", "MainUI"];

    /// <summary>Closes what stands on top, or asks whether to leave when there is nothing to close.</summary>
    public void ProcessBackBtn()
    {
        var top = UICanvasBase.LoadedUIs.LastOrDefault(static screen => screen is { IsActive: true, IsClosing: false });
        if (uiTip.IsOn)
            uiTip.Close();
        else if (top is MsgBox)
            top.GoBack();
        else if (IsBusy || VelmoraSceneManager.instance.CurScene is not { } scene || scene.GoBack())
            return;
        else if (top is null || Array.Exists(_ignoreUIList, top.Name.Contains))
            AskToQuitGame();
        else
            top.GoBack();
    }

    /// <summary>Something else must end, or be answered, first.</summary>
    bool IsBusy => uiLoading.Object.IsActive || uiConnecting.Object.IsActive || uiNetworkMsgBox.Object.IsActive;

    public void AskToQuitGame() => ShowMsgBox(true, "是否確定要離開遊戲？", Runtime.Quit);
}
