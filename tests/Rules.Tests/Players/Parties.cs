using Velmora.Protocol;
using Velmora.Server;

namespace Velmora.Rules.Tests;

/// <summary>Parties as players of a level usually have them: their own knight and members of the order, with what the server gives those.</summary>
public sealed class Parties
{
    /// <summary>Five that have little in common. Beginners take the first three or four.</summary>
    public static readonly EJob[][] Usual =
    [
        [EJob.warrior, EJob.priest, EJob.mage, EJob.ranger, EJob.assassin],
        [EJob.paladin, EJob.warrior, EJob.priest, EJob.necromancer, EJob.ranger],
        [EJob.warrior, EJob.ranger, EJob.assassin, EJob.fighter, EJob.necromancer],
        [EJob.mage, EJob.shaman, EJob.necromancer, EJob.bard, EJob.priest],
        [EJob.paladin, EJob.fighter, EJob.bard, EJob.shaman, EJob.mage],
    ];

    /// <summary>The three skills that a class is wanted for.</summary>
    static readonly Dictionary<EJob, int[]> Wanted = new()
    {
        [EJob.warrior] = [3, 2, 7], [EJob.paladin] = [2, 3, 4], [EJob.mage] = [1, 5, 7], [EJob.necromancer] = [3, 2, 4], [EJob.ranger] = [1, 3, 5],
        [EJob.bard] = [2, 4, 6], [EJob.fighter] = [3, 2, 7], [EJob.assassin] = [1, 4, 7], [EJob.priest] = [2, 4, 5], [EJob.shaman] = [1, 2, 4],
    };

    const int Quality = 1;

    readonly Tables _tables;
    readonly Fighters _fighters;
    readonly Dictionary<(EJob, int, bool), KnightSheet> _sheets = [];

    public Parties(Rulebook rules)
    {
        _tables = rules.Tables;
        _fighters = new Fighters(rules, Console.Error.WriteLine);
    }

    /// <summary>How many fight side by side at that level.</summary>
    public static int Size(int level) => level < 5 ? 3 : level < 10 ? 4 : 5;

    public List<Fighter> Make(EJob[] classes, int level, ObjectType side = ObjectType.Knight) =>
        [.. classes.Take(Size(level)).Select((job, place) => _fighters.Knight(Sheet(job, level, isOwn: place == 0), side: side))];

    public KnightSheet Sheet(EJob job, int level, bool isOwn)
    {
        if (_sheets.TryGetValue((job, level, isOwn), out var known))
            return known;

        var cast = new CastKnight { job = job, quality = Quality };
        var sheet = KnightSheet.Opponent(new Sheet(_tables, cast, level).Fill(new MatchRecord()), level);
        if (isOwn)
            sheet = sheet with { Worn = new Gear(_tables, cast, _tables.Job.Get((int)job)!, Math.Max(level - 1, 1)).Pieces.GetList() };
        return _sheets[(job, level, isOwn)] = sheet with { Uid = $"{job}{(isOwn ? "" : " (member)")}", Battle = Choose(job, sheet.Skills) };
    }

    /// <summary>The three skills that a knight takes along, of those that it has learnt.</summary>
    public static BattleData Choose(EJob job, List<SkillData?> skills)
    {
        var battle = Wanted[job].Concat(Enumerable.Range(1, 7)).Where(slot => skills[slot]!.level > 0).Distinct().Concat([-1, -1, -1]).ToList();
        return new BattleData { skill_01 = battle[0], skill_02 = battle[1], skill_03 = battle[2] };
    }
}
