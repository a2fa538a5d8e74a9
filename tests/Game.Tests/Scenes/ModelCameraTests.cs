using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class ModelCameraTests : StageTest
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
        var viewer = Viewer();
        float Front() => viewer.Cam.WorldToViewport(viewer.ModelTrans.ToWorld(Vector3.UnitZ)).X;
        var before = Front();

        viewer.OnDragModel(new PointerEvent { Delta = new(100, 0) });

        Assert.True(Front() > before);
    }

    [Fact]
    public void A_weapon_waits_unseen_until_it_takes_the_place_of_the_one_before()
    {
        const int shown = 10160, next = 10171;
        var held = AssetBundleManager.Held.Count;
        var viewer = Viewer();
        foreach (var id in new[] { shown, next })
            Bundles.AddTemplate($"weapon/{VelmoraTable.Item.Get(id)!.tex_id}", $"<Object name='{id}'/>");
        bool Shows(int id) => viewer.ModelTrans.Children.Any(model => model.IsActive && model.Name.StartsWith($"{id}"));

        viewer.LoadModel(shown);
        Player.WaitFor(() => Shows(shown), "the first weapon");
        viewer.Run(viewer.StartPreloadModel(next));
        Player.WaitFor(() => viewer.ModelTrans.Children.Count == 2, "the next one");
        Assert.False(Shows(next));
        viewer.SwitchModel();
        Player.WaitFor(() => Shows(next) && !Shows(shown), "the change");

        viewer.Object.Destroy();
        Player.WaitFor(() => AssetBundleManager.Held.Count == held, "both to be given back");
    }

    static VelmoraModelCamera Viewer() =>
        Markup.Read("<VelmoraModelCamera><Camera name='Cam' pos='0 0 3' rot='0 180 0'/><Object name='ModelTrans'/></VelmoraModelCamera>", "viewer")
            .Copy(active: true).Get<VelmoraModelCamera>()!;
}
