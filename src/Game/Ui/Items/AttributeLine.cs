namespace Velmora.Game;

/// <summary>One thing that a piece of equipment is good for, in words and numbers.</summary>
/// <param name="Change">How much more or less that is than another piece has; empty without one.</param>
public readonly record struct AttributeLine(string Name, string Value, string Change = "")
{
    const string More = "good", Less = "bad";                     // colours of the theme

    /// <summary>What the piece improves, beside another one in green where it is better and in red where it is worse.</summary>
    public static IEnumerable<AttributeLine> Abilities(Equipment piece, Equipment? other)
    {
        foreach (var (ability, value) in piece.GetUsefulDict())
        {
            var isShare = CommonFunc.GetIntegerValue(ability) != 0;
            var isMain = ability == piece.MainAbilityType;
            var bonus = isMain ? piece.ImproveValue : 0;
            var text = isShare ? $"{value:P0}" : bonus == 0 ? $"{value:0}" : other is null
                ? $"{value:0}{Tint($"+{bonus}", More)}" : $"{value:0}+{bonus}";
            var name = Messages.Text((int)ability);
            if (other is null)
                yield return new(name, text);
            else
            {
                var theirs = other.Ability.GetValueOrDefault(ability);
                var change = value + bonus - theirs - (isMain ? other.ImproveValue : 0);
                var color = theirs <= 0 || change == 0 ? null : change > 0 ? More : Less;
                yield return new(name, Tint(text, color), Tint(Difference(change, isShare), color));
            }
        }
    }

    static string Difference(float change, bool isShare) => change == 0 ? "" : isShare ? $"{change:+0.#%;-0.#%}" : $"{change:+0;-0}";

    /// <summary>What remodelling has added.</summary>
    public static IEnumerable<AttributeLine> ExtraBuffs(Equipment piece)
    {
        foreach (var buff in piece.BuffId.Skip(1))
            if (buff > 0 && VelmoraTable.Buff.Get(buff) is { } row)
                yield return new(row.name, row.tip_content.TrimEnd('。'));
    }

    /// <summary>The text in a colour of the theme; without one as it is.</summary>
    public static string Tint(string text, string? color) => color is null || text.Length == 0 ? text : $"<color={color}>{text}</color>";
}
