namespace Velmora.Builder.Sound;

/// <summary>Nobody plays like a clock: a hand drifts, and no note is quite like the last. The strings of a chord stay together.</summary>
/// <param name="loose">Seconds by which it is off now and then.</param>
sealed class Hand(double loose)
{
    const double Chord = .02;

    double _drift, _off, _last = double.MinValue;

    public Note Play(Note note)
    {
        var chance = new Noise(note.Number);
        if (Math.Abs(note.Start - _last) > Chord)
        {
            _drift = .75 * _drift + loose * chance.Next();
            _off = _drift + loose * chance.Next();
        }
        _last = note.Start;
        return note with { Start = note.Start + _off, Force = note.Force + .8 * chance.Next() };
    }
}
