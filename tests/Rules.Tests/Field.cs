/*
 * Builds the tables and fighters of a battle in memory, so that a test can state just what matters
 * to it. Fighters, skills, buffs and items are written down first. Whatever first asks for the
 * battle then turns them into a rulebook, opens it and collects its records. From there on the
 * test plays turn by turn and reads the outcome from those records. The class is also the battle's
 * source of luck, so a run is repeatable.
 */
using Velmora.Protocol;

namespace Velmora.Rules.Tests;

/// <summary>
/// A small battle to write down in a few words. Knights have 600 attack, 300 magic,
/// 2000 HP and 0.04 insight, monsters 500, 400 and 5000. Skills hit one enemy once.
/// Who is faster acts first. Each roll that nobody wrote down is a 50.
/// </summary>
sealed class Field : IBattleRandom
{
    /// <summary>
    /// Id of the first skill row and also the offset for later ones: row 0 gets id 1, row 1 gets id
    /// 2.
    /// </summary>
    const int CommonSkill = 1;

    readonly Tables _tables = new();
    readonly List<Fighter> _party = [], _advisers = [];
    /// <summary>
    /// Starts with one empty stage, because the first stage must exist even before a monster is
    /// added.
    /// </summary>
    readonly List<List<Fighter>> _enemies = [[]];
    readonly List<Fighter> _things = [];
    readonly Queue<int> _rolls = [];
    readonly Dictionary<int, int> _drops = [];
    /// <summary>
    /// Null as long as things are still being written down. Buff relies on this to refuse late
    /// rows.
    /// </summary>
    Battle? _battle;

    public Field()
    {
        foreach (var (id, value) in new Dictionary<string, float>
        {
            ["2"] = 45, ["3"] = 25, ["4"] = 10, ["11"] = 1, ["12"] = 1, ["13"] = 1.5f, ["14"] = 1.5f, ["62"] = 4, ["64"] = 8, ["73"] = 8, ["74"] = 5,
            ["75"] = 3, ["76"] = 25,
            ["91"] = 0.6f, ["92"] = 3, ["93"] = 0.6f, ["94"] = 0.75f, ["95"] = 0.4f, ["96"] = 0.4f, ["97"] = 0.4f, ["98"] = 0.5f, ["99"] = 0.5f, ["100"] = 0.5f,
            ["101"] = 0.2f, ["102"] = -0.8f, ["103"] = -0.8f, ["104"] = 1, ["105"] = 1, ["118"] = 0.85f,
            ["77"] = 20, ["78"] = 20, ["79"] = 20, ["80"] = 20, ["81"] = 20, ["82"] = 20, ["83"] = 20, ["84"] = 20,
        })
            _tables.Parameter.param.Add(new() { id = id, value = value });
        // Has to be the first skill made: monsters refer to it by id 1, and Act takes row 0 when
        // no skill is given.
        Skill();
    }

    /// <summary>
    /// The first read begins the battle, so even looking at the order of turns ends the time for
    /// adding buffs.
    /// </summary>
    public Battle Battle => _battle ?? Begin();
    /// <summary>
    /// Collects from the opening on. Nothing in this class clears it, so counts cover the whole
    /// battle so far.
    /// </summary>
    public BattleRecords Records { get; } = new();
    public List<string> Faults { get; } = [];
    /// <summary>
    /// A function rather than a mode, because the tuning exists only once Begin has made the
    /// rulebook.
    /// </summary>
    public Func<Entity_Quest.Param, Tuning, BattleMode> Mode { get; set; } = static (quest, _) => new BattleMode(quest);
    public Entity_Quest.Param Quest { get; } = new() { id = 7 };

