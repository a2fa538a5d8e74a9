/*
 * Plays quests, team bosses, the tower and the arena: the server is asked to start, the fight is
 * decided here by the rules, and the outcome is reported back. All of them end in the second
 * Fight, which takes the next seed, charges the time and counts the result on the page. Party
 * chooses who goes along, and what was won is handed to Prizes before the next look at the
 * player's state.
 */
using Velmora.Protocol;
using Velmora.Rules.Tests;
using Velmora.Rules;

namespace Velmora.Bench;

// Fights, decided by the rules as on the stage, and reported as the game does it.
sealed partial class Traveller
{
    const int LargestParty = 5;

    static readonly EJob[] Shields = [EJob.warrior, EJob.paladin], Healers = [EJob.priest, EJob.bard, EJob.shaman];

    /// <summary>
    /// Goes up with every fight, so that another try at a lost quest does not repeat the same
    /// fight.
    /// </summary>
    long _seed;

    /// <summary>The knights who went to each quest first.</summary>
    public Dictionary<int, List<KnightSheet>> Brought { get; } = [];

    /// <summary>A talk, or a fight of one stage or more. Nothing is reported of a lost one.</summary>
    async Task<bool> Play(Entity_Quest.Param quest, bool byHand)
    {
        if (await Ask<DStartBattle>(new UStartBattle { QuestId = quest.id, MinusCount = false }) == null)
            return false;
        if (!Has(quest.id))
            Spend(StageTime.OfTalks(_tables, quest));
        // Serves for a quest that is only a talk. After a won fight, the battle's own report takes
        // its place.
        var report = new UBattleResult { QuestId = quest.id, DestroyField = "[]", MemberList = "[]", DeathList = "[]" };
        if (quest.scene_id_01 > 0)
        {
            await Ask<DMinusQuestCount>(new UMinusQuestCount { QuestId = quest.id });
            // Noted before the fight, so a lost first try counts too. TryAdd keeps that party when
            // the quest is played again.
            Brought.TryAdd(quest.id, [.. Party().Select(static knight => knight.Sheet)]);
            var battle = Fight(_fights.Mode(quest), byHand);
            Page.Again += Has(quest.id) ? 1 : 0;
            if (battle.State != BattleState.Won)
            {
                await Look();
                return false;
            }
            report = battle.BattleResult;
        }
        if (await Ask<DBattleResult>(report) is not { } pay)
            return false;
        Prizes.Win(pay.DiffItems, pay.Items);
        // Asked before Look, after which the quest may count as won and the news would be missed.
        // One new victory is enough for the evening, hence the or.
        _hasNews |= !Has(quest.id);
        await Look();
        return true;
    }

    /// <summary>
    /// Makes fresh fighters from the sheets for every fight, with the heroes who join as advisers.
    /// </summary>
    Battle Fight(BattleMode mode, bool byHand) =>
        Fight(mode, byHand, QuestFights.Plan([.. Party().Select(knight => _fighters.Knight(knight.Sheet, Advisers()))], Level));

