/*
 * Holds the part of Stats that buffs can change, and the two ways to change it. AssignCommandValue
 * adds one buff command to the matching fields; FixDataByCommand runs it for pages and then adds
 * what only pages count. TakeBuffs overwrites the whole part with that of another record, which
 * brings a fighter's two records in line. Commands only add, so several buffs on one field sum up
 * and nothing here remembers which buff gave what.
 */
using Velmora.Protocol;

namespace Velmora.Rules;

// What buffs change, on pages for good and in a fight from one turn to the next.
public sealed partial class Stats
{
    /// <summary>
    /// The limit a record starts with, before anything lowers it.
    /// </summary>
    const int MostPoints = 7;

    /// <summary>
    /// Shares of several buffs are summed, not multiplied: 0.1 and 0.2 leave 0.3. Speed has only
    /// this kind of bonus, with no delta beside it.
    /// </summary>
    public float PatkBuffPercent, MatkBuffPercent, MaxHpBuffPercent, WillpowerBuffPercent, ActionBuffPercent, DodgeBuffPercent, BlockBuffPercent;
    /// <summary>
    /// Despite being added amounts, those for HP, willpower, dodge and block come from a command's
    /// Share2, not from its raw val2.
    /// </summary>
    public float PatkBuffDelta, MatkBuffDelta, MaxHpBuffDelta, WillpowerBuffDelta, DodgeBuffDelta, BlockBuffDelta;
    /// <summary>
    /// These three have no percent partner: even the first share of their commands lands in a
    /// delta.
    /// </summary>
    public float InsightBuffDelta, CriticalChanceBuffDelta, CriticalDmgBuffDelta;

    /// <summary>Raise the worn items' part.</summary>
    public float PatkEquipmentBuffPer, MatkEquipmentBuffPer, WillPowerEquipmentBuffPer, DodgeEquipmentBuffPer, BlockEquipmentBuffPer;

    /// <summary>
    /// One field for each damage attribute. Commands list them in another order than here, so match
    /// them by name when changing AssignCommandValue.
    /// </summary>
    public float HitResistanceBuff, CutResistanceBuff, StabResistanceBuff, FireResistanceBuff, IceResistanceBuff,
        LightningResistanceBuff, NatureResistanceBuff, HolyResistanceBuff, DarkResistanceBuff;

    /// <summary>What a block lets through on top, and the share of the HP that every hit heals instead.</summary>
    public float BlockDmgBuff, HealBuffPercent;

    /// <summary>Changes of the damage taken and dealt.</summary>
    public float PatkDmgTaken, MatkDmgTaken, PatkDmgOutput, MatkDmgOutput, PatkDmgTakenDelta, MatkDmgTakenDelta;
    /// <summary>
    /// The Per fields take a share and the Val fields the command's raw number, so the two can't be
    /// added to each other.
    /// </summary>
    public float PCritDmgTakenPer, MCritDmgTakenPer, PCritDmgTakenVal, MCritDmgTakenVal;

    /// <summary>What an attacker gets back.</summary>
    public float PhyDmgBounceBackPer, PhyDmgBounceBackVal, MagDmgBounceBackPer, MagDmgBounceBackVal;

    /// <summary>The dearest skill that the unit can use, and the turns that its buffs last longer.</summary>
    public int SkillCountLimit = MostPoints, BuffRoundAdd;

    /// <summary>
    /// One part that isn't 0 is enough, so a unit that reflects 0.2 of physical damage and nothing
    /// else counts.
    /// </summary>
    public bool IsBounceBack => PhyDmgBounceBackPer + PhyDmgBounceBackVal + MagDmgBounceBackPer + MagDmgBounceBackVal != 0;

