/*
 * Turns a skill into one DamageData per target, and adds up what is reflected and the fighters'
 * totals, without changing HP. DamageProccesser asks AmountOf for the amount, which heals directly
 * or goes to Blow. Blow runs Block or Dodge, both of which use ProcessDmg1, then Critical, then
 * the mode's ProcessDmg2, and lets harmlessness and sudden death override the number last. The
 * steps report through the flags of the DamageData passed by ref, and later steps read them.
 * Random numbers are drawn along the way, so reordering steps or targets changes the outcome.
 */
using System.Runtime.InteropServices;
using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>Computes what a skill does to each of its targets, with all its chances, before anybody loses anything.</summary>
sealed class Damage(Battle battle)
{
    /// <summary>
    /// Any other value gets no hit bonus and no factors for damage dealt and taken, but uses the
    /// physical numbers for critical blows.
    /// </summary>
    const int Physical = 1, Magic = 2;                      // in Skill.dependent
    const float Deadly = 1e8f;

    /// <summary>
    /// Reused by each call: a span taken from Results mustn't be kept beyond the next
    /// DamageProccesser.
    /// </summary>
    readonly List<DamageData> _results = new(16);

    /// <summary>Those of the last call, in the order of the targets.</summary>
    public ReadOnlySpan<DamageData> Results => CollectionsMarshal.AsSpan(_results);

    /// <summary>What comes back at the attacker, and the first one from whom it does.</summary>
    public Amounts Reflected;
    public Fighter? ReflectedBy { get; private set; }

    Tuning Tuning => battle.Rules.Tuning;

    public void DamageProccesser(Entity_Skill.Param skill, List<Fighter> targets)
    {
        var attacker = battle.Actor;
        // Taken once, so it is the same for all targets.
        var basis = attacker.buffedStat.BaseValue(skill.dependent);
        _results.Clear();
        (Reflected, ReflectedBy) = (default, null);

        foreach (var target in targets)
        {
            var result = new DamageData(target);
            if (target.ObjType != ObjectType.SceneObj)
            {
                var amount = AmountOf(skill, basis, attacker, ref result);
                if (basis != 0 && target.buffedStat.IsBounceBack)
                    ReflectedBy ??= target;                 // from here on all targets may reflect
                // Sudden death yields a huge fixed amount. Totals and reflection use the target's
                // HP instead, or they would be swamped by it.
                var counted = (result.Flags & BattleFlags.SuddenDeath) != 0 ? target.HP : amount;
                var back = ReflectedBy != null && counted != 0 ? Reflection(counted, skill.dependent, target) : 0;
                if (back != 0)
                    Reflected.Add(back);
                DamageStatics(skill, attacker, target, counted, back);
                result.dmgArr = Split(amount, skill.num_type, result.Flags);
            }
            _results.Add(result);
        }
    }

    /// <summary>
    /// The order decides: a HealBuffPercent on the target turns any skill into a share of its
    /// current HP, so 400 HP and 0.25 give 100. Otherwise heal goes before damage. Only damage
    /// reaches Blow, so heals are never blocked, dodged or critical.
    /// </summary>
    float AmountOf(Entity_Skill.Param skill, float basis, Fighter attacker, ref DamageData result)
    {
        var share = result.target.buffedStat.HealBuffPercent;
        result.What = share != 0 || skill.heal != 0 ? BattleEvent.Healed : skill.damage != 0 ? BattleEvent.Hit : BattleEvent.Reached;
        return share != 0 ? result.target.HP * share : skill.heal != 0 ? basis * skill.heal : skill.damage != 0 ? Blow(skill, basis, attacker, ref result) : 0;
    }

    float Blow(Entity_Skill.Param skill, float basis, Fighter attacker, ref DamageData result)
    {
        var target = result.target;
        // A shielded target can block but not dodge, any other can dodge but not block.
        var damage = target.isShielded ? Block(skill, basis, attacker, ref result) : Dodge(skill, basis, attacker, ref result);
        damage = Critical(damage, skill.dependent, attacker, ref result);
        if ((result.Flags & BattleFlags.Dodged) == 0)
            damage = battle.Mode.ProcessDmg2(damage, (result.Flags & BattleFlags.Blocked) != 0, attacker, target);

        if (target.IsHarmless)
        {
            damage = 0;
            result.Flags |= BattleFlags.Harmless;
        }
        // Checked after harmlessness, so it replaces even that zero.
        if (!target.isSuddenDeath)
            return damage;
        result.Flags |= BattleFlags.SuddenDeath;
        return Deadly;
    }

