using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The named places of a scene's model.</summary>
public static class Spots
{
    /// <summary>Anywhere in the scene that this object belongs to; none when the scene has no such place.</summary>
    public static SceneObject? FindSpot(this SceneObject from, string name)
    {
        var scene = from;
        while (scene.Parent is { } above)
            scene = above;
        return scene.Find(name);
    }
}
