using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>For whoever walks about in a hub, or stands in the way: it fades before it comes between the camera and what that has flown to.</summary>
public sealed class StepsAside : Component
{
    const float Near = 2;                                   // metres from the camera: too large for any picture
    const float Room = 2, FadeTime = 0.3f;                  // metres round whoever is filmed; seconds

    ModelRenderer _figure = null!;
    Material[] _looks = [];
    float _alpha;

    protected override void FirstActive()
    {
        _figure = Object.GetBelow<ModelRenderer>()!;
        _looks = Object.Get<VelmoraAvatar>() is null ? _figure.OwnMaterials() : _figure.Materials;      // a knight shares none
        Fade(0);
        EventManager.RegisterEvent(EventID.SetBlurCamera, OnSetBlurCamera);
    }

    protected override void Destroyed() => EventManager.UnRegisterEvent(EventID.SetBlurCamera, OnSetBlurCamera);

    /// <summary>A screen keeps a picture of this moment: there is no time to fade.</summary>
    void OnSetBlurCamera(int asker)
    {
        if (asker != 0 && Camera.Main is { } camera && IsInTheWay(camera.Object))
            Fade(0);
    }

    protected override void Step()
    {
        if (Camera.Main is not { } camera)
            return;
        var goal = IsInTheWay(camera.Object) ? 0 : 1;
        if (_alpha != goal)
            Fade(Math.Clamp(_alpha + (goal - 0.5f) * 2 * GameTime.Delta / FadeTime, 0, 1));
    }

    void Fade(float alpha)
    {
        _alpha = alpha;
        _figure.IsEnabled = alpha > 0;
        foreach (var look in _looks)
            look.Color = look.Color.WithAlpha(alpha);
    }

    bool IsInTheWay(SceneObject camera)
    {
        var seen = ModelButton.InView.Alive();
        if (seen is not null && (seen == Object || seen == Object.GetAbove<ModelButton>()?.Object))
            return false;
        var (way, ahead) = (Flat(Object.Position - camera.Position), Vector2.Normalize(Flat(camera.Forward)));
        var depth = Vector2.Dot(way, ahead);
        return way.Length() < Near || seen is not null && depth > 0 && depth < Vector2.Dot(Flat(seen.Position - camera.Position), ahead) + Room;
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
