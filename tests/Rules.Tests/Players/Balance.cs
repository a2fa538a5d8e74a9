using Velmora.Game;
using Velmora.Protocol;

namespace Velmora.Rules.Tests;

/// <summary>How often a quest is won, in 100 fights, by the mean of the usual parties.</summary>
public sealed record Balance(Entity_Quest.Param Quest, bool IsBoss, float Automatic, float WithThought)
{
    /// <summary>The first fight of a new player can't be lost.</summary>
    const int FirstBattle = 99;

    (int Least, int Most) Fair => IsBoss ? (60, 97) : (80, 99);

    /// <summary>
    /// Automatic play wins often, but not always. Thought makes ordinary fights safe; a boss stays a risk, once automatic play has plans and isn't far behind.
    /// </summary>
    public bool IsFair => Quest.id == FirstBattle
        || MathF.Round(Automatic) is var wins && wins >= Fair.Least && wins <= Fair.Most && (!IsBoss || Quest.lv < QuestFights.PlansFrom || MathF.Round(WithThought) <= Fair.Most);

    public static Balance Of(QuestFights fights, Entity_Quest.Param quest, int count)
    {
        var isBoss = fights.Make(quest, Parties.Usual[0], 0).Setup.Stages.Any(stage => stage.Enemies.Any(enemy => enemy.IsBoss));
        return new Balance(quest, isBoss, Wins(fights, quest, count, withThought: false), Wins(fights, quest, count, withThought: true));
    }

    static float Wins(QuestFights fights, Entity_Quest.Param quest, int count, bool withThought)
    {
        var (player, won) = (new Player(fights.Rules), 0);
        foreach (var party in Parties.Usual)
            for (var seed = 0; seed < count; seed++)
                won += player.Play(fights.Make(quest, party, quest.id * 1000L + seed), withThought).State == BattleState.Won ? 1 : 0;
        return won * 100f / (count * Parties.Usual.Length);
    }

    public override string ToString() =>
        $"balance.{Quest.id}: {Automatic:F0} / {WithThought:F0}   level {Quest.lv}{(IsBoss ? ", boss" : "")}{(IsFair ? "" : "   <- outside")}";
}
