/*
 * Builds knights, advisers, monsters and breakable things out of sheets and table rows. The makers
 * share one path: fill a new Fighter, attach its lasting buffs through AddBuff where the kind has
 * them, and end with Complete, which builds those buffs into the stats and sets full HP. Buffs
 * attached after Complete would miss that step, so the order matters. Stages walks a quest's
 * scenes and uses Monster and Thing to fill each one. A missing monster or buff is logged and left
 * out, while id 0 is passed over without a message.
 */
using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>Makes fighters from what client and server hold, with everything that they always have as lasting buffs.</summary>
/// <param name="log">Hears of rows that are missing; the fighter goes without.</param>
public sealed class Fighters(Rulebook rules, Action<string> log)
{
    /// <summary>
    /// Ordinary monsters take places 0 to 5, so the boss gets the next one.
    /// </summary>
    const int ShieldPose = 1, BossPlace = 6;

    readonly Tables _tables = rules.Tables;

    /// <param name="advisers">The Hero rows of those who sit at the table with the player.</param>
    public Fighter Knight(KnightSheet sheet, IEnumerable<Entity_Hero.Param>? advisers = null, ObjectType side = ObjectType.Knight)
    {
        // A missing job row becomes a blank one, so the pose and friendship lookups below still
        // have something to read.
        var job = _tables.Job.Get((int)sheet.Job) ?? new();
        var stats = new Stats(sheet.Attributes);
        stats.UpdateStats(_tables.Job, _tables.Character, _tables.Parameter, sheet.Level, sheet.Job);
        stats.SetByEquipment(_tables.Item, _tables.Character, sheet.Worn.OfType<DetailItemData>());

        // An empty skill slot stays in Skills as null, because BattleSkills and Strategy point
        // into that list by index and dropping it would shift them. A missing or empty plan
        // becomes [0], common attacks.
        var knight = new Fighter
        {
            Uid = sheet.Uid, Name = sheet.Name, JOB = sheet.Job, ObjType = side, originalStat = stats, Worn = new WornKinds(_tables.Item, sheet.Worn),
            isShielded = _tables.PoseDialog.Get(sheet.Pose > 0 ? sheet.Pose : job.posedialog_id)?.weapon == ShieldPose,
            Skills = [.. sheet.Skills.Select(skill => skill == null ? null : rules.Skill(skill.id))],
            BattleSkills = sheet.Battle.ToIndexList(), Strategy = sheet.Strategy is { Count: > 0 } plan ? plan : [0],
        };

        foreach (var id in KnightBuffs.Of(_tables.Item, _tables.FullSet, _tables.Knowledge, sheet.Worn, sheet.Knowledge))
            AddBuff(knight, id);
        // Without a suit, or with one that has no row, the id is 0 and AddBuff does nothing.
        AddBuff(knight, sheet.Fashion.Count > 0 ? _tables.Fashion.Get(sheet.Fashion[0])?.buff_id ?? 0 : 0);
        AddBuff(knight, VelmoraTableUtility.GetBuffId(job, VelmoraTableUtility.GetFriendshipLevel(_tables.Parameter, sheet.Friendship)));
        foreach (var adviser in advisers ?? [])
            AddBuff(knight, adviser.buff_id);
        return knight.Complete();
    }

    /// <summary>The one who comes when the gauge is full.</summary>
    public Fighter Adviser(Entity_Hero.Param row) =>
        new Fighter { Name = row.name, monsterId = row.id, ObjType = ObjectType.Knight, Skills = [rules.Skill(row.skill_id)] }.Complete();

    /// <summary>Nobody when there is no such monster.</summary>
    public Fighter? Monster(int id, int place, bool isBoss = false)
    {
        if (Row(id) is not { } row)
            return null;

        var monster = new Fighter
        {
            Name = row.name, monsterId = row.id, ObjType = ObjectType.Enemy, IsBoss = isBoss, PosIndex = isBoss ? BossPlace : place,
            originalStat = Stats.Of(row), AiList = Choices(row),
        };
        // Comes before Complete, which copies originalStat into buffedStat; a minimum set
        // afterwards would be absent from the copy.
        monster.originalStat.SetLowest(rules.Tuning.LeastPhysicalOutput, rules.Tuning.LeastMagicOutput);
        AddBuff(monster, row.buff_id);
        return monster.Complete();
    }

