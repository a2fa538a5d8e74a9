using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A place that walkers pass, and where they may go from there.</summary>
public sealed class PedestrainRouteNode : Component
{
    public enum Type { Normal, Start, End }

    public Type nodeType;
    public PedestrainRouteNode[] listNextNode = [];

    /// <summary>Something that moves when a walker comes by, for instance a door.</summary>
    public Animator? animatorTriggerTarget;
    public string triggerName = "click";

    /// <summary>What a walker looks at on the way from here.</summary>
    public SceneObject? npcLookatPos;

    /// <summary>A way there and back through the scene's places "walk1_1", "walk1_2" …: it can begin at both ends.</summary>
    internal static List<PedestrainRouteNode> Along(SceneObject walkers, int way)
    {
        var there = new List<PedestrainRouteNode>();
        while (walkers.FindSpot($"walk{way}_{there.Count + 1}") is { } place)
            there.Add(Make(walkers, place));
        var back = there.ConvertAll(node => Make(walkers, node.Object));
        back.Reverse();
        Join(there);
        Join(back);
        return [.. there, .. back];
    }

    static PedestrainRouteNode Make(SceneObject walkers, SceneObject place) =>
        new SceneObject(place.Name, walkers) { Position = place.Position }.Add<PedestrainRouteNode>();

    static void Join(List<PedestrainRouteNode> nodes)
    {
        for (var i = 0; i < nodes.Count; i++)
        {
            nodes[i].nodeType = i == 0 ? Type.Start : i == nodes.Count - 1 ? Type.End : Type.Normal;
            nodes[i].listNextNode = i + 1 < nodes.Count ? [nodes[i + 1]] : [];
        }
    }
}
