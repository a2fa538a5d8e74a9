using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What a battle's scene is told: by whoever begins it, and by the stage before.</summary>
public class BattleMainArgs : UISceneArgs
{
    public int questId;

    /// <summary>Rows of the Scene table, one for each stage.</summary>
    public int[] sceneId = [];
    public int stageNum;

    /// <summary>This stage's.</summary>
    public Entity_Scene.Param? Scene => VelmoraTable.Scene.Get(sceneId.ElementAtOrDefault(stageNum));

    /// <summary>Item ids by place: eleven for each stage, six monsters' and then those of things that break.</summary>
    public Dictionary<int, int>? dropList;

    /// <summary>Where the player comes back to, and the screen to open there.</summary>
    public string? previousSceneName, previousSceneSetting;

    /// <summary>For another battle, from which the player comes back to the same place.</summary>
    public BattleMainArgs SameWayBack() => new() { previousSceneName = previousSceneName, previousSceneSetting = previousSceneSetting };

    /// <summary>What earlier quests of a climb have brought: how many of which item.</summary>
    public Dictionary<int, int>? previousDropInfo;

    /// <summary>Commands that the quest before has left over.</summary>
    public int cmdCountLeft;

    /// <summary>The team that works at the quest, and the damage that it has done before.</summary>
    public int teamId, totalCoOpDamage;

    /// <summary>The arena's match: the opponents, the plans of the player's team by user id, and its points before.</summary>
    public DStartPvp? pvpData;
    public Dictionary<string, List<int>> pvpStrategyList = [];
    public int pvpOriScore;

    /// <summary>The battle that goes on here; nothing before its first stage.</summary>
    public Battle? battle;

    /// <summary>The party's figures, which wait for the next stage under an object that outlives the scene.</summary>
    public Dictionary<Fighter, CharacterMain> avatarDic = [];
    public SceneObject? transferPoolRef;
}
