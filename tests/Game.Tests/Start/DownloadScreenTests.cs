using Xunit;

namespace Velmora.Game.Tests;

public sealed class DownloadScreenTests : StageTest
{
    [Fact]
    public void Quick_taps_never_leave_it_without_a_picture()
    {
        var screen = StartPictures.Show<AssetBundleDownloaderUI>();
        screen.Setup();                                             // nothing is fetched yet
        foreach (var next in new[] { 1, 2, 0 })
        {
            Player.Tap("BtnBlocker");
            Assert.True(screen.listImage[next].IsActive);
            Player.Wait(0.1f);
        }
        Player.Wait(1);
        Assert.True(screen.listImage[0] is { IsActive: true, Alpha: 1 });
    }
}
