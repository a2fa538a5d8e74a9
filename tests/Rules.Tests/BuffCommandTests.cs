using Velmora.Protocol;
using Xunit;
using static Velmora.Protocol.BuffCommand;

namespace Velmora.Rules.Tests;

/// <summary>
/// What each command of a buff does to its holder, a knight, and to a monster. Without any buff the knight's blow takes 600, its magic 300,
/// the monster's blow 480, its magic 384, and a cure gives back 100.
/// </summary>
public sealed class BuffCommandTests
{
    const int Fire = 4, Cut = 2, Group = 5, Wand = 3;

    sealed record Row(BuffCommand Command, float[] Values, Func<Holder, object> Observe, object Result)
    {
        public override string ToString() => $"{Command} ({string.Join(", ", Values)})";
    }

    static readonly Row[] All =
    [
        new(SkillPoints, [2], h => h.PointsEarned, 2),
        new(Dazed, [1], h => h.TakenAt(97), 480f),
        new(Dazed, [0, 0, 50, 25], h => (h.Taken(), h.Taken(h.Magic)), (720f, 480f)),
        new(Dazed, [0, 0, 0, 0, 1], h => h.SkipsNext, true),
        new(Petrified, [0, 0, 25, 0, 0], h => h.Taken(), 360f),
        new(Petrified, [0, 0, 0, 0, 100], h => (h.Taken(), h.Knight.IsDead), (2000f, true)),
        new(Petrified, [0, 0, 0, 0, 0, 1], h => h.SkipsNext, true),
        new(Asleep, [0, 0, 0, 0, -10, 1], h => (h.SkipsNext, h.LostInOwnTurn), (true, 180f)),
        new(Poison, [-10, -50], h => h.LostInOwnTurn, 50f),
        new(Poison, [-10], h => h.LostInOwnTurn, 180f),
        new(Burn, [-30], h => h.LostInOwnTurn, 30f),
        new(Confusion, [2], h => (h.CanPay(2), h.CanPay(3)), (true, false)),
        new(Insight, [5], h => h.Dealt(), 630f),
        new(Insight, [0, 0.05f], h => h.Dealt(), 630f),
        new(MaxHp, [50, 1000], h => h.Knight.buffedStat.MaxHp, 3010f),
        new(Willpower, [50], h => h.Cured(), 150f),
        new(Dodge, [100], h => h.Taken(), 460f),
        new(Block, [500], h => h.Shielded().Taken(), 365f),
        new(Critical, [60, 50], h => h.Dealt(), 1260f),
        new(Speed, [50], h => h.Knight.buffedStat.Action, 300f),
        new(Speed, [0, 7], h => h.Knight.rankDowngrade, 7),
        new(AttackTaken, [-25], h => (h.Taken(), h.Taken(h.Magic)), (360f, 384f)),
        new(MagicTaken, [-25], h => (h.Taken(), h.Taken(h.Magic)), (480f, 288f)),
        new(Attack, [20, 5], h => (h.Dealt(), h.Dealt(h.Magic)), (725f, 300f)),
        new(Magic, [20, 5], h => (h.Dealt(), h.Dealt(h.Magic)), (600f, 365f)),
        new(ElementResistance, [50], h => (h.Taken(h.Skill(attribute: Fire)), h.Taken()), (240f, 480f)),
        new(WeaponResistance, [50], h => (h.Taken(h.Skill(attribute: Cut)), h.Taken()), (240f, 480f)),
        new(Immunity, [(int)Burn], h => h.CanBurn, false),
        new(Taunt, [1], h => h.IsHitBeforeFriends, true),
        new(Curse, [3, 101], h => (h.LostInOwnTurn, h.LostInOwnTurn), (0f, 2000f)),
        new(Curse, [1, 0], h => h.LostInOwnTurn, 0f),
        new(Reflection, [50, 10], h => (h.Taken(), h.MonsterLost), (480f, 250f)),
        new(LifeSteal, [10], h => (h.Taken(), h.Dealt(), h.Lost), (480f, 600f, 420f)),
        new(Invincible, [0, 0, 1], h => h.Taken(), 0f),
        new(Invincible, [0, 1], h => (h.Burning().LostInOwnTurn, h.Knight.BuffList.Count), (0f, 1)),
        new(Invincible, [1], h => (h.Burning().LostInOwnTurn, h.LostInOwnTurn, h.Refusals), (0f, 0f, 1)),
        new(FeedOnGood, [(int)Attack, 1, 0, 10, 0, 0], h => (h.AgainstStrong().Taken(), h.Dealt(), h.Lost, h.MonsterBuffs), (960f, 600f, 900f, 0)),
        new(FeedOnGood, [(int)Attack, 0, 1], h => h.AgainstStrong().Dealt(), 960f),
        new(FeedOnBad, [(int)Attack, 1], h => (h.AgainstStrong().Dealt(), h.MonsterBuffs), (600f, 1)),
        new(AttackWithWeapon, [Wand, 0, 20, 0], h => h.Dealt(), 720f),
        new(AttackWithWeapon, [Wand + 1, 0, 20, 0], h => h.Dealt(), 600f),
        new(GuardWithWeapon, [Wand, 50], h => h.Cured(), 150f),
        new(AttackWithAttribute, [Fire, 20], h => (h.Dealt(h.Skill(attribute: Fire)), h.Dealt()), (720f, 600f)),
        new(AttackWithGroup, [Group, 3, 20], h => (h.Dealt(h.Skill(buff: h.Curse)), h.TurnsOnMonster), (720f, 4)),
        new(GroupAboveHp, [50, Group, 20], h => (h.Dealt(), h.At(0.5f).Dealt(), h.At(0.4f).Dealt()), (720f, 600f, 600f)),
        new(GroupBelowHp, [50, Group, 20], h => (h.Dealt(), h.At(0.5f).Dealt(), h.At(0.4f).Dealt()), (600f, 600f, 720f)),
        new(AttackAboveHp, [50, 0, 0, 20], h => (h.Dealt(), h.At(0.4f).Dealt()), (720f, 600f)),
        new(AttackBelowHp, [50, 0, 0, 20], h => (h.Dealt(), h.At(0.4f).Dealt()), (600f, 720f)),
        new(AttackAboveHp, [50, 100, 200, 300, 400], h => h.At(0.9f).Anger, (1f, 2f, 3f, 4f)),
        new(AttackBelowHp, [50, 100, 200, 300, 400], h => h.At(0.9f).Anger, (0f, 0f, 0f, 0f)),
        new(GuardAboveHp, [50, 100, 200, 300, 400], h => h.At(0.9f).Care, (1f, 2f, 3f, 4f)),
        new(GuardBelowHp, [50, 100, 200, 300, 400], h => h.At(0.9f).Care, (0f, 0f, 0f, 0f)),
        new(GuardAboveHp, [50, 50], h => (h.Cured(), h.At(0.4f).Cured()), (150f, 100f)),
        new(GuardBelowHp, [50, 50], h => (h.Cured(), h.At(0.4f).Cured()), (100f, 150f)),
        new(TakenAboveHp, [50, 25], h => h.Taken(), 600f),
        new(TakenBelowHp, [50, 25], h => (h.Taken(), h.At(0.4f).Taken()), (480f, 600f)),
        new(TakenBelowHp, [50, 0, 50], h => (h.Taken(h.Magic), h.At(0.4f).Taken(h.Magic)), (384f, 576f)),
        new(HealAboveHp, [50, 0, -10], h => (h.LostInOwnTurn, h.At(0.4f).LostInOwnTurn), (180f, 0f)),
        new(HealBelowHp, [50, 1, 10], h => (h.LostInOwnTurn, h.At(0.4f).LostInOwnTurn), (0f, -80f)),
        new(AttackWhileWorn, [4, 0, 100], h => h.Dealt(), 750f),
        new(AttackWhileWorn, [5, 0, 100], h => h.Dealt(), 600f),
        new(GuardWhileWorn, [4, 0, 0, 100], h => h.Knight.buffedStat.BlockEquipmentBuffPer, 1f),
        new(Cleansing, [(int)Attack], h => (h.AgainstCursed().Dealt(), h.MonsterBuffs), (600f, 0)),
        new(BlockedDamage, [10], h => h.Shielded().TakenAt(30), 465f),
        new(CriticalAttackTaken, [50, 7], h => h.TakenAt(50, 1), 967f),
        new(CriticalMagicTaken, [50, 7], h => h.TakenAt(50, 1, h.Magic), 775f),
        new(Call, [0, 1], h => h.Monsters, 2),
    ];

