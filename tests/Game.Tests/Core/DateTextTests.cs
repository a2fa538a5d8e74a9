/*
 * Checks how time spans become the texts a player reads, against a clock that stands still. The
 * constructor sets that clock to one UTC moment in a zone eight hours ahead and keeps the
 * repository's own Message table, so both must be in place before a test asks for a text. Dispose
 * puts the clock back before the base class cleans up.
 */
using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class DateTextTests : GameTest
{
    static readonly DateTime Now = new(2026, 12, 24, 10, 55, 0, DateTimeKind.Utc);

    public DateTextTests()
    {
        Clock.Use(() => Now, TimeZoneInfo.CreateCustomTimeZone("Taipei", TimeSpan.FromHours(8), null, null));
        TableManager.instance.Keep(DataTable.Read("Message", File.ReadAllBytes(Path.Combine(Repository.Root, "content", "tables", "Message.json"))));
    }

    public override void Dispose()
    {
        Clock.Use();
        base.Dispose();
    }

    /// <summary>
    /// The limits belong to the smaller unit: 3600 seconds are still 60 minutes and 7 days are
    /// still days. Half a second and a time in the future both give one second.
    /// </summary>
    [Theory]
    [InlineData(61 * 24 * 3600, "2026/10/24")]
    [InlineData(45 * 24 * 3600, "1個月前")]
    [InlineData(15 * 24 * 3600, "2周前")]
    [InlineData(10 * 24 * 3600, "1周前")]
    [InlineData(7 * 24 * 3600, "7天前")]
    [InlineData(36 * 3600, "1天前")]
    [InlineData(90 * 60, "1小時前")]
    [InlineData(3600, "60分鐘前")]
    [InlineData(30, "30秒前")]
    [InlineData(0.5, "1秒前")]
    [InlineData(-500, "1秒前")]
    public void How_long_ago(double seconds, string text) => Assert.Equal(text, VelmoraFormula.DateStringFromNow(Clock.LocalNow.AddSeconds(-seconds)));

    [Theory]
    [InlineData(0, true)]
    [InlineData(3600, false)]
    [InlineData(3601, true)]                                        // kept while the clock was wrong
    public void What_is_renewed_each_hour_is_never_older(int ahead, bool hasCome) =>
        Assert.Equal(hasCome, VelmoraFormula.HasCome(VelmoraFormula.UnixTimeNow() + ahead, length: 3600));

    /// <summary>
    /// 10:55 UTC plus eight hours is 18:55.
    /// </summary>
    [Fact]
    public void Seconds_since_1970_become_the_time_on_this_device() =>
        Assert.Equal(new DateTime(2026, 12, 24, 18, 55, 0), VelmoraFormula.UnixTimeToLocalDateTime(VelmoraFormula.UnixTimeNow()));
}
