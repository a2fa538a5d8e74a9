using Velmora.Protocol;

namespace Velmora.Game;

public partial class QuestBattle
{
    /// <summary>What the result says of this kind of battle. Others replace it by their own.</summary>
    protected internal virtual ResultOfBattle ResultOf(DMessageBase reply) => new ResultOfQuest((DBattleResult)reply);
}
