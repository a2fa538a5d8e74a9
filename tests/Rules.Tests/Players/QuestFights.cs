using Velmora.Protocol;

namespace Velmora.Rules.Tests;

/// <summary>Fights for the quests of the game, as many as wanted.</summary>
/// <param name="lastRound">Whoever hasn't won by then has lost.</param>
public sealed class QuestFights(Rulebook rules, int lastRound = QuestFights.LastRound)
{
    public const int Story = 2, Team = 8, Arena = 7, Challenge = 5, LastRound = 100;

    /// <summary>The level from which players write down plans for automatic battle. Before, it plays common attacks.</summary>
    public const int PlansFrom = 10;

    /// <summary>What helpers leave to the player of a boss that a team fights.</summary>
    const float TeamShare = 0.3f;

    readonly Parties _parties = new(rules);
    readonly Fighters _fighters = new(rules, Console.Error.WriteLine);

    public Rulebook Rules => rules;

    /// <summary>Those with somebody to fight. In the arena that is another party.</summary>
    public static IEnumerable<Entity_Quest.Param> Quests(Tables tables) => tables.Quest.param.Where(quest => quest.scene_id_01 != 0);

    public Battle Make(Entity_Quest.Param quest, EJob[] party, long seed, int level = 0)
    {
        var knights = Plan(_parties.Make(party, level == 0 ? quest.lv : level), quest.lv);
        return Make(Mode(quest), knights, seed, quest.type == Arena
            ? Plan(_parties.Make(Parties.Usual[(int)(seed % 5)], level, ObjectType.Enemy), level) : null);
    }

    /// <param name="opponents">Whom the arena has found; a quest says itself who waits there.</param>
    public Battle Make(BattleMode mode, IReadOnlyList<Fighter> party, long seed, IReadOnlyList<Fighter>? opponents = null) => new(new BattleSetup
    {
        Rules = rules, Mode = mode, Party = party, Random = new SeededRandom(seed), Log = static fault => throw new InvalidOperationException(fault),
        LastRound = lastRound,
        Stages = opponents == null ? _fighters.Stages(mode.Quest) : [BattleStage.Of(opponents)],
    });

    public BattleMode Mode(Entity_Quest.Param quest) => quest.type switch
    {
        Arena => new ArenaMode(quest, rules.Tuning),
        Challenge => new ChallengeMode(quest, rules.Tuning),
        Team => new TeamMode(quest, (1 - TeamShare / quest.count) * _fighters.Stages(quest)[0].Enemies.Sum(enemy => enemy.FullHp)),
        _ => quest.conditions_id == 1 ? new CountdownMode(quest) : new BattleMode(quest),
    };

    /// <summary>Their three skills in turn.</summary>
    public static List<Fighter> Plan(List<Fighter> knights, int level)
    {
        if (level >= PlansFrom)
            foreach (var knight in knights)
                knight.Strategy = [.. ((int[])[1, 2, 3, 1, 2]).Select(taken => Math.Max(knight.BattleSkills[taken], 0))];
        return knights;
    }
}
