using Xunit;

namespace Velmora.Protocol.Tests;

public sealed class FormulaTests
{
    [Theory]
    [InlineData(-5, 0)]
    [InlineData(0, 0)]
    [InlineData(1, 2)]
    [InlineData(60, 2)]
    [InlineData(61, 7)]
    [InlineData(3600, 70)]
    public void Diamonds_that_finish_a_craft(int seconds, int price) => Assert.Equal(price, VelmoraFormula.FastCraftDiamondAmount(seconds));

    [Theory]
    [InlineData(6, 7, 70)]
    [InlineData(6 + 23, 7, 70)]                 // the first day ends at six in the morning
    [InlineData(6 + 24, 6, 60)]
    [InlineData(6 + 5 * 24, 2, 20)]
    public void More_of_a_contract_is_paid_for_the_days_that_are_left(int hour, int days, int price)
    {
        foreach (var zone in (int[])[-8, 0, 8])
        {
            var midnight = VelmoraFormula.UnixTime(new DateTime(2026, 1, 5)) - zone * 3600;
            Assert.Equal((days, price), VelmoraFormula.ContractUpgrade(price: 70, days: 7, deadline: midnight + (6 + 6 * 24) * 3600,
                now: midnight + hour * 3600));
        }
    }

    [Theory]
    [InlineData(100, 0, 50, 100)]
    [InlineData(100, 10, 13, 85)]
    [InlineData(100, 10, 9, 100)]
    [InlineData(100, 10, 30, 0)]
    [InlineData(100, 10, 60, 0)]
    [InlineData(10, 5, 6, 10)]             // 9.5 goes to the even number
    public void Quests_below_the_players_level_teach_less(int exp, int questLevel, int level, int left) =>
        Assert.Equal(left, VelmoraFormula.DecayedExp(exp, questLevel, level));

    [Theory]
    [InlineData(-3, 1)]
    [InlineData(4, 1)]
    [InlineData(5, 2)]
    [InlineData(25, 6)]
    [InlineData(34, 6)]
    [InlineData(35, 7)]
    [InlineData(974, 29)]
    [InlineData(975, 30)]
    [InlineData(100000, 30)]
    public void Star_ranks(int point, int rank) => Assert.Equal(rank, VelmoraFormula.AttributeStarRank(point));

    // Level 1 is free, level 2 costs 60, level 3 costs 100.
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(59, 1, 59 / 60f)]
    [InlineData(60, 2, 0)]
    [InlineData(110, 2, 0.5f)]
    [InlineData(160, 3, 1)]
    [InlineData(999, 3, 1)]
    public void Levels_follow_from_experience(int exp, int level, float share)
    {
        var table = new Entity_Character { param = [new() { id = 0 }, new() { id = 1 }, new() { id = 2, exp = 60 }, new() { id = 3, exp = 100 }] };

        Assert.Equal((level, share), (VelmoraFormula.ExpToLevel(table, exp), VelmoraFormula.ExpToPercent(table, exp)));
    }

    [Fact]
    public void Unix_times_take_the_clock_as_it_stands()
    {
        var local = new DateTime(2026, 12, 24, 18, 55, 0, DateTimeKind.Local).AddMilliseconds(900);

        Assert.Equal(new DateTime(2026, 12, 24, 18, 55, 0, DateTimeKind.Utc), VelmoraFormula.UnixTimeToDateTime(VelmoraFormula.UnixTime(local)));
    }
}
