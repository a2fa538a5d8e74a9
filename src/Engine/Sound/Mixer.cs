namespace Velmora.Engine;

/// <summary>Adds up everything that sounds. The game starts and stops voices, the device's thread takes what comes out.</summary>
static class Mixer
{
    const int MostVoices = 32;
    const float Knee = .8f;

    static readonly Lock Gate = new();
    static readonly Voice[] Voices = [.. Enumerable.Range(0, MostVoices).Select(_ => new Voice())];
    static long _started;

    /// <summary>Tells measurements what begins, and how much louder than recorded.</summary>
    internal static event Action<SoundClip, float>? Began;

    /// <summary>Lets bundles hold sounds.</summary>
    public static void Start()
    {
        foreach (var ending in new[] { ".qoa", ".wav", ".ogg", ".mp3", ".flac" })
            AssetKinds.Add(ending, file => SoundClip.Decode(file.Bytes, ending), clip => clip);
    }

    /// <summary>When all voices are taken, the oldest passing sound makes room.</summary>
    public static void Play(SoundSource source, SoundClip clip, int from, float factor, float pace, bool loops, bool isMain)
    {
        lock (Gate)
        {
            var voice = Voices[0];
            foreach (var other in Voices)
                if (Rank(other) < Rank(voice))
                    voice = other;
            voice.Start(source, clip, from, factor, pace, loops, isMain, ++_started);
        }
        Began?.Invoke(clip, source.Volume * factor);

        static long Rank(Voice voice) => voice.IsFree ? -1 : voice.IsPassing ? voice.Started : long.MaxValue;
    }

    public static void Stop(SoundSource source, bool mainOnly)
    {
        lock (Gate)
            foreach (var voice in Voices)
                if (voice.Source == source && (voice.IsMain || !mainOnly))
                    voice.Stop();
    }

    /// <summary>At which sample of its own clip a source is; null when it plays none.</summary>
    public static int? PositionOf(SoundSource source)
    {
        lock (Gate)
            foreach (var voice in Voices)
                if (voice.Source == source && voice.IsMain)
                    return voice.Position;
        return null;
    }

    /// <summary>Fills a piece of the stream, left and right side by side, from -1 to 1.</summary>
    public static void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (Gate)
            foreach (var voice in Voices)
                voice.Mix(stereo);
        foreach (ref var sample in stereo)
            sample = Soften(sample / 32768);
    }

    public static void Reset()
    {
        lock (Gate)
            foreach (var voice in Voices)
                voice.Clear();
    }

    /// <summary>Bends what gets too loud, which sounds better than cutting it off.</summary>
    static float Soften(float sample) => MathF.Abs(sample) <= Knee
        ? sample
        : MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((MathF.Abs(sample) - Knee) / (1 - Knee)), sample);
}
