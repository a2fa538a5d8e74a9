using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The title lies over an evening with friends. While the player comes down into the town, the sun rises on a new day.</summary>
public sealed class Daybreak : Component
{
    /// <summary>Each with its own sky, windows, light and lamps.</summary>
    public SceneObject? dusk, day;

    public void ShowEvening()
    {
        if (day is null || dusk is null)
            return;
        foreach (var shown in dusk.AllBelow<ModelRenderer>())
            shown.OwnMaterials();               // they fade, but not wherever else they are seen
        Show(0);
        day.SetActive(false);
        dusk.SetActive(true);
    }

    public void Begin(float seconds)
    {
        if (dusk is not { ActiveSelf: true } || day is null)
            return;
        day.SetActive(true);                    // after the evening, so that it is drawn over it
        Show(0);
        foreach (var sparks in dusk.AllBelow<ParticleSystem>())
            sparks.Stop();
        Tween.To(static () => 0f, Show, 1, seconds).WithEase(Ease.InOutSine).WithTarget(Object).OnEnd(() =>
        {
            Show(1);
            dusk.Alive()?.SetActive(false);
        });
    }

    /// <summary>The new sky comes first, then the old one goes: there is always one.</summary>
    void Show(float share)
    {
        Fade(day!, share / .6f);
        Fade(dusk!, (1 - share) / .6f);
        if (day!.GetBelow<SceneLight>() is { } sun)
            sun.Share = share;
        foreach (var lamp in dusk!.AllBelow<SceneLamp>())
            lamp.Color = lamp.Color.WithAlpha(1 - share);
    }

    static void Fade(SceneObject hour, float alpha)
    {
        foreach (var shown in hour.AllBelow<ModelRenderer>())
            foreach (var material in shown.Materials)
                material.Color = material.Color.WithAlpha(Math.Clamp(alpha, 0, 1));
    }
}
