using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class AssetKeeperTests : GameTest
{
    readonly BundleServer _server = new BundleServer().AddTemplate("others/book", "<Object/>").AddTemplate("others/cup", "<Object/>");

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Everything_is_given_back_once_also_what_comes_too_late(bool isAwaited)
    {
        Expect("others/lost");
        NetworkConnectSettings.Use("", _server.Address, "");
        Assert.True(Host.RunUntil(() => ResourceManager.IsInitialized));
        var keeper = new SceneObject("reader").Add<AssetKeeper>();
        var loaded = new List<SceneObject>();
        Routine[] loads = [.. new[] { "book", "book", "lost", "cup" }.Select(name => Scheduler.Run(keeper.Load<SceneObject>("others", name, loaded.Add)))];
        if (isAwaited)
            Assert.True(Host.RunUntil(() => loads.All(static load => load.IsDone)));

        keeper.Object.Destroy();
        Assert.True(Host.RunUntil(() => loads.All(static load => load.IsDone)));
        Assert.Equal(["Android"], AssetBundleManager.Held.Keys);
        Assert.Equal(isAwaited ? 3 : 0, loaded.Count);
    }
}
