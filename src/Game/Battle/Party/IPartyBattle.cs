namespace Velmora.Game;

/// <summary>The battle that a party is chosen for. Whoever is chosen comes and stands there, before it begins.</summary>
public interface IPartyBattle
{
    BattleMainArgs args { get; }

    /// <summary>The party, in the order in which it was chosen.</summary>
    List<string> groupList { set; }

    /// <summary>Set before knights of the last party are sent for.</summary>
    bool isPreloadAvatarLoading { set; }

    /// <summary>How many of them are still on their way: the battle counts them down.</summary>
    int AvatarLoadingCount { get; set; }

    void PreloadKnight(string uid);
    void HideKnight(string uid);
    void StartMainBattle();

    /// <summary>Back to where the player came from, without asking.</summary>
    void LeaveBattle();
}
