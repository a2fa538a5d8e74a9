using Velmora.Protocol;

namespace Velmora.Rules.Tests;

/// <summary>How often a quest is won, in 100 fights, by the mean of the usual parties.</summary>
public sealed record Balance(Entity_Quest.Param Quest, bool IsBoss, float Automatic, float WithThought)
{
    /// <summary>Up to that level beginners learn how to fight, and may always win.</summary>
    const int BeginnersLevel = 8;

    const int Fights = 100;

    /// <summary>From there on, players who do nothing beside the story gain eleven levels while its quests go up by twenty.</summary>
    const int StoryAlone = 10;

    int Least => IsBoss ? 60 : 80;
    int Most => Quest.lv <= BeginnersLevel ? 100 : 99;

    /// <summary>
    /// Automatic play wins often, but not always. Thought may be sure of victory, even over a boss.
    /// It has to be enough for the story, to which players come weaker.
    /// </summary>
    public bool IsFair => MathF.Round(Automatic) <= Most && MathF.Round(LevelOf(Quest) < Quest.lv ? WithThought : Automatic) >= Least;

    /// <summary>On automatic, and with thought.</summary>
    public float Rounds { get; private init; }
    public float RoundsOfThought { get; private init; }

    /// <summary>Knights who lie on the ground at the end, with thought.</summary>
    public float Fallen { get; private init; }

    /// <summary>All quests but the arena.</summary>
    public static List<Balance> OfAll(Tables tables)
    {
        var rules = new Rulebook(tables);
        return [.. QuestFights.Quests(tables).Where(static quest => quest.type != QuestFights.Arena)
            .AsParallel().AsOrdered().Select(quest => Of(new QuestFights(rules), quest))];
    }

    static int LevelOf(Entity_Quest.Param quest) =>
        quest is { type: QuestFights.Story, lv: > StoryAlone } ? StoryAlone + (quest.lv - StoryAlone) * 11 / 20 : quest.lv;

    static Balance Of(QuestFights fights, Entity_Quest.Param quest)
    {
        var isBoss = fights.Make(quest, Parties.Usual[0], 0).Setup.Stages.Any(stage => stage.Enemies.Any(enemy => enemy.IsBoss));
        var (automatic, thought) = (Play(fights, quest, withThought: false), Play(fights, quest, withThought: true));
        return new Balance(quest, isBoss, automatic.Wins, thought.Wins) { Rounds = automatic.Rounds, RoundsOfThought = thought.Rounds,
            Fallen = thought.Fallen };
    }

    static (float Wins, float Rounds, float Fallen) Play(QuestFights fights, Entity_Quest.Param quest, bool withThought)
    {
        var player = new Player(fights.Rules);
        var (won, rounds, fallen) = (0, 0, 0);
        foreach (var party in Parties.Usual)
            for (var seed = 0; seed < Fights; seed++)
            {
                var battle = player.Play(fights.Make(quest, party, quest.id * 1000L + seed, LevelOf(quest)), withThought);
                won += battle.State == BattleState.Won ? 1 : 0;
                rounds += battle.CurRound;
                fallen += battle.Setup.Party.Count(static knight => knight.IsDead);
            }
        var all = (float)(Parties.Usual.Length * Fights);
        return (100 * won / all, rounds / all, fallen / all);
    }

    public override string ToString() =>
        $"balance.{Quest.id}: {Automatic:F0} / {WithThought:F0}   level {Quest.lv}{(LevelOf(Quest) < Quest.lv ? $" at {LevelOf(Quest)}" : "")}"
            + $"{(IsBoss ? ", boss" : "")}, {Rounds:F1} / {RoundsOfThought:F1} rounds, {Fallen:F1} fall{(IsFair ? "" : $"   <- outside {Least} to {Most}")}";
}
