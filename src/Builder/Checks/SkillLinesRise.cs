/*
 * Groups skills by group_id and walks each group by rising level, expecting levels from 1 without
 * gaps and a link to the row before. Afterwards it checks number ranges and buffs row by row,
 * whatever the group.
 */
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>A skill has one row for each level, and each names the one below.</summary>
public sealed class SkillLinesRise : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        foreach (var line in tables.Skill.param.GroupBy(row => row.group_id))
        {
            // The lowest row has nothing below it and must name 0.
            var below = 0;
            foreach (var (row, level) in line.OrderBy(row => row.level).Select((row, place) => (row, place + 1)))
            {
                // The level expected comes from the row's place: levels 1, 3, 4 fault the second
                // row, for level 2, and the third, for level 3.
                if (row.level != level)
                    yield return At(tables.Skill, row, $"level {level} of skill line {line.Key} is missing.");
                if (row.privious_id != below)
                    yield return At(tables.Skill, row, $"privious_id must be {below}, the level below.");
                below = row.id;
            }
        }
        foreach (var row in tables.Skill.param.Where(row => row.energy is < 0 or > 3 || row.attribute is < 0 or > 9 || row.weapon_type is < 0 or > 7
            || row.skill_type is < 0 or > 12))
            yield return At(tables.Skill, row, "energy goes from 0 to 3, attribute to 9, weapon_type to 7, skill_type to 12.");
        foreach (var row in tables.Skill.param.Where(row => row.buff_id != 0 && (row.buff_rate <= 0 || row.buff_turn < 1)))
            yield return At(tables.Skill, row, "a buff needs buff_rate and buff_turn.");
    }
}
