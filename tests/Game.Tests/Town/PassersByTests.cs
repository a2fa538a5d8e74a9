/*
 * Builds a square with a camera, a speaker and one pedestrian, and checks that the pedestrian's
 * model is hidden while the camera is close to the speaker and comes back when it has zoomed out.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class PassersByTests : StageTest
{
    /// <summary>
    /// The speaker stands at the origin and the view at z 4, so a walker at z 1.5 is between them.
    /// The route is only 0.2 long, which keeps him there throughout.
    /// </summary>
    const string Square = """
        <Object>
          <VelmoraCamera pos="0 1 10" rot="0 180 0"/>
          <Object name="view" pos="0 1 4" rot="0 180 0"/>
          <ModelButton/>
          <PedestrianNpc><PedestrainRouteNode name="start" pos="0 0 1.5" nodeType="Start"/><PedestrainRouteNode name="end" pos="0.2 0 1.5"/></PedestrianNpc>
        </Object>
        """;

    [Fact]
    public void Nobody_walks_between_the_camera_and_whoever_speaks()
    {
        Bundles.AddTemplate("npc/anybody", "<ModelRenderer name='anybody'/>");
        var square = Markup.Read(Square, "square").Copy(null, active: true);
        // A pedestrian is a `ModelButton` too, so the search for the speaker has to leave him out.
        var (speaker, walker) = (square.AllBelow<ModelButton>().First(button => button is not PedestrianNpc), square.GetBelow<PedestrianNpc>()!);
        speaker.targetAnchor = square.Find("view");
        // Each of the two nodes leads to the other, so the walk has no end.
        walker.listRouteNode = [.. walker.Object.AllBelow<PedestrainRouteNode>()];
        (walker.listRouteNode[0].listNextNode, walker.listRouteNode[1].listNextNode) = ([walker.listRouteNode[1]], [walker.listRouteNode[0]]);
        walker.Setup([new Entity_Npc.Param { id = 1, template = "anybody", type = NpcType.Pedestrian }]);
        // There is no model to ask about in `IsSeen` until the template has been loaded.
        Player.WaitFor(() => walker.IsDone, "somebody");
        bool IsSeen() => walker.Object.GetBelow<ModelRenderer>()!.IsEnabled;

        Player.Wait(1);
        Assert.True(IsSeen());
        speaker.ZoomInMainCamera();
        Player.Wait(2);
        Assert.False(IsSeen());
        ModelButton.ZoomOutMainCamera();
        Player.Wait(2);
        Assert.True(IsSeen());
    }
}
