using System.Numerics;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class ModelCameraTests : GameTest
{
    [Fact]
    public void A_model_follows_the_finger()
    {
        var viewer = Markup.Read("<VelmoraModelCamera><Camera name='Cam' pos='0 0 3' rot='0 180 0'/><Object name='ModelTrans'/></VelmoraModelCamera>", "viewer").Copy(active: true).Get<VelmoraModelCamera>()!;
        float Front() => viewer.Cam.WorldToViewport(viewer.ModelTrans.ToWorld(Vector3.UnitZ)).X;
        var before = Front();

        viewer.OnDragModel(new PointerEvent { Delta = new(100, 0) });

        Assert.True(Front() > before);
    }
}
