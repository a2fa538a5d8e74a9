using Velmora.Builder.Bundles;
using Velmora.Builder.Sound;
using Velmora.Engine;
using Xunit;

namespace Velmora.Builder.Tests.Sound;

public sealed class SoundMakerTests
{
    static readonly Dictionary<string, MadeFile> Made = new SoundMaker().List(new Content(Repository.Root, [])).ToDictionary(file => file.Path);

    [Fact]
    public void All_that_the_game_asks_for_is_there()
    {
        string[] ui = ["btn_click", .. new[] { 1, 2, 3, 6, 7, 8, 9, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26 }.Select(n => $"sound{n:000}")];
        string[] wanted =
        [
            .. Enumerable.Range(1, 15).Select(n => $"soundbgm/pack/{n:000}.qoa"),
            .. ui.Select(name => $"soundfx_ui/pack/{name}.qoa"),
            "soundfx_env/pack/s006_show01.qoa", "soundfx_env/pack/s006_show02.qoa",
            "soundfx_chara_monster/pack/hurt_G.qoa", "soundfx_chara_monster/pack/death_B.qoa",
        ];
        Assert.Empty(wanted.Except(Made.Keys));
    }

    [Fact]
    public void A_sound_comes_out_the_same_each_time_and_can_be_played()
    {
        var click = Made["soundfx_ui/pack/btn_click.qoa"];
        var file = click.Make();
        Assert.Equal(file, click.Make());

        var samples = new short[Qoa.FrameSamples * 2];
        new Qoa(file).Read(0, samples);
        Assert.InRange(samples.Max(), 500, 20000);
    }

    [Theory]
    [InlineData("sni440 l90", "\"sni440\"")]
    [InlineData("sin440 q90", "\"q90\" is not understood")]
    [InlineData("marimba@400: aHe", "\"He\" is no note")]
    [InlineData("kazoo@400: a", "no instrument \"kazoo\"")]
    public void A_recipe_that_can_not_be_played_is_refused(string recipe, string fault)
    {
        var band = new Instruments("instruments.txt", File.ReadAllText(Path.Combine(Repository.Root, "content/sounds/instruments.txt")));
        Assert.Contains(fault, Assert.Throws<FormatException>(() => new Recipe(recipe, band)).Message);
    }
}
