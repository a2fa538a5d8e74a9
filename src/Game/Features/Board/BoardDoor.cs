using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A board hangs in every bar, with sheets of its own.</summary>
sealed class BoardDoor : Door
{
    public override string Screen => UIBoard.ASSET_NAME;
    public override NpcType[] People => [NpcType.Board];

    /// <summary>Something on the board of this bar can be done.</summary>
    public override bool Waits => ProgressLock.IsOpen(ProgressLockType.QuestBoard)
        && (PlayerData.instance.TeamQuest.Count > 0 || UIBoard.Keeper is { } keeper && UIBoard.GetQuestList(keeper.p_1).Count > 0);
}
