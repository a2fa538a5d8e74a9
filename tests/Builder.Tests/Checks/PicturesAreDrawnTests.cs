using Velmora.Builder.Bundles;
using Velmora.Builder.Checks;
using Xunit;

namespace Velmora.Builder.Tests.Checks;

public sealed class PicturesAreDrawnTests
{
    /// <summary>With nobody there to draw, everything that is named is missing.</summary>
    static readonly List<string> Missing = [.. new PicturesAreDrawn().Run(new Content(Repository.Root, makers: [])).Select(fault => fault.ToString())];

    [Theory]
    [InlineData("tables/Item.json:", "there is no icon_item i17001.")]
    [InlineData("tables/Skill.json:", "there is no icon_skill s03_fire_big.")]
    [InlineData("tables/PvpRank.json:2:", "there is no img_pvpzel zel1_b.")]
    [InlineData("tables/Dialog.json:", "there is no dialogbg hut.")]
    [InlineData("server/mall.json:2:", "there is no icon_store diamond1.")]
    public void Who_names_what_nobody_drew_is_told_where(string place, string fault) =>
        Assert.Contains(Missing, missing => missing.StartsWith($"content/{place}") && missing.EndsWith(fault));
}
