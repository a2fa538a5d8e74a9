/*
 * Reads a text of sections, each a [kind] line, a row of column names and rows of cells parted by
 * "|", into instruments and drums. The constructor walks the lines once and hands each row to Add,
 * which picks the type by the section. Lookups throw FormatException for an unknown name or
 * letter, and Performance adds the place.
 */
namespace Velmora.Builder.Sound;

/// <summary>The band: every instrument of instruments.txt by its name, every drum by its letter.</summary>
public sealed class Instruments
{
    readonly Dictionary<string, Instrument> _byName = [];
    readonly Dictionary<char, Drum> _kit = [];

    public Instruments(string file, string text)
    {
        var section = "";
        string[]? columns = null;
        foreach (var (line, number) in SourceText.Lines(text))
        {
            if (line.StartsWith('['))
            {
                (section, columns) = (line.Trim('[', ']'), null);
                continue;
            }
            var cells = line.Split('|', StringSplitOptions.TrimEntries);
            // A new section sets the columns back to null, so its first line is read as column
            // names.
            if (columns is null)
                columns = cells;
            else
                Add(section, new Row(file, number, columns, cells));
        }
    }

    public Instrument this[string name] => _byName.TryGetValue(name, out var instrument)
        ? instrument : throw new FormatException($"there is no instrument \"{name}\"");

    public Drum this[char letter] => _kit.TryGetValue(letter, out var drum)
        ? drum : throw new FormatException($"the kit has no \"{letter}\"");

    /// <summary>
    /// Order counts: a "body" row needs its instrument above it, and a repeated name replaces the
    /// earlier instrument, body included.
    /// </summary>
    void Add(string section, Row row)
    {
        var name = row.Text("name");
        if (section == "kit")
            _kit[name[0]] = new(row);
        else if (section == "body")
            (_byName.GetValueOrDefault(name) ?? throw row.Fault($"there is no instrument \"{name}\" above")).Body = new(row);
        else
            _byName[name] = section switch
            {
                "tone" => new Tone(row),
                "pluck" => new Pluck(row),
                "bar" => new Bar(row),
                _ => throw row.Fault($"there is no kind of instrument \"{section}\""),
            };
    }
}
