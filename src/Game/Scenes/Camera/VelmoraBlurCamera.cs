using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Answers <see cref="EventID.SetBlurCamera"/> with a blurred picture of the scene. While a screen shows it, nothing of the scene is touched,
/// and soon it isn't drawn any more.
/// </summary>
[Needs(typeof(Camera)), Needs(typeof(SceneRaycaster))]
public sealed class VelmoraBlurCamera : Component
{
    const float Patience = 0.3f;                            // seconds, in which the screen fades in

    Routine? _freezing;

    protected override void Created() => EventManager.RegisterEvent(EventID.SetBlurCamera, OnSetBlurCamera);

    protected override void Destroyed() => EventManager.UnRegisterEvent(EventID.SetBlurCamera, OnSetBlurCamera);

    void OnSetBlurCamera(int asker)
    {
        _freezing?.Kill();
        Get<SceneRaycaster>()!.IsEnabled = asker == 0;
        if (asker == 0)
            Get<Camera>()!.IsEnabled = true;
        else
            _freezing = Run(StartFreezing(asker));
    }

    IEnumerator StartFreezing(int asker)
    {
        var isAnswered = false;
        Get<Camera>()!.IsEnabled = true;                    // it may still stand still for the screen before
        ScreenBlur.Ask(asker, BlurSource.Scene, (id, picture) =>
        {
            isAnswered = true;
            EventManager.Send(EventID.UpdateBlurTexture, new(id, picture));
        });
        yield return Wait.Seconds(Patience);
        yield return Wait.Until(() => isAnswered);
        Get<Camera>()!.IsEnabled = false;
    }
}
