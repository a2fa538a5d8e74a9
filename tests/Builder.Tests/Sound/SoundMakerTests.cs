/*
 * Compares the files that SoundMaker lists with the names that the game asks for, then unpacks
 * made files to measure their loudness, their peaks and the seam of a loop. Made maps each path to
 * the entry whose Make gives the bytes; the tests of loudness and peaks read through Content
 * instead. Hear turns the packed bytes into a Stage, which is what Loudness measures. Recipes with
 * a mistake have to be refused with a message that names it.
 */
using System.Text;
using Velmora.Builder.Bundles;
using Velmora.Builder.Figures;
using Velmora.Builder.Sound;
using Velmora.Engine;
using Xunit;

namespace Velmora.Builder.Tests.Sound;

public sealed class SoundMakerTests
{
    /// <summary>
    /// Two sounds with the same path would throw here, and every test of this class would fail.
    /// </summary>
    static readonly Dictionary<string, MadeFile> Made = new SoundMaker().List(new Content(Repository.Root, [])).ToDictionary(file => file.Path);

    [Fact]
    public void All_that_the_game_asks_for_is_there()
    {
        // The numbers have gaps on purpose of the list: sound004, sound005 and sound010 are not
        // asked for.
        string[] ui = ["btn_click", "thing", "open", "tab", "on", "off", "coin", "levelup", "ours", "theirs",
            .. new[] { 1, 2, 3, 6, 7, 8, 9, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26 }.Select(n => $"sound{n:000}")];
        string[] wanted =
        [
            .. Enumerable.Range(1, 15).Select(n => $"soundbgm/pack/{n:000}.qoa"),
            .. ui.Select(name => $"soundfx_ui/pack/{name}.qoa"),
            .. from blow in (string[])["critical", "dodge", "heal", "stun", "say_G", "say_B", "say2_G", "say2_B", "say3_G", "say3_B"]
                select $"soundfx_chara_monster/pack/{blow}.qoa",
            "soundfx_env/pack/s006_show01.qoa", "soundfx_env/pack/s006_show02.qoa",
            .. from move in (string[])["hurt", "death"] from who in (string[])["G", "B", "N", "u001", "u002", "u003"]
                select $"soundfx_chara_monster/pack/{move}_{who}.qoa",
            .. from move in (string[])["common", "strike", "area", "cast", "activate", "hurt", "death"] from monster in Monsters.All
               select $"soundfx_chara_monster/pack/{move}_{monster.Name}.qoa",
        ];
        // Only missing files fail; the maker may list more than is asked for.
        Assert.Empty(wanted.Except(Made.Keys));
    }

    [Fact]
    public void A_sound_comes_out_the_same_each_time_and_can_be_played()
    {
        var click = Made["soundfx_ui/pack/btn_click.qoa"];
        var file = click.Make();
        // Whatever chance goes into a sound has to start afresh with each call, or the bytes would
        // differ.
        Assert.Equal(file, click.Make());

        // Left and right take turns, so a frame needs two numbers for each sample.
        var samples = new short[Qoa.FrameSamples * 2];
        new Qoa(file).Read(0, samples);
        Assert.InRange(samples.Max(), 500, 20000);
    }

    [Fact]
    public void Tunes_are_as_loud_as_asked_and_begin_again_without_a_click()
    {
        var content = new Content(Repository.Root, [new SoundMaker()]);
        var tunes = content.Files.Where(file => file.StartsWith("music/0")).ToList();
        // The tunes match the packs 001 to 015 above. Without this count an empty list would pass
        // the loop below.
        Assert.Equal(15, tunes.Count);
        Parallel.ForEach(tunes, file =>
        {
            var asked = new Tune(file, Encoding.UTF8.GetString(content.Read(file))).Number("loud");
            var heard = Hear(content.Read($"soundbgm/pack/{Path.GetFileNameWithoutExtension(file)}.qoa"));
            Assert.InRange(Loudness.Whole(heard), asked - 1, asked + 1);
            foreach (var side in new[] { heard.Left, heard.Right })
            {
                // The last second followed by the first, as the ear gets it when the tune begins
                // again.
                float[] seam = [.. side[^Stage.Rate..], .. side[..Stage.Rate]];
                var steps = seam.Zip(seam.Skip(1), (last, next) => Math.Abs(next - last)).ToList();
                // Step Rate - 1 leads from the last sample to the first. A click would be a jump
                // larger than any other within these two seconds.
                Assert.InRange(steps[Stage.Rate - 1], 0, steps.Where((_, i) => i != Stage.Rate - 1).Max());
            }
        });
    }

    [Fact]
    public void Nothing_is_cut_off_at_full_scale()
    {
        var content = new Content(Repository.Root, [new SoundMaker()]);
        // One Content serves several threads here, so reading from it has to work in parallel. The
        // path is the message, which tells the sound that is too loud.
        Parallel.ForEach(Made.Keys, path =>
            Assert.True(Hear(content.Read(path)) is var heard && Math.Max(heard.Left.Max(Math.Abs), heard.Right.Max(Math.Abs)) < .95, path));
    }

    [Theory]
    [InlineData("sni440 l90", "\"sni440\"")]
    [InlineData("sin440 q90", "\"q90\" is not understood")]
    [InlineData("marimba@400: aHe", "\"He\" is no note")]
    [InlineData("kazoo@400: a", "no instrument \"kazoo\"")]
    public void A_recipe_that_can_not_be_played_is_refused(string recipe, string fault) =>
        Assert.Contains(fault, Assert.Throws<FormatException>(() => new Recipe(recipe, InstrumentTests.Band)).Message);

    static Stage Hear(byte[] file)
    {
        var packed = new Qoa(file);
        var stage = new Stage(packed.Samples, loops: true);
        var samples = new short[Qoa.FrameSamples * 2];
        // Read tells how many samples the frame holds. The last frame may be shorter, and going by
        // that number keeps the loop within the stage. Dividing by 32768 brings the samples to
        // between -1 and 1.
        for (var frame = 0; frame * Qoa.FrameSamples < stage.Length; frame++)
            for (var i = packed.Read(frame, samples) - 1; i >= 0; i--)
                (stage.Left[frame * Qoa.FrameSamples + i], stage.Right[frame * Qoa.FrameSamples + i]) = (samples[i * 2] / 32768f, samples[i * 2 + 1] / 32768f);
        return stage;
    }
}
