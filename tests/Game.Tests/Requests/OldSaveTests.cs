/*
 * Copies a kept player folder into the folder of the test, starts server and client on the copy
 * and checks that all listed here is still understood: name, messages, picture, party, settings
 * and the marks of what was seen before. Signing in and fetching come first, since the later
 * checks use the player's data.
 */
using Velmora.Builder.Bundles;
using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>Comes back with the folder that a player of an earlier version has kept: tests/Saves.</summary>
public sealed class OldSaveTests : JourneyTest
{
    [Fact]
    public void The_first_version_is_remembered()
    {
        var (save, folder) = (Path.Combine(Repository.Root, "tests", "Saves", "1.0.0"), Path.Combine(Folder, "player"));
        foreach (var file in Directory.GetFiles(save, "*", SearchOption.AllDirectories))
        {
            // The relative path keeps the subfolders, which must exist before File.Copy runs. It
            // does not overwrite, so a file already at that place would end the test.
            var copy = Path.Combine(folder, Path.GetRelativePath(save, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        // The server already running has to make way for one that works on the copied folder; the
        // client then returns to the same folder.
        Server.Stop();
        StartServer(folder);
        ComeBack(folder);

        Assert.True(CheckUser().Success);
        Fetch();
        Assert.Equal("顧湯的", PlayerData.instance.Name);

        MessageManager.instance.UpdateAllMsgData();
        Assert.Equal([new MsgInfo("湯_還熱嗎？", 1767700000, true), new MsgInfo("還熱。", 1767700060, false)], MessageManager.instance.GetMessageList("k0101")!);
        Assert.NotNull(AvatarSnapshot.instance.GetCachedSnapshot("k0101"));
        var party = Stage.Open<RoleSelectionUI>(RoleSelectionUI.ASSET_NAME, screen => screen.battleMainRef = new NotedBattle(2011));
        // The player comes first, then the two heroes chosen in the old game.
        Assert.Equal([PlayerData.instance.Uid, "k0101", "k0601"], party.selectList);

        Assert.Equal((VelmoraSettingsBase.VelmoraQuality.Low, false, false),
            (VelmoraSettingsBase.QualityLevel, VelmoraSettingsBase.Vibration, VelmoraSettingsBase.MainUITipOn));
        Assert.Equal((.25f, .5f, true, true),
            (VelmoraSettingsBase.BgmVolume, VelmoraSettingsBase.SoundFxVolume, VelmoraSettingsBase.AutoBattleOn, VelmoraSettingsBase.AutoStartBattleOn));
        Assert.Equal("s013", VelmoraSceneManager.HomeTown);
        Assert.True(Preferences.Has(BootupScene.PREFS_SKIP_DOWNLOADALL));
        Assert.True(FullScreenInfoUI.IsShowed(1));
        Assert.False(PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Mall_FirstOpen));
        Assert.True(PromptCacheMgr.Instance.IsShowPrompt(PromptGet.Smithy_Page, 2) && PromptCacheMgr.Instance.IsShowPrompt(PromptGet.NPC_Unit, "1220"));
        Stage.Show<UIHintButton>("""<UIHintButton id="Mall"/>""").CheckFirstTime();
        // Gives a hint time to open, so that its absence means something.
        Player.Wait(1);
        Assert.Null(UICanvasBase.GetUI<UIHint>());                          // it has opened before
    }
}
