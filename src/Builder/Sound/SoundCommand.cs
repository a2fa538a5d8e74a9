/*
 * Plays the clips that SoundMaker.Clips offers and writes them as WAV files into the folder given
 * first. Run picks the clips and renders them in parallel, and ToWav puts a header of 44 bytes
 * before the 16-bit samples.
 */
using System.Diagnostics;

namespace Velmora.Builder.Sound;

/// <summary>Renders sounds into WAV files, so that their maker can hear them at once.</summary>
public static class SoundCommand
{
    const string Help = "sound FOLDER [NAME ...]   renders all tunes and sounds, or some of them, as WAV files";

    public static int Run(string[] args)
    {
        if (args.Length == 0)
        {
            Console.Error.WriteLine(Help);
            return 1;
        }
        Directory.CreateDirectory(args[0]);
        var clips = SoundMaker.Clips(new Content(Repository.Root, []));
        // Without names every clip is taken, else those that have at least one of the names. A
        // clip with several names is written once, under its first.
        Parallel.ForEach(clips.Where(clip => args.Length == 1 || clip.Names.Intersect(args).Any()), clip =>
        {
            var watch = Stopwatch.StartNew();
            var stage = clip.Play();
            File.WriteAllBytes(Path.Combine(args[0], clip.Names.First() + ".wav"), ToWav(stage.ToSamples()));
            Console.WriteLine($"{clip.Names.First(),-12} {(double)stage.Length / Stage.Rate,6:0.00} s, rendered in {watch.Elapsed.TotalSeconds:0.00} s");
        });
        return 0;
    }

    static byte[] ToWav(short[] samples)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        // The bytes after this number: 36 for the rest of the header, and 2 for each sample.
        writer.Write(36 + samples.Length * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(Stage.Rate);
        // Bytes per second: two channels of 2 bytes each.
        writer.Write(Stage.Rate * 4);
        writer.Write((short)4);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples.Length * 2);
        foreach (var sample in samples)
            writer.Write(sample);
        return file.ToArray();
    }
}
