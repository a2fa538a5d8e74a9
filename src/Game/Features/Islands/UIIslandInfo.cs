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
        var left = Math.Max(_param!.count - count, 0);
        _count.Text = $"{left}/{_param.count}";
        VelmoraUtility.SetColor(_count, left < 1 ? DefaultTextColor.Red : DefaultTextColor.White);
        _confirmBtn!.Interactable = left > 0;
    }

    protected override string ReopenedScreen => UIIsland.ASSET_NAME;
}
