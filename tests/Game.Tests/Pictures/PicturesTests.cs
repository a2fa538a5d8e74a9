/*
 * Puts each sample screen of PictureBook on the stage, then fails on a logged error that a missing
 * icon or sound doesn't explain, and on a visible text too small to read.
 */
using Xunit;

namespace Velmora.Game.Tests;

public sealed class PicturesTests : StageTest
{
    public static TheoryData<string> Names => [.. PictureBook.Screens];

    [Theory, MemberData(nameof(Names))]
    public void Every_sample_can_be_shown_and_read(string name)
    {
        PictureBook.Set(Stage, name);

        Assert.DoesNotContain(Lines, static line => line.StartsWith("Error") && !IsElsewhere(line));
        Assert.Empty(Readability.Complaints());
    }

    /// <summary>Tests get screens and effects, but neither icons nor sounds.</summary>
    static bool IsElsewhere(string line) => line.Contains("/pack") || line.Contains("Sound name");
}
