/*
 * Raises the skill in one slot by a level, for items and gold, and sends back all that depends on
 * skills.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Learns a skill, or its next level.</summary>
sealed class RaiseSkill : Handler<USkillUpgrade>
{
    protected override Reply Handle(USkillUpgrade request, Call call)
    {
        var (knight, bag, purse) = (call.Own<Knight>(), call.Own<Bag>(), call.Own<Purse>());
        if (!knight.Skills.TryGetValue(request.SkillId, out var skill) || call.Tables.Skill.Get(skill.id) is not { } known)
            return EReturnCode.UPDATE_SKILL_ERROR;
        // An unlearnt skill already holds the id of its first row, so learning pays for that row
        // itself. Later levels follow privious_id within the group; when no row follows, the skill
        // is at its highest.
        if ((skill.level == 0 ? known : call.Tables.Skill.param.Find(row => row.group_id == known.group_id && row.privious_id == known.id)) is not { } next)
            return EReturnCode.SKILL_LEVEL_ERROR;

        var used = new List<ItemData>();
        // A row names up to two items; a place without an item or a count costs nothing.
        foreach (var (item, count) in new[] { (next.item_id_01, next.item_count_01), (next.item_id_02, next.item_count_02) })
            if (item > 0 && count > 0)
                used.AddRange(bag.TakeKind(item, count));
        purse.Pay(ItemCoinType.money, next.gold);
        (skill.id, skill.level) = (next.id, skill.level + 1);
        return new Payload()
            .Value("skill", knight.Skills).Value("items", used).Value("money", purse[ItemCoinType.money])
            .Value("danmaku", knight.Comments.Describe(call.Tables, knight.Skills)).Value("dialog", knight.Lines);
    }
}
