using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The letter on an isle, and how often it can still be delivered today.</summary>
public sealed class UIIslandInfo : UIQuestInfo
{
    [Authored] Label _count = null!;

    /// <param name="count">Plays that were made today.</param>
    public void Set(int questId, int count, Action? onEndConfirm, Action? onCancel)
    {
        Set(questId, onEndConfirm, onCancel);
        ShowPlaysLeft(_count, count);
    }

    protected override string ReopenedScreen => UIIsland.ASSET_NAME;
}
