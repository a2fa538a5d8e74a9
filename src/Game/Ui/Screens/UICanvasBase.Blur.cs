using Velmora.Engine;

namespace Velmora.Game;

// The blurred picture of what lies behind a screen.
public abstract partial class UICanvasBase
{
    bool _isHearing;

    /// <summary>Asks for a picture of everything that is seen now; <see cref="OnUpdateBlurUITexture"/> gets it.</summary>
    protected void BlurBehind()
    {
        Hear();
        EventManager.Send(EventID.SetBlurUICamera, InstanceID);
    }

    /// <summary>Asks for a picture of the scene alone, which then stands still; <see cref="OnUpdateBlurTexture"/> gets it.</summary>
    protected void BlurScene()
    {
        Hear();
        EventManager.Send(EventID.SetBlurCamera, InstanceID);
    }

    /// <summary>Lets the scene go on after <see cref="BlurScene"/>.</summary>
    protected static void SharpenScene() => EventManager.Send(EventID.SetBlurCamera, 0);

    void Hear()
    {
        if (_isHearing)
            return;
        _isHearing = true;
        SubscribeEvent(EventID.UpdateBlurTexture, blurred =>
        {
            if (blurred.Asker == InstanceID)
                OnUpdateBlurTexture(blurred.Picture);
        });
        SubscribeEvent(EventID.UpdateBlurUITexture, blurred =>
        {
            if (blurred.Asker == InstanceID)
                OnUpdateBlurUITexture(blurred.Picture);
        });
    }

    /// <summary>Shows the scene, blurred, behind the screen.</summary>
    protected virtual void OnUpdateBlurTexture(Texture picture) => ShowBackground(picture);

    /// <summary>Shows everything else, blurred, behind the screen.</summary>
    protected virtual void OnUpdateBlurUITexture(Texture picture) => ShowBackground(picture);

    void ShowBackground(Texture picture)
    {
        if (imageBg is not null)
            (imageBg.Texture, imageBg.IsEnabled) = (picture, true);
    }
}
