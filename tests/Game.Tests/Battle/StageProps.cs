using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>A battle's stage without the battle, for pictures of what stands on it.</summary>
sealed class StageProps
{
    readonly Stage _stage;

    public StageProps(Stage stage, string place)
    {
        _stage = stage;
        Camera = Load("scene", place, null).GetBelow<Camera>()!;
    }

    public Camera Camera { get; }

    public SceneObject Spot(string name) => Camera.Object.FindSpot(name)!;

    /// <param name="active">What is switched off after it began is over; whatever shall begin later is loaded inactive.</param>
    public SceneObject Load(string bundle, string name, SceneObject? at, bool active = true)
    {
        SceneObject? made = null;
        ResourceManager.Load<SceneObject>(bundle, name, (_, _, template) => made = template!.Copy(at, active));
        _stage.Player.WaitFor(() => made is not null, name);
        if (bundle is "monster" or "npc")
            made!.SetLayerBelow(Layers.Character);          // as in a fight
        return made!;
    }

    public void See(string anchor)
    {
        Camera.Object.SetParent(Spot(anchor));
        (Camera.Object.LocalPosition, Camera.Object.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }
}
