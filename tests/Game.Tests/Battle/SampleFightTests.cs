using Xunit;

namespace Velmora.Game.Tests;

public sealed class SampleFightTests : StageTest
{
    [Fact]
    public void What_is_shown_at_the_end_is_what_the_rules_say()
    {
        var fight = SampleFight.Begin(99);
        fight.IsAutoBattle = true;
        fight.Start();

        Player.WaitFor(() => fight.IsBattleEnd && fight.IsShown, "the end", atMost: 600);
        Assert.Equal(fight.Battle.deadList, fight.deadList.Select(unit => unit.Fighter));
        Assert.All(fight.characList, unit => Assert.Equal(unit.Fighter.HP, unit.HP));
        Assert.Equal(fight.Battle.dropInfo, fight.dropInfo);
    }
}
