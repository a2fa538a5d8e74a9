using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What came of a battle: win or loss, who did what, treasure, and all that follows.</summary>
public sealed partial class BattleResultUI : BattleScreen
{
    public const string ASSET_NAME = "BattleResultUI";

    /// <summary>Takes down how the player stands before the server's reply changes it, and loads what it will need.</summary>
    public void Init() { }

    /// <param name="status">0 lost, 1 won with losses, 2 won without.</param>
    /// <param name="record">The server's reply; none for a lost quest.</param>
    /// <param name="onComplete">The player is done with it.</param>
    public void Appear(int status, DMessageBase? record, Action onComplete) { }
}
