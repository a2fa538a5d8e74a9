/*
 * Checks that an Ambience plays its clip while its object is active, follows the sound effects
 * volume and falls silent behind the loading screen.
 */
using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class AmbienceTests : StageTest
{
    [Fact]
    public void A_place_is_heard_while_it_is_seen_as_loud_as_sounds_are_set()
    {
        var place = new SceneObject("place");
        // The object stays inactive until the clip is set, so that the component wakes with
        // something to play.
        place.SetActive(false);
        place.Add<Ambience>().Clip = SoundClip.Decode(Qoa.Write(new short[2000], 2, SoundClip.Rate), ".qoa");
        place.SetActive(true);
        var source = place.Get<SoundSource>()!;
        Player.Wait(2);
        Assert.True(source.IsPlaying);
        Assert.Equal(1, source.Volume);

        AudioManager.SetSoundFxVolume(.5f);
        Player.Wait(.1f);
        Assert.Equal(.5f, source.Volume);

        VelmoraUIRoot.instance.SetLoadingUI(true, playTransition: false);
        Player.Wait(2);
        Assert.Equal(0, source.Volume);
    }
}
