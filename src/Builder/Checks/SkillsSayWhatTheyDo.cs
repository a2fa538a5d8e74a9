using System.Text.RegularExpressions;
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>A skill's text says whom it reaches, how hard it strikes or heals, and what its buff does, how likely and for how long.</summary>
public sealed partial class SkillsSayWhatTheyDo : TableCheck
{
    const int FirstOfMonsters = 90001, FirstOfAdvisers = 91011;

    /// <summary>In the order of skill_type, dependent and attribute.</summary>
    static readonly string[]
        Targets = ["自己", "全隊", "傷得最重的隊友", "一名敵人", "全體敵人", "攻擊最高的敵人", "魔攻最高的敵人", "生命最多的敵人", "生命最少的敵人"],
        Strengths = ["", "攻擊", "魔攻", "意志", "閃避", "格擋"],
        Blows = ["", "打擊", "斬擊", "突刺", "火焰", "冰霜", "雷電", "自然", "光明", "黑暗"];

    public override IEnumerable<Fault> Run(Tables tables) =>
        from skill in tables.Skill.param
        where skill.id is < FirstOfMonsters or >= FirstOfAdvisers         // nobody reads what monsters' skills do
        let text = Flavour().Replace(skill.content, "")
        from fact in Facts(skill).Concat(skill.buff_id > 0 ? Facts(skill, tables.Buff.Get(skill.buff_id)!) : [])
        where !Regex.IsMatch(text, $@"(?<!\d){Regex.Escape(fact)}")
        select At(tables.Skill, skill, $"content doesn't say \"{fact}\".");

    static IEnumerable<string> Facts(Entity_Skill.Param skill)
    {
        yield return Targets[skill.skill_type];
        if (skill.damage > 0)
            yield return $"{skill.damage * 100:0}% {Strengths[skill.dependent]}的{Blows[skill.attribute]}傷害";
        if (skill.heal > 0)
            yield return $"{Strengths[skill.dependent]} {skill.heal * 100:0}% 的生命";
    }

    static IEnumerable<string> Facts(Entity_Skill.Param skill, Entity_Buff.Param buff)
    {
        if (skill.buff_rate < 1)
            yield return $"{skill.buff_rate * 100:0}% 機率";
        if (skill.buff_turn > 1)
            yield return $"{skill.buff_turn} 回合";
        if (buff.cmd_1 != BuffCommand.Dazed)                     // what that does beside taking the turn only its own tip has room for
            foreach (Match number in Numbers().Matches(buff.tip_content))
                yield return number.Value;
    }

    [GeneratedRegex("「.*?」")]
    private static partial Regex Flavour();

    [GeneratedRegex(@"[+-]?\d+%?")]
    private static partial Regex Numbers();
}
