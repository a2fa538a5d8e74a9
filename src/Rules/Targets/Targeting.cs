/*
 * Fills the battle's shared target list for one skill of the current actor. TargetFilter empties
 * the list, lets a taunt or the player's mark decide skills for a single enemy, and otherwise
 * picks by the skill's kind through the Add methods. An empty list is a valid result. The next
 * call overwrites both the list and IsTaunted, so they must be used before then.
 */
using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>Chooses whom a skill reaches.</summary>
sealed class Targeting(Battle battle)
{
    List<Fighter> Targets => battle.TargetsCache;

    /// <summary>Somebody on the other side drew the blow.</summary>
    public bool IsTaunted { get; private set; }

    /// <param name="mark">The monster that the player tapped.</param>
    /// <param name="isFromThing">A broken thing's skill, which has kinds of its own.</param>
    public void TargetFilter(Entity_Skill.Param skill, Fighter? mark, bool isFromThing)
    {
        var own = battle.Actor.ObjType;
        var other = own == ObjectType.Knight ? ObjectType.Enemy : ObjectType.Knight;
        var kind = (SkillType)skill.skill_type;
        Targets.Clear();
        IsTaunted = false;
        // A taunt comes before the player's mark, and either replaces the skill's own choice.
        // Skills for all enemies or for allies skip this step.
        if (IsForOneEnemy(kind) && (FindTaunt(other) ?? Marked(mark, other)) is { } drawn)
        {
            Targets.Add(drawn);
            return;
        }

        switch (kind)
        {
            case SkillType.myself when !battle.Actor.IsDead: Targets.Add(battle.Actor); break;
            case SkillType.all_Allies: AddAll(own); break;
            // Ranks by missing HP, not by what is left: a unit at 400 of 1000 misses 600 and comes
            // before one at 100 of 300.
            case SkillType.lowestHP_Allies: AddBest(own, static unit => unit.buffedStat.MaxHp - unit.HP); break;
            case SkillType.random_Enemy: AddRandom(skill, other); break;
            case SkillType.all_Enemy:
                // A knight's sweep also reaches things that break by this attribute, and they
                // stand before the enemies in the list.
                if (own == ObjectType.Knight)
                    AddThings(skill.attribute);
                AddAll(other);
                break;
            case SkillType.highestPATK_Enemy: AddBest(other, static unit => unit.buffedStat.Patk); break;
            case SkillType.highestMATK_Enemy: AddBest(other, static unit => unit.buffedStat.Matk); break;
            case SkillType.highestHP_Enemy: AddBest(other, static unit => unit.HP); break;
            // Negated, so that the greatest value belongs to the unit with the least HP.
            case SkillType.lowestHP_Enemy: AddBest(other, static unit => -unit.HP); break;
            case SkillType.all_allie_scene when isFromThing: AddAll(ObjectType.Knight); break;
            case SkillType.all_enemy_scene when isFromThing: AddAll(ObjectType.Enemy); break;
            // Kinds whose condition failed above end here with no target and no log entry, such as
            // a dead actor's skill on itself.
            case SkillType.myself or SkillType.all_RAID or SkillType.all_allie_scene or SkillType.all_enemy_scene or SkillType.no_effect_scene: break;
            default: battle.Log($"Out of the skill type definition: {skill.skill_type} of skill {skill.id}"); break;
        }
    }

    /// <summary>
    /// The range relies on the order of the enum's members; all_Enemy lies between random_Enemy and
    /// the range and stays out.
    /// </summary>
    static bool IsForOneEnemy(SkillType kind) => kind is SkillType.random_Enemy or (>= SkillType.highestPATK_Enemy and <= SkillType.lowestHP_Enemy);

    Fighter? FindTaunt(ObjectType side)
    {
        // The first taunting unit in turn order wins.
        foreach (var unit in battle.characList)
            if (unit.ObjType == side && unit.isForceTaunted)
            {
                IsTaunted = true;
                return unit;
            }
        return null;
    }

    /// <summary>
    /// A mark counts if it is alive and an enemy is sought, so it has no effect on a monster's
    /// skill.
    /// </summary>
    static Fighter? Marked(Fighter? mark, ObjectType side) => mark is { IsDead: false } && mark.ObjType == side && side == ObjectType.Enemy ? mark : null;

    void AddAll(ObjectType side)
    {
        foreach (var unit in battle.characList)
            if (unit.ObjType == side)
                Targets.Add(unit);
    }

    /// <summary>Among equals the highest place, then the later turn.</summary>
    void AddBest(ObjectType side, Func<Fighter, float> value)
    {
        // The null check lets the first unit in whatever its value; negated HP would never beat
        // the starting 0.
        Fighter? best = null;
        var most = 0f;
        foreach (var unit in battle.characList)
            if (unit.ObjType == side && value(unit) is var own && (best == null || own > most || own == most && unit.PosIndex >= best.PosIndex))
                (best, most) = (unit, own);
        if (best != null)
            Targets.Add(best);
    }

    /// <summary>One enemy by the weights of the places; a knight may hit something that breaks instead.</summary>
    void AddRandom(Entity_Skill.Param skill, ObjectType side)
    {
        if (battle.Actor.ObjType == ObjectType.Knight && skill.object_flag == 0)
        {
            // A thing is listed once for each matching blow, so one with two such blows is twice
            // as likely to be picked as one with a single blow.
            AddThings(skill.attribute, onceForEachBlow: true);
            // The chance is rolled only if there is something to break.
            if (Targets.Count > 0 && battle.Random.Percent() < battle.Rules.Tuning.ThingChance)
            {
                var thing = Targets[Targets.Count == 1 ? 0 : battle.Random.Pick(Targets.Count)];
                Targets.Clear();
                Targets.Add(thing);
                return;
            }
            // Drops the things, or they would take part in the draw among the enemies.
            Targets.Clear();
        }

        AddAll(side);
        // None or one needs no draw, so no random number is spent.
        if (Targets.Count < 2)
            return;
        var drawn = Draw();
        Targets.Clear();
        Targets.Add(drawn);
    }

    Fighter Draw()
    {
        var sum = 0;
        foreach (var unit in Targets)
            sum += battle.Rules.Tuning.Weight(unit);
        // The roll is lowered by each weight in turn until it reaches 0 or less. With weights 30
        // and 70, a roll of 50 leaves 20 after the first unit and falls to the second. The minimum
        // of 1 keeps the range from being empty when all weights are 0.
        var left = battle.Random.Pick(Math.Max(sum, 1));
        foreach (var unit in Targets)
            if ((left -= battle.Rules.Tuning.Weight(unit)) <= 0)
                return unit;
        return Targets[^1];
    }

    /// <summary>
    /// Adds things still standing that have a blow of this attribute left. Without onceForEachBlow
    /// a thing enters once, however many of its blows match.
    /// </summary>
    void AddThings(int attribute, bool onceForEachBlow = false)
    {
        foreach (var thing in battle.sceneList)
            foreach (var blow in thing.destroyList)
                if (blow.resistanceType == attribute && !blow.isEliminated && !thing.IsDead)
                {
                    Targets.Add(thing);
                    if (!onceForEachBlow)
                        break;
                }
    }
}
