using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// What a place sounds like by itself, also while its music rests. It comes and goes with the loading screen.
/// <code>&lt;Ambience clip="soundfx_env/pack#wind"/&gt;</code>
/// </summary>
[Needs(typeof(SoundSource))]
public sealed class Ambience : Component
{
    const float FadeTime = 1.5f;                            // seconds

    public SoundClip Clip = null!;

    SoundSource _source = null!;
    float _share;

    protected override void FirstActive()
    {
        _source = Get<SoundSource>()!;
        (_source.Volume, _source.IsLooping) = (0, true);
        _source.Play(Clip);
    }

    protected override void Step()
    {
        var step = GameTime.Delta / FadeTime;
        _share = Math.Clamp(_share + (VelmoraUIRoot.instance.uiLoading.Object.IsActive ? -step : step), 0, 1);
        _source.Volume = _share * AudioManager.instance.audioSourceSoundFx!.Volume;
    }
}
