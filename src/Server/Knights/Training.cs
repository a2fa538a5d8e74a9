using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What a knight of a class has learnt.</summary>
static class Training
{
    /// <summary>The levels at which knights usually learn their eight skills.</summary>
    static readonly int[] LearntAt = [1, 1, 3, 6, 10, 15, 22, 30];

    static readonly int[] Lines = [118, 119, 120, 121, 122, 123, 124];

    /// <summary>The eight skills of a knight that has just begun.</summary>
    public static Dictionary<string, SkillData> Skills(Entity_Job.Param job) => Skills(job, (_, slot) => slot < 2 ? 1 : 0);

    /// <summary>The eight skills of a knight who kept up with its level.</summary>
    public static Dictionary<string, SkillData> Skills(Tables tables, Entity_Job.Param job, int knightLevel, int skillLevel) => Skills(job, (first, slot) =>
        knightLevel < LearntAt[slot]
            ? 0 : Math.Clamp(skillLevel, 1, Math.Max(tables.Skill.param.Count(row => row.group_id == tables.Skill.Get(first)?.group_id), 1)));

    /// <param name="slot">0 to 7.</param>
    public static SkillData InSlot(this Dictionary<string, SkillData> skills, int slot) => skills[NameOf(slot)];

    static string NameOf(int slot) => $"skill_{slot + 1:00}";

    /// <summary>Rows of a line follow each other, one for each level.</summary>
    static Dictionary<string, SkillData> Skills(Entity_Job.Param job, Func<int, int, int> levelOf)
    {
        int[] first = [job.skill_id_01, job.skill_id_02, job.skill_id_03, job.skill_id_04, job.skill_id_05, job.skill_id_06, job.skill_id_07, job.skill_id_08];
        return first.Select((id, slot) => (id, slot, level: levelOf(id, slot)))
            .ToDictionary(skill => NameOf(skill.slot), skill => new SkillData { id = skill.id + Math.Max(skill.level - 1, 0), level = skill.level });
    }

    public static Dictionary<string, KnowledgeData> Knowledge(Entity_Job.Param job, int level = 0) =>
        VelmoraTableUtility.GetKnowledgeList(job).Select((id, place) => (id, place))
            .ToDictionary(known => $"knowledge_{known.place + 1:00}", known => new KnowledgeData { Id = known.id, Level = level });

    /// <summary>The first skills that are known, in the places for battle.</summary>
    public static BattleData Battle(Dictionary<string, SkillData> skills)
    {
        var known = Enumerable.Range(1, 7).Where(slot => skills.InSlot(slot).level > 0).Concat([-1, -1, -1]).ToList();
        return new BattleData { skill_01 = known[0], skill_02 = known[1], skill_03 = known[2] };
    }

    /// <summary>All lines that a knight can have. An empty one is the usual line of the situation.</summary>
    public static PoseDialogData.DialogGroup Speech(Tables tables, Dictionary<string, SkillData> skills, int pose, Func<int, string> line) => new()
    {
        Open = Say(pose, line(0)),
        Chat = [Say(116, line(116)), Say(117, line(117))],
        Battle = [.. Lines.Select(id => Say(id, line(id)))],
        Skill = [.. skills.Values.Skip(1).Select(skill => Say(tables.Skill.Get(skill.id)?.posedialog_id ?? 0, ""))],
    };

    static PoseDialogData.Dialog Say(int id, string line) => new() { Id = id, Content = line };
}
