using System.Reflection;

namespace Velmora.Protocol;

/// <summary>
/// When a buff's command is triggered. Whatever it does from turn to turn stands in <c>Rules/Buffs/Commands/EveryTurn.cs</c>, what it changes
/// on pages as in fights in <c>Stats.AssignCommandValue</c>, what quests and the smithy give for it in <see cref="Bonuses"/>.
/// </summary>
public enum ECmdTriggerTime
{
    /// <summary>Before each action, whoever acts. Nothing is triggered then: what holds from turn to turn is enough.</summary>
    BeforeAction,

    /// <summary>Before its holder's skill is computed, and for this one only. <c>Rules/Buffs/Commands/BeforeAttack.cs</c></summary>
    BeforeAtk,

    /// <summary>After each action, whoever acted. <c>Rules/Buffs/Commands/AfterAttack.cs</c></summary>
    AfterAtk,

    /// <summary>After its holder's own action. <c>Rules/Buffs/Commands/AfterAction.cs</c></summary>
    AfterAction,
}

[AttributeUsage(AttributeTargets.Field)]
sealed class ActsAttribute(ECmdTriggerTime time, params string[] values) : Attribute
{
    public ECmdTriggerTime Time => time;
    public string[] Values => values;
}

/// <summary>What <see cref="BuffCommand"/> says of each command.</summary>
public static class CommandInfo
{
    static readonly Dictionary<BuffCommand, ActsAttribute> Known = [];

    static CommandInfo()
    {
        foreach (var command in typeof(BuffCommand).GetFields(BindingFlags.Public | BindingFlags.Static))
            if (command.GetCustomAttribute<ActsAttribute>() is { } acts)
                Known[(BuffCommand)command.GetRawConstantValue()!] = acts;
    }

    public static ECmdTriggerTime GetTriggerTime(BuffCommand command) => Known.GetValueOrDefault(command)?.Time ?? ECmdTriggerTime.AfterAction;

    /// <summary>What its values mean; nothing when there is no such command.</summary>
    public static IReadOnlyList<string>? ValuesOf(BuffCommand command) => Known.GetValueOrDefault(command)?.Values;
}
