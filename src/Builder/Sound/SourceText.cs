namespace Velmora.Builder.Sound;

/// <summary>What the texts of music and sounds have in common.</summary>
static class SourceText
{
    /// <summary>Lines that say something, counted from 1: no blank ones, and no remarks.</summary>
    public static IEnumerable<(string Text, int Line)> Lines(string text) => text.Split('\n')
        .Select((line, i) => (Text: line.Trim(), i + 1))
        .Where(line => line.Text.Length > 0 && line.Text[0] != ';');

    public static ContentException Fault(string file, int line, string text) => new([new Fault(file, line, text)]);
}
