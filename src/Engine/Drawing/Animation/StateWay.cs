/*
 * Reads a line with an arrow into a way between states and works out the name of the state it
 * leads to. Parse takes the words before the arrow as patterns, the one after it as the target,
 * and the rest as trigger, time, fade and conditions. The target may hold parameters in braces,
 * which Target fills in from the animator on each call.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Velmora.Engine;

/// <summary>A way from some states to another: when all its conditions hold.</summary>
sealed partial record StateWay(string[] From, string To, string? Trigger, StateWay.Condition[] Conditions, float? At, float Over)
{
    const float UsualFade = .15f;

    public readonly record struct Condition(string Parameter, char Compares, float Value)
    {
        /// <summary>
        /// Parse lets only four comparisons through, so the last case is "&gt;". Equality is exact.
        /// </summary>
        public bool Holds(float value) => Compares switch { '=' => value == Value, '!' => value != Value, '<' => value < Value, _ => value > Value };
    }

    public static StateWay Parse(string[] words)
    {
        var arrow = Array.IndexOf(words, "->");
        string? trigger = null;
        float? at = null;
        var over = UsualFade;
        var conditions = new List<Condition>();
        // Starts behind the target. Each case moves i over its own operands; if one is missing,
        // the index error is caught by AnimatorController.Parse and reported with the line.
        for (var i = arrow + 2; i < words.Length; i++)
            switch (words[i])
            {
                case "on": trigger = words[++i]; break;
                case "over": over = AnimatorController.Number(words[++i]); break;
                case "at": at = words[++i] == "end" ? 1 : AnimatorController.Number(words[i]); break;
                case "when" or "and":
                    if (words[i + 2] is not ("=" or "!=" or "<" or ">"))
                        throw new FormatException("values are compared by =, !=, < or >");
                    // The first character is enough to tell the comparisons apart, "!=" becoming
                    // '!'. For "when isWalking = 0" i then skips three words.
                    conditions.Add(new Condition(words[i + 1], words[i + 2][0], AnimatorController.Number(words[i + 3])));
                    i += 3;
                    break;
                default: throw new FormatException($"'{words[i]}' should be on, when, and, at or over");
            }
        // A fade alone is no reason to leave a state, so "over" doesn't count here.
        if (arrow == 0 || trigger is null && at is null && conditions.Count == 0)
            throw new FormatException("a way needs where it comes from and when it is taken");
        return new StateWay(words[..arrow], words[arrow + 1], trigger, [.. conditions], at, over);
    }

    /// <summary>
    /// Group 1 is the parameter, group 2 an optional number format: with standState at 3,
    /// "Stand{standState:00}" becomes "Stand03".
    /// </summary>
    [GeneratedRegex(@"\{(\w+)(?::(\w+))?\}")]
    private static partial Regex Value();

    /// <summary>The name of the next state, with the values of parameters in it.</summary>
    public string Target(Animator of) => !To.Contains('{') ? To
        : Value().Replace(To, match => of.GetInteger(match.Groups[1].Value).ToString(match.Groups[2].Value, CultureInfo.InvariantCulture));
}
