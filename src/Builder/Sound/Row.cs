/*
 * Gives typed access to the cells of one table row. Text finds a cell by the name of its column
 * and is the base of the rest: Number, Numbers and Groups parse what it returns, and Two, Three
 * and Four unpack Numbers into tuples. What is missing or malformed ends in a ContentException
 * made from the file and line of the row.
 */
using System.Globalization;

namespace Velmora.Builder.Sound;

/// <summary>A line of a table in instruments.txt; its cells are found by the names of their columns.</summary>
public sealed class Row(string file, int line, string[] columns, string[] cells)
{
    public string Text(string column)
    {
        // IndexOf gives -1 for an unknown column, and a row may have fewer cells than columns;
        // both count as missing, like an empty cell.
        var at = Array.IndexOf(columns, column);
        return at >= 0 && at < cells.Length && cells[at].Length > 0 ? cells[at] : throw Fault($"\"{column}\" is missing");
    }

    public double Number(string column) => Parse(column, Text(column));

    public (double, double) Two(string column) => Numbers(column, 2) is var n ? (n[0], n[1]) : default;
    public (double, double, double) Three(string column) => Numbers(column, 3) is var n ? (n[0], n[1], n[2]) : default;
    public (double, double, double, double) Four(string column) => Numbers(column, 4) is var n ? (n[0], n[1], n[2], n[3]) : default;

    /// <summary>"280:3:12 460:5:14"; a dash for none.</summary>
    public List<double[]> Groups(string column, int count) => Text(column) == "-" ? [] : [.. Words(column)
        .Select(group => group.Split(':').Select(n => Parse(column, n)).ToArray())
        .Select(group => group.Length == count ? group : throw Fault($"\"{column}\" needs groups of {count} numbers"))];

    /// <summary>
    /// The count must match exactly: "5 30" passes for 2, but not for 3.
    /// </summary>
    public double[] Numbers(string column, int count) => Words(column).Select(n => Parse(column, n)).ToArray() is var numbers && numbers.Length == count
        ? numbers : throw Fault($"\"{column}\" needs {count} numbers");

    public ContentException Fault(string text) => SourceText.Fault(file, line, $"{text}.");

    string[] Words(string column) => Text(column).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    double Parse(string column, string text) => double.TryParse(text, CultureInfo.InvariantCulture, out var number)
        ? number : throw Fault($"\"{text}\" in \"{column}\" is no number");
}
