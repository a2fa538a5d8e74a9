using System.Globalization;
using Velmora.Builder.Bundles;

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

    void Add(string section, Row row)
    {
        var name = row.Text("name");
        if (section == "kit")
        {
            var tone = row.Numbers("tone", 5);
            var noise = row.Numbers("noise", 4);
            _kit[name[0]] = new(
                tone is null ? null : new(tone[0], tone[1], tone[2], tone[3], tone[4]),
                noise is null ? null : new(noise[0], noise[1], noise[2], noise[3]),
                row.Number("pan"), row.Number("level"));
            return;
        }
        _byName[name] = section switch
        {
            "tone" => new Tone(row.Number("slope"), row.Number("even"), row.Peaks(), row.Four("envelope"), row.Number("cut"),
                row.Three("vibrato"), row.Copies(), row.Number("breath"), row.Number("level")),
            "pluck" => new Pluck(row.Number("pick"), row.Number("slope"), row.Peaks(), row.Number("ring"), row.Number("damp"),
                row.Number("release"), row.Number("snap"), row.Number("level")),
            "bar" => new Bar(row.Partials(), row.Number("click"), row.Number("release"), row.Number("level")),
            _ => throw row.Fault($"there is no kind of instrument \"{section}\""),
        };
    }

    sealed class Row(string file, int line, string[] columns, string[] cells)
    {
        public string Text(string column)
        {
            var at = Array.IndexOf(columns, column);
            return at >= 0 && at < cells.Length && cells[at].Length > 0 ? cells[at] : throw Fault($"\"{column}\" is missing");
        }

        public double Number(string column) => Parse(column, Text(column));

        /// <summary>Null for a dash: there is none.</summary>
        public double[]? Numbers(string column, int count)
        {
            if (Text(column) == "-")
                return null;
            var numbers = Text(column).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(n => Parse(column, n)).ToArray();
            return numbers.Length == count ? numbers : throw Fault($"\"{column}\" needs {count} numbers");
        }

        public (double, double, double, double) Four(string column) => Needed(column, 4) is var n ? (n[0], n[1], n[2], n[3]) : default;
        public (double, double, double) Three(string column) => Needed(column, 3) is var n ? (n[0], n[1], n[2]) : default;
        public (int, double) Copies() => Needed("copies", 2) is var n ? ((int)n[0], n[1]) : default;
        public Peaks Peaks() => new([.. Groups("peaks", 2).Select(p => (p[0], p[1]))]);
        public List<(double, double, double)> Partials() => [.. Groups("partials", 3).Select(p => (p[0], p[1], p[2]))];

        public ContentException Fault(string text) => SourceText.Fault(file, line, text);

        double[] Needed(string column, int count) => Numbers(column, count) ?? throw Fault($"\"{column}\" is missing");

        IEnumerable<double[]> Groups(string column, int count) => Text(column).Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(group => group.Split(':').Select(n => Parse(column, n)).ToArray())
            .Select(group => group.Length == count ? group : throw Fault($"\"{column}\" needs groups of {count} numbers"));

        double Parse(string column, string text) => double.TryParse(text, CultureInfo.InvariantCulture, out var number)
            ? number : throw Fault($"\"{text}\" in \"{column}\" is no number.");
    }
}
