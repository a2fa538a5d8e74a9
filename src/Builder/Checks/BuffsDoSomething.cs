using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Commands exist and take the values that they get, and the one without a cap of its own has one.</summary>
public sealed class BuffsDoSomething : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        foreach (var buff in tables.Buff.param)
        {
            if (buff.cmd_1 == BuffCommand.None)
                yield return At(tables.Buff, buff, "does nothing.");
            foreach (var fault in (IEnumerable<string>)[
                .. FaultsOf(buff.cmd_1, buff.cmd_1_val_1, buff.cmd_1_val_2, buff.cmd_1_val_3, buff.cmd_1_val_4, buff.cmd_1_val_5, buff.cmd_1_val_6),
                .. FaultsOf(buff.cmd_2, buff.cmd_2_val_1, buff.cmd_2_val_2, buff.cmd_2_val_3, buff.cmd_2_val_4, buff.cmd_2_val_5, buff.cmd_2_val_6)])
                yield return At(tables.Buff, buff, fault);
            if (buff.tex_id.Length == 0 || buff.name.Length == 0 || buff.tip_content.Length == 0)
                yield return At(tables.Buff, buff, "needs name, tex_id and tip_content.");
            if (buff.type is < 0 or > 1 || buff.trans is < 0 or > 3)
                yield return At(tables.Buff, buff, "type is 0 or 1, trans goes from 0 to 3.");
        }
    }

    static IEnumerable<string> FaultsOf(BuffCommand command, params float[] values)
    {
        if (command == BuffCommand.None)
            yield break;
        if (CommandInfo.ValuesOf(command) is not { } known)
            yield return $"there is no command {(int)command}.";
        else if (values.Skip(known.Count).Any(value => value != 0))
            yield return $"command {(int)command} takes no more than: {string.Join(", ", known)}.";
        if (command == BuffCommand.Poison && values[1] == 0)
            yield return $"command {(int)command} needs its limit as second value, or a boss falls at once.";
    }
}