    /// <summary>
    /// Speed and HP are stored as differences from the level row: speed 130 becomes 30 on top of
    /// 100, and 2000 HP adds nothing. The attack of 600 is (300 + 100) * 1.5.
    /// </summary>
    public Fighter Knight(string name, float speed = 100, int hp = 2000, bool shield = false)
    {
        // Skills must be an array with a slot 1, since Act casts it and writes there.
        var knight = new Fighter
        {
            Uid = name, Name = name, ObjType = ObjectType.Knight, isShielded = shield, Skills = new Entity_Skill.Param?[8],
            originalStat = new Stats
            {
                StrJob = 1.5f, IntJob = 1, VitJob = 1, MenJob = 1, SpdJob = 1, DexJob = 1, PatkEquipment = 100, ActionMonster = speed - 100,
                MaxHpMonster = hp - 2000,
            },
        };
        var levels = new Entity_Character();
        levels.param.AddRange(Enumerable.Range(0, 11).Select(id => new Entity_Character.Param
        {
            id = id, atk = 300, matk = 300, hp = 2000, willpower = 100, action = 100, dodge = 400, block = 400,
        }));
        knight.originalStat.LevelSet(levels, 10);
        knight.originalStat.SetLowest(-0.8f, -0.8f);
        _party.Add(knight.Complete());
        return knight;
    }

    public Fighter Monster(string name, float speed = 50, int hp = 5000, int attack = 500, int dodge = 0, int level = 10, float cut = 0,
        int stage = 0, int place = -1)
    {
        // Fills up the stages before it too: stage 2 on a new field adds two lists. A stage that
        // gets no monster stays empty.
        while (_enemies.Count <= stage)
            _enemies.Add([]);
        // Without a place, the monster stands behind those already in its stage, so the count is
        // taken before it is added.
        var monster = Enemy(name, place < 0 ? _enemies[stage].Count : place);
        monster.originalStat = new Stats { Level = level, PatkMonster = attack, MatkMonster = 400, MaxHpMonster = hp, ActionMonster = speed,
            DodgeMonster = dodge, CutResistanceExtra = cut };
        _enemies[stage].Add(monster.Complete());
        return monster;
    }

    /// <summary>Breaks at the first blow of that attribute.</summary>
    public Fighter Thing(Entity_Skill.Param skill, int attribute)
    {
        var thing = new Fighter { Name = "thing", PosIndex = _things.Count, AiList = Uses(skill.id), destroyList = [new UnitDestroyData(attribute)] };
        _things.Add(thing);
        return thing;
    }

    public void Adviser(Entity_Skill.Param skill) => _advisers.Add(new Fighter { Name = "adviser", ObjType = ObjectType.Knight, Skills = [skill] });

    /// <summary>
    /// A skill either heals or hurts: any heal other than 0 sets damage to 0, whatever was passed
    /// for it.
    /// </summary>
    public Entity_Skill.Param Skill(
        SkillType type = SkillType.random_Enemy, int attribute = 0, int dependent = 1, float damage = 1, float heal = 0, int energy = 0,
        int buff = 0, int turns = 1)
    {
        var row = new Entity_Skill.Param
        {
            id = _tables.Skill.param.Count + CommonSkill, skill_type = (int)type, attribute = attribute, dependent = dependent, damage = heal == 0
                ? damage : 0, heal = heal,
            energy = energy, buff_id = buff, buff_turn = turns, buff_rate = 1, group_id = 5, weapon_type = 3,
        };
        _tables.Skill.param.Add(row);
        return row;
    }

    /// <summary>A skill that does nothing.</summary>
    public Entity_Skill.Param Rest => field ??= Skill(SkillType.no_effect_scene);

    /// <summary>A row with one command.</summary>
    public int Buff(BuffCommand command, params float[] values) => Buff(isBad: false, command, values);

    public int BadBuff(BuffCommand command, params float[] values) => Buff(isBad: true, command, values);

    int Buff(bool isBad, BuffCommand command, float[] values)
    {
        // Six zeros are appended so that six values can be read however few were given: 0.5 alone
        // becomes 0.5, 0, 0, 0, 0, 0. Values beyond the sixth are dropped.
        var six = values.Concat(new float[6]).ToArray();
        return Buff(new Entity_Buff.Param
        {
            type = isBad ? 1 : 0, cmd_1 = command, cmd_1_val_1 = six[0], cmd_1_val_2 = six[1], cmd_1_val_3 = six[2], cmd_1_val_4 = six[3], cmd_1_val_5 = six[4],
            cmd_1_val_6 = six[5],
        });
    }

    public int Buff(Entity_Buff.Param row)
    {
        if (_battle != null)
            throw new InvalidOperationException("The rules read all buffs when the battle begins: write this one down before.");
        // Overwrites the id in the caller's row. Ids start at 1, which leaves 0 for a skill
        // without a buff.
        row.id = _tables.Buff.param.Count + 1;
        _tables.Buff.param.Add(row);
        return row.id;
    }

