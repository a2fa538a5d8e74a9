using Velmora.Protocol;
using Xunit;
using static Velmora.Protocol.BuffCommand;

namespace Velmora.Rules.Tests;

/// <summary>Situations that were worked out by hand, each with what has to come of it.</summary>
public sealed class BattleCases
{
    const int Cut = 2, Fire = 4;
    const int OnHurt = 2, OnCured = 5;                      // when a buff passes on

    /// <summary>Burns whoever hits its holder.</summary>
    static readonly BuffRow Thorns =
        new(new Entity_Buff.Param { cmd_1 = Burn, cmd_1_val_1 = -40, trans = 3, trans_method = 4, trans_prob = 100, trans_turn = 2, trans_type = 1 });

    sealed record Case(string What, Func<Field, object> Play, object Result);

    static readonly Case[] All =
    [
        new("A blow with 600 attack against 0.2 resistance and 1000 dodge", f =>
        {
            var (knight, monster) = (f.Knight("A"), f.Monster("M", dodge: 1000, cut: 0.2f));
            f.Act(f.Skill(attribute: Cut));
            return Lost(monster);
        }, 451.2f),
        new("A critical fireball of 300 magic, twice", f =>
        {
            var (knight, monster) = (f.Knight("A"), f.Monster("M", dodge: 1000));
            f.Begin();
            f.Rolls(90, 5);
            f.Act(f.Skill(attribute: Fire, dependent: 2, damage: 2));
            return Lost(monster);
        }, 902.4f),
        new("A dodged blow still brings its buff", f =>
        {
            var (knight, monster) = (f.Knight("A"), f.Monster("M", dodge: 1000));
            var weaker = f.Skill(buff: f.BadBuff(Attack, -20), turns: 2);
            f.Begin();
            f.Rolls(95, 50);
            f.Act(weaker);
            return (Lost(monster), monster.buffedStat.Patk, monster.BuffList[0].remain);
        }, (0f, 400f, 2)),
        new("A shield blocks at 30, not at 40", f => (Blow(f, 10, 30), Blow(new Field(), 10, 40)), (415f, 500f)),
        new("A monster far ahead weighs more on a shield, not beside it", f => (Blow(f, 20, 30), Blow(new Field(), 20, 40)), (622.5f, 500f)),
        new("Speed that was gained in a round counts in the next", f =>
        {
            f.Knight("A", speed: 120);
            f.Knight("C", speed: 90);
            f.Monster("B", speed: 100);
            var d = f.Monster("D", speed: 80);
            var faster = f.Skill(SkillType.myself, damage: 0, buff: f.Buff(Speed, 100), turns: 5);
            f.Begin();
            var first = f.Order;
            f.Await(d);
            f.Act(faster);
            return (first, f.Order, Ranks(f));
        }, ("ABCD", "ADBC", "1 3 3 5")),
        new("Ranks and rounds go on in the next stage", f =>
        {
            var (a, c, b) = (f.Knight("A", speed: 120), f.Knight("C", speed: 90), f.Monster("B", speed: 100, hp: 1));
            f.Monster("E", speed: 50, stage: 1);
            f.Monster("F", speed: 40, stage: 1);
            f.Begin();
            while (f.Battle.CurRound < 3)
                f.Act(f.Rest);
            f.Act();
            f.Battle.Open(f.Records);
            return (f.Battle.CurRound, f.Order, Ranks(f));
        }, (4, "AEFC", "0 2 3 7")),
        new("Who strengthens the party has the turns that the others have", f =>
        {
            var (a, c, monster) = (f.Knight("A", speed: 120), f.Knight("C"), f.Monster("M"));
            f.Act(f.Skill(SkillType.all_Allies, damage: 0, buff: f.Buff(Attack, 20), turns: 2));
            var attacks = new List<float>();
            for (var turn = 0; turn < 3; turn++)
            {
                f.Await(a);
                attacks.Add(a.buffedStat.Patk);
            }
            return string.Join(' ', attacks);
        }, "720 720 600"),
        new("A friendly skill is no blow, not even for somebody petrified", f =>
        {
            f.Knight("A");
            var friend = f.Knight("B", speed: 90);
            f.Monster("M");
            f.Begin();
            friend.isSuddenDeath = true;
            f.Rolls(100, 1);                                        // a blow would miss, and be critical
            f.Act(f.Skill(SkillType.all_Allies, damage: 0));
            var reached = f.Records.All.ToArray().Where(record => record.What == BattleEvent.Reached).ToList();
            return (f.Times(BattleEvent.Hit), reached.Count, reached.TrueForAll(record => record.Flags == 0), friend.IsDead);
        }, (0, 2, true, false)),
        new("A stunned monster loses one turn", f =>
        {
            f.Knight("A");
            var monster = f.Monster("M");
            f.Act(f.Skill(buff: f.BadBuff(Dazed, 1, 0, 10, 10, 1)));
            f.Act();
            var left = monster.BuffList.Count;
            f.Act(f.Rest);
            return (f.Times(BattleEvent.TurnSkipped), left, f.Battle.Actor == monster && !monster.isSkipTurn);
        }, (1, 0, true)),
        new("Poison takes its limit after each own turn", f =>
        {
            var (knight, friend, monster) = (f.Knight("A"), f.Knight("B", speed: 90), f.Monster("M"));
            f.Act(f.Skill(damage: 0, buff: f.BadBuff(Poison, -10, -200), turns: 2));
            var lost = new List<float> { Lost(monster) };
            for (var turn = 0; turn < 7; turn++)
            {
                f.Act(f.Rest);
                lost.Add(Lost(monster));
            }
            return string.Join(' ', lost);
        }, "0 0 200 200 200 400 400 400"),
        new("Points are spent, earned and capped", f =>
        {
            var knight = f.Knight("A");
            f.Monster("M");
            f.Rolls(100);
            var skill = f.Skill(energy: 3);
            f.Begin();
            f.Act(skill);
            var points = $"{f.Battle.skillCounter} {f.Battle.staffCounter}";
            foreach (var roll in new[] { 90, 70 })
            {
                f.Rolls(roll);
                f.Await(knight);
                points += $" {f.Battle.skillCounter}";
            }
            f.Battle.skillCounter = 8;
            f.Rolls(1);
            f.Await(knight);
            return $"{points} {f.Battle.skillCounter}";
        }, "1 3 1 3 8"),
        new("A plan that is too dear becomes the common attack", f =>
        {
            var (knight, common, dear) = (f.Knight("A"), f.Skill(), f.Skill(energy: 3));
            f.Monster("M");
            (knight.Skills, knight.Strategy) = ([common, dear], [1]);
            f.Begin();
            f.Battle.skillCounter = 1;
            f.Battle.Act(Decision.Planned, f.Records);
            return f.Battle.CurSkill == common;
        }, true),
        new("A monster's mood changes below its thresholds", _ =>
            string.Join(' ', new[] { 0.6f, 0.5998f, 0.3f, 0.2998f }
                .Select(hp => Choices.SetFor([new(0, 1, 0, null), new(1, 0.6f, 0, null), new(2, 0.3f, 0, null)], hp).id)), "0 1 0 2"),
        new("Whom skills choose, with a mark and a taunt", f =>
        {
            f.Knight("A", speed: 200);
            var (m, n) = (f.Monster("M", attack: 500), f.Monster("N", attack: 700));
            f.Monster("O", attack: 700);
            var (strongest, weakest, all) = (f.Skill(SkillType.highestPATK_Enemy), f.Skill(SkillType.lowestHP_Enemy), f.Skill(SkillType.all_Enemy));
            var taunt = f.Skill(SkillType.myself, damage: 0, buff: f.Buff(Taunt, 1), turns: 9);
            return string.Join(' ', Use(strongest), Use(strongest, m), Use(strongest), Taunted(), Use(all));

            string Use(Entity_Skill.Param skill, Fighter? mark = null)
            {
                f.Act(skill, mark);
                var targets = f.Targets;
                for (var monster = 0; monster < 3; monster++)
                    f.Act(f.Rest);
                return targets;
            }

            string Taunted()
            {
                f.Act(f.Rest);
                while (f.Battle.Actor.ObjType == ObjectType.Enemy)
                    f.Act(f.Battle.Actor == n ? taunt : f.Rest);
                return Use(weakest, m);
            }
        }, "O M O N MNO"),

        new("Somebody who acts last and then first again is rid of a stun", f =>
        {
            f.Knight("K", speed: 101);
            var monster = f.Monster("M", speed: 100);
            var stun = new Entity_Buff.Param { type = 1, cmd_1 = Dazed, cmd_1_val_5 = 1, cmd_2 = Speed, cmd_2_val_1 = 100 };
            f.Act(f.Skill(buff: f.Buff(stun)));
            f.Act();
            return (f.Battle.CurRound, f.Battle.Actor == monster, monster.isSkipTurn, f.Times(BattleEvent.TurnSkipped));
        }, (2, true, false, 1)),
        new("Two burns kill in the own turn, and the next one earns points", f =>
        {
            var (a, b) = (f.Knight("A", speed: 200), f.Knight("B", speed: 190));
            var (monster, other) = (f.Monster("M", speed: 180, hp: 400), f.Monster("N"));
            var (burn, worse) = (f.Skill(damage: 0, buff: f.BadBuff(Burn, -300), turns: 3), f.Skill(damage: 0, buff: f.BadBuff(Burn, -200), turns: 3));
            f.Act(burn, monster);
            f.Act(worse, monster);
            f.Records.Clear();
            f.Act(f.Rest);
            return (monster.IsDead, f.Times(BattleEvent.BuffActed), f.Records.All.ToArray()
                .Single(record => record.What == BattleEvent.Down).By, f.Battle.Actor.Name);
        }, (true, 2, (Fighter?)null, "N")),
        new("A sleep that costs no HP tells of none", f =>
        {
            f.Knight("A", speed: 200);
            f.Monster("M", speed: 180);
            f.Act(f.Skill(damage: 0, buff: f.BadBuff(Asleep, 1), turns: 3));
            f.Act();
            return (f.Times(BattleEvent.BuffGained), f.Times(BattleEvent.BuffActed));
        }, (1, 0)),
        new("When the last blow comes back and fells the last monster, that is a win", f =>
        {
            var knight = f.Knight("A", hp: 100);
            var monster = f.Monster("M", speed: 200, hp: 50);
            knight.originalStat.PhyDmgBounceBackPer = 0.5f;
            f.Act();
            return (knight.IsDead, monster.IsDead, f.Battle.State);
        }, (true, true, BattleState.Won)),
        new("Things that break each other act once each", f =>
        {
            f.Knight("A");
            f.Monster("M");
            var burst = f.Skill(SkillType.all_Enemy, attribute: Fire, damage: 0.1f);
            f.Thing(burst, Cut);
            f.Thing(burst, Cut);
            f.Act(f.Skill(SkillType.all_Enemy, attribute: Cut));
            return (f.Times(BattleEvent.ObjectBroken), f.Times(BattleEvent.ActionChosen), f.Times(BattleEvent.TurnBegan),
                string.Join(' ', f.Battle.DestroyedFields));
        }, (2, 3, 2, "6 7")),
        new("An adviser who breaks something leaves the knight its turn", f =>
        {
            var knight = f.Knight("A");
            f.Monster("M");
            f.Thing(f.Rest, Cut);
            f.Adviser(f.Skill(SkillType.all_Enemy, attribute: Cut));
            f.Begin().staffCounter = 8;
            var came = f.Battle.Act(Decision.CallAdviser(), f.Records);
            return (came, f.Times(BattleEvent.ObjectBroken), f.Battle.Actor == knight, f.Times(BattleEvent.TurnBegan), f.Battle.staffCounter);
        }, (true, 1, true, 1, 0)),
        new("A challenge goes on with whoever stands", f =>
        {
            var knights = Enumerable.Range(0, 5).Select(i => f.Knight($"{i}", hp: 2000 + i)).ToList();
            f.Monster("M", hp: 1);
            knights[0].HP = knights[1].HP = 0;
            f.Begin();
            f.Act();
            var rules = f.Battle.Rules;
            var next = new Fighter { Name = "N", ObjType = ObjectType.Enemy, AiList = [new(1, 1, 0, new() { skill_id_01 = 1, skill_prob_01 = 1.001f })],
                originalStat = new() { MaxHpMonster = 9000, PatkMonster = 5000, ActionMonster = 900 } };
            f.Battle.GoOn(new ChallengeMode(new() { p_1 = 22 }, rules.Tuning, saved: 9), [new BattleStage([next.Complete()], [])], new Dictionary<int, int>());
            f.Battle.Open(f.Records);
            f.Act();
            return (f.Battle.State, f.Battle.characList.Count, f.Battle.Fallen.Count(), f.Battle.CurRound, f.Battle.CommandCountLeft);
        }, (BattleState.Fighting, 3, 3, 1, (int?)27)),
        new("A monster that calls another one and burns to death leaves it the stage", f =>
        {
            f.Knight("A");
            var monster = f.Monster("M", speed: 200, hp: 100);
            var deed = new Entity_Buff.Param { cmd_1 = Call, cmd_1_val_2 = f.Row(hp: 70), cmd_2 = Burn, cmd_2_val_1 = -100 };
            f.Act(f.Skill(SkillType.myself, damage: 0, buff: f.Buff(deed)));
            return (monster.IsDead, f.Battle.State, f.Battle.characList[^1].HP, f.Battle.characList[^1].rankDowngrade, f.Battle.Actor.Name);
        }, (true, BattleState.Fighting, 70f, 0, "A")),
        new("The last command that fells the last enemy isn't spent", f =>
        {
            f.Quest.p_1 = 1;
            f.Mode = static (quest, _) => new CountdownMode(quest);
            f.Knight("A");
            f.Monster("M", hp: 1);
            f.Act();
            return (f.Battle.State, f.Battle.CommandCountLeft);
        }, (BattleState.Won, (int?)1)),
        new("A mark is for one skill, an adviser's too", f =>
        {
            f.Knight("A");
            var (monster, strongest) = (f.Monster("M"), f.Skill(SkillType.highestPATK_Enemy));
            f.Monster("N", attack: 900);
            f.Adviser(strongest);
            f.Begin().staffCounter = 8;
            f.Battle.Act(Decision.CallAdviser(monster), f.Records);
            var first = f.Targets;
            f.Act(strongest);
            return first + f.Targets;
        }, "MN"),
        new("Points never fall below 0", f =>
        {
            f.Knight("A");
            f.Monster("M");
            var tiring = f.Skill(SkillType.myself, damage: 0, buff: f.Buff(SkillPoints, -9));
            f.Begin();
            f.Battle.skillCounter = 0;
            f.Act(tiring);
            return f.Battle.skillCounter;
        }, 0),

        new("A burn that passes on reaches the actor too, for one turn more", f =>
        {
            var (knight, monster) = (f.Knight("A"), f.Monster("M"));
            var passing = new Entity_Buff.Param { cmd_1 = Taunt, cmd_2 = Burn, cmd_2_val_1 = -30, trans = 2, trans_method = 1, trans_prob = 100 };
            f.Act(f.Skill(buff: f.Buff(passing), turns: 2));
            return (monster.BuffList[0].cmd1!.id, knight.BuffList[0].cmd1!.id, knight.BuffList[0].remain, Lost(knight));
        }, (Taunt, Burn, 2, 30f)),
        new("What a monster always passes on reaches whoever hits it", f =>
        {
            var (knight, monster) = (f.Knight("A"), f.Monster("M"));
            monster.PermanentTransBuffList.Add(Thorns);
            f.Act();
            return (Lost(knight), knight.BuffList[0].remain);
        }, (40f, 1)),
        new("A cure goes to whoever is hurt most, however much that one has left", f =>
        {
            f.Knight("A");
            var (large, small) = (f.Knight("B", speed: 90, hp: 9000), f.Knight("C", speed: 80, hp: 1000));
            f.Monster("M");
            f.Begin();
            (large.HP, small.HP) = (8000, 100);
            f.Act(f.Skill(SkillType.lowestHP_Allies, heal: 1));
            return f.Targets;
        }, "B"),
        new("What a knight always passes on reaches those it hurts when it is bad, and those it cures when it is good", f =>
        {
            var (knight, monster, blow, cure) = (f.Knight("A"), f.Monster("M"), f.Skill(), f.Skill(SkillType.myself, heal: 1));
            return string.Join(' ',
                new[] { (OnHurt, 0), (OnHurt, 1), (OnCured, 0), (OnCured, 1) }.Select(row => $"{Reached(row, blow, monster)}{Reached(row, cure, knight)}"));

            int Reached((int Method, int Type) row, Entity_Skill.Param skill, Fighter target)
            {
                f.Await(knight);
                knight.PermanentTransBuffList.Clear();
                knight.PermanentTransBuffList
                    .Add(new(new() { cmd_1 = Taunt, trans = 3, trans_method = row.Method, trans_prob = 100, trans_turn = 2, trans_type = row.Type }));
                target.BuffList.Clear();
                f.Act(skill);
                return target.BuffList.Count;
            }
        }, "00 10 01 00"),
        new("It reaches the knight who called an adviser, too", f =>
        {
            var (knight, monster) = (f.Knight("A"), f.Monster("M"));
            monster.PermanentTransBuffList.Add(Thorns);
            f.Adviser(f.Skill(SkillType.all_Enemy));
            f.Begin();
            f.Battle.staffCounter = Battle.FullGauge;
            f.Battle.Act(Decision.CallAdviser(), f.Records);
            return knight.BuffList.Count;
        }, 1),
        new("A blow on a thing lets it strike and leave what it held", f =>
        {
            var (knight, monster) = (f.Knight("A"), f.Monster("M"));
            f.Thing(f.Skill(SkillType.all_enemy_scene, damage: 0.5f), Cut);
            f.Item(place: 6, map_icon: "g00003");
            f.Begin();
            f.Rolls(24);                                    // below 25 the thing is hit
            f.Act(f.Skill(attribute: Cut));
            return (Lost(monster), string.Join(' ', f.Battle.dropInfo), f.Battle.sceneList.Count);
        }, (312f, "0 0 1 0", 0)),
        new("A monster leaves what it held once, however often somebody stands there", f =>
        {
            f.Knight("A");
            f.Monster("M", hp: 1, place: 2);
            f.Monster("N", hp: 1, place: 2);
            f.Item(place: 2, map_icon: "");
            f.Act(f.Skill(SkillType.all_Enemy));
            return string.Join(' ', f.Battle.dropInfo);
        }, "1 0 0 0"),
        new("Commands that were saved in the quest before are rewarded in the first stage of the next", f =>
        {
            var tuning = f.Begin().Rules.Tuning;
            return string.Join(' ', new[] { 4, 5, 6, 7, 9, 10 }.Select(saved => new ChallengeMode(new() { p_1 = 20 }, tuning, saved))
                .Select(mode => $"{mode.Commands(0)}-{mode.Commands(1)}"));
        }, "20-20 23-20 23-20 25-20 25-20 28-20"),
        new("Commands run out", f =>
        {
            f.Quest.p_1 = 2;
            f.Mode = static (quest, _) => new CountdownMode(quest);
            f.Monster("M");
            f.Await(f.Knight("A"));
            f.Act(f.Rest);
            return (f.Battle.State, (LossReason)f.Records[f.Records.Count - 1].Value);
        }, (BattleState.Lost, LossReason.Commands)),
        new("A boss whom the team has worn out falls before anybody acts", f =>
        {
            f.Mode = static (quest, _) => new TeamMode(quest, teamDamage: 6000);
            f.Knight("A");
            f.Monster("M");
            f.Begin();
            return (f.Battle.State, f.Times(BattleEvent.TurnBegan));
        }, (BattleState.Won, 0)),
        new("In the arena both sides pay, and blows weigh 0.85", f =>
        {
            f.Mode = static (quest, tuning) => new ArenaMode(quest, tuning);
            var (knight, opponent) = (f.Knight("A"), f.Monster("M", dodge: 400));
            var dear = f.Skill(energy: 2);
            f.Rolls(100, 50, 50, 100);
            f.Act(dear);
            var lost = Lost(opponent);
            opponent.Strategy = [0];
            f.Rolls(50, 50, 100);
            f.Act(dear);
            return (lost, f.Battle.skillCounter, f.Battle.EnemySkillCounter);
        }, (510f, 2, 2)),
        new("A skill, a buff and a monster that aren't there cost a line in the log each", f =>
        {
            var knight = f.Knight("A");
            f.Monster("M");
            f.Act(f.Skill(buff: 99));
            f.Battle.Actor.AiList = [new AiSet(1, 1, 0, Row: null)];
            f.Battle.Act(Decision.Planned, f.Records);
            f.Act(f.Skill(SkillType.myself, damage: 0, buff: 99));
            return (f.Faults.Count, f.Times(BattleEvent.TurnBegan), f.Battle.State);
        }, (3, 4, BattleState.Fighting)),
    ];

    public static TheoryData<string> Names => [.. All.Select(one => one.What)];

    [Theory]
    [MemberData(nameof(Names))]
    public void Comes_out_as_reckoned(string what)
    {
        var one = All.Single(one => one.What == what);
        var result = one.Play(new Field());
        if (result is float number)
            Assert.Equal((float)one.Result, number, 0.01f);
        else
            Assert.Equal(one.Result, result);
    }

    static float Lost(Fighter unit) => unit.FullHp - unit.HP;

    static string Ranks(Field f) => string.Join(' ', f.Battle.characList.Select(unit => unit.rankDowngrade));

    /// <summary>What a monster of that level does to a knight with a shield.</summary>
    static float Blow(Field f, int level, int roll)
    {
        var knight = f.Knight("A", shield: true);
        f.Monster("M", speed: 200, level: level);
        f.Begin();
        f.Rolls(roll);
        f.Act();
        return MathF.Round(Lost(knight), 2);
    }
}
