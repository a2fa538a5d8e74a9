namespace Velmora.Engine;

/// <summary>Plays one clip, once or for ever, and beside it any number of short ones. Silent when hidden.</summary>
public sealed class SoundSource : Component
{
    /// <summary>What <see cref="Play"/> plays.</summary>
    public SoundClip? Clip;

    /// <summary>Of everything that it plays, also of what plays already: 1 is as recorded.</summary>
    public float Volume = 1;

    public bool IsLooping;

    /// <summary>Begins by itself whenever it is shown.</summary>
    public bool PlaysWhenShown;

    /// <summary>Whether its own clip plays.</summary>
    public bool IsPlaying => Mixer.PositionOf(this) is not null;

    /// <summary>Seconds since its own clip began; 0 when it doesn't play.</summary>
    public float Position => (float)(Mixer.PositionOf(this) ?? 0) / SoundClip.Rate;

    /// <summary>Plays its clip from the beginning, in place of what it played.</summary>
    public void Play() => Play(Clip);

    /// <summary>
    /// Takes a clip as its own and plays it from a <see cref="Position"/> on; null only ends the last one. Above 1 the factor makes it louder than recorded.
    /// </summary>
    public void Play(SoundClip? clip, float factor = 1, float from = 0)
    {
        Stop();
        Clip = clip;
        if (clip is not null)
            Begin(clip, (int)(from * SoundClip.Rate) % clip.Samples, factor, pace: 1, IsLooping, isMain: true);
    }

    public void Stop() => Mixer.Stop(this, mainOnly: true);

    /// <summary>Plays a clip once, beside all others. Above 1 the pace makes it shorter and higher.</summary>
    public void PlayOnce(SoundClip clip, float factor = 1, float pace = 1) => Begin(clip, from: 0, factor, pace, loops: false, isMain: false);

    void Begin(SoundClip clip, int from, float factor, float pace, bool loops, bool isMain)
    {
        if (IsActive)
            Mixer.Play(this, clip, from, factor, pace, loops, isMain);
    }

    protected override void Enabled()
    {
        if (PlaysWhenShown)
            Play();
    }

    protected override void Disabled() => Mixer.Stop(this, mainOnly: false);
}
