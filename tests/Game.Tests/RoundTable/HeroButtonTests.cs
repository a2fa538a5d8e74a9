using Xunit;

namespace Velmora.Game.Tests;

public sealed class HeroButtonTests
{
    [Theory]
    [InlineData(7, 0)]
    [InlineData(10, 0)]
    [InlineData(11, 1)]
    [InlineData(22, 3)]
    [InlineData(23, 4)]
    [InlineData(2, 4)]
    [InlineData(3, 5)]
    [InlineData(6, 5)]
    public void Each_time_of_day_has_its_own_stories(int hour, int period) => Assert.Equal(period, HeroButton.PeriodAt(hour));
}
