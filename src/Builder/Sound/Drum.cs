namespace Velmora.Builder.Sound;

/// <summary>One piece of the kit: a sliding sine, noise between two frequencies, or both.</summary>
public sealed class Drum(Drum.Skin? skin, Drum.Rattle? rattle, double pan, double level) : Instrument(level)
{
    public readonly record struct Skin(double From, double To, double Slide, double Ms, double Db);
    public readonly record struct Rattle(double Low, double High, double Ms, double Db);

    public override void Play(Note note, Stage stage)
    {
        var sound = Desk(Math.Max(skin?.Ms ?? 0, rattle?.Ms ?? 0) * 1.2 / 1000);
        if (skin is { } s)
        {
            var (phase, slide, volume) = (0.0, s.From - s.To, .5 * FromDb(s.Db));
            var (slower, softer) = (Math.Exp(-3 / Samples(s.Slide)), FromDb(-60 / Samples(s.Ms)));
            for (var i = 0; i < sound.Length; i++, slide *= slower, volume *= softer)
            {
                phase += Math.Tau / Stage.Rate * (s.To + slide);
                sound[i] += (float)(Math.Sin(phase) * volume * Math.Min(1, i / Samples(1)));
            }
        }
        if (rattle is { } r)
        {
            var noise = new Noise(note.Number);
            var high = new Filter(Pass.High, 1.4);
            var low = new Filter(Pass.Low, 1.4);
            high.Tune(r.Low);
            low.Tune(r.High);
            var (volume, decay) = ((float)(.5 * FromDb(r.Db)), (float)FromDb(-60 / Samples(r.Ms)));
            for (var i = 0; i < sound.Length; i++, volume *= decay)
                sound[i] += low.Next(high.Next(noise.Next())) * volume;
        }
        stage.Add(sound, Stage.Samples(note.Start), note.Pan + pan, Gain(note));
    }

    static double Samples(double ms) => ms / 1000 * Stage.Rate;
}
