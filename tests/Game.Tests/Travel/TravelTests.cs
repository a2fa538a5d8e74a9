/*
 * Takes a guest through one long journey: a talk, the flight to the next town, a change of
 * settings and a new start of the game. The steps build on each other, since the end checks that
 * the town and the settings chosen on the way are still there. `WaitToHear` tells by the playing
 * clip which tune is on.
 */
using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class TravelTests : WholeGameTest
{
    [Fact]
    public void A_guest_walks_from_the_first_start_to_the_next_town_and_finds_everything_as_it_was_left()
    {
        BeginAsGuest();
        MakeKnight("阿湯");
        Player.WaitToSee("阿湯");
        Player.Wait(1);

        Player.Tap(World.All<SceneNpc>().Find(npc => npc.ShownParam?.name == "關心")!);
        Assert.False(PointerEvents.IsEnabled);                          // nothing else opens before the talk
        Player.WaitToSee("今天有三個人許願。");
        Player.Tap("Next");
        Player.WaitToSee("都許願他快回來。");
        Player.Tap("Next");
        // The talk has to be gone before the balloon can be tapped.
        Player.WaitFor(() => UICanvasBase.GetUI<DialogUI>() is null, "the end of the talk");

        PlayerData.instance.RecordData.QuestList.Add(2038);             // opens the next town
        Player.Wait(2);
        Player.Tap(World.First<ChangeSceneUINpc>()!);
        Player.WaitToSee("差五分城");
        Assert.True(Player.Sees("完成故事「退潮」後開放"));               // the third one
        Player.Wait(VelmoraCamera.TIME);
        Player.Tap("差五分城");
        // Chooses the present town just to see that the way there is closed; the next town then
        // has to be chosen again before leaving.
        Player.Tap("徐來鎮");
        Assert.False(UICanvasBase.GetUI<ChangeSceneUI>()!.Go.CanBeUsed);    // that is where the player stands
        Player.Tap("差五分城");
        Player.Tap("出發");
        WaitForScene("s013");
        ReadNotice();

        Player.Tap("ui_settings");
        // Quality, vibration and volume are each set to something that is looked for again after
        // the new start.
        Player.Tap("低", atMost: 10);
        Player.Tap("vibrationOff");
        UICanvasBase.GetUI<SettingsUI>()!.sliderVolumeBgm.Value = 0.3f;
        Player.Tap("Back");
        Player.WaitFor(() => UICanvasBase.GetUI<SettingsUI>() is null, "the town");

        StartGame();
        WaitForTitle();
        // The quality counts from the title on, before the player is back in a town.
        Assert.Equal(Quality.Low, Renderer.Quality);
        WaitToHear(BgmName.MainTheme);
        Player.Tap("Touch");
        Player.WaitFor(() => UICanvasBase.GetUI<UIEntrance>() is null, "the way into the town", atMost: 60);
        // The game goes on in the town that was flown to, not in the first one.
        WaitForScene("s013");
        WaitToHear(BgmName.MechanicCity);
        Assert.False(VelmoraSettingsBase.Vibration);
        Assert.Equal(0.3f, VelmoraSettingsBase.BgmVolume);
    }

    void WaitToHear(BgmName tune)
    {
        SoundClip? clip = null;
        ResourceManager.Load<SoundClip>(AudioManager.AB_SOUNDBGM, CommonFunc.GetStringValue(tune)!, (_, _, loaded) => clip = loaded);
        // The null check matters: until the clip is loaded, a source without a clip would
        // otherwise count as playing it.
        Player.WaitFor(() => clip is not null && AudioManager.instance.audioSourceSoundBgm_0!.Clip == clip, $"{tune}");
    }
}
