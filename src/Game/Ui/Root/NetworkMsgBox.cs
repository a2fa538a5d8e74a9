using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Says that the server could not be asked, and offers to ask again or to start again. There is one, in the <see cref="VelmoraUIRoot"/>.</summary>
public sealed class NetworkMsgBox : UICanvasBase
{
    const int Resend = 13001, Restart = 13002;                // Message ids
    const float FadeTime = 0.3f;

    public VelmoraButton restartBtn = null!, resendBtn = null!;
    public Label textContent = null!;

    /// <summary>Seen with the usual first button, which stands for a failure, and with any other.</summary>
    public SceneObject[] listFailure = [];
    public SceneObject Question = null!;

    /// <summary>Kept here by those who share the dialog, as each of them fills it anew.</summary>
    public Action? Unanswered;

    readonly Dictionary<VelmoraButton, string> _ownCaptions = [];
    Action? onResend, onRestart;

    protected override void OnUpdateBlurUITexture(Texture picture)
    {
        base.OnUpdateBlurUITexture(picture);
        uiCanvasGroup.FadeTo(1, FadeTime);
    }

    /// <param name="content">What has happened.</param>
    /// <param name="onResend">Asks again; left out, that button isn't there.</param>
    /// <param name="onRestart">Starts the game again; left out, that button isn't there.</param>
    /// <param name="textBtnResend">In place of the usual caption.</param>
    /// <param name="textBtnRestart">In place of the usual caption.</param>
    public void Setup(string content, Action? onResend, Action? onRestart, string? textBtnResend = null, string? textBtnRestart = null)
    {
        textContent.Text = content;
        (this.onResend, this.onRestart) = (onResend, onRestart);
        Show(resendBtn, onResend, textBtnResend, Resend);
        Show(restartBtn, onRestart, textBtnRestart, Restart);
        var isFailure = string.IsNullOrEmpty(textBtnResend);
        foreach (var mark in listFailure)
            mark.SetActive(isFailure);
        Question.SetActive(!isFailure);
        Run(StartOpen());
    }

    void Show(VelmoraButton button, Action? action, string? caption, int usualCaption)
    {
        _ownCaptions.TryAdd(button, button.Caption);                // for the time before there are any tables
        button.SetActive(action is not null);
        button.Caption = !string.IsNullOrEmpty(caption) ? caption
            : TableManager.instance.GetTable<Entity_Message>(Entity_Message.ASSET_NAME) is { } texts ? VelmoraTableUtility.GetString(texts, usualCaption)! : _ownCaptions[button];
    }

    /// <summary>It is seen as soon as the picture behind it is there; one that is open already keeps its own.</summary>
    public override IEnumerator StartOpen()
    {
        if (Object.ActiveSelf)
            yield break;
        Open();
        uiCanvasGroup.Alpha = 0;
        BlurBehind();
    }

    /// <summary>A question can be left by its second button. A failure has no way back.</summary>
    public override void GoBack()
    {
        if (Question.ActiveSelf)
            OnClickCancel();
    }

    public void OnClickConfirm()
    {
        Close();
        onResend?.Invoke();
    }

    public void OnClickCancel()
    {
        Close();
        onRestart?.Invoke();
    }
}
