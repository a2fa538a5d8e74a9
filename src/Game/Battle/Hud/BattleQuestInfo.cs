namespace Velmora.Game;

/// <summary>What the battle is about, for those who look it up in the middle of it: there is nothing to begin.</summary>
public sealed class BattleQuestInfo : UIQuestInfo
{
    protected override void OnClickConfirm(Action? onFinish) => onFinish?.Invoke();
}
