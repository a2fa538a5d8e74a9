using Velmora.Protocol;

namespace Velmora.Game;

public partial class QuestBattle
{
    /// <summary>What the result says of this kind of battle. Others replace it by their own.</summary>
    protected internal virtual ResultOfBattle ResultOf(DMessageBase reply) => new ResultOfQuest((DBattleResult)reply);

    /// <summary>A member's record as it was when the battle began; none for the player's own knight.</summary>
    internal FriendData? FriendOf(Fighter knight) => UnitOf(knight) is { } unit ? MemberOf(unit)?.Friend : null;
}