    /// <summary>
    /// The chance is Block / BlockScale plus 0.3, and half of it is the share removed. If the
    /// quotient is 0.1, the chance is 0.4 and a block leaves 0.8 of the damage, plus BlockDmgBuff.
    /// For knights both numbers are capped.
    /// </summary>
    float Block(Entity_Skill.Param skill, float basis, Fighter attacker, ref DamageData result)
    {
        const float usual = 0.3f;
        var target = result.target;
        var chance = Capped(target.buffedStat.Block / Tuning.BlockScale + usual, target, Tuning.MostBlock);
        var removed = Capped(chance * 0.5f, target, Tuning.MostBlocked);
        // The draw stands first, so it is made even if blocking is cancelled, and the later random
        // numbers stay the same. Dodge does likewise.
        var isBlocked = chance * 100 >= battle.Random.Percent() && !target.isCancelBlock && basis > 0;
        if (isBlocked)
            result.Flags |= BattleFlags.Blocked;
        return ProcessDmg1(basis, skill, attacker, target, isBlocked ? 1 - removed + target.buffedStat.BlockDmgBuff : 1);
    }

    float Dodge(Entity_Skill.Param skill, float basis, Fighter attacker, ref DamageData result)
    {
        var target = result.target;
        var hit = 1 - target.buffedStat.Dodge / Tuning.DodgeScale + attacker.buffedStat.Insight;
        // The chance to hit also scales the damage, within narrow bounds: a hit of 1.3 gives 1.1
        // for physical and 1.2 for magic, one of 0.7 gives 0.9 and 0.8. LeastHitChance limits only
        // the draw below, not this bonus.
        var bonus = skill.dependent switch { Physical => Math.Clamp(hit, 0.9f, 1.1f), Magic => Math.Clamp(hit, 0.8f, 1.2f), _ => 1 };
        if (MathF.Max(hit, Tuning.LeastHitChance) * 100 >= battle.Random.Percent() || target.isCancelDodge)
            return ProcessDmg1(basis, skill, attacker, target, bonus);
        result.Flags |= BattleFlags.Dodged;
        return 0;
    }

    /// <summary>A dodged blow can be critical, too: what the target always loses by one it loses then.</summary>
    float Critical(float damage, int dependent, Fighter attacker, ref DamageData result)
    {
        var (own, target) = (attacker.buffedStat, result.target.buffedStat);
        if (Capped(own.CriticalChance, attacker, Tuning.MostCriticalChance) * 100 < battle.Random.Percent())
            return damage;

        result.Flags |= BattleFlags.Critical;
        var (usual, least, taken, flat) = dependent == Magic
            ? (Tuning.CriticalMagic, Tuning.LeastCriticalMagic, target.MCritDmgTakenPer, target.MCritDmgTakenVal)
            : (Tuning.CriticalPhysical, Tuning.LeastCriticalPhysical, target.PCritDmgTakenPer, target.PCritDmgTakenVal);
        // The least factor holds for everybody, the cap only for knights. The flat part is added
        // after multiplying: damage 200, factor 1.5 and flat 10 give 310.
        var factor = taken + own.CriticalFactor(usual);
        return flat + damage * (factor < least ? least : Capped(factor, attacker, Tuning.MostCritical));
    }