    /// <summary>A thing that breaks. Its resistances say which blows it takes.</summary>
    public Fighter? Thing(int id, int place)
    {
        if (Row(id) is not { } row)
            return null;

        // The order is that of damage attributes 1 to 9, as index plus 1 becomes the attribute.
        // With res_hit 2, res_fire 1 and the rest 0 the thing needs three blows, of attributes 1,
        // 1 and 4. Fractions are cut off and negative counts give no blow.
        float[] blows = [row.res_hit, row.res_cut, row.res_pierce, row.res_fire, row.res_ice, row.res_thunder, row.res_natural, row.res_light, row.res_dark];
        return new Fighter
        {
            Name = row.name, monsterId = row.id, PosIndex = place, AiList = Choices(row), originalStat = new Stats { MaxHpMonster = row.hp },
            destroyList =
                [.. blows.SelectMany((count, attribute) => Enumerable.Range(0, Math.Max((int)count, 0)).Select(_ => new UnitDestroyData(attribute + 1)))],
        }.Complete();
    }

    /// <summary>Whom the quest puts where, stage by stage.</summary>
    public List<BattleStage> Stages(Entity_Quest.Param quest) =>
        [.. VelmoraTableUtility.GetSceneIds(quest).Select(rules.Scene).OfType<Entity_Scene.Param>().Select(Stage)];

    BattleStage Stage(Entity_Scene.Param scene)
    {
        // The index here becomes the place before absent monsters are filtered out, so a gap stays
        // a gap: without a first monster the second still stands on 1.
        int[] monsters = [scene.monster_id_01, scene.monster_id_02, scene.monster_id_03, scene.monster_id_04, scene.monster_id_05, scene.monster_id_06];
        int[] things = [scene.monster_id_07, scene.monster_id_08, scene.monster_id_09, scene.monster_id_10];
        return new BattleStage(
            [.. monsters.Select((id, place) => Monster(id, place)).Append(Monster(scene.monster_id_boss, BossPlace, isBoss: true)).OfType<Fighter>()],
            [.. things.Select(Thing).OfType<Fighter>()]);
    }

    Entity_Monster.Param? Row(int id)
    {
        var row = rules.Monster(id);
        // Id 0 is an unused column of a scene, so it is not worth a message.
        if (row == null && id != 0)
            log($"There is no monster {id}.");
        return row;
    }

    List<AiSet> Choices(Entity_Monster.Param row) =>
    [
        .. new[]
        {
            (row.ai_id_01, row.ai_hp_01, row.ai_dialog_id_01), (row.ai_id_02, row.ai_hp_02, row.ai_dialog_id_02),
            (row.ai_id_03, row.ai_hp_03, row.ai_dialog_id_03),
        }.Where(set => set.Item1 != 0).Select(set => new AiSet(set.Item1, set.Item2, set.Item3, rules.Ai(set.Item1))),
    ];

    /// <summary>Gives a buff for good.</summary>
    void AddBuff(Fighter unit, int buffId)
    {
        if (buffId == 0)
            return;
        if (rules.Buff(buffId) is not { } row)
        {
            log($"There is no buff {buffId} for {unit}.");
            return;
        }

        var buff = new BuffData();
        buff.Set(row.Applied, unit, turns: 0, number: 0);
        buff.Keep();
        // With trans 3 the owner doesn't get the buff itself, so Complete has nothing to build in.
        // The two checks are independent: a row can land in both lists.
        if (row.Row.trans != 3)
            unit.BuffList.Add(buff);
        if (row.IsPassedOn)
            unit.PermanentTransBuffList.Add(row);
    }
}
