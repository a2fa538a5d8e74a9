using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Says that the server could not be asked, and offers to ask again or to start again. There is one, in the <see cref="VelmoraUIRoot"/>, for everybody:
/// a question waits until those before it are answered, or no longer have to be.
/// </summary>
public sealed class NetworkMsgBox : UICanvasBase
{
    const int Resend = 13001, Restart = 13002;                // Message ids
    const float FadeTime = 0.3f;

    public VelmoraButton restartBtn = null!, resendBtn = null!;
    public Label textContent = null!;

    /// <summary>Seen with the usual first button, which stands for a failure, and with any other.</summary>
    public SceneObject[] listFailure = [];
    public SceneObject Question = null!;

    readonly Dictionary<VelmoraButton, string> _ownCaptions = [];
    readonly List<NetworkQuestion> _questions = [];           // the first is seen

    protected override void OnUpdateBlurUITexture(Texture picture)
    {
        base.OnUpdateBlurUITexture(picture);
        uiCanvasGroup.Interactable = true;
        uiCanvasGroup.FadeTo(1, FadeTime);
    }

    /// <summary>Asks as soon as it is this question's turn. One whose buttons do the same as those of another takes that one's place.</summary>
    /// <param name="content">What has happened.</param>
    /// <param name="onResend">Asks again; left out, that button isn't there.</param>
    /// <param name="onRestart">Starts the game again; left out, that button isn't there.</param>
    /// <param name="textBtnResend">In place of the usual caption.</param>
    /// <param name="textBtnRestart">In place of the usual caption.</param>
    /// <returns>By which it can be taken back.</returns>
    public NetworkQuestion Setup(string content, Action? onResend, Action? onRestart, string? textBtnResend = null, string? textBtnRestart = null)
    {
        var question = new NetworkQuestion(content, onResend, onRestart, textBtnResend, textBtnRestart);
        if (_questions.FindIndex(other => other.OnResend == onResend && other.OnRestart == onRestart) is >= 0 and var place)
            _questions[place] = question;
        else
            _questions.Add(question);
        if (_questions[0] == question)
            ShowFirst();
        return question;
    }

    /// <summary>Takes a question back that no longer has to be answered.</summary>
    public void Withdraw(NetworkQuestion? question)
    {
        if (question is not null && _questions.Remove(question))
            ShowFirst();
    }

    /// <summary>Takes all questions back.</summary>
    public void WithdrawAll()
    {
        _questions.Clear();
        Close();
    }

    void ShowFirst()
    {
        if (_questions is not [var question, ..])
        {
            Close();
            return;
        }
        textContent.Text = question.Content;
        Show(resendBtn, question.OnResend, question.ResendCaption, Resend);
        Show(restartBtn, question.OnRestart, question.RestartCaption, Restart);
        var isFailure = string.IsNullOrEmpty(question.ResendCaption);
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
            : TableManager.instance.GetTable<Entity_Message>(Entity_Message.ASSET_NAME) is { } texts
            ? VelmoraTableUtility.GetString(texts, usualCaption)! : _ownCaptions[button];
    }

    /// <summary>It is seen as soon as the picture behind it is there; one that is open already keeps its own.</summary>
    public override IEnumerator StartOpen()
    {
        if (Object.ActiveSelf)
            yield break;
        Open();
        (uiCanvasGroup.Alpha, uiCanvasGroup.Interactable) = (0, false);     // a second click was meant for the question before
        BlurBehind();
    }

    /// <summary>A question can be left by its second button, once it is seen. A failure has no way back.</summary>
    public override void GoBack()
    {
        if (Question.ActiveSelf && uiCanvasGroup.Interactable)
            OnClickCancel();
    }

    public void OnClickConfirm() => Answer(static question => question.OnResend);

    public void OnClickCancel() => Answer(static question => question.OnRestart);

    /// <summary>It is closed before anything happens, which may ask anew.</summary>
    void Answer(Func<NetworkQuestion, Action?> choice)
    {
        if (_questions is not [var answered, ..])
            return;
        _questions.RemoveAt(0);
        Close();
        ShowFirst();
        choice(answered)?.Invoke();
    }
}

/// <summary>What the <see cref="NetworkMsgBox"/> asks. A button without an action isn't there, one without a caption has the usual one.</summary>
public sealed class NetworkQuestion(string content, Action? onResend, Action? onRestart, string? resendCaption, string? restartCaption)
{
    internal string Content => content;
    internal Action? OnResend => onResend;
    internal Action? OnRestart => onRestart;
    internal string? ResendCaption => resendCaption;
    internal string? RestartCaption => restartCaption;
}
