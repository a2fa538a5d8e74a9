/*
 * Holds what one "state" line says, together with the behaviours written below it. Parse reads the
 * line, then ReadBehaviour takes each indented one. When an AnimatorState is made, it goes through
 * the rules that fit its name in file order: a later speed or tag replaces an earlier one, while
 * behaviours add up. Null means that the rule says nothing, so the earlier value stays.
 */
namespace Velmora.Engine;

/// <summary>What is special about the states whose names fit.</summary>
sealed record StateRule(string[] Patterns, bool Loops, float? Speed, string? SpeedParameter, string? Tag, string? Clip)
{
    readonly List<(Type Type, (AuthoredMember Member, object? Value)[] Fields)> _behaviours = [];

    public static StateRule Parse(string[] words)
    {
        string? Option(string name) => Array.Find(words, word => word.StartsWith(name + "=", StringComparison.Ordinal))?[(name.Length + 1)..];

        var speed = Option("speed");
        // The first character decides: "speed=1.5" is a fixed number, "speed=walkSpeed" names a
        // parameter. Only one of the two is set.
        var isNumber = speed is not null && (char.IsDigit(speed[0]) || speed[0] == '.');
        return new StateRule(
            [.. words.Skip(1).Where(word => word != "loop" && !word.Contains('='))], words.Contains("loop"),
            isNumber ? AnimatorController.Number(speed!) : null, isNumber ? null : speed, Option("tag"), Option("clip"));
    }

    public void ReadBehaviour(string[] words)
    {
        if (words[0] != "with")
            throw new FormatException("below a state stands 'with' and a behaviour");
        if (KnownTypes.Record(words[1]) is not { } type || !type.IsAssignableTo(typeof(StateBehaviour)))
            throw new FormatException($"there is no behaviour '{words[1]}'");
        // Fields are read here at once and not when a state is made, so that a wrong one is
        // reported with its line in the file.
        _behaviours.Add((type, [.. words.Skip(2).Select(word => ReadField(type, word))]));
    }

    static (AuthoredMember, object?) ReadField(Type type, string word)
    {
        // Only the first "=" divides, so a value may hold more of them.
        var cut = word.IndexOf('=');
        if (cut < 0 || KnownTypes.Of(type).Find(word[..cut]) is not { } member)
            throw new FormatException($"{type.Name} has no field for '{word}'");
        return AuthoredText.TryRead(word[(cut + 1)..], member.Type, out var value) ? (member, value)
            : throw new FormatException($"'{word}' should be a {AuthoredText.Describe(member.Type)}");
    }

    public bool Fits(string state) => Array.Exists(Patterns, pattern => AnimatorController.Fits(state, pattern));

    /// <summary>
    /// Makes new instances each time it is enumerated, so states that fit the same rule don't share
    /// a behaviour.
    /// </summary>
    public IEnumerable<StateBehaviour> MakeBehaviours()
    {
        foreach (var (type, fields) in _behaviours)
        {
            var behaviour = (StateBehaviour)Activator.CreateInstance(type)!;
            foreach (var (member, value) in fields)
                member.Set(behaviour, value);
            yield return behaviour;
        }
    }
}
