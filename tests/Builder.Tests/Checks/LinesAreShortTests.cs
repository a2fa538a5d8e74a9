using System.Globalization;
using System.Text.RegularExpressions;
using Velmora.Builder.Bundles;
using Xunit;

namespace Velmora.Builder.Tests.Checks;

public sealed partial class LinesAreShortTests
{
    [Fact]
    public void No_line_of_code_is_longer_than_editors_are_told()
    {
        var longest = int.Parse(Longest().Match(File.ReadAllText(Path.Combine(Repository.Root, ".editorconfig"))).Groups[1].Value,
            CultureInfo.InvariantCulture);
        Assert.Empty(
            from folder in (string[])["src", "tests", "bench"]
            from file in Directory.EnumerateFiles(Path.Combine(Repository.Root, folder), "*.cs", SearchOption.AllDirectories)
            where !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}")
            from line in File.ReadLines(file).Index()
            where line.Item.Length > longest
            select $"{file}:{line.Index + 1}");
    }

    [GeneratedRegex(@"max_line_length = (\d+)")]
    private static partial Regex Longest();
}
