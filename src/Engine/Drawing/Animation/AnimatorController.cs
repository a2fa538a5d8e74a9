using System.Globalization;

namespace Velmora.Engine;

/// <summary>
/// The states of an animated thing and the ways between them, from a text file (".states"):
/// <code>
/// # Every movement of the model or of the library is a state by its name. Lines say what is special about some.
/// clips avatar/rig_g#rig_g                a model with movements that fit this one, too
/// start Stand01
/// value walkSpeed 1                       what a parameter is before anybody sets it
/// always Breath                           a movement added to all others
/// state Stand* Walk* loop                 goes round; others stop at their end
/// state Walk* speed=walkSpeed             as fast as a parameter says, or a number
/// state Gift* tag=gift
///     with AnimatorStateEvent             a behaviour, and its fields: Name=value
/// any -> Stand{standState:00} on goStand over 0.2
/// Attack* -> Battle{battleState:00} at end            or at a share of its length; states that go round have no end
/// Walk01 -> Stand01 when isWalking = 0
/// clip open 0.22                          a movement of objects below: path, property, curve of seconds and values
///     panel/scale 0 0.94, 0.22 1
/// </code>
/// </summary>
public sealed class AnimatorController
{
    internal List<StateRule> Rules { get; } = [];
    internal List<StateWay> Ways { get; } = [];
    internal Dictionary<string, ObjectClip> Clips { get; } = new(StringComparer.OrdinalIgnoreCase);
    internal string? Start { get; private set; }
    internal string? Always { get; private set; }
    internal string? Library { get; private set; }
    internal Dictionary<string, float> Values { get; } = [];

    /// <exception cref="FormatException">Names the line and what is wrong with it.</exception>
    public static AnimatorController Parse(string text)
    {
        var made = new AnimatorController();
        var number = 0;
        Action<string[]>? inner = null;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            var line = WithoutRemark(raw);
            if (string.IsNullOrWhiteSpace(line))
                continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            try
            {
                if (char.IsWhiteSpace(line[0]))
                    (inner ?? throw new FormatException("nothing above that it could belong to"))(words);
                else
                    inner = made.Read(words);
            }
            catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException)
            {
                throw new FormatException($"line {number}, '{line.Trim()}': {fault.Message}", fault);
            }
        }
        return made;
    }

    /// <summary>A remark begins with a "#" that stands free; "bundle#asset" holds none.</summary>
    static string WithoutRemark(string line)
    {
        for (var i = 0; i < line.Length; i++)
            if (line[i] == '#' && (i == 0 || char.IsWhiteSpace(line[i - 1])))
                return line[..i];
        return line;
    }

    /// <summary>Reads a line; returns what reads the indented ones below it.</summary>
    Action<string[]>? Read(string[] words)
    {
        if (words.Contains("->"))
        {
            Ways.Add(StateWay.Parse(words));
            return null;
        }
        switch (words[0])
        {
            case "clips":
                Library = words[1];
                return null;
            case "start":
                Start = words[1];
                return null;
            case "value":
                Values[words[1]] = Number(words[2]);
                return null;
            case "always":
                Always = words[1];
                return null;
            case "state":
                var rule = StateRule.Parse(words);
                Rules.Add(rule);
                return rule.ReadBehaviour;
            case "clip":
                var clip = new ObjectClip(words[1], Number(words[2]));
                Clips.Add(clip.Name, clip);
                return clip.ReadTrack;
            default:
                throw new FormatException("a line begins with clips, start, value, always, state or clip, or has an arrow");
        }
    }

    internal static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{text}' is no number");

    /// <summary>Whether a name fits a pattern: itself, "Stand*" or "any".</summary>
    internal static bool Fits(string name, string pattern) =>
        pattern == "any" || (pattern.EndsWith('*')
            ? name.AsSpan().StartsWith(pattern.AsSpan(0, pattern.Length - 1), StringComparison.OrdinalIgnoreCase)
            : name.Equals(pattern, StringComparison.OrdinalIgnoreCase));
}
