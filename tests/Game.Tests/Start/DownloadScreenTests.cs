using Xunit;

namespace Velmora.Game.Tests;

public sealed class DownloadScreenTests : StageTest
{
    [Fact]
    public void Quick_taps_never_leave_it_without_a_picture()
    {
        var screen = StartPictures.Show<AssetBundleDownloaderUI>();
        screen.Setup(maxCount: 1, maxDownloadSize: 1);
        foreach (var _ in screen.listImage)
        {
            screen.OnClickBtnBlocker();
            Player.Wait(0.1f);
        }
        Player.Wait(1);
        Assert.True(screen.listImage[0] is { IsActive: true, Alpha: 1 });
    }
}
