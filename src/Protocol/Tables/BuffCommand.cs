/*
 * Numbers the effects that buffs can have and describes each with an Acts attribute: its trigger
 * time, then one label per value. CommandInfo reads these attributes once by reflection into a
 * dictionary, from which GetTriggerTime and ValuesOf answer. A row of Entity_Buff holds two
 * commands with six values each, and the first label belongs to cmd_1_val_1 or cmd_2_val_1, the
 * second to val_2, and so on. Changing a number or the order of labels therefore changes what
 * existing rows mean.
 */
using static Velmora.Protocol.ECmdTriggerTime;

namespace Velmora.Protocol;

/// <summary>
/// What buffs can do, by its number in the table Buff: its moment, and what its values mean, from the first one on. % is in per cent, ? is 1 for yes.
/// A new command is a line here and a <c>case</c> with its effect, in a place that <see cref="ECmdTriggerTime"/> names.
/// </summary>
public enum BuffCommand
{
    /// <summary>
    /// Number 0, and so what a row's command is when nothing sets it. Without Acts it is unknown to
    /// CommandInfo: ValuesOf gives null and GetTriggerTime falls back to AfterAction.
    /// </summary>
    None,
    [Acts(AfterAction, "skill points, once in each own turn")] SkillPoints = 1001,

    /// <summary>
    /// Five labels, so val_6 has no meaning here. For example, 1, 0, 20, 0, 1 reads: can't dodge,
    /// can block, 20 % physical damage taken, no change for magic, no turn.
    /// </summary>
    [Acts(AfterAction, "can't dodge?", "can't block?", "% physical damage taken", "% magic damage taken", "no turn?")] Dazed = 2001,
    /// <summary>
    /// Values 3 and 4 count the other way from Dazed and Asleep: 20 here is 20 % less damage. The
    /// added fifth value moves "no turn?" to the sixth place.
    /// </summary>
    [Acts(AfterAction, "can't dodge?", "can't block?", "% less physical damage", "% less magic damage", "% chance to break", "no turn?")] Petrified = 2002,
    [Acts(AfterAction, "can't dodge?", "can't block?", "% physical damage taken", "% magic damage taken", "% HP", "no turn?")] Asleep = 2003,
    [Acts(AfterAction, "% HP", "HP at most")] Poison = 2004,
    [Acts(AfterAction, "HP")] Burn = 2005,
    /// <summary>
    /// The one command with BeforeAction, a moment at which nothing is triggered.
    /// </summary>
    [Acts(BeforeAction, "points of the dearest skill that it can use")] Confusion = 2006,
    [Acts(AfterAction, "% insight", "insight")] Insight = 2007,
    /// <summary>
    /// The second value is in hundredths, so 250 stands for 2.5, unlike the flat value of Insight,
    /// which is in whole points.
    /// </summary>
    [Acts(AfterAction, "% full HP", "full HP in hundredths")] MaxHp = 2008,
    [Acts(AfterAction, "% willpower", "willpower in hundredths")] Willpower = 2009,
    [Acts(AfterAction, "% dodge", "dodge in hundredths")] Dodge = 2010,
    [Acts(AfterAction, "% block", "block in hundredths")] Block = 2011,
    [Acts(AfterAction, "% critical chance", "% critical damage")] Critical = 2012,
    /// <summary>
    /// The second value is no flat bonus to speed but places lost in the order.
    /// </summary>
    [Acts(AfterAction, "% speed", "places lost in the order at every action")] Speed = 2013,
    [Acts(AfterAction, "% physical damage taken", "physical damage taken")] AttackTaken = 2014,
    [Acts(AfterAction, "% magic damage taken", "magic damage taken")] MagicTaken = 2015,
    [Acts(AfterAction, "% attack", "attack")] Attack = 2016,
    [Acts(AfterAction, "% magic", "magic")] Magic = 2017,
    [Acts(AfterAction, "% fire", "% ice", "% nature", "% lightning", "% holy", "% dark")] ElementResistance = 2018,
    [Acts(AfterAction, "% cut", "% hit", "% stab")] WeaponResistance = 2019,
    /// <summary>
    /// The values are themselves numbers of this enum: 2004 names Poison. Six places allow up to
    /// six commands for one Immunity.
    /// </summary>
    [Acts(AfterAction, "command", "command", "command", "command", "command", "command")] Immunity = 2020,
    [Acts(AfterAction, "draws all blows?")] Taunt = 2021,
    [Acts(AfterAction, "own turns until it strikes", "% chance to die")] Curse = 2022,
    /// <summary>
    /// Percentage and flat amount alternate, physical pair first, then magic.
    /// </summary>
    [Acts(BeforeAtk, "% physical damage given back", "physical damage given back", "% magic damage given back", "magic damage given back")] Reflection = 2023,
    [Acts(BeforeAtk, "% of blows that heal")] LifeSteal = 2024,
    [Acts(BeforeAtk, "no bad buff works?", "ends the bad ones?", "takes no damage?")] Invincible = 2025,