    /// <summary>
    /// Takes the fighters as they are. Opponents are given in the arena, where other players'
    /// knights take the enemies' side.
    /// </summary>
    Battle Fight(BattleMode mode, bool byHand, List<Fighter> party, List<Fighter>? opponents = null)
    {
        var (actions, choices) = (0, 0);
        var battle = _player.Play(_fights.Make(mode, party, _seed++, opponents), byHand, records =>
        {
            foreach (ref readonly var record in records.All)
                if (record.What is BattleEvent.ActionChosen or BattleEvent.TurnSkipped)
                {
                    // Both sides' turns take time, skipped ones too, but only a knight led by hand
                    // costs time to choose. With 26 actions, 12 of them by knights, that is 45 +
                    // 63 + 36 = 144 seconds.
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
        // A role that the player's own class fills is not looked for again. A mage takes a shield
        // and a healer, if the order has them, and then two others.
        List<Companion> party = [Own];
        foreach (var role in (EJob[][])[Shields, Healers])
            if (!role.Contains(_job) && Order.Skip(1).FirstOrDefault(one => role.Contains(one.Sheet.Job)) is { } fitting)
                party.Add(fitting);
        // False sorts before true, so those who are neither shield nor healer come first. The
        // others fill up what is still free, and the sort keeps the order among equals.
        var rest = Order.Except(party).OrderBy(one => Shields.Contains(one.Sheet.Job) || Healers.Contains(one.Sheet.Job));
        return [.. party.Concat(rest).Take(LargestParty)];
    }

    /// <summary>
    /// The row must match both the hero's group and its present level. A hero without such a row is
    /// dropped by OfType instead of passing on null.
    /// </summary>
    IEnumerable<Entity_Hero.Param> Advisers() => Record.HeroList.Where(static hero => hero.Value.join_battle > 0)
        .Select(hero => _tables.Hero.param.Find(row => row.group_id == hero.Key && row.level_0 == hero.Value.level)).OfType<Entity_Hero.Param>();

    /// <summary>One try, as long as the boss stands. Whether it fell or outlasted the team is heard at the board.</summary>
    async Task FightWithTeam(TeamQuestData team)
    {
        // With any status but 0 there is no fight: the quest is settled, and prizes are noted if
        // items came with it.
        if (team.status != 0)
        {
            if (await Ask<DProcTeam>(new UProcTeam { TeamId = team.team_id, QuestId = team.quest_id }) is { AddItems: { Count: > 0 } found } pay)
                Prizes.Win(pay.DiffItems, found);
        }
        else if (await Ask<DStartTeam>(new UStartTeam { TeamId = team.team_id, QuestId = team.quest_id }) is { } start)
            await Ask<DTeamResult>(Fight(new TeamMode(_tables.Quest.Get(team.quest_id)!, start.TotalDamage), byHand: true).TeamResult(team.team_id));
        await Look();
    }

    /// <summary>As high as it goes, past what has been cleared before.</summary>
    async Task Climb(List<Entity_Quest.Param> tower)
    {
        const int passedOver = 5;
        // FindIndex gives -1 when no floor is recorded, so best is 0 then. A record on the fifth
        // floor has index 4 and gives 5, just enough to pass over five floors.
        var (floor, saved, best) = (0, 0, tower.FindIndex(quest => quest.id == Record.Challenge.GetValueOrDefault(tower[0].group)?.quest) + 1);
        if (best >= passedOver && await Ask<DChallengeClearResult>(new UChallengeClearResult { Group = tower[0].group, Number = passedOver }) != null)
            floor = passedOver;
        // The count is taken off once for the whole climb, not for each floor.
        await Ask<DStartChallenge>(new UStartChallenge { QuestId = tower[floor].id, Data = "{}" });
        await Ask<DMinusQuestCount>(new UMinusQuestCount { QuestId = tower[floor].id });
        while (true)
        {
            var battle = Fight(new ChallengeMode(tower[floor], _fights.Rules.Tuning, saved), byHand: true);
            // The top floor ends the climb as a defeat does, which also keeps the step to the next
            // floor below within the list.
            if (battle.State != BattleState.Won || floor + 1 == tower.Count)
            {
                if (await Ask<DChallengeResult>(new UChallengeResult { QuestId = tower[floor].id, Data = battle.ChallengeReport }) is { } pay)
                    Prizes.Win(pay.DiffItems, pay.Items);
                break;
            }
            // What is left of the commands goes into the next floor's mode.
            saved = battle.CommandCountLeft ?? 0;
            // Moves up a floor and starts it with the report of the one just won. The final result
            // is sent once, when the climb ends.
            await Ask<DStartChallenge>(new UStartChallenge { QuestId = tower[++floor].id, Data = battle.ChallengeReport });
        }
        await Look();
    }

    /// <summary>Only a day's first victory brings something.</summary>
    async Task FightInArena(Entity_Quest.Param arena)
    {
        // Set before the size of the order is checked, so a visit with too few knights counts as
        // well.
        _hasBeenInArena = true;
        if (Order.Count < LargestParty)
            return;
        var team = Party();
        await Ask<DSetPvpMember>(new USetPvpMember { MemberList = Json.Write(team.Select(static one => one.Sheet.Uid)) });
        await Ask<DSetPvpStrategy>(new USetPvpStrategy { StrategyList = Json.Write(PlansOf(team)) });
        // Asked after the plans were sent, because the fights below use the server's version of
        // them.
        var plans = (await Ask<DGetPvpData>(new UGetPvpData()))!.StrategyDic!;              // as far as the player's rank lets it plan
        for (var (fight, isWon) = (0, false); fight < arena.count && !isWon; fight++)
        {
            if (await Ask<DStartPvp>(new UStartPvp { QuestId = arena.id, MinusType = true }) is not { } start)
                break;
            var match = start.FromValue<List<MatchRecord>>("match")!;
            // Both sides are made anew for each match, so that no wounds are carried over. All
            // opponents get the level of the first record.
            var opponents = match.ConvertAll(one => _fighters.Knight(KnightSheet.Opponent(one, match[0].level), side: ObjectType.Enemy));
            var party = team.ConvertAll(one => _fighters.Knight(one.Sheet with { Strategy = plans[one.Sheet.Uid] }));
            isWon = Fight(new ArenaMode(arena, _fights.Rules.Tuning), byHand: false, party, opponents).State == BattleState.Won;
            // Unlike a quest, a lost match is reported too.
            await Ask<DPvpResult>(new UPvpResult { Status = isWon ? 1 : 0 });
        }
        await Look();
    }

    /// <summary>Each knight's three skills in turn. Where a step's lights are not enough for all, the dearest go first.</summary>
    Dictionary<string, int[]> PlansOf(List<Companion> team)
    {
        // The places in the knight's skill list that the five steps use: first, second and third
        // in turn, counted from 1.
        int[] taken = [1, 2, 3, 1, 2];
        // Filled with zeros, so a knight whose wish is not met in a step keeps skill 0 there.
        var plans = team.ToDictionary(static one => one.Sheet.Uid, _ => new int[taken.Length]);
        for (var step = 0; step < taken.Length; step++)
        {
            // One light for each knight, the strongest first.
            var lights = new Queue<int>(((string[])["107", "108", "109", "110", "111"])
                .Select(light => VelmoraTableUtility.GetIntValue(_tables.Parameter, light)).OrderDescending());
            var wishes = from one in team
                         let skill = Math.Max(one.Sheet.Battle.ToIndexList()[taken[step]], 0)
                         let cost = _tables.Skill.Get(one.Sheet.Skills[skill]!.id)!.energy
                         orderby cost descending
                         select (one.Sheet.Uid, skill, cost);
            foreach (var (uid, skill, cost) in wishes)
                if (cost <= lights.Peek())
                {
                    plans[uid][step] = skill;
                    lights.Dequeue();
                }
        }
        return plans;
    }
}
