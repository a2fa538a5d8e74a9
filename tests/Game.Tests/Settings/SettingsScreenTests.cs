using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class SettingsScreenTests : WholeGameTest
{
    [Theory]
    [InlineData("音樂", true)]
    [InlineData("音效", false)]
    public void A_slider_turns_down_what_stands_beside_it_and_nothing_else(string words, bool isMusic)
    {
        var screen = StartOnStage().Open<SettingsUI>(SettingsUI.ASSET_NAME);
        float HeightOf(Component thing) => Sight.AreaOf(thing.Object).Center.Y;
        string Numbers() => $"{screen.textVolumeBgm.Text} {screen.textVolumeSoundFx.Text}";
        (float Music, float Sounds) Heard() => (AudioManager.instance.audioSourceSoundBgm_0!.Volume, AudioManager.instance.audioSourceSoundFx!.Volume);
        var (numbers, heard) = (Numbers().Split(' '), Heard());

        var slider = screen.Object.AllBelow<Slider>().MinBy(slider => MathF.Abs(HeightOf(slider) - HeightOf(Player.Find<Label>(words))))!;
        Player.Drag(slider.TargetGraphic!, new(-900, 0));

        Assert.Equal(isMusic ? $"0 {numbers[1]}" : $"{numbers[0]} 0", Numbers());
        Assert.Equal(isMusic ? heard with { Music = 0 } : heard with { Sounds = 0 }, Heard());
    }

    [Fact]
    public void An_account_is_deleted_only_after_a_tick_and_then_the_game_begins_anew()
    {
        StartGame();
        WaitForTitle();
        var (login, hasKnight) = (VelmoraLoginManager.instance, false);
        var knight = new UCreateUser { Name = "亞瑟琳", Job = EJob.warrior, Appearance = new KnightData { Gender = EGender.Female } };
        login.CreateAccount((_, _) => login.CreateKnight(knight, (_, _) => hasKnight = true));
        Player.WaitFor(() => hasKnight, "a knight");
        VelmoraSettingsBase.Vibration = false;
        Scheduler.Run(UICanvasBase.Load<SettingsUI>(SettingsUI.ASSET_NAME, static screen => Scheduler.Run(screen.StartOpen())));

        Player.Tap("帳號資訊");
        Player.Tap("複製");
        Assert.Equal(PlayerData.instance.Uiid, Clipboard.Text);
        Assert.True(Player.Sees(Clipboard.Text));

        Player.Tap("兌換禮物碼");
        Player.Type("serialNumberInputField", "SOUP");
        Player.Tap("確認", atMost: 10);
        Player.Wait(0.5f);
        Assert.Equal("SOUP", UICanvasBase.GetUI<SettingsUI>()!.serialNumberInputField.Text);      // to be corrected
        Player.Back();
        Player.WaitFor(() => !Player.Sees("輸入禮物碼"), "the account");

        Player.Tap("刪除帳號");
        Player.Back();
        Player.Tap("刪除帳號");
        Assert.False(UICanvasBase.GetUI<SettingsUI>()!.confirmBtn.CanBeUsed);
        Player.Tap("checkToggle");
        Road.LosesReplies = true;
        Expect("http.error");
        Player.Tap("confirmBtn");                                   // deleted, but the game isn't told
        Player.WaitToSee("還不知道帳號刪掉了沒有");
        Road.LosesReplies = false;
        Player.Tap("確認");
        Player.Tap("confirmBtn", atMost: 10);
        Player.WaitFor(static () => UICanvasBase.GetUI<UIEntrance>() is null, "the beginning");
        WaitForTitle();
        Assert.True(VelmoraSettingsBase.Vibration);
    }
}
