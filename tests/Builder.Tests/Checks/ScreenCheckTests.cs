using Velmora.Builder.Bundles;
using Velmora.Builder.Checks;
using Xunit;

namespace Velmora.Builder.Tests.Checks;

public sealed class ScreenCheckTests : IDisposable
{
    readonly ContentFolder _content = new();

    public void Dispose() => _content.Dispose();

    [Fact]
    public void A_number_without_effect_and_a_name_without_sound_are_faults_of_their_line()
    {
        _content.Write("effect/e7.xml", "<ParticleSystem/>");
        _content.Write("soundfx_ui/pack/ding.wav", "");
        _content.Write("ui/Pots.xml", """
            <Object flyEfxId="7" clickEfxId="0" Button.m_SoundId="ding">
              <Object flyEfxId="8"/>
              <Object Button.m_SoundId="dong"/>
            </Object>
            """);

        var faults = new ScreensSparkleAndSound().Run(new Content(_content.Root, makers: [])).Select(fault => fault.ToString());

        Assert.Equal(["content/ui/Pots.xml:2: flyEfxId: there is no effect e8.", "content/ui/Pots.xml:3: Button.m_SoundId: there is no sound dong."], faults);
    }

    [Theory]
    [InlineData("<VelmoraButton style='night' anchor='top left' pos='40 -24' size='98 88'><Sign symbol='left'/></VelmoraButton>", "way back")]
    [InlineData("<VelmoraButton style='night' anchor='top left' pos='40 -30' size='98 88'><Sign symbol='left'/></VelmoraButton>", null)]
    [InlineData("<VelmoraButton style='night' anchor='top left' pos='9 -9' size='80 80'><Sign symbol='plus'/></VelmoraButton>", null)]
    [InlineData("<Label style='title' anchor='top left' pos='152 -34'>背包</Label>", "title")]
    [InlineData("<UIHintButton style='night' anchor='top right' pos='-40 -30' size='92 88'/>", "Help")]
    [InlineData("<UIHintButton style='night' anchor='top left' pos='154 -30' size='98 88'/>", null)]
    [InlineData("<Label fontSize='22'>小</Label>", "too small")]
    public void What_every_screen_has_stands_in_one_place_and_can_be_read(string element, string? fault)
    {
        _content.Write("ui/Pots.xml", $"<Object>{element}</Object>");

        var faults = new ScreensLookAlike().Run(new Content(_content.Root, makers: [])).Select(static found => found.ToString()).ToList();

        if (fault is null)
            Assert.Empty(faults);
        else
            Assert.Contains(fault, Assert.Single(faults));
    }
}
