namespace Velmora.Builder.Sound;

/// <summary>Where everybody plays together: each instrument through its own wood, and all of them in one room.</summary>
public sealed class Hall(double seconds, bool loops)
{
    readonly Stage _heard = New(seconds, loops), _far = New(seconds, loops), _own = New(seconds, loops);

    public void Play(IEnumerable<(Instrument Instrument, Note Note)> notes)
    {
        foreach (var players in notes.GroupBy(played => (played.Instrument.Body, played.Instrument.Far)))
        {
            foreach (var (instrument, note) in players)
                instrument.Play(note with { Level = note.Level + instrument.Evenness(note.Pitch) }, _own);
            players.Key.Body?.Resound(_own);
            _heard.Add(_own, 1);
            _far.Add(_own, Instrument.FromDb(players.Key.Far));
            _own.Clear();
        }
    }

    /// <summary>Plays a sound in its middle.</summary>
    public void Play(ReadOnlySpan<float> sound)
    {
        _heard.Add(sound, 0, 0, 1);
        _far.Add(sound, 0, 0, 1);
    }

    /// <summary>All that was played, with what the room answered.</summary>
    public Stage Hear(Room room)
    {
        room.Answer(_far);
        _heard.Add(_far, 1);
        return _heard;
    }

    static Stage New(double seconds, bool loops) => new(Stage.Samples(seconds), loops);
}
