/*
 * Checks the vault in which friends gather experience for the player. The simple cases write
 * ExpTank on the client directly; the others change the knight on the server and call Fetch, so
 * that taking the experience goes through a real request. Open shows the screen and returns once
 * it can be used.
 */
using Xunit;

namespace Velmora.Game.Tests;

public sealed class VaultTests : JourneyTest
{
    [Picture]
    static void Vault(Stage stage)
    {
        // The three amounts add up to 99,999, the sum at which the vault counts as full.
        PlayerData.instance.ExpTank = [new() { name = "馬尚到", exp = 61_200 }, new() { name = "安靜", exp = 30_799 }, new() { name = "苗準", exp = 8_000 }];
        stage.Load<UIExpVault>("UIExpVault", static vault => vault.Open());
        stage.Player.Wait(1);
    }

    [Theory]
    [InlineData(99998, false)]
    [InlineData(99999, true)]
    public void It_says_when_it_is_full(int gathered, bool isFull)
    {
        PlayerData.instance.ExpTank = [new() { name = "朋友", exp = gathered }];
        var vault = Open();

        // The button can be used in both cases; being full changes the notice only.
        Assert.Equal((isFull, true, false), (Player.Sees("滿了"), vault.GetButton.Interactable, Player.Sees("現在是空的")));
    }

    [Fact]
    public void What_friends_put_by_is_taken_at_once_and_raises_the_level()
    {
        BeginAs("安安");
        Change<Server.Knight>(static knight => knight.Vault =
            [new() { user_id = "1", name = "馬尚到", exp = 900 }, new() { user_id = "2", name = "安靜", exp = 800 }]);
        Fetch();
        var level = PlayerData.instance.Level;
        var vault = Open();
        Assert.Equal(3, vault.FriendListScroll.Content!.Object.Children.Count());           // with the line between them
        Assert.True(Player.Sees("+900"));

        Player.Tap("全部領取");
        Player.WaitToSee("升到");
        Assert.True(PlayerData.instance.Level > level && Player.Sees($"升到 {PlayerData.instance.Level} 級"));
        // The banner's button can't be used at first, and a tap before that would not close it.
        Player.WaitFor(() => vault.LevelUpCloseBtn.Interactable, "the end of the banner");
        Player.Tap("好");
        Player.WaitToSee("現在是空的");
        Assert.False(vault.GetButton.Interactable);
    }

    [Fact]
    public void What_is_too_little_for_a_level_is_taken_without_a_banner()
    {
        BeginAs("安安");
        Change<Server.Knight>(static knight => knight.Vault = [new() { user_id = "1", name = "馬尚到", exp = 5 }]);
        Fetch();
        Open();
        Player.Tap("全部領取");
        Player.WaitToSee("現在是空的");
        // Gives a banner time to appear; checked at once, its absence would prove nothing.
        Player.Wait(1);
        Assert.False(Player.Sees("升到"));
        // Signs in again and compares what the client knows, so the taking must have been kept by
        // the server.
        WhatIsKnown.Outlasts(SignInAnew);
    }

    /// <summary>
    /// Waits until the canvas is both opaque and interactable, so that taps and checks don't meet a
    /// half-opened screen.
    /// </summary>
    UIExpVault Open()
    {
        var vault = Stage.Load<UIExpVault>("UIExpVault", static vault => vault.Open());
        Player.WaitFor(() => vault.uiCanvasGroup is { Alpha: 1, Interactable: true }, "the vault");
        return vault;
    }
}
