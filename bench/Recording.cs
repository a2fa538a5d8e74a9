/*
 * Collects what the mixer puts out and turns it into figures. Begin opens an empty recording for a
 * place, Add counts a sound that starts, Write mixes and stores one frame, and Print reports once
 * the place is full. The greatest factors and the longest gap outlive Begin, because PrintLoudest
 * and PrintGap report on the whole run. LearnNames has to come before any printing of names.
 */
using System.Text;
using Velmora.Builder.Bundles;
using Velmora.Builder.Sound;
using Velmora.Engine;
using Velmora.Game;

namespace Velmora.Bench;

/// <summary>What the mixer writes, frame by frame, and the sounds that it is made of.</summary>
sealed class Recording
{
    const string List = "sounds/sounds.txt";
    const int Loudest = 10, Often = 3;
    /// <summary>
    /// As a level this is 20 * log10(0.003), about -50 dB.
    /// </summary>
    const float Silence = .003f;

    /// <summary>
    /// Left and right alternate. Doubling after the cast keeps the length even, so reading in pairs
    /// stays within the array.
    /// </summary>
    readonly float[] _frame = new float[(int)(SoundClip.Rate * HeadlessHost.FrameTime) * 2];

    readonly Dictionary<SoundClip, string> _names = [];

    /// <summary>The greatest factor with which each was played.</summary>
    readonly Dictionary<SoundClip, float> _sounds = [];

    /// <summary>How often each was played in this place.</summary>
    readonly Dictionary<SoundClip, int> _times = [];

    /// <summary>
    /// With length zero it is full from the start, so frames written before the first Begin are
    /// mixed but not stored.
    /// </summary>
    Builder.Sound.Stage _place = new(0, loops: false);
    bool _hasBegun;
    int _at, _gap, _longestGap;                              // samples, frames

    public bool IsFull => _at >= _place.Length;

    public void Begin(int seconds)
    {
        (_place, _at) = (new(seconds * SoundClip.Rate, loops: false), 0);
        _times.Clear();
    }

    public void Add(SoundClip clip, float factor)
    {
        _times[clip] = _times.GetValueOrDefault(clip) + 1;
        _sounds[clip] = Math.Max(factor, _sounds.GetValueOrDefault(clip));
    }

    public void Write()
    {
        Mixer.Mix(_frame);
        var isHeard = _frame.Max(Math.Abs) > Silence;
        _hasBegun |= isHeard;
        // Quiet before the first heard sound doesn't count. After that, three quiet frames and a
        // loud one take the gap to 3 and back to 0, while the longest stays 3.
        _gap = isHeard || !_hasBegun ? 0 : _gap + 1;
        _longestGap = Math.Max(_longestGap, _gap);
        for (var i = 0; i < _frame.Length && !IsFull; i += 2, _at++)
            (_place.Left[_at], _place.Right[_at]) = (_frame[i], _frame[i + 1]);
    }

    public void Print(string place)
    {
        Console.WriteLine($"sound.{place}.lufs: {Loudness.Whole(_place):0.0}");
        Console.WriteLine($"sound.{place}.loudest_lufs: {Loudness.Loudest(_place):0.0}");
        // A highest sample of 0.5 gives -6.0.
        Console.WriteLine($"sound.{place}.peak_db: {20 * Math.Log10(Math.Max(_place.Left.Max(Math.Abs), _place.Right.Max(Math.Abs))):0.0}");
        Console.WriteLine($"sound.{place}.sounds_min: {InMinute(_times.Values.Sum()):0}");
        foreach (var (clip, times) in _times.OrderByDescending(static sound => sound.Value).Take(Often))
            Console.WriteLine($"sound.{place}.often.{_names.GetValueOrDefault(clip)}: {InMinute(times):0.0}");
    }

    /// <summary>
    /// The length is in samples, so 45 starts in a place of five minutes give 9.
    /// </summary>
    float InMinute(int times) => times * 60f * SoundClip.Rate / _place.Length;

    public void PrintGap() => Console.WriteLine($"sound.gap_s: {_longestGap * HeadlessHost.FrameTime:0.0}");

    /// <summary>Reads all sounds once, to know them when they are heard.</summary>
    public void LearnNames(Game.Tests.Stage stage)
    {
        var file = Path.Combine(Repository.Root, "content", List);
        // A clip that is reached by several names keeps the first. The names arrive in callbacks,
        // so the wait at the end gives them time to come in.
        foreach (var sound in new SoundList(List, File.ReadAllText(file, Encoding.UTF8)).Entries)
            foreach (var pack in sound.Packs)
                foreach (var name in sound.Names)
                    ResourceManager.Load<SoundClip>($"{pack}/pack", name, (_, _, clip) => _names.TryAdd(clip!, name));
        stage.Player.Wait(2);
    }

    /// <summary>Each as loud as it was ever played.</summary>
    /// <param name="voices">How the names of voices begin.</param>
    public void PrintLoudest(string[] voices)
    {
        // Clips without a learned name are left out. The factor is added as decibels: a clip of
        // -14 LUFS played at 0.5 comes to -20.0.
        var heard = _sounds.Where(sound => _names.ContainsKey(sound.Key))
            .Select(sound => (Name: _names[sound.Key], Loud: LoudnessOf(sound.Key) + 20 * Math.Log10(sound.Value)))
            .OrderByDescending(static sound => sound.Loud).ToList();
        foreach (var (name, loud) in heard.Take(Loudest))
            Console.WriteLine($"sound.top.{name}: {loud:0.0}");
        // The list is sorted, so the first match is the loudest voice. Without a match Find gives
        // a tuple whose name is null, and nothing is printed.
        if (heard.Find(sound => Array.Exists(voices, sound.Name.StartsWith)) is { Name: not null } voice)
            Console.WriteLine($"sound.voice.{voice.Name}: {voice.Loud:0.0}");
    }

    static double LoudnessOf(SoundClip clip)
    {
        // Decodes the clip at full volume. The loop moves on by what Read returns, so the counts
        // must add up to clip.Samples; a part of 16384 becomes 0.5.
        var (whole, part, at) = (new Builder.Sound.Stage(clip.Samples, loops: false), new short[Qoa.FrameSamples * 2], 0);
        for (var next = 0; at < clip.Samples; next++)
            for (int i = 0, count = clip.Read(next, part); i < count; i++, at++)
                (whole.Left[at], whole.Right[at]) = (part[i * 2] / 32768f, part[i * 2 + 1] / 32768f);
        return Loudness.Loudest(whole);
    }
}
