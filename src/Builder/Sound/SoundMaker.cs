/*
 * Turns the texts of tunes and sound recipes into audio files. Clips is the common way in: it
 * pairs paths with a Play function that does the rendering only when called, and List wraps the
 * result in Qoa for each path. Faults builds the same tunes and recipes without playing them, so
 * that mistakes are found without rendering. Tunes and sounds share one set of instruments,
 * without which there are no clips at all.
 */
using System.Text;
using Velmora.Engine;

namespace Velmora.Builder.Sound;

/// <summary>Everything one hears: the tunes of content/music, and the sounds of content/sounds.</summary>
public sealed class SoundMaker : IMaker
{
    internal const string Band = "sounds/instruments.txt";
    const string Sounds = "sounds/sounds.txt";
    /// <summary>
    /// About 64 dB below full scale: 20 * log10(.0006) is -64.4.
    /// </summary>
    const double Silence = .0006;
    const double Width = 1.6, WideFrom = 250;    // Hz: the bass stays in the middle

    public IEnumerable<string> Code => ["Sound"];

    public IEnumerable<MadeFile> List(Content content) => Clips(content).SelectMany(clip =>
    {
        var file = new Lazy<byte[]>(() => Qoa.Write(clip.Play().ToSamples(), 2, Stage.Rate));    // once for all its names
        return clip.Paths.Select(path => new MadeFile(path, clip.From, () => file.Value) { Uses = [Band] });
    });

    /// <summary>A sound, where the game looks for it, and how it is played.</summary>
    internal sealed record Clip(IReadOnlyList<string> Paths, string From, Func<Stage> Play)
    {
        /// <summary>
        /// With two packs each name comes twice, since it is taken from the paths; the first is the
        /// first name in the first pack.
        /// </summary>
        public IEnumerable<string> Names => Paths.Select(path => Path.GetFileNameWithoutExtension(path)!);
    }

    internal static IEnumerable<Clip> Clips(Content content)
    {
        if (!content.Files.Contains(Band))
            return [];
        // The instruments are read when the first clip is played, and then shared. Lazy lets one
        // thread build them while others wait, which matters because clips are played in parallel.
        var band = new Lazy<Instruments>(() => new(Band, Read(content, Band)));
        return [.. Tunes(content).Select(file => TuneClip(file, Read(content, file), band)), .. SoundClips(content, band)];
    }

    /// <summary>Everything that can't be played.</summary>
    internal static IEnumerable<Fault> Faults(Content content)
    {
        Instruments band = null!;
        // Without instruments neither tunes nor recipes can be read, so this fault is reported
        // alone.
        if (Try(() => band = new(Band, Read(content, Band))) is { } silenced)
        {
            yield return silenced;
            yield break;
        }
        // Constructing the tune and its performance is enough to meet their faults. Reading stops
        // at the first one, so each text gives at most one fault per run.
        foreach (var file in Tunes(content))
            if (Try(() => _ = new Performance(new(file, Read(content, file)), band)) is { } fault)
                yield return fault;
        foreach (var sound in Entries(content))
            if (Try(() => _ = ReadRecipe(sound, band)) is { } fault)
                yield return fault;

        static Fault? Try(Action read)
        {
            try
            {
                read();
                return null;
            }
            catch (ContentException fault)
            {
                return fault.Faults[0];
            }
        }
    }

    internal static IEnumerable<(SoundList.Entry Sound, Recipe Recipe)> Recipes(Content content)
    {
        var band = new Instruments(Band, Read(content, Band));
        // The recipes are read while the result is enumerated, so a faulty one throws there and
        // not in this call.
        return Entries(content).Select(sound => (sound, ReadRecipe(sound, band)));
    }

    internal static Fault FaultOf(SoundList.Entry sound, string text) => new(Sounds, sound.Line, $"{sound.Names[0]}: {text}.");

    static List<SoundList.Entry> Entries(Content content) => new SoundList(Sounds, Read(content, Sounds)).Entries;

    static IEnumerable<string> Tunes(Content content) => content.Files.Where(file => file.StartsWith("music/") && file.EndsWith(".txt"));

    internal static string Read(Content content, string file) => Encoding.UTF8.GetString(content.Read(file));

    static Clip TuneClip(string file, string text, Lazy<Instruments> band) => new([$"soundbgm/pack/{Path.GetFileNameWithoutExtension(file)}.qoa"], text, () =>
    {
        var tune = new Tune(file, text);
        var performance = new Performance(tune, band.Value);
        // The order counts: the hall must have the notes before it is heard, and widening changes
        // the level, so loudness is measured and set after it.
        var hall = new Hall(performance.Length, loops: true);
        hall.Play(performance.Notes);
        var stage = hall.Hear(new(tune.Number("room"), tune.Number("wet")));
        stage.Widen(Width, WideFrom);
        Loudness.Set(stage, Loudness.Whole(stage), tune.Number("loud"));
        return stage;
    });

    /// <summary>
    /// The text given as From is made of the recipe and the loudness alone, so changes elsewhere in
    /// the list leave it as it was. Cutting comes after the loudness is set, because Silence is
    /// compared with the final level. A loop keeps its length, since its end has to meet its
    /// beginning.
    /// </summary>
    static IEnumerable<Clip> SoundClips(Content content, Lazy<Instruments> band) =>
        Entries(content).Select(sound => new Clip(PathsOf(sound), $"{sound.Recipe} {sound.Loud}", () =>
        {
            var stage = ReadRecipe(sound, band.Value).Play();
            Loudness.Set(stage, Loudness.Loudest(stage), sound.Loud);
            if (!stage.Loops)
                stage.CutTo(Audible(stage));
            return stage;
        }));

    /// <summary>
    /// Two packs and two names make four paths, pack by pack.
    /// </summary>
    static string[] PathsOf(SoundList.Entry sound) => [.. sound.Packs.SelectMany(pack => sound.Names.Select(name => $"{pack}/pack/{name}.qoa"))];

    /// <summary>
    /// A recipe reports its mistakes as FormatException, which knows no place in the file; here the
    /// line and the first name of the sound are added.
    /// </summary>
    static Recipe ReadRecipe(SoundList.Entry sound, Instruments band)
    {
        try
        {
            return new(sound.Recipe, band);
        }
        catch (FormatException fault)
        {
            throw new ContentException([FaultOf(sound, fault.Message)]);
        }
    }

    /// <summary>Samples until a sound has died away.</summary>
    static int Audible(Stage stage)
    {
        var end = stage.Length;
        // Both channels must be quiet for a sample to go. At least one sample stays, even if
        // everything is silent.
        while (end > 1 && Math.Abs(stage.Left[end - 1]) < Silence && Math.Abs(stage.Right[end - 1]) < Silence)
            end--;
        return end;
    }
}

/// <summary>
/// Answers with no faults where there are no instruments, just as Clips then offers nothing.
/// </summary>
sealed class SoundsCanBePlayed : IContentCheck
{
    public IEnumerable<Fault> Run(Content content) => content.Files.Contains(SoundMaker.Band) ? SoundMaker.Faults(content) : [];
}
