using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The levels of a skill, each a row of the table that names the one below it, and what the next one costs.</summary>
public static class SkillLevels
{
    /// <summary>How many there are.</summary>
    public static int Count(SkillData skill) =>
        VelmoraTable.Skill.Get(skill.id) is { } row ? VelmoraTable.Skill.param.Count(other => other.group_id == row.group_id) : 0;

    /// <summary>The row of the next level; none at the highest one. A skill that isn't learnt yet has the row of its first.</summary>
    public static Entity_Skill.Param? Next(SkillData skill)
    {
        if (VelmoraTable.Skill.Get(skill.id) is not { } row || skill.level >= Count(skill))
            return null;
        if (skill.level == 0)
            return row;
        var next = VelmoraTable.Skill.param.FindAll(other => other.group_id == row.group_id && other.privious_id == skill.id);
        if (next.Count == 1)
            return next[0];
        Log.Error($"技能表有誤，前置技能欄找{(next.Count == 0 ? "不到" : "到重複")}編號[{skill.id}]。");
        return null;
    }

    public static bool CanRise(SkillData skill) => Next(skill) is { } next && CanPay(next);

    public static bool CanPay(Entity_Skill.Param level) =>
        PlayerData.instance.Money >= level.gold && Materials(level).All(static need => PlayerData.instance.GetItemCount(need.Item) >= need.Count);

    /// <summary>What is used up besides money.</summary>
    public static IEnumerable<(int Item, int Count)> Materials(Entity_Skill.Param level) =>
        new[] { (level.item_id_01, level.item_count_01), (level.item_id_02, level.item_count_02) }.Where(static need => need is { Item1: > 0, Item2: > 0 });

    /// <summary>What the player has and needs, red when it isn't enough.</summary>
    public static string Amount(int held, int needed) =>
        $"<color=#{CommonFunc.GetStringValue(held < needed ? DefaultTextColor.Red : DefaultTextColor.White)}>{held:N0}</color>/{needed:N0}";
}
