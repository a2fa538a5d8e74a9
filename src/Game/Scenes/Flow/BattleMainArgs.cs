namespace Velmora.Game;

/// <summary>What a battle's scene is told.</summary>
public class BattleMainArgs : UISceneArgs
{
    public int questId;

    /// <summary>Rows of the Scene table, one for each stage.</summary>
    public int[] sceneId = [];
    public int stageNum;

    /// <summary>Counts by item id.</summary>
    public Dictionary<int, int>? dropList;

    /// <summary>Where the player comes back to, and the screen to open there.</summary>
    public string? previousSceneName, previousSceneSetting;
}
