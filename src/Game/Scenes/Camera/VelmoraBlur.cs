/*
 * Enabling hides the image and the canvas and sends the object's id as a request. The blurred
 * picture comes back through an event, and only then are both shown and faded in. Disabling sends
 * 0 in place of an id.
 */
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A part of a screen that shows a blurred picture of everything behind it, and its own content only with that.</summary>
public sealed class VelmoraBlur : Component
{
    const float FADE_TIME = 0.3f;

    public RawImage Img = null!;
    public Canvas? Canvas;
    public CanvasGroup? CanvasGroup;

    /// <summary>
    /// Color and alpha as they stood on creation; each answer overwrites the live values with white
    /// and 0, then fades back to these.
    /// </summary>
    Color _color;
    float _alpha;

    protected override void Created()
    {
        Canvas ??= Object.GetAbove<Canvas>();
        (_color, _alpha) = (Img.Color, CanvasGroup?.Alpha ?? 1);
        EventManager.RegisterEvent(EventID.UpdateBlurUITexture, OnBlurUI);
    }

    protected override void Destroyed() => EventManager.UnRegisterEvent(EventID.UpdateBlurUITexture, OnBlurUI);

    protected override void Enabled()
    {
        Img.IsEnabled = false;
        EventManager.Send(EventID.SetBlurUICamera, Object.Id);
        if (Canvas is not null)
            Canvas.IsEnabled = false;
    }

    protected override void Disabled() => EventManager.Send(EventID.SetBlurUICamera, 0);

    void OnBlurUI(BlurredPicture blurred)
    {
        // Answers carry the id of whoever asked, so one meant for another object, or arriving once
        // this is inactive, changes nothing here.
        if (blurred.Asker != Object.Id || !IsActive)
            return;
        (Img.Texture, Img.IsEnabled, Img.Color) = (blurred.Picture, true, Color.White);
        Img.ColorTo(_color, FADE_TIME);
        if (Canvas is not null)
            Canvas.IsEnabled = true;
        if (CanvasGroup is null)
            return;
        CanvasGroup.Alpha = 0;
        CanvasGroup.FadeTo(_alpha, FADE_TIME);
    }
}
