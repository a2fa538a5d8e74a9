using Velmora.Builder.Bundles;
using Velmora.Builder.Checks;
using Xunit;

namespace Velmora.Builder.Tests.Checks;

public sealed class FightsAreInKeyTests
{
    [Fact]
    public void A_spell_that_clashes_with_the_music_is_named()
    {
        using var folder = new ContentFolder();
        var own = new Content(Repository.Root, []);
        foreach (var file in own.Files.Where(file => file.StartsWith("tables/") || file.StartsWith("music/") || file == "sounds/instruments.txt"))
            folder.Write(file, own.Read(file));
        folder.Write("sounds/sounds.txt", """
            [soundfx_chara_monster] loud -21
            heal | harp@480: dgd' + kit@300: w
            buff | harp@480: dg^g
            [soundfx_npc] loud -21
            door | harp@480: dg^g
            """);
        var fault = Assert.Single(new FightsAreInKey().Run(new Content(folder.Root, [])));
        Assert.Equal(("sounds/sounds.txt", 3), (fault.File, fault.Line));
        Assert.StartsWith("buff: plays a note that the key of music/0", fault.Text);
    }
}