    public static TheoryData<string> Commands => [.. All.Select(row => $"{row}")];

    [Theory]
    [MemberData(nameof(Commands))]
    public void Does_what_it_says(string command)
    {
        var row = All.Single(row => $"{row}" == command);
        var result = row.Observe(new Holder(row.Command, row.Values));
        Assert.True(Equal(row.Result, result), $"{result}, not {row.Result}");
    }

    [Theory]
    [InlineData(Confusion, ECmdTriggerTime.BeforeAction)]
    [InlineData(LifeSteal, ECmdTriggerTime.BeforeAtk)]
    [InlineData(Cleansing, ECmdTriggerTime.AfterAtk)]
    [InlineData(Curse, ECmdTriggerTime.AfterAction)]
    [InlineData(Dazed, ECmdTriggerTime.AfterAction)]                // it only holds
    [InlineData((BuffCommand)9999, ECmdTriggerTime.AfterAction)]
    public void Is_triggered_at_its_moment(BuffCommand command, ECmdTriggerTime moment) => Assert.Equal(moment, CommandInfo.GetTriggerTime(command));

    static bool Equal(object a, object b) => (a, b) switch
    {
        (float x, float y) => MathF.Abs(x - y) < 0.1f,
        (System.Runtime.CompilerServices.ITuple x, System.Runtime.CompilerServices.ITuple y) => Enumerable.Range(0, x.Length).All(i => Equal(x[i]!, y[i]!)),
        _ => a.Equals(b),
    };

