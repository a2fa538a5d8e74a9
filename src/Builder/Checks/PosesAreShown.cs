using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Lines that the game asks for by number exist, and every pose has what its animation waits for.</summary>
public sealed class PosesAreShown : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        for (var id = 116; id <= 124; id++)
            if (tables.PoseDialog.param.Find(row => row.id == id) is not { dialog_id: not 0 })
                yield return At(tables.PoseDialog, $"needs row {id}, with a line: knights say it in battle or in town.");
        foreach (var pose in tables.PoseDialog.param)
        {
            if (pose.effect.Length == 0)
                yield return At(tables.PoseDialog, pose, "needs an effect.");
            if (pose.range_effect.Length > 0 && pose.range_time <= 1)
                yield return At(tables.PoseDialog, pose, "range_effect needs range_time, more than 1 second.");
            if (pose.usage == 0 && pose.weapon is < 1 or > 7)
                yield return At(tables.PoseDialog, pose, "a pose to choose needs its weapon, 1 to 7.");
        }
    }
}
