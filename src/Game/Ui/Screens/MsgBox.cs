using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// A text with one or two buttons over a blurred picture; opened by <see cref="VelmoraUIRoot.ShowMsgBox(bool,
/// string, Action?, Action?, Action{MsgBox}?)"/>, anew for each message.
/// </summary>
public sealed class MsgBox : UICanvasBase
{
    public const string ASSET_NAME = "MsgBox";

    const float FadeTime = 0.3f, CloseTime = 0.14f;
    const int LongText = 80;                                      // letters; more are written smaller

    public CanvasGroup layoutMsgBox = null!;
    public VelmoraButton confirmButton = null!, cancelButton = null!;
    public Label contentText = null!;

    protected override void Created()
    {
        base.Created();
        uiCanvasGroup.Alpha = 0;
        BlurBehind();
    }

    protected override void OnUpdateBlurUITexture(Texture picture)
    {
        base.OnUpdateBlurUITexture(picture);
        uiCanvasGroup.FadeTo(1, FadeTime);
        layoutMsgBox.Appear();
    }

    public void updateInfo(bool needCancel, string content, Action? onConfirm = null, Action? onCancel = null)
    {
        contentText.Text = content;
        contentText.Style = contentText.PlainText.Length > LongText ? "dialogLong" : "dialog";
        if (onConfirm is not null)
            confirmButton.Clicked += onConfirm;
        if (onCancel is not null)
            cancelButton.Clicked += onCancel;
        cancelButton.SetActive(needCancel);
    }

    public void OnClickConfirm() => Run(StartCloseAndUnload());

    public void OnClickCancel() => Run(StartCloseAndUnload());

    /// <summary>No, or else the only button there is.</summary>
    public override void GoBack() => PointerEvents.Click((cancelButton.Object.ActiveSelf ? cancelButton : confirmButton).Object);

    /// <summary>Nobody can answer twice, and what lies behind can be touched at once.</summary>
    public override IEnumerator StartClose()
    {
        (uiCanvasGroup.Interactable, uiCanvasGroup.BlocksTouches) = (false, false);
        EventManager.Send(EventID.SetBlurUICamera, 0);
        yield return uiCanvasGroup.FadeTo(0, CloseTime);
    }
}
