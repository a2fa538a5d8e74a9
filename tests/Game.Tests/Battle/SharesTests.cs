/*
 * Pins down how Shares.Of splits deeds into whole percentages: thirds give 34, 33 and 33, and zero
 * deeds give zeros.
 */
using Xunit;

namespace Velmora.Game.Tests;

public sealed class SharesTests
{
    [Theory]
    [InlineData("1 1 1", "34 33 33")]
    [InlineData("5.5 3.9 0 0.6", "55 39 0 6")]
    [InlineData("999 1", "100 0")]
    [InlineData("0 0", "0 0")]
    public void The_shares_of_a_party_add_up(string deeds, string shares) =>
        Assert.Equal(shares, string.Join(' ', Shares.Of([.. deeds.Split(' ').Select(float.Parse)])));
}
