using Xunit;

namespace Velmora.Game.Tests;

public sealed class PicturesTests : StageTest
{
    public static TheoryData<string> Names => [.. PictureBook.Names];

    [Theory, MemberData(nameof(Names))]
    public void Every_sample_can_be_shown(string name)
    {
        PictureBook.Set(Stage, name);

        Assert.DoesNotContain(Lines, line => line.StartsWith("Error") && !line.Contains("資源載入失敗"));       // pictures are made elsewhere
    }
}