    /// <summary>Resistance, the skill's factor, and how much more the two deal and take.</summary>
    public float ProcessDmg1(float originalDmg, Entity_Skill.Param skillData, Fighter atkerData, Fighter targetData, float bonusRate)
    {
        // With resistance 0.25, a base of 1000, a bonus of 1.1 and a skill factor of 2 this is
        // 1650. A negative resistance raises the damage.
        var damage = (1 - GetResistance(skillData.attribute, targetData)) * (originalDmg * bonusRate * skillData.damage);
        var (own, target) = (atkerData.buffedStat, targetData.buffedStat);
        // What the attacker deals and the target takes are added, not multiplied: 0.2 and 0.1 make
        // a factor of 1.3. The lower limit on output binds everybody, the one on taking only
        // knights.
        return skillData.dependent switch
        {
            Physical =>
                damage * (MathF.Max(Tuning.LeastPhysicalOutput, own.PatkDmgOutput) + 1 + Floored(target.PatkDmgTaken, targetData, Tuning.LeastPhysicalTaken)),
            Magic => damage * (MathF.Max(Tuning.LeastMagicOutput, own.MatkDmgOutput) + 1 + Floored(target.MatkDmgTaken, targetData, Tuning.LeastMagicTaken)),
            _ => damage,
        };
    }

    /// <summary>
    /// An attribute outside 1 to 9 meets no resistance. The cap keeps knights from becoming immune
    /// by stacking it, as far as MostResistance is below 1.
    /// </summary>
    public float GetResistance(int skillAttribute, Fighter defender)
    {
        var stats = defender.buffedStat;
        var resistance = skillAttribute switch
        {
            1 => stats.HitResistance, 2 => stats.CutResistance, 3 => stats.StabResistance,
            4 => stats.FireResistance, 5 => stats.IceResistance, 6 => stats.LightningResistance,
            7 => stats.NatureResistance, 8 => stats.HolyResistance, 9 => stats.DarkResistance,
            _ => 0,
        };
        return Capped(resistance, defender, Tuning.MostResistance);
    }

    /// <summary>Whatever isn't a blow comes back whole.</summary>
    float Reflection(float amount, int dependent, Fighter target)
    {
        var stats = target.buffedStat;
        var (share, flat, most) = dependent switch
        {
            Magic => (stats.MagDmgBounceBackPer, stats.MagDmgBounceBackVal, Tuning.MostMagicReflected),
            Physical => (stats.PhyDmgBounceBackPer, stats.PhyDmgBounceBackVal, Tuning.MostPhysicalReflected),
            _ => (1, 0, Tuning.MostPhysicalReflected),
        };
        // The flat part comes on top of the capped share: flat 5, share 0.1 and amount 200 give
        // 25, before the mode's multiplier.
        return (flat + amount * Capped(share, target, most)) * battle.Mode.DOTMultiply();
    }

    /// <summary>The totals of the battle. Things and advisers count for the one whose turn it is.</summary>
    static void DamageStatics(Entity_Skill.Param skill, Fighter attacker, Fighter target, float amount, float back)
    {
        // A heal counts only for the one who gives it; the target's totals stay as they are.
        if (skill.heal != 0)
        {
            attacker.Healed += amount;
            return;
        }
        attacker.Dealt += amount;
        target.Taken += amount;
        attacker.Taken += back;
        target.Dealt += back;
    }

    /// <summary>One number, five equal ones, or four small ones and a big one.</summary>
    static Amounts Split(float amount, int numType, BattleFlags flags)
    {
        var shown = new Amounts();
        var isWhole = (flags & (BattleFlags.Dodged | BattleFlags.Harmless)) != 0;
        // A dodged or harmless result is shown as one number even when it is 0. Without those
        // flags, a 0 leaves the list empty.
        if (isWhole || amount != 0 && numType is not (1 or 2))
            shown.Add(amount);
        else if (amount != 0)
        {
            // The shares add up to 1 either way: 800 becomes five times 160, or four times 100 and
            // then 400.
            var (small, last) = numType == 1 ? (0.2f, 0.2f) : (0.125f, 0.5f);
            for (var i = 0; i < 4; i++)
                shown.Add(amount * small);
            shown.Add(amount * last);
        }
        return shown;
    }

    /// <summary>Only the party's knights are bound.</summary>
    static float Capped(float value, Fighter unit, float most) => unit.ObjType == ObjectType.Knight ? MathF.Min(value, most) : value;

    static float Floored(float value, Fighter unit, float least) => unit.ObjType == ObjectType.Knight ? MathF.Max(value, least) : value;
}
