using Velmora.Builder.Bundles;
using Velmora.Builder.Checks;
using Xunit;

namespace Velmora.Builder.Tests.Checks;

public sealed class ScreensSparkleAndSoundTests : IDisposable
{
    readonly string _root = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_root, recursive: true);

    [Fact]
    public void A_number_without_effect_and_a_name_without_sound_are_faults_of_their_line()
    {
        Write("effect/e7.xml", "<ParticleSystem/>");
        Write("soundfx_ui/pack/ding.wav", "");
        Write("ui/Pots.xml", """
            <Object flyEfxId="7" clickEfxId="0" Button.m_SoundId="ding">
              <Object flyEfxId="8"/>
              <Object Button.m_SoundId="dong"/>
            </Object>
            """);

        var faults = new ScreensSparkleAndSound().Run(new Content(_root, makers: [])).Select(fault => fault.ToString());

        Assert.Equal(["content/ui/Pots.xml:2: flyEfxId: there is no effect e8.", "content/ui/Pots.xml:3: Button.m_SoundId: there is no sound dong."], faults);
    }

    void Write(string path, string text)
    {
        var file = Path.Combine(_root, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
