using Velmora.Game;
using Velmora.Protocol;

namespace Velmora.Rules.Tests;

/// <summary>Fights for the quests of the game, as many as wanted.</summary>
public sealed class QuestFights(Tables tables)
{
    public const int Team = 8, Arena = 7, Challenge = 5, LastRound = 100;

    /// <summary>The level from which players write down plans for automatic battle. Before, it plays common attacks.</summary>
    public const int PlansFrom = 10;

    /// <summary>What helpers leave to the player of a boss that a team fights.</summary>
    const float TeamShare = 0.3f;

    readonly Rulebook _rules = new(tables);
    readonly Parties _parties = new(new Rulebook(tables));
    readonly Fighters _fighters = new(new Rulebook(tables), Console.Error.WriteLine);

    public Rulebook Rules => _rules;

    /// <summary>Those with somebody to fight. In the arena that is another party.</summary>
    public static IEnumerable<Entity_Quest.Param> Quests(Tables tables) => tables.Quest.param.Where(quest => quest.scene_id_01 != 0);

    public Battle Make(Entity_Quest.Param quest, EJob[] party, long seed, int level = 0)
    {
        var knights = Plan(_parties.Make(party, level == 0 ? quest.lv : level), quest.lv);
        return new Battle(new BattleSetup
        {
            Rules = _rules, Mode = Mode(quest), Party = knights, Random = new SeededRandom(seed), Log = static fault => throw new InvalidOperationException(fault), LastRound = LastRound,
            Stages = quest.type == Arena ? [BattleStage.Of(Plan(_parties.Make(Parties.Usual[(int)(seed % 5)], level, ObjectType.Enemy), level))] : _fighters.Stages(quest),
        });
    }

    BattleMode Mode(Entity_Quest.Param quest) => quest.type switch
    {
        Arena => new ArenaMode(quest, _rules.Tuning),
        Challenge => new ChallengeMode(quest, _rules.Tuning),
        Team => new TeamMode(quest, (1 - TeamShare / quest.count) * _fighters.Stages(quest)[0].Enemies.Sum(enemy => enemy.FullHp)),
        _ => quest.conditions_id == 1 ? new CountdownMode(quest) : new BattleMode(quest),
    };

    /// <summary>Their three skills in turn.</summary>
    static List<Fighter> Plan(List<Fighter> knights, int level)
    {
        if (level >= PlansFrom)
            foreach (var knight in knights)
                knight.Strategy = [knight.BattleSkills[1], knight.BattleSkills[2], knight.BattleSkills[3], knight.BattleSkills[1], knight.BattleSkills[2]];
        return knights;
    }
}
