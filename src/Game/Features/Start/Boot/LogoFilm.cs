using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The makers' film: its animator's first movement. A tap ends it.</summary>
[Needs(typeof(Animator))]
public sealed class LogoFilm : Component, IPointerClick
{
    public bool IsPlaying => Object.IsActive;

    public void Play() => SetActive(true);

    protected override void Step()
    {
        if (Get<Animator>()!.State is null or { NormalizedTime: >= 1 })
            SetActive(false);
    }

    public void OnPointerClick(PointerEvent e) => SetActive(false);
}
