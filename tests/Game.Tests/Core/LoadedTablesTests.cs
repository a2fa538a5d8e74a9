/*
 * Checks two table lookups: the colour of an item's quality and the scenes one can travel to.
 */
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class LoadedTablesTests : GameTest
{
    /// <summary>
    /// Quality 5 is the last one with a colour here; 6 and -1 lie outside, fall back to white and
    /// write one error. Quality 0 is white as well, but without an error.
    /// </summary>
    [Theory]
    [InlineData(0, DefaultTextColor.White, 0)]
    [InlineData(5, DefaultTextColor.Gold, 0)]
    [InlineData(6, DefaultTextColor.White, 1)]
    [InlineData(-1, DefaultTextColor.White, 1)]
    public void Names_have_the_colour_of_their_quality(int quality, DefaultTextColor color, int errors)
    {
        Expect("找不到itemColor");
        var name = new SceneObject("name").Add<Label>();

        VelmoraTableUtility.SetColorByItemQuality(name, quality);

        Assert.Equal(CommonFunc.GetColorValue(color), name.Color);
        Assert.Equal(errors, Lines.Count(line => line == $"Error: 找不到itemColor={quality}"));
    }

    [Fact]
    public void One_travels_to_towns_only()
    {
        // The first scene has type 0 by default. Types 1 and 2 count as towns, 0 and 1000 do not.
        var scenes = new Entity_Scene { param = { new() { id = 1 }, new() { id = 2, type = 1 }, new() { id = 3, type = 2 }, new() { id = 4, type = 1000 } } };

        Assert.Equal([2, 3], VelmoraTableUtility.GetTownScene(scenes).Select(scene => scene.id));
    }
}
