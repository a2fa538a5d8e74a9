namespace Velmora.Game.Tests;

/// <summary>Stands in for a battle that is about to begin: it only notes what the party's screen tells it.</summary>
sealed class NotedBattle(int questId) : IPartyBattle
{
    public BattleMainArgs args { get; } = new() { questId = questId };
    public List<string> groupList { get; set; } = [];
    public bool isPreloadAvatarLoading { get; set; }
    public int AvatarLoadingCount { get; set; }

    /// <summary>Who stands in the preview.</summary>
    public List<string> LineUp { get; } = [];

    /// <summary>"begun", "left", or still nothing.</summary>
    public string End { get; private set; } = "";

    public void PreloadKnight(string uid)
    {
        LineUp.Add(uid);
        AvatarLoadingCount--;
    }

    public void HideKnight(string uid) => LineUp.Remove(uid);
    public void StartMainBattle() => End = "begun";
    public void LeaveBattle() => End = "left";
}
