using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The sheet that the player has taken off the board.</summary>
public sealed class UIBoardQuestInfo : ToldQuestInfo
{
    [Authored] Image _qualityIcon = null!;

    protected override string ReopenedScreen => UIBoard.ASSET_NAME;

    public override void Set(int questId, RecordData record, Action? onEndConfirm, Action? onCancel)
    {
        base.Set(questId, record, onEndConfirm, onCancel);
        if (_param is { } quest)
            _qualityIcon.Style = Quest.QualityOf(quest);
    }
}
