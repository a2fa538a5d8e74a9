using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A town in the list of <see cref="ChangeSceneUI"/>.</summary>
public sealed class ChangeSceneItemUI : Component
{
    public Image imageItem = null!;
    public VelmoraButton item = null!;
    public SceneObject imageLock = null!;

    /// <summary>Seen on the town in which the player is.</summary>
    public SceneObject Here = null!;
    public Label textSceneName = null!;

    /// <summary>Says which quest leads to a town that is still locked.</summary>
    public Label textLock = null!;

    public SceneName SceneName { get; private set; }

    /// <param name="town">None for one that isn't open yet.</param>
    public void Setup(Entity_Scene.Param? town)
    {
        SetupLock(town is null);
        if (town is null)
            return;
        textSceneName.Text = town.name;
        SceneName = Enum.Parse<SceneName>(town.scene_name);
    }

    public void SetupLock(bool locked)
    {
        imageItem.CatchesTouches = !locked;
        textSceneName.SetActive(!locked);
        imageLock.SetActive(locked);
    }

    /// <summary>A chosen one can't be chosen again.</summary>
    public void SetupHighlight(bool on) => item.Interactable = !on;
}
