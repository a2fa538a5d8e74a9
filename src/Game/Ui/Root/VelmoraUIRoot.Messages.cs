using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

public sealed partial class VelmoraUIRoot
{
    /// <summary>Said before there are any tables, too.</summary>
    public string NoBrowser = "";

    /// <summary>Opens a message box over everything else. Several can stand at once.</summary>
    public void ShowMsgBox(bool needCancel, string content, Action? onConfirm = null, Action? onCancel = null, Action<MsgBox>? onLoad = null) =>
        Run(UICanvasBase.Load<MsgBox>(MsgBox.ASSET_NAME, box =>
        {
            box.updateInfo(needCancel, content, onConfirm, onCancel);
            box.SetActive(true);
            onLoad?.Invoke(box);
        }));

    /// <summary>The same with a text of the Message table.</summary>
    public void ShowMsgBox(bool needCancel, int msgTableId, Action? onConfirm = null, Action? onCancel = null, Action<MsgBox>? onLoad = null) =>
        ShowMsgBox(needCancel, Messages.Text(msgTableId), onConfirm, onCancel, onLoad);

    /// <summary>The same with values for the text's {0}, {1} ….</summary>
    public void ShowMsgBox(bool needCancel, Action? onConfirm, Action? onCancel, int msgTableId, params object?[] formatArgs) =>
        ShowMsgBox(needCancel, Messages.Text(msgTableId, formatArgs), onConfirm, onCancel);

    /// <summary>Tells in passing what has happened; it goes by itself.</summary>
    public void ShowRewardTipUI(string msg, Action? onFinish = null) => RewardTipUI.Show(tip => tip.Setup(msg, onFinish));

    /// <summary>Shows a page in the player's browser. Where there is none, its address can be pasted elsewhere.</summary>
    /// <param name="then">Once the page is there, or the player knows about it.</param>
    public void OpenPage(string address, Action? then = null) => MainThread.Await(Browser.Open(address), opening =>
    {
        if (opening.Result)
        {
            then?.Invoke();
            return;
        }
        Clipboard.Text = address;
        ShowMsgBox(false, NoBrowser, then);
    });

    /// <summary>Says that the server could not be asked. A button without an action isn't there.</summary>
    /// <param name="onConfirm">Asks again.</param>
    /// <param name="onCancel">Starts the game again.</param>
    public NetworkQuestion ShowNetworkMsgBox(string content, Action? onConfirm, Action? onCancel, string? textBtnResend = null,
        string? textBtnRestart = null) =>
        uiNetworkMsgBox.Setup(content, onConfirm, onCancel, textBtnResend, textBtnRestart);

    public NetworkQuestion ShowNetworkMsgBox(int messageId, EReturnCode returnCode, Action? onConfirm, Action? onCancel) =>
        ShowNetworkMsgBox(TableManager.instance.GetTable<Entity_Message>(Entity_Message.ASSET_NAME) is { } texts
            ? VelmoraTableUtility.GetString(texts, messageId, returnCode)!
            : $"Network Error\n(return {returnCode})", onConfirm, onCancel);
}