    // They feed on what good or bad buffs their targets have.
    [Acts(BeforeAtk, "command that they have", "ends them?", "surely critical?", "% of blows that heal", "buff for them", "its turns")] FeedOnGood = 2026,
    /// <summary>
    /// Has the same six places as FeedOnGood, so a change to the layout of one belongs in the
    /// other.
    /// </summary>
    [Acts(BeforeAtk, "command that they have", "ends them?", "surely critical?", "% of blows that heal", "buff for them", "its turns")] FeedOnBad = 2027,

    /// <summary>
    /// Its effect lies in Bonuses, not in a fight, so the trigger time has no part in it; the same
    /// goes for the smithy's commands.
    /// </summary>
    [Acts(AfterAction, "% experience of quests")] QuestExp = 2028,
    [Acts(AfterAction, "which coin", "% of it from quests")] QuestCoins = 2029,
    [Acts(AfterAction, "which land", "% of its points from quests")] QuestPoints = 2030,

    // For skills of a kind.
    [Acts(BeforeAtk, "weapon of the skill", "% critical damage", "% attack", "% magic")] AttackWithWeapon = 2031,
    [Acts(BeforeAtk, "weapon of the skill", "% willpower", "% dodge", "% block")] GuardWithWeapon = 2032,
    [Acts(BeforeAtk, "attribute", "% attack and magic", "% critical chance", "% critical damage")] AttackWithAttribute = 2033,
    /// <summary>
    /// The extra turns come second, which moves the percentages to places 3 to 5.
    /// </summary>
    [Acts(BeforeAtk, "group", "more turns for buffs", "% attack and magic", "% critical chance", "% critical damage")] AttackWithGroup = 2034,
    /// <summary>
    /// The HP threshold comes first and the group second, whereas AttackWithGroup begins with the
    /// group.
    /// </summary>
    [Acts(BeforeAtk, "% HP", "group", "% attack and magic", "% critical chance", "% critical damage")] GroupAboveHp = 2035,
    [Acts(BeforeAtk, "% HP", "group", "% attack and magic", "% critical chance", "% critical damage")] GroupBelowHp = 2036,

    // While its holder has more or less than a share of its HP.
    [Acts(AfterAtk, "% HP", "% critical chance", "% critical damage", "% attack", "% magic")] AttackAboveHp = 2037,
    /// <summary>
    /// Triggered after anyone's action, not just the holder's, because others' blows can also carry
    /// its HP across the threshold.
    /// </summary>
    [Acts(AfterAtk, "% HP", "% critical chance", "% critical damage", "% attack", "% magic")] AttackBelowHp = 2038,
    /// <summary>
    /// Speed stands before block here, while GuardWithWeapon has block right after dodge.
    /// </summary>
    [Acts(AfterAtk, "% HP", "% willpower", "% dodge", "% speed", "% block")] GuardAboveHp = 2039,
    [Acts(AfterAtk, "% HP", "% willpower", "% dodge", "% speed", "% block")] GuardBelowHp = 2040,
    [Acts(AfterAtk, "% HP", "% physical damage taken", "% magic damage taken")] TakenAboveHp = 2041,
    [Acts(AfterAtk, "% HP", "% physical damage taken", "% magic damage taken")] TakenBelowHp = 2042,
    /// <summary>
    /// Unlike the other thresholds from AttackAboveHp on, this pair is triggered only after the
    /// holder's own action.
    /// </summary>
    [Acts(AfterAction, "% HP", "no bad buff works?", "% HP gained")] HealAboveHp = 2043,
    [Acts(AfterAction, "% HP", "no bad buff works?", "% HP gained")] HealBelowHp = 2044,

    [Acts(AfterAction, "% price of improving weapons")] SmithyPrice = 2045,
    [Acts(AfterAction, "% experience of weapons")] SmithyExp = 2046,
    /// <summary>
    /// The first value is the item's type plus 1, so 3 means type 2. The second place is unused but
    /// must stay, or attack and magic would slip forward.
    /// </summary>
    [Acts(AfterAction, "type of a worn item and 1", "nothing", "% attack of what is worn", "% magic of what is worn")] AttackWhileWorn = 2047,
    [Acts(AfterAction, "type of a worn item and 1", "% willpower of what is worn", "% dodge of what is worn", "% block of what is worn")] GuardWhileWorn = 2048,
    /// <summary>
    /// Takes command numbers like Immunity, but is triggered after each action, whoever acted.
    /// </summary>
    [Acts(AfterAtk, "command", "command", "command", "command", "command", "command")] Cleansing = 2049,
    [Acts(AfterAction, "% damage through a block")] BlockedDamage = 2050,
    [Acts(AfterAction, "% physical critical damage taken", "physical critical damage taken")] CriticalAttackTaken = 2051,
    [Acts(AfterAction, "% magic critical damage taken", "magic critical damage taken")] CriticalMagicTaken = 2052,
    /// <summary>
    /// Up to three monsters, in the first three places; the other three have no label.
    /// </summary>
    [Acts(AfterAction, "monster", "monster", "monster")] Call = 2053,
}
