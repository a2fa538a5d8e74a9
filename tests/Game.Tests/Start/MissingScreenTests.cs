using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class MissingScreenTests : StageTest
{
    [Fact]
    public void Without_its_title_the_game_offers_to_try_again() => Arrive<Entrance>(UIEntrance.ASSET_NAME);

    [Fact]
    public void Without_its_main_screen_a_town_offers_to_try_again() => Arrive<TownScene>(MainUI.ASSET_NAME);

    void Arrive<T>(string missing) where T : VelmoraSceneBase, new()
    {
        Expect(missing, "holds nothing to play", "[RequestApi]", "can't get attribute");
        Bundle.Open(Bundle.BuiltIn, BundleBytes.Of(($"{missing}.xml", "<Object/>"u8.ToArray())));
        var scene = new SceneObject("place").Add<T>();
        scene.Run(scene.StartLoad(null));
        Player.WaitToSee("場景載入失敗\nplace", 30);
        Assert.True(Player.Sees("重新連線"));
    }
}
