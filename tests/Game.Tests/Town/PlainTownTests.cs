/*
 * Checks that the plain town picks the next scene by the name of the button whose tween has ended.
 */
using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class PlainTownTests : StageTest
{
    [Theory]
    [InlineData("n067_loc", "s022")]
    [InlineData("n068_loc", "s003")]
    public void Its_ways_out_are_known_by_their_names(string exit, string leadsTo)
    {
        Expect($"scene/{leadsTo}", "holds nothing to play");        // which isn't there in this test
        var town = new SceneObject("town").Add<Scene_s012>();
        // A button that is no exit comes first and must lead nowhere; the scene named in the
        // failure message then shows where the exit led.
        town.OnModelButtonTweenComplete(new SceneObject("fountain").Add<ModelButton>());
        town.OnModelButtonTweenComplete(new SceneObject(exit).Add<ModelButton>());
        Player.WaitToSee($"場景載入失敗\n{leadsTo}", 30);
    }
}
