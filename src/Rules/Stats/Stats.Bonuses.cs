using Velmora.Protocol;

namespace Velmora.Rules;

// What a knight's lasting buffs add, as pages show it. In battle the buffs themselves act.
public sealed partial class Stats
{
    /// <summary>Adds the buffs to this record, so pages call it on a copy.</summary>
    /// <param name="lasting">Those of <see cref="KnightBuffs"/>.</param>
    public Stats GetFixedValue(Entity_Buff buffs, IEnumerable<int> lasting, WornKinds kinds)
    {
        foreach (var id in lasting)
            FixDataByCommand(buffs, id, kinds);
        return this;
    }

    void FixDataByCommand(Entity_Buff buffs, int buffId, WornKinds kinds)
    {
        if (buffId == 0 || buffs.Get(buffId) is not { } row)
            return;
        foreach (var cmd in new[] { new CommandData(row, 1), new CommandData(row, 2) })
        {
            AssignCommandValue(cmd, kinds);
            if (cmd.id == BuffCommand.Asleep)
                HealBuffPercent += cmd.Share5;
            else if (cmd.id == BuffCommand.Insight)
                InsightExtra += cmd.Share2;                 // in a fight it is no share
        }
    }
}
