using System.Text.RegularExpressions;
using Velmora.Builder.Bundles;
using Velmora.Builder.Texts;
using Xunit;

namespace Velmora.Builder.Tests.Checks;

/// <summary>What players read stands in content/, where it is checked, and where its letters are seen and drawn in advance.</summary>
public sealed partial class TextsStandInContentTests
{
    [Fact]
    public void The_games_code_says_nothing_by_itself() => Assert.Empty(
        from file in Directory.EnumerateFiles(Path.Combine(Repository.Root, "src", "Game"), "*.cs", SearchOption.AllDirectories)
        from text in Texts().Matches(NotForPlayers().Replace(File.ReadAllText(file), ""))
        where text.Value.Any(static letter => letter > '~' && !char.IsWhiteSpace(letter) && !Letters.Signs.Contains(letter))
        select $"{Path.GetFileName(file)}: {text.Value}");

    /// <summary>Comments, and what is written into the log or begins with a tag of its lines.</summary>
    [GeneratedRegex(@"//.*|""<b>\[[^""]*""|\bLog\.\w+\((?:[^;""]|""[^""]*"")*;")]
    private static partial Regex NotForPlayers();

    [GeneratedRegex(@"""[^""\n]*""")]
    private static partial Regex Texts();
}