    /// <summary>A monster that can be called.</summary>
    public int Row(int hp)
    {
        _tables.Monster.param.Add(new() { id = _tables.Monster.param.Count + 1, hp = hp, atk = 100, ai_id_01 = 1, ai_hp_01 = 1 });
        // One set of habits serves all monsters that can be called: they rest.
        if (_tables.Ai.param.Count == 0)
            _tables.Ai.param.Add(new() { id = 1, skill_id_01 = Rest.id, skill_prob_01 = 1.001f });
        return _tables.Monster.param.Count;
    }

    /// <summary>Lies in a place until whoever stands there falls.</summary>
    public void Item(int place, string map_icon)
    {
        _tables.Item.param.Add(new() { id = 900 + place, map_icon = map_icon });
        // Place 3 drops item 903; the number links both tables.
        _drops[place] = 900 + place;
    }

    /// <summary>Somebody holds a wand, and nothing else.</summary>
    public static WornKinds Wand =>
        new(new Entity_Item { param = [new() { id = 1, type = (int)ItemType.TWO_HANDED_MAGIC }] }, [new DetailItemData { item_id = 1 }]);

    public void Rolls(params int[] rolls) => Array.ForEach(rolls, _rolls.Enqueue);

    public Battle Begin()
    {
        var rules = new Rulebook(_tables);
        // Things stand only in the first stage.
        _battle = new Battle(new BattleSetup
        {
            Rules = rules, Mode = Mode(Quest, rules.Tuning), Party = _party, Advisers = _advisers, Random = this, Log = Faults.Add,
            Drops = _drops, LastRound = 100,
            Stages = [.. _enemies.Select((enemies, stage) => new BattleStage(enemies, stage == 0 ? _things : []))],
        });
        _battle.Open(Records);
        return _battle;
    }

    /// <summary>The one whose turn it is uses a skill, or the common blow.</summary>
    public bool Act(Entity_Skill.Param? skill = null, Fighter? mark = null)
    {
        skill ??= _tables.Skill.param[0];
        var actor = Battle.Actor;
        // A monster loses its own habits and has just this skill. A knight keeps its other slots
        // and gets the skill in slot 1, the one that the decision below names.
        if (actor.ObjType == ObjectType.Enemy)
            (actor.AiList, actor.Skills) = ([], [skill]);
        else
            ((Entity_Skill.Param?[])actor.Skills)[1] = skill;
        return Battle.Act(new Decision(1, mark), Records);
    }

    /// <summary>Lets everybody rest until it is that one's turn.</summary>
    public void Await(Fighter fighter)
    {
        // Acts before it looks, so a fighter whose turn it already is rests too and is awaited
        // until its next turn. The end of the battle also stops the loop.
        do
            Act(Rest);
        while (!Battle.IsBattleEnd && Battle.Actor != fighter);
    }

    public int Times(BattleEvent what) => Records.All.ToArray().Count(record => record.What == what);

    /// <summary>
    /// Names are joined without a gap, so one-letter names read best: "AB" means A stands before B.
    /// </summary>
    public string Order => string.Concat(Battle.characList.Select(unit => unit.Name));

    /// <summary>
    /// Looks at the latest chosen action only, and throws if there was none yet.
    /// </summary>
    public string Targets =>
        string.Concat(Records.UnitsOf(Records.All.ToArray().Last(record => record.What == BattleEvent.ActionChosen)).ToArray().Select(unit => unit.Name));

    Fighter Enemy(string name, int place) => new() { Name = name, ObjType = ObjectType.Enemy, PosIndex = place, AiList = Uses(CommonSkill) };

    static List<AiSet> Uses(int skill) => [new AiSet(1, 1, 0, new Entity_Ai.Param { id = 1, skill_id_01 = skill, skill_prob_01 = 1.001f })];

    /// <summary>
    /// Written rolls are used up in order by whatever asks first: after Rolls(10, 90) come 10, 90,
    /// then 50 each time.
    /// </summary>
    int IBattleRandom.Percent() => _rolls.TryDequeue(out var roll) ? roll : 50;

    float IBattleRandom.Share() => 0.5f;

    /// <summary>
    /// Takes the first candidate, whatever their number.
    /// </summary>
    int IBattleRandom.Pick(int count) => 0;
}
