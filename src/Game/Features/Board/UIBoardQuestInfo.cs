namespace Velmora.Game;

/// <summary>The sheet that the player has taken off the board.</summary>
public sealed class UIBoardQuestInfo : ToldQuestInfo
{
    protected override string ReopenedScreen => UIBoard.ASSET_NAME;
}
