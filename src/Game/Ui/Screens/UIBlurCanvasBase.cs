using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A screen over a blurred picture of whatever lies behind it. <see cref="Open"/> asks for the picture; with it the screen fades in.</summary>
public abstract class UIBlurCanvasBase : UICanvasBase
{
    protected const float FADE_TIME = 0.3f, CLOSE_TIME = 0.14f;

    public override void Open()
    {
        MoveToFront();
        Tween.Kill(uiCanvasGroup);                                // it may still be closing
        SetActive(true);
        uiCanvasGroup.Alpha = 0;
        BlurBehind();
    }

    public override void Arrive() => Open();

    protected override void OnUpdateBlurUITexture(Texture picture)
    {
        if (!Object.ActiveSelf)
            return;
        base.OnUpdateBlurUITexture(picture);
        Run(StartOpen());
    }

    /// <summary>Runs when the picture is there.</summary>
    public override IEnumerator StartOpen()
    {
        uiCanvasGroup.Interactable = false;
        FadeIn(FADE_TIME).OnComplete(() =>
        {
            OpenComplete();
            uiCanvasGroup.Interactable = true;
        });
        yield break;
    }

    /// <summary>The screen can be seen whole; its controls react from now on.</summary>
    protected virtual void OpenComplete() { }

    public override IEnumerator StartClose()
    {
        uiCanvasGroup.Interactable = false;
        var fade = FadeOut(CLOSE_TIME);
        yield return fade;
        if (fade.IsComplete)
            Close();
    }

    protected Tween FadeIn(float time) => uiCanvasGroup.FadeTo(1, time);

    protected Tween FadeOut(float time) => uiCanvasGroup.FadeTo(0, time);
}
