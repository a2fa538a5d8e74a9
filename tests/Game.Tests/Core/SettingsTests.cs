/*
 * Checks the settings of a new player, and how the quality level decides what is drawn. The level
 * is passed on to the renderer and also read when a scene is opened, so it has to be set before
 * that.
 */
using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;
using static Velmora.Game.VelmoraSettingsBase;

namespace Velmora.Game.Tests;

public sealed class SettingsTests : GameTest
{
    [Fact]
    public void A_new_player_has_everything_on_but_automatic_battles()
    {
        Assert.Equal((VelmoraQuality.High, true, 1f, 1f), (QualityLevel, Vibration, BgmVolume, SoundFxVolume));
        Assert.Equal((true, false, false), (MainUITipOn, AutoBattleOn, AutoStartBattleOn));
        // A stored 2 means off.
        Preferences.Set("VELMORA_SETTINGS_VIBRATION", 2);
        Assert.False(Vibration);
    }

    [Theory]
    [InlineData(VelmoraQuality.Low, false, Quality.Low)]
    [InlineData(VelmoraQuality.High, true, Quality.High)]
    public void A_scene_leaves_out_extras_on_slow_machines(VelmoraQuality level, bool shown, Quality drawn)
    {
        QualityLevel = level;
        Assert.Equal(drawn, Renderer.Quality);

        var scene = new SceneObject("scene", template: true);
        var extra = new SceneObject("extra", template: false);
        scene.Adopt(extra);
        // What is in this list is switched off at low quality and left alone at high.
        var settings = new VelmoraSettingsObject { listVelmoraQualityLowExclude = [extra] };
        scene.Attach(settings);

        Assert.Equal(shown, World.Open(scene).Child("extra")!.ActiveSelf);
        // The renderer's quality is static and would otherwise carry over into the next test.
        Renderer.Quality = Quality.High;
    }
}
