using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Commands exist, and the one without a cap of its own has one.</summary>
public sealed class BuffsDoSomething : TableCheck
{
    const int SkillPoints = 1001, First = 2001, Last = 2053, Poison = 2004;

    public override IEnumerable<Fault> Run(Tables tables)
    {
        foreach (var buff in tables.Buff.param)
        {
            if (buff.cmd_1 == 0)
                yield return At(tables.Buff, buff, "does nothing.");
            foreach (var command in new[] { buff.cmd_1, buff.cmd_2 }.Where(command => command is not (0 or SkillPoints or >= First and <= Last)))
                yield return At(tables.Buff, buff, $"there is no command {command}.");
            if (buff.cmd_1 == Poison && buff.cmd_1_val_2 == 0 || buff.cmd_2 == Poison && buff.cmd_2_val_2 == 0)
                yield return At(tables.Buff, buff, $"command {Poison} needs its limit as second value, or a boss falls at once.");
            if (buff.tex_id.Length == 0 || buff.name.Length == 0 || buff.tip_content.Length == 0)
                yield return At(tables.Buff, buff, "needs name, tex_id and tip_content.");
            if (buff.type is < 0 or > 1 || buff.trans is < 0 or > 3)
                yield return At(tables.Buff, buff, "type is 0 or 1, trans goes from 0 to 3.");
        }
    }
}
