using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>How many commands are left, where they are counted; the last ones in red.</summary>
public sealed class CommandsLeft : BattlePanel
{
    const int Few = 5;
    const int Left = 30145;                                       // Message id

    public Image commandPlate = null!;
    public Label commandText = null!;

    public override void OnHappened(in BattleRecord record)
    {
        if (record.What is not (BattleEvent.CommandSpent or BattleEvent.TurnBegan) || Shown.commandCountLeft is not { } left)
            return;
        commandPlate.SetActive(true);
        commandText.Text = Messages.Text(Left, left);
        VelmoraUtility.SetColor(commandText, left <= Few ? DefaultTextColor.Red : DefaultTextColor.White);
    }
}
