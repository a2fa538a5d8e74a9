/*
 * Follows the change from evening to day in a small town read from markup: `ShowEvening` leaves
 * the dusk alone, and `Begin` brings in the day beside it until only the day is left.
 */
using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class DaybreakTests : GameTest
{
    /// <summary>
    /// The dusk starts inactive, so the first assertion holds only if `ShowEvening` swaps the two.
    /// </summary>
    const string Town = """
        <Daybreak>
          <Object name="day"><SceneLight preset="town"/></Object>
          <Object name="dusk" active="false"><SceneLight preset="dusk"/><SceneLamp color="FFB45A"/></Object>
        </Daybreak>
        """;

    [Fact]
    public void The_evening_of_the_title_ends_in_daylight()
    {
        var town = Markup.Read(Town, "town").Copy(null, active: true).Get<Daybreak>()!;
        var player = new TestPlayer(Host);

        town.ShowEvening();
        Assert.True(town.dusk!.IsActive && !town.day!.IsActive);

        town.Begin(seconds: 1);
        player.Wait(.5f);
        Assert.True(town.dusk.IsActive && town.day.IsActive);               // there is always a sky
        Assert.InRange(town.day.GetBelow<SceneLight>()!.Share, .1f, .9f);

        // Makes 1.5 s in all, past the one second of the change.
        player.Wait(1);
        Assert.True(town.day.IsActive && !town.dusk.IsActive);
        Assert.Equal(1, town.day.GetBelow<SceneLight>()!.Share);
    }
}
