using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Lines that the game asks for by number exist, and every pose has what its animation waits for and a way to learn it.</summary>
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
            if (pose.usage == 0 && !CanBeLearnt(tables, pose.id))
                yield return At(tables.PoseDialog, pose, "a pose to choose needs a quest, VIP level or class that teaches it.");
        }
    }

    static bool CanBeLearnt(Tables tables, int pose) =>
        tables.Quest.param.Exists(quest => quest.reward_posedialog_id == pose) || tables.Vip.param.Exists(row => row.posedialog_id == pose)
        || tables.Job.param.Exists(job => job.posedialog_id == pose);
}
