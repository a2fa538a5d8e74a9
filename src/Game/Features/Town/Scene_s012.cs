using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// A plainer town, whose ways out are things with names: "n067_loc" leads to the bar, "n068_loc" to the castle.
/// <code>&lt;ModelButton name="n068_loc" spot="castle" onTweenComplete="OnModelButtonTweenComplete(this)"/&gt;</code>
/// </summary>
public sealed class Scene_s012 : TownScene
{
    public override int HintGroup => -1;
    protected override bool IsPlain => true;

    /// <summary>The camera has arrived at something.</summary>
    public void OnModelButtonTweenComplete(ModelButton btn)
    {
        Log.Detail($"OnModelButtonTweenComplete: {btn.Name}");
        if (btn.Name is "n067_loc" or "n068_loc")
            VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(btn.Name == "n067_loc" ? SceneName.s022 : SceneName.s003, playTransition: false);
    }
}
