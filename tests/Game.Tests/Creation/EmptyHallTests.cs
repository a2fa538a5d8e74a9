/*
 * Checks that the creation scene, when its avatar can't be loaded, says that loading failed and
 * offers a restart, so the player isn't stuck.
 */
using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class EmptyHallTests : StageTest
{
    [Fact]
    public void A_hall_to_which_no_knight_comes_leaves_a_way_out()
    {
        Expect("avatar/velmora_avatar", "holds nothing to play");
        var hall = new SceneObject("createcharacter").Add<CreateCharacterScene>();

        Scheduler.Run(hall.StartLoad(new CreateCharacterSceneArgs(isRecreate: false)));

        Player.WaitToSee("場景載入失敗");
        Player.WaitToSee("重新啟動");
    }
}
