using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Ten classes after the referee, each with eight skills of which the first is free, and all that its pages show.</summary>
public sealed class ClassesCanFight : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        if (tables.Job.param.Count != 11)
            yield return At(tables.Job, "needs 11 rows: the referee and ten classes.");
        foreach (var job in tables.Job.param.Skip(1))
        {
            var skills = Numbered(job, "skill_id_").Take(8).Select(id => tables.Skill.Get(id)).ToList();
            if (skills.Contains(null))
                yield return At(tables.Job, job, "needs skill_id_01 to 08.");
            else if (skills.Any(skill => skill!.level != 1))
                yield return At(tables.Job, job, "its skills must name the rows of level 1.");
            else if (skills[0] is not { energy: 0, skill_flag: >= 20 })
                yield return At(tables.Job, job, "skill_id_01 must be the common attack: energy 0, skill_flag 20 or more.");
            else if (skills.Skip(1).Any(skill => skill!.energy == 0 || skill.skill_flag >= 20))
                yield return At(tables.Job, job, "skills after the first cost 1 to 3 and are no common attacks.");
            if (Numbered(job, "knowledge_id_").Contains(0) || Numbered(job, "d_id_").Contains(0) || Numbered(job, "buff_id_").Contains(0))
                yield return At(tables.Job, job, "needs all of knowledge_id, buff_id and d_id.");
            if (tables.PoseDialog.Get(job.posedialog_id) is not { usage: 0 })
                yield return At(tables.Job, job, "posedialog_id must be a pose that can be chosen.");
        }
    }
}