    /// <summary>A knight who has just given itself a buff for a long time, so that it has acted once. A monster is next.</summary>
    sealed class Holder
    {
        readonly Field _field = new();
        readonly Fighter _monster;
        readonly int _burn, _strength;

        public Holder(BuffCommand command, float[] values)
        {
            Magic = _field.Skill(dependent: 2);
            Knight = _field.Knight("A", speed: 200);
            Knight.Worn = Field.Wand;
            _monster = _field.Monster("M", speed: 100, hp: 9000, dodge: 400);
            _monster.originalStat.CriticalChanceExtra = _monster.buffedStat.CriticalChanceExtra = 0.05f;
            _field.Row(hp: 100);
            (_burn, Curse, _strength) = (_field.BadBuff(Burn, -30), _field.BadBuff(Attack, 100), _field.Buff(Attack, 100));
            _field.Rolls(100);
            _field.Act(_field.Skill(SkillType.myself, damage: 0, buff: _field.Buff(command, values), turns: 90));
        }

        /// <summary>A bad buff that strengthens.</summary>
        public int Curse { get; }
        public Fighter Knight { get; }
        public Entity_Skill.Param Magic { get; }

        public Entity_Skill.Param Skill(int attribute = 0, int buff = 0) => _field.Skill(attribute: attribute, buff: buff);

        public float Taken(Entity_Skill.Param? skill = null) => TakenAt(50, 50, skill);

        public float TakenAt(int hit, int critical = 50, Entity_Skill.Param? skill = null)
        {
            Await(_monster);
            var before = Knight.HP;
            _field.Rolls(hit, critical);
            _field.Act(skill);
            return before - Knight.HP;
        }

        public float Dealt(Entity_Skill.Param? skill = null)
        {
            Await(Knight);
            var before = _monster.HP;
            _field.Act(skill);
            return before - _monster.HP;
        }

        public float Cured()
        {
            Await(Knight);
            var before = Knight.HP = Knight.HP - (Knight.HP > 1500 ? 500 : 0);
            _field.Act(_field.Skill(SkillType.myself, dependent: 3, heal: 1));
            return Knight.HP - before;
        }

        public float LostInOwnTurn
        {
            get
            {
                Await(Knight);
                var before = Knight.HP;
                _field.Act(_field.Rest);
                return before - Knight.HP;
            }
        }

        public bool SkipsNext
        {
            get
            {
                Await(Knight);
                return Knight.isSkipTurn;
            }
        }

        public int PointsEarned
        {
            get
            {
                _field.Rolls(100);
                Await(Knight);
                var before = _field.Battle.skillCounter;
                _field.Act(_field.Rest);
                return _field.Battle.skillCounter - before;
            }
        }

        public bool CanPay(int energy)
        {
            Await(Knight);
            ((Entity_Skill.Param?[])Knight.Skills)[2] = _field.Skill(energy: energy);
            _field.Battle.skillCounter = 8;
            return _field.Battle.SkillCountAvaible(2);
        }

        /// <summary>How often one has seen that a buff does nothing.</summary>
        public int Refusals => _field.Times(BattleEvent.BuffRefused);

        public bool CanBurn => Burning().Knight.BuffList.Count > 1;

        public Holder Burning()
        {
            Await(_monster);
            _field.Act(Skill(buff: _burn));
            return this;
        }

        public (float, float, float, float) Anger =>
            (Knight.buffedStat.CriticalChanceBuffDelta, Knight.buffedStat.CriticalDmgBuffDelta, Knight.buffedStat.PatkBuffPercent,
                Knight.buffedStat.MatkBuffPercent);

        public (float, float, float, float) Care =>
            (Knight.buffedStat.WillpowerBuffPercent, Knight.buffedStat.DodgeBuffPercent, Knight.buffedStat.ActionBuffPercent,
                Knight.buffedStat.BlockBuffPercent);

        public bool IsHitBeforeFriends => Knight.isForceTaunted;

        public float MonsterLost => _monster.FullHp - _monster.HP;
        public int MonsterBuffs => _monster.BuffList.Count;
        public int TurnsOnMonster => _monster.BuffList[0].remain;
        public float Lost => Knight.FullHp - Knight.HP;

        public int Monsters
        {
            get
            {
                _field.Act(_field.Rest);
                return _field.Battle.characList.Count(unit => unit.ObjType == ObjectType.Enemy);
            }
        }

        public Holder AgainstStrong() => Give(_strength);

        public Holder AgainstCursed() => Give(Curse);

        /// <summary>The monster gives itself a buff.</summary>
        Holder Give(int buff)
        {
            Await(_monster);
            _field.Act(_field.Skill(SkillType.myself, damage: 0, buff: buff, turns: 9));
            return this;
        }

        /// <summary>With that share of its HP, from the next hand-over on.</summary>
        public Holder At(float hp)
        {
            Await(_monster);
            Knight.HP = Knight.FullHp * hp;
            _field.Act(_field.Rest);
            return this;
        }

        public Holder Shielded()
        {
            Knight.isShielded = true;
            return this;
        }

        void Await(Fighter fighter)
        {
            while (_field.Battle.Actor != fighter)
                _field.Act(_field.Rest);
        }
    }
}
