using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What the player sees and touches while a battle runs: whose turn it is, how the party feels, and what its knight can do now.</summary>
public sealed partial class BattleUI : BattleScreen
{
    public const string ASSET_NAME = "BattleUI";

    public Label roundText = null!;
    public TurnOrder turnOrder = null!;

    KnightLines? _lines;
    bool _isAside;

    protected override void Created()
    {
        base.Created();
        MakeCards();
        MakeGauge();
        LoadEffects();
    }

    protected override void OnHappened(in BattleRecord record)
    {
        switch (record.What)
        {
            case BattleEvent.StageBegan:
                UpdateStageInfo();
                break;
            case BattleEvent.RoundBegan:
                roundText.Text = $"第 {Shown.CurRound} 回合";
                break;
            case BattleEvent.OrderChanged:
                turnOrder.Show(Shown.characList, Portraits);
                break;
            case BattleEvent.TurnBegan:
                turnOrder.Show(Shown.characList, Portraits);
                ResetPlayerStatus();
                if (_mission is null)
                    ShowCommands();
                BeginTurn(isFree: !record.Is(BattleFlags.Skips));
                break;
            case BattleEvent.PointsChanged or BattleEvent.GaugeChanged:
                UpdateSkillCount();
                break;
            case BattleEvent.CommandSpent:
                ShowCommands();
                break;
            default:
                if (Shown.UnitOf(record.Who) is { } unit)
                    UpdatePlayerStatus(unit);
                break;
        }
        (_lines ??= new(Shown, SetDialogBubble)).Hear(record);
    }

    /// <summary>Leaves the picture to a skill's own view, or comes back.</summary>
    public void StepAside(bool isAside)
    {
        if (isAside == _isAside)
            return;
        _isAside = isAside;
        uiCanvasGroup.BlocksTouches = !isAside;
        uiCanvasGroup.FadeTo(isAside ? 0 : 1, FadeTime);
    }
}