    /// <summary>Takes over everything that buffs change. The rest is the same in a unit's two records.</summary>
    internal void TakeBuffs(Stats from)
    {
        (PatkBuffPercent, MatkBuffPercent, MaxHpBuffPercent) = (from.PatkBuffPercent, from.MatkBuffPercent, from.MaxHpBuffPercent);
        (WillpowerBuffPercent, ActionBuffPercent) = (from.WillpowerBuffPercent, from.ActionBuffPercent);
        (DodgeBuffPercent, BlockBuffPercent) = (from.DodgeBuffPercent, from.BlockBuffPercent);
        (PatkBuffDelta, MatkBuffDelta, MaxHpBuffDelta) = (from.PatkBuffDelta, from.MatkBuffDelta, from.MaxHpBuffDelta);
        (WillpowerBuffDelta, DodgeBuffDelta, BlockBuffDelta) = (from.WillpowerBuffDelta, from.DodgeBuffDelta, from.BlockBuffDelta);
        (InsightBuffDelta, InsightExtra) = (from.InsightBuffDelta, from.InsightExtra);
        (CriticalChanceBuffDelta, CriticalDmgBuffDelta) = (from.CriticalChanceBuffDelta, from.CriticalDmgBuffDelta);
        (PatkEquipmentBuffPer, MatkEquipmentBuffPer) = (from.PatkEquipmentBuffPer, from.MatkEquipmentBuffPer);
        (WillPowerEquipmentBuffPer, DodgeEquipmentBuffPer) = (from.WillPowerEquipmentBuffPer, from.DodgeEquipmentBuffPer);
        // The fifth of the worn items' fields, alone because the others go in pairs. A new field
        // that buffs change needs its own copy in this method, or the receiving record keeps its
        // old value.
        BlockEquipmentBuffPer = from.BlockEquipmentBuffPer;
        (HitResistanceBuff, CutResistanceBuff, StabResistanceBuff) = (from.HitResistanceBuff, from.CutResistanceBuff, from.StabResistanceBuff);
        (FireResistanceBuff, IceResistanceBuff, LightningResistanceBuff) = (from.FireResistanceBuff, from.IceResistanceBuff, from.LightningResistanceBuff);
        (NatureResistanceBuff, HolyResistanceBuff, DarkResistanceBuff) = (from.NatureResistanceBuff, from.HolyResistanceBuff, from.DarkResistanceBuff);
        (BlockDmgBuff, HealBuffPercent) = (from.BlockDmgBuff, from.HealBuffPercent);
        (PatkDmgTaken, MatkDmgTaken, PatkDmgOutput, MatkDmgOutput) = (from.PatkDmgTaken, from.MatkDmgTaken, from.PatkDmgOutput, from.MatkDmgOutput);
        (PatkDmgTakenDelta, MatkDmgTakenDelta) = (from.PatkDmgTakenDelta, from.MatkDmgTakenDelta);
        (PCritDmgTakenPer, MCritDmgTakenPer) = (from.PCritDmgTakenPer, from.MCritDmgTakenPer);
        (PCritDmgTakenVal, MCritDmgTakenVal) = (from.PCritDmgTakenVal, from.MCritDmgTakenVal);
        (PhyDmgBounceBackPer, PhyDmgBounceBackVal) = (from.PhyDmgBounceBackPer, from.PhyDmgBounceBackVal);
        (MagDmgBounceBackPer, MagDmgBounceBackVal) = (from.MagDmgBounceBackPer, from.MagDmgBounceBackVal);
        (SkillCountLimit, BuffRoundAdd) = (from.SkillCountLimit, from.BuffRoundAdd);
    }

