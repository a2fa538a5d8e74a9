using Velmora.Builder.Bundles;
using Xunit;

namespace Velmora.Builder.Tests.Checks;

public sealed class ContentTests
{
    [Fact]
    public void The_content_of_the_game_is_sound() => Assert.Empty(BuildCommand.Check(new Content(Repository.Root)));
}
