using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Answers every <see cref="EventID.SetBlurUICamera"/> with a blurred picture of all that is on the screen, each asker with one of its own.
/// A 0 names nobody and takes nothing back: a screen that has closed meanwhile isn't there for its answer.
/// </summary>
public sealed class VelmoraBlurUICamera : Component
{
    protected override void Created() => EventManager.RegisterEvent(EventID.SetBlurUICamera, OnSetBlurUICamera);

    protected override void Destroyed() => EventManager.UnRegisterEvent(EventID.SetBlurUICamera, OnSetBlurUICamera);

    static void OnSetBlurUICamera(int asker)
    {
        if (asker == 0)
            return;
        foreach (var screen in UICanvasBase.LoadedUIs)
            if (screen.IsClosing)
                screen.SetActive(false);                          // it isn't what lies behind the new one
        ScreenBlur.Ask(asker, BlurSource.SceneAndInterface, static (id, picture) => EventManager.Send(EventID.UpdateBlurUITexture, new(id, picture)));
    }
}
