using System.Numerics;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class ModelCameraTests : GameTest
{
    /// <summary>A sword, claws, a staff and an attribute stone, each before a camera of its own.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Item_viewer(Stage stage)
    {
        int[] items = [10001, 10326, 10164, VelmoraTable.Item.param.Find(static item => VelmoraTableUtility.GetItemType(item) == ItemType.ATTRIBUTE_STONE)!.id];
        new SceneObject("light").Add<SceneLight>().Preset = "town";
        for (var i = 0; i < items.Length; i++)
        {
            var viewer =
                Markup.Read(
                    $"<VelmoraModelCamera pos='{i * 20} -50 0'>"
                        + $"<Camera name='Cam' pos='0 0.1 2.6' rot='0 180 0' fieldOfView='24'/><Object name='ModelTrans'/></VelmoraModelCamera>", "viewer")
                        .Copy(active: true).Get<VelmoraModelCamera>()!;
            viewer.LoadModel(items[i]);
            stage.Show<RawImage>($"<RawImage anchor='center' pos='{i * 460 - 690} 0' size='440 440'/>").Texture = viewer.GetTexture();
        }
        stage.Player.Wait(1);
    }

    [Fact]
    public void A_model_follows_the_finger()
    {
        var viewer = Markup.Read("<VelmoraModelCamera><Camera name='Cam' pos='0 0 3' rot='0 180 0'/><Object name='ModelTrans'/></VelmoraModelCamera>", "viewer")
            .Copy(active: true).Get<VelmoraModelCamera>()!;
        float Front() => viewer.Cam.WorldToViewport(viewer.ModelTrans.ToWorld(Vector3.UnitZ)).X;
        var before = Front();

        viewer.OnDragModel(new PointerEvent { Delta = new(100, 0) });

        Assert.True(Front() > before);
    }
}
