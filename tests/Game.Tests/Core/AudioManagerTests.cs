using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class AudioManagerTests : GameTest
{
    static readonly (string, byte[])[] Tunes = [("001.qoa", Sound(1)), ("002.qoa", Sound(2)), ("003.qoa", Sound(90))];

    readonly BundleServer _server = new BundleServer()
        .Add(AudioManager.AB_SOUNDBGM, Tunes)
        .Add(AudioManager.AB_SOUNDFX_UI, [("sound001.qoa", Sound(1)), ("sound014.qoa", Sound(2)), ("sound016.qoa", Sound(15))]);

    public AudioManagerTests()
    {
        NetworkConnectSettings.Use(_server.Address, _server.Address, _server.Address);
        VelmoraSettingsBase.BgmVolume = VelmoraSettingsBase.SoundFxVolume = .5f;
    }

    static SoundSource Music => AudioManager.instance.audioSourceSoundBgm_0!;
    static SoundSource Loop => AudioManager.instance.audioSourceSoundFxLoop!;

    /// <summary>Which clip a source plays: they differ in length.</summary>
    static int Playing(SoundSource source) => source.IsPlaying ? (int)Math.Round(source.Clip!.Seconds * 10) : 0;

    static byte[] Sound(int tenths) => Qoa.Write([.. Enumerable.Repeat((short)8192, tenths * 4410 * 2)], 2, SoundClip.Rate);

    static float Heard()
    {
        var piece = new float[200];
        Mixer.Mix(piece);
        return piece[0];
    }

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    void Begin() => Assert.True(Host.RunUntil(() => ResourceManager.IsInitialized));

    [Fact]
    public void Music_fades_from_one_tune_to_the_next_and_to_silence()
    {
        Begin();
        AudioManager.PlayBgm(BgmName.MainTheme);
        Assert.True(Host.RunUntil(() => Playing(Music) == 1));
        Assert.InRange(Music.Volume, 0, .02f);
        Host.Run(1.1f);
        Assert.Equal(.3f, Music.Volume, .001f);             // never more than 0.6 of the setting

        AudioManager.PlayBgm(BgmName.MainTheme);            // changes nothing
        Host.Run(.5f);
        Assert.Equal(.3f, Music.Volume, .001f);

        AudioManager.PlayBgm("002");
        Assert.True(Host.RunUntil(() => Playing(Music) == 2));
        AudioManager.SetBgmVolume(1);                       // in the middle of the fade
        Host.Run(1.1f);
        Assert.Equal(.6f, Music.Volume, .001f);

        AudioManager.PlayBgm(BgmName.NONE);
        Host.Run(1.5f);
        Assert.Equal(2, Playing(Music));
        Host.Run(.6f);
        Assert.Equal(0, Playing(Music));
        Assert.Null(Music.Clip);
    }

    [Fact]
    public void A_tune_that_is_asked_for_again_at_once_is_never_interrupted()
    {
        Begin();
        AudioManager.PlayBgm(BgmName.MechanicCity);
        Assert.True(Host.RunUntil(() => Playing(Music) == 90));
        Host.Run(1.1f);
        AudioManager.PlayBgm(BgmName.NONE);
        Host.Run(.1f);
        AudioManager.PlayBgm(BgmName.MechanicCity);
        for (var frame = 0; frame < 180; frame++)
        {
            Host.Frame();
            Assert.InRange(Music.Volume, .2f, .3f);
        }
        Assert.Equal(.3f, Music.Volume, .001f);
    }

    [Fact]
    public void Music_is_silent_under_a_fanfare_and_comes_back()
    {
        Begin();
        AudioManager.PlayBgm(BgmName.MechanicCity);
        Assert.True(Host.RunUntil(() => Playing(Music) == 90));
        Host.Run(1.1f);
        AudioManager.PlayFanfare("sound016");
        Host.Run(1);
        Assert.Equal(0, Music.Volume);
        AudioManager.PlayFanfare("sound016");               // another one follows
        Host.Run(1);
        Assert.Equal(0, Music.Volume);
        Host.Run(2.2f);
        Assert.Equal(.3f, Music.Volume, .001f);
    }

    [Theory]
    [InlineData("002", 2, 3, 3)]
    [InlineData(null, 0, 3, 3)]
    [InlineData("002", 2, 8, 0)]                            // of nine seconds: only the rest would be heard
    public void A_tune_goes_on_where_it_stopped(string? between, int playing, int stopped, float goesOn)
    {
        Begin();
        AudioManager.PlayBgm(BgmName.MechanicCity);
        Assert.True(Host.RunUntil(() => Playing(Music) == 90));
        Mixer.Mix(new float[2 * stopped * SoundClip.Rate]);
        AudioManager.PlayBgm(between);
        Assert.True(Host.RunUntil(() => Playing(Music) == playing));

        AudioManager.PlayBgm(BgmName.MechanicCity);
        Assert.True(Host.RunUntil(() => Playing(Music) == 90));
        Assert.Equal(goesOn, Music.Position, .15f);
    }

    [Theory]
    [InlineData("002", 2)]
    [InlineData(null, 0)]
    public void A_tune_that_arrives_too_late_is_not_played(string? next, int playing)
    {
        Begin();
        AudioManager.PlayBgm(BgmName.MainTheme);
        AudioManager.PlayBgm(next);
        for (var frame = 0; frame < 240; frame++)
        {
            Host.Frame();
            Assert.NotEqual(1, Playing(Music));
        }
        Assert.True(Host.RunUntil(() => Playing(Music) == playing));
    }

    [Fact]
    public void A_tune_that_could_not_be_loaded_can_be_asked_for_again()
    {
        Expect("soundbgm/pack");
        Begin();
        _server.Lose(AudioManager.AB_SOUNDBGM);
        AudioManager.PlayBgm(BgmName.MainTheme);
        Assert.True(Host.RunUntil(() => Lines.Any(line => line.Contains("assetName=001"))));
        Host.Run(1.1f);                                     // what was heard before has faded
        _server.Add(AudioManager.AB_SOUNDBGM, Tunes);
        AudioManager.PlayBgm(BgmName.MainTheme);
        Assert.True(Host.RunUntil(() => Playing(Music) == 1));
    }

    [Fact]
    public void Sounds_have_the_volume_that_is_set_times_their_own()
    {
        Expect("sound000");
        AudioManager.PlaySound(SoundABName.SoundFxUI, "sound001");
        Assert.Contains("Warning: PlaySound: ResourceManager is not initialized", Lines);

        Begin();
        AudioManager.PlaySound(SoundABName.SoundFxUI, "sound000");
        Assert.True(Host.RunUntil(() => Lines.Contains("Error: Sound name = sound000, not found")));

        for (var struck = 0; struck < 5; struck++)          // at once, they are no louder than one
            AudioManager.PlaySound(SoundABName.SoundFxUI, "sound001", 2);
        Assert.True(Host.RunUntil(() => Heard() > 0));
        Assert.Equal(.25f, Heard(), .001f);                 // as recorded: 0.5 x 2
        Assert.Equal(.5f, AudioManager.instance.audioSourceSoundFx!.Volume);
    }

    [Fact]
    public void One_loop_plays_until_it_is_stopped_or_replaced()
    {
        Begin();
        AudioManager.StopSoundLoop();                       // nothing to stop
        AudioManager.PlaySoundLoop(SoundABName.SoundFxUI, "sound014");
        Assert.True(Host.RunUntil(() => Playing(Loop) == 2));
        Assert.Equal(.125f, Heard(), .001f);
        AudioManager.PlaySoundLoop(SoundABName.SoundFxUI, "sound001");
        Assert.True(Host.RunUntil(() => Playing(Loop) == 1));

        AudioManager.PlaySoundLoop(SoundABName.SoundFxUI, "sound014");
        AudioManager.StopSoundLoop();                       // before it has loaded
        Host.Run(1);
        Assert.Equal(0, Playing(Loop));
    }
}
