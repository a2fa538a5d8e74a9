using Velmora.Game;
using Velmora.Protocol;
using Velmora.Rules.Tests;

namespace Velmora.Bench;

// Fights, decided by the rules as on the stage, and reported as the game does it.
sealed partial class Traveller
{
    const int LargestParty = 5;

    static readonly EJob[] Shields = [EJob.warrior, EJob.paladin], Healers = [EJob.priest, EJob.bard, EJob.shaman];

    long _seed;

    /// <summary>A talk, or a fight of one stage or more. Nothing is reported of a lost one.</summary>
    async Task<bool> Play(Entity_Quest.Param quest, bool byHand)
    {
        if (await Ask<DStartBattle>(new UStartBattle { QuestId = quest.id, MinusCount = false }) is not { } start)
            return false;
        if (!Has(quest.id))
            Spend(StageTime.OfTalks(_tables, quest));
        var report = new UBattleResult { QuestId = quest.id, DestroyField = "[]", MemberList = "[]", DeathList = "[]" };
        if (quest.scene_id_01 > 0)
        {
            await Ask<DMinusQuestCount>(new UMinusQuestCount { QuestId = quest.id });
            var battle = Fight(_fights.Mode(quest), byHand);
            if (battle.State != BattleState.Won)
                return false;
            report = battle.BattleResult;
        }
        if (await Ask<DBattleResult>(report) == null)
            return false;
        await Look();
        return true;
    }

    Battle Fight(BattleMode mode, bool byHand, IReadOnlyList<Fighter>? opponents = null)
    {
        var (actions, choices) = (0, 0);
        var party = QuestFights.Plan([.. Party().Select(knight => _fighters.Knight(knight.Sheet, Advisers()))], Level);
        var battle = _player.Play(_fights.Make(mode, party, _seed++, opponents), byHand, records =>
        {
            foreach (ref readonly var record in records.All)
                if (record.What is BattleEvent.ActionChosen or BattleEvent.TurnSkipped)
                {
                    actions++;
                    choices += byHand && record.Who?.ObjType == ObjectType.Knight ? 1 : 0;
                }
        });
        Spend(StageTime.Of(actions, choices));
        Page.Count(battle.State == BattleState.Won);
        return battle;
    }

    /// <summary>One to stand in front, one to heal, and who strikes hardest.</summary>
    List<Companion> Party()
    {
        List<Companion> party = [Own];
        foreach (var role in (EJob[][])[Shields, Healers])
            if (!role.Contains(_job) && Order.Skip(1).FirstOrDefault(one => role.Contains(one.Sheet.Job)) is { } fitting)
                party.Add(fitting);
        var rest = Order.Except(party).OrderBy(one => Shields.Contains(one.Sheet.Job) || Healers.Contains(one.Sheet.Job));
        return [.. party.Concat(rest).Take(LargestParty)];
    }

    IEnumerable<Entity_Hero.Param> Advisers() => Record.HeroList.Where(static hero => hero.Value.join_battle > 0)
        .Select(hero => _tables.Hero.param.Find(row => row.group_id == hero.Key && row.level_0 == hero.Value.level)).OfType<Entity_Hero.Param>();

    /// <summary>From the foot of a tower as far as it goes.</summary>
    async Task Climb(List<Entity_Quest.Param> tower)
    {
        if (await Ask<DStartChallenge>(new UStartChallenge { QuestId = tower[0].id, Data = "{}" }) == null)
            return;
        await Ask<DMinusQuestCount>(new UMinusQuestCount { QuestId = tower[0].id });
        for (var (floor, saved) = (0, 0); ; floor++)
        {
            var battle = Fight(new ChallengeMode(tower[floor], _fights.Rules.Tuning, saved), byHand: true);
            saved = battle.CommandCountLeft ?? 0;
            if (battle.State == BattleState.Won && floor + 1 < tower.Count)
                await Ask<DStartChallenge>(new UStartChallenge { QuestId = tower[floor + 1].id, Data = battle.ChallengeReport });
            else
            {
                await Ask<DChallengeResult>(new UChallengeResult { QuestId = tower[floor].id, Data = battle.ChallengeReport });
                break;
            }
        }
        await Look();
    }

    /// <summary>Only a day's first victory brings something.</summary>
    async Task FightInArena(Entity_Quest.Param arena)
    {
        if (Order.Count < LargestParty)
            return;
        await Ask<DGetPvpData>(new UGetPvpData());
        await Ask<DSetPvpMember>(new USetPvpMember { MemberList = Json.Write(Party().Select(static one => one.Sheet.Uid)) });
        for (var (fight, isWon) = (0, false); fight < arena.count && !isWon; fight++)
        {
            if (await Ask<DStartPvp>(new UStartPvp { QuestId = arena.id, MinusType = true }) is not { } start)
                break;
            var match = start.FromValue<List<MatchRecord>>("match")!;
            var opponents = match.ConvertAll(one => _fighters.Knight(KnightSheet.Opponent(one, match[0].level), side: ObjectType.Enemy));
            isWon = Fight(new ArenaMode(arena, _fights.Rules.Tuning), byHand: false, opponents).State == BattleState.Won;
            await Ask<DPvpResult>(new UPvpResult { Status = isWon ? 1 : 0 });
        }
        await Look();
    }
}
