namespace Velmora.Server;

/// <summary>The battle that the player is in, with what there is to win. Starting another one gives it up.</summary>
public sealed class OpenBattle
{
    /// <summary>0 for none.</summary>
    public int Quest;

    /// <summary>Item ids by place.</summary>
    public Dictionary<int, int> Spoils = [];

    /// <summary>The play is on today's account.</summary>
    public bool IsCounted;
}