    /// <summary>Adds what a command changes for pages and fights alike; other commands change nothing.</summary>
    /// <param name="kinds">What the knight wears.</param>
    internal void AssignCommandValue(CommandData cmd, WornKinds kinds)
    {
        // A command without a case, or whose condition fails, falls through without effect.
        // Callers add what differs between pages and fights themselves, as FixDataByCommand does
        // for Asleep and Insight.
        switch (cmd.id)
        {
            // Both states make the unit take more damage: Share3 of 0.2 raises the physical part
            // by 0.2, and Share4 does the same for magic.
            case BuffCommand.Dazed or BuffCommand.Asleep: Add(ref PatkDmgTaken, cmd.Share3, ref MatkDmgTaken, cmd.Share4); break;
            // Same shares as above but subtracted, so a petrified unit with Share3 of 0.5 takes
            // 0.5 less.
            case BuffCommand.Petrified: Add(ref PatkDmgTaken, -cmd.Share3, ref MatkDmgTaken, -cmd.Share4); break;
            // Share2 is left out on purpose of both uses: pages add it to InsightExtra in
            // FixDataByCommand, as it means something else in a fight.
            case BuffCommand.Insight: InsightBuffDelta += cmd.Share1; break;
            case BuffCommand.MaxHp: Add(ref MaxHpBuffPercent, cmd.Share1, ref MaxHpBuffDelta, cmd.Share2); break;
            case BuffCommand.Willpower: Add(ref WillpowerBuffPercent, cmd.Share1, ref WillpowerBuffDelta, cmd.Share2); break;
            case BuffCommand.Dodge: Add(ref DodgeBuffPercent, cmd.Share1, ref DodgeBuffDelta, cmd.Share2); break;
            case BuffCommand.Block: Add(ref BlockBuffPercent, cmd.Share1, ref BlockBuffDelta, cmd.Share2); break;
            // The first share goes to the chance and the second to the damage, unlike the cases
            // above, where both raise the same value.
            case BuffCommand.Critical: Add(ref CriticalChanceBuffDelta, cmd.Share1, ref CriticalDmgBuffDelta, cmd.Share2); break;
            case BuffCommand.Speed: ActionBuffPercent += cmd.Share1; break;
            case BuffCommand.AttackTaken: PatkDmgTaken += cmd.Share1; break;
            case BuffCommand.MagicTaken: MatkDmgTaken += cmd.Share1; break;
            case BuffCommand.Attack: PatkBuffPercent += cmd.Share1; break;
            case BuffCommand.Magic: MatkBuffPercent += cmd.Share1; break;
            // The command's order is fire, ice, nature, lightning, holy, dark. Nature comes before
            // lightning here, while the fields have them the other way round.
            case BuffCommand.ElementResistance:
                Add(ref FireResistanceBuff, cmd.Share1, ref IceResistanceBuff, cmd.Share2);
                Add(ref NatureResistanceBuff, cmd.Share3, ref LightningResistanceBuff, cmd.Share4);
                Add(ref HolyResistanceBuff, cmd.Share5, ref DarkResistanceBuff, cmd.Share6);
                break;
            // Cut comes before hit in the command, again unlike the fields.
            case BuffCommand.WeaponResistance:
                Add(ref CutResistanceBuff, cmd.Share1, ref HitResistanceBuff, cmd.Share2);
                StabResistanceBuff += cmd.Share3;
                break;
            // Values 1 and 2 are for physical damage, 3 and 4 for magic; in each pair the first is
            // a share and the second a raw amount.
            case BuffCommand.Reflection:
                Add(ref PhyDmgBounceBackPer, cmd.Share1, ref PhyDmgBounceBackVal, cmd.val2);
                Add(ref MagDmgBounceBackPer, cmd.Share3, ref MagDmgBounceBackVal, cmd.val4);
                break;
            // The first value is no bonus but a question to WornKinds: 8 asks for the second hand,
            // 1 to 31 for an item type one lower, so 3 asks for type 2. The bonuses start at
            // Share3.
            case BuffCommand.AttackWhileWorn when kinds.IsSpecifiedWeapon((int)cmd.val1):
                Add(ref PatkEquipmentBuffPer, cmd.Share3, ref MatkEquipmentBuffPer, cmd.Share4);
                break;
            // Asks the same question, but here the bonuses already start at Share2.
            case BuffCommand.GuardWhileWorn when kinds.IsSpecifiedWeapon((int)cmd.val1):
                Add(ref WillPowerEquipmentBuffPer, cmd.Share2, ref DodgeEquipmentBuffPer, cmd.Share3);
                BlockEquipmentBuffPer += cmd.Share4;
                break;
            case BuffCommand.BlockedDamage: BlockDmgBuff += cmd.Share1; break;
            // The flat part is the raw val2, as with reflection, not a share.
            case BuffCommand.CriticalAttackTaken: Add(ref PCritDmgTakenPer, cmd.Share1, ref PCritDmgTakenVal, cmd.val2); break;
            case BuffCommand.CriticalMagicTaken: Add(ref MCritDmgTakenPer, cmd.Share1, ref MCritDmgTakenVal, cmd.val2); break;
        }
    }

    /// <summary>
    /// Takes the fields by reference, since a float passed by value would be changed only in a
    /// copy. Each amount belongs to the field before it.
    /// </summary>
    static void Add(ref float first, float toFirst, ref float second, float toSecond)
    {
        first += toFirst;
        second += toSecond;
    }
}
